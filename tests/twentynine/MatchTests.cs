namespace Zolo.TwentyNine.Tests;

using FENNIK_KIT;
using global::TwentyNine;

/// <summary>Whole matches between four computer seats on the rules alone.</summary>
public class MatchTests
{
    readonly Dictionary<string, int> thrownAway = [];
    int finished, bidsMade, reveals, marriages, alone;

    [Fact]
    public void A_thousand_matches()
    {
        int longest = 0;
        for (int seed = 0; seed < 1000; seed++) longest = Math.Max(longest, PlayMatch(new Random(seed)));
        int dealt = finished + thrownAway.Values.Sum();
        Console.WriteLine($"Twenty-Nine: {dealt} deals for {finished} that count, at most {longest} in a match; "
            + $"{100 * bidsMade / finished} % of the bids made, {marriages} marriages, {alone} played alone. Thrown away:");
        foreach (var (why, times) in thrownAway.OrderByDescending(static reason => reason.Value)) Console.WriteLine($"  {100.0 * times / dealt:0.0} % {why}");
        Assert.InRange(100 * bidsMade / finished, 25, 85);
        Assert.True(marriages > 100 && reveals >= finished - alone);
        Assert.InRange(dealt, finished, 8 * finished);
    }

    int PlayMatch(Random random)
    {
        var pack = TwentyNineUtility.Pack();
        Util.Shuffle(pack, random);
        var bots = Enumerable.Range(0, 4).Select(seat => new TwentyNineBot(seat, random)).ToArray();
        int starter = 0, deals = 0;
        (int, int) points = default;
        while (TwentyNineDeal.IsMatchOpen(points))
        {
            Assert.InRange(deals, 0, 300);
            TwentyNineUtility.ShuffleCards(pack, 5, 9, random);
            if (deals % 4 != 0) TwentyNineUtility.ShuffleCards(pack, 15, 9, random);
            var deal = new TwentyNineDeal(starter, TwentyNineDeal.Nobody, points);
            deal.DistributeCards(pack);
            Assert.All(deal.Hands, static hand => Assert.InRange(hand.Count(static card => card.Value == 11), 0, 3));
            PlayDeal(deal, bots);
            if (deal.Step == DealStep.Dismissed)
            {
                string why = deal.Dismissal.Contains("got") ? deal.Dismissal[deal.Dismissal.IndexOf("got")..] : deal.Dismissal.Split(" of ")[0];
                thrownAway[why] = thrownAway.GetValueOrDefault(why) + 1;
                TwentyNineUtility.ShuffleCards(pack, 15, 9, random);
                continue;
            }
            deal.CalculateScore();
            (finished, deals) = (finished + 1, deals + 1);
            if (deal.IsBidMade) bidsMade++;
            if (deal.hasTrumpShown) reveals++;
            if (deal.marriageHolderIndex >= 0) marriages++;
            if (deal.gameChallenges.playSingleHand) alone++;
            points = deal.GamePoints;
            starter = (starter + 1) % 4;
        }
        return deals;
    }

    static void PlayDeal(TwentyNineDeal deal, TwentyNineBot[] bots)
    {
        while (deal.Step is not (DealStep.Play or DealStep.Dismissed))
        {
            var bot = bots[deal.Seat];
            switch (deal.Step)
            {
                case DealStep.Auction: deal.Bid(deal.Auction.UpTo(bot.CalculateCall(deal))); break;
                case DealStep.Trump: deal.SetTrumpAndStopBidding(bot.preferedTrumpCardType); break;
                default: deal.Answer(bot.Accepts(deal)); break;
            }
        }
        if (deal.Step == DealStep.Dismissed) return;
        foreach (var bot in bots) bot.PrepareToPlay(deal);

        var tricks = new List<RoundData>();
        int leader = deal.FirstLeader;
        while (deal.roundCount < 8)
        {
            var trick = new RoundData();
            for (int step = 0; step < 4; step++)
            {
                int seat = (leader + step) % 4;
                var (card, asks) = bots[seat].Choose(deal, tricks, trick);
                if (card is null)
                {
                    deal.Dismiss("Trump wasn't shown !");
                    return;
                }
                if (asks)
                {
                    Assert.True(deal.MayAskForTrump(seat, trick));
                    deal.RevealTrump(seat);
                    if (deal.Step == DealStep.Dismissed) return;
                }
                if (!deal.SitsOut(seat)) Assert.Contains(card, deal.LegalCards(seat, trick));
                deal.Play(seat, card, trick);
                trick.playedCards[seat] = [card];
            }
            leader = deal.CompleteTrick(trick);
            tricks.Add(trick);
            if (deal.IsSingleHandLost) return;
        }
        if (!deal.IsValid) deal.Dismiss("Trump wasn't shown !");
        else if (!deal.gameChallenges.playSingleHand)
        {
            Assert.Equal(28, deal.allTeamData.TopDownTeamData.score + deal.allTeamData.LeftRightTeamData.score);
            Assert.Equal(32, tricks.SelectMany(static trick => trick.CardsInOrder).Distinct().Count());
        }
    }
}
