namespace Zolo.TwentyNine.Tests;

using FENNIK_KIT;
using global::TwentyNine;

public class RulesTests
{
    static List<ICard> Cards(string text) => TrickTable.Cards<TwentyNineCard>(text);
    static string Text(IEnumerable<ICard> cards) => TrickTable.Text(cards);

    static RoundData Trick(int leader, string cards)
    {
        var trick = new RoundData();
        foreach (string card in cards.Split(", ", StringSplitOptions.RemoveEmptyEntries))
        {
            var played = card[0] == '-' ? [TwentyNineCard.Placeholder] : Cards(card.TrimEnd('!'));
            ((TwentyNineCard)played[0]).playedAsTrump = card.EndsWith('!');
            trick.playedCards[leader++ % 4] = played;
        }
        return trick;
    }

    /// <summary>A deal in its tricks, hearts trump, bid by seat 1 for 20.</summary>
    static (TwentyNineDeal Deal, TwentyNineGameData Record) Playing(string[] hands, Action<TwentyNineGameData>? but = null)
    {
        var record = new TwentyNineGameData { trumpCardType = TNCardType.HEART, topBidderIndex = 1, heighestBid = 20, lastDealerIndex = 3 };
        but?.Invoke(record);
        var deal = new TwentyNineDeal(0, 0, (0, 0));
        deal.Resume(record, [.. hands.Select(Cards)]);
        return (deal, record);
    }

    // Each answer stands behind the seat that is asked and the least it may bid.
    [Theory]
    [InlineData(1, "1:16=16 2:17=17 1:17=17 2:18=0 3:18=18 1:18=0 0:19=0", 3, 18)]
    [InlineData(0, "0:16=0 1:16=0 2:16=0 3:16=0", -1, 0)]
    [InlineData(2, "2:16=0 3:16=16 0:17=0 1:17=20 3:20=20 1:21=21 3:21=0", 1, 21)]
    [InlineData(3, "3:16=28 0:29=28 1:29=0 2:29=0", 3, 28)]
    public void The_auction(int starter, string turns, int winner, int bid)
    {
        var auction = new TwentyNineCallSystem(starter);
        foreach (string turn in turns.Split(' '))
        {
            Assert.False(auction.IsOver);
            Assert.Equal(turn.Split('=')[0], $"{auction.currentCallingPlayerIndex}:{auction.LeastBid}");
            auction.OnCallComplete(int.Parse(turn.Split('=')[1]));
        }
        Assert.True(auction.IsOver);
        Assert.Equal((winner, bid), auction.largestCallData);
    }

    [Theory]
    [InlineData(0, "H 10, H A, H 9, H K", 2)]
    [InlineData(1, "C J, C 9, S 7!, C A", 3)]
    [InlineData(1, "C J, C 9, S 7, C A", 1)]        // a trump that was thrown away unseen
    [InlineData(0, "C J, S 8!, S J, C A", 2)]       // after the first the strongest counts
    [InlineData(2, "S 8, S Q, C J, S 9", 1)]
    [InlineData(3, "H K, H Q, -, H J", 2)]          // one sits out
    public void Who_takes_a_trick(int leader, string cards, int winner) =>
        Assert.Equal(winner, TwentyNineUtility.GetMaxCardHolderIndexWRtoTrump(Trick(leader, cards), CardType.SPADE));

    [Theory]
    [InlineData("", 20, 20, 1)]
    [InlineData("", 19, 20, -1)]
    [InlineData("", 28, 16, 2)]
    [InlineData("double", 20, 20, 2)]
    [InlineData("double", 19, 20, -2)]
    [InlineData("double", 28, 20, 3)]
    [InlineData("double redouble", 20, 20, 4)]
    [InlineData("double redouble", 0, 20, -4)]
    [InlineData("double redouble", 28, 20, 5)]
    [InlineData("double redouble set", 20, 20, 6)]
    [InlineData("double redouble set", 19, 20, -6)]
    [InlineData("double redouble set", 28, 20, 7)]
    [InlineData("double single", 28, 28, 3)]
    public void What_a_deal_is_worth(string called, int points, int bid, int worth)
    {
        var (deal, _) = Playing(["", "", "", ""], record =>
        {
            record.heighestBid = bid;
            record.teamData = new() { LeftRightTeamData = { score = points, gamePoint = 2 }, TopDownTeamData = { gamePoint = -3 } };
            record.gameChallanges = new() { calldouble = called.Contains("double"), callredouble = called.Contains("re"),
                callset = called.Contains("set"), playSingleHand = called.Contains("single"), singleHandPlayerIndex = 1 };
        });
        Assert.Equal(worth < 0, deal.CalculateScore());   // the player's team is glad when the others fail
        Assert.Equal((-3, 2 + worth), deal.GamePoints);
    }

