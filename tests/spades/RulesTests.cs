namespace Zolo.Spades.Tests;

using FENNIK_KIT;

public class RulesTests
{
    static List<ICard> Cards(string text) => Zolo.Tests.TrickTable.Cards<SpadesCard>(text);
    static string Text(IEnumerable<ICard> cards) => Zolo.Tests.TrickTable.Text(cards);

    /// <summary>"4/5 0/0 blind": two partners' bids and tricks; a blind nil is "b/0".</summary>
    static SeatResult Seat(string text) =>
        text.Split('/') is [var bid, var won] ? new(bid == "b" ? 0 : int.Parse(bid), int.Parse(won), bid == "b") : throw new FormatException(text);
    static SeatResult[] Seats(string text) => [.. text.Split(' ').Select(Seat)];

    [Theory]
    [InlineData("3/3 2/2", 50, 0)]
    [InlineData("3/4 2/3", 50, 2)]
    [InlineData("3/2 2/2", -50, 0)]
    [InlineData("4/5 0/0", 140, 1)]
    [InlineData("4/5 0/1", -60, 2)]
    [InlineData("0/0 0/0", 200, 0)]
    [InlineData("0/1 0/1", -200, 2)]
    [InlineData("b/0 4/4", 240, 0)]
    [InlineData("b/1 4/4", -160, 1)]
    [InlineData("1/6 0/6", -100, 1)]     // eleven bags: ten points and ten bags less
    [InlineData("1/11 0/0", 110, 10)]    // ten bags cost nothing
    public void Teams(string seats, int score, int bags) => Assert.Equal((score, bags), SpadesRules.TeamScore(Seats(seats)[0], Seats(seats)[1]));

    [Theory]
    [InlineData(100, 6, 50, 5, 140, 1)]
    [InlineData(100, 5, 50, 5, 150, 10)]
    [InlineData(-80, 0, -50, 0, -130, 0)]
    public void A_deal_is_added_to_the_match(int total, int carried, int score, int bags, int then, int thenCarried) =>
        Assert.Equal((then, thenCarried), SpadesRules.AddUp(total, carried, score, bags));

    [Fact]
    public void The_favoured_hand_goes_to_the_players_team()
    {
        List<ICard> plain = Cards("S 9 5, H K 3"), good = Cards("S 9 8 7 6 5 4 3");
        for (int seed = 0; seed < 20; seed++)
            for (int at = 0; at < 4; at++)
            {
                List<List<ICard>> hands = [.. Enumerable.Range(0, 4).Select(i => i == at ? good : plain.ToList())];
                var seats = SpadesRules.AssignHands([.. hands], new Random(seed));
                Assert.True(good == seats[0] || good == seats[2]);
                Assert.True(hands[(at + 1) % 4] == seats[0] || hands[(at + 1) % 4] == seats[2]);
                Assert.Equal(4, seats.Distinct().Count());
            }
        List<List<ICard>> even = [plain, [.. plain], [.. plain], [.. plain]];
        Assert.Same(even, SpadesRules.AssignHands(even, new Random(1)));
    }

    [Theory]
    [InlineData("S A 9 5 3, C K 7, D A 10 8 4, H Q 6 3", -1, 7)]
    [InlineData("S A 9 5 3, C K 7, D A 10 8 4, H Q 6 3", 3, 5)]
    [InlineData("C K, D 9 8 7 6 5 4, H J 9 8 7 6 5", 4, 0)]
    [InlineData("S Q 2, C 9 8 7, D 9 8 7 6, H J 9 8 7", 8, 1)]    // a guarded queen of spades is no nil
    public void Bids(string hand, int partner, int bid) => Assert.Equal(bid, SpadesBot.CalculateCall(Cards(hand), partner, new Random(1)));

