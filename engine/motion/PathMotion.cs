namespace Zolo.Engine;

using System.Numerics;

/// <summary>A way through points: straight from one to the next, or a smooth curve through all of them.</summary>
public sealed class Route
{
    readonly Vector2[] points;
    readonly bool curved;
    readonly float[] lengths;   // up to each sample

    const int samplesPerPart = 16;

    public Route(IEnumerable<Vector2> points, bool curved = false)
    {
        this.points = points.ToArray();
        this.curved = curved;
        if (this.points.Length == 0) throw new ArgumentException("A route needs a point.");
        lengths = new float[Math.Max(1, (this.points.Length - 1) * samplesPerPart + 1)];
        for (int i = 1; i < lengths.Length; i++) lengths[i] = lengths[i - 1] + Vector2.Distance(Raw(i - 1), Raw(i));
    }

    public float Length => lengths[^1];

    Vector2 Raw(int sample) => Raw(sample / samplesPerPart, sample % samplesPerPart / (float)samplesPerPart);

    Vector2 Raw(int part, float t)
    {
        if (part >= points.Length - 1) return points[^1];
        Vector2 a = points[part], b = points[part + 1];
        if (!curved) return Vector2.Lerp(a, b, t);
        // Catmull-Rom: the curve leaves each point parallel to the line between its neighbours.
        Vector2 before = points[Math.Max(0, part - 1)], after = points[Math.Min(points.Length - 1, part + 2)];
        return 0.5f * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * t * t + (3 * a - before - 3 * b + after) * t * t * t);
    }

    /// <summary>The place after a part of the way, 0 to 1, at even speed.</summary>
    public Vector2 At(float part)
    {
        float way = Math.Clamp(part, 0, 1) * Length;
        int sample = Array.BinarySearch(lengths, way);
        if (sample >= 0) return Raw(sample);
        sample = ~sample;
        if (sample >= lengths.Length) return points[^1];
        float step = lengths[sample] - lengths[sample - 1];
        return Vector2.Lerp(Raw(sample - 1), Raw(sample), step > 0 ? (way - lengths[sample - 1]) / step : 0);
    }

    /// <summary>Degrees clockwise in which the way points there.</summary>
    public float Direction(float part, float ahead = 0.01f)
    {
        var way = At(Math.Min(1, part + ahead)) - At(Math.Min(part, 1 - ahead));
        return MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}

public static class PathMotion
{
    /// <summary>Follows a route; with a look-ahead above 0 the node also turns towards the point that far ahead.</summary>
    public static Tween Follow(this Node node, Route route, double seconds, float lookAhead = 0) =>
        new Tween(node, seconds, null, t =>
        {
            node.Position = route.At(t);
            if (lookAhead > 0) node.Rotation = route.Direction(t, lookAhead);
        }).Ease(Ease.Linear).Changes(lookAhead > 0 ? Changed.Place | Changed.Turn : Changed.Place);
}
