namespace Hazari;

using FENNIK_KIT;
using Zolo.Arrange;

/// <summary>Thirteen cards: three hands of three and one of four.</summary>
public sealed class HazariUtil : ArrangeRules
{
    /// <summary>The points that end a match.</summary>
    public const int HAZAR_VALUE = 1000;

    public static HazariUtil Rules { get; } = new();

    /// <summary>Whoever has the points has won, even if somebody else has more.</summary>
    public static bool HasWon(int total) => total >= HAZAR_VALUE;

    /// <summary>The match ends with the deal in which anybody gets there.</summary>
    public static bool IsOver(IReadOnlyDictionary<int, int> totals) => totals.Values.Any(HasWon);

    public override int HandSize => 13;

    protected override double ColorValue(int high, int middle, int low) => high * (int)CardCombination.COLOR + middle * 1000 + low * 100;
    protected override double PairValue(int pair, int kicker) => pair * (int)CardCombination.PAIR + kicker;
    protected override double HighCardValue(int high, int middle, int low) => high * (int)CardCombination.HIGH_CARD + middle * 10 + low;

    // ---- given

    public static int GetCombinationValue(ICard? card1, ICard? card2, ICard? card3, bool isAllowedToChangeIndex = false) =>
        (int)Rules.ValueOf(card1, card2, card3, isAllowedToChangeIndex);

    public static List<ICard> SortHazariCard(ref List<ICard> cards, SortType type, int start, SortOrder order, bool changeIndex) =>
        Sort(ref cards, type, start, order, changeIndex);
}
