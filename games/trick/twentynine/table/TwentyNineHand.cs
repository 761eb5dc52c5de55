namespace TwentyNine;

using System.Numerics;
using FENNIK_KIT;
using Zolo.CardKit;
using Zolo.Engine;

/// <summary>A hand in a straight row. The first four cards lie where they will stay when the others come.</summary>
public sealed class TwentyNineHand : TableHand
{
    const float widest = 510, openStep = 100, closedStep = 73;

    float? middle;

    public bool IsFirstPacket { get; set; }

    public override void Sit(Vector2 middle)
    {
        base.Sit(middle);
        this.middle = null;
    }

    public override void UpdateRevealedCardPosition(bool makeSound, Action? callback = null)
    {
        if (CardScaling == 1)
        {
            float home = middle ??= pivot.X;
            CardSpacing = IsFirstPacket ? closedStep : Math.Min(openStep, widest / Math.Max(1, RevealedCards.Count - 1));
            pivot = pivot with { X = IsFirstPacket ? home - 2 * closedStep : home };
        }
        base.UpdateRevealedCardPosition(makeSound, callback);
    }

    /// <summary>A card that counts as a trump bears its sign.</summary>
    public override void PlayCards(List<ICard> cards, Action? finishCallback)
    {
        foreach (var card in cards.Cast<TwentyNineCard>())
            if (card.playedAsTrump && InstantiatedCards.TryGetValue(card, out var view))
                view.Add(new Image("cards/trump-" + card.CardType.ToString().ToLowerInvariant())).Sized(64, 64).At(view.Width - 12, 8).PopIn();
        base.PlayCards(cards, finishCallback);
    }

    public override void SimulatePlayedCards(List<ICard> cards)
    {
        if (cards[0].CardType != CardType.NONE) base.SimulatePlayedCards(cards);
    }

    /// <summary>The trump card stays face down and cannot be played; a tap shows it to its owner for a moment.</summary>
    public void LayAside(ICard card)
    {
        if (!InstantiatedCards.TryGetValue(card, out var view)) return;
        view.SetDisabled(true, () => FlipSeventhCard(view));
    }

    void FlipSeventhCard(CardVisual view)
    {
        if (!view.Flipped) return;
        view.Flip(0.25f);
        After(2, () => { if (view is { IsDestroyed: false, Flipped: false, Disabled: true }) view.Flip(0.25f); });
    }
}
