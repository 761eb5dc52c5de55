namespace Hearts;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>Hearts: every heart costs a point, the queen of spades thirteen; whoever takes them all lets the others pay. The least wins.</summary>
public static class HeartsRules
{
    public const int THRESHOLD_SCORE = 100, QueenPoints = 13, AllPoints = 26;

    const int queen = 12;

    public static readonly TrickRules Tricks = new(Trump: CardType.NONE) { BrokenSuit = CardType.HEART };

    public static bool IsQueen(ICard card) => card is { CardType: CardType.SPADE, Value: queen };
    public static bool IsOpener(ICard card) => card is { CardType: CardType.CLUB, Value: 2 };

    public static int Points(ICard card) => card.CardType == CardType.HEART ? 1 : IsQueen(card) ? QueenPoints : 0;
    public static int Points(IEnumerable<ICard> cards) => cards.Sum(Points);

    /// <summary>
    /// The two of clubs opens. Suits are followed; no penalty card falls in the first trick. None may be left then: such a
    /// deal is thrown away.
    /// </summary>
    public static List<ICard> LegalCards(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        bool isFirst = gone.Count == 0;
        if (trick.Count == 0) return isFirst && hand.FirstOrDefault(IsOpener) is { } opener ? [opener] : Tricks.Leads(hand, gone);
        if (hand.OfSuit(trick[0].CardType) is { Count: > 0 } following) return following;
        return [.. hand.Where(card => !isFirst || Points(card) == 0)];
    }

    /// <summary>How many seats further the cards are passed: left, right, across, and every fourth deal nowhere.</summary>
    /// <param name="deal">counted from 0</param>
    public static int PassDistance(int deal) => (deal % 4) switch { 0 => 3, 1 => 1, 2 => 2, _ => 0 };

    /// <summary>The seat that took every point, or -1.</summary>
    public static int Shooter(IReadOnlyList<int> points) => points.ToList().IndexOf(AllPoints);

    /// <summary>What a deal costs each seat.</summary>
    public static int[] Score(IReadOnlyList<int> points) =>
        Shooter(points) is >= 0 and var shooter ? [.. points.Select((_, seat) => seat == shooter ? 0 : AllPoints)] : [.. points];

    /// <summary>The seat that alone has points, and so many that the moon is near; -1 while there is no danger.</summary>
    public static int PlayerLikelyToShootTheMoon(IReadOnlyList<int> points)
    {
        int seat = points.ToList().FindIndex(static taken => taken > 15);
        return seat >= 0 && points.Where((_, other) => other != seat).All(static taken => taken == 0) ? seat : -1;
    }
}
