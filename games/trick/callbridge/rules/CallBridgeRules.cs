namespace CallBridge;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>How a seat stands with its bid.</summary>
public enum BidState
{
    /// <summary>It still needs tricks, or has no bid.</summary>
    Open,
    Made,
    /// <summary>Made with the one trick to spare: the next one loses it.</summary>
    Full,
    /// <summary>Too many tricks, or too few left.</summary>
    Lost,
}

/// <summary>Call Bridge: spades are trump, a bid is made exactly or with one trick more, and 13 points end the match.</summary>
public static class CallBridgeRules
{
    public const int LowestBid = 2, HighestBid = 8, THRESHOLD_SCORE = 13;

    public static readonly TrickRules Tricks = new(Trump: CardType.SPADE) { BrokenSuit = CardType.SPADE };

    /// <summary>Suits are followed; who cannot must trump a trick that nobody has trumped yet. Spades are not led before they are broken.</summary>
    public static List<ICard> LegalCards(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        if (trick.Count == 0) return Tricks.Leads(hand, gone);
        var legal = hand.OfSuit(trick[0].CardType);
        if (legal.Count == 0 && !trick.Any(static card => card.CardType == Tricks.Trump)) legal = hand.OfSuit(Tricks.Trump);
        return legal.Count > 0 ? legal : [.. hand];
    }

    /// <param name="bid">less than the lowest: a deal without bids, in which every trick counts</param>
    public static int Score(int bid, int won)
    {
        if (bid < LowestBid) return won;
        if (won != bid && won != bid + 1) return -bid;
        return bid == HighestBid ? 13 : bid;
    }

    /// <param name="left">the tricks that are still to be played</param>
    public static BidState StateOf(int bid, int won, int left) => (won - bid) switch
    {
        _ when bid < LowestBid => BidState.Open,
        0 => BidState.Made,
        1 => BidState.Full,
        < 0 and var missing when -missing <= left => BidState.Open,
        _ => BidState.Lost,
    };

    /// <summary>The highest total, of equal ones the last; but the player wins if nobody has more.</summary>
    public static int Winner(IReadOnlyList<int> totals)
    {
        int best = totals.Max();
        return totals[0] == best ? 0 : Enumerable.Range(0, totals.Count).Last(seat => totals[seat] == best);
    }
}
