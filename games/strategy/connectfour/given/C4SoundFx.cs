namespace Connect4;

using Zolo.Engine;
using ZoloUI;

public sealed partial class C4SoundFx
{
    public CustomAudioClip turnClip = new("your-turn");

    public void PlayTurnDone() => Play(turnClip);
}
