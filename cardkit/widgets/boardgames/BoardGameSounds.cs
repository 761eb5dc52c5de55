namespace ZoloUI;

using Zolo.Engine;

/// <summary>The sounds that small board games share, by their given names. A game derives it and adds its own.</summary>
public abstract class BoardGameSounds : Component
{
    public CustomAudioClip ohNoClip = new("match-lost"), strikeClip = new("right"), gameDraw = new("trick-won");

    protected override void Awake() => Publish();

    public void PlayWin() => Play(AudioClipDatabase.instance?.MATCH_WIN);
    public void PlayLose() => Play(ohNoClip);
    public void PlayDraw() => Play(gameDraw);

    public void InvokedPlay(Action operation, double delay) => After(delay, operation);

    protected static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);

    // ---- given

    public void PlayStrikeDone() => Play(strikeClip);
    public void PlayButtonClick() => Play(AudioClipDatabase.instance?.BUTTON_CLICK);
}
