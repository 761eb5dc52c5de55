namespace TicTacToe;

/// <summary>A cell, and how many frames the computer pretends to think about it.</summary>
public readonly record struct TTTDecision(int row, int column, int frames);

/// <summary>One of the two seats. Made anew for every round.</summary>
public sealed class TTTPlayer
{
    public PLAYER_TYPE type { get; private set; } = PLAYER_TYPE.NO_BRAIN;
    public SYMBOLS symble { get; private set; } = SYMBOLS.NOT_ANYTHING;
    public int playerIndex { get; private set; } = -1;
    public int decisionDepth { get; private set; } = 1;
    public int goalLength { get; private set; } = 3;

    /// <summary>The computer has yet to move in this round; its first move is left to chance.</summary>
    public bool firstAIDecision { get; private set; } = true;

    public void Init(PLAYER_TYPE type, SYMBOLS symble, int playerIndex, int decisionDepth, int goalLength) =>
        (this.type, this.symble, this.playerIndex, this.decisionDepth, this.goalLength) = (type, symble, playerIndex, decisionDepth, goalLength);

    /// <summary>The computer's move on this board, which it leaves as it was.</summary>
    public TTTDecision Decide(int[,] board, int rows, int columns, Random random)
    {
        var active = TTTUtility.Cells(rows, columns).Where(cell => !TTTUtility.IsMoveValid(board, cell.row, cell.column)).ToList();
        if (firstAIDecision || active.Count == 0)
        {
            firstAIDecision = false;
            int row, column;
            do (row, column) = (random.Next(rows), random.Next(columns)); while (!TTTUtility.IsMoveValid(board, row, column));
            return new(row, column, 2);
        }

        // It looks round every piece in turn, two frames for each direction: the fuller the board, the longer it thinks.
        int frames = 18 * active.Count + 2, best = -9999;
        (int row, int column) move = (-1, -1);
        var evaluated = new HashSet<(int, int)>();
        for (int i = 0; i < active.Count * TTTUtility.directions.Length; i++)
        {
            var (piece, direction) = Math.DivRem(i, TTTUtility.directions.Length);
            var (down, right) = TTTUtility.directions[direction];
            var cell = (row: active[piece].row + down, column: active[piece].column + right);
            if (!TTTUtility.IsInValidRange(cell.row, cell.column, rows, columns) || !TTTUtility.IsMoveValid(board, cell.row, cell.column)) continue;
            string line = $"{piece} {direction} {cell}";
            if (!evaluated.Add(cell))
            {
                TTTConsole.Out(line);
                continue;
            }
            TTTConsole.Error(line);
            int value = Worth(board, rows, columns, cell);
            // Even when everything loses it makes the other side find the way.
            bool betterStand = value == best && value < 0 && Blocks(board, rows, columns, cell) && !Blocks(board, rows, columns, move);
            if (value > best || betterStand) (best, move) = (value, cell);
        }
        return new(move.row, move.column, frames);
    }

    int Worth(int[,] board, int rows, int columns, (int row, int column) cell)
    {
        board[cell.row, cell.column] = playerIndex;
        int value = TTTUtility.MiniMaxABPruning(board, rows, columns, decisionDepth - 1, -9999, 9999, false, playerIndex, goalLength);
        board[cell.row, cell.column] = TTTUtility.Empty;
        return value;
    }

    /// <summary>Whether the other side would finish a line there.</summary>
    bool Blocks(int[,] board, int rows, int columns, (int row, int column) cell)
    {
        board[cell.row, cell.column] = 1 - playerIndex;
        bool line = TTTUtility.NewEval(board, playerIndex, rows, columns, goalLength) < 0;
        board[cell.row, cell.column] = TTTUtility.Empty;
        return line;
    }

    // ---- given

    public PLAYER_TYPE GetPlayerType() => type;
    public SYMBOLS GetPlayerSymbol() => symble;
}
