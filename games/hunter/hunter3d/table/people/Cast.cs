namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>What a person is made of. Each piece hangs on its joint: the head sits on it, limbs hang below it.</summary>
sealed record Costume(Mesh Body, Mesh Head, Mesh Arm, Mesh Foot, Mesh? RightArm = null, Mesh? Tool = null, Mesh? Cape = null);

/// <summary>All who live here. Big heads and hats tell them apart from above.</summary>
static class Cast
{
    static readonly Mesh ball = Forms.Ball(3), bead = Forms.Ball(2), dot = Forms.Ball(1);
    static readonly Mesh robe = Forms.Turned(14, new(0.27f, 0.02f), new(0.25f, 0.16f), new(0.19f, 0.36f), new(0.1f, 0.48f), new(0, 0.5f));
    static readonly Mesh belt = Forms.Turned(14, new(0.27f, 0), new(0.26f, 0.07f), new(0.22f, 0.09f));
    static readonly Mesh gun = new Mesh()
        .Add(Forms.Box(0.08f, 0.09f, 0.34f), Of(0x8A4A22), new(0.08f, 0, -0.02f))
        .Add(Forms.Turned(12, new(0.045f, 0), new(0.045f, 0.16f), new(0.11f, 0.3f), new(0.07f, 0.28f), new(0, 0.2f)),
            Of(0xFFC12E), new(0.08f, 0.01f, 0.12f), turn: Back(-MathF.PI / 2));

    public static readonly Costume
        Hunter = new(Body(0x12806A, 0x5A3418), Hood(), Arm(0x17A283, 0x2A1033), Foot(0x6B3A1C), RightArm: Blade(Arm(0x17A283, 0x2A1033)), Cape: Cape()),
        Rifleman = new(Body(0xE0304C, 0x7A3D18), CrestedHelmet(), Arm(0xE0304C, 0xFFD0A4), Foot(0x5A2A3A), Tool: gun),
        Musketeer = new(Body(0x2C62D2, 0xF2C14E), FeatherHat(), Arm(0x3F78E6, 0x9A5E36), Foot(0x1D2F66), Tool: gun),
        Shieldman = new(Body(0x7C3BC4, 0x5A3418), HornedHelmet(), Arm(0x8E4FD8, 0xE8AC78), Foot(0x3A1A58), Tool: GunAndShield());

    static Mesh Body(uint cloth, uint leather) => new Mesh()
        .Add(robe, Of(cloth), default)
        .Add(belt, Of(leather), new(0, 0.12f, 0), new(1.02f, 1, 1.02f))
        .Add(dot, Of(0xFFD24A), new(0, 0.17f, 0.25f), new(0.1f, 0.09f, 0.06f));

    static Mesh Arm(uint cloth, uint hand) => new Mesh()
        .Add(dot, Of(cloth), new(0, -0.1f, 0), new(0.15f, 0.28f, 0.15f))
        .Add(dot, Of(hand), new(0, -0.24f, 0), new(0.15f));

    static Mesh Foot(uint leather) => new Mesh().Add(dot, Of(leather), new(0, -0.14f, 0.04f), new(0.18f, 0.16f, 0.28f));

