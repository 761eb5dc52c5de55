namespace Zolo.Patience;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Where the cards of a patience lie, and which pile a hand is over. Drops, hints and undo all ask the same one.</summary>
public interface ITableLayout
{
    Vector2 CardSize { get; }

    /// <summary>From one open card of a column to the next.</summary>
    float Step { get; }

    /// <summary>The middle of the card at that place of a pile.</summary>
    Vector2 PlaceOf(Pile pile, int place);

    /// <summary>Piles that only need to be seen lie there smaller.</summary>
    float ScaleOf(Pile pile) => 1;
}

/// <summary>
/// The cards on the table. The piles say where each belongs, and <see cref="Arrange"/> brings it there from wherever it is;
/// so no card can be lost on its way, and nothing has to wait for one that flies.
/// </summary>
public sealed class CardTable : Node
{
    // The second click of a double click means the card that the first one has sent away.
    const double doubleClick = 0.5;
    const float sameSpot = 16;

    readonly IReadOnlyList<Pile> piles;
    readonly ITableLayout layout;
    readonly Dictionary<ICard, TableCard> views = new(ReferenceEqualityComparer.Instance);
    readonly Node slots = new Node("Slots").Fill(), cards = new Node("Cards").Fill();
    readonly Dictionary<Pile, Node> slotOf = [];
    readonly CountMark count = new CountMark().Hidden();
    readonly HeldRun hand = new();
    readonly GoldFrame frame = new GoldFrame().Hidden();
    Pointer? press;
    (Pile From, Vector2 Place, double Time)? sent;
    (Pile Pile, int Place) heldFrom;

    public CardTable(IReadOnlyList<Pile> piles, ITableLayout layout) : base("Card table")
    {
        (this.piles, this.layout) = (piles, layout);
        this.Fill();
        Add(slots);
        Add(frame);
        Add(cards);
        Add(count);
        Add(hand);
    }

    // ---- what the game says

    /// <summary>A card was tapped; true when it left its pile by that.</summary>
    public Func<Pile, int, bool> CardTapped { get; init; } = static (_, _) => false;
    public Func<Pile, int, bool> CanLift { get; init; } = static (_, _) => false;
    /// <summary>The pile that takes the card from that place, let go with its middle there.</summary>
    public Func<Pile, int, Vector2, Pile?> FindTaker { get; init; } = static (_, _, _) => null;
    /// <summary>Cards were let go over a pile that takes them. All others go home by themselves.</summary>
    public Action<Pile, int, Pile> CardsDropped { get; init; } = static (_, _, _) => { };
    /// <summary>Cards were taken into the hand.</summary>
    public Action CardsLifted { get; init; } = static () => { };

    /// <summary>A pile that says how many cards it has.</summary>
    public Pile? CountedPile { get; set; }

    public bool IsHolding => hand.Cards.Count > 0;

    public TableCard this[ICard card] => views[card];

    /// <summary>Marks the place of a pile, which shows while it is empty.</summary>
    /// <param name="takes">what may begin it</param>
    public void AddSlot(Pile pile, string takes = "", float opacity = 1)
    {
        var slot = slotOf[pile] = slots.Add(new Image("cards/slot", pile.Name) { Opacity = opacity });
        slot.Size = layout.CardSize;
        slot.Add(new Label(takes, 52, 800, Palette.Gold)).At(slot.Size / 2).Faded(0.4f);
    }

    // ---- cards in their places

    /// <summary>Lays all cards where their piles are.</summary>
    public void LayCards()
    {
        foreach (var pile in piles)
            for (int place = 0; place < pile.Count; place++)
            {
                var card = pile.Cards[place];
                var view = (TableCard)CardBuilder.instance!.BuildCard(card, cards);
                view.Lay(layout.PlaceOf(pile, place), layout.ScaleOf(pile), faceUp: false);
                Hear(view, card);
                views[card] = view;
            }
        HideCovered();
        PlaceSlots();
    }

    void PlaceSlots()
    {
        foreach (var (pile, slot) in slotOf) slot.Position = layout.PlaceOf(pile, 0);
        if (CountedPile is not { } counted) return;
        count.Show(counted.Count);
        count.Position = layout.PlaceOf(counted, counted.Count - 1) + new Vector2(0, 0.32f * layout.CardSize.Y);
    }

