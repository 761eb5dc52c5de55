/*
 * Lists every step and jump of a side, then judges them in passes over allMovePoints.
 * ThinkingStep1 gives a first type from the landing point; EmptiedPoint, Threat and Answer refine
 * it and set done once it is settled for them. FixedPoints then corrects types by special points,
 * whatever done says, and the bait passes may raise a bad step to a good one. The order of the
 * passes is part of the judgement. Nothing here changes the real board: what has to be tried is
 * tried on copies.
 */
namespace dravelin_16AI;

using static dravelin_16AI.Data;

/// <summary>Judges every move of the computer's side and sorts them by what they are worth.</summary>
public sealed partial class Thinking(Database data, MathAI math)
{
    /// <summary>As long as the computer has so many beads it offers some as a bait.</summary>
    const int beadsForBait = 11;

    const int topTip = 12, middle = 22;

    /// <summary>
    /// Emptied at the start of each report; a move's id is its place in this list.
    /// </summary>
    readonly List<MovePoint> allMovePoints = [];

    public MoveReport GetMoveReport(Player player)
    {
        List<int> stepping = math.MoveAbleBeads(BeadAction.MOVE, player), capturing = math.MoveAbleBeads(BeadAction.CUT, player);
        allMovePoints.Clear();
        if (stepping.Count + capturing.Count == 0) return new([], [], [], [], false);
        // Union names a bead that can both step and jump only once, so no move is listed twice.
        foreach (int bead in stepping.Union(capturing))
            foreach (var action in new[] { BeadAction.MOVE, BeadAction.CUT })
                foreach (int point in math.NeighbourPoints(bead, action, player)) ThinkingStep1(action, bead, point, player);

        // Threat leaves a risky chain UNKNOWN for Answer to weigh, so it has to run first.
        Each(move => EmptiedPoint(move, player));
        Each(move => Threat(move, player));
        Each(move => Answer(move, player));
        Each(FixedPoints);
        if (math.CountBeads(Player.TOP) >= beadsForBait)
        {
            // Baits come after FixedPoints, which would turn a good step from the tip back to
            // normal. With 11 beads they are tried, with 10 no longer.
            Each(Bait);
            BaitFromTip();
        }
        bool hasGoodCapture = allMovePoints.Exists(static move => move is { action: BeadAction.CUT, type: MoveType.BEST or MoveType.GOOD });
        // Moves still UNKNOWN are reported among the blunders.
        return new(Of(MoveType.BEST), Of(MoveType.GOOD), Of(MoveType.NORMAL),
            allMovePoints.FindAll(static move => move.type is MoveType.BLUNDER or MoveType.UNKNOWN), !hasGoodCapture);
    }

    /// <summary>
    /// FindAll makes a new list, so the caller may add and remove without disturbing allMovePoints.
    /// </summary>
    List<MovePoint> Of(MoveType type) => allMovePoints.FindAll(move => move.type == type);

    void Each(Func<MovePoint, MovePoint> judge)
    {
        // MovePoint is a struct: a judge changes only its copy, which has to be written back.
        for (int i = 0; i < allMovePoints.Count; i++) allMovePoints[i] = judge(allMovePoints[i]);
    }

    /// <summary>The first judgement: what the moved bead meets.</summary>
    public void ThinkingStep1(BeadAction action, int beadIndex, int moveIndex, Player player)
    {
        var info = math.GetBeadPointInfo(beadIndex, moveIndex);
        // The two actions weigh danger differently. With one risk and one counterRisk a capture is
        // GOOD, because its chain is examined later, while a step is a BLUNDER at once. A step
        // that lands well but opens its old point to an enemy capture stays UNKNOWN.
        var (type, afterMove) = action == BeadAction.CUT
            ? info.counterRisk > 0 ? (MoveType.GOOD, AfterMove.COUNTER_RISK)
                : info.risk > 0 ? (MoveType.UNKNOWN, AfterMove.RISK)
                : (MoveType.GOOD, AfterMove.SAFE)
            : info.risk > 0 ? (MoveType.BLUNDER, AfterMove.RISK)
                : !math.IsSafeEmptyPointForCut(beadIndex, player) ? (MoveType.UNKNOWN, AfterMove.RISK)
                : info.counterRisk > 0 ? (MoveType.GOOD, AfterMove.COUNTER_RISK)
                : (MoveType.NORMAL, AfterMove.SAFE);
        // The empty path stands in for the null that a default BestPathInfo would hold.
        allMovePoints.Add(new(allMovePoints.Count, beadIndex, moveIndex, type, action, afterMove, info) { pathInfo = new([], null, 0) });
    }

