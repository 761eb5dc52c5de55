namespace ThreeBeads;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public sealed class ThreeBeadsScene : BoardGameScene
{
    const double turnDelay = 1;

    readonly ThreeBeadsBoard table = new();
    readonly Question players = Question.WhoPlays("threebeads/icon/subject");

    public override IEnumerable<string> Art => ["threebeads/icon/subject@460", "hub/effects/ray-wheel@1000", "threebeads/board@698", "threebeads/*"];

    protected override BoardTable Lay() => new("3 Beads") { Board = table };

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);

        bool isAIactive = players.Answer == 0;
        var mode = isAIactive ? GameModes.GMODE_1P : GameModes.GMODE_2P;
        var board = new TBBoardManager { CurrentTurn = (TBPlayerType)World.Random.Next(2) };
        var computer = new TBAIManager(board, new(World.Random.Next()));
        table.Begin(board);
        Seat(isAIactive, ThreeBeadsBoard.Sides);
        for (int seat = 0; seat < 2; seat++)
        {
            Table.Seats[seat].SetIndicator(ThreeBeadsBoard.Sides[seat].Piece);
            Table.Seats[seat].Find("Indicator")!.Scaled(1.4f);   // the picture of a bead has room for its ring
        }
        Table.Header.Subtitle = "Line up three off your home row";
        SystemAnalyticsHandler.OnGameStarted(mode, -1);

        while (!board.IsOver)
        {
            var (from, way) = ((Point?)null, SwipeDirection.None);
            int seat = (int)board.CurrentTurn;
            bool isComputers = isAIactive && seat == 1;
            Table.ShowTurn(seat);
            Table.Seats[seat].SetNote(isComputers ? "" : "Your turn");
            Table.Seats[1 - seat].SetNote("");
            table.CheckBeadsToHighLight();
            if (isComputers)
            {
                Table.Seats[1].IsThinking = true;
                yield return Wait.Seconds(turnDelay);
                Table.Seats[1].IsThinking = false;
                if (computer.MakeTurn() is { } move) (from, way) = (move.MatcingBead.AssignedPoint, move.MovingDirection);
            }
            else yield return table.Touch.Choose((point, chosen) => (from, way) = (point, chosen));

            if (from?.AssignedBead is not { } bead || !board.MoveBead(from, way)) continue;
            AudioManager.instance?.PlayAudioClip("wood", 1);
            yield return table.MoveTo(bead, from);
        }
        var winner = board.CurrentTurn;
        foreach (var seat in Table.Seats) seat.SetNote("");
        Log.Info("Game Over-> Winner is: " + winner);
        table.MarkWin(winner);
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM);
        SystemAnalyticsHandler.OnGameComplete(winner == TBPlayerType.Player && isAIactive ? 1 : -1, mode, -1);
        End((int)winner, after: 0);
    }
}
