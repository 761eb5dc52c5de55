namespace Zolo.Hearts.Tests;

using FENNIK_KIT;
using global::Hearts;

public class RulesTests
{
    static List<ICard> Cards(string text) => Zolo.Tests.TrickTable.Cards<HeartsCard>(text);
    static string Text(IEnumerable<ICard> cards) => Zolo.Tests.TrickTable.Text(cards);

    [Theory]
    [InlineData("", "C 9 2, H 3", "", "C 2")]
    [InlineData("C 2", "S Q 4, H 3, D 9", "", "S 4, D 9")]     // no penalty in the first trick
    [InlineData("C 2", "S Q, H 3", "", "")]                    // nothing to play: the deal is thrown away
    [InlineData("C 4", "S Q, H 3", "D 9", "S Q, H 3")]
    [InlineData("", "S Q, H 3", "S 9", "S Q")]
    [InlineData("", "S Q, H 3", "H 9", "S Q, H 3")]
    [InlineData("", "H 9 3", "S 9", "H 9 3")]
    public void LegalCards(string trick, string hand, string gone, string legal) =>
        Assert.Equal(legal, Text(HeartsRules.LegalCards(Cards(hand), Cards(trick), Cards(gone))));

    [Theory]
    [InlineData("3 13 10 0", "3 13 10 0", -1)]
    [InlineData("0 26 0 0", "26 0 26 26", 1)]
    [InlineData("26 0 0 0", "0 26 26 26", 0)]
    public void The_moon(string points, string scores, int shooter)
    {
        int[] taken = [.. points.Split(' ').Select(int.Parse)];
        Assert.Equal((scores, shooter), (string.Join(' ', HeartsRules.Score(taken)), HeartsRules.Shooter(taken)));
    }

    [Fact]
    public void Cards_are_passed_left_right_across_and_not_at_all() => Assert.Equal([3, 1, 2, 0, 3], Enumerable.Range(0, 5).Select(HeartsRules.PassDistance));

    [Theory]
    [InlineData("", "S 4, D 4, C 8 4, H 3", "D 9", false, "C 4")]      // hearts are not broken
    [InlineData("", "S 4, H 3", "H 9", false, "H 3")]
    [InlineData("", "S J, D K, C A K, H 10", "H 9", false, "C K")]      // too high a heart to lead
    [InlineData("C 5, C 9, C 3", "C K 4", "D 9", false, "C K")]
    [InlineData("C 5, H 9, C 3", "C K 4", "D 9", false, "C 4")]
    [InlineData("C 5, H 9, C 3", "C K 4", "D 9", true, "C K")]          // takes the moon away
    [InlineData("S K", "S A Q 3", "D 9", false, "S Q")]
    [InlineData("S 9", "S A Q 3", "D 9", false, "S 3")]
    [InlineData("S 9, S 2, S 4", "S Q 3", "D 9", false, "S 3")]
    [InlineData("C 9", "S Q 3, H K 2", "D 9", false, "H K")]
    [InlineData("C 9", "S Q 3, D 5", "D 9", false, "S Q")]
    [InlineData("C 2", "S K Q, H 2", "", false, "S K")]
    [InlineData("C 2", "S K, D 7 5", "", false, "D 5")]
    public void Bots(string trick, string hand, string gone, bool moon, string chosen) =>
        Assert.Equal(chosen, Text([HeartsBot.Choose(HandOrder.Sorted(Cards(hand)), Cards(trick), Cards(gone), moon)]));

    [Fact]
    public void Matches_between_computer_seats()
    {
        var tricks = HeartsRules.Tricks;
        int deals = 0, moons = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            int[] totals = new int[4];
            for (int deal = 0; totals.Max() < HeartsRules.THRESHOLD_SCORE; deal++, deals++)
            {
                var pack = tricks.Pack<HeartsCard>().ToArray();
                random.Shuffle(pack);
                var hands = tricks.Deal([.. pack]).Select(static hand => HandOrder.Sorted(hand)).ToArray();
                if (HeartsRules.PassDistance(deal) is > 0 and var distance)
                {
                    var given = hands.Select(static hand => HeartsBot.ChooseThreeCardsToPass(hand)).ToArray();
                    hands = [.. hands.Select((hand, seat) => HandOrder.Sorted(hand.Except(given[seat]).Concat(given[(seat + 4 - distance) % 4])))];
                }
                Assert.Equal(52, hands.SelectMany(static hand => hand).Distinct().Count());
                Assert.All(hands, static hand => Assert.Equal(13, hand.Count));

                int[] points = new int[4];
                var gone = new List<ICard>();
                int leader = Array.FindIndex(hands, static hand => hand.Exists(HeartsRules.IsOpener));
                while (hands[0].Count > 0)
                {
                    var trick = new List<ICard>();
                    for (int i = 0; i < 4; i++)
                    {
                        int seat = (leader + i) % 4, winner = i == 0 ? -1 : (leader + tricks.WinningCard(trick)) % 4;
                        var card = HeartsBot.Choose(hands[seat], trick, gone, winner >= 0 && HeartsRules.PlayerLikelyToShootTheMoon(points) == winner);
                        Assert.Contains(card, HeartsRules.LegalCards(hands[seat], trick, gone));
                        hands[seat].Remove(card);
                        trick.Add(card);
                    }
                    leader = (leader + tricks.WinningCard(trick)) % 4;
                    points[leader] += HeartsRules.Points(trick);
                    gone.AddRange(trick);
                }
                Assert.Equal(HeartsRules.AllPoints, points.Sum());
                if (HeartsRules.Shooter(points) >= 0) moons++;
                var scores = HeartsRules.Score(points);
                for (int seat = 0; seat < 4; seat++) totals[seat] += scores[seat];
            }
        }
        Console.WriteLine($"Hearts: {deals / 1000.0:0.0} deals a match, the moon is shot in {moons} of {deals}");
    }
}
