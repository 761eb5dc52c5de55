namespace Zolo.Memory;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.UI;
using ZoloUI;

public enum MemoryMode { Computer, TwoPlayers, Guided }

/// <summary>Tells a match: who turns cards, how long a turn may last, and how it ends.</summary>
public sealed class MemoryFlow(bool hasMenu) : Component, IMatchInPlay
{
    const double turnTime = 20, look = 1.3;

    readonly MemoryTable table = new();
    readonly PlayerCorner[] corners = [new("Left"), new("Right")];
    MemoryMatch? match;
    MemoryMode mode;
    Node? menu;
    double? turnBegan;

    /// <summary>Everything but the buttons.</summary>
    public Node Screen { get; } = new("Game");

    public EndPanel End { get; } = new();

    public bool IsPlaying => menu is null;
    public bool IsMatchRunning => match is { IsOver: false };

    /// <summary>Whoever plays again plays the same way.</summary>
    sealed class Kept { public MemoryMode? Mode; }

    bool forgets;

    protected override void Awake()
    {
        Screen.Add(table);
        Screen.Add(corners[0]).At(180, 322).Wide(144, 386);
        Screen.Add(corners[1]).At(540, 322).Wide(1136, 386);
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += Restart;
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= Restart;
    }

    protected override void Start()
    {
        Node.Attach(new BeforeReload(() => World.Own<Kept>().Mode = IsPlaying && !forgets ? mode : null));
        var again = World.Own<Kept>().Mode;
        World.Own<Kept>().Mode = null;
        if (!hasMenu || again is not null)
        {
            Play(again ?? MemoryMode.Guided);
            return;
        }
        Screen.Active = false;
        menu = Node.Add(new BoardGameMenu("memory/icon/subject",
            new("Play the computer", "robot", () => Play(MemoryMode.Computer)),
            new("Two players", "people", () => Play(MemoryMode.TwoPlayers)),
            new("Show me how", "hand-pointing", () => Play(MemoryMode.Guided))));
        menu.Attach(new OpenWindow());
    }

    // ---- the buttons

    public void Play(MemoryMode mode)
    {
        this.mode = mode;
        menu?.Destroy();
        menu = null;
        Screen.Active = true;
        // Nothing of an older match reaches into the new one.
        StopSteps();
        isAsked = false;
        End.Hide();
        Run(Match());
    }

    /// <summary>The same way again.</summary>
    public void Restart() => Play(mode);

    /// <summary>Before a way to play is chosen there is nothing to restart.</summary>
    public void SetttingMenuShow() => SettingsPopup.Instance?.Show(IsPlaying ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);

    public void GoToMenu()
    {
        if (!IsPlaying) Close();
        else ConfirmationPanel.AskToExit(hasMenu ? ToMenu : Close);
    }

    void ToMenu()
    {
        forgets = true;
        Hub.Instance?.RestartCurrentGameLevel();
    }

    static void Close() => Hub.Instance?.CloseGame();

    // ---- a match

    IEnumerator<Wait> Match()
    {
        match = new(new(World.Random.Next()), guided: mode == MemoryMode.Guided);
        bool computer = mode != MemoryMode.TwoPlayers;
        var other = AvatarManager.Instance?.GetAvatarProfile();
        corners[0].Seat(computer ? "You" : "Player 1", null);
        corners[1].Seat(computer ? other?.Name ?? "Computer" : "Player 2", other?.Pic);
        turnBegan = null;
        foreach (var corner in corners) (corner.Score, corner.IsOnTurn) = (0, false);
        CardMatch_Audio.PlayTurnDone();
        CardMatch_Analytics.MatchStart();
        yield return Wait.For(table.Deal(match, Pick));

        while (!match.IsOver)
        {
            ShowTurn();
            var side = match.Turn;
            // Whoever has been shown how isn't led again when playing again.
            if (mode == MemoryMode.Guided && match.Guide is null) mode = MemoryMode.Computer;
            if (computer && side == Side.Right) yield return Wait.For(ComputerPicks());
            else yield return Wait.For(PersonPicks());
            if (match.Open.Count < 2) continue;

            MemoryCard[] open = [.. match.Open];
            if (!match.CheckMatching())
            {
                table.TurnBack(open);
                continue;
            }
            corners[(int)side].Score = match.ScoreOf(side);
            corners[(int)side].ShowIncreament();
            yield return Wait.For(table.Take(open, () => corners[(int)side].Position + new Vector2(0, -60)));
        }
        ShowEnd();
    }

