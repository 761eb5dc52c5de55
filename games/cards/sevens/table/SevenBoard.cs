using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The four rows as they lie on the cloth, a column each: the highest card, the seven, the lowest. Of the cards beneath an
/// end only the edges show, towards the seven. In a wide window the rows lie open from the ace to the king.
/// </summary>
public sealed class SevenBoard : Node
{
    public const float CardWidth = 124, CardHeight = 174, WideScale = 0.72f;

    const float columnStep = 142, lineStep = 193.6f, edge = 5, mostEdges = 3, rankStep = 80, rowStep = 139;

    /// <summary>From the middle of a card to that of the part which its neighbours leave in sight.</summary>
    static readonly Vector2 cellShift = new((CardWidth - rankStep) / 2, (CardHeight - rowStep) / 2);

    public static readonly Vector2 WideSize = new(SevenCard.King * rankStep + CardWidth, 3 * rowStep + CardHeight);

    readonly Slot[,] slots = new Slot[4, 3];
    readonly Dictionary<(CardType Suit, int Line), List<CardVisual>> piles = [];

    public SevenBoard() : base("Board")
    {
        Size = new(3 * columnStep + CardWidth, 2 * lineStep + CardHeight);
        Add(new Inset { Radius = 18, Depth = 0.2f }).Sized(Width + 24, CardHeight + 20).At(Size / 2)
            .Wide(WideSize.X / 2 - cellShift.X, WideSize.Y / 2, rankStep + 8, WideSize.Y + 8);
        for (int suit = 0; suit < 4; suit++)
            for (int line = 0; line < 3; line++)
            {
                var (chosenSuit, chosenLine) = ((CardType)suit, line);
                Add(slots[suit, line] = new Slot((CardType)suit)).At(PlaceOf((CardType)suit, line));
                slots[suit, line].Tapped = _ => Chosen?.Invoke(chosenSuit, chosenLine);
            }
        PlaceSlots();
    }

    /// <summary>Told the place that the player taps, while a card for it is asked for.</summary>
    public Action<CardType, int>? Chosen { get; set; }

    /// <summary>Where the next card of that suit lies above the seven, in its place or below it.</summary>
    public Node PlaceFor(CardType suit, int line) => slots[(int)suit, line];

    bool IsWide => Scene is { Root.IsWide: true };

    /// <summary>0 above the seven, 1 the seven, 2 below it.</summary>
    public static int LineOf(SevenCard card) => 1 - Math.Sign(card.IndexPos - SevenCard.Seven);

    static Vector2 PlaceOf(CardType suit, int line) => new(CardWidth / 2 + columnStep * (int)suit, CardHeight / 2 + lineStep * line);

    /// <summary>Where the card with that number of its line lies in an open row.</summary>
    static Vector2 OpenPlaceOf(CardType suit, int line, int number) =>
        new(CardWidth / 2 + rankStep * (SevenCard.Seven + (1 - line) * (number + 1)), CardHeight / 2 + rowStep * (int)suit);

    /// <summary>Lets the empty places shine that a card may go to now.</summary>
    public void Show(SevenDB board)
    {
        for (int suit = 0; suit < 4; suit++)
            for (int line = 0; line < 3; line++)
                slots[suit, line].IsOpen = board.IsUnlocked((CardType)suit, SevenCard.Seven + 1 - line);
    }

    /// <summary>Takes a card out of a hand to its row, on top of those that lie there.</summary>
    /// <param name="seconds">0 puts it there at once</param>
    public void Take(CardVisual view, SevenCard card, float scale, float seconds)
    {
        int line = LineOf(card);
        if (!piles.TryGetValue((card.CardType, line), out var pile)) piles[(card.CardType, line)] = pile = [];
        pile.RemoveAll(static old => old.IsDestroyed);
        pile.Add(view);
        view.MoveUnder(this);
        view.TakesInput = false;   // the place beneath does
        view.ScaleTo(scale, seconds);
        view.TurnTo(0, seconds);
        if (view.Flipped) view.Flip(seconds > 0 ? 0.25f : 0);
        Lay(card.CardType, line, pile, seconds);
        PlaceSlots();
        if (IsWide) this.After(seconds, Order);   // it flies above all others
    }

