namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>Plum bricks under a pale coping.</summary>
static class Wall
{
    static readonly Mesh cap = Forms.Block(0.47f, 0.16f, 0.47f, 0.05f),
        half = Forms.Block(0.22f, 0.16f, 0.47f, 0.05f), brick = Forms.Block(0.46f, 0.2f, 0.1f, 0.03f);

    public static void Build(Mesh mesh, Vector3 corner, int width, int depth)
    {
        for (int row = 0; row < 2; row++) Course(mesh, brick, brick, corner + new Vector3(0, 0.14f + row * 0.28f, 0), width, row == 0, 0xB07BD4);
        Top(mesh, corner, width, depth);
    }

    /// <summary>Without the bricks of its front.</summary>
    public static void Top(Mesh mesh, Vector3 corner, int width, int depth)
    {
        for (int row = 0; row < depth * 2; row++)
            Course(mesh, cap, half, corner + new Vector3(0, 0.7f, row * 0.5f + 0.25f), width, row % 2 == 1, row % 2 == 0 ? 0xC08FE0u : 0xB07BD4u);
        mesh.Add(Forms.Block(width, 0.8f, depth, 0), Of(0x6E3D96), corner + new Vector3(width / 2f, 0, depth / 2f));
    }

    /// <summary>Stones side by side; every second course begins and ends with half a stone.</summary>
    static void Course(Mesh mesh, Mesh whole, Mesh half, Vector3 at, int width, bool isShifted, uint colour)
    {
        for (int i = 0; i < width * 2 - (isShifted ? 1 : 0); i++) mesh.Add(whole, Of(colour), at + new Vector3(i * 0.5f + (isShifted ? 0.5f : 0.25f), 0, 0));
        if (!isShifted) return;
        var size = half == whole ? new Vector3(0.47f, 1, 1) : Vector3.One;
        foreach (float x in (ReadOnlySpan<float>)[0.125f, width - 0.125f]) mesh.Add(half, Of(colour), at + new Vector3(x, 0, 0), size);
    }
}
