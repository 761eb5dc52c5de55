namespace TicTacToe;

using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>Tells the hub of every round, as if it were a game of its own.</summary>
public static class TTTAnalytics
{
    public static void Init(TTTGameManager gameManager)
    {
        gameManager.OnRoundStartObservers += static _ => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        gameManager.OnRoundEndObservers += static (series, _) => SystemAnalyticsHandler.OnGameComplete(series.winner == 0 ? 1 : -1, GameModes.GMODE_1P, -1);
    }
}
