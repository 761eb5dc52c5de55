namespace Zolo.Patience;

using Zolo.Engine;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>Tells a patience from the deal to its end. The rules are always a step ahead: a move is done at once and its cards fly afterwards.</summary>
public abstract class PatienceManager : Component, IMatchInPlay
{
    const double sweep = 0.4;

    readonly PatienceGame game;
    readonly HintManager hints;
    bool isLost;

    protected PatienceManager(PatienceGame game, ITableLayout layout, Surroundings around, bool hasCounterRow = false)
    {
        (this.game, hints, Around) = (game, new(layout, GenerateHints), around);
        cards = new(game.Piles, layout)
        {
            CardTapped = Tap,
            CanLift = (pile, place) => isPlayable && game.CanLift(pile, place),
            CardsLifted = hints.ResetHintAnimation,
            FindTaker = FindTaker,
            CardsDropped = (from, place, to) => Show(game.SnapTo(from, place, to)),
        };
        Counters = new(() => (game.GetScoreValue, game.moveValue)) { IsRow = hasCounterRow };
        (around.Messages.NewGame, around.Messages.Undo) = (StartNew, ExecuteUndo);
    }

    protected Surroundings Around { get; }
    protected Particles Sparks { get; } = new();

    /// <summary>Whether the player may act: not while cards are dealt or a game finishes itself, and not after a win.</summary>
    public bool isPlayable { get; protected set; }

    public Button? UndoButton { get; set; }

    public CardTable cards { get; }
    public UIManager Counters { get; }

    // ---- what a game says

    /// <summary>Seconds that a card flies, and between what moved and what followed from it.</summary>
    protected abstract (double Pass, double Follow) Pace { get; }

    /// <summary>Seconds in which nothing can be played after a click on the stock.</summary>
    protected virtual double RestAfterStock => 0;

    /// <summary>A click on the stock has dealt nothing.</summary>
    protected virtual void StockRefused() { }

    /// <summary>All cards go back into the stock, in the order of a new pack.</summary>
    protected abstract void Gather();

    /// <summary>Deals, from the full stock to the player's first move.</summary>
    protected abstract IEnumerator<Wait> InitGame();

    /// <summary>The pile that takes a card let go there.</summary>
    protected abstract Pile? FindTaker(Pile from, int place, System.Numerics.Vector2 middle);

    protected abstract IReadOnlyList<Suggestion> GenerateHints();

    /// <summary>Sounds and sparks for what has followed from a move.</summary>
    protected abstract void Celebrate();

    /// <summary>Why the game can't go on; none while it can.</summary>
    protected abstract string? IsGameLost { get; }

    /// <summary>A line below the figures of a won game.</summary>
    protected abstract string TextOfWin { get; }

    protected virtual void PlayUndoSound() => Around.Sounds.PlaySingleCardPassSound();
    protected virtual void ReportStart() { }
    protected virtual void ReportEnd(bool isWon) { }

    // ---- the course

    protected override void Awake()
    {
        Node.Add(cards);
        Node.Add(hints.hintActor);
        Node.Add(Sparks);
    }

    protected override void Start()
    {
        World.Input.OneFingerOnly = true;
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += StartNew;
        Scene.Root.Turned += Turn;
        cards.LayCards();
        UpdateTable();
        Run(CreateGame(0.15));
    }

    protected override void OnDestroy()
    {
        World.Input.OneFingerOnly = false;
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= StartNew;
    }

    IEnumerator<Wait> CreateGame(double after)
    {
        ReportStart();
        Around.Statistics.GamePlayed();
        yield return Wait.Seconds(after);
        yield return Wait.For(InitGame());
        isPlayable = true;
        UpdateTable();
    }

    /// <summary>The button for a new game; one that has begun asks first.</summary>
    public void StartAgain() => HubQuestion.BeforeRestart(StartNew);

    /// <summary>A deal that nobody has touched can go, and one that is won.</summary>
    public bool IsMatchRunning => game.moveValue > 0 && !game.IsGameWin;

    /// <summary>The cards are swept up and dealt anew.</summary>
    public void StartNew()
    {
        StopSteps();
        hints.ResetHintAnimation();
        isPlayable = isLost = false;
        Gather();
        Counters.ResetClock();
        AudioManager.instance?.PlayAudioClip("shuffle", 1);
        cards.Arrange(sweep);
        UpdateTable();
        Run(CreateGame(sweep + 0.1));
    }

