namespace ZoloUI;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>
/// A board game for two to four. It says what lies on the table and tells a match from its first question to its end;
/// menu, back key, settings, restart, exit and result are the same for all and stand here.
/// </summary>
/// <remarks>
/// The story is told anew for every match. Questions that were answered before are not asked again: a restart keeps all
/// answers, a step back all but the last. So let nothing happen before the last question.
/// </remarks>
public abstract class BoardGameScene : Scene
{
    MatchFlow flow = null!;

    public override Orientation Orientation => Orientation.Any;

    public BoardTable Table { get; private set; } = null!;

    /// <summary>A match has begun: it is left by a question, and can be restarted.</summary>
    public bool IsPlaying => Table.IsLaid;

    /// <summary>Who leaves it or starts again is asked.</summary>
    protected internal virtual bool IsMatchRunning => IsPlaying;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Host(new AvatarManager());
        Table = stage.Add(Lay());
        flow = stage.Host(new MatchFlow(this));
        stage.Host(new BoardGameGameOver());
    }

    // ---- what a game tells

    protected abstract BoardTable Lay();
    protected internal abstract IEnumerator<Wait> Match();

    /// <summary>Keeps the answers for the scene that a restart opens; <see cref="TakeKept"/> gives them once.</summary>
    protected internal virtual void Keep(int[] answers) => World.Own<Kept>().Answers[GetType()] = answers;

    /// <summary>A restart tells the story again in this scene, for games that keep something from match to match.</summary>
    protected internal virtual bool RestartsInPlace => false;

    protected internal virtual int[] TakeKept() => World.Own<Kept>().Answers.Remove(GetType(), out var answers) ? answers : [];

    sealed class Kept { public readonly Dictionary<Type, int[]> Answers = []; }

    /// <summary>What lies behind the first question: the lobby.</summary>
    protected internal virtual void Leave() => GameManager.Instance?.CloseGame();

    // ---- what the buttons do, for games with buttons of their own

    /// <summary>Plays the same way again.</summary>
    public void Restart() => flow.Restart();

    /// <summary>One question back, out of the menu, or out of the match when the player agrees.</summary>
    public void Back() => flow.Back();

    public virtual void ShowSettings() => SettingsPopup.Instance?.Show(IsPlaying ? SettingsGroupID.GAME_NO_RULE : SettingsGroupID.GAMELOBBY);

    /// <summary>Answers the question that is shown.</summary>
    public void Answer(int choice) => flow.Answer(choice);

    // ---- what a match may use

    /// <summary>Wait for it, then read the questions' answers. Several stand on one sheet, which the answer to the last one closes.</summary>
    protected Wait Ask(params Question[] questions) => flow.Ask(questions);

    /// <summary>Seats the players, each with a side, and shows the table.</summary>
    protected void Seat(bool computer, params ReadOnlySpan<Side> sides)
    {
        bool few = sides.Length == 2;
        var players = new Sitter[sides.Length];
        for (int i = 0; i < players.Length; i++)
        {
            var face = i > 0 ? AvatarManager.Instance?.GetAvatarProfile() : null;
            players[i] = new(i, sides[i], !computer ? $"Player {i + 1}" : i == 0 ? "" : few ? "Computer" : face!.Name, face);
        }
        Seat(players);
        if (!few) return;
        foreach (var player in players) Table.Seats[player.Seat].SetNote(player.Side.Name);
    }

    /// <summary>Seats players under names of the game's own, and shows the table. Seats that nobody takes are left out.</summary>
    protected void Seat(params IReadOnlyList<Sitter> players)
    {
        names = new string[Table.Seats.Count];
        foreach (var (number, side, name, face) in players)
        {
            var seat = Table.Seats[number];
            names[number] = name;
            if (name.Length > 0) seat.SetName(name);
            if (face is not null) seat.SetProfile(face.Pic, false);
            seat.SetIndicatorColor(side.Colour, true);
            if (players.Count > 2) seat.SetBadge(side.Piece);
        }
        Table.Taken = [.. players.Select(static player => player.Seat)];
        Table.IsLaid = true;
    }

    string[] names = [];

    /// <summary>The clock round a player's face; say how much of it is left.</summary>
    protected TurnRing ClockOf(int seat) => (TurnRing)(Table.Seats[seat].Clock ??= new TurnRing(0));

    /// <summary>Says whose turn it is.</summary>
    protected void ShowTurn(int seat)
    {
        Table.ShowTurn(seat);
        Table.Header.Subtitle = names[seat] == "" ? "Your turn" : names[seat].Trim() + "'s turn";
    }

    /// <summary>Lets a computer player think, off the main thread, and shows it.</summary>
    protected IEnumerator<Wait> Think(int seat, Action decide)
    {
        Table.Seats[seat].IsThinking = true;
        yield return Wait.Seconds(0.4);
        yield return Wait.Aside(decide);
        Table.Seats[seat].IsThinking = false;
    }

    /// <summary>The result of a match between two, told to the player at this screen.</summary>
    /// <param name="winner">a seat, or -1 for a draw</param>
    /// <param name="after">seconds to look at the last move</param>
    /// <param name="story">how it ended, where that has a name</param>
    protected void End(int winner, float after = 1, string story = "")
    {
        if (Result(isAmongPeople: names[0].Length > 0) is not { } result) return;
        result.Story = story;
        if (winner >= 0 && result.IsAmongPeople) result.SetHeadline(names[winner].Trim() + " Wins!");
        if (winner == 0) result.ShowWinMenu(after);
        else if (winner < 0) result.ShowDrawMenu(after);
        else result.ShowLoseMenu(after);
    }

    /// <summary>The result of a match between more than two.</summary>
    /// <param name="ranking">the seats, the best first</param>
    /// <param name="playing">so many of them, at its end, were still playing</param>
    /// <param name="scores">what each of them has gathered, in the same order</param>
    protected void End(IEnumerable<int> ranking, bool isAmongPeople, int playing = 0, params IReadOnlyList<string> scores) =>
        Result(isAmongPeople)?.ShowRanking([.. ranking.Select(seat => Table.Seats[seat])], playing, scores);

    BoardGameGameOver? Result(bool isAmongPeople)
    {
        Table.ShowTurn(-1);
        Table.Header.Subtitle = "";
        if (BoardGameGameOver.Instance is not { } result) return null;
        result.IsAmongPeople = isAmongPeople;
        return result;
    }
}

