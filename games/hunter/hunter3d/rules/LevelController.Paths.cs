/*
 * Finds ways through the garden with A* over its cells, then rounds the steps that pass a block's
 * corner. FindPath takes the cheapest open cell until it reaches the target, RetracePath follows
 * the parents back, and GenerateSmoothPath puts curve points into the list. Costs and parents are
 * kept in the cells and the collections are shared, so one search has to end before the next
 * begins.
 */
namespace Hunter;

using System.Numerics;

public sealed partial class LevelController
{
    /// <summary>
    /// Only the room reserved at first; longer ways let the list grow.
    /// </summary>
    const int usualLength = 32;

    // Guards plan all the time: what a search needs is kept for the next one.
    readonly List<Cell> neighbours = new(8);
    readonly HashSet<Cell> closed = [];
    readonly HashSet<Vector3> corners = [];
    readonly List<Vector3> plain = [];
    /// <summary>
    /// Holds nothing at size 0, so a heap with room for the garden's cells must be in place before
    /// isLevelLoaded lets a search through.
    /// </summary>
    Heap<Cell> open = new(0);
    int smoothingIteration = 5, count;

    /// <summary>
    /// The shortest way, as the corners of its cells; it bends round the corners of blocks. Nothing when there is none.
    /// </summary>
    /// <param name="isRequestedByEnemy">guards take corners in two steps, the hunter runs a smooth curve</param>
    public List<Vector3>? FindPath(Vector3 startPos, Vector3 targetPos, bool isRequestedByEnemy)
    {
        // A point outside the garden gives no way. The start may be a cell that can't be walked
        // on, but such a target is reached only if it is the start itself.
        if (!isLevelLoaded || GetGridCellFromWorldPos(startPos) is not { } start || GetGridCellFromWorldPos(targetPos) is not { } target) return null;
        open.Clear();
        closed.Clear();
        (start.gCost, start.hCost) = (0, GetDistance(start, target));
        open.Add(start);
        while (open.Count > 0)
        {
            var current = open.RemoveFirst();
            closed.Add(current);
            if (current == target)
            {
                var path = RetracePath(start, target);
                // RetracePath leaves the start cell out, so it is put in front here. Even a way
                // within one cell thus has one point.
                path.Insert(0, new(MathF.Floor(startPos.X), 0, MathF.Floor(startPos.Z)));
                GenerateSmoothPath(path, isRequestedByEnemy);
                return path;
            }
            foreach (var next in GetNeighbours(current))
            {
                // Steps across are allowed beside a block too; the smoothing bends them
                // afterwards.
                if (!next.isWalkable || closed.Contains(next)) continue;
                int cost = current.gCost + GetDistance(current, next);
                bool isOpen = open.Contains(next);
                if (isOpen && cost >= next.gCost) continue;
                (next.gCost, next.hCost, next.parent) = (cost, GetDistance(next, target), current);
                // The cost of an open cell only falls here, so moving it up in the heap is enough.
                if (isOpen) open.UpdateItem(next);
                else open.Add(next);
            }
        }
        return null;
    }

    List<Cell> GetNeighbours(Cell c)
    {
        // The same list is handed out each time, so it is good only until the next call.
        neighbours.Clear();
        for (int x = -1; x <= 1; x++)
            for (int y = -1; y <= 1; y++)
                if ((x, y) != (0, 0) && CellAt(c.gridX + x, c.gridY + y) is { } next) neighbours.Add(next);
        return neighbours;
    }

    /// <summary>10 for a step, 14 for one across.</summary>
    static int GetDistance(Cell cellA, Cell cellB)
    {
        int x = Math.Abs(cellA.gridX - cellB.gridX), y = Math.Abs(cellA.gridY - cellB.gridY);
        // Three cells one way and five the other make 3 * 14 + 2 * 10 = 62. With no blocks this is
        // the exact cost, so as an estimate it is never too high.
        return 14 * Math.Min(x, y) + 10 * Math.Abs(x - y);
    }

