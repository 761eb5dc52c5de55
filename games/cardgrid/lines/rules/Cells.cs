namespace Zolo.CardLines;

/// <summary>A cell of the table: rows run along the width from the left, columns up the height from the bottom.</summary>
public readonly record struct M3_CELLS(int row, int column)
{
    public static M3_CELLS operator +(M3_CELLS cell, M3_CELLS way) => new(cell.row + way.row, cell.column + way.column);
}

/// <summary>The lines of three through a cell: four axes, with the cell in the middle or at either end.</summary>
public enum DIRECTION
{
    CENTER_OBTUSE, TOP_OBTUSE, BOTTOM_OBTUSE,
    CENTER_VERTICAL, TOP_VERTICAL, BOTTOM_VERTICAL,
    CENTER_ACUTE, TOP_ACUTE, BOTTOM_ACUTE,
    CENTER_HORIZONTAL, LEFT_HORIZONTAL, RIGNT_HORIZONTAL,
    NULL_DIRECTION,
}

public static class Directions
{
    static readonly M3_CELLS[][] ways =
    [
        Line(-1, -1, 1, 1), Line(-1, -1, -2, -2), Line(1, 1, 2, 2),
        Line(0, -1, 0, 1), Line(0, -1, 0, -2), Line(0, 1, 0, 2),
        Line(-1, 1, 1, -1), Line(1, -1, 2, -2), Line(-1, 1, -2, 2),
        Line(-1, 0, 1, 0), Line(-2, 0, -1, 0), Line(1, 0, 2, 0),
        [],
    ];

    static M3_CELLS[] Line(int row1, int column1, int row2, int column2) => [new(row1, column1), new(row2, column2), default];

    /// <summary>The ways from the line's own cell to its three cells; the own one comes last.</summary>
    public static IReadOnlyList<M3_CELLS> Ways(this DIRECTION direction) => ways[(int)direction];

    public static M3_CELLS[] Through(this DIRECTION direction, M3_CELLS cell) => Array.ConvertAll(ways[(int)direction], way => cell + way);

    public static DIRECTION Next(this DIRECTION direction) => direction < DIRECTION.RIGNT_HORIZONTAL ? direction + 1 : DIRECTION.NULL_DIRECTION;
}
