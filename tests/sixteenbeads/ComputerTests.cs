/*
 * Tests the computer player of Sixteen Beads, which plays the Top side, from whole matches down to
 * single judgements. In the matches it meets a Bottom side that moves at random, and its reported
 * path is replayed leg by leg to prove that it kept the rules. The later tests set up small
 * positions as text, T or B with a point number, and ask one part of the thinking for its answer.
 * Thinking tries moves on the live board, so several tests compare the board before and after.
 */
namespace Zolo.SixteenBeads.Tests;

using dravelin_16AI;

public class ComputerTests
{
    [Theory]
    [InlineData(DifficultyLevel.EASY), InlineData(DifficultyLevel.MEDIUM), InlineData(DifficultyLevel.HARD)]
    public void It_plays_by_the_rules_and_leaves_no_trace_of_its_thoughts(DifficultyLevel level)
    {
        int won = 0;
        for (int seed = 0; seed < 500; seed++)
        {
            var told = new Told();
            var game = Table.New(told, seed, level);
            var (math, data, random) = (game.MathAI, game.Database, new Random(seed));
            int taken = 0;
            for (int turn = 0; turn < 2000; turn++)
            {
                // A side with neither a step nor a capture has lost. If it is Bottom, the computer
                // has won; if it is Top, ThinkNewMove must report the end exactly once.
                if (math.MoveAbleBeads(BeadAction.MOVE, data.Turn).Count + math.MoveAbleBeads(BeadAction.CUT, data.Turn).Count == 0)
                {
                    if (!data.isTopPlayerTurn) won++;
                    else
                    {
                        game.ThinkNewMove();
                        Assert.Equal(1, told.Ends);
                    }
                    break;
                }
                if (data.isTopPlayerTurn)
                {
                    var before = (int[])data.board.Clone();
                    // Asking for a report must leave the board as it was; only ThinkNewMove may
                    // change it.
                    game.Thinking.GetMoveReport(Player.TOP);
                    Assert.Equal(before, data.board);
                    game.ThinkNewMove();
                    var after = (int[])data.board.Clone();
                    // Rewinds the board and plays the told path by hand. Ending on the same board
                    // shows that the path is the whole truth about the move.
                    before.CopyTo(data.board, 0);
                    taken += Replay(math, game.Activity, told.Path);
                    Assert.Equal(after, data.board);
                }
                else taken += PlayByChance(game, told, random);
                // Each side starts with 16 beads, so those taken and those left must make 32 after
                // every turn.
                Assert.Equal(32, taken + math.CountBeads(Player.TOP) + math.CountBeads(Player.BOTTOM));
            }
        }
        // Wins needed out of 500 matches: more than half on EASY, more than nine in ten on the
        // other levels. A match that reaches 2000 turns counts as not won.
        Assert.True(won > (level == DifficultyLevel.EASY ? 250 : 450), $"{level} won {won}");
    }

    /// <summary>Checks each leg; a capture must have gone on to its end.</summary>
    static int Replay(MathAI math, Activity activity, int[] path)
    {
        int taken = 0;
        for (int i = 1; i < path.Length; i++)
        {
            Assert.Equal(Data.Top, math.ToBead(path[i - 1]));
            var way = math.GetPositionBy(path[i - 1], path[i]);
            // A plain step is allowed only as the whole path; a path of several legs must consist
            // of captures.
            Assert.True(way == PositionBy.CUT || (way == PositionBy.MOVE && path.Length == 2), string.Join(' ', path));
            activity.MoveSingleTurn(path[i - 1], path[i]);
            if (way == PositionBy.CUT) taken++;
        }
        // After a capture, no further one may be open from the last point.
        if (taken > 0) Assert.Empty(math.GetCounterRisks(path[^1], Player.TOP));
        return taken;
    }

