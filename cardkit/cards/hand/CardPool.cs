namespace FENNIK_KIT;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.Utility;

public enum PoolStyle { STRAIGHT, ROUNDED }

/// <summary>
/// One seat's cards on the table. They are added face down, revealed into the hand, laid out as a row or a fan, played to
/// the seat's spot, and swept to the winner of the trick. Games derive it for another layout or another motion.
/// All places are those of the pool's own node.
/// </summary>
public class CardPool : Component
{
    const float playLine = 40, flipTime = 0.25f;

    public PoolStyle poolStyle { get; set; }

    /// <summary>Between two neighbours of a row, and the measure of the fan's radius. 70 fits a fan of thirteen.</summary>
    public float CardSpacing { get; set; } = 100;
    public float CardScaling { get; set; } = 1;
    /// <summary>The number of cards at which the fan opens to its full angle.</summary>
    public int m_CardCapacity { get; set; } = 13;
    public float m_CurveAngleOffset { get; set; } = 9;
    public float m_LocalAngleOffset { get; set; } = 10;
    public float m_CurveRadiusMultiplier { get; set; } = 25;
    public float CardPlayedScaling { get; set; } = 1;

    /// <summary>The middle of the hand.</summary>
    public Vector2 pivot { get; set; }
    /// <summary>Where this seat's played cards go.</summary>
    public Vector2 target { get; set; }

    public float m_revealDuration { get; set; } = 0.35f;
    public float m_UpdatePosMoveDuration { get; set; } = 0.25f;
    public float m_UpdatePosRotateDuration { get; set; } = 0.25f;
    public float RevealDuration => m_revealDuration;

    /// <summary>The hand, from the left.</summary>
    public List<CardVisual> RevealedCards { get; } = [];
    /// <summary>On the table face down, not yet in the hand.</summary>
    public List<CardVisual> CardsInQueue { get; } = [];
    /// <summary>Every card of this seat that has a view.</summary>
    public Dictionary<ICard, CardVisual> InstantiatedCards { get; } = new(ReferenceEqualityComparer.Instance);
    public List<ICard> playedCards { get; } = [];
    public List<CardVisual> playedCardVisual { get; } = [];

    // ---- dealing

    public void AddCardsInPool(IEnumerable<ICard> cards)
    {
        foreach (var card in cards) AddCardInPool(card);
    }

    public void AddCardInPool(ICard card, bool addInQueue = true)
    {
        if (InstantiatedCards.ContainsKey(card))
        {
            Log.Error(string.Join('\n', InstantiatedCards.Keys.Select(static other => NameOf(other)).Append("Tried to add : " + NameOf(card))));
            return;
        }
        var view = MakeView(card);
        InstantiatedCards[card] = view;
        if (addInQueue) CardsInQueue.Add(view);
    }

    /// <summary>The one of this table: the last to open need not be the one that is still there.</summary>
    CardBuilder Builder => field ??= Scene.Root.GetBelow<CardBuilder>() ?? CardBuilder.instance!;

    /// <summary>Puts a card where the card builder lies, face down, as it falls there. Derived pools place it elsewhere.</summary>
    protected virtual CardVisual MakeView(ICard card)
    {
        var builder = Builder;
        var view = builder.BuildCard(card, Node);
        if (!builder.IsStyleChosen) view.SetCardStyle(CardStyle.SIMPLE);   // only the index shows of an overlapped card
        view.CanvasPosition = builder.Node.CanvasCentre;
        view.Rotation = 5 * World.Random.Next(-2, 3) - Node.Rotation;
        view.Scale = new Vector2(0.2f);
        view.ScaleTo(1, 0.35);
        view.Flip(0);
        return view;
    }

    public void RevealAllCardsFromQueue() => RevealCardsFromQueue(CardsInQueue.Count);

    /// <summary>Takes so many cards into the hand; they lie on the pivot until the next layout.</summary>
    public virtual void RevealCardsFromQueue(int count)
    {
        foreach (var view in CardsInQueue.Take(Math.Clamp(count, 0, CardsInQueue.Count)))
        {
            view.MoveTo(pivot, m_revealDuration);
            view.ScaleTo(CardScaling, m_revealDuration);
            RevealedCards.Add(view);
        }
        CardsInQueue.Clear();
    }

    // ---- the hand

    /// <summary>Lays the hand out.</summary>
    public virtual void UpdateRevealedCardPosition(bool makeSound, Action? callback = null)
    {
        if (poolStyle == PoolStyle.ROUNDED && RevealedCards.Count >= 2) LayFan();
        else LayRow(callback);
        if (makeSound) Play(CommonCardGameAudioClipDB.instance?.CARD_SORT);
    }

