namespace Zolo.Arrange.Tests;

using Zolo.CardPack;
using FENNIK_KIT;
using Hazari;
using NineCardGame;
using Xunit.Abstractions;

public class RulesTests(ITestOutputHelper output)
{
    const string ranks = "23456789TJQKA", suits = "CDHS";

    static readonly List<ICard> pack = Pack.Build<NineCard>();

    static ICard Card(string name) => pack.Single(card => card.Value == ranks.IndexOf(name[0]) + 2 && (int)card.CardType == suits.IndexOf(name[1]));

    /// <summary>"KS 5H 5D" and the like, in the slots 0, 1, 2 and so on.</summary>
    static List<ICard> Cards(string names)
    {
        List<ICard> cards = [.. names.Split(' ').Select(Card)];
        ArrangeRules.RefreshIndexPerHand(ref cards);
        return cards;
    }

    static string Names(IEnumerable<ICard> cards) => string.Join(' ', cards.Select(static card => $"{ranks[card.Value - 2]}{suits[(int)card.CardType]}"));

    // ---- values

    /// <summary>Kind and strength of three cards, told by other means than the rules use.</summary>
    static (CardCombination Kind, int[] Strength) Judge(ICard[] hand, bool sumsColors)
    {
        int[] cards = [.. hand.Select(static card => card.Value).OrderDescending()];
        int[] groups = [.. cards.GroupBy(static value => value).OrderByDescending(static group => group.Count())
            .ThenByDescending(static group => group.Key).Select(static group => group.Key)];
        bool color = hand.Select(static card => card.CardType).Distinct().Count() == 1;
        bool run = groups.Length == 3 && (cards[0] - cards[2] == 2 || cards.SequenceEqual([14, 3, 2]));
        if (groups.Length == 1) return (CardCombination.TROY, groups);
        if (run) return (color ? CardCombination.COLOR_RUN : CardCombination.RUN, cards);
        if (color) return (CardCombination.COLOR, sumsColors ? [cards[0], cards[1] + cards[2]] : cards);
        return (groups.Length == 2 ? CardCombination.PAIR : CardCombination.HIGH_CARD, groups);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_hand_of_three_is_valued_and_ranked(bool isNineCard)
    {
        ArrangeRules rules = isNineCard ? NineCardUtil.Rules : HazariUtil.Rules;
        var hands = (from a in Enumerable.Range(0, 52) from b in Enumerable.Range(a + 1, 51 - a) from c in Enumerable.Range(b + 1, 51 - b)
                     let cards = new[] { pack[b], pack[c], pack[a] } select (Value: rules.ValueOf(cards), Is: Judge(cards, isNineCard))).ToList();
        Assert.Equal(22100, hands.Count);
        Assert.Equal([(CardCombination.HIGH_CARD, 16440), (CardCombination.PAIR, 3744), (CardCombination.COLOR, 1096),
            (CardCombination.RUN, 720), (CardCombination.COLOR_RUN, 48), (CardCombination.TROY, 52)],
            hands.CountBy(static hand => hand.Is.Kind).Select(static kind => (kind.Key, kind.Value)).OrderBy(static kind => kind.Key));

        var byStrength =
            Comparer<int[]>.Create(static (one, other) => one.Zip(other, static (a, b) => a.CompareTo(b)).FirstOrDefault(static difference => difference != 0));
        hands = [.. hands.OrderBy(static hand => hand.Is.Kind).ThenBy(static hand => hand.Is.Strength, byStrength)];
        foreach (var (weaker, stronger) in hands.Zip(hands.Skip(1)))
        {
            bool same = weaker.Is.Kind == stronger.Is.Kind && byStrength.Compare(weaker.Is.Strength, stronger.Is.Strength) == 0;
            Assert.Equal(same ? 0 : -1, weaker.Value.CompareTo(stronger.Value));
        }
    }

    [Theory]
    [InlineData("2C 2D 2H", 200000000, 200000000)]
    [InlineData("AS 3S 2S", 140000005, 140000005)]
    [InlineData("3D AS 2S", 14000005, 14000005)]
    [InlineData("KD AS 2S", 1532, 1401.32f)]
    [InlineData("5S 5H KD", 5013, 5018)]
    [InlineData("KS 9S 2S", 139200, 130011)]
    [InlineData("KC 9S 2S", 1392, 1300.92f)]
    public void Values(string cards, int hazari, float nineCard)
    {
        var hand = Cards(cards);
        Assert.Equal(hazari, HazariUtil.GetCombinationValue(hand[0], hand[1], hand[2]));
        Assert.Equal(nineCard, NineCardUtil.GetCombinationValue(hand[0], hand[1], hand[2]), 0.001f);
        Assert.Equal([0, 1, 2], hand.Select(static card => ((NineCard)card).IndexPerHand));
    }

    // ---- rounds

    [Theory]
    [InlineData("KS KH KD 2C", "AS AH 5D 5C", 0)]
    [InlineData("AS AH AD 3C", "KS KH KD 2C", 0)]
    [InlineData("9S 9H QD 2C", "9D 9C QS 3H", 1)]
    [InlineData("9D 9C QS 3H", "9S 9H QD 2C", 0)]
    [InlineData("7S 7H 9D", "7C 7D 9S", 1)]
    public void The_best_hand_wins_and_of_equal_ones_the_later(string first, string second, int winner) =>
        Assert.Equal(winner, HazariUtil.Rules.WinnerOf([new(0, Cards(first)), new(1, Cards(second))]));

    // ---- arranging

    [Fact]
    public void The_players_hands_are_only_put_in_order()
    {
        var cards = Cards("3C 3D 9H 5C 5D 5H KS 9S 2S AC QD 8H 6D");
        HazariUtil.Rules.ApplyBestCombo(ref cards, clientHand: true, iterationCheck: true);
        Assert.Equal("5C 5D 5H KS 9S 2S 3C 3D 9H AC QD 8H 6D", Names(cards));

        // The last hand holds a trio: it is played first, and the card beside it joins the weakest hand.
        cards = Cards("KC KD 9H 7C 7D 5H KS 9S 2S 4C 4D 8H 4S");
        HazariUtil.Rules.ApplyBestCombo(ref cards, clientHand: true, iterationCheck: true);
        Assert.Equal("4C 4D 4S KS 9S 2S KC KD 9H 7C 7D 8H 5H", Names(cards));
    }

    [Fact]
    public void Slots_decide_the_order_of_the_list()
    {
        var cards = Cards("3C 4D 9H");
        var old = cards;
        (((NineCard)cards[0]).IndexPerHand, ((NineCard)cards[1]).IndexPerHand, ((NineCard)cards[2]).IndexPerHand) = (2, 0, 1);
        ArrangeRules.RearrangeViaUIIndex(ref cards);
        Assert.Equal("4D 9H 3C", Names(cards));
        Assert.Empty(old);
    }

    /// <summary>
    /// Whatever hands a player makes, they are only put in order. In Hazari the last one has a card too many: when it is
    /// stronger than another, that card goes to the weaker hand, and no hand is worse for it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hands_stay_together_and_end_strongest_first(bool isNineCard)
    {
        ArrangeRules rules = isNineCard ? NineCardUtil.Rules : HazariUtil.Rules;
        var random = new Random(5);
        int kept = 0;
        for (int deal = 0; deal < 3000; deal++)
        {
            random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(pack));
            var cards = pack.GetRange(0, rules.HandSize);
            var made = HandsOf(rules, cards);
            var before = ValuesOf(rules, cards);
            rules.ApplyBestCombo(ref cards, clientHand: true, iterationCheck: true);
            var after = ValuesOf(rules, cards);
            Assert.Equal(after.OrderDescending(), after);
            Assert.Equal(Enumerable.Range(0, rules.HandSize), cards.Select(static card => ((NineCard)card).IndexPerHand).Order());
            if (isNineCard || before[^1] <= before.Min())
            {
                Assert.Equal(made.Order(), HandsOf(rules, cards).Order());
                kept++;
            }
            else Assert.All(before.OrderDescending().Zip(after), static hand => Assert.True(hand.First <= hand.Second));
        }
        Assert.InRange(kept, 300, 3000);
    }

