namespace Rummy;

/// <summary>How a deal ended, the player first.</summary>
/// <param name="Deadwood">what each seat has left, after laying off</param>
/// <param name="LaidOff">cards that one seat put to the other's melds, by their number</param>
/// <param name="LayingOff">the seat that did</param>
public sealed record RummyResult(int[] Points, List<RummyCard>[] Deadwood, List<(RummyCard Card, int Meld)> LaidOff, int LayingOff)
{
    /// <summary>The seat with less left over; the player's when both have the same.</summary>
    public int Winner => Points[0] > Points[1] ? 1 : 0;

    public int Score => Math.Abs(Points[0] - Points[1]);
}

/// <summary>A deal: who may do what now. It ends once; after that nothing is possible any more.</summary>
public sealed class RummyDeal
{
    const int knocksFrom = 7;

    public RummyDeal(Random random)
    {
        Deck = new(random);
        bot = new(random);
        rummyPlayers = [human = new(), bot];
        foreach (var seat in rummyPlayers) seat.SortCard([.. Enumerable.Range(0, RummyPlayer.HandSize).Select(_ => Deck.GetHideDeckCard())]);
        Deck.AddCardOpenDeck(Deck.GetHideDeckCard());
    }

    public RummyDeck Deck { get; }
    public RummyPlayer human { get; }
    public RummyBot bot { get; }
    public IReadOnlyList<RummyPlayer> rummyPlayers { get; }

    /// <summary>The seat whose turn it is; the player opens every deal.</summary>
    public int currentPlayer { get; private set; }

    /// <summary>Cards discarded so far.</summary>
    public int gameRound { get; private set; }

    public RummyResult? Result { get; private set; }
    public bool IsOver => Result is not null;

    public RummyPlayer Current => rummyPlayers[currentPlayer];
    public bool IsTurnOf(int seat) => !IsOver && currentPlayer == seat;
    public bool HasDrawn => Current.cardsList.Count > RummyPlayer.HandSize;

    /// <summary>The player's first turn: the open card, or nothing.</summary>
    public bool IsOpening => gameRound == 0 && currentPlayer == 0;

    // ---- a turn

    public RummyCard? Draw(bool isOpen)
    {
        if (IsOver || HasDrawn || (IsOpening && !isOpen)) return null;
        var card = isOpen ? Deck.GetOpenDeckCard() : Deck.GetHideDeckCard();
        if (card is not null) Current.AddCards(card);
        return card;
    }

    public bool Discard(RummyCard card)
    {
        if (IsOver || !HasDrawn || !Current.cardsList.Contains(card)) return false;
        Current.RemoveCards(card);
        Deck.AddCardOpenDeck(card);
        gameRound++;
        currentPlayer = 1 - currentPlayer;
        return true;
    }

    /// <summary>Leaves the first open card to the other.</summary>
    public bool PassTurnButton()
    {
        if (IsOver || !IsOpening || HasDrawn) return false;
        currentPlayer = 1;
        return true;
    }

    // ---- the end

    /// <summary>All ten cards melded: nothing is left but to say so.</summary>
    public bool HasGin => !IsOver && human.Melded >= RummyPlayer.HandSize;

    /// <summary>Seven melded cards are enough, whatever the others cost. Not while the bot holds a card too many.</summary>
    public bool CanKnock => !IsOver && !HasGin && human.Melded >= knocksFrom && !(currentPlayer == 1 && HasDrawn);

    /// <summary>Ends the deal for the player, who throws the highest card away if there is one too many.</summary>
    public RummyCard? GinAndKnockButton()
    {
        if (!HasGin && !CanKnock) return null;
        human.CardSortButton();
        RummyCard? thrown = null;
        if (human.cardsList.Count > RummyPlayer.HandSize)
        {
            thrown = human.playableCardList.MaxBy(static card => card.cardValue) ?? human.Spare;
            if (thrown is not null) human.RemoveCards(thrown);
        }
        MatchEnd();
        return thrown;
    }

    /// <summary>
    /// Sorts both hands, lays off and counts: nobody pays for a meld that has only not been put together. The seat whose
    /// turn it is may lay off, unless it has gin.
    /// </summary>
    public void MatchEnd()
    {
        if (IsOver) return;
        foreach (var seat in rummyPlayers) seat.CardSortButton();
        List<RummyCard>[] deadwood = [.. rummyPlayers.Select(static seat => seat.Melded == RummyPlayer.HandSize ? [] : seat.playableCardList)];
        var other = rummyPlayers[1 - currentPlayer];
        // A hand that is all melds keeps its last one to itself.
        var open = other.Melded == RummyPlayer.HandSize ? other.Melds.SkipLast(1).ToList() : other.Melds;
        var laidOff = RummyUtility.CheckEndMatchcard(open, deadwood[currentPlayer]);
        Result = new([.. deadwood.Select(static cards => cards.Sum(static card => card.point))], deadwood, laidOff, currentPlayer);
    }
}
