namespace TeenPattie;

using FENNIK_KIT;

/// <summary>Odds and ends for lists of cards. The table plays without them.</summary>
public static class TeenPattieUtility
{
    /// <summary>Highest first.</summary>
    public static List<ICard> QuickSort(List<ICard> cards) => [.. cards.OrderByDescending(static card => card.Value)];

    /// <summary>How strong a pack is where spades are trumps.</summary>
    public static int GetCardPackStrength(List<ICard> clubs, List<ICard> diamonds, List<ICard> hearts, List<ICard> spades, Random random)
    {
        int others = Math.Min(clubs.Count, Math.Min(diamonds.Count, hearts.Count));
        bool ace = Holds(spades, 14);
        int strength = ace || Holds(spades, 13) || Holds(spades, 12)
            ? spades.Count + (ace ? 2 : 0) - others
            : spades.Count - Math.Min(others, spades.Count);
        if (ace) strength = Math.Max(1, strength);
        return strength + ManipulateCall(clubs, random) + ManipulateCall(diamonds, random) + ManipulateCall(hearts, random);
    }

    /// <summary>What a side suit adds.</summary>
    static int ManipulateCall(List<ICard> suit, Random random)
    {
        int more = Holds(suit, 14) ? 1 : 0;
        if (suit.Count is >= 2 and <= 4 && Holds(suit, 13)) more++;
        if (suit.Count == 4 && Holds(suit, 12) && random.NextDouble() > 0.65) more++;
        return more;
    }

    static bool Holds(List<ICard> cards, int value) => cards.Exists(card => card.Value == value);

    public static int GetMaxCardIndex(List<ICard> cards)
    {
        if (cards.Count == 0) return 0;
        int highest = cards.Max(static card => card.Value);
        return cards[0].Value == highest ? 0 : cards.FindLastIndex(card => card.Value == highest);
    }

    /// <summary>Adds every card to the list of its suit, and gives them all back in the order of <see cref="AddCardList"/>.</summary>
    public static List<ICard> ArrangeCards(List<ICard> cards, List<ICard> clubList, List<ICard> diamondList, List<ICard> heartList, List<ICard> spadeList)
    {
        foreach (var card in cards)
            (card.CardType switch { CardType.CLUB => clubList, CardType.DIAMOND => diamondList, CardType.HEART => heartList, _ => spadeList }).Add(card);
        return AddCardList(clubList, diamondList, heartList, spadeList);
    }

    public static List<ICard> AddCardList(List<ICard> clubList, List<ICard> diamondList, List<ICard> heartList, List<ICard> spadeList) =>
        [.. spadeList, .. diamondList, .. clubList, .. heartList];

    public static (int Aces, int Spades, int High) CalculateAceTrumpHighCard(List<ICard> cards) =>
        (cards.Count(static card => card.Value == 14), cards.Count(static card => card.CardType == CardType.SPADE),
            cards.Count(static card => card.Value > 10));

    /// <summary>
    /// Adds to a hand every card of the pack that has one of three suits ("SPADE") and the value that goes with it. When only
    /// one suit is given, any of the three values goes with it.
    /// </summary>
    public static void CardPattern(ref List<ICard> distributedCards, ref List<ICard> playerCard,
        int c1, int c2, int c3, string cardType1, string cardType2, string cardType3) =>
        playerCard.AddRange(distributedCards.Where(Chooser((cardType1, c1), (cardType2, c2), (cardType3, c3))));

    static Func<ICard, bool> Chooser(params (string Suit, int Value)[] wanted)
    {
        string[] suits = [.. wanted.Select(static one => one.Suit).Where(static suit => !string.IsNullOrEmpty(suit))];
        return suits.Length == 1 ? card => card.CardType.ToString() == suits[0] && wanted.Any(one => one.Value == card.Value)
            : card => wanted.Contains((card.CardType.ToString(), card.Value));
    }

    /// <summary>Puts a known deal on top of the pack, to try a table out: three cards for each seat.</summary>
    public static void ForcedCard(List<ICard> distributedCards)
    {
        (CardType Suit, int Value)[] wanted =
        [
            (CardType.SPADE, 14), (CardType.HEART, 2), (CardType.CLUB, 3),
            (CardType.CLUB, 13), (CardType.SPADE, 2), (CardType.DIAMOND, 3),
            (CardType.CLUB, 11), (CardType.DIAMOND, 7), (CardType.DIAMOND, 2),
            (CardType.HEART, 9), (CardType.CLUB, 10), (CardType.SPADE, 4),
            (CardType.HEART, 14), (CardType.CLUB, 6), (CardType.DIAMOND, 9),
        ];
        for (int i = 0; i < wanted.Length; i++)
        {
            int at = distributedCards.FindIndex(card => (card.CardType, card.Value) == wanted[i]);
            (distributedCards[i], distributedCards[at]) = (distributedCards[at], distributedCards[i]);
        }
    }
}
