namespace Zolo.Patience;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Ghosts of cards that show a move, again and again until they are hidden.</summary>
public sealed class HintActor : Node
{
    const double seconds = 2;

    Tween? way;

    public HintActor() : base("Ghosts")
    {
        Layer = 2;
        TakesInput = false;
        Active = false;
    }

    /// <param name="cards">the one that moves and those on it; without any the ghost is a card's back</param>
    public void Show(IReadOnlyList<ICard> cards, Vector2 from, Vector2 to, float step)
    {
        ResetActorChildren();
        Active = true;
        Size = CardBuilder.instance!.CardSize;
        float more = Math.Max(0, cards.Count - 1) * step;
        Add(new GoldFrame()).Sized(Width, Height + more).At(Size / 2 + new Vector2(0, more / 2));
        for (int i = 0; i < cards.Count; i++) Build(cards[i], i * step);
        if (cards.Count == 0) Build(new Ghost(), 0).Flip(0);
        Play(from, to);
    }

    void Play(Vector2 from, Vector2 to)
    {
        Position = from;
        Opacity = 0;
        way = this.Tween(seconds, t =>
        {
            Position = Vector2.Lerp(from, to, Easing.At(Ease.InOutCubic, Math.Clamp((t - 0.1f) / 0.5f, 0, 1)));
            Opacity = 0.92f * Math.Clamp(Math.Min(t, 1 - t) * 10, 0, 1);
        }).Ease(Ease.Linear).Repeat(-1);
    }

    public void ResetActorChildren()
    {
        way?.Stop();
        this.DestroyChildren();
        Active = false;
    }

    CardVisual Build(ICard card, float down)
    {
        var ghost = CardBuilder.instance!.BuildCard(card, this);
        ghost.Position = Size / 2 + new Vector2(0, down);
        return ghost;
    }

    sealed class Ghost : ICard
    {
        public CardType CardType { get; set; } = CardType.SPADE;
        public int Value { get; set; } = 14;
    }
}