    void LayFan()
    {
        int count = RevealedCards.Count;
        float radius = m_CurveRadiusMultiplier * CardSpacing, spread = m_CurveAngleOffset * (count - 1) / (m_CardCapacity - 1);
        for (int i = 0; i < count; i++)
        {
            float t = i / (float)(count - 1), angle = (90 + spread - 2 * spread * t) * MathF.PI / 180;
            var place = pivot + new Vector2(radius * MathF.Cos(angle), radius - radius * MathF.Sin(angle));
            Lay(RevealedCards[i], place, -m_LocalAngleOffset * (1 - 2 * t), m_UpdatePosMoveDuration);
        }
    }

    void LayRow(Action? callback)
    {
        float left = pivot.X - CardSpacing * (RevealedCards.Count - 1) / 2;
        for (int i = 0; i < RevealedCards.Count; i++)
        {
            var move = Lay(RevealedCards[i], new Vector2(left + i * CardSpacing, pivot.Y), 0, 0.5f);
            if (callback is not null) move.Then(callback);
        }
    }

    Tween Lay(CardVisual view, Vector2 place, float turn, float seconds)
    {
        view.TurnTo(turn, m_revealDuration);
        view.ScaleTo(CardScaling, m_revealDuration);
        return view.MoveTo(place, seconds);
    }

    public void FlipCard(int index) { if (RevealedCards[index].Flipped) RevealedCards[index].Flip(flipTime); }
    public void UnFlipCard(int index) { if (!RevealedCards[index].Flipped) RevealedCards[index].Flip(flipTime); }

    public void FlipAllCards(ICollection<int>? except = null) => ForHand(FlipCard, except);
    public void UnFlipAllCards(ICollection<int>? except = null) => ForHand(UnFlipCard, except);

    void ForHand(Action<int> action, ICollection<int>? except)
    {
        for (int i = 0; i < RevealedCards.Count; i++) if (except?.Contains(i) != true) action(i);
    }

    /// <summary>Brings the hand into the order of these cards.</summary>
    public void SyncRevealedCards(IReadOnlyList<ICard> cards)
    {
        for (int place = 0; place < cards.Count; place++)
        {
            int found = InstantiatedCards.TryGetValue(cards[place], out var view) ? RevealedCards.IndexOf(view, Math.Min(place, RevealedCards.Count)) : -1;
            if (found >= 0)
            {
                (RevealedCards[place], RevealedCards[found]) = (RevealedCards[found], RevealedCards[place]);
                continue;
            }
            string card = NameOf(cards[place]);
            ToastNotification.Instance?.Show("ICard-CardVisual mismatch\n" + card);
            Log.Error($"Could not find proper CardVisual for ICard {card} in the list of cardVisuals");
        }
        foreach (var view in RevealedCards) view.ToFront();
        UpdateRevealedCardPosition(false);
    }

    // ---- the player's choice

    /// <summary>Lets the player choose one card by a tap, or by dragging it out of the hand. One that is disabled refuses.</summary>
    public void GetPlayedCardsFromPlayerInput(Action<List<ICard>> playedCardsCallback, bool dragToPlay)
    {
        foreach (var (card, view) in InstantiatedCards)
        {
            if (!RevealedCards.Contains(view)) continue;
            view.OnPointerClickEvent = () => Select(card);
            view.Draggable = dragToPlay;
            if (!dragToPlay) continue;
            view.OnBeginDragEvent = _ => { view.FinishMotion(); view.ToFront(); };
            view.OnDragEvent = view.FollowFinger;
            view.OnEndDragEvent = pointer =>
            {
                Log.Info("Drag End");
                if (!pointer.IsCancelled && view.Y < pivot.Y - playLine) Select(card);
                else { KeepOrder(); UpdateRevealedCardPosition(false); }
            };
        }

        void Select(ICard card)
        {
            StopPlayerInput();
            World.Input.LeaveOutSecondClick();   // a neighbour takes its place
            playedCardsCallback([card]);
        }
    }

    public void StopPlayerInput()
    {
        foreach (var view in RevealedCards) view.RemoveAllListeners();
    }

    /// <summary>
    /// Hands a card over to another seat. Its view stays where it is on the screen until that hand is laid out, and shows the
    /// side that it showed.
    /// </summary>
    public void GiveCard(ICard card, CardPool receiver)
    {
        if (receiver == this || !InstantiatedCards.Remove(card, out var view)) return;
        view.RemoveAllListeners();   // a drag ends here, and sends the card home
        view.SetDisabled(false);
        view.FinishTurn();
        view.StopMotion();
        view.Stand = 0;
        RevealedCards.Remove(view);
        CardsInQueue.Remove(view);
        view.MoveUnder(receiver.Node);
        receiver.InstantiatedCards[card] = view;
        receiver.RevealedCards.Add(view);
    }

