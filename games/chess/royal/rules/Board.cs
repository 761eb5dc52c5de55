namespace Zolo.RoyalChess;

using System.Text;
using Zolo.Chess;

/// <summary>
/// The board of the game that is played. Where its pieces stand is the truth; what is legal, attacked or decided it asks
/// of a <see cref="Position"/> made from them.
/// </summary>
public sealed partial class Board
{
    public const int ROW = 8, COL = 8;

    /// <summary>By column and row, from white's left corner.</summary>
    public Cell[,] allCells { get; } = new Cell[COL, ROW];

    public Cell? lastMovedFromCell { get; private set; }
    public Cell? lastMovedToCell { get; private set; }
    public BasePiece? lastMovedPiece { get; private set; }

    public BasePiece? WhiteKing { get; private set; }
    public BasePiece? BlackKing { get; private set; }

    /// <summary>Hears after each move who gives check, mates or stalemates.</summary>
    public Action<ChessPlayerType, GameState>? WinCheckAction { get; set; }

    public void Create()
    {
        for (int y = 0; y < ROW; y++)
            for (int x = 0; x < COL; x++) (allCells[x, y] = new Cell()).Setup((x, y), this);
    }

    /// <summary>All cells, row by row from white's side.</summary>
    public IEnumerable<Cell> Cells => Enumerable.Range(0, ROW * COL).Select(CellAt);
    public Cell CellAt(int index) => allCells[index % COL, index / COL];

    public IEnumerable<BasePiece> Pieces(ChessPlayerType side) =>
        Cells.Select(cell => cell.currentPiece).OfType<BasePiece>().Where(piece => piece.playerType == side);

    // ---- marks

    /// <summary>Where the piece stands that is chosen to move.</summary>
    public Cell? CurrentMovingCell { get; private set; }

    public void SetLastMovementData(BasePiece _lastPiece, Cell _lastCellFrom, Cell _lastCellTo)
    {
        foreach (var old in (Cell?[])[lastMovedFromCell, lastMovedToCell]) old?.outline = false;
        (lastMovedPiece, lastMovedFromCell, lastMovedToCell) = (_lastPiece, _lastCellFrom, _lastCellTo);
        _lastCellFrom.outline = _lastCellTo.outline = true;
        PointCurrentMovingCell(null);
    }

    /// <summary>Marks the chosen piece's cell, or none. The last move stays marked: whoever chooses may still want to see it.</summary>
    public void PointCurrentMovingCell(Cell? _cell) => CurrentMovingCell = _cell;

    public void SetKingRef(BasePiece _king)
    {
        if (_king.playerType == ChessPlayerType.WHITE) WhiteKing = _king;
        else BlackKing = _king;
    }

    // ---- what a position tells

    /// <summary>The board as a position with that side to move.</summary>
    public Position Seen(ChessPlayerType turn)
    {
        StringBuilder text = new();
        for (int y = ROW - 1; y >= 0; y--)
        {
            for (int x = 0; x < COL; x++) text.Append(allCells[x, y].currentPiece?.Letter ?? '1');
            if (y > 0) text.Append('/');
        }
        text.Append(turn == ChessPlayerType.WHITE ? " w " : " b ");
        foreach (var (x, y, right) in new[] { (7, 0, 'K'), (0, 0, 'Q'), (7, 7, 'k'), (0, 7, 'q') })
            if (IsUnmoved(4, y) && IsUnmoved(x, y)) text.Append(right);
        Position.TryRead(text.Append("- - 0 1").ToString(), out var position);
        return position;
    }

    bool IsUnmoved(int x, int y) => allCells[x, y].currentPiece is { isFirstMove: true };

    // ---- how it stands

    /// <summary>Judges the side that has to answer the last move, and reports it.</summary>
    /// <returns>who has ended the game by mate or stalemate</returns>
    public ChessPlayerType CheckWinner()
    {
        var mover = lastMovedPiece?.playerType ?? ChessPlayerType.BLACK;
        var position = Seen(mover.Other());
        bool isOver = HouseRules.LegalMoves(position).Count == 0;
        var state = position.IsCheck ? isOver ? GameState.CheckMate : GameState.Check : isOver ? GameState.StaleMate : GameState.NONE;
        WinCheckAction?.Invoke(state == GameState.NONE ? ChessPlayerType.NONE : mover, state);
        return isOver ? mover : ChessPlayerType.NONE;
    }

    // ---- given

    /// <summary>Whether the side attacks the cell.</summary>
    public bool isCheckOnPosition(int _posX, int _posY, ChessPlayerType _opponentPType) =>
        Seen(_opponentPType).IsAttacked(allCells[_posX, _posY].Index, _opponentPType.Index());

    public bool isKingInCheck(ChessPlayerType _pType) => Seen(_pType).IsCheck;

    /// <summary>Whether a piece other than the king has a legal move.</summary>
    public bool HasMorePieceWithMove(ChessPlayerType _pType) => Pieces(_pType).Any(piece => piece is not King && piece.CanSaveKing());

    /// <summary>The same, asked when the king is in check.</summary>
    public bool CanOthersSaveKing(ChessPlayerType _pType) => HasMorePieceWithMove(_pType);

    /// <summary>Whether a white piece could come to that cell, and whether the black king would be in check then.</summary>
    public DangerCheck isAiKingInDanger(int _posX, int _posY)
    {
        var position = Seen(ChessPlayerType.WHITE);
        int target = allCells[_posX, _posY].Index, king = position.King(0);
        var move = HouseRules.LegalMoves(position).Find(move => move.To == target && move.From != king);
        if (move.IsNone) return default;
        position.Play(move);
        return new(true, position.IsCheck);
    }

    /// <summary>Whose king is left alone on the board; nobody's while both stand.</summary>
    public ChessPlayerType CheckEnd()
    {
        bool white = Pieces(ChessPlayerType.WHITE).Any(piece => piece is King), black = Pieces(ChessPlayerType.BLACK).Any(piece => piece is King);
        return white == black ? ChessPlayerType.NONE : white ? ChessPlayerType.WHITE : ChessPlayerType.BLACK;
    }

    /// <summary>Higher is better for black.</summary>
    public float EvaluateCurrentBoard() => Cells.Sum(cell => cell.currentPiece?.GetStrengthValue() ?? 0);

    public CellState ValidateCell(int _targetX, int _targetY, BasePiece _checkingPiece)
    {
        if (_targetX is < 0 or >= COL || _targetY is < 0 or >= ROW) return CellState.OutOfBounds;
        var there = allCells[_targetX, _targetY].currentPiece;
        return there is null ? CellState.Empty : there.playerType == _checkingPiece.playerType ? CellState.Thyself : CellState.Opponent;
    }

    /// <returns>1 for a castling toward column 0, 2 for one toward column 7, 3 for both</returns>
    public int CheckCastling(ChessPlayerType _pType)
    {
        var position = Seen(_pType);
        int home = position.King(position.Side);
        bool May(int direction) => position.MayCastle(direction) && !position.IsAttacked(home + 2 * direction, _pType.Other().Index());
        return (May(-1) ? 1 : 0) | (May(1) ? 2 : 0);
    }
}
