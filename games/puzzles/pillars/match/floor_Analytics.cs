using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>What the hub is told about the levels.</summary>
public static class floor_Analytics
{
    public const string gameNamePrefix = "findfloor";

    // ---- given

    public static void MatchStart(int CurrentLevelIndex) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, CurrentLevelIndex);
    public static void MatchComplete(int CurrentLevelIndex) => SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, CurrentLevelIndex);
    public static void MatchFailed(int CurrentLevelIndex) => SystemAnalyticsHandler.OnGameComplete(-1, GMODE_1P, CurrentLevelIndex);
}
