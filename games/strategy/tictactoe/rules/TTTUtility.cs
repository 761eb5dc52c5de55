namespace TicTacToe;

/// <summary>
/// Questions to a board: cells by [row, column], row 0 at the top, each with the index of the player whose piece it holds
/// or -1. Answers about lines are 10 for a line of the asking player, -10 for one of the other, 0 for none.
/// </summary>
public static partial class TTTUtility
{
    public const int Empty = -1;

    public static bool IsInValidRange(int r, int c, int rows, int columns) => r >= 0 && r < rows && c >= 0 && c < columns;

    public static bool IsMoveValid(int[,] board, int row, int column) => board[row, column] == Empty;

    public static bool IsBoardHasRoom(int[,] board, int rows, int columns) => Cells(rows, columns).Any(cell => board[cell.row, cell.column] == Empty);

    /// <summary>Row by row from the top.</summary>
    public static IEnumerable<(int row, int column)> Cells(int rows, int columns)
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) yield return (row, column);
    }

    // ---- finished lines; the cells of the one that is found are written to the marks

    public static int HorizontalCheck(int[,] board, int rows, int columns, int playerIndex, int goalLength, (int row, int column)[] marks) =>
        LineCheck(board, rows, columns, playerIndex, goalLength, marks, 0, 1);

    public static int VerticalCheck(int[,] board, int rows, int columns, int playerIndex, int goalLength, (int row, int column)[] marks) =>
        LineCheck(board, rows, columns, playerIndex, goalLength, marks, 1, 0);

    public static int LeftDiagonals(int[,] board, int rows, int columns, int playerIndex, int goalLength, (int row, int column)[] marks) =>
        LineCheck(board, rows, columns, playerIndex, goalLength, marks, 1, 1);

    public static int RightDiagonals(int[,] board, int rows, int columns, int playerIndex, int goalLength, (int row, int column)[] marks) =>
        LineCheck(board, rows, columns, playerIndex, goalLength, marks, 1, -1);

    static int LineCheck(int[,] board, int rows, int columns, int playerIndex, int goalLength, (int row, int column)[] marks, int down, int right)
    {
        foreach (var (row, column) in Cells(rows, columns))
        {
            int owner = board[row, column];
            if (owner == Empty || Run(board, row, column, owner, rows, columns, down, right) < goalLength) continue;
            for (int k = 0; k < goalLength; k++) marks[k] = (row + k * down, column + k * right);
            return owner == playerIndex ? 10 : -10;
        }
        return 0;
    }

    /// <summary>How many cells of that value follow each other from here on.</summary>
    static int Run(int[,] board, int row, int column, int value, int rows, int columns, int down, int right)
    {
        int length = 0;
        for (; IsInValidRange(row, column, rows, columns) && board[row, column] == value; row += down, column += right) length++;
        return length;
    }

    // ---- given

    public static bool IsBoardEmpty(int[,] board, int rows, int columns) => Cells(rows, columns).All(cell => board[cell.row, cell.column] == Empty);
}
