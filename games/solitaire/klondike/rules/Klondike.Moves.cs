namespace ClassicSolitaire;

using Zolo.Patience;

/// <summary>What the player does, and what it counts.</summary>
public sealed partial class Klondike
{
    /// <summary>What moves have brought, and ten points for each card on the foundations.</summary>
    public override int GetScoreValue => scoreValue + 10 * GetAllUpperSlotChildCount;

    /// <summary>A card brings its points once in each place, or one could go up and down for ever.</summary>
    readonly HashSet<(FENNIK_KIT.ICard, Pile)> paid = [];

    void IncMoveOnly() => moveValue++;
    void Inc5Score() => scoreValue += 5;
    void Dec5Score() => scoreValue -= 5;

    /// <summary>Counts what a card brings in a place where it has brought nothing yet, and tells how often that was five.</summary>
    int Pay(FENNIK_KIT.ICard card, Pile place, int fives)
    {
        if (fives == 0 || !paid.Add((card, place))) return 0;
        for (int i = 0; i < fives; i++) Inc5Score();
        return fives;
    }

    public override bool Tap(Pile pile, int place)
    {
        if (pile == deck) return AddTopMostDeckCardToEmptyDeck();
        if (!pile.IsTopMostCard(place) || !pile.IsOpen(place)) return false;
        return pile == emptyDeck ? EmptyGTMOC() : IsUpperSlot(pile) ? UpperGTMOC(pile) : LowerGTMOC(pile);
    }

    /// <summary>From the waste, foundations first. It is no move of its own: its draw was.</summary>
    bool EmptyGTMOC() => Send(emptyDeck, GetGTMOCUpperSlotIfMatched(emptyDeck) ?? GetGTMOCLowerSlotIfMatched(emptyDeck), moves: 0);

    /// <summary>From a foundation, only down to a column.</summary>
    bool UpperGTMOC(Pile pile) => Send(pile, GetGTMOCLowerSlotIfMatched(pile), moves: 1);

    /// <summary>From a column, foundations first.</summary>
    bool LowerGTMOC(Pile pile) => Send(pile, GetGTMOCUpperSlotIfMatched(pile) ?? GetGTMOCLowerSlotIfMatched(pile), moves: 1);

    bool Send(Pile pile, Pile? target, int moves)
    {
        if (target is null) return false;
        BeginChange();
        // A card that comes down counts twice.
        Record(pile, pile.Count - 1, target, fives: Pay(pile.Top!, target, IsUpperSlot(pile) ? 2 : IsLowerSlot(pile) || IsLowerSlot(target) ? 1 : 0));
        Move(pile, pile.Count - 1, target);
        moveValue += moves;
        FollowUp();
        return true;
    }

    /// <summary>The first foundation that takes the top card of a pile.</summary>
    public Pile? GetGTMOCUpperSlotIfMatched(Pile pile) => pile.Top is { } card ? Array.Find(upper, other => FitsUpper(other, card)) : null;

    /// <summary>The first column that does.</summary>
    public Pile? GetGTMOCLowerSlotIfMatched(Pile pile) => pile.Top is { } card ? Array.Find(lower, other => other != pile && FitsLower(other, card)) : null;

    public override bool SnapTo(Pile from, int place, Pile to)
    {
        if (!CanDrop(from, place, to)) return false;
        BeginChange();
        // Cards that come to the same place in the column as they had before bring nothing.
        Record(from, place, to, fives: Pay(from.Cards[place], to, IsLowerSlot(to) && !IsLowerSlot(from) && place != to.Count ? 1 : 0));
        IncMoveOnly();
        Move(from, place, to);
        FollowUp();
        return true;
    }

    /// <summary>Draws a card.</summary>
    public bool AddTopMostDeckCardToEmptyDeck()
    {
        if (deck.Count == 0) return false;
        BeginChange();
        PushPlayerEvent(new(PLAYER_EVENTS_TYPE.D2E, -1, -1, deck.Count - 1, emptyDeck.Count));
        Move(deck, deck.Count - 1, emptyDeck);
        IncMoveOnly();
        FollowUp();
        return true;
    }

    /// <summary>Turns the waste over: the cards come again in the same order.</summary>
    public bool SwapAllCardsFromemptyDeckToDeck()
    {
        if (deck.Count > 0 || emptyDeck.Count == 0) return false;
        BeginChange();
        emptyDeck.TurnOnto(deck);
        PushPlayerEvent(new(PLAYER_EVENTS_TYPE.E2D, -1, -1, 0, deck.Count - 1));
        IncMoveOnly();
        return true;
    }
}
