namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How a car looks. Its wheels are no part of the mesh: they roll and steer.</summary>
/// <param name="Track">from the middle of one wheel to that beside it</param>
/// <param name="Axles">how far they lie from the middle</param>
public sealed record CarModel(Mesh Mesh, float Height, float Track = 1.16f,
    (float Back, float Front) Axles = default, float WheelSize = 0.56f, float WheelWidth = 0.26f);

/// <summary>
/// The ten toy cars. They look ahead with big eyes and carry the sign of their colour on the roof; the ground lies at 0, and
/// z runs forwards.
/// </summary>
static class CarModels
{
    const float scale = 1.08f;

    static readonly Mesh ball = Forms.Ball(3), bead = Forms.Ball(2), dot = Forms.Ball(1);
    static readonly float[] sides = [-0.5f, 0.5f], axles = [-0.68f, 0.68f];
    static readonly SKColor glass = Tint(0x2E2A55), chrome = Tint(0xF3E9F5), lamp = Tint(0xFF4A55), cream = Tint(0xFFF3E0), black = Tint(0x3A3150);

    /// <summary>0.52 high and 0.24 wide; its axle runs along x.</summary>
    public static readonly Mesh Wheel = new Mesh()
        .Add(Forms.Turned(14, new(0, -0.12f), new(0.2f, -0.12f), new(0.26f, -0.07f), new(0.26f, 0.07f), new(0.2f, 0.12f), new(0, 0.12f)),
            Tint(0x2B2238), default, turn: Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2))
        .Add(Forms.Box(0.26f, 0.2f, 0.2f), Tint(0xFFE9C0), default);

    /// <summary>Circles over who has crashed.</summary>
    public static readonly Mesh Star = Gilded();

    static Mesh Gilded()
    {
        var mesh = new Mesh();
        Signs.Paint(mesh, Signs.Star, new(0, -0.01f, 0), 0.27f, Tint(0xC9660A));
        Signs.Paint(mesh, Signs.Star, default, 0.2f, Tint(0xFFE07A));
        return mesh;
    }

    static readonly Dictionary<(CarSkin, PlayerTone), CarModel> built = [];

    public static CarModel Of(CarSkin skin, PlayerTone tone) =>
        built.TryGetValue((skin, tone), out var model) ? model : built[(skin, tone)] = Build(skin, tone);

    static CarModel Build(CarSkin skin, PlayerTone tone) => skin switch
    {
        CarSkin.ATV => Quad(tone),
        CarSkin.RACE_CAR => Racer(tone),
        CarSkin.TRACTOR => Tractor(tone),
        CarSkin.COVERED_JEEP => CoveredJeep(tone),
        CarSkin.JEEP => Jeep(tone),
        CarSkin.TRUCK => Truck(tone),
        CarSkin.AMBULANCE => Ambulance(tone),
        CarSkin.POLICE_CAR => Police(tone),
        CarSkin.BULLDOZER => Bulldozer(),
        _ => Beetle(tone),
    };

    static CarModel Beetle(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Main, 1.06f, 0.36f, 2.06f, 0.18f, new(0, 0.38f, 0));
        mesh.Add(ball, tone.Main, new(0, 0.5f, 0.6f), new(0.86f, 0.44f, 0.9f)).Add(ball, tone.Main, new(0, 0.5f, -0.62f), new(0.9f, 0.46f, 0.84f));
        Box(mesh, glass, 0.9f, 0.46f, 1.06f, 0.2f, new(0, 0.72f, -0.08f));
        Box(mesh, tone.Main, 0.84f, 0.14f, 0.76f, 0.07f, new(0, 0.94f, -0.12f));
        foreach (float x in sides) foreach (float z in axles) mesh.Add(bead, tone.Main, new(x, 0.4f, z), new(0.34f, 0.42f, 0.72f));
        return Finish(mesh, new(0.3f, 0.6f, 0.92f), 1.02f, tone, new(0, 1.015f, -0.12f), 0.29f);
    }

    static CarModel Racer(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Main, 0.56f, 0.34f, 2.2f, 0.16f, new(0, 0.4f, 0.05f));
        Box(mesh, tone.Dark, 0.86f, 0.26f, 0.9f, 0.12f, new(0, 0.34f, -0.15f));
        Box(mesh, SKColors.White, 0.16f, 0.04f, 2, 0.02f, new(0, 0.57f, 0.05f));
        Box(mesh, tone.Main, 1.14f, 0.08f, 0.3f, 0.04f, new(0, 0.24f, 1.06f));
        Box(mesh, tone.Main, 1.2f, 0.09f, 0.52f, 0.04f, new(0, 0.8f, -0.98f));
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 0.4f]) Box(mesh, tone.Dark, 0.06f, 0.4f, 0.3f, 0.02f, new(x, 0.6f, -0.96f));
        mesh.Add(bead, glass, new(0, 0.55f, -0.02f), new(0.46f, 0.2f, 0.6f));
        mesh.Add(bead, SKColors.White, new(0, 0.74f, -0.1f), new(0.4f)).Add(bead, glass, new(0, 0.75f, 0), new(0.34f, 0.2f, 0.28f));
        return Finish(mesh, new(0.16f, 0.54f, 0.9f), 0.95f, tone, new(0, 0.855f, -0.98f), 0.23f) with { Track = 1.1f, WheelWidth = 0.32f };
    }

    static CarModel Truck(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Dark, 1, 0.2f, 2.2f, 0.08f, new(0, 0.3f, 0));
        Box(mesh, tone.Main, 1.06f, 0.62f, 0.84f, 0.2f, new(0, 0.62f, 0.68f));
        Box(mesh, glass, 0.94f, 0.3f, 0.5f, 0.12f, new(0, 0.86f, 0.78f));
        Box(mesh, tone.Main, 0.96f, 0.14f, 0.5f, 0.07f, new(0, 1, 0.58f));
        Box(mesh, cream, 1.16f, 0.86f, 1.4f, 0.1f, new(0, 0.82f, -0.44f));
        foreach (float x in sides) Box(mesh, tone.Main, 0.12f, 0.06f, 1.36f, 0.03f, new(x, 1.25f, -0.44f));
        return Finish(mesh, new(0.3f, 1.02f, 0.94f), 1.3f, tone, new(0, 1.26f, -0.44f), 0.4f, tone.Main);
    }

    static CarModel Jeep(PlayerTone tone)
    {
        var mesh = OffRoad(tone);
        Box(mesh, black, 0.78f, 0.1f, 1.06f, 0.05f, new(0, 0.7f, -0.36f));
        foreach (float x in (ReadOnlySpan<float>)[-0.21f, 0.21f])
        {
            Box(mesh, Tint(0xE2BC86), 0.34f, 0.16f, 0.34f, 0.08f, new(x, 0.8f, -0.02f));
            Box(mesh, Tint(0xE2BC86), 0.34f, 0.34f, 0.12f, 0.05f, new(x, 0.9f, -0.22f));
        }
        Box(mesh, chrome, 1, 0.09f, 0.09f, 0.04f, new(0, 1.12f, -0.34f));
        foreach (float x in sides) Box(mesh, chrome, 0.09f, 0.5f, 0.09f, 0.04f, new(x * 0.94f, 0.9f, -0.34f));
        Box(mesh, tone.Main, 0.8f, 0.12f, 0.56f, 0.05f, new(0, 0.8f, -0.66f));
        return Finish(mesh, new(0.3f, 0.66f, 0.96f), 1.15f, tone, new(0, 0.87f, -0.66f), 0.22f);
    }

    static CarModel CoveredJeep(PlayerTone tone)
    {
        var mesh = OffRoad(tone);
        Box(mesh, Tint(0xFFEFD3), 1.04f, 0.56f, 1.24f, 0.16f, new(0, 0.82f, -0.38f));
        for (int i = 0; i < 3; i++) Box(mesh, Tint(0xE2BC86), 1.07f, 0.58f, 0.08f, 0.04f, new(0, 0.83f, -0.9f + i * 0.52f));
        return Finish(mesh, new(0.3f, 0.66f, 0.96f), 1.15f, tone, new(0, 1.125f, -0.38f), 0.36f, tone.Main);
    }

    /// <summary>What both jeeps are built on.</summary>
    static Mesh OffRoad(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Main, 1.04f, 0.42f, 2.06f, 0.1f, new(0, 0.46f, 0));
        Box(mesh, glass, 0.94f, 0.4f, 0.16f, 0.06f, new(0, 0.8f, 0.32f));
        foreach (float x in sides) foreach (float z in axles) Box(mesh, tone.Dark, 0.3f, 0.12f, 0.68f, 0.05f, new(x, 0.56f, z));
        return mesh.Add(Forms.Ring(0.17f, 0.09f, 16, 8), Tint(0x2B2238), new(0, 0.62f, -1.08f));
    }

    static CarModel Quad(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, black, 0.44f, 0.3f, 1.7f, 0.1f, new(0, 0.42f, 0));
        foreach (float z in (ReadOnlySpan<float>)[-0.66f, 0.66f])
        {
            Box(mesh, tone.Main, 1.16f, 0.16f, 0.74f, 0.08f, new(0, 0.66f, z));
            Box(mesh, tone.Dark, 0.62f, 0.05f, 0.44f, 0.02f, new(0, 0.75f, z));
        }
        Box(mesh, tone.Main, 0.5f, 0.34f, 0.6f, 0.15f, new(0, 0.68f, 0.26f));
        Box(mesh, cream, 0.44f, 0.2f, 0.78f, 0.1f, new(0, 0.78f, -0.34f));
        Box(mesh, black, 0.96f, 0.08f, 0.08f, 0.04f, new(0, 1, 0.34f));
        foreach (float x in (ReadOnlySpan<float>)[-0.46f, 0.46f]) mesh.Add(bead, tone.Light, new(x, 1, 0.34f), new(0.18f, 0.14f, 0.14f));
        return Finish(mesh, new(0.2f, 0.78f, 0.8f), 1.05f, tone, new(0, 0.885f, -0.36f),
            0.21f, tone.Main) with { WheelSize = 0.7f, WheelWidth = 0.34f, Track = 1.12f * scale };
    }

    static CarModel Tractor(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Main, 0.56f, 0.46f, 1.24f, 0.12f, new(0, 0.6f, 0.48f));
        for (int i = 0; i < 3; i++) Box(mesh, tone.Dark, 0.4f, 0.04f, 0.08f, 0.01f, new(0, 0.83f, 0.26f + i * 0.2f));
        Box(mesh, glass, 0.7f, 0.6f, 0.7f, 0.1f, new(0, 0.86f, -0.44f));
        Box(mesh, cream, 0.84f, 0.12f, 0.84f, 0.06f, new(0, 1.2f, -0.44f));
        foreach (float x in (ReadOnlySpan<float>)[-0.53f, 0.53f]) Box(mesh, tone.Main, 0.4f, 0.12f, 0.9f, 0.06f, new(x, 0.96f, -0.5f));
        mesh.Add(Forms.Turned(10, new(0.07f, 0), new(0.07f, 0.44f), new(0.1f, 0.46f), new(0, 0.5f)), black, new(0.16f, 0.8f, 0.86f));
        // Behind the wheels, for the lamps.
        Box(mesh, black, 0.34f, 0.16f, 0.4f, 0.05f, new(0, 0.46f, -0.84f));
        Box(mesh, tone.Dark, 0.94f, 0.2f, 0.12f, 0.05f, new(0, 0.46f, -0.98f));
        return Finish(mesh, new(0.2f, 0.84f, 0.98f), 1.27f, tone,
            new(0, 1.27f, -0.44f), 0.3f, tone.Main) with { Axles = (-0.55f, 0.74f), WheelSize = 0.74f, WheelWidth = 0.3f };
    }

    static CarModel Ambulance(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, cream, 1.08f, 0.52f, 2.2f, 0.14f, new(0, 0.5f, 0));
        Box(mesh, glass, 0.98f, 0.34f, 0.5f, 0.12f, new(0, 0.8f, 0.56f));
        Box(mesh, cream, 1.04f, 0.5f, 1.5f, 0.12f, new(0, 0.88f, -0.32f));
        foreach (float x in sides) Box(mesh, tone.Main, 0.1f, 0.16f, 2.08f, 0.05f, new(x * 1.04f, 0.56f, 0));
        Box(mesh, tone.Main, 1.06f, 0.08f, 0.2f, 0.04f, new(0, 1.12f, -0.98f));
        Lamps(mesh, lamp, Tint(0x5AB0FF), new(0, 1.17f, 0.28f));
        return Finish(mesh, new(0.3f, 0.74f, 0.96f), 1.22f, tone, new(0, 1.14f, -0.4f), 0.38f, tone.Main);
    }

    static CarModel Police(PlayerTone tone)
    {
        var mesh = new Mesh();
        Box(mesh, tone.Main, 1.06f, 0.42f, 2.14f, 0.16f, new(0, 0.44f, 0));
        Box(mesh, cream, 1.09f, 0.24f, 0.86f, 0.08f, new(0, 0.5f, -0.08f));
        Box(mesh, glass, 0.92f, 0.44f, 1.16f, 0.18f, new(0, 0.76f, -0.1f));
        Box(mesh, cream, 0.86f, 0.14f, 0.8f, 0.06f, new(0, 0.96f, -0.14f));
        Lamps(mesh, lamp, Tint(0x3D7BFF), new(0, 1.06f, 0.14f));
        return Finish(mesh, new(0.3f, 0.66f, 0.96f), 1.1f, tone, new(0, 1.04f, -0.24f), 0.24f, tone.Main);
    }

    static void Lamps(Mesh mesh, SKColor left, SKColor right, Vector3 at)
    {
        Box(mesh, left, 0.36f, 0.12f, 0.2f, 0.05f, at - new Vector3(0.2f, 0, 0));
        Box(mesh, right, 0.36f, 0.12f, 0.2f, 0.05f, at + new Vector3(0.2f, 0, 0));
    }

    /// <summary>Keeps its own colour, whatever it belongs to; its blade pushes boxes.</summary>
    static CarModel Bulldozer()
    {
        SKColor orange = Tint(0xFF8A2A), dark = Tint(0xC95A10);
        var mesh = new Mesh();
        foreach (float x in (ReadOnlySpan<float>)[-0.46f, 0.46f])
        {
            Box(mesh, black, 0.3f, 0.46f, 1.9f, 0.2f, new(x, 0.26f, -0.12f));
            for (int i = 0; i < 8; i++) Box(mesh, Tint(0x5A5072), 0.32f, 0.04f, 0.1f, 0, new(x, 0.5f, -0.86f + i * 0.21f));
        }
        Box(mesh, orange, 0.62f, 0.44f, 1.7f, 0.1f, new(0, 0.6f, -0.1f));
        Box(mesh, glass, 0.64f, 0.5f, 0.62f, 0.08f, new(0, 0.92f, -0.34f));
        Box(mesh, Tint(0xFFC53D), 0.76f, 0.12f, 0.76f, 0.06f, new(0, 1.2f, -0.34f));
        for (int i = 0; i < 3; i++) Box(mesh, black, 0.12f, 0.02f, 0.7f, 0, new(-0.22f + i * 0.22f, 1.262f, -0.34f));
        foreach (float x in (ReadOnlySpan<float>)[-0.34f, 0.34f]) Box(mesh, dark, 0.1f, 0.1f, 0.7f, 0.04f, new(x, 0.46f, 0.76f));
        Box(mesh, chrome, 1.24f, 0.52f, 0.12f, 0.05f, new(0, 0.34f, 1.08f));
        Box(mesh, Tint(0xFFC53D), 1.26f, 0.1f, 0.16f, 0.04f, new(0, 0.1f, 1.1f));
        return Finish(mesh, new(0.2f, 0.84f, 0.66f), 1.28f) with { WheelSize = 0.02f, WheelWidth = 0.02f, Track = 0.4f };
    }

    /// <summary>Eyes in front, red lamps behind, and the sign.</summary>
    static CarModel Finish(Mesh mesh, Vector3 eyes, float height, PlayerTone? tone = null, Vector3 roof = default, float size = 0, SKColor? paint = null)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            mesh.Add(bead, SKColors.White, eyes with { X = side * eyes.X }, new(0.3f, 0.32f, 0.3f))
                .Add(dot, glass, new(side * eyes.X * 0.93f, eyes.Y + 0.115f, eyes.Z + 0.04f), new(0.15f, 0.12f, 0.17f));
            if (tone is not null) mesh.Add(dot, lamp, new(side * 0.36f, 0.46f, -1.04f), new(0.2f, 0.14f, 0.1f));
        }
        if (tone is not null)
        {
            Box(mesh, chrome, 0.9f, 0.12f, 0.12f, 0.05f, new(0, 0.28f, 1.06f));
            Signs.Paint(mesh, tone.Sign, roof, size, paint ?? SKColors.White);
        }
        return new(new Mesh().Add(mesh, Matrix4x4.CreateScale(scale)), height * scale, Axles: (axles[0] * scale, axles[1] * scale));
    }

    static SKColor Tint(uint rgb) => Palette.Of(rgb);

    static void Box(Mesh mesh, SKColor colour, float width, float height, float depth, float rounding, Vector3 at) =>
        mesh.Add(Forms.Box(width, height, depth, rounding, rounding > 0.1f ? 2 : 1), colour, at);
}
