namespace TwentyNine;

using FENNIK_KIT;

public readonly record struct TNData(int totalPoints, int jackCount);

/// <summary>How strong cards are, who takes a trick, how the pack is mixed.</summary>
public static class TwentyNineUtility
{
    static readonly CardType[] suits = [CardType.CLUB, CardType.DIAMOND, CardType.HEART, CardType.SPADE];

    // ---- cards

    public static int Points(this ICard card) => ((TwentyNineCard)card).CardPoint;

    /// <summary>Points count first, then the value: J 9 A 10 K Q 8 7.</summary>
    public static int Strength(this ICard card) => 100 * card.Points() + card.Value;

    public static int GetTotalPoints(this IEnumerable<ICard> cards) => cards.Sum(Points);
    public static int GetTotalPoints(this RoundData trick) => trick.CardsInOrder.GetTotalPoints();

    /// <summary>What a hand is worth before the trump is known.</summary>
    public static TNData CalculateData(this IEnumerable<ICard> cards) => new(cards.GetTotalPoints(), cards.Count(static card => card.Value == 11));

    public static bool HasTrumpWithPoint(this IEnumerable<ICard> hand, CardType trump) => hand.Any(card => card.CardType == trump && card.Points() > 0);
    public static bool HasMarriagePairInTrump(this IEnumerable<ICard> hand, CardType trump) => hand.Holds(trump, 13, 12);
    public static bool HasMoreThanOneCardType(this IReadOnlyList<ICard> hand) => hand.Any(card => card.CardType != hand[0].CardType);

    public static bool Holds(this IEnumerable<ICard> cards, CardType suit, params ReadOnlySpan<int> values)
    {
        foreach (int value in values) if (!cards.Any(card => card.CardType == suit && card.Value == value)) return false;
        return true;
    }

    /// <summary>One suit of a hand, strongest card first.</summary>
    public static List<ICard> StrongestOf(this IEnumerable<ICard> hand, CardType suit) =>
        [.. hand.Where(card => card.CardType == suit).OrderByDescending(Strength)];

    /// <summary>Clubs, diamonds, hearts and spades of a hand.</summary>
    public static List<ICard>[] BySuit(this IEnumerable<ICard> hand) => [.. suits.Select(hand.StrongestOf)];

    /// <summary>Puts a hand in order, suit by suit.</summary>
    public static void ArrangeCards(this List<ICard> hand)
    {
        ICard[] arranged = [.. HandOrder.Suits.SelectMany(hand.StrongestOf)];
        hand.Clear();
        hand.AddRange(arranged);
    }

    /// <summary>The strongest card outside a suit. The first card of the hand stands for it as long as none is stronger, whatever its suit.</summary>
    public static ICard GetMaxCard(IReadOnlyList<ICard> hand, CardType excluded = CardType.NONE)
    {
        var best = hand[0];
        foreach (var card in hand) if (card.CardType != excluded && card.Strength() > best.Strength()) best = card;
        return best;
    }

    /// <summary>Good enough to play alone: jack, nine, ace, ten and one more honour of a suit.</summary>
    public static bool IsPlayingSingleHand(IReadOnlyList<ICard> hand) =>
        suits.Any(suit => hand.Holds(suit, 11, 9, 14, 10) && hand.Holds(suit, 13) != hand.Holds(suit, 12));

    // ---- the trick

    /// <summary>The card that holds a trick so far, whose it is, and whether it does so as a trump.</summary>
    public static (int Seat, ICard Card, bool IsTrumped) Leading(RoundData trick, CardType trump)
    {
        var played = trick.playedCards.Where(static entry => entry.Value[0].CardType != CardType.NONE).ToArray();
        var led = played[0].Value[0];
        var (seat, best, isTrumped) = (played[0].Key, led, false);
        foreach (var (player, cards) in played)
        {
            var card = cards[0];
            bool trumps = !isTrumped && trump != CardType.NONE && card.CardType == trump
                && card.CardType != led.CardType && ((TwentyNineCard)card).playedAsTrump;
            if (!trumps && (card.CardType != best.CardType || card.Strength() <= best.Strength())) continue;
            (seat, best, isTrumped) = (player, card, isTrumped || trumps);
        }
        return (seat, best, isTrumped);
    }

    public static int GetMaxCardHolderIndexWRtoTrump(RoundData trick, CardType trump) => Leading(trick, trump).Seat;

    /// <summary>The suit to follow; NONE for the leader.</summary>
    public static CardType SuitLed(RoundData trick) =>
        trick.CardsInOrder.FirstOrDefault(static card => card.CardType != CardType.NONE)?.CardType ?? CardType.NONE;

    // ---- the pack

    public static List<ICard> Pack() =>
        [.. from suit in suits from value in Enumerable.Range(7, 8) select (ICard)new TwentyNineCard { CardType = suit, Value = value }];

    /// <summary>Moves blocks of cards from anywhere in the pack to its top. What was together mostly stays together, as with a pack shuffled by hand.</summary>
    public static void ShuffleCards(List<ICard> deck, int passes, int block, Random random)
    {
        if (deck.Count < block) block = deck.Count / 2 - 1;
        for (int pass = 0; pass < passes; pass++)
        {
            int start = random.Next(deck.Count - block);
            var moved = deck.GetRange(start, block);
            deck.RemoveRange(start, block);
            deck.InsertRange(0, moved);
        }
    }

    public static void CutDeckInHalf(List<ICard> deck)
    {
        int half = deck.Count / 2;
        var lower = deck.GetRange(deck.Count - half, half);
        deck.RemoveRange(deck.Count - half, half);
        deck.InsertRange(0, lower);
    }
}
