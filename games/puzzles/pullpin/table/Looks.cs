namespace DropBalls;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How the pieces look and what form they have for the physics. Lengths are units of the space; the screen is 5.36 wide.</summary>
static class Looks
{
    // ---- balls

    public static readonly Mesh Ball = Forms.Ball(), BigBall = Forms.Ball(4);

    /// <summary>The colours a ball can take; the last is the look of a grey one. The green is deep: a lighter one is grey to many men.</summary>
    public static readonly Material[] Marbles =
    [
        Marble(0xE8274B), Marble(0xFFC414), Marble(0x2B6BF0), Marble(0x0F8F5F), Marble(0xFF7A1A), Marble(0xA24BE8),
        new(Palette.Of(0xB9B4C6), Gloss: 0.35f),
    ];

    static Material Marble(uint colour) => new(Palette.Of(colour), Gloss: 0.95f);

    // ---- rack

    public static readonly Material
        Rack = new(Palette.Of(0xE3CDF2), Gloss: 0.6f),
        Board = new(Palette.Of(0x43277F)),
        Frame = new(Palette.Of(0xF06FA8), Gloss: 0.6f),
        Brass = new(Palette.Of(0xFFC65C), Gloss: 0.8f, Metal: 0.55f),
        Grip = new(Palette.Of(0xFFA41A), Gloss: 0.9f),
        Steel = new(Palette.Of(0xE4E2F0), Gloss: 0.8f, Metal: 0.8f);

    public const float RodThickness = 0.17f, PinTouch = 0.56f;

    static readonly Mesh grip = Grips();

    static Mesh Grips()
    {
        const float across = 0.25f;
        return new Mesh()
            .Add(Forms.Ring(0.19f, 0.075f), Matrix4x4.CreateTranslation(across, 0, 0))
            .Add(Forms.Box(0.12f, 0.3f, 0.3f, 0.06f), Matrix4x4.CreateTranslation(-0.04f, 0, 0));
    }

    /// <summary>Its handle begins where the rod ends.</summary>
    public static Solid[] Pin(float length) =>
    [
        new(new Mesh().Add(Forms.Box(length, RodThickness, RodThickness, RodThickness / 2, 4), Matrix4x4.CreateTranslation(-length / 2, 0, 0)), Brass),
        new(grip, Grip),
    ];

    /// <summary>The points stand higher towards the middle: so small balls roll off them.</summary>
    static readonly Vector2[] points = [new(-0.4f, 0.2f), new(-0.2f, 0.36f), new(0, 0.45f), new(0.2f, 0.36f), new(0.4f, 0.2f)];
    const float pointWidth = 0.2f, spikeFoot = 1.04f;

    static readonly Mesh spikes = Spiked(), spikeBar = new Mesh().Add(Forms.Box(spikeFoot, 0.16f, 0.4f, 0.08f), Matrix4x4.CreateTranslation(0, -0.05f, 0));

    static Mesh Spiked()
    {
        var mesh = new Mesh();
        foreach (var point in points)
            mesh.Add(Forms.Turned(16, new(pointWidth / 2, 0), new(0.015f, point.Y - 0.01f), new(0, point.Y)), Matrix4x4.CreateTranslation(point.X, 0, 0));
        return mesh;
    }

    public static Solid[] Spikes() => [new(spikes, Steel), new(spikeBar, Rack)];

    public static Shape3D[] SpikeBody()
    {
        Vector2[] roof = [new(-spikeFoot / 2, -0.05f), .. points, new(spikeFoot / 2, -0.05f)];
        return [Shape3D.Hull([.. roof.Select(static point => new Vector3(point, -0.2f)), .. roof.Select(static point => new Vector3(point, 0.2f))])];
    }

    // ---- bomb

    public const float BombSize = 0.46f;

    static readonly Mesh bombCap = new Mesh().Add(Forms.Turned(20, new(0.085f, 0.19f), new(0.085f, 0.27f), new(0, 0.275f)), Matrix4x4.Identity);
    static readonly Mesh fuse = new Mesh()
        .Add(Forms.Box(0.045f, 0.14f, 0.045f, 0.02f), Matrix4x4.CreateRotationZ(-0.5f) * Matrix4x4.CreateTranslation(0.03f, 0.32f, 0));
    static readonly Mesh spark = new Mesh().Add(Forms.Ball(1), Matrix4x4.CreateScale(0.09f) * Matrix4x4.CreateTranslation(0.07f, 0.39f, 0));
    static readonly Mesh bombShell = new Mesh().Add(Forms.Ball(3), Matrix4x4.CreateScale(BombSize));

    public static Solid[] Bomb() =>
    [
        new(bombShell, new(Palette.Of(0x3A3350), Gloss: 0.9f)),
        new(bombCap, Brass),
        new(fuse, new(Palette.Of(0xE9D8B8))),
        new(spark, new(Palette.Of(0xFFB347), Glow: 1.5f)),
    ];

    // ---- pot

    // The floor lies high, so that the balls are seen.
    const float potTop = 0.55f, potFloor = -0.25f, potBottom = -0.6f, potInside = 0.7f;

