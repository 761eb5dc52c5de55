namespace Hunter;

using System.Numerics;

public sealed partial class LevelController
{
    public Cell? GetGridCellFromWorldPos(Vector3 worldPos) => CellAt((int)MathF.Floor(worldPos.X) + Width / 2, (int)MathF.Floor(worldPos.Z) + Height / 2);

    Cell? CellAt(int x, int y) => x >= 0 && y >= 0 && x < Width && y < Height ? gridArray[x, y] : null;

    /// <summary>The floor round a point: up to eight cells.</summary>
    public List<Vector3> GetClosestFreePoint(Vector3 targetPos) => Free(targetPos, [(-1, -1), (-1, 0), (-1, 1), (0, -1), (0, 1), (1, -1), (1, 0), (1, 1)]);

    /// <summary>The floor beside a point: left, right, near and far.</summary>
    public List<Vector3> GetFreeCoverPointForPlayer(Vector3 targetPos) => Free(targetPos, [(-1, 0), (1, 0), (0, -1), (0, 1)]);

    List<Vector3> Free(Vector3 around, ReadOnlySpan<(int X, int Y)> ways)
    {
        var free = new List<Vector3>();
        if (GetGridCellFromWorldPos(around) is not { } cell) return free;
        foreach (var (x, y) in ways)
            if (CellAt(cell.gridX + x, cell.gridY + y) is { isWalkable: true } next) free.Add(Centre(next));
        return free;
    }

    /// <summary>The guard who stands at a point, the later one of two.</summary>
    public Enemy? GetEnemyFormWorldPoint(Vector3 pos) =>
        enemyList.FindLast(enemy => MathF.Abs(enemy.Position.X - pos.X) < 0.5f && MathF.Abs(enemy.Position.Z - pos.Z) < 0.5f);

    // ---- what can be seen

    /// <summary>How far one sees from a point: cell by cell up to the first block.</summary>
    public float See(Vector3 from, Vector3 way, float most)
    {
        int x = (int)MathF.Floor(from.X), z = (int)MathF.Floor(from.Z), sideX = MathF.Sign(way.X), sideZ = MathF.Sign(way.Z);
        float stepX = 1 / MathF.Max(1e-6f, MathF.Abs(way.X)), stepZ = 1 / MathF.Max(1e-6f, MathF.Abs(way.Z));
        float nextX = (sideX > 0 ? x + 1 - from.X : from.X - x) * stepX, nextZ = (sideZ > 0 ? z + 1 - from.Z : from.Z - z) * stepZ;
        while (true)
        {
            float at = MathF.Min(nextX, nextZ);
            if (at >= most) return most;
            if (nextX < nextZ) { nextX += stepX; x += sideX; }
            else { nextZ += stepZ; z += sideZ; }
            if (CellAt(x + Width / 2, z + Height / 2) is not { isWalkable: true }) return at;
        }
    }

    /// <summary>Nothing stands between two points, nor beside the line within the margin.</summary>
    public bool IsClear(Vector3 start, Vector3 end, float margin = 0)
    {
        var way = end - start with { Y = end.Y };
        float length = way.Length();
        if (length < 1e-4f) return true;
        way /= length;
        var side = new Vector3(-way.Z, 0, way.X) * margin;
        return See(start + side, way, length) >= length && (margin == 0 || See(start - side, way, length) >= length);
    }
}
