namespace Hunter;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Sight;
using static Zolo.Look.Palette;

/// <summary>The ground that a guard sees: it ends at walls. Each mood is darker than the one before, so that they differ in grey too.</summary>
sealed class FeildOfView
{
    const float height = 0.03f;

    readonly Space space;
    readonly LevelController level;
    readonly Enemy enemy;
    readonly Solid area, edge;
    readonly SightCone cone;
    readonly List<Vector3> outline = [];
    int drawn;

    public FeildOfView(Space space, LevelController level, Enemy enemy)
    {
        (this.space, this.level, this.enemy) = (space, level, enemy);
        area = space.Add(new Solid(new Mesh(), default) { CastsShadow = false });
        edge = space.Add(new Solid(new Mesh(), default) { CastsShadow = false });
        cone = new(ViewCast) { meshResolution = 0.3f, edgeResolveIterations = 6, edgeDistanceThreshold = 0.5f };
    }

    public bool Visible { set => area.Visible = edge.Visible = value; }

    ViewCastInfo ViewCast(float globalAngle)
    {
        var way = DirFromAngle(globalAngle, angleIsGlobal: true);
        float reach = enemy.data.sightRange, seen = level.See(enemy.Position, way, reach);
        return new(seen < reach, enemy.Position + way * seen + new Vector3(0, height, 0), seen, globalAngle);
    }

    /// <param name="angleIsGlobal">else it is counted from where the guard looks</param>
    public Vector3 DirFromAngle(float angleInDegrees, bool angleIsGlobal) => Headings.Way(angleIsGlobal ? angleInDegrees : enemy.Heading + angleInDegrees);

    public void DrawFieldOfView(Mood mood)
    {
        cone.Trace(enemy.Heading, enemy.data.viewAngle);
        outline.Clear();
        outline.Add(enemy.Position with { Y = height });
        foreach (var point in cone.Points)
            if (Vector3.DistanceSquared(point, outline[^1]) > 0.0004f) outline.Add(point);

        // The same once more would be a new mesh, and the picture could not rest.
        var look = new HashCode();
        look.Add(mood);
        foreach (var point in outline) look.Add(point);
        if (drawn == (drawn = look.ToHashCode())) return;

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
}
