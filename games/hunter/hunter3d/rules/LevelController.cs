namespace Hunter;

using System.Numerics;

/// <summary>A block as it stands: which of its templates, the corner of its first cell, and for two cells the way it lies.</summary>
/// <param name="Cells">1, 2 or 4</param>
public readonly record struct Block(int Cells, int Template, Vector3 Corner, bool IsTurned = false);

/// <summary>The garden of a level: its cells and blocks, who guards it, and where everybody may go.</summary>
public sealed partial class LevelController(Hunt hunt)
{
    /// <summary>How many templates there are for blocks of one, two and four cells; the last single one also closes gaps in the border.</summary>
    public const int hut = 3, hut2x = 3, hut4x = 4;

    readonly List<Block> blocks = [];

    /// <summary>The guards that live, in the order in which they were placed.</summary>
    public List<Enemy> enemyList { get; private set; } = [];

    /// <summary>All floor that may be patrolled.</summary>
    public List<Vector3> wayPoints { get; private set; } = [];

    public IReadOnlyList<Block> Blocks => blocks;
    public int Width { get; private set; }
    public int Height { get; private set; }
    public float cellSize { get; private set; } = 1;
    public Cell[,] gridArray { get; private set; } = new Cell[0, 0];
    public bool isLevelLoaded { get; private set; }

    /// <summary>Who stands on the cells of each kind.</summary>
    public Func<Hunt, Enemy> assultEnemyPrefab { get; set; } = static hunt => new EnemyController(hunt, EnemyData.Assult);
    public Func<Hunt, Enemy> gurdEnemyPrefab { get; set; } = static hunt => new EnemyController(hunt, EnemyData.Guard);

    /// <summary>Somebody fell here; true for the hunter himself.</summary>
    public event Action<Vector3, bool>? DeathIndicated;

    /// <summary>A block closes the entrance behind the hunter.</summary>
    public event Action<Block>? EntryClosed;

    /// <param name="callback">gets width, height, cell size and the number of guards</param>
    public void BuildLevel(GridData data, Action<int, int, float, int> callback)
    {
        (Width, Height, cellSize) = (data.width, data.height, data.cellSize);
        gridArray = new Cell[Width, Height];
        open = new(Width * Height);
        for (int x = 0; x < Width; x++)
            for (int y = 0; y < Height; y++)
            {
                var position = new Vector3(data.cellSize * x - Width / 2, 0, data.cellSize * y - Height / 2);
                PopulateCell(gridArray[x, y] = new() { position = position, cellValue = data.grid[x * Height + y].value, gridX = x, gridY = y });
            }
        if (!isLevelLoaded)
        {
            RaiseBlocks();
            PlaceWayPoint();
            SetAllEnemyWayPoints();
        }
        isLevelLoaded = true;
        callback(Width, Height, cellSize, enemyList.Count);
    }

    public void ResetLevel()
    {
        foreach (var enemy in enemyList) enemy.Leave();
        enemyList = [];
        wayPoints = [];
        blocks.Clear();
        isLevelLoaded = false;
    }

    /// <summary>Play begins: the guards set out, and the hunter comes in.</summary>
    public void LoadPlayerAndEnemy()
    {
        hunt.Player.Enable();
        foreach (var enemy in enemyList) enemy.OnLevelStart();
        hunt.Run(hunt.Player.PlayerEntry());
    }

    Vector3 Centre(Cell cell) => cell.position + new Vector3(cellSize / 2, 0, cellSize / 2);

    void PopulateCell(Cell cell)
    {
        if (cell.cellValue == GridType.player) hunt.Player.Wait(Centre(cell));
        if (cell.cellValue is not (GridType.assultEnemy or GridType.guardEnemy)) return;
        var enemy = (cell.cellValue == GridType.guardEnemy ? gurdEnemyPrefab : assultEnemyPrefab)(hunt);
        enemy.Position = Centre(cell);
        enemyList.Add(enemy);
    }

    // ---- blocks

    static bool IsBlock(Cell cell) => cell.cellValue >= GridType.woodenBlock;
    bool IsBorder(int x, int y) => x == 0 || x == Width - 1 || y == 0 || y == Height - 1;