    void KeepOrder()
    {
        foreach (var view in RevealedCards) view.ToFront();
    }

    // ---- a trick

    /// <summary>Plays cards from the hand to the seat's spot.</summary>
    public virtual void PlayCards(List<ICard> cards, Action? finishCallback)
    {
        Log.Info(string.Join('\n', InstantiatedCards.Keys.Select(static card => NameOf(card, '\t')).Prepend("InstantiatedCards")));
        foreach (var card in cards)
        {
            Log.Info("Card To Play\n" + NameOf(card, '\t'));
            if (!InstantiatedCards.TryGetValue(card, out var view)) continue;
            playedCards.Add(card);
            playedCardVisual.Add(view);
            RevealedCards.Remove(view);
            view.SetDisabled(false);
        }
        Play(CommonCardGameAudioClipDB.instance?.CARD_DEAL);
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            foreach (var view in playedCardVisual)
            {
                view.ToFront();
                view.MoveTo(target, m_UpdatePosMoveDuration).Ease(Ease.OutCubic);
                view.ScaleTo(CardPlayedScaling, m_UpdatePosMoveDuration);
                view.TurnTo(0, m_UpdatePosMoveDuration);
                if (view.Flipped) view.Flip(flipTime);
            }
            UpdateRevealedCardPosition(false);
            yield return Wait.Seconds(m_UpdatePosMoveDuration);
            finishCallback?.Invoke();
        }
    }

    /// <summary>Puts cards onto the spot that were played before the program was closed.</summary>
    public virtual void SimulatePlayedCards(List<ICard> cards)
    {
        foreach (var card in cards) AddCardInPool(card, addInQueue: false);
        PlayCards(cards, null);
    }

    /// <summary>Which played cards grow when this seat has won.</summary>
    protected virtual IEnumerable<CardVisual> Popping => playedCardVisual;

    /// <summary>The winning card grows for a moment.</summary>
    public void PopPlayedCard(Action? callback, float duration, float delay)
    {
        var pop = new Sequence(Node);
        foreach (var view in Popping)
        {
            view.ToFront();
            var size = view.Scale;
            pop.Insert(delay, view.ScaleTo(size * 1.2f, duration / 2)).Insert(delay + duration / 2, view.ScaleTo(size, duration / 2));
        }
        if (callback is not null) pop.Then(callback);
    }

    /// <summary>Where the cards of a trick go that this seat has won, on the canvas.</summary>
    public virtual Vector2 getTargetPosition() => Node.ToCanvas(pivot + new Vector2(0, 200));

    /// <summary>Sweeps the played cards to the winner.</summary>
    public virtual void TakeAwayPlayedCards(Vector2 position, Action? finishCallback)
    {
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(0.5);
            foreach (var view in playedCardVisual)
            {
                view.MoveOnCanvas(position, 0.5).Ease(Ease.InOutQuad);
                view.ScaleTo(0, 0.35).After(0.15);
            }
            yield return Wait.Seconds(0.5);
            foreach (var card in playedCards)
                if (InstantiatedCards.Remove(card, out var view)) view.Destroy();
            playedCards.Clear();
            playedCardVisual.Clear();
            finishCallback?.Invoke();
        }
    }

    /// <summary>Clears all that is left of the hand.</summary>
    public virtual void ResetPool(Action? finishCallback)
    {
        StopPlayerInput();
        foreach (var view in RevealedCards) view.MoveBy(new Vector2(0, 300), 0.25);
        foreach (var view in CardsInQueue) view.ScaleTo(0, 0.25);
        foreach (var view in playedCardVisual) view.ScaleTo(0, 0.25);
        // Emptied now: a new deal may begin before the old cards have left the table.
        var leaving = InstantiatedCards.Values.ToArray();
        RevealedCards.Clear();
        CardsInQueue.Clear();
        InstantiatedCards.Clear();
        playedCards.Clear();
        playedCardVisual.Clear();
        Run(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(0.25);
            foreach (var view in leaving) view.Destroy();
            finishCallback?.Invoke();
        }
    }

    static string NameOf(ICard card, char gap = ' ') => $"{card.CardType}{gap}{card.Value}";

    static void Play(CustomAudioClip? clip) => AudioManager.instance?.PlayAudioClip(clip);

    // ---- given

    public float UpdatePosMoveDuration => m_UpdatePosMoveDuration;
    public float UpdatePosRotateDuration => m_UpdatePosRotateDuration;
    public static float Remap(float value, float from1, float to1, float from2, float to2) => value.Remap(from1, to1, from2, to2);
}
