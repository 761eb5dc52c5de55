namespace Zolo.Rummy;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>Cards on the felt: both piles, the turned joker, and what flies between them and the seats.</summary>
public sealed class RummyTable : Node
{
    public const float PileWidth = 116;

    const float scale = PileWidth / GroupedHand.CardWidth, flight = 0.3f;

    static readonly Vector2 tallPile = new(300, 372), widePile = new(598, 259), toOpen = new(148, 0), toJoker = new(-64, 0);

    Vector2 closedPlace => Scene!.Root.IsWide ? widePile : tallPile;
    Vector2 openPlace => closedPlace + toOpen;
    Vector2 jokerPlace => closedPlace + toJoker;
    /// <summary>Where it is turned: further out, as far as the pot leaves room; in a tall window the seat beside it leaves none.</summary>
    Vector2 turnPlace => jokerPlace - new Vector2(Scene!.Root.IsWide ? 30 : 0, 0);

    /// <summary>Cards that stand for any other are marked; none in games without.</summary>
    public Func<ICard, bool> IsWild { get; init; } = static _ => false;

    readonly Dictionary<ICard, CardVisual> openViews = new(ReferenceEqualityComparer.Instance);
    readonly Node under = new("Joker"), closed = new("Closed pile"), open = new("Open pile"), flying = new("Flying cards");
    readonly Image[] glows = new Image[2];
    CardVisual? joker;

    public RummyTable() : base("Table")
    {
        this.Fill();
        Add(under).Fill();
        for (int i = 0; i < 2; i++)
            glows[i] = Add(new Image("cards/glow-playable", "Draw glow")).Sized(PileWidth * 1.2f, PileWidth * 1.4f * (320 / 280f))
                .At(tallPile + i * toOpen).Wide(widePile + i * toOpen).Hidden();
        Add(closed).Sized(PileWidth, PileWidth * 1.4f).At(tallPile).Wide(widePile);
        Add(open).Sized(PileWidth, PileWidth * 1.4f).At(tallPile + toOpen).Wide(widePile + toOpen);
        Add(flying).Fill();
        Add(new Pile(() => ClosedTapped?.Invoke())).Named("Draw closed").Sized(PileWidth, PileWidth * 1.4f).At(tallPile).Wide(widePile);
        Add(new Pile(() => OpenTapped?.Invoke())).Named("Draw open").Sized(PileWidth, PileWidth * 1.4f).At(tallPile + toOpen).Wide(widePile + toOpen);
    }

    /// <summary>A place to tap or to drag a card from; the cards in it are only pictures.</summary>
    sealed class Pile : Button
    {
        public Pile(Action tapped)
        {
            Clicked = tapped;
            DragStarted = _ => tapped();
        }
    }

    public Action? ClosedTapped { get; set; }
    public Action? OpenTapped { get; set; }

    public bool IsOverOpenPile(Vector2 place) => Math.Abs(place.X - openPlace.X) < 90 && Math.Abs(place.Y - openPlace.Y) < 120;

    /// <summary>Whether a card can be drawn now.</summary>
    public bool IsGlowing => glows[1].Active;

    /// <summary>Both piles shine while the player may draw.</summary>
    /// <param name="closed">whether the closed pile is open to the player, too</param>
    public void CardGlowActive(bool active, bool closed = true)
    {
        glows[0].Active = active && closed;
        glows[1].Active = active;
    }

    // ---- the closed pile

    public void ShowClosed(int cards)
    {
        int shown = Math.Min(4, (cards + 11) / 12);
        while (closed.Children.Count < shown) closed.Add(new Image(CardBuilder.instance!.cardBackImage)).Sized(PileWidth, PileWidth * 1.4f);
        for (int i = 0; i < closed.Children.Count; i++)
        {
            closed.Children[i].Active = i < shown;
            closed.Children[i].At(PileWidth / 2, PileWidth * 0.7f + 3 * (shown - 1 - i));
        }
    }

