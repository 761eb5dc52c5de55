namespace VuzoVuzovo;

using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>What the hub is told about the levels, counted from 0.</summary>
public sealed class VuzoVuzovoGameAnalytics : Component
{
    public const string gameNamePrefix = "vuzovuzovo";

    protected override void Start() => GameAnalytics.SetPendingStreamFor(gameNamePrefix, "");

    // ---- given

    public static void MatchStart(int _levelNum) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, _levelNum);
    public static void MatchComplete(int _levelNum) => SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, _levelNum);
}
