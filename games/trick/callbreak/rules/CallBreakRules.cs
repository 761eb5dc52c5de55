namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>Call Break: spades are trump, everybody bids, five deals make a match.</summary>
public static class CallBreakRules
{
    public const int LowestBid = 1, HighestBid = 8;

    public static readonly TrickRules Tricks = new(Trump: CardType.SPADE) { Mending = HandMending.JudgedOnce };

    /// <summary>
    /// The cards of a hand that may be played to a trick. Suits are followed, and a trick that has not been trumped is
    /// beaten if possible; whoever cannot follow trumps if that can still win.
    /// </summary>
    public static List<ICard> LegalCards(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick)
    {
        if (trick.Count == 0) return [.. hand];
        var lead = trick[0].CardType;
        var best = trick[Tricks.WinningCard(trick)];
        var following = hand.Where(card => card.CardType == lead).ToList();
        var beating = hand.Where(card => Tricks.Beats(card, best)).ToList();

        if (following.Count == 0) return beating.Count > 0 ? beating : [.. hand];
        // Trumps led are followed with any trump.
        if (lead == Tricks.Trump || best.CardType == Tricks.Trump) return following;
        var higher = beating.Where(card => card.CardType == lead).ToList();
        return higher.Count > 0 ? higher : following;
    }

    /// <summary>What a seat gets for a deal: its bid, or the bid lost, and the tricks beyond it behind the point.</summary>
    public static DealScore Score(int bid, int won)
    {
        int overtricks = Math.Max(0, won - bid);
        if (won < bid) return new(-bid, 0);
        return new(bid == HighestBid ? 13 : bid, overtricks);
    }
}

/// <summary>
/// A deal's score as players write it: 4 and 1 overtrick are 4.1, 1 and 12 overtricks are 1.12. Totals are counted in
/// whole hundredths, so that equal totals are equal.
/// </summary>
public readonly record struct DealScore(int Points, int Overtricks)
{
    public int Hundredths => Points * 100 + (Overtricks < 10 ? Overtricks * 10 : Overtricks);
}
