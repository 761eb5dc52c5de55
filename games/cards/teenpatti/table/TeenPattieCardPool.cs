namespace TeenPattie;

using System.Numerics;
using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using Zolo.TeenPatti;

/// <summary>The three cards of a seat: small backs during play, large faces when they are laid open.</summary>
public sealed class TeenPattieCardPool : CardPool
{
    internal const float Waiting = 0.27f;
    const float back = 0.38f, open = 0.62f;

    readonly int seat;
    bool isOpen;

    public TeenPattieCardPool(int seat)
    {
        this.seat = seat;
        (poolStyle, m_CardCapacity, m_CurveAngleOffset, m_LocalAngleOffset) = (PoolStyle.ROUNDED, 3, 2.3f, 7);
    }

    bool IsHuman => seat == 0;

    Layout Layout => Layout.Of(Node);
    Vector2 Place => isOpen ? Layout.OpenCards[seat] : Layout.Cards[seat];

    protected override void Awake()
    {
        Node.TakesInput = false;   // nobody plays a card here: a tap goes to what lies behind
        Arrange(opened: false);
        Node.Position = Place;
        Scene.Root.Turned += Turned;
    }

    /// <summary>The window has turned: the hand is at its place there, and what is not dealt yet with the dealer.</summary>
    void Turned()
    {
        Node.Position = Place;
        Arrange(isOpen);
        UpdateRevealedCardPosition(false);
        foreach (var card in CardsInQueue.Except(RevealedCards)) card.CanvasPosition = Layout.Deck;
    }

    void Arrange(bool opened)
    {
        isOpen = opened;
        CardScaling = IsHuman ? Layout.OwnCard / 150 : opened ? open : back;
        CardSpacing = IsHuman ? Layout.OwnCard * 0.72f : opened ? 40 : 22;
    }

    public void AddTeenPattiCardsInPool(List<ICard> cards)
    {
        foreach (var card in cards) AddPlayerCardInPool(card, true);
    }

    public void AddPlayerCardInPool(ICard card, bool addInQueue) => AddCardInPool(card, addInQueue);

    /// <summary>The card lies face down on the dealer's deck until it is dealt.</summary>
    protected override CardVisual MakeView(ICard card)
    {
        var view = CardBuilder.instance!.BuildCard(card, Node);
        view.Attach(new TeenPattieCardVisual());
        view.CanvasPosition = Layout.Deck;
        view.Rotation = World.Random.Next(-2, 3);
        view.Scale = new(Waiting);
        view.Flip(0);
        return view;
    }

    /// <summary>One card of the deal flies to the hand.</summary>
    public void RevealSingleCardFromQueue(int index)
    {
        if (index >= CardsInQueue.Count) return;
        var view = CardsInQueue[index];
        view.ToFront();
        view.Rotation = 12;
        view.TurnTo(0, RevealDuration);
        view.MoveTo(pivot, RevealDuration).Ease(Ease.OutCubic);
        view.ScaleTo(CardScaling, RevealDuration);
        RevealedCards.Add(view);
    }

    public void ResetCardPoolObject(int seat)
    {
        if (IsHuman) return;
        Arrange(opened: false);
        Node.Position = Place;
    }

    /// <summary>Brings the hand forward, where it can be read.</summary>
    public void ShowdownCards(int seat, Action? callback)
    {
        Enlarge(true);
        callback?.Invoke();
    }

    /// <summary>Grows a bot's hand and brings it forward, or puts it back.</summary>
    public void Enlarge(bool opened)
    {
        if (IsHuman) return;
        Arrange(opened);
        Node.StopMotion();
        Node.MoveTo(() => Place, 0.5).Ease(Ease.OutCubic);
        UpdateRevealedCardPosition(false);
    }

    public void SetDisabledCardOverlay(bool toggle)
    {
        foreach (var card in RevealedCards) card.Get<TeenPattieCardVisual>()!.SetDisabledCardOverlay(toggle);
    }

    public void ResetCardPool(Action? finishCallback) => Run(ResetCardAnimations(finishCallback));

    /// <summary>The cards go back to the deck.</summary>
    public IEnumerator<Wait> ResetCardAnimations(Action? finishCallback)
    {
        var leaving = InstantiatedCards.Values.ToArray();
        RevealedCards.Clear();
        CardsInQueue.Clear();
        InstantiatedCards.Clear();
        foreach (var view in leaving)
        {
            view.StopMotion();
            if (!view.Flipped) view.Flip(0.15f);
            view.MoveOnCanvas(() => Layout.Deck, 0.4).Ease(Ease.InOutQuad);
            view.ScaleTo(Waiting, 0.4);
        }
        yield return Wait.Seconds(0.4);
        foreach (var view in leaving) view.Destroy();
        finishCallback?.Invoke();
    }

    // ---- given

    /// <summary>Straightens cards and brings them to the size in which they can be read.</summary>
    public void ChangeCardScale(IReadOnlyList<CardVisual> cards, int seat)
    {
        foreach (var card in cards)
        {
            Log.Info("_scale  " + card.Scale.X);
            card.TurnTo(0, 1);
            card.ScaleTo(open, 2).Then(() => Log.Info("_scaleAfterChange  " + card.Scale.X));
        }
    }
}

/// <summary>Darkens the card of a player who is out, whichever side shows.</summary>
public sealed class TeenPattieCardVisual : Component
{
    static readonly SKColor m_DisabledCardOverlay = Palette.Of(0x1B0724).WithAlpha(120);

    public bool disabledState { get; private set; }

    public void SetDisabledCardOverlay(bool toggle) => disabledState = toggle;

    protected override void Draw(Painter painter)
    {
        if (disabledState) painter.Rect(0, 0, Node.Width, Node.Height * 0.99f, m_DisabledCardOverlay, Node.Width * 0.09f);
    }
}
