namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>What a solid is made of.</summary>
/// <param name="Gloss">0 is chalk, 1 a polished marble</param>
/// <param name="Metal">how much of its look is its own coloured reflection: 1 is brass or steel</param>
/// <param name="Glow">light of its own</param>
/// <param name="Art">
/// A picture on the upper side, over x and z from -0.5 to 0.5, its upper edge far away: lay it on <see cref="Forms.Sheet"/>
/// </param>
public readonly record struct Material(SKColor Colour, float Gloss = 0, float Metal = 0, float Glow = 0, Picture? Art = null)
{
    /// <summary>What lies behind shows through. Such a solid casts no shadow.</summary>
    internal bool IsClear => Colour.Alpha < 255 || Art is not null;
}

/// <summary>A thing to be seen in a <see cref="Space"/>: a mesh at a place, in a material.</summary>
public sealed class Solid(Mesh mesh, Material material)
{
    public Mesh Mesh { get; internal set; } = mesh;
    public Material Material { get; set; } = material;

    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public Vector3 Scale { get; set; } = Vector3.One;
    public bool Visible { get; set; } = true;

    /// <summary>Turned off for walls and floors, which have nothing behind them to darken.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Follows this body by itself.</summary>
    public Body3D? Body { get; set; }

    internal Matrix4x4 Matrix => Matrix4x4.CreateScale(Scale)
        * Matrix4x4.CreateFromQuaternion(Body?.ShownRotation ?? Rotation)
        * Matrix4x4.CreateTranslation(Body?.ShownPosition ?? Position);

    public Solid At(float x, float y, float z = 0) { Position = new(x, y, z); return this; }
    public Solid On(Body3D body) { Body = body; return this; }
    public Solid Scaled(float scale) { Scale = new(scale); return this; }
}
