namespace BubbleShooter;

using static BubbleShooter.BubbleType;

/// <summary>Which kinds of bubbles go together.</summary>
public static class GridData
{
    /// <summary>The order in which the player meets them.</summary>
    public static readonly BubbleType[] serialType = [NORMAL, STONE, CHAINED, DOUBLE_CHAINED, DIAMOND, SLIME, WATER_BUBBLE, ICE, COUNTER_BUBBLE, BLACK_HOLE];

    /// <summary>Too many of these in a row block it.</summary>
    public static readonly BubbleType[] unblockType = [COUNTER_BUBBLE, STONE, DIAMOND, BLACK_HOLE, WATER_BUBBLE, SLIME, ICE];

    /// <summary>A level that has the first never gets the others.</summary>
    static readonly Dictionary<BubbleType, BubbleType[]> enemyList = new()
    {
        [COUNTER_BUBBLE] = [DIAMOND, BLACK_HOLE, WATER_BUBBLE],
        [DIAMOND] = [COUNTER_BUBBLE, BLACK_HOLE, WATER_BUBBLE],
        [BLACK_HOLE] = [DIAMOND, COUNTER_BUBBLE, WATER_BUBBLE],
        [WATER_BUBBLE] = [ICE, DIAMOND, COUNTER_BUBBLE, BLACK_HOLE],
        [ICE] = [WATER_BUBBLE],
    };

    /// <summary>They go with everything.</summary>
    public static readonly BubbleType[] friendForever = [CHAINED, DOUBLE_CHAINED, STONE, SLIME];

    /// <summary>Shapes that never wear chains.</summary>
    public static readonly Shape[] specialShape = [Shape.STONE_Z_LR, Shape.STONE_Z_TB, Shape.SMALL_DIAMOND];

    public static bool AreEnemies(BubbleType listed, BubbleType other) => enemyList.TryGetValue(listed, out var enemies) && enemies.Contains(other);
}
