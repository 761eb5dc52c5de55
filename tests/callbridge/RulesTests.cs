namespace Zolo.CallBridge.Tests;

using FENNIK_KIT;
using global::CallBridge;
using Zolo.TrickGames;

public class RulesTests
{
    static List<ICard> Cards(string text) => Zolo.Tests.TrickTable.Cards<CallBridgeCard>(text);
    static string Text(IEnumerable<ICard> cards) => Zolo.Tests.TrickTable.Text(cards);

    [Fact]
    public void Every_bid_against_every_number_of_tricks()
    {
        for (int won = 0; won <= 13; won++)
        {
            Assert.Equal(won, CallBridgeRules.Score(0, won));
            for (int bid = 2; bid <= 8; bid++)
                Assert.Equal(won == bid || won == bid + 1 ? bid == 8 ? 13 : bid : -bid, CallBridgeRules.Score(bid, won));
        }
    }

    [Theory]
    [InlineData("", "S A 2, H K 3", "", "H K 3")]                    // spades wait
    [InlineData("", "S A 2, H K 3", "S 9", "S A 2, H K 3")]
    [InlineData("", "S A 2", "", "S A 2")]
    [InlineData("H 9", "S A 2, H K 3", "", "H K 3")]
    [InlineData("H 9", "S A 2, C 3", "", "S A 2")]                    // void: trump it
    [InlineData("H 9, S 4", "S A 2, C 3", "", "S A 2, C 3")]          // unless somebody has
    [InlineData("H 9", "D 4, C 3", "", "D 4, C 3")]
    public void LegalCards(string trick, string hand, string gone, string legal) =>
        Assert.Equal(legal, Text(CallBridgeRules.LegalCards(Cards(hand), Cards(trick), Cards(gone))));

    [Theory]
    [InlineData("", "H K 9 6 4, S 2", "", 3, 0, "H 6")]              // the ace is still out
    [InlineData("", "S A 2, H 4 3, C 9 3 2", "", 3, 0, "C 2")]       // spades are not broken
    [InlineData("", "S A 2, H 4 3, C 9 3 2", "S 9", 3, 0, "S A")]
    [InlineData("H 9", "H K 3", "", 3, 0, "H 3")]
    [InlineData("H 9", "H K 3", "H A", 3, 0, "H K")]
    [InlineData("H 9, H 4, H 5", "H K J 3", "", 3, 3, "H J")]        // last to play, one trick is to spare
    [InlineData("H 9, H 4, H 5", "H K J 3", "", 3, 4, "H 3")]        // no room left: duck
    [InlineData("H 9, H 4, H 5", "H K J 3", "", 0, 7, "H J")]        // without bids every trick is wanted
    [InlineData("H 9, S 4", "S 6 5 2, C 3", "", 3, 0, "S 5")]
    [InlineData("H 9, S 4", "S 3 2, C 7 3", "", 3, 0, "C 3")]
    [InlineData("H 9", "S 3 2, C 7 3", "", 3, 4, "C 3")]
    [InlineData("H 9, S 3, H K", "S Q 5, C 7 3", "", 3, 0, "C 3")]   // the king after the trump raises what a trump has to beat
    [InlineData("H 9, S 3, H K", "S A 5, C 7 3", "", 3, 0, "S A")]
    public void Bots(string trick, string hand, string gone, int bid, int won, string chosen) =>
        Assert.Equal(chosen, Text([CallBridgeBot.Choose(HandOrder.Sorted(Cards(hand)), Cards(trick), Cards(gone), bid, won)]));

    [Fact]
    public void Matches_between_computer_seats()
    {
        var tricks = CallBridgeRules.Tricks;
        int deals = 0, made = 0, bids = 0, endless = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            var totals = new int[4];
            int deal = 0;
            for (; totals.Max() < CallBridgeRules.THRESHOLD_SCORE && deal < 60; deal++)
            {
                var pack = tricks.Pack<CallBridgeCard>().ToArray();
                random.Shuffle(pack);
                var hands = tricks.Deal([.. pack]).Select(hand => HandOrder.Sorted(hand)).ToArray();
                int[] calls = [.. hands.Select(hand => deal == 0 ? 0
                    : CallBridgeBot.CalculateCall(TrickBot.GetCardPackStrength(hand, CardType.SPADE, random), random))], won = new int[4];
                var gone = new List<ICard>();
                int leader = deal % 4;
                while (hands[0].Count > 0)
                {
                    var trick = new List<ICard>();
                    for (int i = 0; i < 4; i++)
                    {
                        int seat = (leader + i) % 4;
                        var card = CallBridgeBot.Choose(hands[seat], trick, gone, calls[seat], won[seat]);
                        if (trick.Count > 0 && hands[seat].Any(other => other.CardType == trick[0].CardType)) Assert.Equal(trick[0].CardType, card.CardType);
                        if (trick.Count == 0 && card.CardType == CardType.SPADE)
                            Assert.True(tricks.IsBroken(gone) || hands[seat].All(other => other.CardType == CardType.SPADE));
                        Assert.True(hands[seat].Remove(card));
                        trick.Add(card);
                    }
                    leader = (leader + tricks.WinningCard(trick)) % 4;
                    won[leader]++;
                    gone.AddRange(trick);
                }
                Assert.Equal((13, 52), (won.Sum(), gone.Distinct().Count()));
                for (int seat = 0; seat < 4; seat++)
                {
                    int score = CallBridgeRules.Score(calls[seat], won[seat]);
                    totals[seat] += score;
                    if (calls[seat] > 0) { bids++; if (score > 0) made++; }
                }
            }
            deals += deal;
            if (deal == 60) endless++;
        }
        Console.WriteLine($"Call Bridge: {deals / 1000.0:0.0} deals a match, {100 * made / bids} % of the bids made, {endless} matches over 60 deals");
        Assert.InRange(100 * made / bids, 20, 95);
        Assert.True(endless < 500);
    }
}
