namespace Zolo.TrickGames;

using FENNIK_KIT;

/// <summary>How <see cref="TrickRules.Deal"/> mends a hopeless hand.</summary>
public enum HandMending
{
    /// <summary>The hands stay as they were dealt.</summary>
    None,
    /// <summary>A hand is judged once, before the first of its swaps.</summary>
    JudgedOnce,
    /// <summary>A hand is judged again before each swap.</summary>
    JudgedEachTime,
}

/// <summary>
/// What a trick game is played with, and who takes a trick. A game has one such object; its table, its bots and its tests all
/// ask that one, so that they cannot disagree.
/// </summary>
/// <param name="Trump">
/// NONE in games without. Where it is chosen during play, the deal takes a copy: <c>Rules = Rules with { Trump = chosen }</c>
/// </param>
public record TrickRules(CardType Trump)
{
    static readonly CardType[] suitsInPack = [CardType.CLUB, CardType.DIAMOND, CardType.HEART, CardType.SPADE];

    public int Seats { get; init; } = 4;

    /// <summary>Cards in a hand, and so tricks in a deal.</summary>
    public int HandSize { get; init; } = 13;

    /// <summary>The pack, before it is shuffled.</summary>
    public IReadOnlyList<(CardType Suit, int Value)> Cards { get; init; } = CardsFrom(2);

    /// <summary>Whether bad hands are mended, and how.</summary>
    public HandMending Mending { get; init; } = HandMending.JudgedEachTime;

    /// <summary>The suit that is not led before it is broken, that is before a finished trick holds one of it; NONE in games without.</summary>
    public CardType BrokenSuit { get; init; } = CardType.NONE;

    /// <summary>The seat so many places further on.</summary>
    public int After(int seat, int places = 1) => (seat + places) % Seats;

    // ---- the deal

    /// <summary>All four suits from a value up to the ace.</summary>
    public static IReadOnlyList<(CardType Suit, int Value)> CardsFrom(int lowest) =>
        [.. from suit in suitsInPack from value in Enumerable.Range(lowest, 15 - lowest) select (suit, value)];

    /// <summary>The pack as the game's own card class.</summary>
    public List<ICard> Pack<TCard>() where TCard : ICard, new() => [.. Cards.Select(card => (ICard)new TCard { CardType = card.Suit, Value = card.Value })];

    /// <summary>A hand for each seat from a shuffled pack.</summary>
    public List<List<ICard>> Deal(List<ICard> pack)
    {
        var hands = Enumerable.Range(0, Seats).Select(seat => pack.GetRange(seat * HandSize, HandSize)).ToList();
        if (Mending != HandMending.None) CheckAceTrumpHighCard(hands);
        return hands;
    }

    /// <summary>
    /// A hand with all four aces, without a trump or without a high card swaps one card with the next hand. One pass:
    /// what a later hand takes is not checked again.
    /// </summary>
    public void CheckAceTrumpHighCard(List<List<ICard>> hands)
    {
        for (int i = 0; i < hands.Count; i++)
        {
            var (hand, next) = (hands[i], hands[(i + 1) % hands.Count]);
            var count = CalculateAceTrumpHighCard(hand);
            if (count.Aces == 4) Swap(next, IsNoAce, hand, IsAce);
            if (Mending == HandMending.JudgedEachTime) count = CalculateAceTrumpHighCard(hand);
            if (count.Trumps == 0) Swap(next, IsTrump, hand, card => !IsTrump(card) && !IsHigh(card));
            if (Mending == HandMending.JudgedEachTime) count = CalculateAceTrumpHighCard(hand);
            if (count.High == 0) Swap(next, IsHigh, hand, card => !IsHigh(card));
        }
    }

    public (int Aces, int Trumps, int High) CalculateAceTrumpHighCard(List<ICard> hand) =>
        (hand.Count(IsAce), hand.Count(IsTrump), hand.Count(IsHigh));

    static bool IsAce(ICard card) => card.Value == 14;
    static bool IsNoAce(ICard card) => card.Value != 14;

    /// <summary>Where no suit is trump, everybody gets a spade.</summary>
    bool IsTrump(ICard card) => card.CardType == (Trump == CardType.NONE ? CardType.SPADE : Trump);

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

    // ---- the trick

    /// <summary>Which card of a trick, in the order of play, takes it.</summary>
    public int WinningCard(IReadOnlyList<ICard> trick)
    {
        int best = 0;
        for (int i = 1; i < trick.Count; i++) if (Beats(trick[i], trick[best])) best = i;
        return best;
    }

    /// <summary>Whether a later card takes the trick from the one that held it so far. Without a trump the suit led decides alone.</summary>
    public virtual bool Beats(ICard card, ICard best) =>
        card.CardType == best.CardType ? card.Value > best.Value : card.CardType == Trump;

    /// <summary>Whether <see cref="BrokenSuit"/> may be led.</summary>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public bool IsBroken(IEnumerable<ICard> gone) => BrokenSuit == CardType.NONE || gone.Any(card => card.CardType == BrokenSuit);

    /// <summary>The cards that may open a trick. <see cref="BrokenSuit"/> waits, unless the hand holds nothing else.</summary>
    public List<ICard> Leads(IReadOnlyList<ICard> hand, IEnumerable<ICard> gone) =>
        !IsBroken(gone) && hand.Where(card => card.CardType != BrokenSuit).ToList() is { Count: > 0 } others ? others : [.. hand];
}
