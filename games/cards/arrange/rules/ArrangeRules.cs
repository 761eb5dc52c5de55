namespace Zolo.Arrange;

using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

/// <summary>
/// How one game arranges and values its hands. A seat's cards are hands of three, one after the other; cards that are left
/// over belong to the last hand. A game says what three cards of a kind are worth.
/// </summary>
public abstract partial class ArrangeRules
{
    /// <summary>The cards of a seat, and so the rounds of a deal.</summary>
    public abstract int HandSize { get; }
    public int Rounds => HandSize / 3;

    public int SizeOf(int hand) => hand < Rounds - 1 ? 3 : HandSize - 3 * hand;

    /// <summary>Whether each hand ends with its highest card in front.</summary>
    protected virtual bool SortsHands => false;

    // ---- values

    protected abstract double ColorValue(int high, int middle, int low);
    protected abstract double PairValue(int pair, int kicker);
    protected abstract double HighCardValue(int high, int middle, int low);

    /// <summary>What three cards are worth; 0 if one is missing.</summary>
    /// <param name="isAllowedToChangeIndex">the cards exchange their slots as they are sorted</param>
    public double ValueOf(ICard? card1, ICard? card2, ICard? card3, bool isAllowedToChangeIndex = false)
    {
        if (card1 is null || card2 is null || card3 is null) return 0;
        List<ICard> cards = [card1, card2, card3];
        int rank = At(cards, 0).Rank;
        if (rank == At(cards, 1).Rank && rank == At(cards, 2).Rank) return (double)CardCombination.TROY * rank;

        Sort(ref cards, SortType.BY_RANK, 0, SortOrder.DESCENDING, isAllowedToChangeIndex);
        int high = At(cards, 0).Rank, middle = At(cards, 1).Rank, low = At(cards, 2).Rank;
        bool isColor = cards.TrueForAll(card => card.CardType == card1.CardType);
        if (IsRun(cards, CardCombination.RUN)) return (double)(isColor ? CardCombination.COLOR_RUN : CardCombination.RUN) * high + middle + low;
        if (isColor) return ColorValue(high, middle, low);
        if (cards[0].Value == cards[1].Value) return PairValue(high, low);
        if (cards[1].Value == cards[2].Value) return PairValue(middle, high);
        return HighCardValue(high, middle, low);
    }

    /// <summary>What a hand is worth that lies on the table: of four cards the best three count.</summary>
    public double ValueOf(IReadOnlyList<ICard> hand) => hand.Count < 4
        ? ValueOf(hand.ElementAtOrDefault(0), hand.ElementAtOrDefault(1), hand.ElementAtOrDefault(2))
        : LeftOut.Max(left => ValueWithout(hand, left));

    /// <summary>Which of four cards the others do without, in the order in which they are tried.</summary>
    static readonly int[] LeftOut = [3, 2, 1, 0];

    double ValueWithout(IReadOnlyList<ICard> four, int left)
    {
        var three = four.Where((_, place) => place != left).ToArray();
        return ValueOf(three[0], three[1], three[2]);
    }

    // ---- a round

    /// <summary>The seat with the best hand. Of equal ones the higher cards win, and of those the one that was played later.</summary>
    /// <param name="played">seat and cards, in the order of play</param>
    public int WinnerOf(IEnumerable<KeyValuePair<int, List<ICard>>> played)
    {
        var (winner, best, cards) = (-1, -1.0, new List<ICard>());
        foreach (var (seat, hand) in played)
        {
            double value = ValueOf(hand);
            if (value > best || value == best && GetExplicitWinner(cards, hand)) (winner, best, cards) = (seat, value, hand);
        }
        return winner;
    }

    /// <summary>Whether the second of two hands of the same value wins.</summary>
    static bool GetExplicitWinner(List<ICard> first, List<ICard> second) =>
        RanksOf(first).Zip(RanksOf(second)).FirstOrDefault(static pair => pair.First != pair.Second) is var (one, other) && one <= other;

    static IEnumerable<int> RanksOf(List<ICard> cards) => cards.Select(static card => ((NineCard)card).Rank).OrderDescending();

    // ---- arranging

