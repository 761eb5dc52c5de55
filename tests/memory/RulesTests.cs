namespace Zolo.Tests;

using Zolo.Memory;

public class RulesTests
{
    /// <summary>Plays a match; the person picks by that, and the clock runs out as often as is said.</summary>
    static MemoryMatch Play(int seed, Func<MemoryMatch, Random, (MemoryCard, MemoryCard)> person, double timeOuts = 0)
    {
        var random = new Random(seed);
        var match = new MemoryMatch(random);
        for (int turns = 0; !match.IsOver; turns++)
        {
            Assert.True(turns < 5000);
            var side = match.Turn;
            var (first, second) = side == Side.Left ? person(match, random) : match.ChooseForComputer();
            if (side == Side.Left && random.NextDouble() < timeOuts)
            {
                if (random.Next(2) == 0) Assert.True(match.Pick(first));
                match.TimeOut();
                Assert.Empty(match.Open);
                Assert.Equal(Side.Right, match.Turn);
                continue;
            }
            Assert.True(match.Pick(first));
            Assert.False(match.Pick(first));
            Assert.True(match.Pick(second));
            Assert.All(match.Table.Except(match.Open), card => Assert.False(match.Pick(card)));
            Assert.Equal(match.CheckMatching() ? side : 1 - side, match.Turn);
        }
        Assert.Equal(12, match.ScoreOf(Side.Left) + match.ScoreOf(Side.Right));
        return match;
    }

    static (MemoryCard, MemoryCard) AtRandom(MemoryMatch match, Random random)
    {
        var table = match.Table.ToArray();
        random.Shuffle(table);
        return (table[0], table[1]);
    }

    [Fact]
    public void Every_match_ends_and_its_points_add_up()
    {
        int won = 0;
        for (int seed = 0; seed < 3000; seed++) if (Play(seed, AtRandom, timeOuts: seed % 3 * 0.2).Winner == Side.Left) won++;
        Assert.InRange(won, 300, 2700);
    }

    [Fact]
    public void Six_values_in_four_suits_and_every_deal_is_another()
    {
        var deals = new HashSet<string>();
        for (int seed = 0; seed < 200; seed++)
        {
            var match = new MemoryMatch(new(seed));
            Assert.All(match.Cards.GroupBy(card => card.Value), group => Assert.Equal(4, group.Select(card => card.CardType).Distinct().Count()));
            Assert.Equal(6, match.Cards.GroupBy(card => card.Value).Count());
            deals.Add(string.Join(" ", match.Cards.Select(card => $"{card.CardType}{card.Value}")));
        }
        Assert.Equal(200, deals.Count);
    }

    [Fact]
    public void The_guide_leads_to_a_pair_then_to_a_miss_and_goes()
    {
        for (int seed = 0; seed < 200; seed++)
        {
            var match = new MemoryMatch(new(seed), guided: true);
            for (int card = 0; card < 4; card++)
            {
                var pointed = match.Guide!.Pointed!;
                Assert.All(match.Table.Where(other => other != pointed), other => Assert.False(match.Pick(other)));
                Assert.True(match.Pick(pointed));
                if (card == 1) Assert.True(match.CheckMatching());
            }
            Assert.Null(match.Guide);
            Assert.False(match.CheckMatching());
            Assert.Equal((Side.Right, 1), (match.Turn, match.ScoreOf(Side.Left)));
        }
    }

    /// <summary>0 is before the first card; the guide leads up to the third.</summary>
    [Fact]
    public void A_guided_match_goes_on_whenever_the_clock_runs_out()
    {
        for (int seed = 0; seed < 1000; seed++)
            for (int moment = 0; moment <= 7; moment++)
            {
                var random = new Random(seed);
                var match = new MemoryMatch(random, guided: true);
                for (int picked = 0, turns = 0; !match.IsOver; turns++)
                {
                    Assert.True(turns < 5000);
                    bool isPerson = match.Turn == Side.Left, isLate = false;
                    var (first, second) = isPerson ? AtRandom(match, random) : match.ChooseForComputer();
                    for (int card = 0; card < 2 && !isLate; card++)
                    {
                        if (isPerson && picked++ == moment) Assert.Equal(moment > 2, isLate = match.TimeOut());
                        if (!isLate) Assert.True(match.Pick(match.Guide?.Pointed ?? (card == 0 ? first : match.Open[0] == second ? first : second)));
                    }
                    if (isLate) Assert.Equal((0, Side.Right, null), (match.Open.Count, match.Turn, match.Guide));
                    else match.CheckMatching();
                }
            }
    }
}
