namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Where a car starts, or where it wants to stand. It lies on the ground: fingers find it, cars drive over it.</summary>
public sealed class Pad(Tag role) : Piece
{
    public static readonly Vector3 Size = new(1.66f, 0.02f, 3.3f);

    Body3D body = null!;

    protected override Tag Role => role;

    /// <summary>What is painted on the ground.</summary>
    public Solid Marking { get; private set; } = null!;

    protected override void Awake()
    {
        var yard = Yard;
        body = Own(yard.AddFlat(Node.Name, position, Shape3D.Box(localScale.X, localScale.Y, localScale.Z)));
        Marking = Show(new Solid(Forms.Sheet(), new(SKColors.White)) { Visible = false, CastsShadow = false });
    }

    /// <summary>Puts it on the ground below it.</summary>
    public void Settle()
    {
        if (Yard.GroundAt(position, out var hit)) position = position with { Y = hit.Point.Y + localScale.Y / 1.9f };
        body.Position = position;
        (Marking.Position, Marking.Rotation) = (position, rotation);
    }

    /// <param name="isTurned">the picture stands on its head</param>
    public void Paint(Mesh mesh, Material material, Vector3 size, bool isTurned = false)
    {
        Marking.Rotation = isTurned ? rotation * Utility.Facing(MathF.PI) : rotation;
        Marking.Mesh.Clear();
        Marking.Mesh.Add(mesh, Matrix4x4.Identity);
        (Marking.Material, Marking.Scale, Marking.Visible) = (material, size, true);
    }

    /// <summary>Whether a place lies on it, its rim left aside.</summary>
    public bool Covers(Vector3 place)
    {
        const float rim = 0.12f;
        var from = Vector3.Transform(place - position, Quaternion.Conjugate(rotation));
        return MathF.Abs(from.X) < localScale.X / 2 - rim && MathF.Abs(from.Z) < localScale.Z / 2 - rim;
    }

    /// <summary>A car without a destination has none to be found.</summary>
    public void Hide()
    {
        body.IsSolid = false;
        Marking.Visible = false;
    }
}