    static List<Vector3> RetracePath(Cell startCell, Cell endCell)
    {
        var path = new List<Vector3>(usualLength);
        // Stops at the start before reading its parent, which may be left from an earlier search.
        for (var cell = endCell; cell != startCell; cell = cell.parent!) path.Add(cell.position);
        path.Reverse();
        return path;
    }

    // ---- round the corners

    void GenerateSmoothPath(List<Vector3> pList, bool isForEnemy)
    {
        // For the hunter only: marks where a curve ends and the way goes on without turning back
        // in x or z. If the next step is diagonal too, the last loop takes that point out with its
        // neighbours.
        corners.Clear();
        for (int i = 0; !isForEnemy && i < pList.Count - 2; i++)
            if (Grazes(pList[i], pList[i + 1]) && pList[i].X != pList[i + 2].X && pList[i].Z != pList[i + 2].Z) corners.Add(pList[i + 1]);

        count = 0;
        plain.Clear();
        // pList grows while curves are put in, so the steps are read from this copy.
        plain.AddRange(pList);
        for (int i = 0; i < plain.Count - 1; i++) CreateSmoothLine(pList, plain[i], plain[i + 1], i, isForEnemy);

        // Between two curves the middle of a cell would be a kink.
        for (int i = 0; i < pList.Count - 1; i++)
            if (corners.Contains(pList[i]) && IsDiagonal(pList[i], pList[i + 1])) pList.RemoveRange(i - 1, i + 1 == pList.Count - 1 ? 2 : 3);
    }

    void CreateSmoothLine(List<Vector3> pList, Vector3 pointA, Vector3 pointB, int indexA, bool isForEnemy)
    {
        smoothingIteration = isForEnemy ? 2 : 5;
        if (!Grazes(pointA, pointB)) return;
        // Each earlier curve has moved the later points on by smoothingIteration - 1. For the
        // hunter's second curve, from point 3, that gives 3 + 1 * 4 + 1 = 8, just behind that
        // point.
        int at = indexA + count++ * (smoothingIteration - 1) + 1;
        var bend = CalculateThirdPoint(pointA, pointB);
        // Begins at 1 and stops before the end, because both end points are in the list already.
        for (int i = 1; i < smoothingIteration; i++) pList.Insert(at++, CalculateCurve(i / (float)smoothingIteration, pointA, bend, pointB));
    }

    bool Grazes(Vector3 pointA, Vector3 pointB) => IsDiagonal(pointA, pointB) && !isBothSideFree(pointA, pointB);

    /// <summary>
    /// Straight steps have headings of 0, 90, 180 or -90; one across, such as 45 or 135, leaves a
    /// remainder.
    /// </summary>
    static bool IsDiagonal(Vector3 pointA, Vector3 pointB) => GetAngle(pointA, pointB) % 90 != 0;
    static float GetAngle(Vector3 pointA, Vector3 pointB) => Headings.Of(Vector3.Normalize(pointB - pointA));

    /// <summary>
    /// A cell outside the garden is null and counts as not free.
    /// </summary>
    bool isBothSideFree(Vector3 pointA, Vector3 pointB) => AcrossX(pointA, pointB) is { isWalkable: true } && AcrossZ(pointA, pointB) is { isWalkable: true };

    Cell? AcrossX(Vector3 pointA, Vector3 pointB) => GetGridCellFromWorldPos(pointA with { X = pointB.X });
    Cell? AcrossZ(Vector3 pointA, Vector3 pointB) => GetGridCellFromWorldPos(pointA with { Z = pointB.Z });

    /// <summary>The free cell beside the corner, through which the curve bends.</summary>
    Vector3 CalculateThirdPoint(Vector3 pointA, Vector3 pointB) =>
        AcrossX(pointA, pointB) is { isWalkable: true } ? pointA with { X = pointB.X } : pointA with { Z = pointB.Z };

    /// <summary>
    /// A quadratic Bézier curve. A guard gets only t = 0.5: from (0, 0) by (1, 0) to (1, 1) that is
    /// (0.75, 0.25).
    /// </summary>
    static Vector3 CalculateCurve(float t, Vector3 p0, Vector3 p1, Vector3 p2) => (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * p1 + t * t * p2;
}
