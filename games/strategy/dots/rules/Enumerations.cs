namespace BoxLine;

/// <summary>A side of a box, or the way that a line leaves a dot.</summary>
public enum Direction { Up = 0, Right = 1, Down = 2, Left = 3, None = 4 }

/// <summary>How many sides of a box are drawn.</summary>
public enum BLPhase { OneBooked = 0, TwoBooked = 1, ThreeBooked = 2, AllBooked = 3, NoBooked = 4 }

/// <summary>The first player is always a person; the second one is the computer or another person.</summary>
public enum BLPlayerType { Player = 0, Enemy = 1, None = 2 }

public enum BLGridType { Small = 0, Medium = 1, Large = 2, None = 3 }

public static class Directions
{
    public static readonly Direction[] All = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    public static Direction GetInverseDirection(this Direction way) => way switch
    {
        Direction.Up => Direction.Down,
        Direction.Down => Direction.Up,
        Direction.Left => Direction.Right,
        Direction.Right => Direction.Left,
        _ => Direction.None,
    };
}

/// <summary>Row 0 is the top one, column 0 the left one.</summary>
public readonly record struct BLLocation(int Row, int Column)
{
    public BLLocation Up => new(Row - 1, Column);
    public BLLocation Down => new(Row + 1, Column);
    public BLLocation Left => new(Row, Column - 1);
    public BLLocation Right => new(Row, Column + 1);

    public BLLocation On(Direction way) =>
        way switch { Direction.Up => Up, Direction.Right => Right, Direction.Down => Down, Direction.Left => Left, _ => this };
}

/// <summary>
/// A line between two neighbouring dots. A level one begins at the dot of its row and column and runs right, an upright
/// one runs down: so each line has one name, whichever box one looks from.
/// </summary>
public readonly record struct BLLine(int Row, int Column, bool IsLevel);
