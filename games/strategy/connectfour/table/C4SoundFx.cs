namespace Connect4;

using Zolo.Engine;
using ZoloUI;

public sealed partial class C4SoundFx : BoardGameSounds
{
    public static C4SoundFx? instance => World.Published<C4SoundFx>();

    public CustomAudioClip caroomStrike = new("wood");

    public void PlayPieceHit() => Play(caroomStrike);
}
