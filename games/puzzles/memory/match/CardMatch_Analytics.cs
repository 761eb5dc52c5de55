namespace Zolo.Memory;

using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What the hub hears of a match; with two players it is the left one's result.</summary>
public static class CardMatch_Analytics
{
    public static void MatchStart() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    public static void MatchComplete(bool isWin) => SystemAnalyticsHandler.OnGameComplete(isWin ? 1 : -1, GameModes.GMODE_1P, -1);
}
