namespace CandyMatch;

/// <summary>Falls, new candies from the top, chocolate that spreads, and the shuffle.</summary>
public sealed class GenerateManager(Board _board)
{
    const int colours = 6;
    const float _minThreshold = 0.25f, _maxThreshold = 1, _eachCandyProbability = 1 / 5f;
    /// <summary>Ticks before the first collectable or liquorice, and between two of them.</summary>
    const int beforeFirst = 5, betweenTwo = 10;

    float _levelDifficultyRating, _playerPerformanceRating;
    CandyColor _generateColor;
    int _positionLimit;

    /// <summary>How many candies of each colour there are. The ranking keeps its order from call to call: it decides ties.</summary>
    readonly int[] counts = new int[colours];
    readonly CandyColor[] ranking = new CandyColor[colours];

    /// <summary>The board is being filled for the first time; no colour is favoured.</summary>
    public bool IsFirstGenerateCandy = true;

    public void Begin()
    {
        IsFirstGenerateCandy = true;
        _generateColor = CandyColor.RED;
        _positionLimit = beforeFirst;
        for (int i = 0; i < colours; i++) ranking[i] = (CandyColor)i;
    }

    // ---- the fall

    /// <summary>Lets a candy fall as far as it goes: to the side where a column is cut off above, else down, and through portals.</summary>
    public void DecreaseRow(Candy candy)
    {
        while (true)
        {
            while (FallOnce(candy)) candy.isFalling = true;
            if (_board.AllTile[candy.column, candy.row] is not { IsEntrance: true } portal
                || _board.GetCandy(portal.PortalColumn, portal.PortalRow) is not null) break;
            Move(candy, portal.PortalColumn, portal.PortalRow);
            _board.Onlooker.WentThrough(portal, candy);
            candy.isFalling = true;
        }
        candy.isFalling = false;
    }

    bool FallOnce(Candy candy)
    {
        var (column, below) = (candy.column, candy.row - 1);
        if (_board.GetCandy(column, below) is not null)
        {
            if (Slides(column + 1)) return Move(candy, column + 1, below);
            if (Slides(column - 1)) return Move(candy, column - 1, below);
        }
        return IsFree(column, below) && Move(candy, column, below);

        bool Slides(int to) => IsFree(to, below) && _board.AllTile[to, below].m_Type != TileType.PORTAL && IsBlockColumn(to, candy.row);
    }

    bool IsFree(int column, int row) => _board.TileEnableForCandy(column, row) && _board.GetCandy(column, row) is null;

    bool Move(Candy candy, int column, int row)
    {
        _board.AllCandy[candy.column, candy.row] = null;
        _board.Put(candy, column, row);
        _board.Onlooker.Fell(candy);
        return true;
    }

    /// <summary>Nothing comes from above there: beside the candy or one row higher lies a hole or a blocker, and no exit of a portal before it.</summary>
    bool IsBlockColumn(int column, int row)
    {
        bool isBlocked = false;
        for (int r = row; r <= row + 1 && _board.GetTile(column, r) is { } tile; r++)
        {
            if (tile.IsExit) break;
            isBlocked |= tile.StopsFalls;
        }
        return isBlocked;
    }

    // ---- the refill

    public void GenerateCandy()
    {
        _levelDifficultyRating = _board.LevelDifficultyRating;
        _playerPerformanceRating = _board.PlayerPerformanceRating;
    }

    /// <summary>One new candy for each column with room at its top. False when there was none.</summary>
    public bool CandyMake()
    {
        int top = _board.Height - 1;
        bool isMade = false;
        for (int column = 0; column < _board.Width; column++)
        {
            if (!IsFree(column, top)) continue;
            GenerateCandyWRTProbabilty(MaxCandyColorInBoard());
            NewCandy(column, top);
            isMade = true;
        }
        if (isMade && _positionLimit > 0 && (_board.CherryGoalCount | _board.HazelnutGoalCount | _board.LiqSwirlNumCount) != 0) _positionLimit--;
        return isMade;
    }

    void NewCandy(int column, int row)
    {
        var candy = _board.CandyQueue.Dequeue();
        candy.IsInputActive = true;
        candy.isMatched = false;
        candy.otherCandy = null;
        var type = GetPositionCandyType();
        candy.SetColor(_generateColor);
        candy.SetType(type);
        if (type != CandyType.NORMAL) _positionLimit = betweenTwo;
        _board.Put(candy, column, row);
        _board.Onlooker.Made(candy);
        DecreaseRow(candy);
    }

