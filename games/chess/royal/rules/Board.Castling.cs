namespace Zolo.RoyalChess;

/// <summary>The rook's half of a castling, and the way back from one that was only tried.</summary>
public sealed partial class Board
{
    public Cell? preCastleRookCell_White { get; private set; }
    public Cell? postCastleRookCell_White { get; private set; }
    public Cell? preCastleRookCell_Black { get; private set; }
    public Cell? postCastleRookCell_Black { get; private set; }

    public void MoveWhiteRookToKingSide(int _rookX, int _rookY, int _targetX, int _targetY, bool _isParctical) =>
        (preCastleRookCell_White, postCastleRookCell_White) = MoveRook(allCells[_rookX, _rookY], allCells[_targetX, _targetY], _isParctical);

    public void MoveBlackRookToKingSide(int _rookX, int _rookY, int _targetX, int _targetY, bool _isParctical) =>
        (preCastleRookCell_Black, postCastleRookCell_Black) = MoveRook(allCells[_rookX, _rookY], allCells[_targetX, _targetY], _isParctical);

    /// <returns>what an undo needs; nothing after a real move</returns>
    static (Cell?, Cell?) MoveRook(Cell from, Cell to, bool isPractical)
    {
        if (from.currentPiece is not Rook rook) return default;
        rook.targetCell = to;
        rook.Move(isPractical);
        return isPractical ? default : (from, to);
    }

    // ---- given

    public void UndoTheoreticalCastleMove_White()
    {
        UndoCastling(preCastleRookCell_White, postCastleRookCell_White, WhiteKing);
        preCastleRookCell_White = postCastleRookCell_White = null;
    }

    public void UndoTheoreticalCastleMove_Black()
    {
        UndoCastling(preCastleRookCell_Black, postCastleRookCell_Black, BlackKing);
        preCastleRookCell_Black = postCastleRookCell_Black = null;
    }

    static void UndoCastling(Cell? pre, Cell? post, BasePiece? king)
    {
        if (pre is null || post?.currentPiece is not { } rook) return;
        rook.targetCell = pre;
        rook.Move(false);
        if (king is King castled) castled.hasBeenCastledTheoretically = false;
    }
}
