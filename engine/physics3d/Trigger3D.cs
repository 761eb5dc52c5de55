namespace Zolo.Engine;

using System.Numerics;
using Jitter2.Collision.Shapes;

/// <summary>A region that stops nothing and tells which free bodies come, stay and go.</summary>
public sealed class Trigger3D
{
    readonly RigidBodyShape[] shapes;
    List<Body3D> inside = [], next = [];

    internal Trigger3D(Shape3D[] shapes) => this.shapes = [.. shapes.Select(static shape => shape.Make())];

    public string Name { get; set; } = "";
    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>Turned off, it notices nothing; what was inside has left.</summary>
    public bool Enabled { get; set; } = true;

    public Action<Body3D>? Entered { get; set; }
    /// <summary>Called in every step for each body inside, after the first.</summary>
    public Action<Body3D>? Stayed { get; set; }
    public Action<Body3D>? Left { get; set; }

    public IReadOnlyList<Body3D> Inside => inside;

    internal void Look(Physics3D physics)
    {
        next.Clear();
        if (Enabled)
            foreach (var shape in shapes) physics.Find(shape, Position, Rotation, next, freeOnly: true);
        (inside, next) = (next, inside);
        // Walk the lists as they are now: a handler may open or close the trigger, not change them.
        for (int i = 0; i < next.Count; i++) if (!inside.Contains(next[i])) Left?.Invoke(next[i]);
        for (int i = 0; i < inside.Count; i++)
        {
            var body = inside[i];
            if (body.IsRemoved) continue;
            if (next.Contains(body)) Stayed?.Invoke(body);
            else Entered?.Invoke(body);
        }
    }
}
