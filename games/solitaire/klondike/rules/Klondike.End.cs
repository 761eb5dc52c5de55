namespace ClassicSolitaire;

using Zolo.Patience;

/// <summary>How a game ends.</summary>
public sealed partial class Klondike
{
    int currentGameCompleteTakeOutSlot;

    public override bool IsGameWin => GetAllUpperSlotChildCount == 52;

    /// <summary>No card of stock and waste fits anywhere, none can go up, and moving others about changes nothing in that.</summary>
    public bool IsGameLost =>
        !IsGameWin && !IsDeckAndEmptyDeckHasMatchCards && !GenerateHint().Exists(static hint => hint.CountsAgainstLoss) && !CanRearrange;

    /// <summary>Every card of stock and waste counts: all can be reached by going through them again.</summary>
    public bool IsDeckAndEmptyDeckHasMatchCards => deck.Cards.Concat(emptyDeck.Cards).Any(FitsSomewhere);

    /// <summary>Whether going on through the stock brings a card that fits. The one on top of the waste can be played at once.</summary>
    public bool IsDeckWorthTurning => deck.Cards.Concat(emptyDeck.Cards.SkipLast(1)).Any(FitsSomewhere);

    bool FitsSomewhere(FENNIK_KIT.ICard card) => Array.Exists(upper, pile => FitsUpper(pile, card)) || Array.Exists(lower, pile => FitsLower(pile, card));

    /// <summary>The rest plays itself: all cards lie open in the columns, each in order.</summary>
    public bool CanFinish => !IsGameWin && deck.Count == 0 && emptyDeck.Count == 0 && IsAllTheLowerSlotCardsAreRevealed && IsAllLowerSlotCardsInOrder;

    public bool IsAllTheLowerSlotCardsAreRevealed => Array.TrueForAll(lower, static pile => pile.Hidden == 0);
    public bool IsAllLowerSlotCardsInOrder => Array.TrueForAll(lower, static pile => IsAllTheNextLowerCardsInOrder(pile, 0));

    /// <summary>Plays a solved game to its end; each card follows from the one before.</summary>
    public bool AutoTakeGCACards()
    {
        if (!CanFinish) return false;
        BeginChange();
        while (AutoTakeGCACardsOneByOne()) step++;
        return true;
    }

    /// <summary>Sends the next card up; the foundations take turns.</summary>
    bool AutoTakeGCACardsOneByOne()
    {
        for (int tries = 0; tries < upper.Length; tries++)
        {
            var target = upper[currentGameCompleteTakeOutSlot++ % upper.Length];
            if (Array.Find(lower, pile => pile.Top is { } card && FitsUpper(target, card)) is not { } source) continue;
            Move(source, source.Count - 1, target);
            return true;
        }
        return false;
    }
}