    [Fact]
    public void A_single_hand_is_lost_with_its_first_trick()
    {
        var (deal, _) = Playing(["", "", "", ""], static record => (record.trumpCardType, record.heighestBid,
            record.gameChallanges) = (TNCardType.NONE, 28, new() { playSingleHand = true, singleHandPlayerIndex = 1 }));
        Assert.Equal((1, true, false), (deal.FirstLeader, deal.SitsOut(3), deal.SitsOut(2)));
        deal.CompleteTrick(Trick(1, "C 9, C J, -, C 7"));
        Assert.True(deal.IsSingleHandLost);
        deal.CalculateScore();
        Assert.Equal((0, -3), deal.GamePoints);
    }

    [Fact]
    public void Who_asks_for_the_trump_must_play_one()
    {
        var (deal, _) = Playing(["H 7 8, S J 9", "C 7", "C 8", "C 9"]);
        var trick = Trick(3, "C A");
        Assert.True(deal.MayAskForTrump(0, trick));
        Assert.Equal(4, deal.LegalCards(0, trick).Count);
        var unseen = deal.Hands[0].Find(static card => card is { CardType: CardType.HEART, Value: 7 })!;
        deal.Play(0, unseen, trick);
        Assert.False(((TwentyNineCard)unseen).playedAsTrump);

        deal.RevealTrump(asking: 0);
        Assert.False(deal.MayAskForTrump(0, trick));
        var trump = Assert.Single(deal.LegalCards(0, trick));
        deal.Play(0, trump, trick);
        Assert.True(((TwentyNineCard)trump).playedAsTrump);
    }

    [Fact]
    public void An_undo_hides_the_trump_again()
    {
        string[] hands = ["H K Q", "S 7 8", "S 9 10", "H 7, C 8"];
        var (deal, _) = Playing(hands, static record =>
        {
            record.gameChallanges.seventhCardPlayerIndex = 1;
            record.seventhCardOfPlayers[1] = new() { CardType = CardType.HEART, Value = 11 };
        });
        List<RoundData> tricks = [];
        var open = Trick(0, "");
        Play(1, "S 8");
        Play(2, "S 9");
        deal.RevealTrump(asking: 3);
        Assert.Equal((24, 0, "S 7, H J"), (deal.highestBid, deal.marriageHolderIndex, Sorted(1)));
        Play(3, "H 7");
        Play(0, "H Q");
        Assert.Equal(0, deal.CompleteTrick(open));
        tricks.Add(open);
        open = Trick(0, "");
        Play(0, "H K");

        Assert.True(deal.MayUndo);
        deal.Undo(tricks, open);
        Assert.Equal((20, -1, false, 0, 0), (deal.highestBid, deal.marriageHolderIndex, deal.hasTrumpShown, deal.allTeamData.TopDownTeamData.score, deal.Seat));
        Assert.Equal(["H K Q", "S 8 7", "S 10 9", "H 7, C 8"], Enumerable.Range(0, 4).Select(Sorted));
        Assert.Equal(11, deal.seventhCard!.Value);
        Assert.DoesNotContain(deal.Hands.SelectMany(static hand => hand), static card => ((TwentyNineCard)card).playedAsTrump);
        Assert.False(deal.MayUndo);

        string Sorted(int seat) => Text(deal.Hands[seat]);
        void Play(int seat, string card)
        {
            var played = deal.Hands[seat].Find(held => Text([held]) == card)!;
            deal.Play(seat, played, open);
            open.playedCards[seat] = [played];
        }
    }

    [Fact]
    public void An_undo_keeps_the_bid_of_a_record_that_does_not_know_the_one_before_a_marriage()
    {
        var (deal, _) = Playing(["H K Q", "S 7 8", "S 9 10", "H 7, C 8"], static record => (record.hasTrumpRevealed, record.lastHB) = (true, 0));
        var first = Trick(0, "H Q, S 7, S 9, H 7");
        Assert.Equal(0, deal.CompleteTrick(first));
        int bid = deal.highestBid;
        deal.Undo([first], Trick(0, ""));
        Assert.Equal(bid, deal.highestBid);
        Assert.True(bid >= TwentyNineCallSystem.MinimumCallAllowed);
    }

    [Fact]
    public void The_first_packets()
    {
        var packets = new[] { "H 7 8, S 7 8", "C J, D J, H J, S J", "S A K Q 10", "D 7 8 9 10" }.Select(Cards).ToList();
        TwentyNineDeal.ExchangeJackIfNeeded(packets);
        Assert.Equal(["S A J, H J, D J", "S K Q 10, C J"], packets.GetRange(1, 2).Select(Text));
    }
}
