namespace IndianRummy;

public enum RummyCardGroupType { NOT_CORRENT, FRIST_LIFE_NEEDED, SECOND_LIFE_NEEDED, FRIST_LIFE, SECOND_LIFE, SET, IMPURE_SEQUNCE, PURE_SEQUNCE }

/// <summary>A group as others may read it. Labels and score come from <see cref="IndianRummyUtility"/>, which judges by other rules.</summary>
public sealed class IndianRummyCardGroup(IEnumerable<IndianRummyCard> cards)
{
    public List<IndianRummyCard> Cards { get; } = [.. cards];
    public int TotalPoint => IndianRummyUtility.GetSumScore(Cards);
    public RummyCardGroupType GroupType => IndianRummyNewUtillity.GetGroupType(Cards);
    public string GroupName => GroupType.ToString();
}

/// <summary>Names a group for its record.</summary>
public static class IndianRummyNewUtillity
{
    public static RummyCardGroupType GetGroupType(IReadOnlyList<IndianRummyCard> cards) =>
        GroupTypeCheck(cards, aceHigh: false) is not RummyCardGroupType.NOT_CORRENT and var low ? low : GroupTypeCheck(cards, aceHigh: true);

    static RummyCardGroupType GroupTypeCheck(IReadOnlyList<IndianRummyCard> group, bool aceHigh)
    {
        if (group.Count < 3) return RummyCardGroupType.NOT_CORRENT;
        var natural = IndianRummyUtility.Sorted(group.Where(static card => !card.jokerCard), aceHigh);
        int wild = group.Count - natural.Count, gaps = 0;
        for (int i = 1; i < natural.Count; i++)
            if (natural[i].CardType == natural[i - 1].CardType && natural[i].cardValue != natural[i - 1].cardValue)
                gaps += Value(natural[i]) - Value(natural[i - 1]) - 1;

        if (IndianRummyUtility.DoubleCardCheck(natural)) return RummyCardGroupType.NOT_CORRENT;
        if (IndianRummyUtility.SameTypeCardCheck(group) && gaps == 0) return RummyCardGroupType.PURE_SEQUNCE;
        if (gaps > 0 && wild <= 4 && wild >= gaps && IndianRummyUtility.SameTypeCardCheck(natural)) return RummyCardGroupType.IMPURE_SEQUNCE;
        return natural.TrueForAll(card => card.cardValue == natural[0].cardValue) && group.Count < 5 ? RummyCardGroupType.SET : RummyCardGroupType.NOT_CORRENT;

        int Value(IndianRummyCard card) => aceHigh && card.cardValue == IndianRummyCard.Ace ? 14 : card.cardValue;
    }
}
