namespace Zolo.Patience;

/// <summary>The sounds of a patience; a scene may be silent.</summary>
public sealed class SoundManager
{
    public bool enableSound { get; init; }

    public void PlaySingleCardPassSound() => Play(static clips => clips.CARD_DEALONEBYONE);
    public void PlaySingleCardSnapSound() => Play(static clips => clips.CARD_DEAL);

    void Play(Func<CommonCardGameAudioClipDB, CustomAudioClip> clip)
    {
        if (enableSound && CommonCardGameAudioClipDB.instance is { } clips) AudioManager.instance?.PlayAudioClip(clip(clips));
    }

    // ---- given

    public void PlayGameWin() => Play(static clips => clips.MATCH_WIN);
    public void PlayGameLose() => Play(static clips => clips.LOSE_MATCH);
}