    void ShowTurn()
    {
        for (int side = 0; side < corners.Length; side++) corners[side].IsOnTurn = side == (int)match!.Turn;
        turnBegan = Scene.Now;
        CardMatch_Audio.PlayTurnDone();
    }

    /// <summary>Of the turn, from 1 to 0. The computer's clock is only to be seen.</summary>
    float TimeLeft => turnBegan is { } began ? Math.Max(0, 1 - (float)((Scene.Now - began) / turnTime)) : 0;

    protected override void Update()
    {
        if (turnBegan is not null) corners[(int)match!.Turn].Clock = TimeLeft;
    }

    // ---- a person's turn

    readonly LastSeconds last = new();
    bool isAsked;

    void Pick(MemoryCard card)
    {
        if (!isAsked || !match!.Pick(card)) return;
        // Nobody is hurried while the guide leads; its last card has the whole time again.
        if (match.Guide is { IsDone: true }) turnBegan = Scene.Now;
        table.Turn(card);
        table.Point(match.Guide?.Pointed);
    }

    /// <summary>Until two cards lie open, or the clock has run out. It stops at the second card.</summary>
    IEnumerator<Wait> PersonPicks()
    {
        isAsked = true;
        table.Point(match!.Guide?.Pointed);
        while (match.Open.Count < 2)
        {
            // Two people who have gone would be called in turn all night: the clock waits for them, and their first touch counts.
            if (mode == MemoryMode.TwoPlayers && World.LoopsRest) turnBegan = Scene.Now;
            var first = match.Open.FirstOrDefault();
            if (match.Guide is not { IsDone: false }) last.Listen(TimeLeft * turnTime);
            if (TimeLeft <= 0 && match.TimeOut())
            {
                isAsked = false;
                if (first is not null) table.TurnBack([first]);
                table.Point(null);
                yield break;
            }
            yield return Wait.Frame;
        }
        isAsked = false;
        turnBegan = null;
        table.Point(null);
        yield return Wait.Seconds(look);
    }

    // ---- the computer's turn

    IEnumerator<Wait> ComputerPicks()
    {
        var (first, second) = match!.ChooseForComputer();
        yield return Wait.Seconds(1);
        yield return Wait.For(Turn(first, 2));
        yield return Wait.For(Turn(second, 1));
        turnBegan = null;

        IEnumerator<Wait> Turn(MemoryCard card, double pause)
        {
            match.Pick(card);
            table.Turn(card);
            yield return Wait.Seconds(pause);
        }
    }

    void ShowEnd()
    {
        foreach (var corner in corners) corner.IsOnTurn = false;
        bool left = match!.Winner == Side.Left, isAmongPeople = mode == MemoryMode.TwoPlayers;
        Log.Info($"{match.ScoreOf(Side.Left)} {match.ScoreOf(Side.Right)}");
        CardMatch_Analytics.MatchComplete(isWin: left);
        var (one, other) = (corners[0].RankedWith(match.ScoreOf(Side.Left)), corners[1].RankedWith(match.ScoreOf(Side.Right)));
        // Between two people nobody wins a tie; against the computer it is the player's.
        if (isAmongPeople && one.Score == other.Score)
        {
            End.Paper = new FaceToFace(one, other, -1, "thumbs-up");
            After(0.5, () => End.Show(Ending.Drawn));
            return;
        }
        bool isWon = left || isAmongPeople;
        End.Paper = new FaceToFace(one, other, left ? 0 : 1, isWon ? "cheering" : "crying");
        After(0.5, () => End.Show(isWon ? Ending.Won : Ending.Lost, title: isAmongPeople ? (left ? one : other).Name + " Wins!" : null));
    }
}
