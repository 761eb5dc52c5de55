namespace Zolo.RoyalChess;

/// <summary>Once a side has only its king left, the other has sixteen moves to end the game, the one that took the last piece included.</summary>
public sealed class MoveLimit
{
    public int MoveCount { get; private set; } = 16;

    /// <summary>Whose king is alone and counts the moves.</summary>
    public ChessPlayerType Bare { get; private set; }

    /// <summary>Counts a move.</summary>
    /// <param name="moved">who made it</param>
    /// <returns>whether the game is drawn by it</returns>
    public bool Count(ChessPlayerType moved, int whitePieces, int blackPieces)
    {
        Bare = whitePieces == 1 ? ChessPlayerType.WHITE : blackPieces == 1 ? ChessPlayerType.BLACK : ChessPlayerType.NONE;
        if (moved.Other() == Bare) MoveCount--;
        if (MoveCount > 0 && whitePieces + blackPieces > 2) return false;
        MoveCount = 0;
        return true;
    }
}
