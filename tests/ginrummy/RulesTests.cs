namespace Zolo.GinRummy.Tests;

using FENNIK_KIT;
using global::Rummy;

public class RulesTests
{
    static List<RummyCard> Cards(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static card => RummyCard.Of((CardType)"CDHS".IndexOf(card[0]), 1 + "A234567890JQK".IndexOf(card[1])))];

    static string Text(IEnumerable<RummyCard> cards) =>
        string.Join(' ', cards.Select(static card => $"{"CDHS"[(int)card.CardType]}{"A234567890JQK"[card.cardValue - 1]}"));

    [Theory]
    [InlineData("S5 S6 S7 S8", "S5 S6 S7 S8")]
    [InlineData("S7 D7 C7 H7", "S7 D7 C7 H7")]
    [InlineData("HA H2 H3", "HA H2 H3")]
    [InlineData("HQ HK HA", "")]
    [InlineData("S5 D9 S6 S7", "")]
    [InlineData("S7 D7 H7 H8 H9", "S7 D7 H7")]
    [InlineData("C3 C4 C5 D5 H5", "C3 C4 C5")]
    [InlineData("S9 S8 S7", "S9 S8 S7")]
    public void Melds_among_neighbours(string hand, string melded) => Assert.Equal(melded, Text(RummyUtility.CheckCardMatch(Cards(hand))));

    [Theory]
    [InlineData("HA H2 H3 S3 S4 S5 C5 C6 C7", "HA H2 H3|S3 S4 S5|C5 C6 C7")]
    [InlineData("S5 S6 S7 D7 C7 H7", "S5 S6 S7|D7 C7 H7")]
    [InlineData("D7 C7 H7 H8 H9 H0", "D7 C7 H7|H8 H9 H0")]
    [InlineData("S2 S3 S4 S5", "S2 S3 S4 S5")]
    public void Melds_that_touch_lie_apart(string hand, string melds)
    {
        var seat = new RummyPlayer();
        foreach (var card in Cards(hand)) seat.AddCards(card);
        Assert.Equal(melds, string.Join('|', seat.Melds.Select(Text)));
    }

    [Theory]
    [InlineData("D7 C7 S7 H8 H9 H7 SK")]          // a set, and a run that begins with its value
    [InlineData("D7 C7 S7 SK H7 H8 H9")]          // found with a card between them
    [InlineData("S5 S6 S7 HK S8 D8 C8")]          // a run that the set's first card would go on with
    [InlineData("D7 C7 S7 SK H7 H8 H9 D9 C9 S9")]
    [InlineData("D7 C7 S7 SK H7 H8 H9 D2 D3 D4")]
    public void Melds_stay_when_another_card_goes(string hand)
    {
        var seat = new RummyPlayer();
        foreach (var card in Cards(hand)) seat.AddCards(card);
        seat.CardSortButton();
        int melded = seat.Melded;
        Assert.Equal(seat.cardsList.Count - 1, melded);
        Assert.All(seat.Melds, static meld => Assert.InRange(meld.Count, 3, 10));
        seat.RemoveCards(seat.playableCardList.Single());
        Assert.Equal(melded, seat.Melded);
    }

    [Fact]
    public void Sort_leaves_the_fewest_points_over()
    {
        var random = new Random(1);
        for (int i = 0; i < 1000; i++)
        {
            // Of six values, so that several melds want the same card.
            int lowest = random.Next(1, 9);
            RummyCard[] pack = [.. HandOrder.Suits.SelectMany(suit => Enumerable.Range(lowest, 6).Select(value => RummyCard.Of(suit, value)))];
            random.Shuffle(pack);
            var seat = new RummyPlayer();
            foreach (var card in pack[..11]) seat.AddCards(card);
            seat.CardSortButton();
            var bot = new RummyBot(random);
            bot.SortCard(pack[..11]);
            int melded = seat.Melded, fewest = Fewest(pack[..11]);
            Assert.All([seat, bot], one => Assert.Equal(fewest, one.Melded >= RummyPlayer.HandSize ? 0 : one.unmatchingScore));
            if (seat.playableCardList is [var first, ..]) seat.RemoveCards(first);
            Assert.Equal(melded, seat.Melded);
        }
    }

    /// <summary>Tries every way to part a hand. With ten melded cards nothing is left over.</summary>
    static int Fewest(RummyCard[] hand)
    {
        var melds = Enumerable.Range(0, 1 << hand.Length).Where(mask => IsMeld([.. Of(mask).OrderBy(static card => card.cardValue)])).ToList();
        return Try(0, 0);

        IEnumerable<RummyCard> Of(int mask) => hand.Where((_, i) => (mask >> i & 1) == 1);
        int Try(int from, int used) => Enumerable.Range(from, melds.Count - from).Where(i => (melds[i] & used) == 0).Select(i => Try(i + 1, used | melds[i]))
            .Prepend(int.PopCount(used) >= RummyPlayer.HandSize ? 0 : Of(~used).Sum(static card => card.point)).Min();
    }

    static bool IsMeld(List<RummyCard> cards) => cards.Count >= 3 && (cards.TrueForAll(card => card.cardValue == cards[0].cardValue)
        || cards.Select((card, i) => (card.CardType, card.cardValue - i)).Distinct().Count() == 1);

    [Theory]
    [InlineData("C3 C4 C5 C6 D7 H7 S7 DK HA SA", null, 12)]         // the other ends the deal
    [InlineData("C3 C4 C5 C6 C7 C8 C9 DQ DK HK SK", "DQ", 0)]       // the player knocks
    public void Who_never_sorts_is_counted_as_if(string hand, string? thrown, int left)
    {
        var deal = new RummyDeal(new Random(1));
        deal.human.SortCard(Cards(hand));   // by suits: the sets lie apart
        if (thrown is null) deal.MatchEnd();
        else Assert.Equal(thrown, Text([deal.GinAndKnockButton()!]));
        Assert.Equal(left, deal.human.unmatchingScore);
        Assert.InRange(deal.Result!.Points[0], 0, left);   // some may be laid off
    }

    [Theory]
    [InlineData("S4 S5 S6", "S3 S7", "")]
    [InlineData("S4 S5 S6", "S7 S8", "S8")]
    [InlineData("C9 D9 H9", "S9 SK", "SK")]
    [InlineData("C9 D9 H9", "H0", "H0")]
    public void Laying_off(string meld, string deadwood, string left)
    {
        var cards = Cards(deadwood);
        RummyUtility.CheckEndMatchcard([Cards(meld)], cards);
        Assert.Equal(left, Text(cards));
    }

    [Theory]
    [InlineData("H5 H6 CK", "H7", true)]
    [InlineData("S9 CK", "D9", true)]
    [InlineData("H5 H6 CK", "C2", false)]
    public void The_bot_takes_what_fits(string hand, string open, bool wants)
    {
        var bot = new RummyBot(new Random(1));
        bot.SortCard(Cards(hand));
        Assert.Equal(wants, bot.Wants(Cards(open)[0]));
    }

    [Theory]
    [InlineData("S2 S3 S4 S5 D7 D8 D9 H0 HJ HQ HK")]
    [InlineData("S2 S3 S4 S5 D5 D6 D7 D8 H8 H9 H0")]   // the melds touch each other
    public void Eleven_melded_cards_are_gin(string hand)
    {
        foreach (RummyPlayer seat in (RummyPlayer[])[new RummyPlayer(), new RummyBot(new Random(1))])
        {
            seat.SortCard(Cards(hand));
            Assert.Equal(11, seat.Melded);
            seat.RemoveCards(seat is RummyBot bot ? bot.AI_PlayerSelectCard() : seat.Spare!);
            Assert.Equal((10, 10), (seat.Melded, seat.cardsList.Count));
        }
    }

    [Fact]
    public void Deals_between_computer_seats()
    {
        int rounds = 0, gins = 0, calls = 0;
        for (int seed = 0; seed < 10_000; seed++)
        {
            var random = new Random(seed);
            var deal = new RummyDeal(random);
            // The player is played by the bot's rules too; it sorts before it thinks.
            while (!deal.IsOver)
            {
                Assert.InRange(deal.gameRound, 0, 2000);
                var seat = deal.Current;
                var adviser = seat as RummyBot ?? Copy(seat, random);
                if (deal.IsOpening && !adviser.Wants(deal.Deck.OpenCard!))
                {
                    Assert.Null(deal.Draw(isOpen: false));
                    deal.PassTurnButton();
                    continue;
                }
                Assert.NotNull(deal.Draw(isOpen: adviser.Wants(deal.Deck.OpenCard!)));
                Assert.Null(deal.Draw(isOpen: true));
                if (seat == deal.human) seat.CardSortButton();   // the computer's hand always is
                if (seat == deal.human && (deal.CanKnock || deal.HasGin)) deal.GinAndKnockButton();
                else
                {
                    Assert.True(deal.Discard((seat as RummyBot ?? Copy(seat, random)).AI_PlayerSelectCard()));
                    if (seat == deal.bot && deal.bot.Calls) { deal.MatchEnd(); calls++; }
                }
                var all = deal.rummyPlayers.SelectMany(static player => player.cardsList)
                    .Concat(deal.Deck.hideCardDeck).Concat(deal.Deck.openCardDeck).Concat(deal.Deck.usedCards).ToList();
                Assert.Equal(all.Count, all.Distinct().Count());
                Assert.InRange(all.Count, deal.IsOver ? 51 : 52, 52);
            }
            rounds += deal.gameRound;
            if (deal.Result!.Points.Contains(0)) gins++;
            Assert.Equal(Math.Abs(deal.Result.Points[0] - deal.Result.Points[1]), deal.Result.Score);
            var result = deal.Result;
            deal.MatchEnd();
            Assert.Same(result, deal.Result);
            Assert.False(deal.Discard(deal.Current.cardsList[0]) || deal.Draw(isOpen: true) is not null);
        }
        Console.WriteLine($"Gin Rummy: {rounds / 10_000.0:0.0} discards a deal, the bot "
            + $"calls {calls / 100} % of them, {gins / 100} % end with nothing left over on one side");
    }

    static RummyBot Copy(RummyPlayer seat, Random random)
    {
        var copy = new RummyBot(random);
        copy.SortCard(seat.cardsList);
        return copy;
    }
}
