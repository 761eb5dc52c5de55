/*
 * Sorts the judged moves into three classes and picks an attack on request. GetMove calls
 * ProcessMovesAsClass once for each list of the report, best moves first, with the same class
 * lists each time, so they grow in that order. While more than six enemies stand, steps are also
 * noted in MovesInfo, from which GetAggressiveMove then takes its candidates.
 */
namespace dravelin_16AI;

using static dravelin_16AI.Data;

/// <summary>Sorts the moves by where they come from and where they go, and chooses an attack among them.</summary>
public sealed partial class Decision
{
    const int topTip = 12;

    /// <summary>With so few enemies left the beads go after them.</summary>
    const int hunted = 6;

    public void ProcessMovesAsClass(List<MovePoint> list, List<int> riskyBeads, List<int> riskyEmptys,
        List<MovePoint> firstClass, List<MovePoint> secondClass, List<MovePoint> thirdClass, List<MovePoint> blunder, MovesInfo movesInfo)
    {
        int enemies = math.CountBeads(Player.BOTTOM), cloud = math.GetBeadsCloud(Player.BOTTOM);
        foreach (var move in list)
        {
            // Distances are counted in point numbers: with a cloud of 30, a step from 20 to 25 is
            // first class, one from 20 to 19 second.
            var chosen = move.action == BeadAction.CUT ? ClassOfCapture(move)
                : enemies > hunted ? ClassOfStep(move)
                : Math.Abs(cloud - move.to) < Math.Abs(cloud - move.from) ? firstClass : secondClass;
            chosen.Add(move);
        }

        List<MovePoint> ClassOfCapture(MovePoint move)
        {
            // Points are counted, not jumps: start and one landing make 2, so 3 means at least two
            // jumps.
            int length = move.havePath ? move.pathInfo.path.Count : 0;
            if (mostValuablePoints.Contains(move.from)) return length >= 3 ? firstClass : blunder;
            if (move.type != MoveType.NORMAL) return firstClass;
            return length == 2 && mostValuablePoints.Contains(MathAI.CutBeadIndex(move.from, move.pathInfo.path[^1])) ? firstClass : secondClass;
        }

        List<MovePoint> ClassOfStep(MovePoint move)
        {
            bool isOpening = mustMoveInOppning.Contains(move.from);
            if (mostValuablePoints.Contains(move.to)) movesInfo.gotoMostValuable.Add(move);
            if (isOpening) movesInfo.mustMovingOppning.Add(move);

            // A bead on this point blocks the capture that would land there. The first test that
            // fits settles the class, but the notes above are made regardless of it.
            if (riskyEmptys.Contains(move.to)) return First(movesInfo.gotoRiskyEmpty);
            if (riskyBeads.Contains(move.from)) return riskyEmptys.Count == 1 && !isOpening ? thirdClass : First(movesInfo.moveRiskyBeads);
            if (topPlayerImportents.Contains(move.to)) return First(movesInfo.gotoImportents);
            if (move.from == topTip) return move.to < 9 ? thirdClass : First(movesInfo.gotoImportents);
            if (move.to == topTip) movesInfo.gotoImportents.Add(move);
            return mostValuablePoints.Contains(move.from) ? blunder : notMoveInOppning.Contains(move.from) ? thirdClass : secondClass;

            List<MovePoint> First(List<MovePoint> also)
            {
                also.Add(move);
                return firstClass;
            }
        }
    }

    /// <summary>Takes the enemy that took the bait, or else steps where it hurts.</summary>
    public int[] GetAggressiveMove(MovesInfo info, List<MovePoint> firstClass)
    {
        if (data.isLastMoveAggressive || math.ToBead(data.aggressiveMoveAt) == Empty)
        {
            // The jump must go over the point that the bait left, where the enemy stands if its
            // capture landed there.
            int back = firstClass.FindIndex(move => math.GetPositionBy(move.from, move.to) == PositionBy.CUT
                && MathAI.CutBeadIndex(move.from, move.to) == data.aggressiveMoveFrom);
            if (back >= 0) return GetPathArray(firstClass[back]);
        }
        // Repeated moves dropped here stay in the class lists, so the level's own choice can still
        // find them.
        List<MovePoint> removeAt = [];
        foreach (var list in new[] { info.moveRiskyBeads, info.gotoRiskyEmpty, info.gotoMostValuable, info.gotoImportents, info.mustMovingOppning })
        {
            RemoveRepeatedMove(list, removeAt);
            if (list.Count > 0) return AggressiveMove(list);
        }
        return [];
    }

    public int[] AggressiveMove(List<MovePoint> list) =>
        list.Count == 0 ? [] : GetPathArray(list.Aggregate((best, move) => IsBetterPoint(best, move) ? move : best));

    /// <summary>Better points first, then those further down, then beads from further up.</summary>
    public static bool IsBetterPoint(MovePoint oldP, MovePoint newP)
    {
        // The tuples are compared from left to right: at equal value, point 22 (row 4) beats 17
        // (row 3). On a full tie the earlier move stays.
        return Rank(newP).CompareTo(Rank(oldP)) > 0;
        static (int, int, int) Rank(MovePoint move) => (realPositionalValue[move.to], MathAI.GetRow(move.to), -MathAI.GetRow(move.from));
    }
}