    /// <summary>Does the point that it leaves let the enemy in?</summary>
    MovePoint EmptiedPoint(MovePoint move, Player player)
    {
        bool isAsked = move is { type: MoveType.NORMAL } or { action: BeadAction.CUT, type: MoveType.GOOD, afterMove: AfterMove.SAFE };
        // Normal steps have already passed this same test in ThinkingStep1, so only captures get
        // beyond it.
        if (!isAsked || math.IsSafeEmptyPointForCut(move.from, player)) return move;
        bool canStrikeBack = wayCutFrom[move.from].Any(enemy => math.ToBead(enemy) == MathAI.ToOppositeBead(player)
            && math.ToBead(MathAI.CutBeadIndex(move.from, enemy)) == (int)player && math.GetCounterRisks(enemy, Player.TOP).Count > 0);
        // If canStrikeBack is false the gain decides: from value 3 to 5 it is 2 and the move good,
        // at 0 normal, below 0 a blunder. With done set, Threat and Answer pass it by, so such a
        // capture is reported without a path.
        int gain = positionalValue[move.to] - positionalValue[move.from];
        return move with { type = canStrikeBack || gain < 0 ? MoveType.BLUNDER : gain > 0 ? MoveType.GOOD : MoveType.NORMAL, done = true };
    }

    /// <summary>A threat is good when the chain behind it ends safe, or when the step opens no way to a capture.</summary>
    MovePoint Threat(MovePoint move, Player player)
    {
        if (move is not { type: MoveType.GOOD, afterMove: AfterMove.COUNTER_RISK, done: false }) return move;
        if (move.action == BeadAction.MOVE)
            return math.IsSafeEmptyPointForCut(move.from, MathAI.OppositePlayer(player)) ? move : move with { type = MoveType.BLUNDER, done = true };
        // The search starts from move.from alone, so the chain may land first on another point
        // than move.to. At risk 0 the move is settled as BEST; otherwise it keeps its path and
        // goes on to Answer.
        var path = GetBestPathInfo(move, player);
        return move with { pathInfo = path, havePath = true, type = path.risk == 0 ? MoveType.BEST : MoveType.UNKNOWN, done = path.risk == 0 };
    }

    /// <summary>Weighs a chain against the longest one with which the enemy could answer it.</summary>
    MovePoint Answer(MovePoint move, Player player)
    {
        if (move is not { action: BeadAction.CUT, type: MoveType.UNKNOWN or MoveType.GOOD, done: false }) return move;
        if (!move.havePath) move = move with { pathInfo = GetBestPathInfo(move, player), havePath = true };
        var (path, risks, _) = move.pathInfo;
        int answer = 0;
        // Risks come in pairs, attacker then landing. With none, or with null, the loop doesn't
        // run and the answer stays 0.
        for (int i = 0; i < risks?.Count; i += 2)
        {
            var after = Without(path);
            // Without has cleared the start, so the bead is put down afterwards; a chain that ends
            // where it began would otherwise lose it.
            after.UpdateBoardAt((int)player, path[^1]);
            var reply = new MovePoint(0, risks[i], risks[i + 1], MoveType.BEST, BeadAction.CUT, default, default);
            // A second Thinking searches the enemy's chain on the changed board. It reads only the
            // start of the reply.
            answer = Math.Max(answer, new Thinking(data, after).GetBestPathInfo(reply, MathAI.OppositePlayer(player)).path.Count);
        }
        // Both counts include the start, so their difference is one of jumps. Against a chain of 3
        // points an answer of 4 makes a blunder, 3 a normal move and 2 a good one. An unanswered
        // single capture gives 0 - 2 and is BEST.
        var type = (answer - path.Count) switch { > 0 => MoveType.BLUNDER,
            0 => TakesTheBaited(move) ? MoveType.BEST : MoveType.NORMAL, -1 => MoveType.GOOD, _ => MoveType.BEST };
        return move with { type = type, done = true };
    }

    /// <summary>The enemy took the bait, and this takes that enemy.</summary>
    bool TakesTheBaited(MovePoint move) =>
        data.isLastMoveAggressive && MathAI.CutBeadIndex(move.from, move.to) == data.aggressiveMoveFrom && !mostValuablePoints.Contains(move.from);

