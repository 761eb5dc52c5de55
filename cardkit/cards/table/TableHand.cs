namespace Zolo.CardKit;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// A hand at a card table. Its node lies where the seat's card is played, turned as that card shall lie. Cards come from
/// the pack in the middle of the table, and won tricks go to the seat's face. Games derive it for motions of their own.
/// </summary>
public class TableHand : CardPool
{
    /// <summary>Where the pack lies, on the canvas.</summary>
    public Vector2 Pack { get; set; }

    /// <summary>
    /// Where an opponent's hand lies open for those who only watch: the middle of the row, counted from the face, and the
    /// step from card to card.
    /// </summary>
    public sealed record OpenRow(Vector2 Upright, Vector2 Wide, float UprightStep, float WideStep);

    public OpenRow? Open { get; init; }

    Vector2 face;

    /// <summary>Puts the middle of the hand there.</summary>
    public virtual void Sit(Vector2 middle)
    {
        pivot = face = middle;
        if (Open is not { } row) return;
        bool isWide = Scene.Root.IsWide;
        CardSpacing = isWide ? row.WideStep : row.UprightStep;
        pivot += Vector2.Transform(isWide ? row.Wide : row.Upright, Matrix3x2.CreateRotation(-Node.Rotation * MathF.PI / 180));
    }

    protected override CardVisual MakeView(ICard card)
    {
        var view = base.MakeView(card);
        view.StopMotion();
        view.CanvasPosition = Pack;
        view.Scale = new(CardPlayedScaling);
        return view;
    }

    /// <summary>The cards leave the pack one after another.</summary>
    public override void RevealCardsFromQueue(int count)
    {
        int first = RevealedCards.Count;
        base.RevealCardsFromQueue(count);
        for (int i = first; i < RevealedCards.Count; i++)
        {
            var view = RevealedCards[i];
            int place = RevealedCards.Count - 1 - i;   // the uppermost leaves first
            double wait = place * m_revealDuration * 0.6 / Math.Max(13, RevealedCards.Count);
            view.StopMotion();
            view.MoveTo(pivot, m_revealDuration * 0.4).Ease(Ease.OutCubic).After(wait);
            view.ScaleTo(CardScaling, m_revealDuration * 0.4).After(wait);
            if (place % 3 == 0) After(wait, () => AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEALONEBYONE));
        }
    }

    /// <summary>The fan keeps its width while it has many cards; a small one opens so far that each is easy to touch.</summary>
    public override void UpdateRevealedCardPosition(bool makeSound, Action? callback = null)
    {
        m_CardCapacity = Math.Max(7, RevealedCards.Count);
        base.UpdateRevealedCardPosition(makeSound, callback);
    }

    public override Vector2 getTargetPosition() => Node.ToCanvas(face);
}
