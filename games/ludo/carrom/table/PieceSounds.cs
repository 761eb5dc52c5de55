namespace CARROM;

using Zolo.Engine;

/// <summary>Lets one hear the pieces: they click the louder the harder they meet, and the striker hums over the wood.</summary>
public sealed class PieceSounds(CarromBoard board) : Component
{
    const float MaxVol = 0.6f, softest = 0.3f;

    static AudioManager? Sound => AudioManager.instance;

    protected override void Awake()
    {
        board.Striker.Touched += hit =>
        {
            if (hit.Velocity.LengthSquared() <= softest) return;
            var type = hit.Other.Tag == CarromBoard.Sides ? AudioType.SIDE_COLLISION : AudioType.STRIKER_PAWN_COLLISION;
            Sound?.PlayAudio(type, Math.Clamp(hit.Speed / 35, 0.2f, MaxVol));
        };
        foreach (var pawn in board.Pawns) pawn.Body.Touched += hit => PuckTouches(pawn, hit);
        board.Potted += (_, _) => Sound?.PlayAudio(AudioType.POT);
        board.StrikerPotted += _ => Sound?.PlayAudio(AudioType.POT);
    }

    static void PuckTouches(Pawn pawn, FlatContact hit)
    {
        if (hit.Velocity.LengthSquared() <= softest) return;
        if (hit.Other.Tag == CarromBoard.Sides) Sound?.PlayAudio(AudioType.SIDE_COLLISION, hit.Speed / 30);
        // Two pucks tell of the same click.
        else if (hit.Other.Owner is Pawn other && pawn.Id < other.Id) Sound?.PlayAudio(AudioType.PAWN_TO_PAWN, hit.Speed / 30);
    }

    protected override void Update() => Sound?.StrikerMovingSoundVolume(Math.Clamp(board.Striker.Velocity.Length() / 10, 0, MaxVol));
}