    static double[] ValuesOf(ArrangeRules rules, List<ICard> cards) =>
        [.. Enumerable.Range(0, rules.Rounds).Select(hand => rules.ValueOf(cards.GetRange(3 * hand, rules.SizeOf(hand))))];

    static List<string> HandsOf(ArrangeRules rules, List<ICard> cards) =>
        [.. Enumerable.Range(0, rules.Rounds)
            .Select(hand => Names(cards.GetRange(3 * hand, rules.SizeOf(hand)).OrderBy(static card => ((NineCard)card).ColorRank)))];

    // ---- whole matches

    /// <summary>One deal among arranged hands: who won its rounds, and with how many points.</summary>
    static List<(int Winner, int Points)> Play(ArrangeRules rules, int seats, Random random, int starter)
    {
        random.Shuffle(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(pack));
        var hands = Enumerable.Range(0, seats).Select(seat =>
        {
            var hand = pack.GetRange(13 * seat, rules.HandSize);
            rules.ApplyBestCombo(ref hand, clientHand: false, iterationCheck: true);
            return hand;
        }).ToList();
        Assert.Equal(seats * rules.HandSize, hands.SelectMany(static hand => hand).Distinct().Count());

        var rounds = new List<(int, int)>();
        for (int round = 0; round < rules.Rounds; round++)
        {
            var played = Enumerable.Range(0, seats).Select(turn => (starter + turn) % seats)
                .ToDictionary(static seat => seat, seat => hands[seat].GetRange(3 * round, rules.SizeOf(round)));
            rounds.Add((starter = rules.WinnerOf(played), ArrangeRules.GetScoreFromCardList(played.Values.SelectMany(static cards => cards))));
        }
        return rounds;
    }

    [Fact]
    public void A_thousand_matches_of_Hazari_add_up()
    {
        var random = new Random(1);
        int deals = 0, wins = 0;
        for (int match = 0; match < 1000; match++)
        {
            int[] totals = new int[4];
            for (int deal = 0; totals.Max() < HazariUtil.HAZAR_VALUE; deal++, deals++)
            {
                foreach (var (winner, points) in Play(HazariUtil.Rules, 4, random, deal % 4)) totals[winner] += points;
                Assert.Equal(360 * (deal + 1), totals.Sum());
            }
            if (totals[0] >= HazariUtil.HAZAR_VALUE) wins++;
        }
        output.WriteLine($"{deals / 1000.0} deals a match, the player's seat reaches 1,000 in {wins / 10.0} %");
        Assert.InRange(deals, 3000, 11000);
    }

    [Fact]
    public void Ten_thousand_deals_of_Nine_Card()
    {
        var random = new Random(2);
        int draws = 0;
        for (int deal = 0; deal < 10000; deal++)
        {
            var rounds = Play(NineCardUtil.Rules, 3, random, deal % 3);
            Assert.Equal(3, rounds.Count);
            Assert.All(rounds, static round => Assert.InRange(round.Points, 45, 90));
            if (rounds.Select(static round => round.Winner).Distinct().Count() == 3) draws++;
        }
        output.WriteLine($"{draws / 100.0} % of the deals are drawn");
        Assert.InRange(draws, 500, 3000);
    }
}
