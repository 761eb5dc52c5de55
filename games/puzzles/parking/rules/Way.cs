namespace VuzoVuzovo;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>A smooth curve through the points of a line, asked by the part of its length. It can be laid anew without making anything.</summary>
public sealed class Way
{
    /// <summary>Straight pieces between two points.</summary>
    const int fineness = 10;
    /// <summary>Points nearer than that to the one before are no bend.</summary>
    const float least = 0.02f;

    readonly List<Vector3> places = [];
    readonly List<float> lengths = [];

    public float Length => lengths.Count > 0 ? lengths[^1] : 0;

    public void Lay(ReadOnlySpan<Vector3> points)
    {
        places.Clear();
        lengths.Clear();
        if (points.Length == 0) return;
        Add(points[0]);
        for (int i = 0; i < points.Length - 1; i++)
        {
            if (Vector3.DistanceSquared(places[^1], points[i + 1]) < least * least) continue;
            Vector3 a = points[Math.Max(0, i - 1)], b = points[i], c = points[i + 1], d = points[Math.Min(points.Length - 1, i + 2)];
            for (int cut = 1; cut < fineness; cut++) Add(Bend(a, b, c, d, cut / (float)fineness));
            Add(c);
        }
    }

    void Add(Vector3 place)
    {
        lengths.Add(places.Count == 0 ? 0 : Length + Vector3.Distance(places[^1], place));
        places.Add(place);
    }

    /// <summary>The place after a part of the way, 0 to 1.</summary>
    public Vector3 At(float part) => After(part * Length);

    public Vector3 After(float distance)
    {
        int at = IndexAfter(distance);
        if (at >= places.Count) return places[^1];
        if (at == 0) return places[0];
        return Vector3.Lerp(places[at - 1], places[at], (distance - lengths[at - 1]) / (lengths[at] - lengths[at - 1]));
    }

    /// <summary>The first place that lies at least so far along the way.</summary>
    int IndexAfter(float distance)
    {
        int at = lengths.BinarySearch(distance);
        if (at < 0) return ~at;
        while (at > 0 && lengths[at - 1] == distance) at--;
        return at;
    }

    /// <summary>The places from one distance to another.</summary>
    public ReadOnlySpan<Vector3> Part(float from, float to)
    {
        int first = IndexAfter(from), last = Math.Min(IndexAfter(to) + 1, places.Count);
        return first >= last ? default : CollectionsMarshal.AsSpan(places)[first..last];
    }

    /// <summary>Between two points, seen from their neighbours. However unevenly they lie, the curve makes no loops.</summary>
    static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
    {
        // Time runs with the root of the distance.
        float before = Time(a, b), here = Time(b, c), after = Time(c, d);
        Vector3 way = c - b, leave = way, arrive = way;
        if (before > 0) leave += here * ((b - a) / before - (c - a) / (before + here));
        if (after > 0) arrive += here * ((d - c) / after - (d - b) / (here + after));
        float square = t * t, cube = square * t;
        return b + way * (3 * square - 2 * cube) + leave * (cube - 2 * square + t) + arrive * (cube - square);

        static float Time(Vector3 a, Vector3 b) => MathF.Sqrt(Vector3.Distance(a, b));
    }
}
