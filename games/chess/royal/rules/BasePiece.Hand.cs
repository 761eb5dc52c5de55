namespace Zolo.RoyalChess;

using Zolo.Engine;

/// <summary>What the player's hand does with a piece: tap it, drag it, tap a marked cell.</summary>
public abstract partial class BasePiece
{
    /// <summary>Chooses the piece, or lets it go again.</summary>
    public void Tap()
    {
        if (Board.CurrentMovingCell == currentCell) LetGo();
        else Choose();
    }

    /// <returns>whether the piece may be moved now</returns>
    public bool BeginDrag()
    {
        Choose();
        return interactive;
    }

    /// <param name="under">the cell under the finger</param>
    public void Drag(Cell? under) => SetTargetCell(under is not null && highlightedCells.Contains(under) ? under : null);

    /// <returns>false when it has to go home</returns>
    public bool EndDrag()
    {
        LetGo();
        if (targetCell is null) return false;
        Play();
        return true;
    }

    void LetGo()
    {
        ClearCells(true);
        Board.PointCurrentMovingCell(null);
    }

    void Choose()
    {
        targetCell = null;
        if (!interactive) return;
        pieceManager.RemoveHighlights(playerType);
        CellPathCheck();
        ShowValidCells();
        Board.PointCurrentMovingCell(currentCell);
    }

    /// <summary>Really moves to the target cell, and hands the turn over unless the game has ended.</summary>
    public void Play()
    {
        Move(true);
        var winner = Board.CheckWinner();
        if (winner == ChessPlayerType.NONE) pieceManager.SwitchSides(playerType, false);
        else Log.Info("WINNER is " + winner);
    }

    /// <summary>Marks the listed cells; a tap on one plays the move.</summary>
    public void ShowValidCells()
    {
        foreach (var cell in highlightedCells)
        {
            cell.pointer = true;
            cell.AssignEvent(() =>
            {
                ClearCells(true);
                SetTargetCell(cell);
                Play();
            });
        }
    }

    /// <param name="_isPractical">takes the marks off the board as well</param>
    public void ClearCells(bool _isPractical)
    {
        if (_isPractical)
        {
            foreach (var cell in highlightedCells)
            {
                cell.pointer = false;
                cell.UnassignEvent();
            }
        }
        highlightedCells.Clear();
    }

    public void SetTargetCell(Cell? _targetCell) => targetCell = _targetCell;
}
