namespace Spider;

using FENNIK_KIT;
using Zolo.Patience;

public enum PLAYER_EVENTS_TYPE { DECK_TO_TABLEAUS, TABLEAU_TO_TABLEAU, TABLEAU_TO_EMPTY_DECK, FLIP }

/// <summary>A change that can be taken back.</summary>
public readonly record struct PlayerEvent(PLAYER_EVENTS_TYPE type, int srcTableauIndex = -1,
    int srcChildId = -1, int dstTableauIndex = -1, int dstChildId = -1);

/// <summary>A move that is possible.</summary>
public readonly record struct Hint(int srcTableauIndex, int srcChildID, int dstTableauIndex);

/// <summary>Spider with one suit. With each move finished runs leave and free cards turn up.</summary>
public sealed class SpiderTable : PatienceGame
{
    public const int Columns = 10, RunLength = 13, AllCards = 104;

    const int openingCards = 54, startScore = 500, runScore = 101;

    readonly Pile[] tableaus = [.. Enumerable.Range(1, Columns).Select(static n => new Pile("Tableau_" + n, n))];
    readonly Stack<PlayerEvent> undoStack = [];

    /// <summary>In <see cref="PatienceGame.emptyDeck"/> lie the finished runs, thirteen cards each, the King on top.</summary>
    public SpiderTable(IEnumerable<SpiderCard> pack)
    {
        deck.Cards.AddRange(pack);
        Piles = [deck, emptyDeck, .. tableaus];
        scoreValue = startScore;
    }

    /// <summary>All cards go back into the stock for another game.</summary>
    public void Gather(IEnumerable<SpiderCard> pack)
    {
        Gather(pack.Cast<ICard>());
        scoreValue = startScore;
        undoStack.Clear();
    }

    public IReadOnlyList<Pile> Tableaus => tableaus;
    public override IReadOnlyList<Pile> Piles { get; }
    public override int GetScoreValue => scoreValue;

    protected override void Move(Pile from, int place, Pile to)
    {
        base.Move(from, place, to);
        // A column that has lost its open cards has only hidden ones, until they are turned.
        from.Hidden = Math.Min(from.Hidden, from.Count);
    }

    void Inc101Score() => scoreValue += runScore;
    void Dec101Score() => scoreValue -= runScore;

    // ---- what may move

    /// <summary>Only a run can be lifted.</summary>
    public override bool CanLift(Pile pile, int place) =>
        Array.IndexOf(tableaus, pile) >= 0 && place >= 0 && place < pile.Count && pile.IsOpen(place) && IsAallTheNextCardInOrder(pile, place);

    /// <summary>Whether the cards from that place on are a run.</summary>
    static bool IsAallTheNextCardInOrder(Pile pile, int place)
    {
        for (int i = place + 1; i < pile.Count; i++) if (!SpiderCard.IsNextCardInOrder(pile.Cards[i - 1], pile.Cards[i])) return false;
        return true;
    }

    /// <summary>Any run may go to an empty column, else its first card must follow the one that lies there.</summary>
    public static bool IsSnapValid(Pile to, ICard card) => to.Top is not { } top || SpiderCard.IsNextCardInOrder(top, card);

    public override bool CanDrop(Pile from, int place, Pile to) =>
        from != to && Array.IndexOf(tableaus, to) >= 0 && CanLift(from, place) && IsSnapValid(to, from.Cards[place]);

    // ---- moves

    /// <summary>Deals the opening; only the last card of each column lies open.</summary>
    public void Push54CardsToTableaus()
    {
        BeginChange();
        for (int i = 0; i < openingCards; i++, step++) Move(deck, deck.Count - 1, tableaus[i % Columns]);
        foreach (var pile in tableaus) pile.Hidden = pile.Count - 1;
    }

    public bool IsAllTableauIsNotEmpty => Array.TrueForAll(tableaus, static pile => pile.Count > 0);

    /// <summary>A card on every column. None may be empty then.</summary>
    public bool Push10CardsToTableau()
    {
        if (deck.Count == 0 || !IsAllTableauIsNotEmpty) return false;
        BeginChange();
        foreach (var pile in tableaus)
        {
            Move(deck, deck.Count - 1, pile);
            step++;
        }
        undoStack.Push(new(PLAYER_EVENTS_TYPE.DECK_TO_TABLEAUS));
        FollowUp();
        IncMove();
        return true;
    }

    public override bool Tap(Pile pile, int place) => pile == deck ? Push10CardsToTableau()
        : pile.IsTopMostCard(place) && Array.Find(tableaus, other => CanDrop(pile, place, other)) is { } target && SnapTo(pile, place, target);

    public override bool SnapTo(Pile from, int place, Pile to)
    {
        if (!CanDrop(from, place, to)) return false;
        BeginChange();
        undoStack.Push(new(PLAYER_EVENTS_TYPE.TABLEAU_TO_TABLEAU, from.Number, place, to.Number, to.Count));
        Move(from, place, to);
        IncMove();
        FollowUp();
        return true;
    }

    void FollowUp()
    {
        step++;
        RevealAllTopMostTableauCard();
        foreach (var pile in tableaus) UpdateMatch(pile);
        RevealAllTopMostTableauCard();
    }

    void RevealAllTopMostTableauCard()
    {
        foreach (var pile in tableaus)
        {
            if (pile.Count == 0 || pile.IsOpen(pile.Count - 1)) continue;
            pile.Hidden = pile.Count - 1;
            LastChanged.TryAdd(pile.Top!, step);
            undoStack.Push(new(PLAYER_EVENTS_TYPE.FLIP, pile.Number, pile.Count - 1));
        }
    }

