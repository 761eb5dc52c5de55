namespace PolygonMarge;

using System.Numerics;

/// <summary>A cell of the board, with its neighbours in the order of the search: clockwise from the upper right.</summary>
public sealed class PMCell(int row, int column, Vector2 place)
{
    public int Row { get; } = row;
    public int Column { get; } = column;

    /// <summary>From the middle of the board, in widths of a cell.</summary>
    public Vector2 Place { get; } = place;

    public PMCell[] NearbyCells { get; internal set; } = [];

    /// <summary>The number of its card, 0 when it is empty.</summary>
    public int Number { get; internal set; }
    public bool IsFilled => Number > 0;

    public override string ToString() => $"Cell {Row + 1}{Column + 1}";
}
