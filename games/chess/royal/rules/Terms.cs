namespace Zolo.RoyalChess;

public enum ChessPlayerType { NONE, WHITE, BLACK }
public enum CellState { None, Thyself, Opponent, Empty, OutOfBounds }
public enum GameState { NONE, Check, CheckMate, StaleMate, Draw }

/// <param name="checkOnPos">a white piece reaches the cell</param>
/// <param name="kingInDanger">and gives check from there</param>
public readonly record struct DangerCheck(bool checkOnPos, bool kingInDanger);

public static class Sides
{
    public static ChessPlayerType Other(this ChessPlayerType side) => side == ChessPlayerType.WHITE ? ChessPlayerType.BLACK : ChessPlayerType.WHITE;

    /// <summary>The side's number in a position.</summary>
    public static int Index(this ChessPlayerType side) => side == ChessPlayerType.WHITE ? 0 : 1;
}
