namespace Hunter;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>The ground that a guard sees: it ends at walls. Each mood is darker than the one before, so that they differ in grey too.</summary>
sealed class FeildOfView
{
    const float height = 0.03f;

    readonly Space space;
    readonly LevelController level;
    readonly Enemy enemy;
    readonly Solid area, edge;
    readonly List<Vector3> outline = [];

    public FeildOfView(Space space, LevelController level, Enemy enemy)
    {
        (this.space, this.level, this.enemy) = (space, level, enemy);
        area = space.Add(new Solid(new Mesh(), default) { CastsShadow = false });
        edge = space.Add(new Solid(new Mesh(), default) { CastsShadow = false });
    }

    /// <summary>Rays for each degree.</summary>
    public float meshResolution { get; init; } = 0.3f;
    public int edgeResolveIterations { get; init; } = 6;
    public float edgeDstThreshold { get; init; } = 0.5f;

    public bool Visible { set => area.Visible = edge.Visible = value; }

    readonly record struct ViewCastInfo(bool hit, Vector3 point, float dst, float angle);

    public void DrawFieldOfView(Mood mood)
    {
        Find();
        var (main, pale) = mood switch { Mood.Calm => (0xFFB81Cu, 0xFFE27Au), Mood.Searching => (0xFF7A1Au, 0xFFB070u), _ => (0xF0203Eu, 0xFF8A86u) };
        area.Material = new(SKColors.White.WithAlpha(175), Glow: 0.15f);
        edge.Material = new(Of(main).WithAlpha(230));
        Vector3 near = Mesh.Tint(Of(main)), far = Mesh.Tint(Of(pale));
        area.Mesh.Clear();
        foreach (var point in outline)
            area.Mesh.Point(point, Vector3.UnitY, Vector3.Lerp(near, far, Vector3.Distance(point, outline[0]) / enemy.data.sightRange));
        for (int i = 2; i < outline.Count; i++) area.Mesh.Triangle(0, i - 1, i);
        edge.Mesh.Clear();
        edge.Mesh.Ribbon(CollectionsMarshal.AsSpan(outline), 0.05f, SKColors.White, closed: true);
    }

    public void Remove()
    {
        space.Remove(area);
        space.Remove(edge);
    }

    void Find()
    {
        outline.Clear();
        outline.Add(enemy.Position with { Y = height });
        int rays = Math.Max(1, (int)MathF.Round(enemy.data.viewAngle * meshResolution));
        ViewCastInfo last = default;
        for (int i = 0; i <= rays; i++)
        {
            var next = ViewCast(enemy.Heading + enemy.data.viewAngle * (i / (float)rays - 0.5f));
            if (i > 0 && (last.hit != next.hit || next.hit && MathF.Abs(last.dst - next.dst) > edgeDstThreshold)) FindEdge(last, next);
            outline.Add(next.point);
            last = next;
        }
    }

    ViewCastInfo ViewCast(float globalAngle)
    {
        var way = Headings.Way(globalAngle);
        float reach = enemy.data.sightRange, seen = level.See(enemy.Position, way, reach);
        return new(seen < reach, outline[0] + way * seen, seen, globalAngle);
    }

    void FindEdge(ViewCastInfo minViewCast, ViewCastInfo maxViewCast)
    {
        float low = minViewCast.angle, high = maxViewCast.angle;
        Vector3? pointA = null, pointB = null;
        for (int i = 0; i < edgeResolveIterations; i++)
        {
            var middle = ViewCast((low + high) / 2);
            if (middle.hit == minViewCast.hit && MathF.Abs(minViewCast.dst - middle.dst) <= edgeDstThreshold) (low, pointA) = (middle.angle, middle.point);
            else (high, pointB) = (middle.angle, middle.point);
        }
        if (pointA is { } a) outline.Add(a);
        if (pointB is { } b) outline.Add(b);
    }
}