    void Lay(CardType suit, int line, List<CardVisual> pile, float seconds)
    {
        for (int i = 0; i < pile.Count; i++)
        {
            float beneath = Math.Min(mostEdges, pile.Count - 1 - i);
            var place = IsWide ? OpenPlaceOf(suit, line, i) : PlaceOf(suit, line) + new Vector2(0, (1 - line) * edge * beneath);
            pile[i].MoveTo(place, i == pile.Count - 1 ? seconds : Math.Min(seconds, 0.2)).Ease(Ease.OutCubic);
        }
    }

    /// <summary>Lays all cards for the canvas as it is.</summary>
    public void Arrange(float seconds)
    {
        foreach (var ((suit, line), pile) in piles) Lay(suit, line, pile, seconds);
        PlaceSlots();
        Order();
    }

    /// <summary>In an open row the empty places are those for the next cards.</summary>
    void PlaceSlots()
    {
        for (int suit = 0; suit < 4; suit++)
            for (int line = 0; line < 3; line++)
            {
                int lying = piles.GetValueOrDefault(((CardType)suit, line))?.Count ?? 0;
                slots[suit, line].Fit(IsWide ? new(rankStep - 6, rowStep - 6) : new(CardWidth, CardHeight));
                // A card covers the left part of the place at its right.
                bool isCovered = line == 0 && piles.ContainsKey(((CardType)suit, 1));
                var shift = isCovered ? cellShift with { X = -cellShift.X } : cellShift;
                slots[suit, line].At(IsWide ? OpenPlaceOf((CardType)suit, line, line == 1 ? 0 : lying) - shift : PlaceOf((CardType)suit, line));
                slots[suit, line].Active = !IsWide || lying < (line == 1 ? 1 : SevenCard.Seven);
            }
    }

    /// <summary>In open rows every card shows its left edge, else the last one lies on top.</summary>
    void Order()
    {
        foreach (var ((_, line), pile) in piles.OrderBy(static pile => (pile.Key.Suit, -pile.Key.Line)))
            foreach (var view in IsWide && line == 2 ? pile.AsEnumerable().Reverse() : pile)
                if (!view.IsDestroyed) view.ToFront();
    }

    /// <summary>The cards have been swept away.</summary>
    public void Clear()
    {
        piles.Clear();
        PlaceSlots();
    }

    /// <summary>An empty place with the sign of its suit.</summary>
    sealed class Slot : Node
    {
        readonly Image frame = new("cards/slot"), sign;

        public Slot(CardType suit) : base("Place")
        {
            bool isRed = suit is CardType.DIAMOND or CardType.HEART;
            Add(frame);
            Add(sign = new Image($"cards/suit-{suit.ToString().ToLowerInvariant()}-small{(isRed ? "" : "-light")}") { Colour = SKColors.White.WithAlpha(190) })
                .Sized(46, 46);
            Fit(new(CardWidth, CardHeight));
            Opacity = 0.4f;
        }

        public void Fit(Vector2 size)
        {
            Size = size;
            frame.Sized(size.X, size.Y).At(size / 2);
            sign.At(size / 2);
        }

        public bool IsOpen
        {
            get;
            set
            {
                if (field == value) return;
                field = value;
                this.FadeTo(value ? 1 : 0.4f, 0.25);
            }
        }
    }
}

/// <summary>A seat's hand, whose cards go to the rows instead of into a trick.</summary>
public sealed class SevenCardPool : TableHand
{
    const float flight = 0.45f;

    public required SevenBoard Board { get; init; }

    public void PlayCardsForSeven(SevenCard card, Action finished)
    {
        if (InstantiatedCards.TryGetValue(card, out var view))
        {
            playedCards.Add(card);
            playedCardVisual.Add(view);
            RevealedCards.Remove(view);
            AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
            Board.Take(view, card, CardPlayedScaling, flight);
            UpdateRevealedCardPosition(false);
        }
        After(flight, finished);
    }

    /// <summary>Lays a card there that was played before the match was left.</summary>
    public void PutOnBoard(SevenCard card)
    {
        AddCardInPool(card, addInQueue: false);
        var view = InstantiatedCards[card];
        playedCards.Add(card);
        playedCardVisual.Add(view);
        Board.Take(view, card, CardPlayedScaling, 0);
    }

    /// <summary>Only the last card of the deal grows before all are swept away.</summary>
    protected override IEnumerable<CardVisual> Popping => playedCardVisual.TakeLast(1);

    public override void ResetPool(Action? finishCallback)
    {
        Board.Clear();
        base.ResetPool(finishCallback);
    }
}
