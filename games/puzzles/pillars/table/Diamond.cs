namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>Hovers over a pillar and turns. It tempts one off the safe way, and counts for nothing.</summary>
public sealed class Diamond(Space space, Physics3D physics, Solid look, Trigger3D trigger)
{
    /// <summary>How high it hovers over its stone.</summary>
    public const float Height = 0.62f;

    public Vector3 Position => look.Position;
    public bool IsTaken { get; private set; }

    /// <param name="turn">degrees about the upright axis</param>
    public void Carry(Vector3 top, float turn, bool isSeen)
    {
        look.Position = trigger.Position = top + new Vector3(0, Height, 0);
        look.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        look.Visible = isSeen;
    }

    public void Take()
    {
        IsTaken = true;
        space.Remove(look);
        physics.Remove(trigger);
    }
}
