namespace Connect4;

using Zolo.Engine;
using ZoloUI;

public sealed class C4SoundFx : BoardGameSounds
{
    public static C4SoundFx? instance => World.Published<C4SoundFx>();

    public CustomAudioClip turnClip = new("your-turn"), caroomStrike = new("wood");

    public void PlayPieceHit() => Play(caroomStrike);
    public void PlayTurnDone() => Play(turnClip);
}
