namespace BubbleShooter;

using System.Numerics;
using BubbleShooterEditor;

/// <summary>All cells of a level as plain data: which are filled, what they hang from, which colours are left.</summary>
public sealed class BubbleGrid
{
    public const int Rows = 100, Columns = LevelData.Columns;

    /// <summary>As many rows are in view; a longer grid hangs from above it.</summary>
    public const int NumberOfRowToshow = 12;

    readonly BubbleCell[,] gridBubbles = new BubbleCell[Rows, Columns];

    /// <summary>In the order in which they came.</summary>
    readonly List<BubbleCell> activeBubbleList = [];

    /// <summary>The grid hangs from these: they were there at the start, or came to the ceiling without touching a bubble.</summary>
    readonly HashSet<BubbleCell> topBubbles = [];

    /// <param name="moreRows">free rows beyond the record's own</param>
    public BubbleGrid(LevelData level, int moreRows = 0)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++) gridBubbles[row, column] = new(row, column);
        foreach (var cell in gridBubbles) cell.Neighbours = NeighbourGroup(cell);

        numberofRow = Math.Min(Rows, level.Rows + moreRows);
        for (int index = 0; index < Math.Min(level.Rows, Rows) * Columns; index++)
            if (level[index] is { } bubble) Put(gridBubbles[index / Columns, index % Columns], bubble, index < Columns);
        maxRow = GetMaxRowValue();
    }

    public BubbleCell this[int row, int column] => gridBubbles[row, column];

    public IReadOnlyList<BubbleCell> Bubbles => activeBubbleList;

    /// <summary>Shots can land in as many rows.</summary>
    public int numberofRow { get; private set; }

    /// <summary>The lowest row with a bubble when the launcher last rested: the picture is framed by it.</summary>
    public int maxRow { get; private set; }

    /// <summary>Rows above the view.</summary>
    public int HiddenRows => Math.Max(0, maxRow + 1 - NumberOfRowToshow);

    internal void Frame() => maxRow = GetMaxRowValue();
    internal void AddRows(int rows) => numberofRow = Math.Min(Rows, numberofRow + rows);

    BubbleCell[] NeighbourGroup(BubbleCell cell)
    {
        int shift = cell.Row % 2;
        (int Row, int Column)[] places =
        [
            (0, -1), (1, shift - 1), (0, 1), (1, shift), (-1, shift - 1), (-1, shift),
        ];
        return [.. places.Select(step => (Row: cell.Row + step.Row, Column: cell.Column + step.Column))
            .Where(static place => place.Row is >= 0 and < Rows && place.Column is >= 0 and < Columns)
            .Select(place => gridBubbles[place.Row, place.Column])];
    }

    internal void Put(BubbleCell cell, Bubble bubble, bool isAnchor)
    {
        cell.Bubble = bubble;
        cell.HasSpread = false;
        activeBubbleList.Add(cell);
        if (isAnchor) topBubbles.Add(cell);
    }

    internal void Clear(BubbleCell cell)
    {
        cell.Bubble = null;
        activeBubbleList.Remove(cell);
        topBubbles.Remove(cell);
    }

    // ---- questions

    /// <summary>The colours still there, in the order in which they are met.</summary>
    public List<BubbleColor> StoreExistingColors() => [.. activeBubbleList.SelectMany(static cell => cell.Bubble!.Value.Colors).Distinct()];

    /// <summary>The last filled row before the first empty one.</summary>
    public int GetMaxRowValue()
    {
        int row = 0;
        while (row < Rows && Enumerable.Range(0, Columns).Any(column => gridBubbles[row, column].Bubble is not null)) row++;
        return Math.Max(0, row - 1);
    }

    public IEnumerable<BubbleCell> EmptyBubbleCells(IEnumerable<BubbleCell> cells) => cells.Where(cell => cell.Row < numberofRow && cell.Bubble is null);

    /// <summary>Where a shot settles that comes to rest at this place.</summary>
    /// <param name="touched">the bubble that stopped it; none at the ceiling</param>
    public BubbleCell? NearestBubble(BubbleCell? touched, Vector2 place) =>
        EmptyBubbleCells(touched?.Neighbours ?? Enumerable.Range(0, Columns).Select(column => gridBubbles[0, column]))
            .MinBy(cell => Vector2.DistanceSquared(cell.Place, place));

    /// <summary>Everything that no longer hangs from the top.</summary>
    public List<BubbleCell> HangingBubbles()
    {
        var safe = new HashSet<BubbleCell>(topBubbles);
        var open = new Queue<BubbleCell>(topBubbles);
        while (open.TryDequeue(out var cell))
            foreach (var near in cell.Neighbours) if (near.Bubble is not null && safe.Add(near)) open.Enqueue(near);
        return [.. activeBubbleList.Where(cell => !safe.Contains(cell))];
    }
}
