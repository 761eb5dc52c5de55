namespace VuzoVuzovo;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>A smooth curve through the points of a line, asked by the part of its length. It can be laid anew without making anything.</summary>
public sealed class Way
{
    /// <summary>Straight pieces between two points.</summary>
    const int fineness = 10;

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
            if (points[i] == points[i + 1]) continue;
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

    static Vector3 Bend(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
