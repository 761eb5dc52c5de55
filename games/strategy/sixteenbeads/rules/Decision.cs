/*
 * Turns the report of Thinking into the points to play. GetMove sorts the report into classes,
 * tries an attack on the hard level if no capture is good, and otherwise lets the level choose.
 * The levels share the class lists and shift repeated moves between them, so the order of their
 * steps matters. GetPathArray also writes the bait fields of the Database, so it should run only
 * for the move that is really played.
 */
namespace dravelin_16AI;

using static dravelin_16AI.Data;

/// <summary>Chooses the computer's move: a list of points, the start first. It is empty when there is none.</summary>
public sealed partial class Decision(Database data, MathAI math, Thinking thinking, Random random)
{
    public int[] GetMove()
    {
        var report = thinking.GetMoveReport(Player.TOP);
        var risky = math.GetRiskyBeads(Player.TOP);
        List<MovePoint> firstClass = [], secondClass = [], thirdClass = [];
        var movesInfo = new MovesInfo();
        // The best moves go in first, which matters wherever the first match in a class is taken.
        foreach (var list in new[] { report.best, report.good, report.normal })
            ProcessMovesAsClass(list, risky[0], risky[1], firstClass, secondClass, thirdClass, report.blunder, movesInfo);

        if (data.Level == DifficultyLevel.HARD && report.playAggressive && GetAggressiveMove(movesInfo, firstClass) is { Length: > 0 } attack)
            return data.lastMove = attack;
        int[] move = data.Level switch
        {
            DifficultyLevel.HARD => Hard(firstClass, secondClass, thirdClass, report.blunder),
            DifficultyLevel.MEDIUM => Medium(firstClass, secondClass, thirdClass, report.blunder),
            _ => Easy(firstClass, secondClass, thirdClass, report.blunder),
        };
        // A chain or an empty answer leaves lastMove as it was.
        if (move.Length == 2) data.lastMove = move;
        return move;
    }

    int[] Hard(List<MovePoint> firstClass, List<MovePoint> secondClass, List<MovePoint> thirdClass, List<MovePoint> blunder)
    {
        var move = HardLevelMove(firstClass, thirdClass, false);
        if (move.Length == 0) move = HardLevelMove(secondClass, thirdClass, false);
        // Repeated moves of the first two passes have landed in thirdClass by now. The flag keeps
        // this pass from adding to the list it is walking through, which would throw.
        if (move.Length == 0) move = HardLevelMove(thirdClass, thirdClass, true);
        return move.Length > 0 ? move : Any(blunder);
    }

    int[] Medium(List<MovePoint> firstClass, List<MovePoint> secondClass, List<MovePoint> thirdClass, List<MovePoint> blunder)
    {
        List<MovePoint> captures = [.. firstClass.Concat(secondClass).Concat(thirdClass)
            .Where(static move => move.action == BeadAction.CUT && !mostValuablePoints.Contains(move.from))];
        RemoveRepeatedMove(captures, firstClass);
        if (captures.Count > 0) return Any(captures);
        List<MovePoint> good = [.. firstClass, .. secondClass];
        int valuable = good.FindIndex(static move => move.action == BeadAction.MOVE && mostValuablePoints.Contains(move.to));
        if (valuable >= 0) return GetPathArray(good[valuable]);
        // A repeated move goes to the blunders, so it can still be played when nothing else is
        // left.
        return FirstOf([good, thirdClass], removeAt: blunder, last: [blunder]);
    }

    int[] Easy(List<MovePoint> firstClass, List<MovePoint> secondClass, List<MovePoint> thirdClass, List<MovePoint> blunder)
    {
        // Steps have no path, so only captures of a single jump get in here; first class moves
        // wait until all else is empty.
        List<MovePoint> single = [.. secondClass.Concat(thirdClass).Concat(blunder).Where(static move => move.havePath && move.pathInfo.path.Count <= 2)];
        return FirstOf([single, secondClass, thirdClass], removeAt: firstClass, last: [blunder, firstClass]);
    }

    /// <summary>Some move of the first list that has one besides the repeated move.</summary>
    int[] FirstOf(List<MovePoint>[] lists, List<MovePoint> removeAt, List<MovePoint>[] last)
    {
        foreach (var list in lists)
        {
            RemoveRepeatedMove(list, removeAt);
            if (list.Count > 0) return Any(list);
        }
        // This is looked up after the loop because removeAt is also one of the last lists and may
        // have just received the only move.
        return Any(last.FirstOrDefault(static list => list.Count > 0) ?? []);
    }

    int[] Any(List<MovePoint> list) => list.Count == 0 ? [] : GetPathArray(list[random.Next(list.Count)]);

    /// <summary>The points to play. A step that is a bait is remembered for the next turn.</summary>
    public int[] GetPathArray(MovePoint point)
    {
        // A chain leaves the bait fields untouched; a move without a path sets the flag anew, to
        // false if it is no bait.
        if (point.havePath) return [.. point.pathInfo.path];
        data.isLastMoveAggressive = point.selectForAggressive;
        if (point.selectForAggressive) (data.aggressiveMoveFrom, data.aggressiveMoveAt) = (point.from, point.to);
        return [point.from, point.to];
    }

    /// <summary>
    /// Direction doesn't count: after [17, 22] both 22 to 17 and 17 to 22 repeat. The zeros at the
    /// start match no step, since its two points differ.
    /// </summary>
    bool Repeats(MovePoint move) => move.action == BeadAction.MOVE && data.lastMove.Contains(move.from) && data.lastMove.Contains(move.to);

    /// <summary>The computer doesn't go to and fro: the move that would is put elsewhere.</summary>
    public void RemoveRepeatedMove(List<MovePoint> list, List<MovePoint> removeAt)
    {
        int index = list.FindIndex(Repeats);
        if (index < 0) return;
        removeAt.Add(list[index]);
        list.RemoveAt(index);
    }

    /// <summary>Some move of the best kind that the list has.</summary>
    public int[] HardLevelMove(List<MovePoint> list, List<MovePoint> thirdClass, bool isThridClass)
    {
        // Two kinds for each type, with a path before without: a good step has 2 * 1 + 1 = 3. Six
        // places end at NORMAL, so worse types must be kept out. In the third pass repeated moves
        // share the last place with normal steps.
        var kinds = new List<MovePoint>[6];
        for (int i = 0; i < kinds.Length; i++) kinds[i] = [];
        foreach (var move in list)
        {
            if (Repeats(move)) (isThridClass ? kinds[^1] : thirdClass).Add(move);
            else if (move.type <= MoveType.NORMAL) kinds[2 * (int)move.type + (move.havePath ? 0 : 1)].Add(move);
        }
        return Any(Array.Find(kinds, static kind => kind.Count > 0) ?? []);
    }
}