    /// <summary>The highest card first, and each in the slot of its place.</summary>
    public void SortHand(ref List<ICard> cards, SortType type)
    {
        Sort(ref cards, type, 0, SortOrder.DESCENDING, changeIndex: true);
        RefreshIndexPerHand(ref cards);
    }

    /// <summary>
    /// Arranges a hand: finds the best combinations one kind after another, then puts the hands into order, the strongest first.
    /// </summary>
    /// <param name="clientHand">the player has made the hands: they are only put into order</param>
    /// <param name="iterationCheck">whether they are put into order at all</param>
    public void ApplyBestCombo(ref List<ICard> cards, bool clientHand, bool iterationCheck)
    {
        if (!clientHand) Group(ref cards);
        if (!iterationCheck) return;
        try { PutInOrder(ref cards); }
        catch (Exception e)
        {
            Log.Error("EXCEPTION:: On player card sort " + e.Message);
            Group(ref cards);
        }
    }

    void Group(ref List<ICard> cards)
    {
        int found = 0;
        foreach (var (type, kind) in (ReadOnlySpan<(SortType, CardCombination)>)
            [
                (SortType.BY_RANK, CardCombination.TROY), (SortType.BY_COLOR, CardCombination.COLOR_RUN), (SortType.BY_RANK, CardCombination.RUN),
                (SortType.BY_COLOR, CardCombination.COLOR), (SortType.BY_RANK, CardCombination.PAIR),
            ])
        {
            Sort(ref cards, type, found, SortOrder.DESCENDING, changeIndex: true);
            found = SortIndexByCombination(ref cards, kind, found);
        }
        RefreshIndexPerHand(ref cards);
    }

    /// <summary>Moves neighbours that are a combination of that kind, or better, to the front, the best first.</summary>
    /// <param name="sealedIndex">the cards before it have their place already</param>
    /// <returns>how many have their place now</returns>
    public int SortIndexByCombination(ref List<ICard> cards, CardCombination combination, int sealedIndex)
    {
        while (sealedIndex < cards.Count - 1)
        {
            double best = 0;
            int start = 0;
            for (int i = sealedIndex; i <= cards.Count - 3; i++)
            {
                double value = ValueOf(cards[i], cards[i + 1], cards[i + 2], isAllowedToChangeIndex: true);
                if (value > best) (best, start) = (value, i);
            }
            if (best <= 2.0 * (int)combination) break;
            ShiftCardsToFitBestGroup(ref cards, sealedIndex, start);
            sealedIndex += 3;
        }
        return sealedIndex;
    }

    public static void ShiftCardsToFitBestGroup(ref List<ICard> cards, int sealedIndex, int startIndex)
    {
        for (int i = 0; i < 3; i++) SwapWith(ref cards, startIndex + i, sealedIndex + i);
    }

    /// <summary>
    /// Goes on until nothing changes any more. That comes soon: a pass that is not the last one has made the weakest hand
    /// stronger.
    /// </summary>
    void PutInOrder(ref List<ICard> cards)
    {
        RefreshIndexPerHand(ref cards);
        while (true)
        {
            if (SizeOf(Rounds - 1) == 4) BringBestThreeForward(ref cards, HandSize - 4);
            var values = new double[Rounds];
            for (int hand = 0; hand < Rounds; hand++) values[hand] = ValueOf(cards[3 * hand], cards[3 * hand + 1], cards[3 * hand + 2], SortsHands);
            int[] order = [.. Enumerable.Range(0, Rounds).OrderByDescending(hand => values[hand])];
            if (order.SequenceEqual(Enumerable.Range(0, Rounds))) return;
            for (int hand = 0; hand < Rounds; hand++) AssignNewIndex(ref cards, 3 * order[hand], 3 * hand);
            RearrangeViaUIIndex(ref cards);
        }
    }

    /// <summary>Of four cards the best three come first.</summary>
    void BringBestThreeForward(ref List<ICard> cards, int start)
    {
        var four = cards.GetRange(start, 4);
        int left = LeftOut.MaxBy(left => ValueWithout(four, left));
        if (left != 3) SwapWith(ref cards, start + left, start + 3);
    }
}
