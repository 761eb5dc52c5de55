namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>The signs that go with the colours, painted flat on a mesh: nobody has to tell the colours apart.</summary>
static class Signs
{
    public const string Heart = "heart", Star = "star", Diamond = "diamond", Clover = "clover";

    public static void Paint(Mesh mesh, string sign, Vector3 at, float size, SKColor colour) => Fan(mesh, at, colour, 60, i =>
    {
        float turn = i * MathF.Tau / 60;
        var (sin, cos) = MathF.SinCos(turn);
        return size * sign switch
        {
            Heart => new Vector2(16 * sin * sin * sin, 13 * cos - 5 * MathF.Cos(2 * turn) - 2 * MathF.Cos(3 * turn) - MathF.Cos(4 * turn) + 2) / 16,
            Star => Vector2.Lerp(Point(i / 6), Point(i / 6 + 1), i % 6 / 6f),
            Diamond => new Vector2(sin * 0.8f, cos * 1.1f) / (MathF.Abs(sin) + MathF.Abs(cos)),
            Clover => new Vector2(sin, cos) * (i == 30 ? 1.1f : Leaf(MathF.IEEERemainder(turn, MathF.Tau / 3))),
            _ => new Vector2(sin, cos) * 0.8f,
        };

        // Every other point of a star lies farther in.
        static Vector2 Point(int i) => new Vector2(MathF.Sin(i * MathF.PI / 5), MathF.Cos(i * MathF.PI / 5)) * (i % 2 == 0 ? 1.15f : 0.56f);

        // From the middle to the rim of a round leaf that lies beside it.
        static float Leaf(float turn) => 0.52f * MathF.Cos(turn) + MathF.Sqrt(0.23f - MathF.Pow(0.52f * MathF.Sin(turn), 2));
    });

    /// <summary>A flat piece whose outline runs clockwise round its middle.</summary>
    public static void Fan(Mesh mesh, Vector3 middle, SKColor colour, int count, Func<int, Vector2> outline)
    {
        var tint = Mesh.Tint(colour);
        int first = mesh.Point(middle, Vector3.UnitY, tint);
        for (int i = 0; i < count; i++)
        {
            var flat = outline(i);
            mesh.Point(middle + new Vector3(flat.X, 0, flat.Y), Vector3.UnitY, tint);
            mesh.Triangle(first, first + 1 + i, first + 1 + (i + 1) % count);
        }
    }
}
