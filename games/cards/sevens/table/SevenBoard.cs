using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The four rows as they lie on the cloth, a column each: the highest card, the seven, the lowest. Of the cards beneath an
/// end only the edges show, towards the seven.
/// </summary>
public sealed class SevenBoard : Node
{
    public const float CardWidth = 124, CardHeight = 174;

    const float columnStep = 142, lineStep = 193.6f, edge = 5, mostEdges = 3;

    readonly Slot[,] slots = new Slot[4, 3];
    readonly Dictionary<(CardType Suit, int Line), List<CardVisual>> piles = [];

    public SevenBoard() : base("Board")
    {
        Size = new(3 * columnStep + CardWidth, 2 * lineStep + CardHeight);
        Add(new Inset { Radius = 18, Depth = 0.2f }).Sized(Width + 24, CardHeight + 20).At(Size / 2);
        for (int suit = 0; suit < 4; suit++)
            for (int line = 0; line < 3; line++)
                Add(slots[suit, line] = new Slot((CardType)suit)).At(PlaceOf((CardType)suit, line));
    }

    /// <summary>0 above the seven, 1 the seven, 2 below it.</summary>
    static int LineOf(SevenCard card) => 1 - Math.Sign(card.IndexPos - SevenCard.Seven);

    static Vector2 PlaceOf(CardType suit, int line) => new(CardWidth / 2 + columnStep * (int)suit, CardHeight / 2 + lineStep * line);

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
        view.ScaleTo(scale, seconds);
        view.TurnTo(0, seconds);
        if (view.Flipped) view.Flip(seconds > 0 ? 0.25f : 0);
        for (int i = 0; i < pile.Count; i++)
        {
            float beneath = Math.Min(mostEdges, pile.Count - 1 - i);
            pile[i].MoveTo(PlaceOf(card.CardType, line) + new Vector2(0, (1 - line) * edge * beneath), i == pile.Count - 1 ? seconds : Math.Min(seconds, 0.2)).Ease(Ease.OutCubic);
        }
    }

    /// <summary>The cards have been swept away.</summary>
    public void Clear() => piles.Clear();

    /// <summary>An empty place with the sign of its suit.</summary>
    sealed class Slot : Node
    {
        public Slot(CardType suit) : base("Place")
        {
            Size = new(CardWidth, CardHeight);
            TakesInput = false;
            Add(new Image("cards/slot")).Sized(CardWidth, CardHeight).At(Size / 2);
            bool isRed = suit is CardType.DIAMOND or CardType.HEART;
            Add(new Image($"cards/suit-{suit.ToString().ToLowerInvariant()}-small{(isRed ? "" : "-light")}") { Colour = SKColors.White.WithAlpha(190) }).Sized(46, 46).At(Size / 2);
            Opacity = 0.4f;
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
