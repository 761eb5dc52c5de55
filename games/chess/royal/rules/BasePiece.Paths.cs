namespace Zolo.RoyalChess;

/// <summary>Where a piece may go: it asks the rules of the house.</summary>
public abstract partial class BasePiece
{
    /// <summary>All its legal moves. What is marked on the board stays.</summary>
    public List<Cell> LegalCells() => HouseRules.TargetsOf(Board.Seen(playerType), currentCell.Index).ConvertAll(Board.CellAt);

    /// <summary>Lists its legal moves among the highlighted cells.</summary>
    public void CellPathCheck() => highlightedCells.AddRange(LegalCells());

    // ---- given

    /// <summary>Whether it has a move after which its king is safe.</summary>
    public bool CanSaveKing() => LegalCells().Count > 0;

    /// <summary>Walks so many steps in a direction, up to the first piece and onto it if it can be taken.</summary>
    public void CreateCellPath(int _xDirection, int _yDirection, int _movement)
    {
        var (x, y) = currentCell.boardPosition;
        var state = CellState.Empty;
        for (int i = 1; i <= _movement && state == CellState.Empty; i++)
        {
            state = Board.ValidateCell(x + i * _xDirection, y + i * _yDirection, this);
            if (state is CellState.Empty or CellState.Opponent) highlightedCells.Add(Board.allCells[x + i * _xDirection, y + i * _yDirection]);
        }
    }
}