    static int PlayByChance(AI16Beads game, Told told, Random random)
    {
        // A bead that can both step and capture is in both lists; Union keeps it once, so it is
        // not drawn twice as often.
        var beads = game.MathAI.MoveAbleBeads(BeadAction.MOVE, Player.BOTTOM).Union(game.MathAI.MoveAbleBeads(BeadAction.CUT, Player.BOTTOM)).ToList();
        int from = beads[random.Next(beads.Count)], before = game.MathAI.CountBeads(Player.TOP);
        var targets = game.MathAI.BeadPossibleMovePoints(from);
        // The turn stays with Bottom while a capture can go on. The next leg then starts where the
        // last one ended and picks from the landings that were just told.
        while (!game.Database.isTopPlayerTurn)
        {
            int to = targets[random.Next(targets.Count)];
            Assert.True(game.Activity.PlayerMove(from, to));
            (from, targets) = (to, told.Next);
        }
        return before - game.MathAI.CountBeads(Player.TOP);
    }

    // ---- what it sees

    [Fact]
    public void It_sees_who_can_be_taken()
    {
        var start = Table.New().MathAI;
        Assert.Equal((16, 10, 33), (start.CountBeads(Player.TOP), start.GetBeadsCloud(Player.TOP), start.GetBeadsCloud(Player.BOTTOM)));
        // From 10, Top can jump over 11 to 12 and over 15 to 20.
        Assert.Equal([12, 20], Table.With("T10 B11 B15").MathAI.NeighbourPoints(10, BeadAction.CUT, Player.TOP));

        var math = Table.With("T16 B26").MathAI;
        // If 16 steps to 21, the enemy on 26 can jump over it into the point just left. The pair
        // names the taker and its landing.
        Assert.Equal([26, 16], math.GetRisks(16, 21, Player.TOP, PositionBy.MOVE));
        Assert.Equal((1, default), (math.GetBeadPointInfo(16, 21).risk, math.GetBeadPointInfo(16, 26)));
        // Bottom on 12 could jump over 11 into 10. Without a Top bead between, as in the next
        // case, the point is safe.
        Assert.False(Table.With("B12 T11").MathAI.IsSafeEmptyPointForCut(10, Player.TOP));
        Assert.True(Table.With("B12 B22 B20").MathAI.IsSafeEmptyPointForCut(10, Player.TOP));
        // The taker on 26 jumps over 21 to 16 and can go on over 12, so more than one bead would
        // be lost.
        Assert.False(Table.With("T12 T21 B26").MathAI.IsCutOnlyOneBead(16, 21, Player.TOP));
        // Two ways to take one bead: only the first landing counts.
        Assert.Equal(["16", "10"], Table.With("T16 B22 B21").MathAI.GetRiskyBeads(Player.TOP).Select(list => string.Join(' ', list)));
    }

    [Theory]
    [InlineData("T10 B11", 10, "10 12", 0)]                       // no follow-up
    [InlineData("T10 B11 B15 B21", 10, "10 20 22", 0)]            // the longer one
    [InlineData("T10 B11 B15 B6", 10, "10 12 1", 0)]
    [InlineData("T16 B21 B32", 16, "16 26 38", 0)]
    [InlineData("T20 B21 B17 B16", 20, "20 12 22 20", 0)]         // it comes back to its start
    public void It_follows_a_capture_to_its_best_end(string beads, int from, string path, int risk)
    {
        var game = Table.With(beads);
        var before = (int[])game.Database.board.Clone();
        // The target is passed as 0, so the path has to be found from the starting point alone.
        var best = game.Thinking.GetBestPathInfo(new(0, from, 0, default, BeadAction.CUT, default, default), Player.TOP);
        Assert.Equal((path, risk), (string.Join(' ', best.path), best.risk));
        Assert.Equal(before, game.Database.board);
    }

    [Theory]
    [InlineData("T7", 7, 12, "best")]                             // to the tip of the triangle
    [InlineData("T11", 11, 12, "normal")]
    [InlineData("T15", 15, 20, "best")]
    [InlineData("T20 B16", 20, 15, "blunder")]
    [InlineData("T20", 20, 15, "normal")]
    [InlineData("T16 B21", 16, 26, "best")]                       // a capture that costs nothing
    public void It_sorts_its_moves(string beads, int from, int to, string expected)
    {
        var report = Table.With(beads).Thinking.GetMoveReport(Player.TOP);
        var lists = new[] { ("best", report.best), ("good", report.good), ("normal", report.normal), ("blunder", report.blunder) };
        // Single also fails if the move is missing or appears in more than one list.
        Assert.Equal(expected, lists.Single(list => list.Item2.Exists(move => move.from == from && move.to == to)).Item1);
    }