    // ---- the player's moves

    bool Tap(Pile pile, int place)
    {
        if (!isPlayable) return false;
        hints.ResetHintAnimation();
        bool moved = game.Tap(pile, place);
        if (moved)
        {
            Show(true);
            if (pile.IsClosed && RestAfterStock > 0)
            {
                isPlayable = false;
                After(RestAfterStock, () => isPlayable = !game.IsGameWin);
            }
        }
        else
        {
            Counters.StartClock();
            // A stock that may not be dealt says so too.
            if (pile.IsClosed || pile.IsOpen(place) && pile.IsTopMostCard(place)) cards.Refuse(pile.Top!);
            if (pile.IsClosed) StockRefused();
        }
        return moved;
    }

    public void ExecuteUndo()
    {
        if (!CanUndo || !game.ExecuteUndo()) return;
        Counters.UpdateClock();   // it may stand still: a lost game goes on from here
        PlayUndoSound();
        Arrange(0);
    }

    /// <summary>Plays what the last change has done.</summary>
    protected void Show(bool changed)
    {
        if (!changed) return;
        Around.Sounds.PlaySingleCardPassSound();
        Counters.StartClock();
        Arrange(Pace.Follow);
        Celebrate();
        UpdateGameTermination();
    }

    /// <param name="next">seconds between what moved and what followed from it</param>
    protected void Arrange(double next)
    {
        hints.ResetHintAnimation();
        cards.Arrange(Pace.Pass, card => next * game.LastChanged.GetValueOrDefault(card));
        UpdateTable();
    }

    /// <summary>The window has another shape. Beneath an open panel nothing flies.</summary>
    void Turn()
    {
        hints.ResetHintAnimation();
        cards.Arrange(Scene.Suspended ? 0 : Pace.Pass);
        UpdateTable();
    }

    /// <summary>What lies on the table beside the cards.</summary>
    protected virtual void UpdateTable() => UndoButton?.Enabled = CanUndo;

    /// <summary>Also while cards still fly, and before the first move: Klondike's Aces have gone up by themselves. A win stays.</summary>
    bool CanUndo => game.CanUndo && !game.IsGameWin;

    // ---- hints

    /// <summary>Says a sentence for as long as it takes to read it.</summary>
    protected static void Say(string sentence) => ToastNotification.Instance?.Show(sentence, true, 2.5f);

    /// <summary>Shows one possible move after another. A double click asks, and pays, for one.</summary>
    public void StartHintAnimation()
    {
        if (isPlayable && !World.Input.IsSecondClick) HintAsked(hints.StartHintAnimation());
    }

    /// <param name="isShown">there was one</param>
    protected virtual void HintAsked(bool isShown) { }

    // ---- the end

    /// <summary>Looks whether the game has ended with the last move.</summary>
    protected virtual void UpdateGameTermination()
    {
        if (game.IsGameWin) UpdateGameWin(Flight);
    }

    /// <summary>Seconds until the last card of the last change lies.</summary>
    double Flight => Pace.Pass + Pace.Follow * game.LastChanged.Values.DefaultIfEmpty().Max();

    /// <summary>Booked before anything is shown; nothing can be played afterwards, so it happens once.</summary>
    /// <param name="flight">seconds until the last card lies</param>
    protected void UpdateGameWin(double flight)
    {
        isPlayable = false;
        Counters.StopClock();
        string text = TextOfWin;
        Around.Statistics.GameWon(game.GetScoreValue, game.moveValue, Counters.GetTime(), isLost);
        ReportEnd(isWon: true);
        After(flight + 0.2, () => Around.Messages.UpdateGameComplete(game.GetScoreValue, Counters.GetTime(), game.moveValue, text));
    }

    /// <summary>Tells whether the game is lost. The panel comes once the last cards lie, unless the player has taken them back by then.</summary>
    protected bool UpdateGamelost()
    {
        if (IsGameLost is null) return false;
        Counters.StopClock();
        After(Flight, () =>
        {
            if (IsGameLost is not { } reason) return;
            if (!isLost)
            {
                isLost = true;
                Around.Statistics.GameLost(game.GetScoreValue);
                ReportEnd(isWon: false);
            }
            hints.ResetHintAnimation();
            Around.Messages.UpdateGameOver(game.GetScoreValue, Counters.GetTime(), game.moveValue, reason);
        });
        return true;
    }
}
