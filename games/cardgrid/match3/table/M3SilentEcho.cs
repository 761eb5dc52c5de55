namespace Match3;

/// <summary>The sounds of the game by their occasion.</summary>
public static class M3SilentEcho
{
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    public static void PlayWin() => Play(Clips?.MATCH_WIN);
    public static void PlayTurnDone() => Play(Clips?.CLIENT_TURN);
    public static void PlayCardPass() => Play(Clips?.CARD_DEAL);

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);

    // ---- given

    public static void PlayButtonClick() => Play(Clips?.BUTTON_CLICK);
}
