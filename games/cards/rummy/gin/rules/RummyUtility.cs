namespace Rummy;

using FENNIK_KIT;

/// <summary>Finds melds: runs and sets of three or more, always among neighbours in the hand.</summary>
public static class RummyUtility
{
    public static List<RummyCard> BySuit(IEnumerable<RummyCard> cards) =>
        [.. cards.OrderBy(static card => Array.IndexOf(HandOrder.Suits, card.CardType)).ThenBy(static card => card.cardValue)];
    public static List<RummyCard> ByValue(IEnumerable<RummyCard> cards) => [.. cards.OrderBy(static card => card.cardValue)];

    public static bool IsNext(RummyCard one, RummyCard two) => one.CardType == two.CardType && Math.Abs(one.cardValue - two.cardValue) == 1;

    /// <summary>
    /// The melded cards of a row. Windows of three may overlap in a longer meld, but none starts on the last card of the one
    /// before: a card that ends a set does not begin a run.
    /// </summary>
    public static List<RummyCard> CheckCardMatch(IReadOnlyList<RummyCard> cards)
    {
        var found = new List<RummyCard>();
        int last = -1;
        for (int centre = 1; centre < cards.Count - 1; centre++)
        {
            RummyCard left = cards[centre - 1], middle = cards[centre], right = cards[centre + 1];
            bool isRun = IsNext(left, middle) && IsNext(middle, right), isSet = left.cardValue == middle.cardValue && middle.cardValue == right.cardValue;
            if (last == centre - 1 || !(isRun || isSet)) continue;
            foreach (var card in (RummyCard[])[left, middle, right]) if (!found.Contains(card)) found.Add(card);
            last = centre + 1;
        }
        return found;
    }

    /// <summary>Every way to meld a hand that is sorted by suits, wherever its cards lie.</summary>
    public static IEnumerable<List<List<RummyCard>>> Ways(List<RummyCard> cards) => cards.Count < 3 ? [[]] :
        // The first card begins a meld, or is left over.
        MeldsFrom(cards).SelectMany(meld => Ways([.. cards.Except(meld)]).Select(more => (List<List<RummyCard>>)[meld, .. more])).Concat(Ways(cards[1..]));

    static IEnumerable<List<RummyCard>> MeldsFrom(List<RummyCard> cards)
    {
        for (int count = 2; count <= cards.Count && IsNext(cards[count - 2], cards[count - 1]); count++)
            if (count >= 3) yield return cards[..count];
        var set = cards.FindAll(card => card.cardValue == cards[0].cardValue);
        if (set.Count >= 3) yield return set;
        if (set.Count > 3)
            foreach (var other in set.Skip(1)) yield return set.FindAll(card => card != other);
    }

    /// <summary>Parts melded cards into their groups: chains of neighbours that fit each other.</summary>
    public static List<List<RummyCard>> GetGroupMatchCardList(IReadOnlyList<RummyCard> melded)
    {
        var groups = new List<List<RummyCard>>();
        for (int i = 1; i < melded.Count; i++)
        {
            if (!IsNext(melded[i - 1], melded[i]) && melded[i - 1].cardValue != melded[i].cardValue) continue;
            if (groups.Count == 0 || groups[^1][^1] != melded[i - 1]) groups.Add([melded[i - 1]]);
            groups[^1].Add(melded[i]);
        }
        return groups;
    }

    /// <summary>The runs and sets of a group, each for itself: a run counts as one group with a set of its last value that follows it.</summary>
    public static List<List<RummyCard>> Apart(IReadOnlyList<RummyCard> group)
    {
        List<List<RummyCard>> parts = [[group[0]]];
        foreach (var card in group.Skip(1))
        {
            var part = parts[^1];
            if (part.Count > 1 && IsNext(part[0], part[1]) != IsNext(part[^1], card)) parts.Add(part = []);
            part.Add(card);
        }
        // A meld may have lost its first card to the one before it.
        for (int i = 1; i < parts.Count; i++)
            if (parts[i].Count < 3 && parts[i - 1].Count > 3)
            {
                parts[i].Insert(0, parts[i - 1][^1]);
                parts[i - 1].RemoveAt(parts[i - 1].Count - 1);
            }
        return parts;
    }

    /// <summary>Takes out of the deadwood what fits one of the other's melds, and tells where each card goes. A meld does not grow by that.</summary>
    public static List<(RummyCard Card, int Meld)> CheckEndMatchcard(IReadOnlyList<IReadOnlyList<RummyCard>> melds, List<RummyCard> deadwood)
    {
        var laidOff = new List<(RummyCard, int)>();
        for (int meld = 0; meld < melds.Count; meld++)
        {
            RummyCard first = melds[meld][0], last = melds[meld][^1];
            foreach (var card in deadwood.ToArray())
            {
                bool extends = first.CardType == last.CardType && (IsNext(card, first) || IsNext(card, last));
                if (!extends && (card.cardValue != first.cardValue || card.cardValue != last.cardValue)) continue;
                deadwood.Remove(card);
                laidOff.Add((card, meld));
            }
        }
        return laidOff;
    }
}
