namespace ClassicSolitaire;

using FENNIK_KIT;
using Zolo.Patience;
using static ClassicSolitaire.CSOrder;

/// <summary>Klondike: one card at a time from the stock, as often through it as one likes.</summary>
public sealed partial class Klondike : PatienceGame
{
    readonly Pile[] upper = [.. Enumerable.Range(1, 4).Select(static n => new Pile("Upper" + n, n))];
    readonly Pile[] lower = [.. Enumerable.Range(1, 7).Select(static n => new Pile("Lower" + n, n))];

    public Klondike(IEnumerable<CS_CARD> pack)
    {
        deck.Cards.AddRange(pack.Select(CardOf));
        Piles = [deck, emptyDeck, .. upper, .. lower];
    }

    static ICard CardOf(CS_CARD card) =>
        new ClassicSolitaireCard { CardType = GetCardTypeByEnumCardType(card.type), Value = GetCardValueByCardsEnum(card.value) };

    /// <summary>All cards go back into the stock for another game.</summary>
    public void Gather(IEnumerable<CS_CARD> pack)
    {
        Gather(pack.Select(CardOf));
        scoreValue = currentGameCompleteTakeOutSlot = 0;
        undoStack.Clear();
        paid.Clear();
    }

    /// <summary>The foundations.</summary>
    public IReadOnlyList<Pile> UpperSlots => upper;
    /// <summary>The columns.</summary>
    public IReadOnlyList<Pile> LowerSlots => lower;
    public override IReadOnlyList<Pile> Piles { get; }

    public int GetAllUpperSlotChildCount
    {
        get
        {
            int count = 0;   // asked in every frame
            foreach (var pile in upper) count += pile.Count;
            return count;
        }
    }

    // ---- the start of a game, step by step, for the table shows them one after another

    /// <summary>Deals row by row; all cards still lie face down.</summary>
    public void AddCardsToLowerSlots()
    {
        BeginChange();
        for (int row = 0; row < lower.Length; row++)
            foreach (var pile in lower[row..])
            {
                Move(deck, deck.Count - 1, pile);
                pile.Hidden = pile.Count;
                step++;
            }
    }

    /// <summary>Turns up the top cards of the columns.</summary>
    public void TurnUpDealtCards()
    {
        BeginChange();
        RevealAllLowerSlotsTopMost(pushUndoEvent: false);
    }

    /// <summary>Aces that were dealt open go up at once.</summary>
    public void TakeDealtAces()
    {
        BeginChange();
        AutoTakeAce();
        step++;
        RevealAllLowerSlotsTopMost(pushUndoEvent: true);
    }

    // ---- what follows every move by itself

    void FollowUp()
    {
        step++;
        RevealAllLowerSlotsTopMost(pushUndoEvent: true);
        step++;
        AutoTakeAce();
        step++;
        RevealAllLowerSlotsTopMost(pushUndoEvent: true);
    }

    void RevealAllLowerSlotsTopMost(bool pushUndoEvent)
    {
        foreach (var pile in lower)
        {
            int top = pile.Count - 1;
            if (top < 0 || pile.IsOpen(top)) continue;
            pile.Hidden = top;
            LastChanged.TryAdd(pile.Top!, step);
            if (pushUndoEvent) PushPlayerEvent(new(PLAYER_EVENTS_TYPE.FLIP2L, pile.Number, pile.Number, top, top));
        }
    }

    /// <summary>Moves every free Ace to the first empty foundation.</summary>
    void AutoTakeAce()
    {
        foreach (var pile in (Pile[])[emptyDeck, .. lower])
        {
            if (pile.Top?.Value != Ace || !pile.IsOpen(pile.Count - 1) || GetLeftMostUpperSlot() is not { } target) continue;
            Record(pile, pile.Count - 1, target, doAnotherStep: true);
            Move(pile, pile.Count - 1, target);
        }
    }

    Pile? GetLeftMostUpperSlot() => Array.Find(upper, static pile => pile.Count == 0);

    // ---- which pile takes a card

    public bool IsUpperSlot(Pile pile) => Array.IndexOf(upper, pile) >= 0;
    public bool IsLowerSlot(Pile pile) => Array.IndexOf(lower, pile) >= 0;

    static bool FitsUpper(Pile pile, ICard card) => pile.Top is { } top ? IsUpperSlotOrderIsValidForThisCards(top, card) : card.Value == Ace;
    static bool FitsLower(Pile pile, ICard card) => pile.Top is { } top ? IsLowerSlotOrderIsValidForThisCards(top, card) : card.Value == King;

    public override bool CanLift(Pile pile, int place) => pile.IsOpen(place) && place < pile.Count && (IsLowerSlot(pile) || place == pile.Count - 1);

    public override bool CanDrop(Pile from, int place, Pile to) =>
        from != to && CanLift(from, place)
            && (IsLowerSlot(to) ? FitsLower(to, from.Cards[place]) : IsUpperSlot(to) && place == from.Count - 1 && FitsUpper(to, from.Cards[place]));
}
