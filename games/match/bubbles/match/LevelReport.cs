namespace BubbleShooter;

using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What is kept of a level, and told to the hub.</summary>
public sealed class LevelReport(int level, BubbleMatch match, LevelChoice choice, OfflineDataHandler saves)
{
    readonly int shots = match.currentLevelBubbleCounter;

    /// <summary>The first one is 0.</summary>
    public int Level => level;

    /// <summary>A kind of bubble that the player meets here for the first time.</summary>
    public BubbleType? NewKind { get; } = saves.CheckForNewSpecialBubble(match.Grid.Bubbles.Select(static cell => cell.Bubble!.Value.Type).Distinct());

    /// <summary>Shots that were left when the level was won. They have become points already.</summary>
    public int Unused { get; private set; }

    public void Begin() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, level);
    public void Complete() => SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, level);

    /// <summary>All is kept before anything is shown: the player may leave at any moment.</summary>
    public void Keep()
    {
        if (match.winLoseStatus == WinLoseStatus.Lose)
        {
            saves.LevelLost();
            DataManager.Instance?.SetInt("bubble_level", level);
            return;
        }
        Unused = match.currentLevelBubbleCounter;
        while (match.ShootBubbleConvertToScore()) { }
        saves.LevelWon(level, match.ScoreManager.currentLevelStarCount, match.ScoreManager.currentLevelScore, shots - Unused);
        choice._failedLevelDropBubbleCount = match.Grid.Bubbles.Count;
        OfflineDataHandler.NextLevel = level + 1;
        if (level >= OfflineDataHandler.UnlockedLevel && level + 1 < LevelChoice.NumberOfLevels) OfflineDataHandler.UnlockedLevel = level + 1;
        DataManager.Instance?.SetInt("bubble_level", level + 1);
    }
}
