namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>A round basin on a square of stone. It takes four cells.</summary>
static class Fountain
{
    static readonly Mesh foot = Forms.Block(1.98f, 0.26f, 1.98f, 0.05f);
    static readonly Mesh rim = Forms.Turned(20, new(0.9f, 0), new(0.94f, 0.4f), new(0.9f, 0.46f), new(0.76f, 0.46f), new(0.74f, 0.3f));
    static readonly Mesh water = Forms.Turned(20, new(0.78f, 0), new(0.42f, 0.012f), new(0, 0.02f));
    static readonly Mesh bowl = Forms.Turned(14, new(0.12f, 0), new(0.09f, 0.3f), new(0.34f, 0.46f), new(0.36f, 0.52f), new(0.28f, 0.52f), new(0.24f, 0.47f));

    public static void Build(Mesh mesh, Vector3 corner, int width, int depth)
    {
        var middle = corner + new Vector3(width / 2f, 0, depth / 2f);
        mesh.Add(water, Of(0xC4F3FF), middle + new Vector3(0, 0.82f, 0), new(0.36f, 1, 0.36f));
        mesh.Add(bowl, Of(0xEBD6FA), middle + new Vector3(0, 0.34f, 0));
        mesh.Add(water, Of(0x4CC3F0), middle + new Vector3(0, 0.56f, 0));
        mesh.Add(rim, Of(0xE2C8F6), middle + new Vector3(0, 0.18f, 0));
        mesh.Add(foot, Of(0xA27AC6), middle);
    }
}
