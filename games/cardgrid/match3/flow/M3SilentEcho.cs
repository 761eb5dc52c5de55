namespace Match3;

using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>The sounds of the game by their occasion.</summary>
public static class M3SilentEcho
{
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    public static void PlayButtonClick() => Play(Clips?.BUTTON_CLICK);
    public static void PlayWin() => Play(Clips?.MATCH_WIN);
    public static void PlayTurnDone() => Play(Clips?.CLIENT_TURN);
    public static void PlayCardPass() => Play(Clips?.CARD_DEAL);

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
}

/// <summary>What the hub hears besides the end.</summary>
public static class M3Analytics
{
    public static void MatchStart()
    {
        if (Hub.Instance?.CurrentGame is not null) SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
    }

    public static void MatchComplete() { }
    public static void MatchWin() { }
}
