namespace Zolo.RoyalChess;

using Zolo.Chess;

public sealed class Bishop() : BasePiece(Kind.Bishop);

public sealed class Rook() : BasePiece(Kind.Rook);

public sealed class Queen() : BasePiece(Kind.Queen);

public sealed class Knight() : BasePiece(Kind.Knight)
{
    // ---- given

    /// <param name="_multiplier">1 for the jumps away from white's side, -1 for those toward it</param>
    public void CreateCellPath(int _multiplier) =>
        highlightedCells.AddRange(LegalCells().Where(cell => Math.Sign(cell.boardPosition.y - currentCell.boardPosition.y) == _multiplier));

    public void CheckState(int _targetX, int _targetY)
    {
        if (Board.ValidateCell(_targetX, _targetY, this) is CellState.Empty or CellState.Opponent) highlightedCells.Add(Board.allCells[_targetX, _targetY]);
    }
}

public sealed class Pawn() : BasePiece(Kind.Pawn)
{
    public override void Move(bool _isPractical)
    {
        base.Move(_isPractical);
        if (_isPractical) CheckForUpgrade();
    }

    /// <summary>On the last row it becomes a queen.</summary>
    public void CheckForUpgrade()
    {
        if (currentCell.boardPosition.y is 0 or Board.ROW - 1) pieceManager.UpgradePawn(this, currentCell, playerType, true);
    }

    // ---- given

    /// <summary>Lists the cell if it is as it has to be.</summary>
    public bool CheckState(int _targetX, int _targetY, CellState _state)
    {
        if (Board.ValidateCell(_targetX, _targetY, this) != _state) return false;
        highlightedCells.Add(Board.allCells[_targetX, _targetY]);
        return true;
    }
}

public sealed class King() : BasePiece(Kind.King)
{
    /// <summary>It has castled, really or in a move that is only tried.</summary>
    public bool hasBeenCastledTheoretically { get; set; }

    public override void Kill(bool _isPractical)
    {
        base.Kill(_isPractical);
        if (_isPractical) pieceManager.bothKingActive = false;
    }

    public override void Move(bool _isPractical)
    {
        var from = currentCell;
        int columns = targetCell!.boardPosition.x - from.boardPosition.x, row = from.boardPosition.y;
        bool isCastling = Math.Abs(columns) == 2 && isFirstMove && (_isPractical || !hasBeenCastledTheoretically);
        base.Move(_isPractical);
        if (!isCastling) return;
        hasBeenCastledTheoretically = true;
        var (corner, beside) = columns < 0 ? (0, 3) : (7, 5);
        if (playerType == ChessPlayerType.WHITE) Board.MoveWhiteRookToKingSide(corner, row, beside, row, _isPractical);
        else Board.MoveBlackRookToKingSide(corner, row, beside, row, _isPractical);
        if (_isPractical) Board.SetLastMovementData(this, from, currentCell);   // the move is the king's, not the rook's
    }

    // ---- given

    /// <summary>Its steps, without castling.</summary>
    public void BasicCellPathCheck() =>
        highlightedCells.AddRange(LegalCells().Where(cell => Math.Abs(cell.boardPosition.x - currentCell.boardPosition.x) < 2));
}
