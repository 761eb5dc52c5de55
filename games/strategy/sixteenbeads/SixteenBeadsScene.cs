namespace SixteenBeads;

using dravelin_16AI;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloUI;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

public sealed class SixteenBeadsScene : BoardGameScene
{
    readonly PlayGame board = new();
    readonly Tally[] tallies = [new(PlayGame.Sides[1]), new(PlayGame.Sides[0])];
    readonly Question players = Question.WhoPlays("sixteenbeads/icon/subject");

    public override IEnumerable<string> Art => ["sixteenbeads/icon/subject@460", "hub/effects/ray-wheel@1000", "sixteenbeads/board-37@698", "sixteenbeads/*"];

    protected override BoardTable Lay()
    {
        BoardTable table = new("16 Beads") { Board = board, Counts = tallies };
        table.Arranged = () =>
        {
            for (int seat = 0; seat < 2; seat++) tallies[seat].IsLast = table.Seats[seat].IsLeft;
        };
        return table;
    }

    protected override IEnumerator<Wait> Match()
    {
        yield return Ask(players);

        bool isAI = players.Answer == 0;
        var mode = isAI ? GameModes.GMODE_1P : GameModes.GMODE_2P;
        var told = new AiCallback();
        var game = new AI16Beads(new(World.Random.Next()));
        game.StartAI(told, DifficultyLevel.HARD);
        board.StartPlay(game);
        Seat(isAI, PlayGame.Sides);
        for (int seat = 0; seat < 2; seat++) Table.Seats[seat].SetBadge(Pictures.Get("table/seat/badge-" + (seat == 0 ? "ruby" : "mint")));
        Table.Header.Subtitle = "First to capture or block all 16";
        SystemAnalyticsHandler.OnGameStarted(mode, -1);

        // Who has lost all beads can't move either.
        while (board.MoveableBeads().Count > 0)
        {
            int seat = game.Database.isTopPlayerTurn ? 1 : 0;
            board.BeginTurn();
            Table.ShowTurn(seat);
            Table.Seats[1 - seat].SetNote("");
            yield return Wait.For(isAI && seat == 1 ? ComputersTurn(game, told) : PersonsTurn(game, told, seat));
            if (isAI) board.ShowKillText();
        }
        bool isTopPlayerWin = !game.Database.isTopPlayerTurn;
        foreach (var seat in Table.Seats) seat.SetNote("");
        WinLoseLevel.Count(isTopPlayerWin, World.Random);
        SystemAnalyticsHandler.OnGameComplete(isAI && !isTopPlayerWin ? 1 : -1, mode, -1);
        int winner = isTopPlayerWin ? 1 : 0;
        End(winner, after: 1.5f * (float)GameData.MoveTime, story: board.Taken(winner) < 16 ? "No bead can move" : "");
    }

    IEnumerator<Wait> PersonsTurn(AI16Beads game, AiCallback told, int seat)
    {
        Table.Seats[seat].SetNote("Your turn");
        for (bool isOver = false; !isOver; isOver = told.Next.Count == 0)
        {
            var (from, to) = (0, 0);
            yield return board.Choose((bead, target) => (from, to) = (bead, target));
            if (!game.Activity.PlayerMove(from, to)) continue;
            yield return Wait.For(Show(from, to, seat));
            if (told.Next.Count == 0) continue;
            Table.Seats[seat].SetNote("Jump again");
            board.GoOn(to, told.Next);
        }
    }

    /// <summary>The computer decides at once; its board is final while the jumps are still shown.</summary>
    IEnumerator<Wait> ComputersTurn(AI16Beads game, AiCallback told)
    {
        Table.Seats[1].IsThinking = true;
        yield return Wait.Seconds(GameData.AIWaitingTime);
        Table.Seats[1].IsThinking = false;
        game.ThinkNewMove();
        for (int i = 1; i < told.Path.Length; i++)
        {
            if (i > 1) yield return Wait.Seconds(GameData.AIWaitingBetween2Moves);
            yield return Wait.For(Show(told.Path[i - 1], told.Path[i], 1));
        }
    }

    IEnumerator<Wait> Show(int from, int to, int seat)
    {
        var arrived = board.Move(from, to, seat);
        tallies[seat].Show(board.Taken(seat));
        yield return arrived;
    }
}
