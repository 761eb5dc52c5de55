namespace ClassicSolitaire;

using Zolo.Patience;
using static ClassicSolitaire.PLAYER_EVENTS_TYPE;

/// <summary>Every change is recorded as it is made, and taken back in the opposite order.</summary>
public sealed partial class Klondike
{
    readonly Stack<PlayerEvent> undoStack = [];

    public override bool CanUndo => undoStack.Count > 0;

    void PushPlayerEvent(PlayerEvent change) => undoStack.Push(change);

    void Record(Pile from, int place, Pile to, bool doAnotherStep = false, int fives = 0)
    {
        bool up = IsUpperSlot(to);
        var type = from == emptyDeck ? up ? E2U : E2L : IsUpperSlot(from) ? up ? U2U : U2L : up ? L2U : L2L;
        PushPlayerEvent(new(type, from.Number, to.Number, place, to.Count, doAnotherStep, fives));
    }

    /// <summary>Each step counts a move and costs a point; one to a column costs five more, whatever it has brought.</summary>
    public override bool ExecuteUndo()
    {
        if (!CanUndo) return false;
        BeginChange();
        PlayerEvent last;
        do
        {
            last = undoStack.Pop();
            IncMove();
            StartUndo(last);
            for (int fives = last.type is E2L or L2L ? 1 : last.fives; fives > 0; fives--) Dec5Score();
            if (last.fives > 0)
                paid.Remove((GetPile(last.type, last.srcIndex, source: true).Cards[last.srcChildId], GetPile(last.type, last.dstIndex, source: false)));
        }
        while (CanUndo && (last.doAnotherStep || last.type == FLIP2L));
        return true;
    }

    void StartUndo(PlayerEvent change)
    {
        var (from, to) = (GetPile(change.type, change.srcIndex, source: true), GetPile(change.type, change.dstIndex, source: false));
        switch (change.type)
        {
            case FLIP2L: from.Hidden = change.srcChildId + 1; break;
            case E2D: deck.TurnOnto(emptyDeck); break;
            default: Move(to, change.dstChildId, from); break;
        }
    }

    Pile GetPile(PLAYER_EVENTS_TYPE type, int number, bool source) => type switch
    {
        D2E => source ? deck : emptyDeck,
        E2D => source ? emptyDeck : deck,
        E2U or E2L when source => emptyDeck,
        U2U or U2L when source => upper[number - 1],
        E2U or U2U or L2U when !source => upper[number - 1],
        _ => lower[number - 1],
    };
}