    /// <summary>The bottom card slides out, is turned, and stays there.</summary>
    public IEnumerator<Wait> MakeJokerCard(ICard card)
    {
        var view = joker = Build(card, under, closedPlace, isOpen: false);
        view.MoveTo(() => turnPlace, 0.2).Ease(Ease.OutCubic);
        yield return Wait.Seconds(0.35);
        view.Flip(0.2f);
        yield return Wait.Seconds(0.3);
        ShowWild(view, card);
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CLIENT_TURN);
        view.Punch(0.2f, 0.4, 1);
        yield return Wait.Seconds(0.6);
        view.MoveTo(() => jokerPlace, 0.3).Ease(Ease.OutCubic);
        yield return Wait.Seconds(0.35);
    }

    // The window has turned.
    protected override void Resized()
    {
        if (joker is not null) joker.Position = jokerPlace;
    }

    /// <summary>The cards of somebody else, as far as others see them: a few backs beside the face, or below it in a tall window.</summary>
    /// <param name="beside">from the middle of the face</param>
    public static void ShowFan(Node seat, Vector2 beside, Vector2 below)
    {
        var fan = seat.Insert(0, new Node("Fan")).At(seat.Size / 2 + below).Wide(seat.Size / 2 + beside);
        for (int i = -2; i <= 2; i++) fan.Add(new Image(CardBuilder.instance!.cardBackImage, "Fan")).Sized(50, 70).At(18 * i, 3 * i * i).Turned(8 * i).PopIn();
    }

    // ---- views

    void ShowWild(CardVisual view, ICard card) => ((RummyCardView)view).IsWild = IsWild(card);

    public void ShowWild(ICard card)
    {
        if (openViews.TryGetValue(card, out var view)) ShowWild(view, card);
    }

    CardVisual Build(ICard card, Node parent, Vector2 place, bool isOpen)
    {
        var view = CardBuilder.instance!.BuildCard(card, parent);
        ShowWild(view, card);
        if (!isOpen) view.Flip(0);
        view.Scale = new(scale);
        view.CanvasPosition = place;
        return view;
    }

    /// <summary>A card from the top of the closed pile, face down.</summary>
    public CardVisual FromClosed(ICard card) => Build(card, flying, closedPlace, isOpen: false);

    /// <summary>The view of the card that has just been taken off the open pile.</summary>
    public CardVisual FromOpen(ICard card)
    {
        openViews.Remove(card, out var view);
        view!.MoveUnder(flying);
        return view;
    }

    /// <summary>A card goes to a bot, who keeps it to itself.</summary>
    public void GiveAway(CardVisual view, Vector2 seat, double delay = 0)
    {
        view.TakesInput = false;
        view.MoveOnCanvas(seat, flight).Ease(Ease.InOutQuad).After(delay);
        view.ScaleTo(0.3f, flight).After(delay).Then(view.Destroy);
    }

    public CardVisual FromSeat(ICard card, Vector2 seat)
    {
        var view = Build(card, flying, seat, isOpen: false);
        view.Scale = new(0.3f);
        return view;
    }

    /// <summary>A card becomes the top of the open pile; views of cards that are not in it any more go.</summary>
    /// <param name="pile">the cards that lie there now</param>
    public void ToOpen(ICard card, CardVisual view, IReadOnlyCollection<ICard> pile)
    {
        openViews[card] = view;
        view.MoveUnder(open);
        view.ToFront();
        if (view.Flipped) view.Flip(0.2f);
        ShowWild(view, card);
        view.MoveTo(open.Size / 2, flight).Ease(Ease.OutCubic);
        view.ScaleTo(scale, flight);
        view.TurnTo(0, flight);
        foreach (var (gone, old) in openViews.Where(pair => !pile.Contains(pair.Key)).ToList())
        {
            openViews.Remove(gone);
            old.Destroy();
        }
    }
}
