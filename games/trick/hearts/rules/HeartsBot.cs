namespace Hearts;

using FENNIK_KIT;

/// <summary>How the computer's seats pass and play. Hands come sorted, as the seats hold them.</summary>
public static class HeartsBot
{
    static readonly CardType[] suits = [CardType.CLUB, CardType.DIAMOND, CardType.SPADE];

    /// <summary>The three highest cards.</summary>
    public static List<ICard> ChooseThreeCardsToPass(IReadOnlyList<ICard> hand) => [.. hand.OrderByDescending(static card => card.Value).Take(3)];

    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    /// <param name="leadsToMoon">whether the seat that now wins the trick is about to take all points</param>
    public static ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone, bool leadsToMoon)
    {
        if (trick.Count == 0) return Lead(hand, gone);
        var following = hand.OfSuit(trick[0].CardType);
        return following.Count > 0 ? Follow(following, trick, leadsToMoon) : Discard(hand, gone);
    }

    static ICard Lead(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone)
    {
        if (gone.Count == 0) return hand.OfSuit(CardType.CLUB)[^1];
        var lowest = hand.MinBy(static card => card.Value)!;
        if (lowest.CardType != CardType.HEART || (HeartsRules.Tricks.IsBroken(gone) && lowest.Value <= 9)) return lowest;
        return suits.Select(suit => hand.OfSuit(suit)).MaxBy(static cards => cards.Count) is { Count: > 0 } longest ? longest[^1] : lowest;
    }

    static ICard Follow(List<ICard> cards, IReadOnlyList<ICard> trick, bool leadsToMoon)
    {
        var best = trick[HeartsRules.Tricks.WinningCard(trick)];
        if (trick.Count < HeartsRules.Tricks.Seats - 1)
            return best is { CardType: CardType.SPADE, Value: > 12 } && cards.Find(HeartsRules.IsQueen) is { } queen ? queen : cards[^1];
        if (leadsToMoon) return cards[0];
        return HeartsRules.Points(trick) > 0 || (HeartsRules.IsQueen(cards[0]) && best.Value < 13) ? cards[^1] : cards[0];
    }

    static ICard Discard(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone)
    {
        if (gone.Count == 0)
            return hand.OfSuit(CardType.DIAMOND).LastOrDefault() ?? hand.OfSuit(CardType.SPADE).FindLast(static card => !HeartsRules.IsQueen(card))!;
        return hand.OfSuit(CardType.HEART).FirstOrDefault() ?? hand.FirstOrDefault(HeartsRules.IsQueen)
            ?? suits.Select(suit => hand.OfSuit(suit)).MaxBy(static cards => cards.Count)![^1];
    }
}
