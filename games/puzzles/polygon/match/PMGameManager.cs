namespace PolygonMarge;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.UI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>The card in the hand: it is dragged to a cell, or comes there at a tap. Nothing can be placed while cards merge.</summary>
public sealed class PMGameManager(PMGame game, PMBoard board, ScorePanel scores, LevelFrame frame) : Component, IMatchInPlay
{
    const string HighScoreKey = "pmhighscore";
    const float waiting = 192, coming = 141;

    /// <summary>In the tray.</summary>
    static readonly Vector2 currentPlace = new(167, 118), nextPlace = new(367, 100);

    readonly Node hand = new("Hand");
    PMCard current = null!, next = null!;
    bool InputLocked;

    public int HighScore { get; private set; }

    /// <summary>The card is in the player's hand, or on its way.</summary>
    public bool IsPlacing => isDragging || InputLocked;

    /// <summary>Where the current card waits, on the canvas.</summary>
    public Vector2 CurrentPlace => hand.ToCanvas(currentPlace);

    protected override void Awake()
    {
        HighScore = Preferences.GetInt(HighScoreKey, 0);
        Preferences.SetInt(HighScoreKey, HighScore);
        scores.Show(0, HighScore);
        Node.Add(hand).Fill();
        var tray = hand.Add(new Node("Current card")).Sized(waiting, waiting).At(currentPlace);
        tray.DragStarted = tray.DragMoved = Drag;
        tray.DragEnded = Drop;
        board.Tapped = pointer => Place(board.CellAt(pointer.On(board)));
        next = hand.Add(new PMCard(game.Current, coming)).At(nextPlace);
        SpawnCard();
    }

    protected override void Start() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);

    /// <summary>The next card becomes the current one, and another comes.</summary>
    void SpawnCard()
    {
        current = next;
        current.MoveTo(currentPlace, 0.25).Ease(Ease.OutCubic);
        current.ScaleTo(waiting / coming, 0.25);
        next = hand.Add(new PMCard(game.Next, coming)).At(nextPlace);
        next.PopIn();
    }

    // ---- the finger

    bool isDragging;

    void Drag(Pointer pointer)
    {
        if (InputLocked) return;
        if (!isDragging)
        {
            isDragging = true;
            current.StopMotion();
            current.ToFront();
            current.ScaleTo(PMBoard.CardSize * board.CanvasScale / hand.CanvasScale / coming * 0.9f, 0.12);   // the lit cell shows round it
            current.TurnTo(5, 0.12);
            AudioManager.instance?.PlayAudioClip("card-slide", 1);
        }
        current.Position = pointer.On(hand);
        board.Lit = board.CellAt(pointer.On(board));
    }

    void Drop(Pointer pointer)
    {
        if (!isDragging) return;
        isDragging = false;
        var cell = board.Lit;
        if (pointer.IsCancelled || cell is null) GoHome();
        else Place(cell);
    }

    void GoHome()
    {
        board.Lit = null;
        current.MoveTo(currentPlace, 0.15).Ease(Ease.OutCubic);
        current.ScaleTo(waiting / coming, 0.15);
        current.TurnTo(0, 0.15);
    }

    // ---- a placed card

    void Place(PMCell? cell)
    {
        if (InputLocked || isDragging || cell is null || game.Place(cell) is not { } merges) return;
        InputLocked = true;
        int best = HighScore;
        // Kept at once, whatever is still to be seen.
        if (game.Score > HighScore) Preferences.SetInt(HighScoreKey, HighScore = game.Score);
        var card = current;
        SpawnCard();
        Run(Show(card, cell, merges, best));
    }

    /// <param name="best">the best score before them</param>
    IEnumerator<Wait> Show(PMCard card, PMCell cell, IReadOnlyList<PMMerge> merges, int best)
    {
        yield return board.Take(card, cell);
        AudioManager.instance?.PlayAudioClip("wood-soft", 1);
        int shown = game.Score - merges.Sum(static merge => merge.Score);
        for (int link = 0; link < merges.Count; link++)
        {
            AdManager.Instance?.LoadInterstitialAd();
            yield return Wait.For(board.Show(merges[link], link));
            shown += merges[link].Score;
            scores.Show(shown, Math.Max(best, shown));
        }
        if (game.IsOver) OnDead();
        else InputLocked = false;
    }

    void OnDead()
    {
        SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, -1);
        frame.End(new(false, "Game over", "Retry", Retry) { Paper = new ScorePaper(game.Score, HighScore) });
    }

    // ---- the buttons

    public static void Retry() => Hub.Instance?.RestartCurrentGameLevel();

    /// <summary>An empty board is left at once.</summary>
    public bool IsMatchRunning => !game.IsOver && game.AllCells.Any(static cell => cell.IsFilled);

    public static void ShowConfirmationPanel() => LevelFrame.AskToExit();
}
