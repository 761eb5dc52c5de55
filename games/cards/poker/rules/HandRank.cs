namespace PokerCardGame;

using NineCardGame;

public enum HandRanks { HIGHCARD, PAIR, DOUBLEPAIR, THREEOFAKIND, STRAIGHT, FLUSH, FULLHOUSE, FOUROFAKIND, STRAIGHTFLUSH, ROYALFLUSH }

/// <summary>Five cards and what they are worth.</summary>
/// <param name="Kickers">the values that decide between two hands of a class, the weightiest first</param>
/// <param name="Cards">the five cards</param>
public sealed record HandRank(HandRanks Class, int[] Kickers, IReadOnlyList<NineCard> Cards) : IComparable<HandRank>
{
    static readonly string[] names = ["High Card", "Pair", "Two Pairs", "Three of a kind",
        "Straight", "Flush", "Full House", "Four of a kind", "Straight Flush", "Royal Flush"];

    public string RankName => names[(int)Class];

    public int CompareTo(HandRank? other)
    {
        if (other is null) return 1;
        if (Class != other.Class) return Class.CompareTo(other.Class);
        for (int i = 0; i < Kickers.Length; i++) if (Kickers[i] != other.Kickers[i]) return Kickers[i].CompareTo(other.Kickers[i]);
        return 0;
    }

    public static HandRank OfFive(IReadOnlyList<NineCard> five)
    {
        var groups = five.GroupBy(static card => card.Value).OrderByDescending(static group => group.Count())
            .ThenByDescending(static group => group.Key).ToArray();
        int[] counts = [.. groups.Select(static group => group.Count())], values = [.. groups.Select(static group => group.Key)];
        bool isFlush = five.All(card => card.CardType == five[0].CardType), isWheel = values is [14, 5, 4, 3, 2];
        bool isStraight = counts.Length == 5 && (values[0] - values[4] == 4 || isWheel);
        if (isWheel) values = [5, 4, 3, 2, 1];   // the ace stands below the two
        var found = (isStraight, isFlush, counts) switch
        {
            (true, true, _) => values[0] == 14 ? HandRanks.ROYALFLUSH : HandRanks.STRAIGHTFLUSH,
            (_, _, [4, ..]) => HandRanks.FOUROFAKIND,
            (_, _, [3, 2]) => HandRanks.FULLHOUSE,
            (_, true, _) => HandRanks.FLUSH,
            (true, _, _) => HandRanks.STRAIGHT,
            (_, _, [3, ..]) => HandRanks.THREEOFAKIND,
            (_, _, [2, 2, ..]) => HandRanks.DOUBLEPAIR,
            (_, _, [2, ..]) => HandRanks.PAIR,
            _ => HandRanks.HIGHCARD,
        };
        return new(found, values, five);
    }
}
