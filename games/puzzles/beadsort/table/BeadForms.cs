namespace BeadSort;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

public enum BeadShape { Sphere, Capsule, Square, Coin, Torus }

/// <summary>The five beads. Colours that are close in grey are told apart by a band.</summary>
static class BeadForms
{
    public const float Radius = 0.35f;

    /// <summary>Few sides for the heap, many for those that are shown large.</summary>
    const int few = 10, many = 32;

    static readonly Dictionary<(BeadShape, float, bool), Mesh> made = [];

    public static Mesh Of(BeadShape shape, BeadType type, bool large = false)
    {
        float band = type switch { BeadType.blue => 2.6f, BeadType.purple => 0.3f, BeadType.cyan => 0.35f, _ => 1 };
        lock (made)
        {
            if (made.TryGetValue((shape, band, large), out var mesh)) return mesh;
            return made[(shape, band, large)] = Banded(Plain(shape, large ? many : few), band);
        }
    }

    public static Material Material(SKColor colour) => new(colour, Gloss: 0.85f);

    /// <summary>The turn in which a shape is known at once, from where one looks.</summary>
    public static Quaternion Best(BeadShape shape) =>
        Quaternion.CreateFromYawPitchRoll(0.5f, shape == BeadShape.Square ? -0.9f : -0.5f, shape == BeadShape.Capsule ? 1.1f : 0);

    static Mesh Plain(BeadShape shape, int sides) => shape switch
    {
        BeadShape.Capsule => Drilled(sides, 0.08f, 0.4f, new(0.17f, -0.38f), new(0.25f, -0.29f),
            new(0.28f, -0.12f), new(0.28f, 0.12f), new(0.25f, 0.29f), new(0.17f, 0.38f)),
        BeadShape.Square => Cube(),
        BeadShape.Coin => Drilled(sides, 0.07f, 0.11f, new(0.3f, -0.13f), new(0.38f, -0.08f), new(0.38f, 0.08f), new(0.3f, 0.13f)),
        BeadShape.Torus => Drilled(sides, 0.15f, 0.17f, new(0.28f, -0.19f), new(0.37f, -0.1f), new(0.37f, 0.1f), new(0.28f, 0.19f)),
        _ => Drilled(sides, 0.09f, 0.32f, new(0.22f, -0.27f), new(0.32f, -0.13f), new(0.35f, -0.05f), new(0.35f, 0.05f), new(0.32f, 0.13f), new(0.22f, 0.27f)),
    };

    static Mesh Cube()
    {
        var hole = Forms.Turned(10, new(0.1f, 0), new(0, 0.001f));
        return new Mesh().Add(Forms.Box(0.58f, 0.58f, 0.58f, 0.13f, 1), Matrix4x4.Identity)
            .Add(hole, Matrix4x4.CreateTranslation(0, 0.292f, 0), new(0.2f))
            .Add(hole, Matrix4x4.CreateRotationX(MathF.PI) * Matrix4x4.CreateTranslation(0, -0.292f, 0), new(0.2f));
    }

    static Mesh Drilled(int sides, float hole, float half, params Vector2[] outside) => new Mesh()
        .Add(Forms.Turned(sides, [new(hole, -half), .. outside, new(hole, half)]), Matrix4x4.Identity)
        .Add(Forms.Turned(sides, new(hole, half), new(hole, -half)), Matrix4x4.Identity, new(0.3f));

    /// <summary>The belly and the rims of the hole in a lighter or darker tone, so that it shows however a bead lies.</summary>
    static Mesh Banded(Mesh plain, float tone)
    {
        if (tone == 1) return plain;
        var mesh = new Mesh();
        foreach (var (place, normal, tint) in plain.Corners)
        {
            bool isInside = tint.X < 1, isToned = MathF.Abs(place.Y) < 0.125f || new Vector2(place.X, place.Z).Length() < 0.23f;
            mesh.Point(place, normal, isToned && !isInside ? tint * tone : tint);
        }
        for (int i = 0; i < plain.Triangles.Count; i += 3) mesh.Triangle(plain.Triangles[i], plain.Triangles[i + 1], plain.Triangles[i + 2]);
        return mesh;
    }
}
