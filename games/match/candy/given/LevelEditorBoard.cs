namespace CandyMatchLevelEditor;

using System.Numerics;
using CandyMatch;
using SkiaSharp;

/// <summary>A board on which a level is made: paint its cells, set its goals, and write it into a record.</summary>
public sealed class Board(Vector3 place = default)
{
    public int ROW, COL;
    public float CellSize = 0.5f;
    /// <summary>What a new cell is.</summary>
    public TileType cellType;
    public Cell[,] allCells = new Cell[0, 0];
    public BaseChallengeInfo BaseChallengeInfo = new();
    public ChallengePack Challenge1 = new(), Challenge2 = new(), Challenge3 = new();
    public List<int> EndPositions = [];
    public PortalData AllPortalData = new();
    public bool DoneChoosingEndPos;
    public int LiquoriceSwirlNum;
    public float LevelDifficulty;

    /// <summary>Empty cells, exits and portals; goals and limit stay.</summary>
    public void Init()
    {
        cellType = TileType.NONE;
        Lay((_, _) => cellType, static _ => false);
        (EndPositions, AllPortalData) = ([], new());
    }

    /// <summary>The kinds of the cells by row and column, as <see cref="CCLevelData.SetData"/> takes them.</summary>
    public int[,] GenerateTypes()
    {
        var types = new int[ROW, COL];
        for (int row = 0; row < ROW; row++)
            for (int column = 0; column < COL; column++) types[row, column] = (int)allCells[row, column].myType;
        return types;
    }

    public void LoadLevel(CCLevelData? _levelToLoad)
    {
        if (_levelToLoad is not { } level) return;
        Lay((row, column) => (TileType)level.types[row + ROW * column], level.EndPositions.Contains);
        BaseChallengeInfo = level.BaseChallengeInfo;
        var goals = level.ChallengeList;
        if (goals.Count > 0) Challenge1 = goals[0];
        if (goals.Count > 1) Challenge2 = goals[1];
        if (goals.Count > 2) Challenge3 = goals[2];
        (EndPositions, DoneChoosingEndPos, AllPortalData) = ([.. level.EndPositions], true, level.AllPortalData);
        (LevelDifficulty, LiquoriceSwirlNum) = (level.LevelDifficulty, level.LiqSwirlNum);
    }

    void Lay(Func<int, int, TileType> typeOf, Func<int, bool> isEnd)
    {
        allCells = new Cell[ROW, COL];
        for (int row = 0; row < ROW; row++)
            for (int column = 0; column < COL; column++)
            {
                var position = place + CellSize * new Vector3(column - COL * 0.5f, 0.5f + row - ROW * 0.5f, 0);
                (allCells[row, column] = new()).Init(position, CellSize, typeOf(row, column), isEnd(row + ROW * column));
            }
    }
}

public sealed class Cell
{
    public Vector3 position;
    public float size;
    public SKColor color = SKColors.Black;
    public TileType myType;
    public bool IsEndPos;

    public void Init(Vector3 position, float size, TileType type, bool isEndPos)
    {
        (this.position, this.size, myType, IsEndPos) = (position, size, type, isEndPos);
        ApplyColor();
    }

    public void ApplyColor() => color = myType switch
    {
        TileType.NONE or TileType.PORTAL => SKColors.Black,
        TileType.BLANK => SKColor.Empty,
        TileType.JELLY => new(255, 0, 255),
        TileType.REGULAR_ICING => new(176, 224, 230),
        TileType.LIQUORICE_LOCK => new(200, 200, 200),
        TileType.CHOCOLATE => new(139, 69, 19),
        TileType.MARMALADE => new(170, 92, 55),
        _ => color,
    };
}
