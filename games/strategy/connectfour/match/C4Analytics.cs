namespace Connect4;

using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What the hub and the log are told of the matches; two people at one screen count like one against the computer.</summary>
public static class C4Analytics
{
    /// <summary>Tells the log what was chosen.</summary>
    public static void Chosen(bool pvcom, bool yellow)
    {
        foreach (string line in (string[])[pvcom ? "PVCOM" : "PVP", "PLAY GAME: ", yellow ? "GREEN" : "RED", $"CHOOSE GAME PIECE GREEN: {yellow}"])
            Log.Info(line);
    }

    public static void MatchStart() => SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);

    public static void OnGameWin(int lastMover) => Finish($"PLAYER: {lastMover} WON THE GAME!", 1);
    public static void OnGameLost(int lastMover) => Finish($"PLAYER: {lastMover} WON THE GAME!", -1);
    /// <summary>The hub hears nothing of a draw.</summary>
    public static void OnGameTie(int lastMover) => Finish($"PLAYER: {lastMover} PLAYED LAST! AND IT'S TIE!", null);

    static void Finish(string line, int? position)
    {
        Log.Info(line);
        Log.Info("GAME FINISH");
        if (position is { } place) SystemAnalyticsHandler.OnGameComplete(place, GameModes.GMODE_1P, -1);
    }
}
