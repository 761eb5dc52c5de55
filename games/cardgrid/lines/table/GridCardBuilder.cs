namespace Zolo.CardLines;

using FENNIK_KIT;

/// <summary>Makes the cards of these tables: large rank, one large suit.</summary>
public class GridCardBuilder : CardBuilder
{
    public GridCardBuilder() => CardSize = GridCard.Full;

    protected override CardVisual MakeView() => new GridCard();

    public override void SetupCard(CardVisual view, ICard card)
    {
        base.SetupCard(view, card);
        view.SetCardStyle(CardStyle.SIMPLE);
    }
}
