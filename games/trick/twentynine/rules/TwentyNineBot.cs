namespace TwentyNine;

using FENNIK_KIT;

/// <summary>Why a bot bids.</summary>
[Flags]
public enum BidBasis { None, totalPoints = 1, marriage = 2, opponentScore = 4, maxCardNum = 8, luck = 16 }

/// <summary>
/// What a computer's seat thinks: here its bid, its trump and its challenges. Part of its mood stays with it from deal to deal.
/// </summary>
public sealed partial class TwentyNineBot(int seat, Random random)
{
    const int pass = TwentyNineCallSystem.MinimumCallAllowed - 1;

    BidBasis myBidBasis;
    int myInitialCall;

    public TNCardType preferedTrumpCardType { get; private set; }

    /// <summary>Once it has felt strong enough for a full set it goes on feeling so.</summary>
    public bool shouldChallengeSet { get; private set; }

    /// <summary>How high the bot would go with its four cards, and with which trump. Below 16 it passes.</summary>
    public int CalculateCall(TwentyNineDeal deal)
    {
        var hand = deal.Hands[seat];
        int needed = deal.Auction.MinCallToGive, luck = random.Next(-1, 2);
        var (all, jacks) = hand.CalculateData();
        double chance = random.NextDouble();

        var suits = hand.BySuit();
        int longest = suits.Max(static suit => suit.Count);
        var suit = Longest(suits, longest);
        int points = longest < 2 ? hand.Max(TwentyNineUtility.Points) : suit.GetTotalPoints();
        var ownSuit = (TNCardType)suit[0].CardType;

        int call = myInitialCall = (all - points) / 2 + longest + luck + points + 12;
        if (longest >= 3)
        {
            (preferedTrumpCardType, myBidBasis) = (ownSuit, myBidBasis | BidBasis.maxCardNum);
            if (longest == 4 && call <= 19 && suit.Holds(suit[0].CardType, 13, 12) && random.NextDouble() > 0.5)
                (call, myBidBasis) = (20, myBidBasis | BidBasis.marriage);
        }
        else if (longest == 2 && all >= 8 && points >= 4)
        {
            if (chance > 0.9 && jacks <= 1) preferedTrumpCardType = ownSuit;
            else
            {
                myBidBasis |= BidBasis.maxCardNum | BidBasis.luck | BidBasis.totalPoints;
                preferedTrumpCardType = jacks <= 2 ? TNCardType.SEVENTH : TNCardType.NONE;
                shouldChallengeSet |= luck <= 0 && myInitialCall >= 20;
            }
            call -= random.Next(2);
        }
        else
        {
            SetPreferedTrumpByLuck(0, onlySeventh: true);
            if (longest == 2 && all >= 10 && chance > 0.65) SetPreferedTrumpByLuck(random.NextDouble(), onlySeventh: false);
            else call = needed <= (longest == 2 ? 16 : 17) && chance > 0.35 ? needed : pass;
        }
        return InThisMatch(deal, call, needed);
    }

    /// <summary>Leaves the trump to chance, and now and then there is none.</summary>
    void SetPreferedTrumpByLuck(double rand, bool onlySeventh)
    {
        myBidBasis |= BidBasis.luck;
        preferedTrumpCardType = rand > 0.85 && !onlySeventh ? TNCardType.NONE : TNCardType.SEVENTH;
    }

    /// <summary>Of two suits of the same length the later one, unless it is worth less.</summary>
    static List<ICard> Longest(List<ICard>[] suits, int length)
    {
        var candidates = suits.Where(suit => suit.Count == length).ToArray();
        return candidates.Length == 2 && candidates[1].GetTotalPoints() >= candidates[0].GetTotalPoints() ? candidates[1] : candidates[0];
    }

    /// <summary>Bids on against a team that is about to win the match, gives way to the partner.</summary>
    int InThisMatch(TwentyNineDeal deal, int call, int needed)
    {
        int own = deal.allTeamData.Of(seat).gamePoint, others = deal.allTeamData.Against(seat).gamePoint, partner = deal.Auction.Calls[(seat + 2) % 4];
        if (others >= 5 && random.NextDouble() > 0.5)
        {
            int courage = random.Next(-4, 2);
            if (call < needed && partner < TwentyNineCallSystem.MinimumCallAllowed && needed <= 20 + courage)
                (call, myBidBasis) = (needed + 1, BidBasis.opponentScore);
            if (myInitialCall / 2 > 28 - needed) (call, myBidBasis) = (pass, BidBasis.None);
            shouldChallengeSet |= random.NextDouble() > 0.5;
            return call;
        }
        if ((others is >= -2 and <= 2 && own < -4) || (partner >= 17 && needed >= 18)) (call, myBidBasis) = (pass, BidBasis.None);
        return call;
    }

    /// <summary>Whether an opponent of the bidder doubles.</summary>
    public bool ShouldChallengeDouble(TwentyNineDeal deal)
    {
        if (deal.allTeamData.Against(seat).gamePoint < -4 || deal.highestBid < 19) return false;
        return myInitialCall > 17 || (deal.Hands[seat].Count > TwentyNineDeal.DISTRIBUTION_PER_PLAYER && random.NextDouble() < 0.5);
    }

    /// <summary>Whether the bidder redoubles: only with a marriage in hand, and well ahead.</summary>
    public bool ShouldChallengeReDouble(TwentyNineDeal deal) =>
        (myBidBasis & (BidBasis.luck | BidBasis.opponentScore)) == 0 && (myBidBasis & (BidBasis.maxCardNum | BidBasis.totalPoints)) != 0
        && preferedTrumpCardType is not (TNCardType.NONE or TNCardType.SEVENTH) && deal.Hands[seat].HasMarriagePairInTrump((CardType)preferedTrumpCardType)
        && deal.highestBid <= 19 && deal.allTeamData.Of(seat).gamePoint >= 3;

    /// <summary>Its answer to whatever the deal asks it before the first trick.</summary>
    public bool Accepts(TwentyNineDeal deal) => deal.Step switch
    {
        DealStep.Double => ShouldChallengeDouble(deal),
        DealStep.Redouble => ShouldChallengeReDouble(deal),
        DealStep.Set => shouldChallengeSet,
        _ => false,
    };

    // ---- given

    /// <summary>Whether it would dare to play alone; no seat is asked for its mood yet.</summary>
    public bool ShouldPlaySingle(TwentyNineDeal deal) => CalculateCall(deal) > 25 && random.NextDouble() > 0.5;
    // For a seat that somebody new takes.
    public void ResetBidBasis() => myBidBasis = BidBasis.None;
    public void ResetChallenges() => shouldChallengeSet = false;
}
