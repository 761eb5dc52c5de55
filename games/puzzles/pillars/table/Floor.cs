namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;

/// <summary>One of the two floors that stand from the beginning: where the ball starts, and where it wants to go.</summary>
public sealed class Floor
{
    /// <summary>What lets a ball roll; the ball itself has none, so that it slides along walls.</summary>
    public const float Friction = 0.6f;

    const float half = 1;
    readonly Body3D body;

    public Floor(Space space, Physics3D physics, CellType type)
    {
        body = physics.AddFixed("floor", new(0, -half, 0), Shape3D.Box(LevelReader.FloorWidth, half * 2, LevelReader.FloorDepth));
        body.Friction = Friction;
        Piller = new(type, default, body, space.Add(Shapes.Floor(LevelReader.FloorWidth, LevelReader.FloorDepth), default));
    }

    public floor_Piller Piller { get; }

    /// <summary>The middle of its upper side, in the world.</summary>
    public Vector3 Place
    {
        get;
        set
        {
            field = value;
            body.Position = value - new Vector3(0, half, 0);
            Piller.meshRenderer.Position = value;
            Moved?.Invoke(value);
        }
    }

    /// <summary>What stands on it comes along.</summary>
    public Action<Vector3>? Moved { get; set; }
}
