namespace BoxLine;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public sealed class DotsScene : BoardGameScene
{
    const double closing = 0.4, beforeMove = 0.5, longestBeforeMove = 0.8, thinking = 1.3;

    /// <summary>Rows and columns by <see cref="BLGridType"/>; the last one is for a match that nobody is asked about.</summary>
    static readonly (int Rows, int Columns)[] sizes = [(5, 4), (6, 5), (7, 6), (5, 5)];

    /// <summary>How large a board was chosen.</summary>
    public BLGridType GridType { get; private set; } = BLGridType.None;

    readonly DotsBoard table = new();
    readonly Question players = Question.WhoPlays("dots/icon/subject");
    readonly Question size = new("How large?", new("Small"), new("Medium"), new("Large")) { Usual = 3 };

    BLBoardManager board = null!;
    BLAIManager computer = null!;

    public override IEnumerable<string> Art => ["dots/icon/subject@460", "hub/effects/ray-wheel@1000", "dots/board@698", "dots/board-tall@698", "dots/*"];

    /// <summary>What a restart writes down, for others to read.</summary>
    public static BLRetry Retry => World.Own<BLRetry>();

    protected override BoardTable Lay()
    {
        table.Attach(new BLAudioManager());
        return new("Dots and Boxes") { Board = table, TallBoard = 1156, HasScores = true };
    }

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);
        yield return Ask(size);

        bool isAiActive = players.Answer == 0;
        GridType = (BLGridType)size.Answer;
        Retry.isRetry = false;   // this is the match
        board = new(sizes[size.Answer].Rows, sizes[size.Answer].Columns);
        computer = new(board, new(World.Random.Next()));
        table.Begin(board);
        Seat(isAiActive, DotsBoard.Sides);
        for (int seat = 0; seat < 2; seat++) Table.Seats[seat].SetIndicator(DotsBoard.Sides[seat].Piece);
        board.Players.RandomizePlayerTurn(World.Random);
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);

        while (!board.IsOver)
        {
            ToggleScoreScale();
            if (isAiActive && board.Players.isEnemyTurn) yield return Wait.For(MakeTurn());
            else yield return table.Touch.Choose(Draw);
        }
        OnGameOver(board.Players.Leader);
    }

    void ToggleScoreScale()
    {
        bool isMine = board.Players.isPlayerTurn;
        Table.ShowTurn(isMine ? 0 : 1);
        Table.Header.Subtitle = !isMine ? "Opponent Turn" : board.Players.PlayerScore > 0 ? "Your Turn" : "Your Turn: close a box";
    }

    void Draw(BLTurnData line)
    {
        if (!board.DrawLine(line.Box, line.direction)) return;
        table.SpawnLine(line);
        BLAudioManager.instance?.Play(BLSoundType.PlayerLineSpawn);
        if (board.Closed.Count > 0) VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        Table.Seats[0].SetScore($"{board.Players.PlayerScore}");
        Table.Seats[1].SetScore($"{board.Players.EnemyScore}");
    }

    /// <summary>One by one it closes all that can be closed; then it draws a line that lets the other play.</summary>
    IEnumerator<Wait> MakeTurn()
    {
        var seat = Table.Seats[1];
        var pause = table.After(thinking, () => seat.IsThinking = true);
        while (computer.FindOwnableBoxes() is { Count: > 0 } chains)
        {
            yield return Wait.Seconds(closing);
            foreach (var line in chains.SelectMany(static chain => chain))
            {
                pause.Stop();
                seat.IsThinking = false;
                Draw(line);
                yield return Wait.Seconds(closing);
            }
        }
        if (computer.FindMove() is { } move)
        {
            yield return Wait.Seconds(beforeMove + (longestBeforeMove - beforeMove) * World.Random.NextDouble());
            Draw(move);
        }
        else Log.Info("all end");
        pause.Stop();
        seat.IsThinking = false;
    }

    void OnGameOver(BLPlayerType winner)
    {
        SystemAnalyticsHandler.OnGameComplete(winner == BLPlayerType.Player ? 1 : -1, GameModes.GMODE_1P, -1);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        End(winner == BLPlayerType.None ? -1 : (int)winner, after: 0);
    }

    protected override void Keep(int[] answers)
    {
        Retry.Write(answers[0] == 0, board.Rows, board.Columns);
        base.Keep(answers);
    }
}
