namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>The space in which a level stands: what is seen of it, and what drives and bumps in it.</summary>
public sealed class Yard(SpaceView view) : Component
{
    /// <summary>The layer of what lies on the ground: rays find it, cars drive over it.</summary>
    const int flat = 1;

    public static Yard? instance => World.Published<Yard>();

    public override int Order => -200;

    public SpaceView View { get; } = view;
    public Space Space => View.Space;
    public Physics3D Physics { get; } = new() { Sleeps = false };

    protected override void Awake()
    {
        Publish();
        Physics.LetPass(flat, 0);
        Node.Attach(new PhysicsClock(Physics));
    }

    public Body3D AddFlat(string name, Vector3 position, Shape3D shape)
    {
        var body = Physics.AddFixed(name, position, shape);
        body.Layer = flat;
        return body;
    }

    /// <summary>From the camera through a point of the view.</summary>
    public Ray RayThrough(Vector2 point)
    {
        var eye = Space.Eye.Position;
        return new(eye, Vector3.Normalize(View.ToSpace(point, 1) - eye));
    }

    /// <summary>The ground under or over a place.</summary>
    public static bool GroundAt(Vector3 place, out Hit3D hit) => Utility.Raycast(new(place with { Y = 100 }, -Vector3.UnitY), out hit, 1000, Tag.GROUND);
}
