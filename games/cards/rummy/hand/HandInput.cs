namespace Zolo.Rummy;

using FENNIK_KIT;

/// <summary>What the player does with the piles and the hand. The game says what is allowed and what comes of it.</summary>
public abstract class HandInput<TCard> where TCard : class, ICard
{
    protected HandInput(RummyScreen screen)
    {
        screen.Table.ClosedTapped = () => Draw(isOpen: false);
        screen.Table.OpenTapped = () => Draw(isOpen: true);
        screen.Hand.CardTapped = card =>
        {
            Choose((TCard)card);
            UpdateButtons();
        };
        screen.Hand.CardMoved = (card, group, place) =>
        {
            Move((TCard)card, group, place);
            ShowHand();
        };
        screen.Hand.CardDropped = (card, place) =>
        {
            if (!screen.Table.IsOverOpenPile(place)) return false;
            if (!CanDiscard)
            {
                screen.Hand.Refuse(card);
                return false;
            }
            Discard((TCard)card, isDragged: true);
            return true;
        };
        screen.DiscardButton.Clicked = () =>
        {
            if (CanDiscard && screen.Hand.Chosen.Count == 1) Discard((TCard)screen.Hand.Chosen.First(), isDragged: false);
        };
    }

    /// <summary>Whether the player holds a card too many and may throw one away now.</summary>
    public abstract bool CanDiscard { get; }

    public abstract void Draw(bool isOpen);
    public abstract void Discard(TCard card, bool isDragged);

    protected abstract void Choose(TCard card);

    /// <summary>A card was dragged to that place of a group, both counted without the card; or let go when nothing can change any more.</summary>
    protected abstract void Move(TCard card, int group, int place);

    /// <summary>Lays the hand out as it is grouped now, with what it costs.</summary>
    public abstract void ShowHand();

    public abstract void UpdateButtons();
}