    // Seat 3 plays; its partner is seat 1.
    [Theory]
    [InlineData("3/0 3/1 3/0 3/0", "H 9, H J, H 4", "H Q 3", "H 3")]          // the partner has the trick and needs it
    [InlineData("3/0 3/3 3/0 3/0", "H 9, H J, H 4", "H Q 3", "H Q")]          // needs no more: the team does
    [InlineData("3/0 0/0 3/0 3/0", "H 9, H J, H 4", "H Q 3", "H Q")]          // cover the partner's nil
    [InlineData("0/0 3/1 3/0 3/0", "H J, H 9, H 4", "H Q 3", "H 3")]          // leave the trick to the others' nil
    [InlineData("3/0 3/1 3/0 0/0", "C 9, S 4", "C K 3", "C K")]               // own nil: the highest that cannot win
    [InlineData("3/0 3/1 3/0 0/0", "C 9, C 4", "C K 8 3", "C 8")]
    [InlineData("3/0 3/1 3/0 3/0", "H 9, H J, H 4", "S 5 2, C 9 4 2, D K", "C 2")]
    [InlineData("3/0 3/1 3/0 3/0", "H J, H 9, H 4", "S 5 2, C 9 4 2, D K", "S 2")]
    [InlineData("3/0 3/1 3/0 3/0", "H J, H 9, S 4", "S 5 2, C 9 4 2, D K", "S 5")]
    [InlineData("3/0 3/1 3/0 3/0", "", "S A 2, C K 9 4, D K", "C 4")]         // spades are not broken
    [InlineData("3/0 3/1 3/0 3/0", "", "C A 9 4, D K", "C A")]
    public void Bots(string seats, string trick, string hand, string chosen) =>
        Assert.Equal(chosen, Text([new SpadesBot(Seats(seats), 3).Choose(HandOrder.Sorted(Cards(hand)), Cards(trick), [])]));

    [Fact]
    public void Matches_between_computer_seats()
    {
        var tricks = SpadesRules.Tricks;
        int deals = 0, bids = 0, made = 0, nils = 0, nilsMade = 0, won = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            GameData? last = null;
            int[] sums = [0, 0], loads = [0, 0];
            for (int deal = 0; last is null
                || Math.Max(new SpadesDealRecord(last).Total(0), new SpadesDealRecord(last).Total(1)) < SpadesRules.MatchPoints; deal++)
            {
                Assert.InRange(deal, 0, 1000);
                var pack = tricks.Pack<SpadesCard>().ToArray();
                random.Shuffle(pack);
                var hands = SpadesRules.AssignHands(tricks.Deal([.. pack]), random).Select(hand => HandOrder.Sorted(hand)).ToArray();
                int[] calls = [-1, -1, -1, -1], taken = new int[4];
                for (int i = 0; i < 4; i++)
                {
                    int seat = (deal + i) % 4;
                    calls[seat] = SpadesBot.CalculateCall(hands[seat], calls[SpadesRules.PartnerOf(seat)], random);
                }
                SeatResult[] results() => [.. calls.Zip(taken, (bid, count) => new SeatResult(bid, count))];
                var gone = new List<ICard>();
                int leader = deal % 4;
                while (hands[0].Count > 0)
                {
                    var trick = new List<ICard>();
                    for (int i = 0; i < 4; i++)
                    {
                        int seat = (leader + i) % 4;
                        var card = new SpadesBot(results(), seat).Choose(hands[seat], trick, gone);
                        Assert.Contains(card, SpadesRules.LegalCards(hands[seat], trick, gone));
                        hands[seat].Remove(card);
                        trick.Add(card);
                    }
                    leader = (leader + tricks.WinningCard(trick)) % 4;
                    taken[leader]++;
                    gone.AddRange(trick);
                }
                Assert.Equal((13, 52), (taken.Sum(), gone.Distinct().Count()));

                var before = last;
                last = SpadesDealRecord.Of(results(), before);
                var record = new SpadesDealRecord(last);
                Assert.Equal(results(), Enumerable.Range(0, 4).Select(record.Result));
                for (int team = 0; team < 2; team++)
                {
                    sums[team] += record.Score(team);
                    if ((before is null ? 0 : new SpadesDealRecord(before).Carried(team)) + record.Bags(team) > 10) loads[team]++;
                    Assert.Equal(sums[team] - 10 * loads[team], record.Total(team));
                    bids++;
                    if (results().Where((_, seat) => seat % 2 == team).Sum(seat => seat.Won - seat.Bid) >= 0) made++;
                }
                nils += calls.Count(call => call == 0);
                nilsMade += results().Count(seat => seat is { IsNil: true, Won: 0 });
                deals++;
            }
            if (new SpadesDealRecord(last).Total(0) >= new SpadesDealRecord(last).Total(1)) won++;
        }
        Console.WriteLine($"Spades: {deals / 1000.0:0.0} deals a match, {100 * made / bids} % of the "
            + $"teams' bids made, {nils} nils of which {nilsMade} made, the player's side wins {won} of 1000");
        Assert.InRange(won, 500, 1000);
    }
}
