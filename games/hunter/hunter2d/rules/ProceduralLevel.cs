namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Scatters a level: points that keep their distance from each other, one for the hunter near the lower edge, some for
/// guards in the upper half, obstacles for the rest. Where obstacles are among themselves, many become one big one.
/// </summary>
public static class ProceduralLevel
{
    /// <param name="centerPos">the middle of the region in the world</param>
    /// <returns>at most one hunter and so many guards; nothing for a radius that is none</returns>
    public static List<Spawnable>? GeneratePoints(Vector2 centerPos, RadiusData radiusData,
        Vector2 sampleRegionSize, int reqEnemyCount, int numSamplesBeforeRejection, Random random)
    {
        float radius = radiusData.NormalRadius;
        if (!(radius > 0))
        {
            Log.Error(" Radius not valid ! ");
            return null;
        }
        float cellSize = radius / 1.4142135f;
        var points = Scatter(sampleRegionSize, radius, cellSize, numSamplesBeforeRejection, random);
        Shuffle(points, random);
        GiveRoles(points, sampleRegionSize, cellSize, reqEnemyCount);
        var corner = centerPos - sampleRegionSize / 2;
        foreach (var point in points) point.Position = new(corner + point.Position);
        Merge(points, 3 * radius);
        return points;
    }

    static List<Spawnable> Scatter(Vector2 region, float radius, float cellSize, int tries, Random random)
    {
        var grid = new int[(int)MathF.Ceiling(region.X / cellSize), (int)MathF.Ceiling(region.Y / cellSize)];
        var points = new List<Spawnable>();
        var active = new List<Vector2> { region / 2 };
        while (active.Count > 0)
        {
            int index = random.Next(0, active.Count);
            if (Neighbour(active[index]) is { } found)
            {
                points.Add(new() { Type = SpawnType.OBSTACLE, Radius = radius, Position = new(found) });
                active.Add(found);
                grid[(int)(found.X / cellSize), (int)(found.Y / cellSize)] = points.Count;
            }
            else active.RemoveAt(index);
        }
        return points;

        Vector2? Neighbour(Vector2 from)
        {
            for (int i = 0; i < tries; i++)
            {
                var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.PI * 2);
                var candidate = from + new Vector2(sin, cos) * random.Range(radius, 2 * radius);
                if (IsValid(candidate, region, cellSize, radius, points, grid)) return candidate;
            }
            return null;
        }
    }

    /// <summary>Whether a point may stand there: inside the region, and not too close to another.</summary>
    /// <param name="grid">the number of the point in each cell, counted from 1</param>
    public static bool IsValid(Vector2 candidate, Vector2 sampleRegionSize, float cellSize, float checkingRadius, List<Spawnable> points, int[,] grid)
    {
        if (candidate.X < 0 || candidate.X >= sampleRegionSize.X || candidate.Y < 0 || candidate.Y >= sampleRegionSize.Y) return false;
        int column = (int)(candidate.X / cellSize), row = (int)(candidate.Y / cellSize);
        for (int i = Math.Max(0, column - 2); i <= Math.Min(column + 2, grid.GetLength(0) - 1); i++)
            for (int j = Math.Max(0, row - 2); j <= Math.Min(row + 2, grid.GetLength(1) - 1); j++)
                if (grid[i, j] > 0 && points[grid[i, j] - 1] is var near && Vector2.DistanceSquared(candidate, near.Position) < near.Radius * checkingRadius)
                    return false;
        return true;
    }

    /// <summary>Puts every item into another place.</summary>
    public static void Shuffle<T>(List<T> list, Random random)
    {
        for (int i = list.Count - 1; i > 0; i--)
        {
            int j = random.Next(0, i);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    static void GiveRoles(List<Spawnable> points, Vector2 region, float cellSize, int guards)
    {
        bool hasPlayer = false;
        foreach (var point in points)
        {
            if (!hasPlayer && point.Position.y < cellSize) (point.Type, hasPlayer) = (SpawnType.PLAYER, true);
            else if (guards > 0 && point.Position.y > 2 * cellSize + region.Y / 2) (point.Type, guards) = (SpawnType.ENEMY, guards - 1);
        }
    }

    static void Merge(List<Spawnable> points, float reach)
    {
        var clusters = new List<List<Spawnable>>();
        foreach (var seed in points)
            if (seed.Type == SpawnType.OBSTACLE && ClusterOf(seed) is { } found) clusters.Add(found);

        while (clusters.Count > 0)
        {
            // The smallest goes first: so most obstacles stay, and there is cover everywhere.
            var chosen = clusters.MinBy(static cluster => cluster.Count)!;
            var sum = Vector2.Zero;
            foreach (var member in chosen)
            {
                clusters.RemoveAll(cluster => cluster.Contains(member));
                sum += member.Position;
                points.Remove(member);
            }
            points.Add(new() { Type = SpawnType.OBSTACLE_BIG, Position = new(sum / chosen.Count) });
        }

        // None when a guard or the hunter is among its neighbours.
        List<Spawnable>? ClusterOf(Spawnable seed)
        {
            var cluster = new List<Spawnable> { seed };
            foreach (var other in points)
            {
                if (other == seed || Vector2.Distance(seed.Position, other.Position) >= reach) continue;
                if (other.Type != SpawnType.OBSTACLE) return null;
                cluster.Add(other);
            }
            return cluster;
        }
    }
}
