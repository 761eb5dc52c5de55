namespace IndianRummy;

using FENNIK_KIT;

/// <summary>
/// What a group of cards is worth. A single group is judged as one of the four marked so; the others come from what the rest
/// of the hand lacks.
/// </summary>
public enum ComboType
{
    None,
    /// <summary>Judged so.</summary>
    NotCorrect,
    FirstLifeNeeded,
    SecondLifeNeeded,
    /// <summary>Judged so: a pure sequence, without help of wild cards.</summary>
    FirstLife,
    /// <summary>Judged so: a sequence with wild cards.</summary>
    SecondLife,
    /// <summary>Judged so.</summary>
    Set,
    ImpureSequence,
    PureSequence,
}

/// <summary>Judges groups and whole hands.</summary>
public static class IndianRummyUtility
{
    static int SuitIndex(IndianRummyCard card) => card.IsPrintedJoker ? HandOrder.Suits.Length : Array.IndexOf(HandOrder.Suits, card.CardType);

    /// <summary>Suit by suit, each from the ace up; printed jokers last.</summary>
    public static List<IndianRummyCard> Sorted(IEnumerable<IndianRummyCard> cards, bool aceHigh = false) =>
        [.. cards.OrderBy(SuitIndex).ThenBy(card => ValueOf(card, aceHigh))];

    static int ValueOf(IndianRummyCard card, bool aceHigh) => aceHigh && card.cardValue == IndianRummyCard.Ace ? 14 : card.cardValue;

    /// <summary>A group for each suit.</summary>
    public static List<List<IndianRummyCard>> SortCard(IEnumerable<IndianRummyCard> cards) =>
        [.. Sorted(cards).GroupBy(SuitIndex).Select(static suit => suit.ToList())];

    // ---- pairs

    public static bool SequenceCard(IndianRummyCard one, IndianRummyCard two)
    {
        if (SuitIndex(one) != SuitIndex(two)) return false;
        int low = Math.Min(one.cardValue, two.cardValue), high = Math.Max(one.cardValue, two.cardValue);
        return high - low == 1 || (low == IndianRummyCard.Ace && high is IndianRummyCard.Queen or IndianRummyCard.King);
    }

    public static bool SetCard(IndianRummyCard one, IndianRummyCard two) => one.cardValue == two.cardValue || (one.jokerCard && two.jokerCard);

    // ---- one group

    /// <summary>Whether a card that is not wild is there twice.</summary>
    public static bool DoubleCardCheck(IReadOnlyList<IndianRummyCard> cards) => cards.Any(card => !card.jokerCard && cards.Any(card.IsTwinOf));

    public static bool SameTypeCardCheck(IReadOnlyList<IndianRummyCard> cards) => cards.All(card => SuitIndex(card) == SuitIndex(cards[0]));

    /// <summary>The cards from the first on of which each fits the one before.</summary>
    static List<IndianRummyCard> Chain(IReadOnlyList<IndianRummyCard> cards, Func<IndianRummyCard, IndianRummyCard, bool> fits)
    {
        int count = 1;
        while (count < cards.Count && fits(cards[count - 1], cards[count])) count++;
        return count < 2 ? [] : [.. cards.Take(count)];
    }

    public static List<IndianRummyCard> SetCheck(IReadOnlyList<IndianRummyCard> cards) => Chain(cards, SetCard);

    /// <summary>The pure sequence with which a group begins. An ace may stand behind the king instead of before the two.</summary>
    public static List<IndianRummyCard> SequenceCheck(IReadOnlyList<IndianRummyCard> group)
    {
        var cards = Sorted(group);
        if (cards.Count == 0 || cards[0].cardValue != IndianRummyCard.Ace || cards[^1].cardValue != IndianRummyCard.King) return Chain(cards, SequenceCard);
        return [.. Chain([.. cards.Skip(1)], SequenceCard), cards[0]];
    }

    /// <summary>The cards that make a sequence with the help of wild ones, the ace counted low or else high.</summary>
    public static List<IndianRummyCard> SequenceJokerCheck(IReadOnlyList<IndianRummyCard> group) =>
        JokerAceList(group, aceHigh: false) is var low && low.Count == group.Count ? low : JokerAceList(group, aceHigh: true);

