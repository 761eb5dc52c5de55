using Zolo.Engine;

namespace Connect4;

/// <summary>The sounds of the game.</summary>
public sealed class C4SoundFx : Component
{
    public static C4SoundFx? instance => World.Published<C4SoundFx>();

    public CustomAudioClip ohNoClip = new("match-lost"), turnClip = new("your-turn"), strikeClip = new("right"), gameDraw = new("trick-won"), caroomStrike = new("wood");

    protected override void Awake() => Publish();

    public void PlayPieceHit() => Play(caroomStrike);
    public void PlayLose() => Play(ohNoClip);
    public void PlayDraw() => Play(gameDraw);
    public void PlayWin() => Play(AudioClipDatabase.instance?.MATCH_WIN);
    public void PlayButtonClick() => Play(AudioClipDatabase.instance?.BUTTON_CLICK);
    public void PlayTurnDone() => Play(turnClip);
    public void PlayStrikeDone() => Play(strikeClip);

    public void InvokedPlay(Action operation, double delay) => After(delay, operation);

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
}
