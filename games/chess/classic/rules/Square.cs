namespace ChessLogicProtocol;

/// <summary>A square of the board. Row 0 is rank 8, column 0 is file a.</summary>
/// <param name="invalid">true for the one square that lies off the board</param>
/// <param name="position">its name, "a8" to "h1"</param>
public readonly record struct Square(bool invalid, int row, int col, string position);

/// <summary>The first eight are steps on the board; the last three only name lines.</summary>
public enum Direction { Top, Right, Bottom, Left, LeftTop, RightTop, RightBottom, LeftBottom, Rook, Bishop, None }
