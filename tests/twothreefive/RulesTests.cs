namespace Zolo.TwoThreeFive.Tests;

using FENNIK_KIT;
using VoradAroRavi;

public class RulesTests
{
    static List<ICard> Cards(string text) => Zolo.Tests.TrickTable.Cards<VoradAroRaviCard>(text);
    static string Text(IEnumerable<ICard> cards) => Zolo.Tests.TrickTable.Text(cards);

    [Theory]
    [InlineData("5 3 2", "5 3 2", "")]
    [InlineData("5 3 2", "4 3 3", "2<0")]
    [InlineData("5 3 2", "3 3 4", "2<0 2<0")]
    [InlineData("5 3 2", "7 2 1", "0<1 0<2")]
    [InlineData("2 5 3", "4 3 3", "0<1 0<1")]
    [InlineData("3 2 5", "4 4 2", "0<2 1<2 1<2")]
    [InlineData("5 3 2", "9 0 1", "0<1 0<1 0<1 0<2")]
    public void Who_pulls_from_whom(string owed, string won, string pulls)
    {
        static int[] Numbers(string text) => [.. text.Split(' ').Select(int.Parse)];
        Assert.Equal(pulls, string.Join(" ", VoradAroRaviRules.GetExchangeDatas(Numbers(owed), Numbers(won)).Select(pull => $"{pull.Puller}<{pull.Giver}")));
    }

    [Fact]
    public void Matches_between_computer_seats()
    {
        int met = 0, deals = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            int[] totals = new int[3], won = new int[3];
            for (int deal = 0; deal < VoradAroRaviRules.MAX_GAME_COUNT; deal++)
            {
                var pack = VoradAroRaviRules.Tricks.Pack<VoradAroRaviCard>().ToArray();
                random.Shuffle(pack);
                var hands = VoradAroRaviRules.Tricks.Deal([.. pack]).Select(hand => hand.ToList()).ToArray();
                int leader = VoradAroRaviRules.GetPlayerIndexWithMaxTrick(deal);
                var trump = VoradAroRaviBot.AutoSelectTrump(hands[leader].Take(VoradAroRaviRules.FirstCards));
                if (deal > 0)
                    foreach (var (puller, giver) in VoradAroRaviRules.GetExchangeDatas(VoradAroRaviRules.TargetsOf(deal - 1), won))
                    {
                        var pulled = hands[giver][random.Next(hands[giver].Count)];
                        hands[giver].Remove(pulled);
                        hands[puller].Add(pulled);
                        var back = VoradAroRaviBot.GetLowestNonTrumpCard(hands[puller], trump, random);
                        hands[puller].Remove(back);
                        hands[giver].Add(back);
                    }
                Assert.All(hands, hand => Assert.Equal(10, hand.Count));

                var rules = VoradAroRaviRules.Tricks with { Trump = trump };
                won = new int[3];
                var gone = new List<ICard>();
                while (hands[0].Count > 0)
                {
                    var trick = new List<ICard>();
                    for (int i = 0; i < 3; i++)
                    {
                        var hand = hands[(leader + i) % 3];
                        var card = VoradAroRaviBot.Choose(VoradAroRaviRules.SortCard(hand), trick, gone, trump);
                        Assert.Contains(card, VoradAroRaviRules.LegalCards(hand, trick));
                        hand.Remove(card);
                        trick.Add(card);
                    }
                    leader = (leader + rules.WinningCard(trick)) % 3;
                    won[leader]++;
                    gone.AddRange(trick);
                }
                Assert.Equal((10, 30), (won.Sum(), gone.Distinct().Count()));
                int[] owed = VoradAroRaviRules.TargetsOf(deal);
                for (int seat = 0; seat < 3; seat++)
                {
                    totals[seat] += won[seat];
                    if (won[seat] >= owed[seat]) met++;
                }
                deals++;
            }
            Assert.Equal(60, totals.Sum());
        }
        Console.WriteLine($"Two-Three-Five: {100 * met / (3 * deals)} % of what was owed was taken");
        Assert.InRange(100 * met / (3 * deals), 40, 95);
    }

    [Theory]
    [InlineData("", "H A 9, S A 8", "", "H A")]           // the trump's ace first
    [InlineData("", "H 9, S A 8", "", "S A")]
    [InlineData("S 9", "S A 8, H 9", "", "S A")]
    [InlineData("S 9", "S K 8, H 9", "", "S 8")]
    [InlineData("S 9", "C K 8, H 9 10", "", "H 9")]
    [InlineData("S 9, H 9", "C K 8, H 8 10", "", "H 10")]
    [InlineData("S 9", "C K 8", "", "C 8")]
    public void Bots(string trick, string hand, string gone, string chosen) =>
        Assert.Equal(chosen, Text([VoradAroRaviBot.Choose(VoradAroRaviRules.SortCard(Cards(hand)), Cards(trick), Cards(gone), CardType.HEART)]));
}