    /// <summary>Takes a finished run off; the King comes last and lies on top.</summary>
    void UpdateMatch(Pile pile)
    {
        int king = pile.Count - RunLength;
        if (king < 0 || SpiderCard.RankOf(pile.Cards[king]) != SpiderCard.King || !CanLift(pile, king)) return;
        undoStack.Push(new(PLAYER_EVENTS_TYPE.TABLEAU_TO_EMPTY_DECK, pile.Number, king));
        for (int i = 0; i < RunLength; i++)
        {
            step++;
            Move(pile, pile.Count - 1, emptyDeck);
        }
        Inc101Score();
    }

    // ---- undo

    public override bool CanUndo => undoStack.Count > 0;

    public override bool ExecuteUndo()
    {
        if (!CanUndo) return false;
        BeginChange();
        PlayerEvent change;
        do
        {
            change = undoStack.Pop();
            IncMove();
            TakeBack(change);
        }
        while (change.type is PLAYER_EVENTS_TYPE.FLIP or PLAYER_EVENTS_TYPE.TABLEAU_TO_EMPTY_DECK);
        return true;
    }

    void TakeBack(PlayerEvent change)
    {
        var source = change.srcTableauIndex > 0 ? tableaus[change.srcTableauIndex - 1] : deck;
        switch (change.type)
        {
            case PLAYER_EVENTS_TYPE.FLIP:
                source.Hidden = source.Count;
                LastChanged[source.Top!] = step;
                break;
            case PLAYER_EVENTS_TYPE.TABLEAU_TO_EMPTY_DECK:
                for (int i = 0; i < RunLength; i++) Move(emptyDeck, emptyDeck.Count - 1, source);
                Dec101Score();
                break;
            case PLAYER_EVENTS_TYPE.TABLEAU_TO_TABLEAU:
                Move(tableaus[change.dstTableauIndex - 1], change.dstChildId, source);
                break;
            default:
                for (int i = Columns - 1; i >= 0; i--) Move(tableaus[i], tableaus[i].Count - 1, deck);
                break;
        }
    }

    // ---- hints and the end

    public override bool IsGameWin => emptyDeck.Count == AllCards;

    /// <summary>Why the game cannot go on; none while it can.</summary>
    public string? IsGameLost => IsGameWin ? null
        : tableaus.Sum(static pile => pile.Count) < Columns ? "Not enough cards in tableaus!"
        : deck.Count == 0 && !AllMoves().Any() ? "No more moves!" : null;

    /// <summary>
    /// Moves that lead on, the best first; none when it is time for the stock. Who follows them never loses by it, and never comes
    /// back to where he was: each makes a run longer than the one that it shortens, or brings one to an empty column to see what it covers.
    /// </summary>
    public List<Hint> GenerateHintList()
    {
        // Where nothing is covered any more the stock leads on, and it waits until no column is empty.
        bool waitsForStock = deck.Count > 0 && Array.TrueForAll(tableaus, static pile => RunAt(pile) == 0);
        return [.. AllMoves().Where(hint => Finishes(hint) ? LeavesEnough : waitsForStock ? Fills(hint) : LeadsOn(hint))
            .DistinctBy(hint => (hint.srcTableauIndex, hint.srcChildID, IsToEmpty(hint) ? 0 : hint.dstTableauIndex))   // one empty column is as good as another
            .OrderBy(IsToEmpty).ThenByDescending(hint => tableaus[hint.srcTableauIndex - 1].Hidden)];
    }

    bool IsToEmpty(Hint hint) => tableaus[hint.dstTableauIndex - 1].Count == 0;

    /// <summary>It brings a single card from others to an empty column.</summary>
    bool Fills(Hint hint) => IsToEmpty(hint) && hint.srcChildID > 0 && tableaus[hint.srcTableauIndex - 1].IsTopMostCard(hint.srcChildID);

    bool LeadsOn(Hint hint)
    {
        int left = hint.srcChildID - RunAt(tableaus[hint.srcTableauIndex - 1]);
        return IsToEmpty(hint) ? left == 0 && hint.srcChildID > 0 : RunOn(tableaus[hint.dstTableauIndex - 1]) > left;
    }

    bool Finishes(Hint hint) => RunOn(tableaus[hint.dstTableauIndex - 1]) + tableaus[hint.srcTableauIndex - 1].Count - hint.srcChildID == RunLength;

    /// <summary>Without a finished run the others can still fill every column for the stock.</summary>
    bool LeavesEnough => deck.Count == 0 || tableaus.Sum(static pile => pile.Count) - RunLength >= Columns;

    /// <summary>Where the run begins that lies on top.</summary>
    static int RunAt(Pile pile)
    {
        int place = Math.Max(0, pile.Count - 1);
        while (place > pile.Hidden && SpiderCard.IsNextCardInOrder(pile.Cards[place - 1], pile.Cards[place])) place--;
        return place;
    }

    static int RunOn(Pile pile) => pile.Count - RunAt(pile);

    IEnumerable<Hint> AllMoves() =>
        from source in tableaus
        from place in Enumerable.Range(0, source.Count)
        where CanLift(source, place)
        from target in tableaus
        where CanDrop(source, place, target)
        select new Hint(source.Number, place, target.Number);
}
