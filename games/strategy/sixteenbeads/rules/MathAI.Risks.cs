namespace dravelin_16AI;

using static dravelin_16AI.Data;

/// <summary>What a move would bring. Each test tries it on the board and takes it back.</summary>
public sealed partial class MathAI
{
    public PointInfo GetBeadPointInfo(int beadIndexFrom, int beadIndexTo)
    {
        int own = board[beadIndexFrom], enemy = ToOppositeBead(own), taken = CutBeadIndex(beadIndexFrom, beadIndexTo);
        var way = GetPositionBy(beadIndexFrom, beadIndexTo);
        if (way is PositionBy.FORBIDDEN or PositionBy.EMPTY) return default;
        if (way != PositionBy.CURRENT) Move(beadIndexFrom, beadIndexTo);
        if (way == PositionBy.CUT) board[taken] = Empty;

        var info = new PointInfo();
        foreach (var (one, other) in wayCutIt[beadIndexTo])
        {
            var (p, q) = (board[one], board[other]);
            if (p == q) continue;
            if (p != Empty && q != Empty) info.attack++;
            else if (p == enemy || q == enemy) info.risk++;
        }
        foreach (int behind in wayCutFrom[beadIndexTo])
        {
            int beside = board[CutBeadIndex(beadIndexTo, behind)];
            if (beside == Empty) info.grab++;
            else if (beside == own) info.counterDefend++;
            else if (board[behind] == Empty) info.counterRisk++;
            else if (board[behind] == own) info.counterAttack++;
        }

        if (way != PositionBy.CURRENT) Move(beadIndexTo, beadIndexFrom);
        if (way == PositionBy.CUT) board[taken] = enemy;
        return info;
    }

    /// <summary>Who could take a bead at the end of its move, and where that enemy would land: two points each.</summary>
    public List<int> GetRisks(int beadIndexFrom, int beadIndexTo, Player player, PositionBy positionBy)
    {
        int enemy = ToOppositeBead(player), middle = CutBeadIndex(beadIndexFrom, beadIndexTo);
        var (from, to, taken) = (board[beadIndexFrom], board[beadIndexTo], board[middle]);
        if (positionBy == PositionBy.CUT) board[middle] = Empty;
        (board[beadIndexFrom], board[beadIndexTo]) = (Empty, (int)player);

        List<int> risks = [];
        foreach (var (one, other) in wayCutIt[beadIndexTo])
        {
            if (board[one] == enemy && board[other] == Empty) risks.AddRange([one, other]);
            else if (board[other] == enemy && board[one] == Empty) risks.AddRange([other, one]);
        }

        if (positionBy == PositionBy.CUT) board[middle] = taken;
        (board[beadIndexFrom], board[beadIndexTo]) = (from, to);
        return risks;
    }

    /// <summary>Whether no enemy could take a bead of the player by landing on that point.</summary>
    public bool IsSafeEmptyPointForCut(int beadIndex, Player player) =>
        !wayCutFrom[beadIndex].Any(from => board[from] == ToOppositeBead(player) && board[CutBeadIndex(beadIndex, from)] == (int)player);

    /// <summary>Whether a capture of the player's bead that ends on the target can't go on from there.</summary>
    public bool IsCutOnlyOneBead(int targetIndex, int cutIndex, Player cutPlayer)
    {
        int taken = board[cutIndex];
        board[cutIndex] = Empty;
        bool isLast = !wayCutFrom[targetIndex].Any(next => board[next] == Empty && board[CutBeadIndex(targetIndex, next)] == (int)cutPlayer);
        board[cutIndex] = taken;
        return isLast;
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
