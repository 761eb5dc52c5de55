namespace Zolo.TrickGames;

using FENNIK_KIT;

/// <summary>What all four-seat trick games do alike: a fair deal, sorted hands, who wins a trick, how the seats feel about it.</summary>
public static class TrickRules
{
    public const int Seats = 4, HandSize = 13;

    /// <summary>The order of the suits in a hand: black and red take turns.</summary>
    public static readonly CardType[] SuitsInHand = [CardType.SPADE, CardType.DIAMOND, CardType.CLUB, CardType.HEART];

    static readonly CardType[] suitsInPack = [CardType.CLUB, CardType.DIAMOND, CardType.HEART, CardType.SPADE];

    public static int After(int seat, int places = 1) => (seat + places) % Seats;

    // ---- the deal

    /// <summary>The 52 cards as the game's own card class.</summary>
    public static List<ICard> Pack<TCard>() where TCard : ICard, new() =>
        [.. from suit in suitsInPack from value in Enumerable.Range(2, HandSize) select (ICard)new TCard { CardType = suit, Value = value }];

    /// <summary>Four hands of thirteen from a shuffled pack, none of them hopeless.</summary>
    public static List<List<ICard>> Deal(List<ICard> pack)
    {
        var hands = Enumerable.Range(0, Seats).Select(seat => pack.GetRange(seat * HandSize, HandSize)).ToList();
        EvenOut(hands);
        return hands;
    }

    /// <summary>
    /// A hand with all four aces, without a spade or without a high card swaps one card with the next hand. One pass:
    /// what a later hand takes is not checked again.
    /// </summary>
    public static void EvenOut(List<List<ICard>> hands)
    {
        for (int i = 0; i < hands.Count; i++)
        {
            var (hand, next) = (hands[i], hands[(i + 1) % hands.Count]);
            var (aces, spades, high) = CountStrongCards(hand);
            if (aces == 4) Swap(next, IsNoAce, hand, IsAce);
            if (spades == 0) Swap(next, IsSpade, hand, card => !IsSpade(card) && !IsHigh(card));
            if (high == 0) Swap(next, IsHigh, hand, card => !IsHigh(card));
        }
    }

    public static (int Aces, int Spades, int High) CountStrongCards(List<ICard> hand) =>
        (hand.Count(IsAce), hand.Count(IsSpade), hand.Count(IsHigh));

    static bool IsAce(ICard card) => card.Value == 14;
    static bool IsNoAce(ICard card) => card.Value != 14;
    static bool IsSpade(ICard card) => card.CardType == CardType.SPADE;
    static bool IsHigh(ICard card) => card.Value > 10;

    /// <summary>The first card of each kind changes sides; without a partner for the swap nothing moves.</summary>
    static void Swap(List<ICard> from, Predicate<ICard> wanted, List<ICard> to, Predicate<ICard> given)
    {
        int taken = from.FindIndex(wanted), returned = to.FindIndex(given);
        if (taken < 0 || returned < 0) return;
        var (gain, loss) = (from[taken], to[returned]);
        from.RemoveAt(taken);
        to.RemoveAt(returned);
        to.Add(gain);
        from.Add(loss);
    }

    // ---- the hand

    /// <summary>One suit of a hand, highest card first.</summary>
    public static List<ICard> OfSuit(this IEnumerable<ICard> cards, CardType suit) =>
        [.. cards.Where(card => card.CardType == suit).OrderByDescending(card => card.Value)];

    /// <summary>Suit by suit, each from the highest card down.</summary>
    public static List<ICard> Sorted(IEnumerable<ICard> hand)
    {
        var cards = hand.ToList();
        return [.. SuitsInHand.SelectMany(suit => cards.OfSuit(suit))];
    }

    // ---- the trick

    /// <summary>Which card of a trick, in the order of play, takes it. Without a trump the suit led decides alone.</summary>
    public static int WinningCard(IReadOnlyList<ICard> trick, CardType trump = CardType.SPADE)
    {
        int best = 0;
        for (int i = 1; i < trick.Count; i++) if (Beats(trick[i], trick[best], trump)) best = i;
        return best;
    }

    /// <summary>Whether a later card takes the trick from the one that held it so far.</summary>
    public static bool Beats(ICard card, ICard best, CardType trump = CardType.SPADE) =>
        card.CardType == best.CardType ? card.Value > best.Value : card.CardType == trump;

    // ---- moods

    /// <summary>After a trick one seat may show how it feels: mostly the winner, sometimes a neighbour who lost.</summary>
    public static (int Seat, string Emoji) Mood(int winner, Random random)
    {
        double mood = random.NextDouble();
        if (random.NextDouble() < 0.75) return (winner, mood < 0.5 ? "Laugh" : "Wink");
        return (After(winner, random.Next(2) == 0 ? 1 : 3), mood < 0.5 ? "Cry" : "Angry");
    }

    /// <summary>What a seat answers to another one's emoji; nothing to one it does not know.</summary>
    public static string Answer(string emoji, Random random)
    {
        bool usual = random.Next(3) < 2;
        return emoji switch
        {
            "Cry" or "Angry" => usual ? "Laugh" : "Wink",
            "Laugh" or "Wink" => usual ? "Cry" : "Angry",
            _ => "",
        };
    }
}
