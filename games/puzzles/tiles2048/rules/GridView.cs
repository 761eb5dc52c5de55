namespace Two048;

public enum Direction { LEFT = 0, RIGHT = 1, UP = 2, DOWN = 3 }

public readonly record struct Cell(int Row, int Column);

/// <summary>All that a swipe did: the tiles that slid, the cells where tiles met (once for each meeting), the new tile, the points.</summary>
public sealed record GridMove(IReadOnlyList<(Cell From, Cell To)> Slides, IReadOnlyList<Cell> Merges, Cell Spawned, int Gained);

/// <summary>The board. It holds exponents: e for a tile of 2 to the e, 0 for an empty cell.</summary>
public sealed class GridView
{
    /// <summary>What a new tile is drawn from.</summary>
    static readonly int[] spawnTable = [1, 1, 1, 1, 2, 2, 2, 2, 3, 3];

    readonly Random random;

    public GridView(Random random, int size = 4)
    {
        (this.random, ROW_COL_SIZE) = (random, size);
        mGridPoints = new int[size, size];
    }

    public int ROW_COL_SIZE { get; }

    /// <summary>Row 0 is at the top, column 0 at the left.</summary>
    public int[,] mGridPoints { get; }

    public int Score { get; private set; }
    public bool mIsGameOver { get; private set; }

    public int this[Cell cell] { get => mGridPoints[cell.Row, cell.Column]; set => mGridPoints[cell.Row, cell.Column] = value; }

    public IEnumerable<Cell> Cells
    {
        get
        {
            for (int row = 0; row < ROW_COL_SIZE; row++)
                for (int column = 0; column < ROW_COL_SIZE; column++) yield return new(row, column);
        }
    }

    public static int GetGridValueByPoint(int pow) => pow > 0 ? 1 << pow : 0;

    /// <summary>Two tiles of 2.</summary>
    public void Start()
    {
        SpawnRandom(1);
        SpawnRandom(1);
    }

    /// <summary>Puts a tile on an empty cell; an exponent of 0 or less is drawn by chance.</summary>
    public Cell SpawnRandom(int preferredValue)
    {
        var empty = Cells.Where(cell => this[cell] == 0).ToArray();
        if (empty.Length == 0) return default;
        var chosen = empty[random.Next(empty.Length)];
        this[chosen] = preferredValue > 0 ? preferredValue : spawnTable[random.Next(spawnTable.Length)];
        return chosen;
    }

    /// <summary>Slides everything that way; nothing when no tile can move.</summary>
    public GridMove? Swipe(Direction way)
    {
        if (mIsGameOver) return null;
        var (slides, merges) = (new List<(Cell, Cell)>(), new List<Cell>());
        for (int line = 0; line < ROW_COL_SIZE; line++) SwipeLine(place => OnLine(way, line, place), slides, merges);
        if (slides.Count == 0)
        {
            CheckGameOver();
            return null;
        }
        // Each meeting counts what its cell holds in the end.
        int gained = merges.Sum(cell => GetGridValueByPoint(this[cell]));
        Score += gained;
        var spawned = SpawnRandom(0);
        CheckGameOver();
        return new(slides, merges, spawned, gained);
    }

    /// <summary>Places are counted from the end that the tiles move to.</summary>
    Cell OnLine(Direction way, int line, int place) => way switch
    {
        Direction.LEFT => new(line, place),
        Direction.RIGHT => new(line, ROW_COL_SIZE - 1 - place),
        Direction.UP => new(place, line),
        _ => new(ROW_COL_SIZE - 1 - place, line),
    };

    /// <summary>A tile that has just been made goes on taking in the next one of its new value.</summary>
    void SwipeLine(Func<int, Cell> at, List<(Cell, Cell)> slides, List<Cell> merges)
    {
        for (int target = 0; target < ROW_COL_SIZE - 1; target++)
            for (int source = target + 1; source < ROW_COL_SIZE; source++)
            {
                var (to, from) = (at(target), at(source));
                if (this[from] == 0) continue;
                if (this[to] == 0) this[to] = this[from];
                else if (this[to] == this[from])
                {
                    this[to]++;
                    merges.Add(to);
                }
                else break;
                this[from] = 0;
                slides.Add((from, to));
            }
    }

    /// <summary>Full, and no two neighbours are equal.</summary>
    void CheckGameOver()
    {
        foreach (var cell in Cells)
        {
            int value = this[cell];
            if (value == 0 || (cell.Column + 1 < ROW_COL_SIZE && value == mGridPoints[cell.Row, cell.Column + 1])
                || (cell.Row + 1 < ROW_COL_SIZE && value == mGridPoints[cell.Row + 1, cell.Column])) return;
        }
        mIsGameOver = true;
    }
}
