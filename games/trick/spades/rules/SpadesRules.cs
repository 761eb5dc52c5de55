using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>What a seat bid and took in a deal. A bid of 0 is a nil, and a blind one if the cards were not seen.</summary>
public readonly record struct SeatResult(int Bid, int Won, bool IsBlind = false)
{
    public bool IsNil => Bid == 0;

    /// <summary>What a nil brings, or costs as soon as it takes a trick.</summary>
    public int NilPoints => !IsNil ? 0 : (IsBlind ? 200 : 100) * (Won == 0 ? 1 : -1);
}

/// <summary>Spades: seats 0 and 2 against 1 and 3, spades are trump, 500 points end the match.</summary>
public static class SpadesRules
{
    public const int MatchPoints = 500;

    /// <summary>More bags than this cost their tens, once for the deal and once for the match.</summary>
    const int fullBags = 10;

    public static readonly TrickRules Tricks = new(Trump: CardType.SPADE) { BrokenSuit = CardType.SPADE };

    /// <summary>The player's team is 0.</summary>
    public static int TeamOf(int seat) => seat % 2;
    public static int PartnerOf(int seat) => Tricks.After(seat, 2);

    /// <summary>Suits are followed; who cannot may play anything.</summary>
    public static List<ICard> LegalCards(IReadOnlyList<ICard> hand, IReadOnlyList<ICard> trick, IReadOnlyCollection<ICard> gone)
    {
        if (trick.Count == 0) return Tricks.Leads(hand, gone);
        return hand.OfSuit(trick[0].CardType) is { Count: > 0 } following ? following : [.. hand];
    }

    // ---- the deal

    /// <summary>The first hand that is clearly good or hopeless goes to the player's team, and the next one with it.</summary>
    public static List<List<ICard>> AssignHands(List<List<ICard>> hands, Random random)
    {
        int favoured = hands.FindIndex(IsFavoured);
        if (favoured < 0) return hands;
        List<ICard> one = hands[favoured], other = hands[Tricks.After(favoured)];
        var rest = hands.Where(hand => hand != one && hand != other).ToList();
        return random.NextDouble() > 0.5 ? [one, rest[0], other, rest[1]] : [other, rest[0], one, rest[1]];
    }

    public static bool IsFavoured(List<ICard> hand)
    {
        var (aces, trumps, high) = Tricks.CalculateAceTrumpHighCard(hand);
        return aces == 3 || (aces > 0 && trumps > 3) || trumps > 6 || (aces == 0 && trumps == 0 && high == 0);
    }

    // ---- the score

    /// <summary>A team takes at least what both have bid together, or loses it. Tricks too many are bags.</summary>
    public static (int Score, int Bags) TeamScore(SeatResult one, SeatResult other)
    {
        int bid = one.Bid + other.Bid, won = one.Won + other.Won, bags = Math.Max(0, won - bid);
        int score = (won < bid ? -10 : 10) * bid + one.NilPoints + other.NilPoints;
        return Unload(score, bags);
    }

    /// <summary>Adds a deal to a team's match. The bags carried so far may be full now.</summary>
    public static (int Total, int Carried) AddUp(int total, int carried, int score, int bags)
    {
        (total, carried) = (total + score, carried + bags);
        return carried > fullBags ? (total - 10, carried % fullBags) : (total, carried);
    }

    static (int Score, int Bags) Unload(int score, int bags) =>
        bags > fullBags ? (score - 10 * (bags / fullBags), bags % fullBags) : (score, bags);
}
