/*
 * Checks the rules of Sixteen Beads apart from the computer's judgement: which turns exist, what
 * lies under a jump, how a move is classed, and how a chain of captures is played. The largest
 * test walks the tree of turns from the opening position and compares the totals at five depths.
 * Count and Turns work on one shared board, so each must put back what it changed before going on.
 */
namespace Zolo.SixteenBeads.Tests;

using dravelin_16AI;

public class RulesTests
{
    [Fact]
    public void Every_turn_from_the_start_is_found_chains_included()
    {
        var game = Table.New();
        // Bottom moves first with 9 possible turns; the second number counts its turns with each
        // reply to them, 69 in all.
        Assert.Equal([9, 69, 783, 8721, 104654], Enumerable.Range(1, 5).Select(depth => Count(game, Player.BOTTOM, depth)));
    }

    static int Count(AI16Beads game, Player side, int depth)
    {
        // Depth 0 is one finished sequence. A side without a turn adds nothing.
        if (depth == 0) return 1;
        int count = 0;
        var before = (int[])game.Database.board.Clone();
        foreach (var turn in Turns(game, side))
        {
            Assert.True(game.Activity.MoveBead(turn));
            count += Count(game, MathAI.OppositePlayer(side), depth - 1);
            // MoveBead plays a whole path, so copying the saved board back is simpler than undoing
            // each leg.
            before.CopyTo(game.Database.board, 0);
        }
        return count;
    }

    static List<int[]> Turns(AI16Beads game, Player side)
    {
        List<int[]> turns = [];
        var math = game.MathAI;
        foreach (int bead in math.MoveAbleBeads(BeadAction.MOVE, side))
            turns.AddRange(math.NeighbourPoints(bead, BeadAction.MOVE, side).Select(to => new[] { bead, to }));
        foreach (int bead in math.MoveAbleBeads(BeadAction.CUT, side)) Chains([bead]);
        return turns;

        void Chains(int[] path)
        {
            var next = math.GetCounterRisks(path[^1], side);
            // Only a chain that cannot go on is a turn, as a capture may not stop halfway. Where
            // it forks, each branch becomes its own turn.
            if (next.Count == 0) turns.Add(path);
            foreach (int to in next)
            {
                int taken = MathAI.CutBeadIndex(path[^1], to);
                // Read before the capture, because the taken bead is gone afterwards and has to be
                // put back below.
                var (bead, enemy) = (math.ToBead(path[^1]), math.ToBead(taken));
                game.Activity.MoveSingleTurn(path[^1], to);
                Chains([.. path, to]);
                math.Move(to, path[^1]);
                math.UpdateBoardAt(enemy, taken);
                Assert.Equal(bead, math.ToBead(path[^1]));
            }
        }
    }

    /// <summary>
    /// Halving the sum is not enough: 10 and 22 do meet at 16, but 12 and 3 give 7.5 where the
    /// middle is 8, and 41 and 32 give 36.5 where it is 36.
    /// </summary>
    [Theory]
    [InlineData(1, 12, 6), InlineData(12, 3, 8), InlineData(41, 32, 36), InlineData(32, 43, 38), InlineData(10, 22, 16)]
    public void A_jump_has_one_middle(int from, int to, int middle) => Assert.Equal(middle, MathAI.CutBeadIndex(from, to));

    /// <summary>
    /// A jump needs an enemy in the middle and an empty landing; an own bead, an empty middle or a
    /// taken landing each forbid it. Starting from an empty point gives EMPTY.
    /// </summary>
    [Theory]
    [InlineData("T6 B12", 6, 18, PositionBy.CUT), InlineData("T12 B7", 12, 2, PositionBy.CUT), InlineData("B32 T37", 32, 42, PositionBy.CUT)]
    [InlineData("T6 T12", 6, 18, PositionBy.FORBIDDEN), InlineData("T6", 6, 18, PositionBy.FORBIDDEN), InlineData("T6 B12 B18", 6, 18, PositionBy.FORBIDDEN)]
    [InlineData("T6", 6, 6, PositionBy.CURRENT), InlineData("T6", 7, 6, PositionBy.EMPTY), InlineData("T6", 6, 12, PositionBy.MOVE)]
    [InlineData("T6", 6, 2, PositionBy.FORBIDDEN)]
    public void A_move_is_a_step_a_capture_or_none(string beads, int from, int to, PositionBy way) =>
        Assert.Equal(way, Table.With(beads).MathAI.GetPositionBy(from, to));

    [Fact]
    public void A_capture_goes_on_as_long_as_it_can_and_is_told_step_by_step()
    {
        var told = new Told();
        var game = Table.With("B30 T26 T18 T1", told);
        // Refused, and the text checked below shows that nothing was told about it.
        Assert.False(game.Activity.PlayerMove(30, 22 + 2));
        Assert.True(game.Activity.PlayerMove(30, 22));
        Assert.Equal(("cut 26, on 14", false), (told.ToString(), game.Database.isTopPlayerTurn));
        Assert.True(game.Activity.PlayerMove(22, 14));
        // The turn passes only when the chain is over, and both jumps together count as one move.
        // T1 is the bead that remains.
        Assert.Equal(("cut 26, on 14, cut 18, next", true, 1), (told.ToString(), game.Database.isTopPlayerTurn, game.Database.countMoves));
        Assert.Equal(1, game.MathAI.CountBeads(Player.TOP));
    }
}
