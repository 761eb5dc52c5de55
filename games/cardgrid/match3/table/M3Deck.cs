namespace Match3;

using FENNIK_KIT;
using Zolo.CardLines;
using Zolo.Engine;

/// <summary>Makes the cards that are dealt. Those of the opening deal are there before the game is seen.</summary>
public sealed class M3Deck : Component
{
    readonly Dictionary<LineCard, GridCard> cardVisualCache = [];

    public static M3Deck? instance => World.Published<M3Deck>();

    public M3Pack Pack { get; private set; } = null!;

    protected override void Awake() => Publish();

    public void Create52Cards()
    {
        Pack = new(World.Random);
        foreach (var card in Pack.SetApart)
        {
            var view = cardVisualCache[card.OnTable] = BuildNewCard(card.OnTable, Node);
            view.Flip(0);
            view.Active = false;
        }
    }

    /// <summary>A card pops up in its place; it shows its face or its back at once.</summary>
    public GridCard IssueACard(LineCard card, Node parent, System.Numerics.Vector2 place, bool isOpen)
    {
        if (cardVisualCache.Remove(card, out var view)) view.MoveUnder(parent, keepPlace: false);
        else view = BuildNewCard(card, parent);
        view.Active = true;
        if (view.Flipped == isOpen) view.Flip(0);
        (view.Position, view.Scale) = (place, default);
        view.ScaleTo(1, M3Globals.CARD_POPUP_TIME).Ease(Ease.OutBack);
        return view;
    }

    static GridCard BuildNewCard(LineCard card, Node parent) =>
        (GridCard)parent.GetAbove<CardBuilder>()!.BuildCard(M3GenericCards.Of(M3_CARD.Of(card)), parent);
}
