using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

namespace Connect4;

/// <summary>What the hub is told of the matches; two people at one screen count like one against the computer.</summary>
public static class C4Analytics
{
    public static void MatchStart() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    public static void MatchWin(int lastMover) => SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, -1);
    public static void MatchLost(int lastMover) => SystemAnalyticsHandler.OnGameComplete(-1, GameModes.GMODE_1P, -1);
}
