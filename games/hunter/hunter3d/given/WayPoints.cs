namespace Hunter;

using System.Numerics;

/// <summary>An even grid of places over an area, without those that are taken.</summary>
/// <param name="bounds">largest and smallest x, largest and smallest z</param>
public sealed class WayPoints(float[] bounds, Func<Vector3, bool> isTaken, Random luck)
{
    const float farthest = 100;

    readonly List<Vector3> wayPoints = [];

    public float wayPointGap { get; init; } = 2;
    public float adjustValue { get; init; } = 0.5f;

    public IReadOnlyList<Vector3> Points => wayPoints;

    /// <summary>Row by row from the farthest, each from right to left.</summary>
    public void CreateWayPoints()
    {
        wayPoints.Clear();
        for (float z = bounds[2] - adjustValue; z >= bounds[3] + adjustValue; z -= wayPointGap)
            for (float x = bounds[0] - adjustValue; x >= bounds[1] + adjustValue; x -= wayPointGap)
                if (!isTaken(new(x, 0, z))) wayPoints.Add(new(x, 0, z));
    }

    public Vector3 GetNextWayPoint() => wayPoints[luck.Next(wayPoints.Count)];

    /// <summary>The nearest place that is not this one; one of them when several are as near.</summary>
    public Vector3 GetClosestWayPoint(Vector3 currentPos)
    {
        var nearest = wayPoints.Where(point => point != currentPos && Vector3.Distance(point, currentPos) <= farthest)
            .GroupBy(point => Vector3.Distance(point, currentPos)).MinBy(static group => group.Key)?.ToArray();
        return nearest is null ? currentPos : nearest[luck.Next(nearest.Length)];
    }
}
