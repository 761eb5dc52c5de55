namespace Hunter;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>Clipped leaves with a few flowers.</summary>
static class Hedge
{
    const float leaf = 1 / 3f;

    static readonly Mesh tuft = Forms.Turned(8, new(0.23f, -0.03f), new(0.18f, 0.11f), new(0.08f, 0.18f), new(0, 0.19f));
    static readonly SKColor[] greens = [Of(0x5CBF4E), Of(0x74CF5C), Of(0x49AE4C)];

    public static void Build(Mesh mesh, Vector3 corner, int width, int depth)
    {
        var luck = new Random((int)(corner.X * 31 + corner.Z));
        // The nearest row hangs on the side that one sees.
        for (int row = -1; row < depth * 3; row++)
            for (int i = 0; i < width * 3; i++)
            {
                var at = corner + (row < 0 ? new(i * leaf + 0.17f, 0.34f, 0.1f) : new Vector3(i * leaf + 0.17f, 0.6f, row * leaf + 0.17f));
                at += new Vector3(luck.NextSingle() - 0.5f, luck.NextSingle() * 0.5f, luck.NextSingle() - 0.5f) * 0.1f;
                mesh.Add(tuft, greens[luck.Next(3)], at, new(1 + luck.NextSingle() * 0.15f));
                if (row >= 0 && luck.Next(4) == 0) Lawn.Flower(mesh, at + new Vector3(0, 0.19f, -0.05f), SKColors.White);
            }
        mesh.Add(Forms.Block(width, 0.62f, depth, 0), Of(0x2F8A3E), corner + new Vector3(width / 2f, 0, depth / 2f));
    }
}
