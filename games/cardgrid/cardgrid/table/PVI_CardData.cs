namespace PavrikImproved;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>A card on the screen: which it is, where it belongs, and how the finger holds it.</summary>
public sealed class PVI_CardData(PVI_Card card) : Component
{
    const float turnSeconds = 0.3f;

    public PVI_Card Card { get; } = card;
    public CardType CardType => Card.CardType;
    public int PVM3CardValue => Card.PVM3CardValue;

    /// <summary>The slot of the hand; -1 for a card that is played.</summary>
    public int indexInPlayerCardHolder { get; set; } = -1;

    public PVI_CardVisualExtended CardVisual => (PVI_CardVisualExtended)Node;

    // By its own scene's builder: on the way to another game that one's may be there already.
    public static PVI_CardData Make(PVI_Card card, Node parent) => parent.GetAbove<CardBuilder>()!.BuildCard(card, parent).Attach(new PVI_CardData(card));

    public bool IsCardRevealed() => !CardVisual.flipped;

    public void RevealCard(Action? finishCallback, bool noAnimation = false)
    {
        if (IsCardRevealed()) finishCallback?.Invoke();
        else CardVisual.Flip(noAnimation ? 0 : turnSeconds, finishCallback);
    }

    public void CalculateDragOffset(Pointer pointer) => CardVisual.Hold(pointer);
    public void UpdateCardDragPos(Pointer pointer) => CardVisual.Follow(pointer);

    // ---- given

    public int ICardValue => Card.Value;

    /// <summary>From the card to the finger that holds it.</summary>
    public Vector2 dragOffset => -CardVisual.Grip;
}