    static Mesh Face(uint skin, uint cheek)
    {
        var mesh = new Mesh().Add(bead, Of(skin), new(0, 0.3f, 0), new(0.68f, 0.62f, 0.64f)).Add(dot, Of(cheek), new(0, 0.25f, 0.32f), new(0.11f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Add(dot, Of(0x271430), new(side * 0.13f, 0.32f, 0.285f), new(0.085f, 0.12f, 0.06f))
                .Add(dot, Of(0xFFFFFF), new(side * 0.13f + 0.02f, 0.35f, 0.315f), new(0.03f))
                .Add(dot, Of(cheek), new(side * 0.21f, 0.21f, 0.235f), new(0.1f, 0.07f, 0.05f));
        return mesh;
    }

    static Mesh CrestedHelmet()
    {
        var helmet = Forms.Turned(16, new(0.33f, 0), new(0.42f, 0.02f), new(0.42f, 0.06f),
            new(0.34f, 0.08f), new(0.31f, 0.17f), new(0.19f, 0.27f), new(0, 0.31f));
        return Crest(Face(0xFFD9B4, 0xF58E6E).Add(helmet, Of(0xFFC12E), new(0, 0.37f, -0.04f), turn: Back(0.35f)), 0xF0304C, new(0.16f, 0.26f, 0.2f));
    }

    static Mesh Crest(Mesh mesh, uint colour, Vector3 size)
    {
        for (int i = 0; i < 5; i++) mesh.Add(bead, Of(colour), new(0, 0.7f - (i - 1) * (i - 1) * 0.035f, 0.1f - i * 0.13f), size);
        return mesh;
    }

    static Mesh FeatherHat()
    {
        var hat = Forms.Turned(18, new(0.2f, -0.01f), new(0.52f, 0.03f), new(0.48f, 0.06f),
            new(0.26f, 0.06f), new(0.24f, 0.24f), new(0.14f, 0.31f), new(0, 0.32f));
        var mesh = Face(0xB0703F, 0x9A5030)
            .Add(hat, Of(0x2C62D2), new(0, 0.42f, -0.06f), turn: Back(0.42f))
            .Add(belt, Of(0xFFC531), new(0, 0.47f, -0.07f), new(1, 0.9f, 1), Back(0.42f))
            .Add(dot, Of(0xFFF6E5), new(0.3f, 0.62f, -0.16f), new(0.14f, 0.1f, 0.5f), Quaternion.CreateFromYawPitchRoll(-0.5f, 0.5f, 0.3f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Add(dot, Of(0x271430), new(side * 0.08f, 0.19f, 0.3f), new(0.18f, 0.06f, 0.07f), Quaternion.CreateFromYawPitchRoll(0, 0, -side * 0.3f));
        return mesh;
    }

    static Mesh HornedHelmet()
    {
        var horn = Forms.Turned(8, new(0.09f, 0), new(0.08f, 0.12f), new(0.045f, 0.26f), new(0, 0.36f));
        var mesh = Face(0xE8AC78, 0xC8683A)
            .Add(bead, Of(0xB5582A), new(0, 0.11f, 0.16f), new(0.5f, 0.34f, 0.36f))
            .Add(Forms.Turned(16, new(0.36f, 0), new(0.37f, 0.05f), new(0.32f, 0.17f), new(0.18f, 0.29f), new(0, 0.33f)),
                Of(0xC9C2E6), new(0, 0.36f, -0.03f), turn: Back(0.3f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Add(horn, Of(0xFFF1DC), new(side * 0.3f, 0.5f, -0.08f), turn: Quaternion.CreateFromYawPitchRoll(0, 0, -side * 0.85f));
        return Crest(mesh, 0xFFC12E, new(0.1f, 0.12f, 0.2f));
    }

    /// <summary>A dark face deep in the hood, with nothing but eyes.</summary>
    static Mesh Hood()
    {
        var mesh = new Mesh()
            .Add(ball, Of(0x17A283), new(0, 0.3f, -0.04f), new(0.74f, 0.72f, 0.7f))
            .Add(Forms.Turned(12, new(0.3f, 0), new(0.19f, 0.16f), new(0.06f, 0.31f), new(0, 0.33f)), Of(0x17A283), new(0, 0.42f, -0.16f), turn: Back(1.25f))
            .Add(bead, Of(0x0E6A58), new(0, 0.27f, 0.1f), new(0.58f, 0.54f, 0.52f))
            .Add(bead, Of(0x160A1E), new(0, 0.27f, 0.13f), new(0.5f, 0.46f, 0.5f))
            .Add(Forms.Turned(16, new(0.2f, 0), new(0.27f, 0.04f), new(0.25f, 0.1f), new(0.16f, 0.14f)), Of(0xE0304C), new(0, -0.08f, 0), turn: Back(-0.4f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Add(dot, Of(0xFFF2A8), new(side * 0.1f, 0.29f, 0.355f), new(0.1f, 0.13f, 0.06f))
                .Add(dot, Of(0x160A1E), new(side * 0.1f + 0.01f, 0.285f, 0.385f), new(0.04f, 0.07f, 0.03f));
        return mesh;
    }

    static Mesh Cape() => new Mesh()
        .Add(Forms.Turned(16, new(0.38f, -0.56f), new(0.4f, -0.52f), new(0.28f, -0.24f), new(0.14f, 0)), Of(0xD81F45), new(0, 0, -0.06f), new(1, 1, 0.45f));

    static Mesh Blade(Mesh arm) => arm.Add(dot, Of(0xE6E4F4), new(0, -0.48f, 0.06f), new(0.04f, 0.46f, 0.13f));

    static Mesh GunAndShield()
    {
        var middle = new Vector3(-0.16f, 0, 0.12f);
        return new Mesh()
            .Add(gun, Matrix4x4.CreateTranslation(0.1f, 0, 0))
            .Add(Forms.Turned(16, new(0.33f, 0.02f), new(0.27f, 0.07f)), Of(0xFFC12E), middle, turn: Back(-MathF.PI / 2))
            .Add(Forms.Turned(16, new(0.28f, 0.05f), new(0.1f, 0.1f)), Of(0xE0304C), middle, turn: Back(-MathF.PI / 2))
            .Add(dot, Of(0xFFE07A), middle + new Vector3(0, 0, 0.1f), new(0.18f, 0.18f, 0.1f));
    }

    static Quaternion Back(float lean) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, -lean);
}
