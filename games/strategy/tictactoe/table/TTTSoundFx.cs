namespace TicTacToe;

using Zolo.Engine;
using ZoloUI;

public sealed class TTTSoundFx : BoardGameSounds
{
    public static TTTSoundFx? instance => World.Published<TTTSoundFx>();

    public CustomAudioClip matchClip = new("whoosh"), hitClip = new("wood-soft");

    public void PlayMatch() => Play(matchClip);
    public void PlayPieceHit() => Play(hitClip);
}
