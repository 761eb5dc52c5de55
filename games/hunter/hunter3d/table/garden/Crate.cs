namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>Wooden crates with framed lids; a heap of four carries a fifth.</summary>
static class Crate
{
    static readonly Mesh box = Forms.Block(0.9f, 0.72f, 0.9f, 0.02f),
        plank = Forms.Block(0.94f, 0.1f, 0.17f, 0.03f), brace = Forms.Block(0.9f, 0.06f, 0.15f, 0.02f);
    static readonly Mesh one = Make();

    public static void Build(Mesh mesh, Vector3 corner, int width, int depth)
    {
        if (width * depth == 4)
            mesh.Add(one, SKColors.White, corner + new Vector3(1, 0.78f, 1.05f), new(0.8f, 0.6f, 0.8f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, 0.35f));
        for (int x = 0; x < width; x++)
            for (int z = 0; z < depth; z++) mesh.Add(one, SKColors.White, corner + new Vector3(x + 0.5f, 0, z + 0.5f));
    }

    static Mesh Make()
    {
        SKColor wood = Of(0xE8A964), pale = Of(0xF2BC7C);
        var mesh = new Mesh();
        var across = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        foreach (float side in (ReadOnlySpan<float>)[-0.39f, 0.39f])
        {
            mesh.Add(plank, wood, new(side, 0.7f, 0), turn: across);
            mesh.Add(plank, pale, new(0, 0.7f, side));
            mesh.Add(plank, wood, new(0, side > 0 ? 0.5f : 0.08f, -0.39f));
        }
        mesh.Add(brace, wood, new(0, 0.7f, 0), turn: Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI / 4));
        return mesh.Add(box, Of(0xA65C2C), default);
    }
}
