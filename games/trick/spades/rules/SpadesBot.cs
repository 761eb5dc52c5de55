using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>
/// How the computer's seats bid and choose their cards. A seat leaves a trick to a partner who still needs it, overtakes a
/// partner who bid nil, and stays under the others once it has bid nil itself.
/// </summary>
/// <param name="Seats">what each seat has bid and won so far, in seat order</param>
/// <param name="Seat">the one that plays</param>
public readonly record struct SpadesBot(IReadOnlyList<SeatResult> Seats, int Seat)
{
    static CardType trump => SpadesRules.Tricks.Trump;

    SeatResult Own => Seats[Seat];
    SeatResult Partner => Seats[SpadesRules.PartnerOf(Seat)];

    /// <summary>The team still lacks tricks.</summary>
    bool ShouldGoforWin => Own.Won + Partner.Won < Own.Bid + Partner.Bid;

    bool WantsTrick => !Own.IsNil && ShouldGoforWin;

    /// <summary>Whether a seat has bid tricks and has not got them yet.</summary>
    static bool Needs(SeatResult seat) => seat.Won < seat.Bid;

    // ---- the bid

    /// <param name="partnersBid">0 or less while the partner has not bid, or for a nil</param>
    public static int CalculateCall(IReadOnlyList<ICard> hand, int partnersBid, Random random)
    {
        int bid = TrickBot.GetCardPackStrength(hand, trump, random);
        if (partnersBid <= 0) bid++;
        else if (bid + partnersBid >= 9) bid = 8 - partnersBid;
        if (bid <= 0) bid = HasGuardedHonour(hand) ? 1 : 0;
        return bid < 13 ? bid : random.NextDouble() > 0.5 ? 13 : 12;
    }

    /// <summary>A king, or the queen of trumps, with another card of its suit: too strong for a nil.</summary>
    static bool HasGuardedHonour(IReadOnlyList<ICard> hand) =>
        HandOrder.Suits.Any(suit => hand.OfSuit(suit) is { Count: > 1 } cards && cards.Exists(card => card.Value == 13 || (card.Value == 12 && suit == trump)));

    // ---- the card

    /// <param name="hand">sorted, as the seat holds it</param>
    /// <param name="trick">the cards on the table in the order of play</param>
    /// <param name="gone">all cards of the deal's finished tricks</param>
    public ICard Choose(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        if (trick.Count == 0) return Lead(hand, gone);
        var (highest, trumped) = TrickBot.Scan(trick, trump);
        return hand.OfSuit(trick[0].CardType) is { Count: > 0 } following
            ? Follow(following, trick, gone, highest, trumped)
            : DiscardOrTrump(hand, trick, highest, trumped);
    }

    ICard Lead(IReadOnlyList<ICard> hand, IReadOnlyCollection<ICard> gone)
    {
        var suit = hand.MaxBy(static card => card.Value)!.CardType;
        if (suit == trump && !SpadesRules.Tricks.IsBroken(gone)) suit = Lowest(hand).CardType;
        var top = hand.OfSuit(suit)[0];
        return top.Value == 14 || (WantsTrick && TrickBot.CheckPrevData(top, gone)) ? top : Lowest(hand);
    }

    ICard Follow(List<ICard> cards, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone, int highest, bool trumped)
    {
        bool isLost = trumped && cards[0].CardType != trump;
        var winning = isLost ? cards[^1] : cards.FindLast(card => card.Value > highest);
        if (winning is null) return cards[^1];

        if (trick.Count == SpadesRules.Tricks.Seats - 1)
        {
            int winner = WinnerOf(trick);
            if (SpadesRules.TeamOf(winner) == SpadesRules.TeamOf(Seat) ? Needs(Seats[winner]) : Seats[winner].IsNil) return cards[^1];
            if (WantsTrick) return winning;
        }
        else if (WantsTrick && !trumped && TrickBot.CheckPrevData(cards[0], gone)) return cards[0];

        // A nil gets rid of the highest card that does not win.
        return Own.IsNil ? cards.Find(card => isLost || card.Value < highest) ?? cards[^1] : cards[^1];
    }

    ICard DiscardOrTrump(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, int highest, bool trumped)
    {
        int winner = WinnerOf(trick);
        bool isPartners = SpadesRules.TeamOf(winner) == SpadesRules.TeamOf(Seat) && Needs(Seats[winner]);
        var trumps = hand.OfSuit(trump);
        if (isPartners || trumps.Count == 0 || !WantsTrick) return Own.IsNil ? HighestOfLongest(hand) : Lowest(hand);
        return trumps.FindLast(card => !trumped || card.Value > highest) ?? Lowest(hand);
    }

    static ICard Lowest(IReadOnlyList<ICard> hand) => TrickBot.PlayAnyLowestCard(hand, trump);

    /// <summary>The highest card of the suit from which others throw their lowest.</summary>
    static ICard HighestOfLongest(IReadOnlyList<ICard> hand) =>
        Lowest(hand) is var lowest && lowest.CardType == trump ? lowest : hand.OfSuit(lowest.CardType)[0];

    int WinnerOf(IReadOnlyList<ICard> trick) => SpadesRules.Tricks.After(Seat, SpadesRules.Tricks.Seats - trick.Count + SpadesRules.Tricks.WinningCard(trick));
}
