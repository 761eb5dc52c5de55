namespace dravelin_16AI;

/// <summary>What a game hears of its moves.</summary>
public interface I16BeadsCallback
{
    /// <summary>The side to move has no move.</summary>
    void GameOver(bool isTopPlayerLose);
    /// <summary>The computer has moved along these points.</summary>
    void Move(int[] movePoints);
    /// <summary>The bead that has just captured must go on, to one of these points.</summary>
    void ContinueMove(List<int> moveablePoints);
    /// <summary>A person takes the bead on that point.</summary>
    void CutBead(int beadIndex);
    /// <summary>A person's turn is over.</summary>
    void NextPlayer();
}

/// <summary>One game of 16 Beads with its rules and its computer player, which plays from above.</summary>
public sealed class AI16Beads
{
    I16BeadsCallback callback = null!;

    public AI16Beads(Random random)
    {
        MathAI = new(Database);
        Activity = new(Database, MathAI);
        Thinking = new(Database, MathAI);
        Decision = new(Database, MathAI, Thinking, random);
    }

    public Database Database { get; } = new();
    public MathAI MathAI { get; }
    public Activity Activity { get; }
    public Thinking Thinking { get; }
    public Decision Decision { get; }

    public void StartAI(I16BeadsCallback callback, DifficultyLevel level)
    {
        this.callback = Activity.Callback = callback;
        Database.Reset();
        LoadLevel(level);
        Data.newBoard.CopyTo(Database.board, 0);
    }

    public void LoadLevel(DifficultyLevel level) => Database.Level = level;

    /// <summary>One turn of the computer. The board is final when it is told.</summary>
    public void ThinkNewMove()
    {
        int[] moveArray = Decision.GetMove();
        if (moveArray.Length == 0)
        {
            callback.GameOver(Database.isTopPlayerTurn);
            return;
        }
        if (moveArray.Length > 2) Database.lastMove = [0, 0];
        Activity.MoveBead(moveArray);
        callback.Move(moveArray);
    }
}
