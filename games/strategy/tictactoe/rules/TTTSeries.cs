namespace TicTacToe;

/// <summary>
/// A series of rounds between two players on one board, with no clock and no picture. A placed piece changes everything
/// at once: the board, the round's winner, the scores. Player 0 is the person at this screen.
/// </summary>
public sealed class TTTSeries(Random random)
{
    public const int Nobody = -1;

    public int rows = 3, columns = 3;
    /// <summary>So many pieces in a row win.</summary>
    public int goalLength = 3;
    /// <summary>All rounds are played, also when one player cannot be caught any more.</summary>
    public int maxRound = 3;
    /// <summary>How many moves the computer looks ahead.</summary>
    public int decisionDepth = 5;
    public bool randomizeInitialTurn;

    public int[,] board { get; private set; } = new int[0, 0];
    public TTTPlayer[] players { get; private set; } = [new(), new()];
    public int[] playerScores { get; private set; } = [0, 0];

    /// <summary>Counted from 0.</summary>
    public int round { get; private set; } = -1;

    /// <summary>Whose move it is, or whose was the last one of a finished round.</summary>
    public int turn { get; private set; } = 1;

    /// <summary>Who won the last finished round; nobody after a draw.</summary>
    public int winner { get; private set; } = Nobody;

    /// <summary>The cells of the line that won the round.</summary>
    public (int row, int column)[] marks { get; private set; } = [];

    public bool isRoundOver { get; private set; } = true;

    public TTTPlayer player => players[turn];

    public void Start()
    {
        (round, turn, winner) = (-1, 1, Nobody);
        playerScores = [0, 0];
        ResetBoard();
    }

    /// <summary>Clears the board for the next round; false when the last one has been played.</summary>
    public bool NextRound()
    {
        if (round + 1 >= maxRound) return false;
        round++;
        ResetBoard();
        if (randomizeInitialTurn) turn = random.Next(2);
        return true;
    }

    void ResetBoard()
    {
        board = new int[rows, columns];
        foreach (var (row, column) in TTTUtility.Cells(rows, columns)) board[row, column] = TTTUtility.Empty;
        marks = [];
        isRoundOver = false;
    }

    /// <summary>Seats the players of a round; the second one always takes the other symbol.</summary>
    public void InitializePlayers(GAMEPLAY_MODE mode, SYMBOLS player01Symble)
    {
        players = [new(), new()];
        if (mode == GAMEPLAY_MODE.MOODLESS) return;
        var second = player01Symble == SYMBOLS.CIRCLE ? SYMBOLS.CROSS : SYMBOLS.CIRCLE;
        players[0].Init(PLAYER_TYPE.CLIENT, player01Symble, 0, decisionDepth, goalLength);
        players[1].Init(mode == GAMEPLAY_MODE.PVP_MODE ? PLAYER_TYPE.CLIENT : PLAYER_TYPE.BOT, second, 1, decisionDepth, goalLength);
    }

    /// <summary>
    /// Passes the turn, before every move. So player 0 opens a series, and each next round is opened by whoever did not
    /// make the last move: the loser of the round before.
    /// </summary>
    public void SwapTurn() => turn = 1 - turn;

    /// <summary>The computer's move for the player on turn.</summary>
    public TTTDecision Decide() => player.Decide(board, rows, columns, random);

    /// <summary>The player on turn places a piece; false when the cell is taken or the round is over.</summary>
    public bool Place(int row, int column)
    {
        if (isRoundOver || !TTTUtility.IsMoveValid(board, row, column)) return false;
        board[row, column] = turn;
        if (FindLine())
        {
            winner = turn;
            playerScores[turn]++;
            isRoundOver = true;
        }
        else if (!TTTUtility.IsBoardHasRoom(board, rows, columns))
        {
            winner = Nobody;
            isRoundOver = true;
        }
        return true;
    }

    /// <summary>Looks in all directions; of two lines finished at once the later one is marked.</summary>
    bool FindLine()
    {
        var line = new (int row, int column)[goalLength];
        bool found = false;
        found |= TTTUtility.HorizontalCheck(board, rows, columns, turn, goalLength, line) != 0;
        found |= TTTUtility.VerticalCheck(board, rows, columns, turn, goalLength, line) != 0;
        found |= TTTUtility.LeftDiagonals(board, rows, columns, turn, goalLength, line) != 0;
        found |= TTTUtility.RightDiagonals(board, rows, columns, turn, goalLength, line) != 0;
        if (found) marks = line;
        return found;
    }
}
