namespace ClassicSolitaire;

using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What the hub hears of a game.</summary>
public static class CSAnalytics
{
    public static void GameStart() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    public static void GameWin() => SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, -1);
    public static void GameLose() => SystemAnalyticsHandler.OnGameComplete(-1, GameModes.GMODE_1P, -1);
}