/// <summary>Asks, restarts and leaves.</summary>
sealed class MatchFlow(BoardGameScene game) : Component, IMatchInPlay
{
    readonly List<int> answers = [];
    int asked;
    bool forgets;
    Question[] questions = [];
    Operation answered = null!;
    Node? open;

    static bool AsksNothing => SystemAnalyticsHandler.OneClickGamePlayMode;

    public bool IsMatchRunning => game.IsMatchRunning;

    protected override void Start()
    {
        Node.Attach(new BeforeReload(KeepAnswers));
        var header = game.Table.Header;
        header.OnBackButtonClicked = Back;
        header.OnSettingButtonClicked = game.ShowSettings;
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame += Restart;
        answers.AddRange(game.TakeKept());
        Tell();
    }

    protected override void OnDestroy()
    {
        if (SettingsPopup.Instance is { } settings) settings.OnRestartGame -= Restart;
    }

    /// <summary>Whoever has the scene opened anew, the settings or the button at the end: the next match is played the same way.</summary>
    void KeepAnswers()
    {
        if (game.IsPlaying && !forgets) game.Keep([.. answers]);
    }

    void Tell()
    {
        StopSteps();
        open?.Destroy();
        open = null;
        asked = 0;
        game.Table.IsLaid = false;
        Run(game.Match());
    }

    public Wait Ask(Question[] questions)
    {
        (this.questions, answered) = (questions, new Operation());
        if (asked == answers.Count && AsksNothing) answers.AddRange(questions.Select(static question => question.Usual));
        if (asked + questions.Length <= answers.Count) Take();
        else
        {
            answers.RemoveRange(asked, answers.Count - asked);   // a step back has left a part of this sheet's
            open = Node.Add(questions[^1].Show(Answer, questions.AsSpan(..^1)));
            game.Table.Header.IsOverDialog = questions[^1].Art is null;
            // The first question leaves Escape to the arrow.
            open.Attach(new OpenWindow { Back = answers.Count > 0 ? Back : null, Main = questions[^1].Expected });
        }
        return answered;
    }

    public void Answer(int choice)
    {
        if (open is null) return;
        open.Destroy();
        open = null;
        answers.AddRange(questions[..^1].Select(static question => question.Answer));
        answers.Add(choice);
        Take();
    }

    void Take()
    {
        game.Table.Header.IsOverDialog = false;
        foreach (var question in questions) question.Answer = answers[asked++];
        answered.Finish();
    }

    public void Back()
    {
        if (game.IsPlaying) ConfirmationPanel.AskToExit(AsksNothing ? Close : ToQuestions);
        else if (answers.Count == 0) game.Leave();
        else
        {
            answers.RemoveAt(answers.Count - 1);
            Tell();
        }
    }

    public void Restart()
    {
        if (game.RestartsInPlace)
        {
            Tell();
            return;
        }
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    void ToQuestions()
    {
        forgets = true;
        GameManager.Instance?.RestartCurrentGameLevel();
    }

    static void Close() => GameManager.Instance?.CloseGame();
}