    /// <summary>Some points are worth holding, and some worth reaching.</summary>
    MovePoint FixedPoints(MovePoint move)
    {
        bool isStep = move.action == BeadAction.MOVE;
        if (isStep && move.type is MoveType.BEST or MoveType.GOOD)
        {
            // Leaving such a point is a blunder while an enemy stands one step from it.
            if (mostValuablePoints.Contains(move.from))
                move.type = wayMove[move.from].Any(point => math.ToBead(point) == Bottom) ? MoveType.BLUNDER : MoveType.NORMAL;
            else if (cornersPoints.Contains(move.from)) move.type = MoveType.NORMAL;
        }
        // This reads the type as just changed above: a step made normal for leaving a corner can
        // still become BEST here or below.
        if (isStep && move.type is MoveType.GOOD or MoveType.NORMAL)
        {
            if (move.to == topTip && move.from <= 9) move.type = MoveType.BEST;
            else if (move.from == topTip) move.type = MoveType.NORMAL;
        }
        // A chain is judged by its last landing, not its first.
        int end = move.havePath ? move.pathInfo.path[^1] : move.to;
        if (move.type is MoveType.GOOD or MoveType.NORMAL && (mostValuablePoints.Contains(end) || cornersPoints.Contains(end))) move.type = MoveType.BEST;
        // Coming last, this overrides even a blunder.
        if (!isStep && TakesTheBaited(move)) move.type = MoveType.BEST;
        return move;
    }

    /// <summary>A step into captures that take this bead alone, each by an enemy who can be taken in turn.</summary>
    MovePoint Bait(MovePoint move)
    {
        if (move is not { action: BeadAction.MOVE, type: MoveType.BLUNDER } || move.to == middle) return move;
        var risks = math.GetRisks(move.from, move.to, Player.TOP, PositionBy.MOVE);
        // Each possible attacker must pass both tests: its capture ends after one bead, and it can
        // be taken back. A single failure leaves the blunder as it is.
        for (int i = 0; i < risks.Count; i += 2)
            if (!math.IsCutOnlyOneBead(risks[i + 1], move.to, Player.TOP) || !CanTakeBack(risks[i], risks[i + 1])) return move;
        // Without attackers the loop passes untested, so an empty list must not count as a bait.
        return risks.Count == 0 ? move : move with { type = MoveType.GOOD, selectForAggressive = true };
    }

    /// <summary>Asked as if the two most valuable points were free: the beads there stay.</summary>
    bool CanTakeBack(int attacker, int landing)
    {
        var free = math.Copy();
        foreach (int point in mostValuablePoints) free.UpdateBoardAt(Empty, point);
        // The enemy's jump is played on the copy, and one top bead able to take it where it lands
        // is enough.
        return free.GetRisks(attacker, landing, Player.BOTTOM, PositionBy.CUT).Count > 0;
    }

    /// <summary>Leaving the tip of the triangle may be a bait too; only the first such step is tried.</summary>
    void BaitFromTip()
    {
        // UNKNOWN here means that the landing is not at risk but the tip, once left, could be
        // entered by a capture.
        int index = allMovePoints.FindIndex(static move => move is { action: BeadAction.MOVE, from: topTip, type: MoveType.UNKNOWN });
        if (index < 0) return;
        var move = allMovePoints[index];
        // The step is made on a copy first, so that the tip is empty and captures landing on it
        // can be tested.
        var after = math.Copy();
        after.Move(move.from, move.to);
        // The var pattern always matches and only names the bead in the middle. Captures of a bead
        // on a most valuable point are not counted as taking the bait.
        List<int> attackers = [.. wayCutFrom[topTip].Where(point => after.ToBead(point) == Bottom && MathAI.CutBeadIndex(point, topTip) is var bead
            && after.ToBead(bead) == Top && !mostValuablePoints.Contains(bead))];
        // TrueForAll holds for an empty list too, hence the count. Every attacker must stop on the
        // tip and be open to capture there.
        bool isBait = attackers.Count > 0 && attackers.TrueForAll(attacker => after.IsCutOnlyOneBead(topTip, MathAI.CutBeadIndex(attacker, topTip), Player.TOP)
            && after.GetRisks(attacker, topTip, Player.BOTTOM, PositionBy.CUT).Count > 0);
        if (isBait) allMovePoints[index] = move with { type = MoveType.GOOD, selectForAggressive = true };
    }
}
