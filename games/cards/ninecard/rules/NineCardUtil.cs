namespace NineCardGame;

using FENNIK_KIT;
using Zolo.Arrange;

/// <summary>Nine cards in three hands. Of two colours with the same highest card the larger sum of the others wins.</summary>
public sealed class NineCardUtil : ArrangeRules
{
    public static NineCardUtil Rules { get; } = new();

    public override int HandSize => 9;

    protected override bool SortsHands => true;

    protected override double ColorValue(int high, int middle, int low) => high * (int)CardCombination.COLOR + middle + low;
    protected override double PairValue(int pair, int kicker) => pair * ((int)CardCombination.PAIR + 1) + kicker;
    protected override double HighCardValue(int high, int middle, int low) => high * (int)CardCombination.HIGH_CARD + middle / 10f + low / 100f;

    // ---- given

    public static float GetCombinationValue(ICard? card1, ICard? card2, ICard? card3, bool isAllowedToChangeIndex = false) =>
        (float)Rules.ValueOf(card1, card2, card3, isAllowedToChangeIndex);

    public static List<ICard> SortNineCard(ref List<ICard> cards, SortType type, int start, SortOrder order, bool changeIndex) =>
        Sort(ref cards, type, start, order, changeIndex);
}
