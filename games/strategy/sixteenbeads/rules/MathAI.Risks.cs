namespace dravelin_16AI;

using static dravelin_16AI.Data;

/// <summary>What a move would bring. It is tried on a copy.</summary>
public sealed partial class MathAI
{
    /// <summary>The board once that bead stands on its new point, with what it has jumped over gone.</summary>
    int[] After(int from, int to, int bead, PositionBy way)
    {
        int[] next = (int[])board.Clone();
        if (way == PositionBy.CUT) next[CutBeadIndex(from, to)] = Empty;
        next[from] = Empty;
        next[to] = bead;
        return next;
    }

    public PointInfo GetBeadPointInfo(int beadIndexFrom, int beadIndexTo)
    {
        int own = board[beadIndexFrom], enemy = ToOppositeBead(own);
        var way = GetPositionBy(beadIndexFrom, beadIndexTo);
        if (way is PositionBy.FORBIDDEN or PositionBy.EMPTY) return default;
        int[] after = After(beadIndexFrom, beadIndexTo, own, way);

        var info = new PointInfo();
        foreach (var (one, other) in wayCutIt[beadIndexTo])
        {
            var (p, q) = (after[one], after[other]);
            if (p == q) continue;
            if (p != Empty && q != Empty) info.attack++;
            else if (p == enemy || q == enemy) info.risk++;
        }
        foreach (int behind in wayCutFrom[beadIndexTo])
        {
            int beside = after[CutBeadIndex(beadIndexTo, behind)];
            if (beside == Empty) info.grab++;
            else if (beside == own) info.counterDefend++;
            else if (after[behind] == Empty) info.counterRisk++;
            else if (after[behind] == own) info.counterAttack++;
        }
        return info;
    }

    /// <summary>Who could take a bead at the end of its move, and where that enemy would land: two points each.</summary>
    public List<int> GetRisks(int beadIndexFrom, int beadIndexTo, Player player, PositionBy positionBy)
    {
        int enemy = ToOppositeBead(player);
        int[] after = After(beadIndexFrom, beadIndexTo, (int)player, positionBy);
        List<int> risks = [];
        foreach (var (one, other) in wayCutIt[beadIndexTo])
        {
            if (after[one] == enemy && after[other] == Empty) risks.AddRange([one, other]);
            else if (after[other] == enemy && after[one] == Empty) risks.AddRange([other, one]);
        }
        return risks;
    }

    /// <summary>Whether no enemy could take a bead of the player by landing on that point.</summary>
    public bool IsSafeEmptyPointForCut(int beadIndex, Player player) =>
        !wayCutFrom[beadIndex].Any(from => board[from] == ToOppositeBead(player) && board[CutBeadIndex(beadIndex, from)] == (int)player);

    /// <summary>Whether a capture of the player's bead that ends on the target can't go on from there.</summary>
    public bool IsCutOnlyOneBead(int targetIndex, int cutIndex, Player cutPlayer)
    {
        var after = Copy();
        after.UpdateBoardAt(Empty, cutIndex);
        return after.GetCounterRisks(targetIndex, OppositePlayer(cutPlayer)).Count == 0;
    }

    /// <summary>The player's beads that can be taken now, and the points on which those captures would land.</summary>
    public List<int>[] GetRiskyBeads(Player player)
    {
        List<int> beads = [], landings = [];
        for (int empty = 0; empty < boardSize; empty++)
        {
            if (board[empty] != Empty) continue;
            foreach (int from in wayCutFrom[empty])
            {
                int bead = CutBeadIndex(empty, from);
                if (board[from] != ToOppositeBead(player) || board[bead] != (int)player || beads.Contains(bead)) continue;
                beads.Add(bead);
                if (!landings.Contains(empty)) landings.Add(empty);
            }
        }
        return [beads, landings];
    }
}
