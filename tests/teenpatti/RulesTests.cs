namespace Zolo.Tests;

using FENNIK_KIT;
using TeenPattie;
using Zolo.TeenPatti;

public class RulesTests
{
    static readonly Stakes stakes = new();

    /// <summary>"Ah Kd 10s" as cards.</summary>
    internal static List<ICard> Cards(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Card)];

    static ICard Card(string text) => new TeenPattieCard
    {
        CardType = (CardType)"cdhs".IndexOf(text[^1]),
        Value = text[..^1] switch { "A" => 14, "K" => 13, "Q" => 12, "J" => 11, var number => int.Parse(number) },
    };

    [Theory]
    // class before class
    [InlineData("7c 7d 7s", "Ah Kh Qh", "Trail")]
    [InlineData("4s 3s 2s", "Ah Kd Qh", "Straight Flush")]
    [InlineData("4s 3d 2s", "Ah Kh Jh", "Run")]
    [InlineData("5h 3h 2h", "Ac Ad Kh", "Color")]
    [InlineData("2h 2d 3h", "Ac Kd Jh", "Pair")]
    // the runs: A-K-Q, A-3-2, K-Q-J ... 4-3-2; nothing else wraps
    [InlineData("Qh Kd Ah", "Ac 3d 2h", "Run")]
    [InlineData("3h Ad 2h", "Kc Qd Jh", "Run")]
    [InlineData("As 3s 2s", "Ks Qs Js", "Straight Flush")]
    [InlineData("5h 4d 3h", "Kd Ad 2c", "Run")]
    // the pair counts before the third card
    [InlineData("Ac Ad 2h", "Kc Kd Ah", "Pair")]
    [InlineData("Qc Qd 2h", "Kc 5d 5h", "Pair")]
    [InlineData("Qc Qd 3h", "Qh Qs 2h", "Pair")]
    [InlineData("2c 2d Ah", "2h 2s Kh", "Pair")]
    // equal values, different classes: no share
    [InlineData("9c 6c 4c", "9d 6h 4s", "Color")]
    [InlineData("Ac Qd Qh", "As Kh 2c", "Pair")]
    // card by card
    [InlineData("Kc 3d 2h", "Qc Jd 9h", "High Card")]
    [InlineData("Ac 6d 2h", "Ad 5h 4s", "High Card")]
    [InlineData("Ac Kc 3c", "Ad Kd 2d", "Color")]
    [InlineData("3c 3d 3h", "2c 2d 2h", "Trail")]
    public void TheBetterHandWins(string better, string worse, string name)
    {
        var (a, b) = (HandRank.Of(Cards(better)), HandRank.Of(Cards(worse)));
        Assert.True(a > b);
        Assert.True(b < a);
        Assert.Equal(name, a.Name);
    }

    [Theory]
    [InlineData("9c 6d 4s|Kc Kd 2h|Kh Ks 2d|Ac 8d 3h|2c 5d 9h", "", 0, 1, 2)]       // equal pairs share
    [InlineData("9c 6d 4s|Kc Kd 2h|Kh Ks 2d|Ac 8d 3h|2c 5d 9h", "1", 0, 2, -1)]     // not with somebody who packed
    [InlineData("9c 6d 4s|Ac 8h 3d|Kh Js 2d|Qc 8d 3h|As 8d 3h", "", 4, 4, 1)]       // among equal high cards the last winner stays first
    [InlineData("9c 6d 4s|Ac 8h 3d|Kh Js 2d|Qc 8d 3h|As 8d 3h", "", 3, 1, 4)]
    [InlineData("9c 6d 4s|Ac 8h 3d|Kh Js 2d|Qc 8d 3h|As 8d 3h", "0124", 4, 3, -1)]
    public void ShowdownNamesWinnerAndSharer(string hands, string packed, int lastWinner, int winner, int second)
    {
        var table = Deal(hands);
        foreach (var seat in table.Seats) seat.IsPacked = packed.Contains((char)('0' + seat.Index));
        var outcome = Outcome.Of(table.Seats, 1151, lastWinner);
        Assert.Equal((winner, second), (outcome.Winner, outcome.Second));
        Assert.Equal(second < 0 ? 1151 : 576, outcome.ShareOf(winner));
        Assert.Equal(1151, table.Seats.Sum(seat => outcome.ShareOf(seat.Index)));
    }

    internal static Table Deal(string hands, int opener = 0, int chips = 50000)
    {
        var table = new Table(stakes);
        foreach (var seat in table.Seats) seat.Chips = chips;
        table.CollectBoots();
        table.Deal(Cards(hands.Replace('|', ' ')), opener);
        return table;
    }

    [Theory]
    // last bet, made blind; bettor blind: chaal, double, show
    [InlineData(50, true, true, 50, 100, 50)]
    [InlineData(50, true, false, 100, 200, 100)]
    [InlineData(400, false, true, 200, 400, 400)]
    [InlineData(400, false, false, 400, 800, 400)]
    [InlineData(6400, true, true, 6400, 12800, 6400)]
    [InlineData(6400, true, false, 12800, 12800, 12800)]
    [InlineData(12800, true, true, 6400, 6400, 12800)]
    [InlineData(12800, false, true, 6400, 6400, 12800)]
    [InlineData(12800, false, false, 12800, 12800, 12800)]
    public void OneFunctionGivesEveryPrice(int last, bool wasBlind, bool blind, int chaal, int twice, int show)
    {
        var bet = new Bet(last, wasBlind);
        Assert.Equal((chaal, twice, show),
            (stakes.Price(bet, blind, Wager.Chaal), stakes.Price(bet, blind, Wager.Double), stakes.Price(bet, blind, Wager.Show)));
        Assert.Equal(twice > chaal, stakes.CanDouble(bet, blind));
    }

    const string threeHighCards = "9c 6d 4s|Kc Jd 2h|Kh 8s 2d|Ac 8d 3h|2c 5d 9h";

    [Fact]
    public void OnlyABetChangesTheChaal()
    {
        var table = Deal(threeHighCards);
        table.Bet(0);
        table.Human.Look();
        Assert.Equal(50, table.Price(1, Wager.Chaal));
        table.Seats[1].Look();
        Assert.Equal(100, table.Price(1, Wager.Chaal));
        table.Bet(1, twice: true);
        Assert.Equal((new Bet(200, false), 500), (table.LastBet, table.Pot));
        Assert.Equal(50000 - 100, table.Human.Chips);
    }

    [Fact]
    public void WhatDoesNotFitTheMomentIsRefused()
    {
        var table = Deal(threeHighCards);
        Assert.True(table.Bet(0));
        Assert.False(table.Bet(0));          // a double click
        Assert.False(table.Pack(0));
        Assert.False(table.Show(1));         // blind, and three more are in
        Assert.False(table.CollectBoots());
        Assert.Equal(300, table.Pot);
        table.Seats[0].Look();
        table.Seats[1].Look();
        Assert.True(table.Show(1));
        Assert.False(table.Bet(1));          // waits for the answer
        Assert.Equal(0, table.Asked);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, -1)]
    public void ASideShowPacksTheWeaker(bool accepts, int loser)
    {
        var table = Deal(threeHighCards, opener: 1);
        foreach (var seat in table.Seats) seat.Look();
        table.Pack(1);
        table.Pack(2);
        table.Bet(3);
        table.Bet(4);
        table.Bet(0);
        table.Show(3);
        Assert.Equal(0, table.Asked);
        Assert.Equal(loser, table.AnswerSideShow(accepts));
        Assert.Equal(4, table.Turn);
    }

    [Fact]
    public void EqualHandsPackWhoAsked()
    {
        var table = Deal("9c 6d 4s|Kc Jd 2h|Kh Js 2d|Ac 8d 3h|2c 5d 9h", opener: 1);
        foreach (var seat in table.Seats) seat.Look();
        table.Bet(1);
        table.Show(2);
        Assert.Equal(2, table.AnswerSideShow(accepts: true));
    }

    [Fact]
    public void AWonPotIsBookedByTheMoveThatDecides()
    {
        var table = Deal("Ac Ad Ah|Kc Jd 2h|Kh 8s 2d|As 8d 3h|2c 5d 9h", opener: 1);
        table.Pack(1);
        table.Pack(2);
        table.Pack(3);
        table.Bet(4);
        table.Show(0);
        Assert.Equal(new Outcome(0, -1, 350), table.Outcome);
        Assert.Equal(50000 - 50 - 50 + 350, table.Human.Chips);
        Assert.False(table.IsPlaying);
        Assert.Equal(0, table.Pot);
    }

    [Fact]
    public void ASecondWinnerIsPaidTheSameWay()
    {
        const string equal = "Ac 8h 3d|9c 6d 4s|5c 8s 2d|Kd 7d 3h|Ah 8c 3c";
        var table = Deal(equal);
        for (int seat = 0; seat < 4; seat++) table.Pack(seat);
        Assert.Equal(4, table.Outcome!.Winner);

        table.CollectBoots();
        table.Deal(Cards(equal.Replace('|', ' ')), opener: 1);
        int before = table.Human.Chips;
        for (int seat = 1; seat < 4; seat++) table.Pack(seat);
        table.Bet(4);
        table.Show(0);
        Assert.Equal(new Outcome(4, 0, 350), table.Outcome);
        Assert.Equal(before - 50 + 175, table.Human.Chips);
    }

    [Fact]
    public void AFullPotEndsTheBetting()
    {
        var table = Deal(threeHighCards, chips: 1000000);
        while (table.IsPlaying) table.Bet(table.Turn, twice: true);
        Assert.InRange(table.Outcome!.Pot, stakes.PotLimit, stakes.PotLimit + stakes.ChaalLimit);
        Assert.Equal(3, table.Outcome.Winner);
    }

    [Fact]
    public void GiftsLeaveWhatTheOwnTurnMayCost()
    {
        var table = Deal("Ah Kd 10s|2c 3d 5h|2d 3h 5s|2h 3s 5c|2s 3c 5d", chips: 13150, opener: 0);   // 13,100 after the boot
        Assert.True(table.Spend(300));
        Assert.False(table.Spend(1));
        Assert.True(table.Bet(0));
        Assert.True(table.Spend(500));   // somebody else's turn

        // Whoever has spent the chips anyway can no longer bet them.
        var poor = Deal("Ah Kd 10s|2c 3d 5h|2d 3h 5s|2h 3s 5c|2s 3c 5d", chips: 149, opener: 0);
        Assert.False(poor.Bet(0, twice: true));
        Assert.Equal((99, 0, 250), (poor.Human.Chips, poor.Turn, poor.Pot));
    }

    [Fact]
    public void AtTheLimitABotOnlyCalls()
    {
        var table = Deal("Ah Kd 10s|2c 3d 5h|2d 3h 5s|2h 3s 5c|2s 3c 5d", chips: 50000, opener: 0);
        for (int seat = 0; table.LastBet.Amount < stakes.ChaalLimit; seat = table.Turn)
        {
            table.Seats[seat].Look();
            Assert.Equal(ChaalMode.doubleChaal, Bot.Choose(table, seat, ChaalMode.doubleChaal));
            table.Bet(seat, twice: true);
        }
        Assert.Equal(ChaalMode.chaal, Bot.Choose(table, table.Turn, ChaalMode.doubleChaal));
    }

    [Fact]
    public void BootIsRefusedWhenThePlayerCannotPayIt()
    {
        var table = new Table(stakes);
        table.Human.Chips = 49;
        Assert.False(table.CollectBoots());
        Assert.Equal((49, 0), (table.Human.Chips, table.Pot));
    }

    [Theory]
    [InlineData("SPADE", "HEART", "CLUB", 3)]    // each suit with its own value
    [InlineData("SPADE", "", "", 3)]             // one suit with any of them
    [InlineData("SPADE", "SPADE", "HEART", 3)]
    [InlineData("HEART", "", "SPADE", 2)]
    public void Cards_are_picked_by_suit_and_value(string one, string two, string three, int picked)
    {
        var pack = new TeenPattieDeck().Build();
        List<ICard> hand = [];
        TeenPattieUtility.CardPattern(ref pack, ref hand, 14, 2, 3, one, two, three);
        Assert.Equal(picked, hand.Count);
    }
}
