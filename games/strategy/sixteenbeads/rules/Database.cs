namespace dravelin_16AI;

/// <summary>The one truth of a game: its board, whose turn it is, and what the computer remembers.</summary>
public sealed class Database
{
    public DifficultyLevel Level { get; set; } = DifficultyLevel.HARD;
    public bool isTopPlayerTurn { get; set; }
    /// <summary>Turns that are over.</summary>
    public int countMoves { get; set; }
    /// <summary>From and to of the computer's last move, zeros after a chain.</summary>
    public int[] lastMove { get; set; } = [0, 0];
    public int[] board { get; } = new int[Data.boardSize];

    // The computer's last step was a bait: which point it left, and where it offered the bead.
    public bool isLastMoveAggressive { get; set; }
    public int aggressiveMoveFrom { get; set; }
    public int aggressiveMoveAt { get; set; }


    public Player Turn => isTopPlayerTurn ? Player.TOP : Player.BOTTOM;

    public void Reset() => (isTopPlayerTurn, countMoves, lastMove) = (false, 0, [0, 0]);

    // ---- given

    readonly int[] backupBoard = new int[Data.boardSize];

    /// <summary>There is room for one copy; a second takes its place.</summary>
    public void BackupBoard() => board.CopyTo(backupBoard, 0);
    public void RestoreBoard() => backupBoard.CopyTo(board, 0);
}