    public static List<IndianRummyCard> JokerAceList(IReadOnlyList<IndianRummyCard> group, bool aceHigh)
    {
        var wild = group.Where(static card => card.jokerCard).ToList();
        var natural = Sorted(group.Where(static card => !card.jokerCard), aceHigh);
        if (wild.Count == 0 || !SameTypeCardCheck(natural)) return wild;

        int gaps = 0;
        var used = new List<IndianRummyCard>();
        for (int i = 1; i < natural.Count; i++)
        {
            int step = ValueOf(natural[i], aceHigh) - ValueOf(natural[i - 1], aceHigh);
            if (step == 0) continue;
            gaps += step - 1;
            foreach (var card in (IndianRummyCard[])[natural[i - 1], natural[i]]) if (!used.Contains(card)) used.Add(card);
        }
        return wild.Count < gaps ? used : natural.Count == 1 ? [.. natural, .. wild] : [.. used, .. wild];
    }

    /// <summary>The cards that make a set of at most four with the help of wild ones.</summary>
    public static List<IndianRummyCard> SetJokerCheck(IReadOnlyList<IndianRummyCard> group)
    {
        if (group.Count > 4) return [];
        var wild = group.Where(static card => card.jokerCard).ToList();
        var natural = group.Where(static card => !card.jokerCard).ToList();
        if (natural.Count == 1) return [.. wild, .. natural];
        if (natural.Exists(card => card.cardValue != natural[0].cardValue)) return [];
        return [.. natural.Where((card, i) => Differs(i - 1, card) || Differs(i + 1, card)), .. wild];

        bool Differs(int neighbour, IndianRummyCard card) => neighbour >= 0 && neighbour < natural.Count && natural[neighbour].CardType != card.CardType;
    }

    /// <summary>What one group is, whatever the others are.</summary>
    public static ComboType GetCardGroupCombo(IReadOnlyList<IndianRummyCard> group)
    {
        var cards = Sorted(group);
        int all = cards.Count;
        if (DoubleCardCheck(cards)) return ComboType.NotCorrect;

        int pure = SequenceCheck(cards).Count, helped = SequenceJokerCheck(cards).Count;
        if (pure >= 3 && pure == all && SameTypeCardCheck(cards)) return ComboType.FirstLife;
        if (pure >= 3 || helped >= 3) return helped >= 3 && helped == all ? ComboType.SecondLife : ComboType.NotCorrect;
        return all >= 3 && (SetCheck(cards).Count == all || SetJokerCheck(cards).Count == all) ? ComboType.Set : ComboType.NotCorrect;
    }

    /// <summary>Whether a group is anything at all.</summary>
    public static bool OpenDeckCheck(IReadOnlyList<IndianRummyCard> group) => GetCardGroupCombo(group) != ComboType.NotCorrect;

    // ---- the whole hand

    public static List<ComboType> GetComboList(IEnumerable<IReadOnlyList<IndianRummyCard>> groups) => UpdateCombo([.. groups.Select(GetCardGroupCombo)]);

    /// <summary>Nothing counts without a pure sequence, and little without a second one: the labels say what is missing.</summary>
    public static List<ComboType> UpdateCombo(List<ComboType> labels)
    {
        int first = labels.IndexOf(ComboType.FirstLife);
        bool morePure = false;
        for (int i = first + 1; first >= 0 && i < labels.Count; i++)
            if (labels[i] == ComboType.FirstLife) (labels[i], morePure) = (ComboType.SecondLife, true);

        if (first < 0) Relabel(ComboType.FirstLifeNeeded);
        else if (!labels.Contains(ComboType.SecondLife)) Relabel(ComboType.SecondLifeNeeded);
        else
            for (int i = labels.IndexOf(ComboType.SecondLife) + 1; i < labels.Count; i++)
                if (labels[i] == ComboType.SecondLife) (labels[i], morePure) = (morePure ? ComboType.PureSequence : ComboType.ImpureSequence, false);
        return labels;

        void Relabel(ComboType needed)
        {
            for (int i = 0; i < labels.Count; i++) if (labels[i] is not (ComboType.NotCorrect or ComboType.FirstLife)) labels[i] = needed;
        }
    }

    public static int GetSumScore(IEnumerable<IndianRummyCard> cards) => cards.Sum(static card => card.point);

    /// <summary>The points of all groups that don't count.</summary>
    public static int GetScore(IReadOnlyList<ComboType> labels, IReadOnlyList<IReadOnlyList<IndianRummyCard>> groups) =>
        groups.Where((_, i) => labels[i] is ComboType.NotCorrect or ComboType.FirstLifeNeeded or ComboType.SecondLifeNeeded).Sum(GetSumScore);
}
