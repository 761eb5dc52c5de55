namespace IndianRummy;

/// <summary>How the computer sorts a hand: runs, sets, near-runs such as 5 and 7, and what is left.</summary>
public static class IndianRummyGrouping
{
    /// <summary>The last group is the remainder; it may be empty.</summary>
    public static List<List<IndianRummyCard>> AiCardsCheck(IReadOnlyCollection<IndianRummyCard> hand)
    {
        var groups = AutoSequenceCards(hand);
        groups.AddRange(AutoSetCards(Unused(hand, groups)));
        groups.AddRange(AutoSequenceTwoCards(Unused(hand, groups)));
        groups.Add(Unused(hand, groups));
        return groups;
    }

    static List<IndianRummyCard> Unused(IEnumerable<IndianRummyCard> cards, List<List<IndianRummyCard>> groups) =>
        [.. cards.Where(card => !groups.Exists(group => group.Contains(card)))];

    public static List<List<IndianRummyCard>> AutoSequenceCards(IReadOnlyCollection<IndianRummyCard> cards) =>
        HandOutWild(cards, atEnd: true, Chains(IndianRummyUtility.Sorted(cards), IndianRummyUtility.SequenceCard, static run =>
        {
            if (run.Count > 3) run.RemoveAll(static card => card.jokerCard);   // they help elsewhere
        }));

    public static List<List<IndianRummyCard>> AutoSetCards(IReadOnlyCollection<IndianRummyCard> cards) =>
        HandOutWild(cards, atEnd: true, Chains([.. cards.OrderBy(static card => card.cardValue)], IndianRummyUtility.SetCard, static set =>
        {
            var twins = set.Where(card => (!card.jokerCard || card.IsPrintedJoker) && set.Exists(card.IsTwinOf)).ToList();
            set.RemoveAll(twins.Contains);
        }));

    public static List<List<IndianRummyCard>> AutoSequenceTwoCards(IReadOnlyCollection<IndianRummyCard> cards) =>
        HandOutWild(cards, atEnd: false, Chains(IndianRummyUtility.Sorted(cards), static (one, two) =>
            IndianRummyUtility.SameTypeCardCheck([one, two]) && Math.Abs(one.cardValue - two.cardValue) == 2, static _ => { }));

    /// <summary>Neighbours that fit each other. A chain still open at the end counts only if there is no other.</summary>
    static List<List<IndianRummyCard>> Chains(List<IndianRummyCard> cards,
        Func<IndianRummyCard, IndianRummyCard, bool> fits, Action<List<IndianRummyCard>> close)
    {
        var groups = new List<List<IndianRummyCard>>();
        var chain = new List<IndianRummyCard>();
        for (int i = 1; i < cards.Count; i++)
        {
            if (fits(cards[i - 1], cards[i]))
            {
                if (chain.Count == 0) chain.Add(cards[i - 1]);
                chain.Add(cards[i]);
                continue;
            }
            close(chain);
            if (chain.Count >= 2) groups.Add(chain);
            chain = [];
        }
        if (groups.Count == 0 && chain.Count > 0) groups.Add(chain);
        return groups;
    }

    /// <summary>Each pair gets a wild card while there are any.</summary>
    static List<List<IndianRummyCard>> HandOutWild(IReadOnlyCollection<IndianRummyCard> cards, bool atEnd, List<List<IndianRummyCard>> groups)
    {
        var wild = new Queue<IndianRummyCard>(Unused(cards, groups).Where(static card => card.jokerCard));
        foreach (var pair in groups.Where(static group => group.Count == 2).ToList())
            if (wild.TryDequeue(out var card)) pair.Insert(atEnd ? 2 : 1, card);
        return groups;
    }
}