    CandyType GetPositionCandyType()
    {
        if (_positionLimit != 0) return CandyType.NORMAL;
        if (Take(ref _board.CherryGoalCount)) return CandyType.CHERRY;
        if (Take(ref _board.HazelnutGoalCount)) return CandyType.HAZELNUT;
        return Take(ref _board.LiqSwirlNumCount) ? CandyType.LIQUORICE_SWIRL : CandyType.NORMAL;

        static bool Take(ref int count)
        {
            if (count <= 0) return false;
            count--;
            return true;
        }
    }

    // ---- the colour of a new candy

    /// <summary>What a goal still lacks on the board, else the most frequent colour.</summary>
    CandyColor MaxCandyColorInBoard()
    {
        CandyColorsCount();
        if (TargetGoalColor() is { } needed) return needed;
        for (int i = 1; i < colours; i++)
            for (int j = i; j > 0 && counts[(int)ranking[j]] > counts[(int)ranking[j - 1]]; j--)
                (ranking[j], ranking[j - 1]) = (ranking[j - 1], ranking[j]);
        return ranking[0];
    }

    void CandyColorsCount()
    {
        Array.Clear(counts);
        foreach (var candy in _board.AllCandy)
            if (candy is not null && candy.m_Color != CandyColor.NO_COLOR) counts[(int)candy.m_Color]++;
    }

    CandyColor? TargetGoalColor()
    {
        foreach (var goal in _board.GameManager.LevelManager.currtenTargetData.Goals)
            if (goal is { tileType: TileType.NONE, candyType: CandyType.NORMAL, candyColor: not CandyColor.NO_COLOR }
                && counts[(int)goal.candyColor] < goal.target)
                return goal.candyColor;
        return null;
    }

    /// <summary>The share of the moves that is used.</summary>
    float CurrentGameStateRating() => _board.GameManager.MoveOrTimePercent / 100;

    /// <summary>Picks by pure chance, but never twice the same; or favours a colour, the more so the easier the level and the fewer the moves left.</summary>
    void GenerateCandyWRTProbabilty(CandyColor favoured)
    {
        if (_board.GenerateCandyWRTProbabiltyCount <= 0 || IsFirstGenerateCandy)
        {
            var any = (CandyColor)_board.Random.Next(colours);
            _generateColor = any != _generateColor ? any : AnyBut(_generateColor);
            return;
        }
        _board.GenerateCandyWRTProbabiltyCount--;
        float _meanDifficultyRating =
            Math.Clamp((_levelDifficultyRating + _playerPerformanceRating + 1 - CurrentGameStateRating()) / 3, _minThreshold, _maxThreshold);
        bool isFavoured = _board.Random.NextDouble() <= _eachCandyProbability + (1 - _meanDifficultyRating);
        _generateColor = isFavoured ? favoured : AnyBut(favoured);
    }

    CandyColor AnyBut(CandyColor one)
    {
        int other = _board.Random.Next(colours - 1);
        return (CandyColor)(other < (int)one ? other : other + 1);
    }

    // ---- chocolate and the shuffle

    public void GenerateChocolateTile()
    {
        var edible = new List<Candy>();
        foreach (var tile in _board.AllTile)
        {
            if (tile.m_Type != TileType.CHOCOLATE) continue;
            Look(tile.column - 1, tile.row);
            Look(tile.column + 1, tile.row);
            Look(tile.column, tile.row - 1);
            Look(tile.column, tile.row + 1);
        }
        if (edible.Count == 0) return;
        var candy = edible[_board.Random.Next(edible.Count)];
        var eaten = _board.AllTile[candy.column, candy.row];
        _board.DestroyNow(candy);
        eaten.SetTileType(TileType.CHOCOLATE);
        _board.Onlooker.ChocolateSpread(eaten);
        _board.Onlooker.Play(Clip.CHOCOLATE);

        void Look(int column, int row)
        {
            if (_board.GetTile(column, row) is { m_Type: TileType.NONE }
                && _board.GetCandy(column, row) is { m_Type: < CandyType.LIQUORICE_SWIRL } candy && !edible.Contains(candy)) edible.Add(candy);
        }
    }

    /// <summary>All candies change places but those that are to be collected.</summary>
    public void ShuffleBoard()
    {
        var rest = new List<Candy>();
        foreach (var candy in _board.AllCandy)
            if (candy is not null && !candy.m_Type.IsCollectable()) rest.Add(candy);
        foreach (var (column, row) in rest.Select(static candy => (candy.column, candy.row)).ToList())
        {
            int pick = _board.Random.Next(rest.Count);
            _board.Put(rest[pick], column, row);
            rest.RemoveAt(pick);
        }
    }
}
