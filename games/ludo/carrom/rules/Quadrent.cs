namespace CARROM;

using System.Numerics;

/// <summary>One of the six zones into which a computer player divides the board.</summary>
public sealed class Quadrent(int id, Vector2 startPos, Vector2 endPos)
{
    public int ID { get; } = id;

    /// <summary>The lower left and the upper right corner.</summary>
    public Vector2 StartPos { get; } = startPos;
    public Vector2 EndPos { get; } = endPos;

    /// <summary>The seat's own pucks in the zone, the red among them, and the others.</summary>
    public List<Pawn> MyPawns { get; } = [];
    public List<Pawn> OpponentPawns { get; } = [];

    /// <summary>How much the zone is worth a shot.</summary>
    public float Traffic { get; set; } = -1;

    public bool Contains(Vector2 place) =>
        place.X >= StartPos.X && place.X <= EndPos.X && place.Y >= StartPos.Y && place.Y <= EndPos.Y;

    /// <summary>The pocket into which a puck of this zone is played.</summary>
    public PotType PocketFor(float x) => ID switch
    {
        0 => PotType.LEFT_TOP,
        1 => PotType.LEFT_BOT,
        2 => x > 0 ? PotType.RIGHT_TOP : PotType.LEFT_TOP,
        3 => x > 0 ? PotType.RIGHT_BOT : PotType.LEFT_BOT,
        4 => PotType.RIGHT_TOP,
        _ => PotType.RIGHT_BOT,
    };
}
