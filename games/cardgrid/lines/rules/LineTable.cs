namespace Zolo.CardLines;

/// <summary>A line that was completed.</summary>
/// <param name="Cells">the cell of the card that completed it comes last</param>
public sealed record ScoredLine(M3_CELLS[] Cells, LineKind Kind);

/// <summary>The cards on the table. A cell is filled once and never emptied.</summary>
public sealed class LineTable
{
    readonly LineCard?[,] cards;

    /// <param name="isByRow">how the open cells are listed: row by row, else column by column. Choices between equals follow the lists.</param>
    public LineTable(int rows, int columns, bool isByRow = false)
    {
        (Rows, Columns, cards) = (rows, columns, new LineCard?[rows, columns]);
        OpenCells = [.. isByRow
            ? from row in Enumerable.Range(0, rows) from column in Enumerable.Range(0, columns) select new M3_CELLS(row, column)
            : from column in Enumerable.Range(0, columns) from row in Enumerable.Range(0, rows) select new M3_CELLS(row, column)];
    }

    public int Rows { get; }
    public int Columns { get; }

    public List<M3_CELLS> OpenCells { get; }

    /// <summary>In the order in which they were filled.</summary>
    public List<M3_CELLS> CloseCells { get; } = [];

    /// <summary>The open cells beside a card, in the order in which they came to be so.</summary>
    public List<M3_CELLS> EdgeCells { get; } = [];

    public bool IsFull => OpenCells.Count == 0;

    public bool IsInside(M3_CELLS cell) => cell.row >= 0 && cell.row < Rows && cell.column >= 0 && cell.column < Columns;

    public LineCard? CardAt(M3_CELLS cell) => IsInside(cell) ? cards[cell.row, cell.column] : null;

    public void Put(LineCard card, M3_CELLS cell)
    {
        if (!OpenCells.Remove(cell)) throw new InvalidOperationException($"No card can be put on {cell}.");
        cards[cell.row, cell.column] = card;
        CloseCells.Add(cell);
        AddHighPriorityCells(cell);
    }

    /// <summary>The free cells round a card come to the edge.</summary>
    void AddHighPriorityCells(M3_CELLS cell)
    {
        EdgeCells.Remove(cell);
        for (int row = -1; row <= 1; row++)
            for (int column = -1; column <= 1; column++)
            {
                var neighbour = cell + new M3_CELLS(row, column);
                if (IsInside(neighbour) && CardAt(neighbour) is null && !EdgeCells.Contains(neighbour)) EdgeCells.Add(neighbour);
            }
    }

    /// <summary>The full lines through a card on the table.</summary>
    /// <param name="withWorthless">lists those that earn nothing, too</param>
    public List<ScoredLine> LinesThrough(M3_CELLS cell, bool withWorthless = false)
    {
        var lines = new List<ScoredLine>();
        if (CardAt(cell) is not { } card) return lines;
        for (var direction = DIRECTION.CENTER_OBTUSE; direction < DIRECTION.NULL_DIRECTION; direction++)
            if (KindOf(card, cell, direction) is { } kind && (withWorthless || kind != LineKind.ZERO)) lines.Add(new(direction.Through(cell), kind));
        return lines;
    }

    /// <summary>What the lines of a card would earn on a cell, without the bonus for several.</summary>
    public int WorthOf(LineCard card, M3_CELLS cell)
    {
        int worth = 0;
        for (var direction = DIRECTION.CENTER_OBTUSE; direction < DIRECTION.NULL_DIRECTION; direction++) worth += (int)(KindOf(card, cell, direction) ?? 0);
        return worth;
    }

    LineKind? KindOf(LineCard card, M3_CELLS cell, DIRECTION direction)
    {
        var ways = direction.Ways();
        return CardAt(cell + ways[0]) is { } first && CardAt(cell + ways[1]) is { } second ? LineRules.KindOf(first, second, card) : null;
    }
}
