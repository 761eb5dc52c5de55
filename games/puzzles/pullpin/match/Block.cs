namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>Marks a kind of block for those who make levels. A block that has been built carries none.</summary>
public sealed record Shape(int ShapeID = -1);

/// <summary>What blocks are copied from: a form that can be built at any size.</summary>
public sealed class Block
{
    public required Shape Shape { get; init; }
    public required Func<Vector3, Mesh> Look { get; init; }
    public required Func<Vector3, Shape3D> Body { get; init; }

    /// <summary>A rod with round ends: its size is length, thickness and depth.</summary>
    public static readonly Block Bar = new()
    {
        Shape = new(0),
        Look = static size => Forms.Box(size.X, size.Y, size.Z, size.Y / 2, fineness: 5),
        Body = static size => Shape3D.Capsule(size.Y / 2, size.X - size.Y).At(Vector3.Zero, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2)),
    };

    /// <summary>A ball to bounce off.</summary>
    public static readonly Block Peg = new()
    {
        Shape = new(1),
        Look = static size => new Mesh().Add(Forms.Ball(3), Matrix4x4.CreateScale(size)),
        Body = static size => Shape3D.Ball(size.X / 2),
    };
}
