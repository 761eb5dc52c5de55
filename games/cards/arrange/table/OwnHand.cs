namespace Zolo.Arrange;

using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;

/// <summary>
/// The player's hand: large and open, in hands with gaps between them. While it is being arranged its cards can be dragged.
/// What the player sees is always the order of the slots.
/// </summary>
public sealed class OwnHand : ArrangePool
{
    /// <summary>At scale 1: a card, and from each to the next.</summary>
    public const float CardWidth = 140, Step = 58;

    /// <summary>Between two hands.</summary>
    public const float Gap = 24;

    const double rising = 0.25, moving = 0.2, spreading = 0.3, turning = 0.2, nextTurn = 0.03;
    const float closeStep = 22, packScale = 0.45f;

    CardDragHandler drag = null!;

    /// <summary>Whether the cards answer the finger.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>A card has another slot: what the hands are called may have changed.</summary>
    public Action? Changed { get; set; }

    /// <summary>A dragged card was let go in another slot.</summary>
    public Action? Rearranged { get; set; }

    public CardViewOptions SelectedCardView { get; private set; } = CardViewOptions.SPLIT;

    /// <summary>How large the cards are.</summary>
    public float Scale => Places.Arranging.Scale;

    int Count => Places.Arranging.Slots.Positions.Count;

    /// <summary>The places of the slots while the hand is being arranged.</summary>
    public CardSlotUI Slots => SelectedCardView switch
    {
        CardViewOptions.SPLIT => Places.Arranging.Slots,
        CardViewOptions.ROUND => CardSlotUI.GetCardSlots_Round(Count, Places.Middle, Places.Radius),
        _ => CardSlotUI.GetCardSlots_Normal(Count, Places.Middle, Step * Scale),
    };

    protected override (CardSlotUI Slots, float Scale) Now => IsPlaying ? Places.Playing : (Slots, Scale);

    protected override void Awake()
    {
        drag = new CardDragHandler(this);
        base.Awake();
    }

    // ---- a new deal

    /// <summary>
    /// The cards rise from the pack, fall into a close row one by one, part into their hands and turn over.
    /// </summary>
    public override IEnumerator<Wait> Deal(List<ICard> cards)
    {
        IsPlaying = false;
        SelectedCardView = CardViewOptions.SPLIT;
        AddCardsInPool(cards);
        var views = Waiting.Select(static one => one.View).ToArray();
        foreach (var view in views)
        {
            view.HasShadow = false;   // thirteen on one spot would be black
            view.Scale = new(Scale * packScale);
            view.MoveTo(() => Places.Pack - new Vector2(0, 10), rising).Ease(Ease.OutCubic);
        }
        yield return Wait.Seconds(rising);

        for (int i = views.Length - 1; i >= 0; i--)
        {
            views[i].ToFront();
            views[i].HasShadow = true;
            views[i].ScaleTo(Scale, moving);
            int place = i;
            views[i].MoveTo(() => CardSlotUI.GetCardSlots_Normal(Count, Places.Middle, closeStep).Positions[place], moving).Ease(Ease.OutCubic);
            if (i % 3 == 0) Play(CommonCardGameAudioClipDB.instance?.CARD_DEALONEBYONE);
            yield return Wait.Seconds(i > 0 ? next : moving);
        }
        RepositionFixedCards(spreading);
        yield return Wait.Seconds(spreading);
        foreach (var view in views)
        {
            view.Flip((float)turning);
            yield return Wait.Seconds(nextTurn);
        }
        yield return Wait.Seconds(turning);
        Open();
    }

    public override void Restore(List<ICard> cards, bool isPlaying)
    {
        SelectedCardView = CardViewOptions.SPLIT;
        base.Restore(cards, isPlaying);
        foreach (var (_, view) in Waiting) view.Flip(0);
        if (!isPlaying) Open();
    }

    void Open()
    {
        foreach (var (card, view) in Waiting) drag.Attach(card, view);
        IsOpen = true;
        Changed?.Invoke();
    }

    /// <summary>The hands are made: nothing moves them any more.</summary>
    public void Lock()
    {
        IsOpen = false;
        foreach (var (_, view) in Waiting) view.RemoveAllListeners();
    }

    // ---- the view

    /// <summary>Lays the hand out in another way.</summary>
    public void ChangeView(CardViewOptions view)
    {
        SelectedCardView = view;
        if (IsOpen) RepositionFixedCards(0.4);
    }

    // ---- the order

    /// <summary>Every card goes to its slot, but for the one that the finger holds.</summary>
    public override void RepositionFixedCards(double seconds)
    {
        foreach (var (card, view) in Waiting.ToArray())
        {
            view.ToFront();
            if (card != drag.Held) Place(card, view, seconds);
        }
        drag.HeldView?.ToFront();
        if (IsOpen) Changed?.Invoke();
    }

    /// <summary>Two cards exchange their slots.</summary>
    public void SwapCardGO(int a, int b)
    {
        foreach (var (card, _) in Waiting.ToArray())
            if (card.IndexPerHand == a) card.IndexPerHand = b;
            else if (card.IndexPerHand == b) card.IndexPerHand = a;
        RepositionFixedCards(moving);
    }

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);
}
