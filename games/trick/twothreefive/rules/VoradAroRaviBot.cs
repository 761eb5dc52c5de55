namespace VoradAroRavi;

using FENNIK_KIT;

/// <summary>How the computer's seats choose the trump, the cards to give back and those to play.</summary>
public static class VoradAroRaviBot
{
    /// <summary>The suit with the most points among the first cards; of equal ones the first seen.</summary>
    public static CardType AutoSelectTrump(IEnumerable<ICard> first) =>
        first.GroupBy(static card => card.CardType).MaxBy(static suit => suit.Sum(static card => card.Value))!.Key;

    /// <summary>The lowest card that is no trump; of equal ones the last.</summary>
    public static ICard GetLowestNonTrumpCard(IReadOnlyList<ICard> hand, CardType trump, Random random) =>
        hand.Reverse().Where(card => card.CardType != trump).MinBy(static card => card.Value) ?? hand[random.Next(hand.Count)];

    /// <param name="hand">in the order in which it is held</param>
    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public static ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone, CardType trump)
    {
        if (trick.Count == 0) return Lead(hand, gone, trump);
        var following = Of(hand, trick[0].CardType);
        if (following.Count > 0) return Follow(following, hand, trick, gone);
        var trumps = Of(hand, trump);
        if (trumps.Count == 0) return hand.MinBy(static card => card.Value)!;
        int toBeat = trick.Where(card => card.CardType == trump).Select(static card => card.Value).DefaultIfEmpty().Max();
        return trumps.Find(card => card.Value > toBeat) ?? trumps[0];
    }

    /// <summary>One suit, the lowest card first.</summary>
    static List<ICard> Of(IEnumerable<ICard> cards, CardType suit) => [.. cards.Where(card => card.CardType == suit).OrderBy(static card => card.Value)];

    /// <summary>Whether nobody else can beat the card in its suit: it is the ace, or the others have none left.</summary>
    static bool IsIHaveTheHighestCard(ICard card, IEnumerable<ICard> hand, IReadOnlyCollection<ICard> gone) =>
        card.Value == 14 || hand.Concat(gone)
            .Count(other => other.CardType == card.CardType) == VoradAroRaviRules.Tricks.Cards.Count(other => other.Suit == card.CardType);

    static ICard Lead(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone, CardType trump)
    {
        if (Of(hand, trump) is { Count: > 0 } trumps && trumps[^1].Value == 14) return trumps[^1];
        var others = hand.Where(card => card.CardType != trump).ToList();
        // The highest card of the hand, then that of the other suits; of equal ones the last.
        for (var left = others; left.Count > 0;)
        {
            var best = left.AsEnumerable().Reverse().MaxBy(static card => card.Value)!;
            if (IsIHaveTheHighestCard(best, hand, gone)) return best;
            left = left.FindAll(card => card.CardType != best.CardType);
        }
        return (others.Count > 0 ? others : hand).MinBy(static card => card.Value)!;
    }

    static ICard Follow(List<ICard> cards, IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        var highest = cards[^1];
        bool isMaster = IsIHaveTheHighestCard(highest, hand, gone);
        if (trick.Count == 1) return isMaster ? highest : cards[0];
        int inTrick = trick.Max(static card => card.Value), inSuit = trick.Where(card => card.CardType == trick[0].CardType).Max(static card => card.Value);
        return cards.Find(card => card.Value > (isMaster && highest.Value > inTrick ? inSuit : inTrick)) ?? cards[0];
    }
}
