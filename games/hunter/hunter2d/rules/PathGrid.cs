namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Sight;

/// <summary>Finds ways between the middles of free cells, and pulls them straight where nothing stands in between.</summary>
public sealed class PathGrid
{
    /// <summary>Figures keep this far from obstacles.</summary>
    const float room = 0.17f, step = 0.25f;
    const float diagonal = 1.4142135f;

    readonly int columns, rows;
    readonly Vector2 first;
    readonly bool[] free;
    readonly float[] costs, penalties;
    readonly int[] from, searched;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> trail = [];
    readonly Walls wide = new();
    int search;

    /// <param name="first">the lowest node on the left</param>
    public PathGrid(Vector2 first, int columns, int rows, Func<int, int, bool> isFree)
    {
        (this.first, this.columns, this.rows) = (first, columns, rows);
        int count = columns * rows;
        (free, costs, penalties, from, searched) = (new bool[count], new float[count], new float[count], new int[count], new int[count]);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                free[row * columns + column] = isFree(column, row);
                if (!isFree(column, row)) wide.Add(PlaceOf(row * columns + column), new(Yard.Cell + 2 * room));
            }
    }

    Vector2 PlaceOf(int node) => first + new Vector2(node % columns, node / columns) * Yard.Cell;

    int At(Vector2 place)
    {
        var cell = (place - first) / Yard.Cell;
        return Math.Clamp((int)MathF.Round(cell.Y), 0, rows - 1) * columns + Math.Clamp((int)MathF.Round(cell.X), 0, columns - 1);
    }

    int NearestNode(Vector2 place)
    {
        int node = At(place);
        if (free[node]) return node;
        float least = float.MaxValue;
        for (int other = 0; other < free.Length; other++)
            if (free[other] && Vector2.DistanceSquared(PlaceOf(other), place) is var distance && distance < least) (node, least) = (other, distance);
        return node;
    }

    /// <summary>Ways rather go round the node there: a thousand count as one cell more.</summary>
    public void SetPenalty(Vector2 place, uint penalty) => penalties[NearestNode(place)] = penalty / 1000f;

    /// <summary>Whether one can stand there.</summary>
    public bool IsFree(Vector2 place) => free[At(place)];

    /// <summary>From now on only what can be reached from there counts as free, so that every way that is asked for exists.</summary>
    public void KeepWhatIsReachedFrom(Vector2 place)
    {
        Search(NearestNode(place), -1);
        for (int node = 0; node < free.Length; node++) free[node] &= searched[node] == search;
    }

    /// <summary>Fills in the way, its start included, with a point at least every quarter unit.</summary>
    /// <param name="isExact">ends on the very place instead of the middle of its cell</param>
    public void FindPath(Vector2 start, Vector2 target, List<Vector2> path, bool isExact = false)
    {
        path.Clear();
        int end = NearestNode(target);
        var last = isExact && free[At(target)] ? target : PlaceOf(end);
        path.Add(start);
        if (!wide.IsFree(start, last))
        {
            Search(NearestNode(start), end);
            if (searched[end] != search) return;
            trail.Clear();
            for (int node = end; node >= 0; node = from[node]) trail.Add(node);
            // The trail runs backwards. From each bend straight to the farthest node in sight.
            for (int next = trail.Count - 1; next > 0;)
            {
                int seen = 0;
                while (seen < next && !wide.IsFree(path[^1], PlaceOf(trail[seen]))) seen++;
                if (seen == 0) break;
                GoTo(path, PlaceOf(trail[seen]));
                next = seen == next ? next - 1 : seen;
            }
        }
        GoTo(path, last);
    }

    static void GoTo(List<Vector2> path, Vector2 place)
    {
        var start = path[^1];
        int parts = (int)MathF.Ceiling(Vector2.Distance(start, place) / step);
        for (int i = 1; i <= parts; i++) path.Add(Vector2.Lerp(start, place, i / (float)parts));
    }

    /// <summary>Spreads out from a node until another is reached; without one, everywhere.</summary>
    void Search(int start, int end)
    {
        search++;
        open.Clear();
        Reach(start, -1, 0);
        while (open.TryDequeue(out int node, out _) && node != end)
        {
            int column = node % columns, row = node / columns;
            for (int up = -1; up <= 1; up++)
                for (int right = -1; right <= 1; right++)
                {
                    if ((up == 0 && right == 0) || !IsFree(column + right, row + up)) continue;
                    // No short cuts over the corner of an obstacle.
                    if (up != 0 && right != 0 && !(IsFree(column + right, row) && IsFree(column, row + up))) continue;
                    int next = node + up * columns + right;
                    float cost = costs[node] + (up != 0 && right != 0 ? diagonal : 1) + penalties[next];
                    if (searched[next] != search || cost < costs[next]) Reach(next, node, cost);
                }
        }

        void Reach(int node, int before, float cost)
        {
            (searched[node], from[node], costs[node]) = (search, before, cost);
            open.Enqueue(node, end < 0 ? cost : cost + Vector2.Distance(PlaceOf(node), PlaceOf(end)) / Yard.Cell);
        }
    }

    bool IsFree(int column, int row) => column >= 0 && column < columns && row >= 0 && row < rows && free[row * columns + column];
}
