namespace BoxLine;

/// <summary>A line as a player chooses it: a side of a box.</summary>
public readonly record struct BLTurnData(BLBox Box, Direction direction);

/// <summary>
/// The computer. It takes all that can be taken; else it draws where nothing is given away; else it gives up the shortest
/// run. It never leaves boxes lying to keep the upper hand.
/// </summary>
public sealed class BLAIManager(BLBoardManager board, Random random)
{
    List<BLBox> Group(BLPhase phase) => board.BoxGroups[(int)phase];

    // ---- what can be taken

    /// <summary>The chains of boxes that can be closed now, each as the lines that close it one after the other.</summary>
    public List<List<BLTurnData>> FindOwnableBoxes()
    {
        var chains = new List<List<BLTurnData>>();
        var booked = new HashSet<BLBox>();
        foreach (var start in Group(BLPhase.ThreeBooked))
            if (!booked.Contains(start)) chains.Add(Follow(start, booked));
        return chains;
    }

    static List<BLTurnData> Follow(BLBox start, HashSet<BLBox> booked)
    {
        var (lines, chain, box, back) = (new List<BLTurnData>(), new HashSet<BLBox> { start }, start, Direction.None);
        while (true)
        {
            var side = box.FreeSides.First(side => side != back);
            lines.Add(new(box, side));
            if (box.GetBoxOnDir(side) is not { } next || !chain.Add(next)) break;
            // Two closed sides: this line opens the next one. Three: it closes both at once.
            if (next.Phase != BLPhase.TwoBooked)
            {
                if (next.Phase != BLPhase.ThreeBooked) chain.Remove(next);
                break;
            }
            (box, back) = (next, side.GetInverseDirection());
        }
        booked.UnionWith(chain);
        return lines;
    }

    // ---- an ordinary line

    public BLTurnData? FindMove() => FindEmptyBox() ?? FindOneBookedBoxes() ?? SelectBoxWithLowestBoxCount(FindBoxesToGiveUp());

    /// <summary>Free, and the box across it doesn't get its third side by it.</summary>
    static bool isDirSafe(BLBox box, Direction side) => !box.isDirectionBooked(side) && box.GetBoxOnDir(side) is not { Phase: BLPhase.TwoBooked };

    public BLTurnData? FindEmptyBox()
    {
        var boxes = Group(BLPhase.NoBooked);
        return boxes.Count == 0 ? null : Round(boxes, random.Next(boxes.Count)).Select(SafeSide).FirstOrDefault(static found => found is not null);
    }

    public BLTurnData? FindOneBookedBoxes()
    {
        var boxes = Group(BLPhase.OneBooked);
        if (boxes.Count == 0) return null;
        int start = random.Next(boxes.Count);
        var side = (Direction)random.Next(4);
        if (isDirSafe(boxes[start], side)) return new(boxes[start], side);
        return Round(boxes, start).Skip(1).Select(SafeSide).FirstOrDefault(static found => found is not null);
    }

    BLTurnData? SafeSide(BLBox box)
    {
        foreach (var side in Round(Directions.All, random.Next(4)))
            if (isDirSafe(box, side)) return new(box, side);
        return null;
    }

    /// <summary>All of a list, from a place on and then from its beginning.</summary>
    static IEnumerable<T> Round<T>(IReadOnlyList<T> list, int start)
    {
        for (int i = 0; i < list.Count; i++) yield return list[(start + i) % list.Count];
    }

    // ---- what is given up

    /// <summary>The runs of boxes with two sides, which the other player could take one after the other.</summary>
    public List<List<BLBox>> FindBoxesToGiveUp()
    {
        var runs = new List<List<BLBox>>();
        foreach (var start in Group(BLPhase.TwoBooked))
        {
            if (runs.Any(run => run.Contains(start))) continue;
            var run = new List<BLBox> { start };
            var sides = start.FreeSides.ToArray();
            Walk(start, sides[0], run, run.Add);
            Walk(start, sides[1], run, box => run.Insert(0, box));
            runs.Add(run);
        }
        return runs;
    }

    static void Walk(BLBox from, Direction side, List<BLBox> run, Action<BLBox> add)
    {
        while (from.GetBoxOnDir(side) is { Phase: BLPhase.TwoBooked } next && !run.Contains(next))
        {
            add(next);
            var back = side.GetInverseDirection();
            (from, side) = (next, next.FreeSides.First(free => free != back));
        }
    }

    /// <summary>Opens the shortest run at its first end.</summary>
    public static BLTurnData? SelectBoxWithLowestBoxCount(List<List<BLBox>> runs)
    {
        if (runs.MinBy(static run => run.Count) is not { } shortest) return null;
        var first = shortest[0];
        // A closed ring has no end: any free side opens it.
        var ends = first.FreeSides.Where(side => shortest.Count == 1 || first.GetBoxOnDir(side) != shortest[1]);
        return new(first, ends.First());
    }
}
