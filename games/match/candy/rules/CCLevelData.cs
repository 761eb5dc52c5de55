namespace CandyMatchLevelEditor;

using CandyMatch;

public enum ChallengeBase { MOVE, TIME }

public enum Challenges { SCORE, CLEAR_CANDY, CLEAR_TILE, POSITION, NONE }

/// <summary>What limits a level. Only the number that belongs to it counts.</summary>
public sealed class BaseChallengeInfo
{
    public ChallengeBase BaseChallenge;
    public int NumberOfMoves, TimeInMinutes;
}

/// <summary>One goal of a level.</summary>
public sealed class ChallengePack
{
    public Challenges Challenge = Challenges.NONE;
    public int TargetScore;
    public CandyType CandyToClear;
    public CandyColor ColorOfCandy;
    public int NumberOfCandies;
    public TileType TileToClear;
    public int NumberOfTiles;
    public CandyType CandyToSetInPos;
    public int NumberOfPosCandy;
}

/// <summary>Pairs of cells: what falls into a head comes out at its end.</summary>
public sealed class PortalData
{
    public List<int> PortalHead = [], PortalEnd = [];
}

/// <summary>A level as its author made it. Cells are counted column by column from the left, each from below.</summary>
public sealed class CCLevelData
{
    public List<int> types = [];
    public int ROW, COL;
    public BaseChallengeInfo BaseChallengeInfo = new();
    public List<ChallengePack> ChallengeList = [];
    public PortalData AllPortalData = new();
    /// <summary>Pieces of liquorice that fall in during the level.</summary>
    public int LiqSwirlNum;
    /// <summary>8,000 points of it are worth three stars; up to 2 it also makes helpful candies rarer.</summary>
    public float LevelDifficulty;
    /// <summary>Cells where cherries and hazelnuts leave the board.</summary>
    public List<int> EndPositions = [];

    /// <param name="types">by row and column</param>
    public void SetData(int[,] types, int row, int col, BaseChallengeInfo bcInfo, ChallengePack challenge1, ChallengePack challenge2, ChallengePack challenge3,
        List<int> endPos, float levelDiff, PortalData portalData, int liqSwirlNum)
    {
        this.types = [];
        for (int column = 0; column < types.GetLength(1); column++)
            for (int r = 0; r < types.GetLength(0); r++) this.types.Add(types[r, column]);
        (ROW, COL, BaseChallengeInfo) = (row, col, bcInfo);
        foreach (var challenge in new[] { challenge1, challenge2, challenge3 })
            if (challenge.Challenge != Challenges.NONE) ChallengeList.Add(challenge);
        (EndPositions, AllPortalData, LevelDifficulty, LiqSwirlNum) = ([.. endPos], portalData, levelDiff, liqSwirlNum);
    }
}
