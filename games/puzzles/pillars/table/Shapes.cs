namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What the world is built of.</summary>
static class Shapes
{
    static readonly Mesh cap = Forms.Box(0.96f, 0.42f, 0.96f, 0.1f, 1);

    /// <summary>A soft cap on a shaft that is lost in the dark; its top lies at 0.</summary>
    public static readonly Mesh Pillar = Shaft(0.82f, 0.82f, new(0.5f)).Add(cap, Matrix4x4.CreateTranslation(0, -0.21f, 0));

    public static readonly Mesh Gem = Cut(Forms.Turned(8, new(0, -0.4f), new(0.36f, 0.08f), new(0.22f, 0.24f), new(0, 0.24f)));
    public static readonly Material GemLook = new(Palette.Of(0x6FC4FF), Gloss: 1, Glow: 0.5f);

    public static readonly Mesh Flat = Forms.Sheet();

    /// <summary>Three hoops round the ball: they show how it turns.</summary>
    public static Mesh Hoops(float radius)
    {
        var hoop = Forms.Ring(radius * 0.95f, 0.035f, 40, 6);
        return new Mesh().Add(hoop, Matrix4x4.Identity).Add(hoop, Matrix4x4.CreateRotationY(MathF.PI / 2)).Add(hoop, Matrix4x4.CreateRotationX(MathF.PI / 2));
    }

    /// <summary>Stones side by side on one block.</summary>
    public static Mesh Floor(int width, int depth)
    {
        var mesh = Shaft(width - 0.2f, depth - 0.2f, new(0.16f, 0.11f, 0.6f));
        for (int x = 0; x < width; x++)
            for (int z = 0; z < depth; z++)
                mesh.Add(cap, Matrix4x4.CreateTranslation(x - (width - 1) / 2f, -0.21f, z - (depth - 1) / 2f),
                    (x + z) % 2 == 0 ? Vector3.One : new(0.86f, 0.62f, 0.6f));
        return mesh;
    }

    /// <summary>Four sides that take on the colour of the night towards their foot.</summary>
    static Mesh Shaft(float width, float depth, Vector3 tint)
    {
        var mesh = new Mesh();
        for (int i = 0; i < 4; i++)
        {
            var turn = Matrix4x4.CreateRotationY(i * MathF.PI / 2);
            int first = mesh.Corners.Count;
            foreach (float y in (ReadOnlySpan<float>)[-0.3f, -9, -60])
                foreach (int x in (ReadOnlySpan<int>)[-1, 1])
                    mesh.Point(Vector3.Transform(new(x, 0, -1), turn) * new Vector3(width, 0, depth) / 2 + new Vector3(0, y, 0),
                        Vector3.Transform(-Vector3.UnitZ, turn), y < -1 ? new(0.022f, 0.01f, 0.24f) : tint);
            mesh.Quad(first + 2, first, first + 1, first + 3);
            mesh.Quad(first + 4, first + 2, first + 3, first + 5);
        }
        return mesh;
    }

    /// <summary>Each side gets a light of its own, as on a cut stone.</summary>
    static Mesh Cut(Mesh round)
    {
        var mesh = new Mesh();
        for (int i = 0; i < round.Triangles.Count; i += 3)
        {
            var (a, b, c) =
                (round.Corners[round.Triangles[i]].Position, round.Corners[round.Triangles[i + 1]].Position, round.Corners[round.Triangles[i + 2]].Position);
            var side = Vector3.Cross(b - a, c - a);
            if (side.LengthSquared() < 1e-9f) continue;   // at the tips
            side = Vector3.Normalize(side);
            mesh.Triangle(mesh.Point(a, side), mesh.Point(b, side), mesh.Point(c, side));
        }
        return mesh;
    }
}
