namespace Zolo.Arrange;

using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

// What is done with the cards of a hand, whatever they are worth. Each card knows its slot: the numbers of a hand are always
// 0, 1, 2 and so on, in any order.
public abstract partial class ArrangeRules
{
    const int lowPoints = 5, highPoints = 10, firstHigh = 10;

    protected static NineCard At(List<ICard> cards, int place) => (NineCard)cards[place];

    /// <summary>5 for each card from the two to the nine, 10 for each above.</summary>
    public static int GetScoreFromCardList(IEnumerable<ICard> cards) => cards.Sum(static card => ((NineCard)card).Rank < firstHigh ? lowPoints : highPoints);

    /// <summary>Three neighbours in a row, or the ace above the three and the two.</summary>
    /// <param name="cards">from the highest down</param>
    public static bool IsRun(List<ICard> cards, CardCombination combination)
    {
        int[] ranks = [.. cards.Select(static card => ((NineCard)card).Rank)];
        return ranks is [14, 3, 2] || combination == CardCombination.RUN && ranks.Zip(ranks.Skip(1)).All(static pair => pair.First == pair.Second + 1);
    }

    /// <summary>
    /// Sorts by exchanges. Cards of the same rank can pass each other, and the arrangements depend on just how they do.
    /// </summary>
    /// <param name="start">the cards before it stay</param>
    /// <param name="changeIndex">the slot numbers stay where they are; else each card keeps its own</param>
    protected static List<ICard> Sort(ref List<ICard> cards, SortType type, int start, SortOrder order, bool changeIndex)
    {
        for (int i = start; i < cards.Count; i++)
            for (int j = i + 1; j < cards.Count; j++)
            {
                int first = Key(At(cards, i)), second = Key(At(cards, j));
                if (order == SortOrder.DESCENDING ? first >= second : second >= first) continue;
                if (changeIndex) SwapWith(ref cards, i, j);
                else (cards[i], cards[j]) = (cards[j], cards[i]);
            }
        return cards;

        int Key(NineCard card) => type == SortType.BY_COLOR ? card.ColorRank : card.Rank;
    }

    /// <summary>Two cards change places; the slot numbers stay.</summary>
    public static void SwapWith(ref List<ICard> cards, int i1, int i2)
    {
        var (first, second) = (At(cards, i1), At(cards, i2));
        (cards[i1], cards[i2]) = (second, first);
        (first.IndexPerHand, second.IndexPerHand) = (second.IndexPerHand, first.IndexPerHand);
    }

    /// <summary>Gives the three cards from one place on the slots from another on.</summary>
    public static void AssignNewIndex(ref List<ICard> cards, int previousSetIndex, int newStartIndex)
    {
        for (int i = 0; i < 3; i++) At(cards, previousSetIndex + i).IndexPerHand = newStartIndex + i;
    }

    /// <summary>Every card gets the slot of its place.</summary>
    public static void RefreshIndexPerHand(ref List<ICard> cards)
    {
        for (int i = 0; i < cards.Count; i++) At(cards, i).IndexPerHand = i;
    }

    /// <summary>Brings the cards into the order of their slots, in a new list; the old one is left empty.</summary>
    public static void RearrangeViaUIIndex(ref List<ICard> cards)
    {
        var old = cards;
        cards = [.. old.OrderBy(static card => ((NineCard)card).IndexPerHand)];
        old.Clear();
    }

    // ---- given

    public static bool DoesIndexExistInArray(int[] array, int i) => array.Contains(i);

    public static void PrintCards(IEnumerable<ICard> cards)
    {
        foreach (var card in cards.Cast<NineCard>()) Log.Info($"{card.ColorRank} {card.CardType} {card.Rank} {card.IndexPerHand}");
    }
}
