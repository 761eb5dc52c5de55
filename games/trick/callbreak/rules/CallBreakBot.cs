namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>How the computer's seats bid and choose their cards. It remembers nothing: everything it knows lies on the table.</summary>
public static class CallBreakBot
{
    /// <summary>The bid that a hand of that strength is good for; people get it as a hint.</summary>
    public static int CalculateCall(int strength, Random random) => strength switch
    {
        <= 0 => CallBreakRules.LowestBid,
        >= 8 => random.NextDouble() > 0.5 ? 8 : 7,
        _ => strength,
    };

    /// <param name="hand">sorted, as the seat holds it</param>
    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone) =>
        trick.Count == 0 ? PlayFirstLogicalCard(hand, gone) : PlayLogicalCard(hand, trick, gone);

    /// <summary>Leads the best card if nothing can beat it, else gives away something small.</summary>
    static ICard PlayFirstLogicalCard(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone)
    {
        var top = hand[0];
        for (int i = hand.Count - 1; i > 0; i--) if (hand[i].Value > top.Value) top = hand[i];
        return IsHighestLeft(top, gone) ? top : PlayAnyLowestCard(hand);
    }

    static ICard PlayLogicalCard(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        var legal = CallBreakRules.LegalCards(hand, trick);
        var best = trick[TrickRules.WinningCard(trick)];
        var winning = legal.Where(card => TrickRules.Beats(card, best)).ToList();
        bool follows = legal[0].CardType == trick[0].CardType;
        if (winning.Count == 0) return follows ? Lowest(legal) : PlayAnyLowestCard(hand);

        // With seats still to play, a card that nothing can beat any more is worth its price; else the cheapest will do.
        bool isLast = trick.Count == TrickRules.Seats - 1;
        var top = winning.MaxBy(card => card.Value)!;
        return follows && !isLast && IsHighestLeft(top, gone) ? top : Lowest(winning);
    }

    static bool IsHighestLeft(ICard card, IReadOnlyCollection<ICard> gone) =>
        gone.Count(other => other.CardType == card.CardType && other.Value > card.Value) == 14 - card.Value;

    /// <summary>The lowest card of the longest side suit; spades are kept to the end.</summary>
    static ICard PlayAnyLowestCard(IReadOnlyList<ICard> hand)
    {
        CardType[] sides = [CardType.CLUB, CardType.DIAMOND, CardType.HEART];
        var longest = sides.Select(suit => hand.OfSuit(suit)).MaxBy(side => side.Count)!;
        return longest.Count > 0 ? longest[^1] : Lowest(hand);
    }

    static ICard Lowest(IReadOnlyList<ICard> cards) => cards.MinBy(card => card.Value)!;
}
