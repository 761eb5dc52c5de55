namespace Zolo.CallBreak.Tests;

using FENNIK_KIT;
using global::CallBreak;
using Zolo.TrickGames;

/// <summary>Whole matches between four computer seats on the plain rules.</summary>
public class ThousandMatches
{
    [Fact]
    public void EveryMatchEndsAndEveryCardIsLegal()
    {
        var bids = new int[9];
        int made = 0, deals = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            var totals = new int[4];
            for (int deal = 0; deal < 5; deal++)
            {
                var scores = PlayDeal(random, deal, totals, bids);
                for (int seat = 0; seat < 4; seat++) totals[seat] += scores[seat].Hundredths;
                made += scores.Count(score => score.Points > 0);
                deals++;
            }
        }
        // The seats play sensibly: they bid all there is, and mostly keep their word.
        Assert.DoesNotContain(0, bids[1..]);
        Assert.InRange(made / (4.0 * deals), 0.5, 0.95);
    }

    static DealScore[] PlayDeal(Random random, int deal, int[] totals, int[] bids)
    {
        var pack = CallBreakRules.Tricks.Pack<Card>();
        Util.Shuffle(pack, random);
        var dealt = CallBreakRules.Tricks.Deal(pack);
        var hands = (deal == 0 ? [.. dealt] : CallBreakUtility.CatchUp(dealt, totals, random)).Select(HandOrder.Sorted).ToArray();
        Assert.All(hands, hand => Assert.Equal(13, hand.Count));

        var bid = hands.Select(hand => CallBreakBot.CalculateCall(TrickBot.GetCardPackStrength(hand, CardType.SPADE, random), random)).ToArray();
        foreach (int value in bid) bids[value]++;

        var won = new int[4];
        var gone = new List<ICard>();
        int leader = deal % 4;
        for (int trickNumber = 0; trickNumber < 13; trickNumber++)
        {
            var trick = new List<ICard>();
            for (int place = 0; place < 4; place++)
            {
                var hand = hands[(leader + place) % 4];
                var card = CallBreakBot.Choose(hand, trick, gone);
                Assert.Contains(card, CallBreakRules.LegalCards(hand, trick));
                hand.Remove(card);
                trick.Add(card);
            }
            leader = (leader + CallBreakRules.Tricks.WinningCard(trick)) % 4;
            won[leader]++;
            gone.AddRange(trick);
        }
        Assert.Equal(52, gone.Distinct().Count());
        Assert.Equal(13, won.Sum());
        return [.. Enumerable.Range(0, 4).Select(seat => CallBreakRules.Score(bid[seat], won[seat]))];
    }
}
