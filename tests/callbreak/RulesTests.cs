namespace Zolo.CallBreak.Tests;

using FENNIK_KIT;
using global::CallBreak;
using Zolo.TrickGames;

public class RulesTests
{
    [Theory]
    [InlineData("", "S A 2, H K 3, C 9", "S A 2, H K 3, C 9")]                  // the leader plays what it likes
    [InlineData("H 9", "S A 2, H K 10 3, C 9", "H K 10")]                       // beat it if you can
    [InlineData("H 9, H Q", "S A 2, H J 3", "H J 3")]                           // else follow
    [InlineData("H 9, S 2", "S A, H K 3", "H K 3")]                             // once trumped, any heart will do
    [InlineData("H 9", "S A 2, C 9", "S A 2")]                                  // void: trump it
    [InlineData("H 9, S 7", "S A 2, C 9", "S A")]                               // void: trump it higher
    [InlineData("H 9, S 7", "S 6 2, C 9", "S 6 2, C 9")]                        // cannot win any more: anything
    [InlineData("H 9, S 3, H K", "S 5 2, C 9", "S 5")]                          // a heart after the trump changes nothing
    [InlineData("H 9", "C 9, D 4", "D 4, C 9")]
    [InlineData("S 9", "S A 2, H K", "S A 2")]                                  // a spade led is followed with any spade
    [InlineData("S 9", "H K, C 2", "H K, C 2")]
    public void LegalCards(string trick, string hand, string legal) =>
        Assert.Equal(legal, Cards.Text(CallBreakRules.LegalCards(Cards.Of(hand), Cards.Of(trick))));

    [Theory]
    [InlineData("H 9, H K, H 2, H Q", 1)]
    [InlineData("H 9, S 2, S 5, H A", 2)]
    [InlineData("S 9, H A, S Q, C A", 2)]
    [InlineData("H 2, C A, D A, C K", 0)]
    public void TrickWinner(string trick, int winner) => Assert.Equal(winner, CallBreakRules.Tricks.WinningCard(Cards.Of(trick)));

    [Theory]
    [InlineData(4, 5, 4, 1, 410)]
    [InlineData(3, 3, 3, 0, 300)]
    [InlineData(5, 4, -5, 0, -500)]
    [InlineData(8, 8, 13, 0, 1300)]
    [InlineData(8, 10, 13, 2, 1320)]
    [InlineData(1, 13, 1, 12, 112)]
    [InlineData(1, 11, 1, 10, 110)]
    public void DealScores(int bid, int won, int points, int overtricks, int hundredths)
    {
        var score = CallBreakRules.Score(bid, won);
        Assert.Equal((points, overtricks, hundredths), (score.Points, score.Overtricks, score.Hundredths));
    }

    [Theory]
    [InlineData("S A 5 2, C 9 8 7 6, D 9 8 7, H 9 8 7", 2, 2)]
    [InlineData("S K Q 3 2, C 9 8 7, D K 8 7, H A 8 7", 3, 3)]
    [InlineData("S 9 8, C 9 8 7 6 5, D 9 8 7 6 5, H 9", 1, 1)]
    [InlineData("S A, C 9 8 7 6, D 9 8 7 6, H 9 8 7 6", 1, 1)]
    [InlineData("C 9 8 7 6, D 9 8 7 6, H 9 8 7 6 5", 1, 1)]
    [InlineData("S A K Q J 10 9 8, C A K, D A K, H A K", 7, 8)]
    public void Bids(string hand, int lowest, int highest)
    {
        var random = new Random(5);
        var bids = Enumerable.Range(0, 200)
            .Select(_ => CallBreakBot.CalculateCall(TrickBot.GetCardPackStrength(Cards.Of(hand), CardType.SPADE, random), random)).Distinct().Order().ToArray();
        Assert.Equal(lowest == highest ? [lowest] : [lowest, highest], bids);
    }

    [Theory]
    [InlineData("", "S A 2, C A 3", "", "S A")]              // the first of equal tops
    [InlineData("", "S 5, H K 4, C 9 3 2", "", "C 2")]        // the ace is still out
    [InlineData("", "S 5, H K 4, C 9 3 2", "H A", "H K")]
    [InlineData("H 9, H J, H 2", "H K Q 3", "", "H Q")]       // last to play: as cheap as possible
    [InlineData("H 9", "H A J 3", "", "H A")]                 // sure of the trick
    [InlineData("H 9", "H K J 3", "", "H J")]
    [InlineData("H 9, S 2", "H K J 3, S A", "", "H 3")]       // trumped: save the rest
    [InlineData("H 9", "S 7 4, C 2", "", "S 4")]
    [InlineData("H 9", "C 9 5, D K 3 2", "", "D 2")]
    [InlineData("H 9, S 3, H K", "S 5 4, C 9", "", "S 4")]
    public void BotPlays(string trick, string hand, string gone, string chosen) =>
        Assert.Equal(chosen, Cards.Text([CallBreakBot.Choose(HandOrder.Sorted(Cards.Of(hand)), Cards.Of(trick), Cards.Of(gone))]));

    [Fact]
    public void HopelessHandsAreEvenedOut()
    {
        List<List<ICard>> hands =
        [
            Cards.Of("S A 2, H A 3, D A, C A"),
            Cards.Of("H 9 8, C K"),
            Cards.Of("S 7 6, D 9"),
            Cards.Of("S 8, H K Q"),
        ];
        CallBreakRules.Tricks.CheckAceTrumpHighCard(hands);
        Assert.Equal("S 2, H A 9 3, D A, C A", Cards.Text(hands[0]));
        // It took the ace of spades from its neighbour, so it needs no other spade.
        Assert.Equal("S A, H 8, C K", Cards.Text(hands[1]));
        Assert.Equal("S 6, H K, D 9", Cards.Text(hands[2]));
    }

    [Fact]
    public void TheStrongestHandGoesToTheLast()
    {
        var strong = Cards.Of("S A K 9 8 7, H A 2");
        var weak = Cards.Of("S 2, H 9 8, D 9 8, C 9 8");
        var dealt = CallBreakUtility.CatchUp([weak, weak, strong, weak], [410, 300, 500, -200], new Random(1));
        Assert.Same(strong, dealt[3]);
    }
}
