namespace Zolo.Arrange;

using System.Numerics;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

/// <summary>
/// Drags a card along the player's hand. It changes places with each neighbour whose slot it passes, and lies in its own
/// slot when it is let go.
/// </summary>
public sealed class CardDragHandler(OwnHand hand)
{
    const float risen = 20, grown = 1.05f, turned = 4;

    Vector2 grip;
    int start;

    /// <summary>The card that the finger holds.</summary>
    public NineCard? Held { get; private set; }
    public CardVisual? HeldView { get; private set; }

    public void Attach(NineCard card, CardVisual view)
    {
        view.OnPointerClickEvent = static () => { };   // it rises under the mouse: this one can be taken
        view.OnBeginDragEvent = pointer => Grasp(card, view, pointer);
        view.OnDragEvent = pointer => DraggingCard(card, pointer);
        view.OnEndDragEvent = _ => LetGo(card);
        view.Draggable = true;
    }

    void Grasp(NineCard card, CardVisual view, Pointer pointer)
    {
        if (Held is not null) return;
        (Held, HeldView, start) = (card, view, card.IndexPerHand);
        view.StopMotion();
        grip = hand.Slots.Positions[start] - new Vector2(0, risen) - pointer.Start;
        view.ToFront();
        view.ScaleTo(grown * hand.Scale, 0.1);
        view.TurnTo(turned, 0.1);
    }

    void DraggingCard(NineCard card, Pointer pointer)
    {
        if (card != Held) return;
        HeldView!.Position = pointer.Position + grip;
        var slots = hand.Slots.Positions;
        float x = HeldView.X;
        var (first, last) = hand.Slots.RowAt(HeldView.Y);
        while (card.IndexPerHand < last && (card.IndexPerHand < first || x > slots[card.IndexPerHand + 1].X)) hand.SwapCardGO(card.IndexPerHand, card.IndexPerHand + 1);
        while (card.IndexPerHand > first && (card.IndexPerHand > last || x < slots[card.IndexPerHand - 1].X)) hand.SwapCardGO(card.IndexPerHand, card.IndexPerHand - 1);
    }

    void LetGo(NineCard card)
    {
        if (card != Held) return;
        (Held, HeldView) = (null, null);
        hand.RepositionFixedCards(0.25);
        if (card.IndexPerHand != start) hand.Rearranged?.Invoke();
    }
}