    void RaiseBlocks()
    {
        foreach (var cell in gridArray)
        {
            if (!IsBlock(cell) || cell.isDataused) continue;
            if (IsBorder(cell.gridX, cell.gridY))
            {
                blocks.Add(new(1, hut - 1, cell.position));
                continue;
            }
            var free = CheckNeighbourCell(cell);
            switch (free.Count)
            {
                case 0: blocks.Add(new(1, hunt.Random.Next(hut), cell.position)); break;
                case 3:
                    blocks.Add(new(4, hunt.Random.Next(hut4x), cell.position));
                    foreach (var neighbour in free) neighbour.isDataused = true;
                    break;
                default: InstanceWithRotation(cell, free[hunt.Random.Next(free.Count)]); break;
            }
        }
    }

    void InstanceWithRotation(Cell cell, Cell neighbour)
    {
        blocks.Add(new(2, hunt.Random.Next(hut2x), cell.position, IsTurned: neighbour.gridX > cell.gridX));
        neighbour.isDataused = true;
    }

    /// <summary>The free block cells with which this one can stand as one block: to the right, behind, and between the two.</summary>
    List<Cell> CheckNeighbourCell(Cell cell)
    {
        var free = new List<Cell>(3);
        if (IsFree(cell.gridX + 1, cell.gridY)) free.Add(gridArray[cell.gridX + 1, cell.gridY]);
        if (IsFree(cell.gridX, cell.gridY + 1)) free.Add(gridArray[cell.gridX, cell.gridY + 1]);
        if (free.Count == 2 && IsFree(cell.gridX + 1, cell.gridY + 1)) free.Add(gridArray[cell.gridX + 1, cell.gridY + 1]);
        return free;

        bool IsFree(int x, int y) => !IsBorder(x, y) && IsBlock(gridArray[x, y]) && !gridArray[x, y].isDataused;
    }

    /// <param name="pos">the middle of the entrance</param>
    public void ClosePlayerEntry(Vector3 pos)
    {
        if (GetGridCellFromWorldPos(pos) is not { isClosed: false } cell) return;
        cell.isClosed = true;
        EntryClosed?.Invoke(GateBlock(pos - new Vector3(cellSize / 2, 0, cellSize / 2)));
    }

    /// <summary>What stands in the entrance once the hunter is in.</summary>
    public static Block GateBlock(Vector3 corner) => new(1, hut - 1, corner);

    // ---- patrols

    void PlaceWayPoint()
    {
        foreach (var cell in gridArray)
            if (cell.cellValue == GridType.path && !IsBorder(cell.gridX, cell.gridY)) wayPoints.Add(cell.position + new Vector3(0.5f, 0, 0.5f));
    }

    /// <summary>The fewer guards there are, the larger the part of the garden that each of them watches.</summary>
    public void SetAllEnemyWayPoints()
    {
        foreach (var enemy in enemyList) SetEnemyWayPoints(enemy);
    }

    public void SetEnemyWayPoints(Enemy en)
    {
        float reachZ = MathF.Floor((Height - 2) / Math.Clamp(enemyList.Count, 1, 3f)) * 0.5f,
            reachX = MathF.Floor((Width - 2) / Math.Clamp(enemyList.Count, 1, 1.5f)) * 0.5f;
        float z = Inside(en.Position.Z, reachZ, Height / 2), x = Inside(en.Position.X, reachX, Width / 2);
        en.SetEnemyPetrolPoints(wayPoints.FindAll(point => point.Z >= z - reachZ && point.Z <= z + reachZ && point.X >= x - reachX && point.X <= x + reachX));

        static float Inside(float at, float reach, int edge) =>
            at + reach >= edge ? at - MathF.Floor(at + reach - edge) : at - reach <= -edge ? at - MathF.Floor(at - reach + edge) : at;
    }

    public void OnEnemyDead(Enemy enemy)
    {
        enemyList.Remove(enemy);
        if (enemyList.Count > 0) SetAllEnemyWayPoints();
        else hunt.OnLevelClear();
    }

    public void EnableDeathIndicator(Vector3 deathPos, bool isPlayerDead) => DeathIndicated?.Invoke(deathPos, isPlayerDead);
}
