namespace Zolo.Sight;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>The outline of a view cone: evenly spread rays, and a closer search wherever one passes the edge of an obstacle.</summary>
/// <param name="viewCast">casts one ray at a heading in degrees</param>
public sealed class SightCone(Func<float, ViewCastInfo> viewCast)
{
    readonly List<Vector3> points = [];

    /// <summary>Rays for each degree.</summary>
    public float meshResolution { get; set; } = 10;

    /// <summary>How often the search for an edge halves the gap.</summary>
    public int edgeResolveIterations { get; set; } = 5;

    /// <summary>Two obstacles this far apart, one behind the other, have an edge between them.</summary>
    public float edgeDistanceThreshold { get; set; } = 1;

    /// <summary>The rim as last traced, without the eye. Valid until the next trace.</summary>
    public ReadOnlySpan<Vector3> Points => CollectionsMarshal.AsSpan(points);

    /// <param name="heading">the middle of the cone, in degrees</param>
    /// <param name="viewAngle">from side to side</param>
    public void Trace(float heading, float viewAngle)
    {
        points.Clear();
        int steps = Math.Max(1, (int)MathF.Round(viewAngle * meshResolution));
        float first = heading - viewAngle / 2, step = viewAngle / steps;
        ViewCastInfo last = default;
        for (int i = 0; i <= steps; i++)
        {
            var cast = viewCast(first + step * i);
            if (i > 0 && (last.hit != cast.hit || cast.hit && !AreClose(last, cast)))
            {
                var edge = FindEdge(last, cast);
                if (edge.pointA != default) points.Add(edge.pointA);
                if (edge.pointB != default) points.Add(edge.pointB);
            }
            points.Add(cast.point);
            last = cast;
        }
    }

    /// <summary>Halves the gap between two rays; whatever resembles the first one lies on its side of the edge.</summary>
    public EdgeInfo FindEdge(ViewCastInfo minViewCast, ViewCastInfo maxViewCast)
    {
        float min = minViewCast.angle, max = maxViewCast.angle;
        Vector3 pointA = default, pointB = default;
        for (int i = 0; i < edgeResolveIterations; i++)
        {
            var cast = viewCast((min + max) / 2);
            if (cast.hit == minViewCast.hit && AreClose(minViewCast, cast)) (min, pointA) = (cast.angle, cast.point);
            else (max, pointB) = (cast.angle, cast.point);
        }
        return new(pointA, pointB);
    }

    bool AreClose(ViewCastInfo one, ViewCastInfo other) => MathF.Abs(one.dst - other.dst) <= edgeDistanceThreshold;
}
