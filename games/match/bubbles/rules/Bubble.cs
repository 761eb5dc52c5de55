namespace BubbleShooter;

/// <summary>Saved levels hold these numbers.</summary>
public enum BubbleType { NORMAL, CHAINED, DOUBLE_CHAINED, COUNTER_BUBBLE, STONE, DIAMOND, BLACK_HOLE, WATER_BUBBLE, SLIME, ICE }

/// <summary>Saved levels hold these numbers. DOUBLE_COLOR only asks the generator for a bubble of two colours.</summary>
public enum BubbleColor { NONE, RED, GREEN, BLUE, YELLOW, PINK, SKYBLUE, DOUBLE_COLOR }

/// <summary>What leaves the launcher.</summary>
public enum ShootBubbleType { NORMAL, BOMB, FIRE }

/// <param name="Color2">NONE for a bubble of one colour</param>
/// <param name="Count">shots until a COUNTER_BUBBLE becomes a diamond</param>
public readonly record struct Bubble(BubbleType Type, BubbleColor Color, BubbleColor Color2 = BubbleColor.NONE, int Count = 0)
{
    /// <summary>Stones, diamonds and black holes match no colour, and never keep a level from being won.</summary>
    public bool HasColor => Type is not (BubbleType.STONE or BubbleType.DIAMOND or BubbleType.BLACK_HOLE);

    /// <summary>What a counter shows: at 0 it still has one shot left, and there is no number above 16.</summary>
    public int CounterSprite => Math.Clamp(Count, 1, 16);

    /// <summary>A bubble of two colours counts as either.</summary>
    public bool Is(BubbleColor color) => Color == color || Color2 == color;

    /// <summary>One bubble of this kind in the first ring makes a shot stick; slime alone does not.</summary>
    public bool CountsForFirstHit => HasColor && Type != BubbleType.SLIME;

    public IEnumerable<BubbleColor> Colors
    {
        get
        {
            if (!HasColor) yield break;
            if (Color is >= BubbleColor.RED and <= BubbleColor.SKYBLUE) yield return Color;
            if (Color2 is >= BubbleColor.RED and <= BubbleColor.SKYBLUE && Color2 != Color) yield return Color2;
        }
    }
}
