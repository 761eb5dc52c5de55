namespace Hunter;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The way before the hunter: green dashes that run on a white band, with an arrow at its end.</summary>
sealed class Route(Space space)
{
    const float dash = 0.3f, gap = 0.22f, pace = 1.2f;

    static readonly SKColor green = Palette.Of(0x14A37F);

    readonly Solid line = space.Add(new Solid(new Mesh(), new(SKColors.White)) { CastsShadow = false });
    readonly List<Vector3> way = [];

    public void Show(IReadOnlyList<Vector3> points, float time)
    {
        line.Visible = points.Count > 1;
        if (!line.Visible) return;
        way.Clear();
        for (int i = 0; i < points.Count; i++)
            if (way.Count == 0 || Vector3.DistanceSquared(way[^1], points[i]) > 1e-4f) way.Add(points[i] with { Y = 0.008f });
        line.Visible = way.Count > 1;
        if (!line.Visible) return;

        var mesh = line.Mesh;
        mesh.Clear();
        mesh.Ribbon(CollectionsMarshal.AsSpan(way), 0.2f, SKColors.White);
        float length = 0;
        for (int i = 1; i < way.Count; i++) length += Vector3.Distance(way[i - 1], way[i]);
        // Counted from the end, so that they don't slide while he runs.
        Span<Vector3> part = stackalloc Vector3[3];
        for (float left = 0.3f + (1 - time * pace % 1) * (dash + gap); left + dash < length; left += dash + gap)
        {
            for (int i = 0; i < 3; i++) part[i] = At(length - left - dash * (1 - i / 2f)) with { Y = 0.014f };
            mesh.Ribbon(part, 0.11f, green);
        }
        Arrow(0.46f, 0.02f, SKColors.White);
        Arrow(0.31f, 0.026f, green);

        void Arrow(float size, float height, SKColor colour)
        {
            var onward = Vector3.Normalize(way[^1] - way[^2]) * size;
            var left = new Vector3(-onward.Z, 0, onward.X);
            var at = way[^1] + new Vector3(0, height, 0);
            int first = mesh.Corners.Count;
            mesh.Point(at + left - onward * 0.7f, Vector3.UnitY, Mesh.Tint(colour));
            mesh.Point(at + onward, Vector3.UnitY, Mesh.Tint(colour));
            mesh.Point(at - left - onward * 0.7f, Vector3.UnitY, Mesh.Tint(colour));
            mesh.Triangle(first, first + 1, first + 2);
        }
    }

    /// <summary>The point so far along the way.</summary>
    Vector3 At(float along)
    {
        for (int i = 1; i < way.Count; i++)
        {
            float length = Vector3.Distance(way[i - 1], way[i]);
            if (along <= length) return Vector3.Lerp(way[i - 1], way[i], MathF.Max(0, along / length));
            along -= length;
        }
        return way[^1];
    }
}
