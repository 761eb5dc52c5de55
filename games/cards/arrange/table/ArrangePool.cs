namespace Zolo.Arrange;

using System.Numerics;
using FENNIK_KIT;
using NineCardGame;
using Zolo.Engine;

/// <summary>
/// The cards of a seat. They wait in slots, hand by hand; each hand goes to the seat's place on the cloth when its round
/// comes, and then to the winner. All places are those of the canvas.
/// </summary>
public class ArrangePool : CardPool
{
    protected const float next = 0.05f;

    const float hold = 0.05f, flight = 0.5f, vanishing = 0.15f;

    /// <summary>How long the cards fly to the winner.</summary>
    public const float Collecting = 0.65f;

    /// <summary>Names the hand that lies on the cloth.</summary>
    readonly ComboLabel nameOfPlayed = new() { Scale = new(0.88f) };

    /// <summary>What a hand is worth in this game.</summary>
    public required Func<IReadOnlyList<ICard>, double> ValueOf { get; init; }

    /// <summary>From card to card of a hand on the cloth.</summary>
    public float PlayedStep => 61 * CardPlayedScaling;

    public required HandPlaces WidePlaces { get; init; }
    public required HandPlaces TallPlaces { get; init; }

    /// <summary>Those of the canvas as it is now.</summary>
    protected HandPlaces Places => Scene!.Root.IsWide ? WidePlaces : TallPlaces;

    /// <summary>Whether the hands have been made and play has begun.</summary>
    public bool IsPlaying { get; protected set; }

    protected virtual (CardSlotUI Slots, float Scale) Now => IsPlaying ? Places.Playing : Places.Arranging;

    /// <summary>The cards that still wait, in the order of their slots.</summary>
    protected IEnumerable<(NineCard Card, CardVisual View)> Waiting =>
        InstantiatedCards.Where(one => !playedCards.Contains(one.Key))
            .Select(static one => ((NineCard)one.Key, one.Value)).OrderBy(static one => one.Item1.IndexPerHand);

    protected override void Awake()
    {
        Scene!.Root.Turned += Settle;
        Settle();
    }

    /// <summary>Takes the places of this canvas, at once.</summary>
    protected virtual void Settle()
    {
        (target, CardPlayedScaling) = (Places.Spot, Places.PlayedScale);
        RepositionFixedCards(0);
        if (playedCards.Count == 0) return;
        PlacePlayed(0);
        ShowName(playedCards);
    }

    protected override CardVisual MakeView(ICard card)
    {
        var view = CardBuilder.instance!.BuildCard(card, Node);
        view.SetCardStyle(CardStyle.SIMPLE);   // only the index shows of an overlapped card
        view.Flip(0);
        view.CanvasPosition = Places.Pack;
        view.Scale = new(Places.Arranging.Scale);
        return view;
    }

    /// <summary>The pack gives the seat its cards, one after another.</summary>
    public virtual IEnumerator<Wait> Deal(List<ICard> cards)
    {
        IsPlaying = false;
        AddCardsInPool(cards);
        foreach (var (card, view) in Waiting.ToArray())
        {
            Place(card, view, 0.25);
            yield return Wait.Seconds(next);
        }
    }

    /// <summary>The cards of a saved deal lie there at once.</summary>
    public virtual void Restore(List<ICard> cards, bool isPlaying)
    {
        IsPlaying = isPlaying;
        AddCardsInPool(cards);
        RepositionFixedCards(0);
    }

    /// <summary>The cards go to where they wait while others are played.</summary>
    public void BeginPlay(double seconds)
    {
        IsPlaying = true;
        RepositionFixedCards(seconds);
    }

    /// <summary>Every waiting card goes to its slot.</summary>
    public virtual void RepositionFixedCards(double seconds)
    {
        foreach (var (card, view) in Waiting.ToArray())
        {
            view.ToFront();
            Place(card, view, seconds);
        }
    }

    protected Tween Place(NineCard card, CardVisual view, double seconds)
    {
        var (slots, scale) = Now;
        view.TurnTo(slots.Rotations[card.IndexPerHand], seconds);
        view.ScaleTo(scale, seconds);
        return view.MoveTo(() => Now.Slots.Positions[card.IndexPerHand], seconds).Ease(Ease.OutCubic);
    }

    // ---- a round

    public override void PlayCards(List<ICard> cards, Action? finishCallback) => After(hold, () =>
    {
        AudioManager.instance?.PlayAudioClip(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
        Show(cards, flight);
        if (finishCallback is not null) After(flight, finishCallback);
    });

    public override void SimulatePlayedCards(List<ICard> cards)
    {
        AddCardsInPool(cards);
        Show(cards, 0);
    }

    /// <summary>Lays a hand open on the cloth, in the order of its slots.</summary>
    void Show(List<ICard> cards, double seconds)
    {
        cards = [.. cards.OrderBy(static card => ((NineCard)card).IndexPerHand)];
        playedCards.AddRange(cards);
        foreach (var card in cards)
        {
            var view = InstantiatedCards[card];
            playedCardVisual.Add(view);
            view.ToFront();
            if (view.Flipped) view.Flip((float)seconds * 0.8f);
        }
        PlacePlayed(seconds);
        After(seconds, () => ShowName(cards));
    }

    void PlacePlayed(double seconds)
    {
        for (int i = 0; i < playedCardVisual.Count; i++)
        {
            int place = i;
            var view = playedCardVisual[i];
            view.MoveTo(() => CardSlotUI.GetCardSlots_Normal(playedCards.Count, target, PlayedStep).Positions[Math.Min(place, playedCards.Count - 1)], seconds)
                .Ease(Ease.OutCubic);
            view.ScaleTo(CardPlayedScaling, seconds);
            view.TurnTo(0, seconds);
        }
    }

    void ShowName(IReadOnlyList<ICard> cards)
    {
        if (nameOfPlayed.Parent is null) Node.Add(nameOfPlayed);
        nameOfPlayed.ToFront();
        nameOfPlayed.ShowCombo(ValueOf(cards), 230, target.X);
        nameOfPlayed.Y = target.Y + OwnHand.CardWidth * 0.7f * CardPlayedScaling + 20;
    }

    public override void TakeAwayPlayedCards(Vector2 position, Action? finishCallback) => TakeAwayPlayedCards(() => position, finishCallback);

    /// <summary>The hand on the cloth belongs to the winner at once; then it flies there, also while the window turns.</summary>
    public void TakeAwayPlayedCards(Func<Vector2> winner, Action? finishCallback)
    {
        nameOfPlayed.Hide();
        foreach (var card in playedCards)
        {
            if (!InstantiatedCards.Remove(card, out var view)) continue;
            view.MoveTo(winner, Collecting).Ease(Ease.InOutQuad);
            view.ScaleTo(CardPlayedScaling / 2, Collecting).Then(() => view.ScaleTo(0, vanishing).Then(view.Destroy));
        }
        playedCards.Clear();
        playedCardVisual.Clear();
        if (finishCallback is not null) After(Collecting + vanishing, finishCallback);
    }
}
