namespace Zolo.RoyalChess;

/// <summary>One of the 64 squares, and what is marked on it.</summary>
public sealed class Cell
{
    public (int x, int y) boardPosition { get; private set; }
    public Board board { get; private set; } = null!;
    public BasePiece? currentPiece { get; set; }

    /// <summary>The last move began or ended here.</summary>
    public bool outline { get; set; }
    /// <summary>The chosen piece may come here.</summary>
    public bool pointer { get; set; }

    /// <summary>Heard when the cell is tapped.</summary>
    public event Action? CellClickEvent;

    /// <summary>The cell's number in a position.</summary>
    public int Index => boardPosition.y * Board.COL + boardPosition.x;

    public void Setup((int x, int y) newBoardPosition, Board newBoard) => (boardPosition, board) = (newBoardPosition, newBoard);

    public void RemovePiece(bool _isPractical) => currentPiece?.Kill(_isPractical);

    /// <summary>The next tap does this, once, and nothing else.</summary>
    public void AssignEvent(Action _callBack) => CellClickEvent = () =>
    {
        UnassignEvent();
        _callBack();
    };

    public void UnassignEvent() => CellClickEvent = null;

    public void Click() => CellClickEvent?.Invoke();
}
