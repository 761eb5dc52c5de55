namespace Zolo.Patience;

using FENNIK_KIT;

/// <summary>Keeps the statistics of a patience. Each event is stored whole at once, so a pulled plug splits none.</summary>
public sealed class SettingsManager
{
    readonly string key;
    PLAYER_DATA data;

    /// <param name="key">the name of the stored record; the statistics are read here, before anything is counted</param>
    public SettingsManager(string key)
    {
        this.key = key;
        if (PlayerSettings.HasKey(key)) data = PlayerSettings.Load<PLAYER_DATA>(key);
        else SyncData();
    }

    public PLAYER_DATA GetPlayerData() => data;

    public void GamePlayed()
    {
        data.gamePlayed++;
        SyncData();
    }

    /// <param name="wasLost">it has been counted as lost, and Undo led on</param>
    public void GameWon(int score, int moves, float seconds, bool wasLost)
    {
        data.gameWon++;
        if (wasLost) data.gameLost--;
        HighScore(score);
        LowestMoveTaken(moves);
        LeastTimeTaken(seconds);
        SyncData();
    }

    public void GameLost(int score)
    {
        data.gameLost++;
        HighScore(score);
        SyncData();
    }

    void HighScore(int score) => data.highScore = Math.Max(data.highScore, score);
    void LowestMoveTaken(int moves) => data.lowestMovesTaken = data.lowestMovesTaken == 0 ? moves : Math.Min(data.lowestMovesTaken, moves);
    void LeastTimeTaken(float seconds) => data.leastTimeTaken = data.leastTimeTaken == 0 ? seconds : Math.Min(data.leastTimeTaken, seconds);

    void SyncData() => PlayerSettings.Keep(key, data);

    // ---- given

    /// <summary>Stores empty statistics; those in memory stay until the next game.</summary>
    public void ResetData() => PlayerSettings.Keep(key, default(PLAYER_DATA));
}
