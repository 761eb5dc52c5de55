namespace Zolo.RoyalChess;

using Zolo.Chess;

/// <summary>Where a piece may go.</summary>
public abstract partial class BasePiece
{
    static readonly (int x, int y)[] directions = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, 1), (1, -1), (-1, -1)];

    /// <summary>Lists the cells it reaches. Only kings ask here already whether they would be in check.</summary>
    public virtual void CellPathCheck()
    {
        foreach (var (x, y) in directions) CreateCellPath(x, y, y == 0 ? movement.x : x == 0 ? movement.y : movement.z);
    }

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

    /// <summary>Drops the cells that would leave the own king in check.</summary>
    protected void KeepLegal()
    {
        var position = Board.Seen(playerType);
        highlightedCells.RemoveAll(cell =>
        {
            var next = position;
            return !next.Play(new Move(currentCell.Index, cell.Index));
        });
    }

    /// <summary>All its legal moves. What is marked on the board stays.</summary>
    public List<Cell> LegalCells()
    {
        List<Cell> marked = [.. highlightedCells];
        ClearCells(false);
        CellPathCheck();
        KeepLegal();
        List<Cell> legal = [.. highlightedCells];
        ClearCells(false);
        highlightedCells.AddRange(marked);
        return legal;
    }

    /// <summary>Whether it has a move after which its king is safe.</summary>
    public bool CanSaveKing() => LegalCells().Count > 0;
}
