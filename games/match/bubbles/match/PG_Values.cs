namespace BubbleShooter;

public enum Difficulty { EASY, MEDIUM, HARD, AUTO }

public enum Shape
{
    NONE, LINE_LR, LINE_TB, LINE_LTC_RBC, LINE_RTC_LBC, LINE_L, LINE_A, LINE_V,
    CIRCLE, DRAW_Z, STONE_Z_TB, STONE_Z_LR, SMALL_DIAMOND, BIG_DIAMOND, TRI_ANGLE,
}

/// <summary>What tunes the generator.</summary>
public sealed class PG_Values
{
    /// <summary>Goes by the player's own record; otherwise by a made-up one.</summary>
    public bool realUser = true;

    /// <summary>AUTO draws one that suits the player.</summary>
    public Difficulty difficulty = Difficulty.AUTO;

    /// <summary>A kind that every level must contain, and the only shape drawn.</summary>
    public BubbleType fourceType = BubbleType.NORMAL;
    public Shape fourceShape = Shape.NONE;

    public int valuePerRow = 1000;
    public int[] valuePerShoolBubble = [40, 80, 90];

    /// <summary>Percent: added to each share of special bubbles, and taken from the shots for each shape.</summary>
    public int increaseBubbleLimite = 33;
    public float decrementShootBubbleFroShape = 1.5f;

    /// <summary>One shape alone on one colour, to look at it.</summary>
    public bool shapeTestMood;
    public Shape testShape = Shape.CIRCLE;
    public int testShapeLength;
    public int[] testShapeStart = [0, 0];
    public BubbleColor testShapeGridColor = BubbleColor.GREEN, testShapeColor = BubbleColor.RED;
}

/// <summary>The player, as the generator knows them.</summary>
public sealed record PG_UserInfo(int totalPlayedLevel = 200, int totalCompled3 = 50, int totalCompled2 = 100,
    int totalCompled1 = 50, int totalFailed = 20, float averageUsedShootBubble = 62.2f);

/// <summary>What was decided about a level before its grid is filled.</summary>
public sealed class PG_LevelInfo
{
    public Difficulty difficulty;
    public int maxRow, totalShootBubble, maxPointForLevel, maxUnlockType, maxShape, shapeLength;
    public List<BubbleType> typeList = [];
    public List<BubbleColor> colorList = [];
    public int[] pointPerStars = [];
    public List<Shape> shapeList = [];
    public List<int> shapeStartIndexs = [];

    /// <summary>The cells of which special kinds take their shares.</summary>
    public int totalBubbles => (maxRow - 1) * MathG.Columns;
}
