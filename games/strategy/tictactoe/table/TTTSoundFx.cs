using Zolo.Engine;

namespace TicTacToe;

/// <summary>The sounds of the game.</summary>
public sealed class TTTSoundFx : Component
{
    public static TTTSoundFx? instance => World.Published<TTTSoundFx>();

    public CustomAudioClip ohNoClip = new("match-lost"), matchClip = new("whoosh"), strikeClip = new("right"), gameDraw = new("trick-won"), hitClip = new("wood-soft");

    protected override void Awake() => Publish();

    public void PlayButtonClick() => Play(AudioClipDatabase.instance?.BUTTON_CLICK);
    public void PlayWin() => Play(AudioClipDatabase.instance?.MATCH_WIN);
    public void PlayLose() => Play(ohNoClip);
    public void PlayDraw() => Play(gameDraw);
    public void PlayMatch() => Play(matchClip);
    public void PlayStrikeDone() => Play(strikeClip);
    public void PlayPieceHit() => Play(hitClip);

    public void InvokedPlay(Action operation, double delay) => After(delay, operation);

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
}