    /// <summary>Brings every card to where its pile says that it lies.</summary>
    /// <param name="seconds">of the flight; without any it lies there at once, also while the game stands still</param>
    /// <param name="wait">seconds before a card leaves</param>
    public void Arrange(double seconds, Func<ICard, double>? wait = null)
    {
        foreach (var pile in piles)
            for (int place = 0; place < pile.Count; place++)
            {
                var view = views[pile.Cards[place]];
                if (view.Parent != cards) continue;   // in the hand
                var (home, size, isOpen) = (layout.PlaceOf(pile, place), layout.ScaleOf(pile), pile.IsOpen(place));
                if (seconds > 0) view.GoHome(home, size, isOpen, seconds, wait?.Invoke(pile.Cards[place]) ?? 0, HideCovered);
                else view.Lay(home, size, isOpen);
            }
        HideCovered();
        PlaceSlots();
    }

    /// <summary>A card that lies exactly under another is not drawn: twenty shadows in one place would be a hole.</summary>
    void HideCovered()
    {
        foreach (var pile in piles)
        {
            var cover = new Vector2(float.NaN);
            for (int place = pile.Count - 1; place >= 0; place--)
            {
                var view = views[pile.Cards[place]];
                view.Active = view.IsAway || view.Home != cover;
                if (!view.IsAway) cover = view.Home;
            }
        }
    }

    /// <summary>Says no.</summary>
    public void Refuse(ICard card) => views[card].Refuse();

    public (Pile Pile, int Place) Find(ICard card)
    {
        foreach (var pile in piles)
            if (pile.Cards.IndexOf(card) is >= 0 and var place) return (pile, place);
        throw new InvalidOperationException("The card is in no pile.");
    }

    // ---- the finger

    void Hear(TableCard view, ICard card)
    {
        view.Pressed = pointer => press = pointer;
        view.OnPointerClickEvent = () => Tap(card);
        view.Draggable = true;
        view.OnBeginDragEvent = pointer => InitCardDrag(card, pointer);
        view.OnDragEvent = UpdateCardDrag;
        view.OnEndDragEvent = SnapCardDrag;
    }

    void Tap(ICard card)
    {
        var place = press?.Start ?? default;
        var (pile, at) = Find(card);
        if (sent is { } last && World.RealNow - last.Time < doubleClick && Vector2.Distance(place, last.Place) < sameSpot)
        {
            // Quick clicks on a stock each mean the stock, though the drawn card may still fly under the mouse.
            if (last.From.IsClosed ? last.From.Count == 0 : World.Input.IsSecondClick) return;
            if (last.From.IsClosed) (pile, at) = (last.From, last.From.Count - 1);
        }
        if (CardTapped(pile, at)) sent = (pile, place, World.RealNow);
    }

    void InitCardDrag(ICard card, Pointer pointer)
    {
        var (pile, place) = Find(card);
        if (IsHolding || !CanLift(pile, place)) return;
        heldFrom = (pile, place);
        CardsLifted();
        hand.Take([.. pile.Cards.Skip(place).Select(one => views[one])], pointer, layout.Step);
        UpdateCardDrag(pointer);
    }

    void UpdateCardDrag(Pointer pointer)
    {
        if (!IsHolding) return;
        hand.Follow(pointer);
        var taker = Taker;
        frame.Active = taker is not null;
        if (taker is not null) Frame(taker);
    }

    Pile? Taker => FindTaker(heldFrom.Pile, heldFrom.Place, hand.Position);

    void Frame(Pile pile)
    {
        Vector2 first = layout.PlaceOf(pile, 0), last = layout.PlaceOf(pile, Math.Max(0, pile.Count - 1));
        frame.Size = layout.CardSize + last - first;
        frame.Position = (first + last) / 2;
    }

    /// <summary>Every drag ends here, whatever has ended it.</summary>
    void SnapCardDrag(Pointer pointer)
    {
        if (!IsHolding) return;
        var taker = pointer.IsCancelled ? null : Taker;
        frame.Active = false;
        hand.Release(cards);
        if (taker is not null) CardsDropped(heldFrom.Pile, heldFrom.Place, taker);
        else Arrange(0.16);
    }
}

/// <summary>How many cards a closed pile still has.</summary>
sealed class CountMark : Inset
{
    readonly Label text = new("", 26, 800);

    public CountMark()
    {
        (Depth, Radius, TakesInput) = (0.86f, 20, false);
        Size = new(52, 40);
        Add(text).At(Size / 2);
    }

    public void Show(int cards)
    {
        Active = cards > 0;
        text.Text = cards.ToString();
    }
}
