/*
 * Maps each occasion to a clip of the shared collection and hands it to the audio manager.
 */
namespace PavrikImproved;

/// <summary>The sounds of the game by their occasion.</summary>
public static class PVI_SoundUtility
{
    static CommonCardGameAudioClipDB? Clips => CommonCardGameAudioClipDB.instance;

    public static void PlayTurnDone() => Play(Clips?.CLIENT_TURN);
    public static void PlayCardPass() => Play(Clips?.CARD_DEAL);
    public static void PlayWin() => Play(Clips?.MATCH_WIN);

    /// <summary>
    /// Without an audio manager the call does nothing; without the collection, clip arrives as
    /// null.
    /// </summary>
    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);

    // ---- given

    public static void PlayLost() => Play(Clips?.LOSE_MATCH);
    public static void PlayButtonClick() => Play(Clips?.BUTTON_CLICK);
}