    static readonly Mesh
        potBelly = Forms.Turned(56, Curve(
            new(0.02f, potBottom), new(0.5f, potBottom), new(0.72f, -0.5f), new(0.86f, -0.25f), new(0.9f, 0.02f), new(0.85f, 0.28f), new(0.78f, 0.44f))),
        potRim = Forms.Turned(56,
            new(0.78f, 0.36f), new(0.92f, 0.37f), new(0.96f, 0.41f), new(0.96f, 0.51f), new(0.92f, potTop),
            new(0.8f, potTop), new(0.75f, 0.52f), new(0.73f, 0.4f), new(0.73f, potFloor), new(0, potFloor)),
        potEar = Forms.Ring(0.14f, 0.055f);

    public static Solid[] Pot() =>
    [
        new(potBelly, new(Palette.Of(0xD8265C), Gloss: 0.9f)),
        new(potRim, new(Palette.Of(0xFFD9A0), Gloss: 0.7f)),
        new(new Mesh().Add(potEar, Matrix4x4.CreateTranslation(-0.98f, 0.05f, 0))
            .Add(potEar, Matrix4x4.CreateTranslation(0.98f, 0.05f, 0)), new(Palette.Of(0xFFB84A), Gloss: 0.8f)),
    ];

    /// <summary>The top of a heap of marbles, as wide as the pot: it rises with what is in there.</summary>
    public static Solid Heap()
    {
        const int marbles = 46;
        const float radius = 0.62f;
        var mesh = new Mesh();
        for (int i = 0; i < marbles; i++)
        {
            float away = MathF.Sqrt((i + 0.5f) / marbles);
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            mesh.Add(marble, Marbles[i * 5 % (Marbles.Length - 1)].Colour,
                new(sin * away * radius, heapHeight * (1 - away * away) - 0.12f, cos * away * radius), new(0.25f + 0.05f * (i * 7 % 5 / 4f)));
        }
        return new(mesh, new(SKColors.White, Gloss: 0.8f));
    }

    const float heapHeight = 0.36f, heapSeen = 0.04f, firstFew = 0.05f;

    /// <summary>
    /// How high the marbles stand in the pot, counted from its middle, when a part of them is in. The near rim hides what
    /// lies deep, so the first few already lift them into sight.
    /// </summary>
    public static float HeapAt(float part) =>
        part < firstFew
            ? float.Lerp(potFloor - heapHeight, heapSeen, part / firstFew)
            : float.Lerp(heapSeen, potTop + 0.02f, (part - firstFew) / (1 - firstFew));

    static readonly Mesh marble = Forms.Ball(2);

    /// <summary>The same outline with a few points between, for a round belly.</summary>
    static Vector2[] Curve(params Vector2[] outline)
    {
        var curve = new List<Vector2>();
        for (int i = 0; i < outline.Length - 1; i++)
            for (int part = 0; part < 4; part++)
                curve.Add(CatmullRom(outline[Math.Max(0, i - 1)], outline[i], outline[i + 1], outline[Math.Min(outline.Length - 1, i + 2)], part / 4f));
        curve.Add(outline[^1]);
        return [.. curve];

        static Vector2 CatmullRom(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    /// <summary>The rim leads inwards.</summary>
    public static Shape3D[] PotBody() =>
    [
        Shape3D.Cylinder(0.78f, potFloor - potBottom).At(0, (potFloor + potBottom) / 2, 0),
        .. Staves(potInside + 0.07f, (potBottom + potTop) / 2 - 0.05f, Shape3D.Box(0.14f, potTop - potBottom - 0.1f, 0.35f)),
        .. Staves(0.84f, potTop - 0.03f, Shape3D.Box(0.36f, 0.08f, 0.42f), tilt: 0.45f),
    ];

    /// <summary>A ball is in the pot when it has passed the rim.</summary>
    public static Shape3D PotMouth() => Shape3D.Cylinder(potInside - 0.04f, 0.8f).At(0, 0.12f, 0);

    /// <summary>What bounces on the rim stays over it.</summary>
    public static Shape3D[] PotCollar() => Staves(1, potTop + 0.2f, Shape3D.Box(0.04f, 1.1f, 0.5f));

    /// <summary>Sixteen of them, all round.</summary>
    static Shape3D[] Staves(float radius, float height, Shape3D stave, float tilt = 0)
    {
        const int staves = 16;
        return [.. Enumerable.Range(0, staves).Select(i =>
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, i * MathF.Tau / staves);
            return stave.At(Vector3.Transform(new(radius, height, 0), turn), turn * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, tilt));
        })];
    }

    // ---- shelf

    public const float ShelfTop = -4;

    /// <summary>Solid all round the hole into which the pot sinks.</summary>
    public static Shape3D[] ShelfBody()
    {
        const float hole = 0.85f, far = 10;
        return
        [
            Shape3D.Box(far, 1, 2 * far).At(-hole - far / 2, -0.5f, 0), Shape3D.Box(far, 1, 2 * far).At(hole + far / 2, -0.5f, 0),
            Shape3D.Box(2 * hole, 1, far).At(0, -0.5f, -hole - far / 2), Shape3D.Box(2 * hole, 1, far).At(0, -0.5f, hole + far / 2),
        ];
    }

    /// <summary>Three planks, one behind the other.</summary>
    public static IEnumerable<Solid> Shelf(float width)
    {
        var plank = Forms.Box(width, 4, 0.82f, 0.07f);
        for (int i = 0; i < 3; i++)
            yield return new Solid(plank, new Material(Palette.Of(i == 1 ? 0xA98EF2u : 0x9B7FEA), Gloss: 0.35f)) { Position = new(0,
                ShelfTop - 2, (i - 1) * 0.82f), CastsShadow = false };
    }
}
