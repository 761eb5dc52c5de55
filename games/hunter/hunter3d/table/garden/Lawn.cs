namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>What lies beyond the walls: grass that fades into the dusk, round trees, flowers, and a path to the lit gate.</summary>
sealed class Lawn(LevelController level)
{
    /// <summary>As far as the widest window sees; and as far as one of the canvas's size does.</summary>
    const int beside = 18, behind = 9, near = 3;
    const float seenAcross = 7.5f, seenBefore = 12, seenBeyond = 14;

    public static readonly SKColor Dusk = Of(0x1F5A55);

    static readonly Mesh crown = Forms.Ball(2), tip = Forms.Ball(1), trunk = Forms.Turned(8, new(0.14f, 0), new(0.1f, 0.8f));
    static readonly Mesh stone = Forms.Turned(12, new(0.34f, 0), new(0.3f, 0.05f), new(0, 0.06f)), flower = Forms.Turned(5, new(0.11f, 0), new(0, 0.035f));
    static readonly SKColor[] petals = [Of(0xFFFFFF), Of(0xFF9FC0), Of(0xFFD84D), Of(0xC9A0FF)];

    readonly Random luck = new(5);
    readonly Vector2 low = new(-level.Width / 2, -level.Height / 2), high = new(level.Width - level.Width / 2, level.Height - level.Height / 2);

    /// <param name="sides">takes what only wide windows show</param>
    /// <param name="ends">takes what only tall windows show</param>
    public void Build(Mesh ground, Mesh standing, Mesh sides, Mesh ends, float gate)
    {
        for (int i = 0; i < 9; i++)
            ground.Add(stone, Of(0xE8D2AC), new(gate + 0.14f * MathF.Sin(i * 2), 0, low.Y - 0.45f - i * 0.74f), new(1 + luck.NextSingle() * 0.2f, 1, 1));
        for (int x = -beside; x < high.X - low.X + beside; x += 2)
            for (int z = -behind; z < high.Y - low.Y + behind; z += 2)
            {
                var at = new Vector2(low.X + x, low.Y + z) + new Vector2(luck.NextSingle(), luck.NextSingle()) * 1.4f;
                float away = Away(at);
                if (away < 0.8f || MathF.Abs(at.X - gate) < 1.3f && at.Y < 0) continue;
                var far = IsBeyond(at) ? ends : IsBeside(at) ? sides : null;
                if (away > 1.5f && luck.Next(3) > 0) Tree(far ?? standing, away > 5 ? tip : crown, new(at.X, 0, at.Y), 0.6f + luck.NextSingle() * 0.5f);
                else Flowers(far ?? ground, at);
            }
        Grass(ground, -near, (int)(high.X - low.X) + near);
        Grass(sides, -beside, -near);
        Grass(sides, (int)(high.X - low.X) + near, (int)(high.X - low.X) + beside);
    }

    // A small garden lies in the middle of the picture; in a large one the picture moves as far as its walls.
    bool IsBeside(Vector2 at) => at.X < MathF.Min(0, low.X + 5) - seenAcross || at.X > MathF.Max(0, high.X - 5) + seenAcross;
    bool IsBeyond(Vector2 at) => at.Y < MathF.Min(0, low.Y + 9) - seenBefore || at.Y > MathF.Max(0, high.Y - 9) + seenBeyond;

    /// <summary>How far outside the walls; below zero within them.</summary>
    float Away(Vector2 at) => MathF.Max(MathF.Max(low.X - at.X, at.X - high.X), MathF.Max(low.Y - at.Y, at.Y - high.Y));

    /// <summary>A small group of one colour.</summary>
    void Flowers(Mesh mesh, Vector2 at)
    {
        var colour = petals[luck.Next(petals.Length)];
        for (int i = 0; i < 5; i++) Flower(mesh, new(at.X + luck.NextSingle() * 0.9f, 0, at.Y + luck.NextSingle() * 0.5f), colour);
    }

    /// <summary>Brightest beside the walls, with a little luck in every patch.</summary>
    void Grass(Mesh mesh, int from, int to)
    {
        Vector3 bright = Mesh.Tint(Of(0x4FA85E)), dark = Mesh.Tint(Dusk);
        int across = to - from + 1;
        for (int z = -behind; z <= high.Y - low.Y + behind; z++)
            for (int x = from; x <= to; x++)
            {
                var at = low + new Vector2(x, z);
                float away = Away(at), patch = MathF.Abs(MathF.Sin(at.X * 12.9f + at.Y * 78.2f)) * 0.16f;
                int corner = mesh.Point(new(at.X, -0.02f, at.Y), Vector3.UnitY, Vector3.Lerp(bright, dark, Math.Clamp(away / 6 + patch, 0, 1)));
                if (x > from && z > -behind && away > -1) mesh.Quad(corner - across - 1, corner - 1, corner, corner - across);
            }
    }

    public static void Flower(Mesh mesh, Vector3 at, SKColor petals) =>
        mesh.Add(flower, Of(0xFFB81C), at + new Vector3(0, 0.035f, 0), new(0.45f)).Add(flower, petals, at);

    /// <param name="leaves">round ones near the garden, plain ones in the dusk</param>
    static void Tree(Mesh mesh, Mesh leaves, Vector3 at, float size)
    {
        mesh.Add(tip, Of(0x7CCB62), at + new Vector3(-0.18f, 1.62f, 0.16f) * size, new(0.55f * size));
        mesh.Add(leaves, Of(0x46A85C), at + new Vector3(-0.12f, 1.35f, 0.1f) * size, new(0.95f * size));
        mesh.Add(leaves, Of(0x2E8B57), at + new Vector3(0, 1, 0) * size, new(1.3f * size));
        mesh.Add(trunk, Of(0x8A4A22), at, new(size));
    }
}
