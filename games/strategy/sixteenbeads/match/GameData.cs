namespace SixteenBeads;

using dravelin_16AI;

public static class GameData
{
    /// <summary>Names of the stored numbers.</summary>
    public const string winlosePP = "16beadGameWinLoseLevel", aiLevelPP = "16beadsAiLevel";

    // Seconds: one move, the computer's pause before its first and between its other jumps, the flight of a captured bead.
    public const double MoveTime = 0.25, AIWaitingTime = 0.8, AIWaitingBetween2Moves = 0.7, cutAnimTime = 0.8;
}

/// <summary>Keeps what the rules told of the last move.</summary>
public sealed class AiCallback : I16BeadsCallback
{
    /// <summary>The way of the computer's bead.</summary>
    public int[] Path { get; private set; } = [];

    /// <summary>Where the bead that has just captured must go on; empty when the turn is over.</summary>
    public List<int> Next { get; private set; } = [];

    void I16BeadsCallback.Move(int[] movePoints) => Path = movePoints;
    void I16BeadsCallback.ContinueMove(List<int> moveablePoints) => Next = moveablePoints;
    void I16BeadsCallback.NextPlayer() => Next = [];

    // The table sees these on the board.
    void I16BeadsCallback.CutBead(int beadIndex) { }
    void I16BeadsCallback.GameOver(bool isTopPlayerLose) { }
}
