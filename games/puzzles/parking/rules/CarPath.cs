namespace VuzoVuzovo;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>The way that is drawn for a car: which places it takes in, how sharp corners are blunted, and whether a car can drive it.</summary>
public sealed class CarPath
{
    /// <summary>Its points lie so far above the ground.</summary>
    const float lift = 0.15f;
    const int least = 4;

    readonly List<Vector3> points = [];

    /// <summary>Another one after every change.</summary>
    public int Version { get; private set; }

    public int Count => points.Count;
    public ReadOnlySpan<Vector3> Points => CollectionsMarshal.AsSpan(points);
    public bool CanBeDriven => Count >= least;

    public Vector3 this[int i]
    {
        get => points[i];
        set
        {
            if (points[i] != value) Version++;
            points[i] = value;
        }
    }

    public void Replace(IReadOnlyCollection<Vector3> points)
    {
        this.points.Clear();
        this.points.AddRange(points);
        Version++;
    }

    public void Clear() => Replace([]);

    /// <summary>Whether a place on the ground may follow: it is far enough, does not turn back, and lies as high as the rest.</summary>
    /// <param name="minAngle">degrees at the last point; straight on is 180</param>
    public bool Takes(Vector3 next, float minDistance, float minAngle)
    {
        if (Count == 0) return false;
        var last = points[^1];
        if (Vector3.Distance(last, next) <= minDistance) return false;
        if (Count >= 2 && (int)Utility.Angle(next - last, points[^2] - last) <= minAngle) return false;
        return Level(last.Y - lift) == Level(next.Y);

        // Heights come back from a ray with its last digit off.
        static int Level(float height) => (int)MathF.Round(height * 10000) / 10;
    }

    /// <param name="minAngle">sharper corners are blunted</param>
    /// <returns>the new point, before that</returns>
    public Vector3 Append(Vector3 place, float minAngle)
    {
        var point = place + new Vector3(0, lift, 0);
        points.Add(point);
        Version++;
        Utility.DoPathCorrectionV2(this, minAngle, 1);
        return point;
    }

    /// <summary>Drops the points that lie on a straight line, then blunts what is still sharp.</summary>
    public void SimplifyPath(float minAngle)
    {
        const float tolerance = 0.0005f;
        var kept = new List<Vector3> { points[0] };
        Keep(0, Count - 1);
        Replace(kept);
        Utility.DoPathCorrection(this, minAngle);

        // The point farthest off the line between two others stays, and divides it.
        void Keep(int from, int to)
        {
            int farthest = -1;
            float most = tolerance;
            for (int i = from + 1; i < to; i++)
                if (OffLine(points[i], points[from], points[to]) is var off && off > most) (farthest, most) = (i, off);
            if (farthest >= 0)
            {
                Keep(from, farthest);
                Keep(farthest, to);
            }
            else kept.Add(points[to]);
        }

        static float OffLine(Vector3 point, Vector3 a, Vector3 b)
        {
            var way = b - a;
            float part = way == default ? 0 : Math.Clamp(Vector3.Dot(point - a, way) / way.LengthSquared(), 0, 1);
            return Vector3.Distance(point, a + way * part);
        }
    }

    public float GetTotalPathLength()
    {
        float length = 0;
        for (int i = 1; i < Count; i++) length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }
}
