namespace ClassicSolitaire;

using Zolo.Patience;
using static ClassicSolitaire.CSOrder;

public enum LOCATIONS { EMPTY_DECK, UPPER_SLOT, LOWER_SLOT }

/// <summary>A move that the player could make.</summary>
/// <param name="remarks">the rule that found it</param>
public readonly record struct Hint(LOCATIONS src, LOCATIONS dst, int srcIndex, int dstIndex, int srcChildId, int dstChildId, string remarks)
{
    /// <summary>Only moves from column to column may lead in a circle.</summary>
    public bool CountsAgainstLoss => dst == LOCATIONS.UPPER_SLOT || src == LOCATIONS.EMPTY_DECK;
}

/// <summary>Finds what can be moved: from the waste, then between the columns, then up to the foundations.</summary>
public sealed partial class Klondike
{
    public List<Hint> GenerateHint()
    {
        List<Hint> hints = [];
        if (emptyDeck.Count > 0)
        {
            Add(emptyDeck, emptyDeck.Count - 1, upper, "EMPTY 1", "EMPTY 2");
            Add(emptyDeck, emptyDeck.Count - 1, lower, "EMPTY 3", "EMPTY 4");
        }
        foreach (var pile in lower)
        {
            int place = pile.Hidden;
            while (place < pile.Count && !IsAllTheNextLowerCardsInOrder(pile, place)) place++;
            if (pile.Count > 0) Add(pile, place, lower, "LOWER 1", "LOWER 2");
        }
        foreach (var pile in lower)
            if (pile.Count > 0) Add(pile, pile.Count - 1, upper, "LOWER 3", "LOWER 4");
        return hints;

        void Add(Pile from, int place, Pile[] piles, string onCards, string onEmpty)
        {
            var card = from.Cards[place];
            bool up = piles == upper;
            foreach (var to in piles)
                if (to != from && (up ? FitsUpper(to, card) : FitsLower(to, card)))
                    hints.Add(new(from == emptyDeck ? LOCATIONS.EMPTY_DECK : LOCATIONS.LOWER_SLOT, up ? LOCATIONS.UPPER_SLOT : LOCATIONS.LOWER_SLOT,
                        from.Number, to.Number, place, to.Count, to.Count > 0 ? onCards : onEmpty));
        }
    }

    /// <summary>The moves that are advised, first those that turn a card up. Who follows them never comes to the same table again.</summary>
    public IEnumerable<Hint> HintsThatLeadOn
    {
        get
        {
            var hints = GenerateHint();
            // What the player has taken back from the Aces is not sent up again while the game goes on only from below.
            bool staysBelow = hints.Exists(IsTakenBack) && !LeadsOnAbove && CanRearrange;
            return from hint in hints
                   where !IsDetour(hint) && !(staysBelow && IsTakenBack(hint))
                   orderby hint.src == LOCATIONS.LOWER_SLOT && hint.srcChildId > 0 && hint.srcChildId == lower[hint.srcIndex - 1].Hidden descending
                   select hint;
        }
    }

    /// <summary>A column that only changes its place wins nothing, and the next hint would bring it back. An Ace goes up at once.</summary>
    bool IsDetour(Hint hint) => hint is { src: LOCATIONS.LOWER_SLOT, dst: LOCATIONS.LOWER_SLOT }
        && (hint is { srcChildId: 0, dstChildId: 0 } || lower[hint.srcIndex - 1].Cards[hint.srcChildId].Value == Ace);

    /// <summary>Whether the player has taken the card back from the Aces, and none was turned up or left the waste since: it may have come down for that.</summary>
    bool IsTakenBack(Hint hint) => hint is { src: LOCATIONS.LOWER_SLOT, dst: LOCATIONS.UPPER_SLOT } && !CanFinish && undoStack
        .TakeWhile(static change => change.type is not (PLAYER_EVENTS_TYPE.FLIP2L or PLAYER_EVENTS_TYPE.E2L or PLAYER_EVENTS_TYPE.E2U))
        .Any(change => change.type == PLAYER_EVENTS_TYPE.U2L && (change.srcIndex, change.srcChildId) == (hint.dstIndex, hint.dstChildId));

    /// <summary>Whether the game goes on once all that the player has taken back is up again: it may have come down by mistake.</summary>
    bool LeadsOnAbove
    {
        get
        {
            var next = Copy();
            while (next.GenerateHint().Find(IsTakenBack) is { remarks: not null } hint)
                next.GetPile(hint.src, hint.srcIndex).MoveTo(next.GetPile(hint.dst, hint.dstIndex), hint.srcChildId);
            return next.IsDeckAndEmptyDeckHasMatchCards || next.GenerateHint().Exists(hint => !next.IsDetour(hint));
        }
    }

    /// <summary>Whether the cards of a column from that place on are a run.</summary>
    static bool IsAllTheNextLowerCardsInOrder(Pile pile, int place)
    {
        for (int i = place; i < pile.Count - 1; i++)
            if (!IsLowerSlotOrderIsValidForThisCards(pile.Cards[i], pile.Cards[i + 1])) return false;
        return true;
    }

    public Pile GetPile(LOCATIONS location, int number) =>
        location switch { LOCATIONS.EMPTY_DECK => emptyDeck, LOCATIONS.UPPER_SLOT => upper[number - 1], _ => lower[number - 1] };
}
