namespace Connect4;

/// <summary>How a match stands, always told from side 0: the person at this screen.</summary>
public enum C4Status { Playing = 0, Won = 1, Lost = 2, Draw = 3 }

/// <summary>
/// One match on one board, with no clock and no picture. A move changes everything at once: the piece, the result, the
/// turn. Side 0 is a person and always begins; side 1 is the computer or a second person.
/// </summary>
public sealed class C4Game(Random random)
{
    public int rows = 6, columns = 7;

    /// <summary>How many moves the computer looks ahead.</summary>
    public int depth = 4;

    /// <summary>What a four is worth to the computer.</summary>
    public int score = 100000;

    /// <summary>Side 1 is the computer.</summary>
    public bool pvcom;

    /// <summary>Called once at the end of a match with the side that made the last move.</summary>
    public Action<int> OnGameWin = static _ => { }, OnGameLost = static _ => { }, OnGameDraw = static _ => { };

    public Action<string> log = static _ => { };

    internal readonly Random random = random;
    internal readonly List<C4Cell> winning_array_human = [], winning_array_cpu = [];

    public C4Board board { get; private set; } = null!;
    public C4Status status { get; private set; }

    /// <summary>The side to move; when the match is won, the winner.</summary>
    public int round { get; private set; }

    /// <summary>How many moves the computer tried for its last decision.</summary>
    public int iterations;

    public bool gameFinish => status != C4Status.Playing;

    /// <summary>The four cells in a row that decided the match; empty after a draw.</summary>
    public IReadOnlyList<C4Cell> winning_array { get; internal set; } = [];

    public void Init()
    {
        var field = new int[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) field[row, column] = C4Board.Empty;
        board = new C4Board(this, field, 0);
        board.Log([], markIt: false);
        status = C4Status.Playing;
        round = 0;
    }

    /// <summary>The side to move drops a piece; false when the column is full or the match is over.</summary>
    public bool Place(int column)
    {
        if (gameFinish) return false;
        if (!board.Place(column))
        {
            log("Invalid move!");
            return false;
        }
        UpdateStatus();
        // Who has made a four keeps the turn.
        if (status is C4Status.Playing or C4Status.Draw) round = 1 - round;
        return true;
    }

    void UpdateStatus()
    {
        int worth = board.Score(0);
        bool four = Math.Abs(worth) == score;
        if (!four && !board.IsFull()) return;

        if (!four) winning_array = [];   // the computer found fours in its thoughts
        board.Log(winning_array, markIt: four);
        (status, string line, var ended) =
            worth == score ? (C4Status.Won, "You have won!", OnGameWin)
            : worth == -score ? (C4Status.Lost, "You have lost!", OnGameLost)
            : (C4Status.Draw, "Tie!", OnGameDraw);
        log(line);
        ended(round);
    }

    /// <summary>The column that the computer would play for the side to move. It changes nothing and may take its time.</summary>
    public int GenerateComputerDecision()
    {
        iterations = 0;
        return C4Utility.MaximizePlay(board, depth, columns, ref iterations, round).column;
    }
}
