namespace ChessLogicProtocol;

/// <summary>Steps, lines and distances.</summary>
public static partial class Fun
{
    /// <summary>Row and column of one step, by <see cref="Direction"/>.</summary>
    static readonly (int Row, int Col)[] steps = [(-1, 0), (0, 1), (1, 0), (0, -1), (-1, -1), (-1, 1), (1, 1), (1, -1)];

    public static Square TargetSquare(Square start, Direction direction, int range)
    {
        if (start.invalid || direction >= Direction.Rook || range is < 1 or > 7) return LogicData.unknownSquare;
        var (row, col) = steps[(int)direction];
        return GetSquare(start.col + col * range, start.row + row * range);
    }

    /// <summary>All squares in that direction up to the edge, the nearest first.</summary>
    public static List<Square> TargetSquares(Square start, Direction direction)
    {
        List<Square> line = [];
        for (var next = TargetSquare(start, direction, 1); !next.invalid; next = TargetSquare(next, direction, 1)) line.Add(next);
        return line;
    }

    /// <summary>The squares strictly between two squares on one line.</summary>
    public static List<Square> GetAllSquares(Square start, Square end) =>
        [.. TargetSquares(start, GetDirection(start, end)).TakeWhile(square => square != end)];

    public static Direction GetDirection(Square start, Square end)
    {
        if (GetRB_Direction(start, end) == Direction.None) return Direction.None;
        var step = (Math.Sign(end.row - start.row), Math.Sign(end.col - start.col));
        return (Direction)Array.IndexOf(steps, step);
    }

    /// <summary>Whether two squares share a rank or file (Rook), a diagonal (Bishop) or neither.</summary>
    public static Direction GetRB_Direction(Square start, Square end)
    {
        if (start.invalid || end.invalid || start == end) return Direction.None;
        if (start.row == end.row || start.col == end.col) return Direction.Rook;
        return Distance(start, end, true) == Distance(start, end, false) ? Direction.Bishop : Direction.None;
    }

    /// <summary>The larger or the smaller of the differences in rows and in columns.</summary>
    public static int Distance(Square start, Square end, bool max)
    {
        if (start.invalid || end.invalid) return -1;
        int rows = Math.Abs(start.row - end.row), cols = Math.Abs(start.col - end.col);
        return max ? Math.Max(rows, cols) : Math.Min(rows, cols);
    }

    // ---- given

    public static Direction Reverse(Direction direction) => direction >= Direction.Rook ? Direction.None : (Direction)((int)direction ^ 2);
}
