namespace Zolo.Memory;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cards in their places. A taken one leaves its place open, so that the others keep theirs.</summary>
public sealed class MemoryTable : Node
{
    public static readonly Vector2 CardSize = new(112, 157);

    const float gap = 12, flip = 0.3f;

    readonly Node board = new("Board") { Size = new(1280, 720) }, places = new("Places"), cards = new("Cards");
    readonly Image hand = new("look/signs/hand-pointing");
    readonly Particles sparks = new();
    readonly Dictionary<MemoryCard, CardVisual> views = [];

    public MemoryTable() : base("Table")
    {
        this.Fill();
        this.AddWholeTable(Felt.Peacock);
        Add(board).At(360, 876).Scaled(0.905f).Wide(640, 360, scale: 1);
        board.Add(places).Fill();
        board.Add(cards).Fill();
        board.Add(hand).Sized(76, 76).Hidden().TakesInput = false;
        board.Add(sparks);
    }

    static Vector2 Place(int index) =>
        new Vector2(274, 27) + CardSize / 2 + (CardSize + new Vector2(gap)) * new Vector2(index % MemoryMatch.Columns, index / MemoryMatch.Columns);

    /// <summary>Lays the cards out, one after the other.</summary>
    public IEnumerator<Wait> Deal(MemoryMatch match, Action<MemoryCard> tapped)
    {
        const double each = 0.1;
        cards.DestroyChildren();
        places.DestroyChildren();
        views.Clear();
        Point(null);
        foreach (var card in match.Cards)
        {
            places.Add(new EmptyPlace()).Sized(CardSize.X, CardSize.Y).At(Place(card.cardIndex));
            var view = views[card] = CardBuilder.instance!.BuildCard(card, cards).Named($"Place {card.cardIndex + 1}");
            view.Flip(0);
            view.Position = new(640, -120);
            view.Rotation = 12;
            view.TurnTo(0, 0.22);
            view.MoveTo(Place(card.cardIndex), 0.22).Ease(Ease.OutCubic);
            view.OnPointerClickEvent = () => tapped(card);
            CardMatch_Audio.PlayCardPass();
            yield return Wait.Seconds(each);
        }
        yield return Wait.Seconds(0.2);
    }

    public void Turn(MemoryCard card)
    {
        views[card].ToFront();
        views[card].Flip(flip);
        AudioManager.instance?.PlayAudioClip("card-flip", 1);
    }

    public void TurnBack(IEnumerable<MemoryCard> open)
    {
        foreach (var card in open) views[card].Flip(flip);
    }

    /// <summary>A pair glows for a moment and flies to the player who found it.</summary>
    /// <param name="to">on the canvas</param>
    public IEnumerator<Wait> Take(IReadOnlyList<MemoryCard> pair, Func<Vector2> to)
    {
        foreach (var card in pair)
        {
            var view = views[card];
            view.Glow = "chosen";
            view.ToFront();
            view.ScaleTo(1.03f, 0.15);
            sparks.Burst(Spray.Sparks, view.Position);
        }
        AudioManager.instance?.PlayAudioClip("right", 1);
        yield return Wait.Seconds(0.5);
        foreach (var card in pair)
        {
            views[card].MoveOnCanvas(to, 0.5).Ease(Ease.InOutCubic);
            views[card].ScaleTo(0, 0.5).Ease(Ease.InCubic);
        }
        yield return Wait.Seconds(0.5);
        foreach (var card in pair) views[card].Active = false;
    }

    /// <summary>A hand that pulses over a card; nothing takes it away.</summary>
    public void Point(MemoryCard? card)
    {
        hand.StopMotion();
        hand.Active = card is not null;
        if (card is null) return;
        hand.Position = Place(card.cardIndex) + new Vector2(20, 40);
        hand.Scale = Vector2.One;
        hand.ScaleTo(0.7f, 0.5).Repeat(-1, Loop.ThereAndBack);
    }

    sealed class EmptyPlace() : Node("Place")
    {
        protected override void Draw(Painter painter)
        {
            painter.Rect(0, 0, Width, Height, Palette.Shadow.Fade(0.16f), 10);
            painter.Frame(0, 0, Width, Height, SKColors.White.Fade(0.1f), 2, 10);
        }
    }
}
