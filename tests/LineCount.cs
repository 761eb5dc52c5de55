namespace Zolo.Tests;

using Zolo.CardLines;

/// <summary>Counts again, for both card grids, what a played card has earned: along the four axes, from the cards alone.</summary>
static class LineCount
{
    public static int Through(LineTable table, M3_CELLS cell)
    {
        var found = new List<int>();
        foreach (var way in (M3_CELLS[])[new(1, 0), new(0, 1), new(1, 1), new(1, -1)])
            for (int start = -2; start <= 0; start++)
                if (Enumerable.Range(start, 3).Select(i => table.CardAt(new(cell.row + i * way.row, cell.column + i * way.column)))
                    .OfType<LineCard>().ToArray() is { Length: 3 } line && Points(line) is > 0 and var points)
                    found.Add(points);
        return found.Sum() * (found.Count > 1 ? 1 + found.Count : 1);
    }

    static int Points(LineCard[] line)
    {
        int[] ranks = [.. line.Select(static card => card.Rank).Order()];
        bool isRun = ranks[1] == ranks[0] + 1 && ranks[2] == ranks[0] + 2
            || ranks is [1, 12, 13], isOneSuit = line.DistinctBy(static card => card.Suit).Count() == 1;
        int values = ranks.Distinct().Count();
        return values == 1 ? 100 : isRun ? isOneSuit ? 60 : 40 : isOneSuit ? 20 : values == 2 ? 10 : 0;
    }
}
