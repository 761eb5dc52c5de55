namespace FENNIK_KIT;

/// <summary>A hand as players hold it.</summary>
public static class HandOrder
{
    /// <summary>Black and red suits take turns.</summary>
    public static readonly CardType[] Suits = [CardType.SPADE, CardType.DIAMOND, CardType.CLUB, CardType.HEART];

    /// <summary>One suit of a hand, highest card first.</summary>
    public static List<ICard> OfSuit(this IEnumerable<ICard> cards, CardType suit) =>
        [.. cards.Where(card => card.CardType == suit).OrderByDescending(card => card.Value)];

    /// <summary>Suit by suit, each from the highest card down.</summary>
    public static List<ICard> Sorted(IEnumerable<ICard> hand)
    {
        var cards = hand.ToList();
        return [.. Suits.SelectMany(suit => cards.OfSuit(suit))];
    }
}
