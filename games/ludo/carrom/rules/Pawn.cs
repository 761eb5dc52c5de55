namespace CARROM;

using System.Numerics;
using Zolo.Engine;

/// <summary>One of the nineteen pucks.</summary>
public sealed class Pawn(int id, PawnType type, FlatBody body)
{
    readonly float[] potAngles = new float[Measures.Pockets.Length];

    public int Id { get; } = id;
    public PawnType Type { get; } = type;
    public FlatBody Body { get; } = body;

    /// <summary>Pocketed: it lies beside the board until a foul brings it back.</summary>
    public bool IsPot { get; internal set; }

    /// <summary>Counted from the board's middle in canvas units.</summary>
    public Vector2 Position
    {
        get => Body.Position * Camera.UnitsPerWorld;
        internal set => Body.Position = value / Camera.UnitsPerWorld;
    }

    /// <summary>The direction to a pocket as it was when the strike before ended: 0 to 360 degrees against the clock.</summary>
    public float GetPotAngle(PotType pocket) => potAngles[(int)pocket];

    public float GetPotDistance(PotType pocket) => Vector2.Distance(Position, Measures.Pockets[(int)pocket]);

    internal void UpdatePotAngles()
    {
        for (int i = 0; i < potAngles.Length; i++)
        {
            var way = Measures.Pockets[i] - Position;
            float angle = MathF.Atan2(MathF.Abs(way.Y), way.X) * 180 / MathF.PI;
            potAngles[i] = Measures.Pockets[i].Y < 0 ? 360 - angle : angle;
        }
    }
}