    [Theory]
    [InlineData(15, 20, "first"), InlineData(12, 7, "third"), InlineData(12, 17, "first"), InlineData(10, 11, "third")]
    [InlineData(21, 22, "second"), InlineData(20, 21, "blunder")]
    public void Steps_have_a_class_by_their_points(int from, int to, string expected)
    {
        List<MovePoint> first = [], second = [], third = [], blunder = [];
        // With one step going in, the first list that is not empty gives its class.
        Table.New().Decision.ProcessMovesAsClass([Step(from, to)], [], [], first, second, third, blunder, new());
        Assert.Equal(expected, first.Count > 0 ? "first" : second.Count > 0 ? "second" : third.Count > 0 ? "third" : blunder.Count > 0 ? "blunder" : "none");
    }

    [Theory]
    [InlineData("T1 T2 T3 T10 T13 T14 T16 T19 T20 T23 T24 T26 T30 B32 B36 B41 B42 B43", "26 27", 32, 22, "16 28")]
    [InlineData("T1 T2 T3 T7 T8 T10 T11 T13 T14 T15 T16 T17 T19 T20 B21 B25 B27 B28 B29 B30 B32 B34 B36 B37 B38 B41 B42 B43", "19 24", 29, 19, "14 24")]
    public void It_offers_a_bait_and_takes_whoever_takes_it(string beads, string bait, int from, int to, string answer)
    {
        var told = new Told();
        var game = Table.With(beads, told);
        game.Database.isTopPlayerTurn = true;
        game.ThinkNewMove();
        Assert.Equal((bait, true), (string.Join(' ', told.Path), game.Database.isLastMoveAggressive));
        Assert.True(game.Activity.PlayerMove(from, to));
        // The bait has been taken from the point it moved to, and after the answer its taker must
        // be gone as well.
        Assert.Equal(Data.Empty, game.MathAI.ToBead(int.Parse(bait.Split(' ')[1])));
        game.ThinkNewMove();
        Assert.Equal((answer, Data.Empty), (string.Join(' ', told.Path), game.MathAI.ToBead(to)));
    }

    [Theory]
    [InlineData("T1 T2 T3 T13 T14 T19 T21 T22 T24 T25 T30 B32 B41 B43", true)]
    [InlineData("T2 T3 T13 T14 T19 T21 T22 T24 T25 T30 B32 B41 B43", false)]
    public void It_gives_none_away_when_few_are_left(string beads, bool isBait)
    {
        var game = Table.With(beads);
        game.Database.isTopPlayerTurn = true;
        game.ThinkNewMove();
        Assert.Equal(isBait, game.Database.isLastMoveAggressive);
    }

    [Fact]
    public void It_prefers_good_points_and_does_not_go_to_and_fro()
    {
        // The order of the arguments matters: the last two lines swap the same steps and get
        // opposite answers.
        Assert.True(Decision.IsBetterPoint(Step(11, 16), Step(15, 20)));
        Assert.True(Decision.IsBetterPoint(Step(10, 15), Step(16, 21)));
        Assert.False(Decision.IsBetterPoint(Step(16, 21), Step(10, 15)));

        var game = Table.With("T22");
        game.Database.lastMove = [17, 22];
        List<MovePoint> third = [];
        // Going from 22 to 17 would undo the last move, so nothing is chosen and the step is put
        // into third. The next call depends on that: it finds the step there and, with the flag
        // set, plays it after all.
        Assert.Empty(game.Decision.HardLevelMove([Step(22, 17)], third, false));
        Assert.Equal([22, 17], game.Decision.HardLevelMove(third, third, true));
    }

    static MovePoint Step(int from, int to) => new(0, from, to, MoveType.NORMAL, BeadAction.MOVE, AfterMove.SAFE, default);
}
