namespace Zolo.Poker.Tests;

using FENNIK_KIT;
using NineCardGame;
using PokerCardGame;

public class RulesTests
{
    static List<NineCard> Cards(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static card => new NineCard { CardType = (CardType)"CDHS".IndexOf(card[0]), Value = 2 + "234567890JQKA".IndexOf(card[1]) })];

    // The board, two hands, and which of them wins: 0 for a shared pot.
    [Theory]
    [InlineData("SK HQ DJ C3 C2", "SA HA", "D3 H2", -1, "Pair", "Two Pairs")]
    [InlineData("SK HQ D9 C3 C2", "SA D7", "SQ DJ", -1, "High Card", "Pair")]
    [InlineData("SA H7 DQ CJ C2", "DA C7", "SQ SJ", 1, "Two Pairs", "Two Pairs")]      // aces and sevens beat queens and jacks
    [InlineData("SA HA D9 C5 C2", "DK C4", "SK S3", 0, "Pair", "Pair")]
    [InlineData("SA HA D9 C5 C2", "DK C7", "SQ SJ", 1, "Pair", "Pair")]                // the kicker
    [InlineData("SK HK D9 C9 C2", "D2 HQ", "H2 HJ", 1, "Two Pairs", "Two Pairs")]      // a third pair counts for nothing
    [InlineData("S5 H6 D7 C8 C9", "SA HA", "S4 H3", 0, "Straight", "Straight")]        // the board plays
    [InlineData("S5 H6 D7 C8 C2", "S9 HA", "S4 H3", 1, "Straight", "Straight")]        // both ends
    [InlineData("SA H2 D3 C4 CK", "S5 HA", "S6 H5", -1, "Straight", "Straight")]       // the wheel is the lowest
    [InlineData("SQ SJ S0 S9 D2", "SK S2", "SA D3", 1, "Straight Flush", "Flush")]
    [InlineData("S5 S4 S3 D9 DK", "SA S2", "S7 S6", -1, "Straight Flush", "Straight Flush")]
    [InlineData("S7 H7 D7 C7 C2", "SA H3", "SK H4", 1, "Four of a kind", "Four of a kind")]
    [InlineData("S7 H7 D7 CK C2", "SK HA", "S2 H2", 1, "Full House", "Full House")]
    [InlineData("SA SK SQ SJ S0", "D2 D3", "H2 H3", 0, "Royal Flush", "Royal Flush")]
    [InlineData("SA S9 S7 S4 D2", "S3 D3", "S2 DA", 1, "Flush", "Flush")]
    public void Showdowns(string board, string one, string two, int wins, string oneName, string twoName)
    {
        var (first, second) = (HandEvaluator.Best([.. Cards(one), .. Cards(board)]), HandEvaluator.Best([.. Cards(two), .. Cards(board)]));
        Assert.Equal((oneName, twoName, wins), (first.RankName, second.RankName, Math.Sign(first.CompareTo(second))));
    }

    [Theory]
    [InlineData("SA HA", "", 0.8956522)]
    [InlineData("S2 H2", "", 0.4782609)]
    [InlineData("SK SQ", "", 0.7826087)]
    [InlineData("S7 H2", "", 0.0869565)]
    [InlineData("S7 H2", "DK CJ C9", 0.3296089)]
    [InlineData("S7 S2", "SK SJ C9", 0.4972067)]
    [InlineData("S7 H2", "D7 CJ C9", 0.3296089)]     // a pair is never worth less than nothing
    public void Estimates(string hole, string board, double value)
    {
        var cards = Cards(hole);
        Assert.Equal(value, board == "" ? HandEvaluator.TwoCardEvaluation(cards[0], cards[1])
            : HandEvaluator.PassedCardEvaluation(cards, Cards(board)), 0.00001);
    }

    // Chips of each seat, folded ones in brackets; the pots with their seats.
    [Theory]
    [InlineData("100 300 300", "300:012 400:12")]
    [InlineData("100 300 (50)", "250:01 200:1")]
    [InlineData("100 100 100", "300:012")]
    [InlineData("100 250 (400) 600 600", "500:0134 600:134 850:34")]
    [InlineData("(500) 300 200", "600:12 400:1")]
    public void Pots(string bets, string pots)
    {
        var found = SidePot.Of([.. bets.Split(' ').Select(static bet => (int.Parse(bet.Trim('(', ')')), !bet.StartsWith('(')))]);
        Assert.Equal(pots, string.Join(' ', found.Select(static pot => $"{pot.SidePotAmount}:{string.Concat(pot.PlayersInthisPot)}")));
    }

    [Fact]
    public void The_raise_panel_lands_on_sensible_amounts()
    {
        var amount = new RaiseAmount(100, 10_000);
        var seen = new List<int> { amount.Value };
        foreach (var change in (Action[])[() => amount.Step(1), () => amount.Step(1), () => amount.Step(-1), () => amount.Step(-1),
            () => amount.Set(500), () => amount.Set(75), () => amount.Set(25_000), () => amount.Slide(0.25f), () => amount.Slide(0.004f)])
        {
            change();
            seen.Add(amount.Value);
        }
        Assert.Equal([100, 1100, 2100, 1100, 100, 500, 100, 10_000, 2500, 2500], seen);
    }

    [Fact]
    public void Hands_between_bots()
    {
        var random = new Random(7);
        var table = new PokerTable(random);
        int[] won = new int[5], shown = [0], moves = [0];
        for (int hand = 0; hand < 10_000; hand++)
        {
            foreach (var seat in table.Seats) if (seat.Chips == 0) seat.ReinitializePlayer();
            int chips = table.Seats.Sum(static seat => seat.Chips);
            table.StartDealing();
            Assert.Equal(hand % 5, table.Dealer);
            Assert.Equal(table.Round.After(table.Dealer, 3), table.Round.Current);
            while (!table.Round.IsUncontested && table.State != PlayerGameState.SHOWDOWN)
            {
                if (table.Round.Current < 0)
                {
                    table.MoveToNextState();
                    continue;
                }
                var (seat, options) = (table.Seats[table.Round.Current], table.Round.ProcessPlayerActions());
                Assert.True(seat.CanAct);
                var decision = PokerBot.DecisionMaking(options.Letter, seat.Courage, random);
                table.Round.ProcessPlayerAction(decision.Action, decision.Action == PlayerActions.RAISE ? PokerBot.RaiseAmount(seat, table.Pot, random) : 0);
                Assert.Equal(chips, table.Seats.Sum(static seat => seat.Chips) + table.Pot);
                Assert.InRange(++moves[0], 0, 200 * (hand + 1));
            }
            if (!table.Round.IsUncontested) shown[0]++;
            int pot = table.Pot;
            int[] winners = [.. Enumerable.Range(0, 5).Where(table.HasWon)];   // a match for coins is told before anything is paid
            var pots = table.PayOut();
            Assert.Equal(winners, pots.Find(table.IsWon)!.Select(static win => win.Seat).Order());
            var wins = pots.SelectMany(static pot => pot).ToList();
            Assert.Equal((pot, chips), (wins.Sum(static win => win.Amount), table.Seats.Sum(static seat => seat.Chips)));
            foreach (var win in wins) won[win.Seat]++;
        }
        Console.WriteLine($"Poker: {moves[0] / 10_000.0:0.0} moves a hand, {shown[0] / 100} % with a showdown, wins by seat {string.Join(' ', won)}");
        Assert.All(won, static count => Assert.True(count > 500));
    }

    [Fact]
    public void Nobody_presses_what_lies_on_the_board_for_everybody()
    {
        var board = Cards("D0 CJ SQ CK D9");
        Assert.True(HandEvaluator.CourageOf(Cards("H4 S8"), board) < 0.7);
        Assert.True(HandEvaluator.CourageOf(Cards("H4 SA"), board) > 0.7);
    }
}
