namespace Match3;

using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What the hub hears besides the end.</summary>
public static class M3Analytics
{
    public static void MatchStart()
    {
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    }

    // ---- given

    public static void MatchComplete() { }
    public static void MatchWin() { }
}
