namespace Zolo.Patience;

/// <summary>What a player has done in one patience so far. The fields are stored by these names.</summary>
public struct PLAYER_DATA
{
    public int gamePlayed, gameWon, gameLost, highScore;
    /// <summary>Of a game that was won; 0 is none yet.</summary>
    public int lowestMovesTaken;
    /// <summary>Seconds of a game that was won; 0 is none yet.</summary>
    public float leastTimeTaken;
}
