namespace CandyMatch;

/// <summary>
/// The cells and their candies; row 0 is at the bottom. It knows neither window nor clock: what happens next, and after how
/// many seconds, stands in <see cref="Delay"/> until somebody calls <see cref="Step"/>, or <see cref="Resolve"/> for all of it.
/// </summary>
public sealed partial class Board
{
    readonly SpecialCandyManager _specialCandyManager;
    readonly FindMatchesManager _findMatchesManager;
    readonly GenerateManager _generateManager;

    public Board(Random random)
    {
        Random = random;
        _specialCandyManager = new(this);
        _findMatchesManager = new(this);
        _generateManager = new(this);
    }

    public Random Random { get; }

    /// <summary>The level that is played here: moves, goals, score.</summary>
    public GameManager GameManager { get; internal set; } = null!;
    LevelManager LevelManager => GameManager.LevelManager;

    public IOnlooker Onlooker { get; set; } = new Nobody();

    public FindMatchesManager Matches => _findMatchesManager;
    internal SpecialCandyManager Specials => _specialCandyManager;

    // ---- what the level gives

    public int Width, Height;
    public List<TileLayout> tileLayouts = [];
    /// <summary>Where collectables leave the board, as places in <see cref="tileLayouts"/>.</summary>
    public List<int> EndPositions = [];
    public float LevelDifficultyRating, PlayerPerformanceRating;
    /// <summary>Still to be brought onto the board.</summary>
    public int CherryGoalCount, HazelnutGoalCount, LiqSwirlNumCount;

    // ---- the state of play

    public Candy?[,] AllCandy = new Candy?[0, 0];
    public Tile[,] AllTile = new Tile[0, 0];
    public readonly Queue<Candy> CandyQueue = new();
    public GameStateType GameState;
    public BoosterType TBooster;
    /// <summary>The candy that the player moved, once it made a line.</summary>
    public Candy? currentCandy;
    /// <summary>Found in lines by the current check, each once.</summary>
    public readonly List<Candy> MatchesCandyList = [];
    /// <summary>Colour picks left in this refill that favour what the player needs.</summary>
    public int GenerateCandyWRTProbabiltyCount = 5;
    public bool IsBonusCandy;

    public Candy? GetCandy(int column, int row) => Contains(column, row) ? AllCandy[column, row] : null;
    public Tile? GetTile(int column, int row) => Contains(column, row) ? AllTile[column, row] : null;
    public bool TileEnableForCandy(int column, int row) => GetTile(column, row) is { HoldsCandy: true };
    public bool IsCandyInput(int column, int row) => GetTile(column, row) is { LetsSwipe: true };

    bool Contains(int column, int row) => (uint)column < (uint)Width && (uint)row < (uint)Height;

    /// <summary>Builds the level that was loaded and lets the first candies fall.</summary>
    public void SetupBoard()
    {
        AllCandy = new Candy?[Width, Height];
        GameManager.IsTargetDone = false;
        GameManager.TotalPoint = 0;
        _findSpecialCandyCounter = _shuffles = 0;
        GameState = GameStateType.WAIT;
        IsBonusCandy = _isGenerateChocolateTile = false;
        GenerateTile();

        // One column and one row more than the board can hold: the pool is never empty.
        CandyQueue.Clear();
        for (int i = (Width + 1) * (Height + 1); i > 0; i--) CandyQueue.Enqueue(new());
        _generateManager.Begin();
        After(0, GenerateCandy);
    }

    void GenerateTile()
    {
        AllTile = new Tile[Width, Height];
        foreach (var layout in tileLayouts)
        {
            var tile = AllTile[layout.column, layout.row] = new(layout.column, layout.row);
            tile.SetTileType(layout.tileType);
            if (layout.tileType == TileType.PORTAL) (tile.PortalColumn, tile.PortalRow) = (layout.PortalColumn, layout.PortalRow);
        }
        foreach (int index in EndPositions)
            if ((uint)index < (uint)tileLayouts.Count && AllTile[tileLayouts[index].column, tileLayouts[index].row] is { m_Type: not TileType.BLANK } exit)
                exit.IsDownPosition = true;
    }

    /// <summary>Puts a candy into a cell; the cell it left is the caller's matter.</summary>
    internal void Put(Candy candy, int column, int row)
    {
        (candy.column, candy.row) = (column, row);
        AllCandy[column, row] = candy;
    }

    internal void Exchange(Candy one, Candy other)
    {
        var (column, row) = (one.column, one.row);
        Put(one, other.column, other.row);
        Put(other, column, row);
    }

    // ---- tiles

    /// <summary>A hit by a clear. Chocolate that takes one does not spread in this turn.</summary>
    void DamageTile(Tile tile)
    {
        if (tile.m_Type == TileType.CHOCOLATE) _isGenerateChocolateTile = false;
        Hit(tile);
    }

    /// <summary>A hit by a candy's own effect.</summary>
    internal void Hit(Tile? tile)
    {
        if (tile is null || tile.hitPoints <= 0) return;
        if (tile.TakeHit()) DestroyTile(tile);
        else Onlooker.TileCracked(tile);
    }

    void DestroyTile(Tile tile)
    {
        GameManager.AddPoint(tile.m_Point);
        LevelManager.GoalCheck(tile.m_Type);
        Onlooker.TileDestroyed(tile);
        tile.SetTileType(TileType.NONE);
    }

    void CheckTileDamage(int column, int row)
    {
        if (GetTile(column, row) is { m_Type: TileType.JELLY or TileType.LIQUORICE_LOCK } tile) DamageTile(tile);
    }

    void FindAdjacentAndRemove(int column, int row)
    {
        for (int i = -1; i <= 1; i++) RemoveAdjacent(column + i, row);
        for (int i = -1; i <= 1; i++) RemoveAdjacent(column, row + i);
    }

    void RemoveAdjacent(int column, int row)
    {
        if (GetTile(column, row) is { IsBlocker: true } tile) DamageTile(tile);
        if (GetCandy(column, row) is { m_Type: CandyType.LIQUORICE_SWIRL } swirl) DestroyCandy(swirl);
    }

    // ---- what is on the board

    public bool MatchesOnBoard()
    {
        foreach (var candy in AllCandy) if (candy is { isMatched: true }) return true;
        return false;
    }

    public bool SpecialOnBoard()
    {
        foreach (var candy in AllCandy) if (candy is not null && candy.m_Type.IsSpecial()) return true;
        return false;
    }

    void CandyReset()
    {
        currentCandy = null;
        foreach (var candy in AllCandy)
            if (candy is not null) (candy.otherCandy, candy.IsInputActive) = (null, true);
    }
}
