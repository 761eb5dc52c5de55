namespace TicTacToe;

using Zolo.Engine;

/// <summary>The touch grid over the board: tells which cell was tapped, and which one the mouse is over.</summary>
public sealed class TTTInputManager : Component
{
    /// <summary>A cell was tapped: row, column.</summary>
    public Action<int, int> OnInputObservers = static (_, _) => { };

    /// <summary>The mouse came to a cell (true) or left it.</summary>
    public Action<int, int, bool> OnHover = static (_, _, _) => { };

    public void Init(int rows, int columns)
    {
        Node.DestroyChildren();
        foreach (var (row, column) in TTTUtility.Cells(rows, columns))
        {
            var cell = Node.Add(new Node($"InElm_{row}_{column}")).Sized(Node.Width / columns, Node.Height / rows);
            cell.Position = new((column + 0.5f) * cell.Width, (row + 0.5f) * cell.Height);
            cell.Tapped = _ => OnInputObservers(row, column);
            cell.Hovered = over => OnHover(row, column, over);
        }
    }
}
