namespace Connect4;

public sealed partial class C4SoundFx
{
    public CustomAudioClip turnClip = new("your-turn");

    public void PlayTurnDone() => Play(turnClip);
}
