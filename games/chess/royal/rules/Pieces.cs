namespace Zolo.RoyalChess;

using Zolo.Chess;

public sealed class Bishop() : BasePiece(Kind.Bishop, (0, 0, 7));
public sealed class Rook() : BasePiece(Kind.Rook, (7, 7, 0));
public sealed class Queen() : BasePiece(Kind.Queen, (7, 7, 7));

public sealed class Knight() : BasePiece(Kind.Knight, (1, 1, 1))
{
    public override void CellPathCheck()
    {
        CreateCellPath(1);
        CreateCellPath(-1);
    }

    /// <param name="_multiplier">1 for the jumps away from white's side, -1 for those toward it</param>
    public void CreateCellPath(int _multiplier)
    {
        var (x, y) = currentCell.boardPosition;
        CheckState(x - 2, y + _multiplier);
        CheckState(x + 2, y + _multiplier);
        CheckState(x - 1, y + 2 * _multiplier);
        CheckState(x + 1, y + 2 * _multiplier);
    }

    public void CheckState(int _targetX, int _targetY)
    {
        if (Board.ValidateCell(_targetX, _targetY, this) is CellState.Empty or CellState.Opponent) highlightedCells.Add(Board.allCells[_targetX, _targetY]);
    }
}

public sealed class Pawn() : BasePiece(Kind.Pawn, (0, 1, 1))
{
    public override void Init(PieceManager _pieceManager, ChessPlayerType _pType)
    {
        base.Init(_pieceManager, _pType);
        int forward = _pType == ChessPlayerType.WHITE ? 1 : -1;
        movement = (0, forward, forward);
    }

    public override void CellPathCheck()
    {
        var (x, y) = currentCell.boardPosition;
        int forward = movement.y;
        CheckState(x - forward, y + forward, CellState.Opponent);
        CheckState(x + forward, y + forward, CellState.Opponent);
        if (CheckState(x, y + forward, CellState.Empty) && isFirstMove) CheckState(x, y + 2 * forward, CellState.Empty);
    }

    /// <summary>Lists the cell if it is as it has to be.</summary>
    public bool CheckState(int _targetX, int _targetY, CellState _state)
    {
        if (Board.ValidateCell(_targetX, _targetY, this) != _state) return false;
        highlightedCells.Add(Board.allCells[_targetX, _targetY]);
        return true;
    }

    public override void Move(bool _isPractical)
    {
        base.Move(_isPractical);
        if (_isPractical) CheckForUpgrade();
    }

    public void CheckForUpgrade()
    {
        var (x, y) = currentCell.boardPosition;
        if (Board.ValidateCell(x, y + movement.y, this) == CellState.OutOfBounds) pieceManager.UpgradePawn(this, currentCell, playerType, true);
    }
}

public sealed class King() : BasePiece(Kind.King, (1, 1, 1))
{
    /// <summary>It has castled, really or in a move that is only tried.</summary>
    public bool hasBeenCastledTheoretically { get; set; }

    public override void CellPathCheck()
    {
        BasicCellPathCheck();
        int sides = isFirstMove && !hasBeenCastledTheoretically ? Board.CheckCastling(playerType) : 0;
        if ((sides & 1) != 0) CreateCellPath(-2, 0, 1);
        if ((sides & 2) != 0) CreateCellPath(2, 0, 1);
        KeepLegal();
    }

    public void BasicCellPathCheck() => base.CellPathCheck();

    public override void Kill(bool _isPractical)
    {
        base.Kill(_isPractical);
        if (_isPractical) pieceManager.bothKingActive = false;
    }

    public override void Move(bool _isPractical)
    {
        int columns = targetCell!.boardPosition.x - currentCell.boardPosition.x, row = currentCell.boardPosition.y;
        bool isCastling = Math.Abs(columns) == 2 && isFirstMove && (_isPractical || !hasBeenCastledTheoretically);
        base.Move(_isPractical);
        if (!isCastling) return;
        hasBeenCastledTheoretically = true;
        var (corner, beside) = columns < 0 ? (0, 3) : (7, 5);
        if (playerType == ChessPlayerType.WHITE) Board.MoveWhiteRookToKingSide(corner, row, beside, row, _isPractical);
        else Board.MoveBlackRookToKingSide(corner, row, beside, row, _isPractical);
    }
}
