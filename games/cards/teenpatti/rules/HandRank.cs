namespace Zolo.TeenPatti;

using FENNIK_KIT;

/// <summary>The kinds of hands, weakest first. The numbers are the strengths that the bots and the strength meter use.</summary>
public enum HandClass { HighCard = 200, Pair = 300, Color = 400, Run = 500, StraightFlush = 600, Trail = 800 }

/// <summary>What three cards are worth. Showdown and side show compare hands by this alone.</summary>
public readonly record struct HandRank(HandClass Class, int Key) : IComparable<HandRank>
{
    const int ace = 14;

    public int Strength => (int)Class;

    /// <summary>The name as the table announces it.</summary>
    public string Name => Class switch
    {
        HandClass.Trail => "Trail",
        HandClass.StraightFlush => "Straight Flush",
        HandClass.Run => "Run",
        HandClass.Color => "Color",
        HandClass.Pair => "Pair",
        _ => "High Card",
    };

    public static HandRank Of(IReadOnlyList<ICard> cards)
    {
        int[] values = [.. cards.Select(card => card.Value).OrderDescending()];
        bool sameSuit = IsSameSuit(cards), run = IsRun(values);
        var kind = values[0] == values[2] ? HandClass.Trail
            : sameSuit && run ? HandClass.StraightFlush
            : run ? HandClass.Run
            : sameSuit ? HandClass.Color
            : IsPair(values) ? HandClass.Pair
            : HandClass.HighCard;
        // Of a pair, the two equal cards count before the third, even when that is the higher one.
        if (kind == HandClass.Pair && values[1] == values[2]) (values[0], values[2]) = (values[2], values[0]);
        return new(kind, KeyOf(values));
    }

    public static bool IsSameSuit(IReadOnlyList<ICard> cards) =>
        cards[0].CardType != CardType.NONE && cards.All(card => card.CardType == cards[0].CardType);

    /// <summary>Three neighbours, highest first. The ace also stands below the two; that run counts as the second best.</summary>
    public static bool IsRun(IReadOnlyList<int> values) => values is [ace, 3, 2] || (values[0] - values[1] == 1 && values[1] - values[2] == 1);

    public static bool IsPair(IReadOnlyList<int> values) => values[0] == values[1] || values[1] == values[2];

    /// <summary>One number for three values; among hands of one class the first value that differs decides.</summary>
    static int KeyOf(int[] values) => 1000 * values[0] + 100 * values[1] + 10 * values[2];

    public int CompareTo(HandRank other) => Class != other.Class ? Class.CompareTo(other.Class) : Key.CompareTo(other.Key);

    public static bool operator >(HandRank a, HandRank b) => a.CompareTo(b) > 0;
    public static bool operator <(HandRank a, HandRank b) => a.CompareTo(b) < 0;
}
