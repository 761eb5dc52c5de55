namespace Zolo.Arrange;

using System.Numerics;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

/// <summary>Drags a card along the player's hand. The others make room for it at once, and it lies in its own slot when it is let go.</summary>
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
        int place = PlaceAt(pointer.Position);
        while (card.IndexPerHand != place) hand.SwapCardGO(card.IndexPerHand, card.IndexPerHand + Math.Sign(place - card.IndexPerHand));
    }

    /// <summary>The slot whose card shows under the pointer. Above its own, the card takes the next one from half way on.</summary>
    int PlaceAt(Vector2 pointer)
    {
        var slots = hand.Slots.Positions;
        var (first, last) = hand.Slots.RowAt(pointer.Y);
        var row = Enumerable.Range(first, last - first + 1);
        int pointed = row.LastOrDefault(slot => slots[slot].X - OwnHand.CardWidth * hand.Scale / 2 <= pointer.X, first);
        return pointed != start ? pointed : start + Math.Sign(row.MinBy(slot => Math.Abs(slots[slot].X - HeldView!.X)) - start);
    }

    void LetGo(NineCard card)
    {
        if (card != Held) return;
        (Held, HeldView) = (null, null);
        hand.RepositionFixedCards(0.25);
        if (card.IndexPerHand != start) hand.Rearranged?.Invoke();
    }
}
