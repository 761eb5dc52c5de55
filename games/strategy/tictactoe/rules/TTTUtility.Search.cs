namespace TicTacToe;

/// <summary>The computer's foresight: replies and counter-replies next to the pieces that lie there already.</summary>
public static partial class TTTUtility
{
    /// <summary>The order in which neighbours are looked at; among equal moves the first one is played.</summary>
    internal static readonly (int down, int right)[] directions = [(-1, 1), (0, 1), (1, 1), (-1, 0), (1, 0), (-1, -1), (0, -1), (1, -1)];

    /// <summary>
    /// What the position is worth to the player when both sides play their best. Moves are tried on the board itself and
    /// taken back.
    /// </summary>
    public static int MiniMaxABPruning(int[,] board, int rows, int columns, int depth,
        int alpha, int beta, bool maximizingPlayer, int playerIndex, int goalLength)
    {
        int score = NewEval(board, playerIndex, rows, columns, goalLength);
        if (depth < 0 || score != 0 || !IsBoardHasRoom(board, rows, columns)) return score;

        int best = maximizingPlayer ? -9999 : 9999;
        foreach (var (row, column) in GetValidNeighbours(board, rows, columns))
        {
            board[row, column] = maximizingPlayer ? playerIndex : 1 - playerIndex;
            int value = MiniMaxABPruning(board, rows, columns, depth - 1, alpha, beta, !maximizingPlayer, playerIndex, goalLength);
            board[row, column] = Empty;
            if (maximizingPlayer) alpha = Math.Max(alpha, best = Math.Max(best, value));
            else beta = Math.Min(beta, best = Math.Min(best, value));
            if (alpha >= beta) break;
        }
        return best;
    }

    /// <summary>The empty cells next to a piece, each once.</summary>
    public static List<(int row, int column)> GetValidNeighbours(int[,] board, int rows, int columns)
    {
        var found = new List<(int row, int column)>();
        foreach (var (row, column) in Cells(rows, columns))
        {
            if (board[row, column] == Empty) continue;
            foreach (var (down, right) in directions)
            {
                var cell = (row: row + down, column: column + right);
                if (IsInValidRange(cell.row, cell.column, rows, columns) && IsMoveValid(board, cell.row, cell.column) && !found.Contains(cell)) found.Add(cell);
            }
        }
        return found;
    }

    /// <summary>10 when the player has a line, -10 when the other has one; the first line found decides.</summary>
    public static int NewEval(int[,] board, int playerValue, int gridDimRow, int gridDimCol, int reqMatchVal)
    {
        for (int row = 0; row < gridDimRow; row++)
            for (int col = 0; col < gridDimCol; col++)
            {
                int owner = board[row, col], worth = owner == playerValue ? 10 : -10;
                if (owner != Empty
                    && (RowCheck(board, row, col, owner, gridDimRow, reqMatchVal, worth) != 0
                        || ColCheck(board, row, col, owner, gridDimCol, reqMatchVal, worth) != 0
                        || DiagCheckAsc(board, row, col, owner, gridDimRow, gridDimCol, reqMatchVal, worth) != 0
                        || DiagCheckDesc(board, row, col, owner, gridDimRow, gridDimCol, reqMatchVal, worth) != 0)) return worth;
            }
        return 0;
    }

    // Each gives the return value when so many cells of the player follow each other from here: down, to the right,
    // falling, rising.

    public static int RowCheck(int[,] board, int row, int col, int playerValue, int gridDim, int reqMatchVal, int returnVal) =>
        Run(board, row, col, playerValue, gridDim, col + 1, 1, 0) >= reqMatchVal ? returnVal : 0;

    public static int ColCheck(int[,] board, int row, int col, int playerValue, int gridDim, int reqMatchVal, int returnVal) =>
        Run(board, row, col, playerValue, row + 1, gridDim, 0, 1) >= reqMatchVal ? returnVal : 0;

    public static int DiagCheckAsc(int[,] board, int row, int col, int playerValue, int gridDimRow, int gridDimCol, int reqMatchVal, int returnVal) =>
        Run(board, row, col, playerValue, gridDimRow, gridDimCol, 1, 1) >= reqMatchVal ? returnVal : 0;

    public static int DiagCheckDesc(int[,] board, int row, int col, int playerValue, int gridDimRow, int gridDimCol, int reqMatchVal, int returnVal) =>
        Run(board, row, col, playerValue, gridDimRow, gridDimCol, -1, 1) >= reqMatchVal ? returnVal : 0;
}
