namespace Zolo.Tests;

using FENNIK_KIT;
using TeenPattie;
using Zolo.TeenPatti;

/// <summary>Whole hands on the plain rules, with a player who clicks at random.</summary>
public class TenThousandHands
{
    [Fact]
    public void EveryPotIsWhatWasPutInAndGoesToItsWinners()
    {
        var random = new Random(6);
        var table = new Table(new Stakes());
        var deck = Enumerable.Range(0, 52).Select(ICard (i) => new TeenPattieCard { CardType = (CardType)(i / 13), Value = 2 + i % 13 }).ToArray();
        var wins = new int[Table.SeatCount];
        int shared = 0, shows = 0, sideShows = 0;
        foreach (var seat in table.Seats) seat.Chips = Table.Refill;

        for (int hand = 0; hand < 10000; hand++)
        {
            random.Shuffle(deck);
            if (table.NeedsRefill(0)) table.Human.Chips += Table.Refill;
            Assert.True(table.CollectBoots());
            int put = table.Pot, moves = 0;
            Assert.Equal(250, put);
            table.Deal(deck, hand % Table.SeatCount);
            while (table.IsPlaying)
            {
                int seat = table.Turn;
                if (table.NeedsRefill(seat)) table.Seats[seat].Chips += Table.Refill;
                int before = table.Pot, chips = table.Seats[seat].Chips;
                bool bets = seat == 0 ? Click(table, random) : LetBotPlay(table, seat, random);
                if (bets)
                {
                    int bet = table.Seats[seat].LastBet;
                    put += bet;
                    Assert.True(System.Numerics.BitOperations.IsPow2(bet / 50) && bet % 50 == 0 && bet <= 12800, $"a bet of {bet}");
                    if (table.IsPlaying) Assert.Equal(before + bet, table.Pot);
                    if (seat == 0 && table.IsPlaying) Assert.Equal(chips - bet, table.Human.Chips);
                }
                if (table.Asked >= 0)
                {
                    sideShows++;
                    table.AnswerSideShow(Bot.AcceptsSideShow(table.Seats[table.Asked].Rank.Class, random));
                }
                Assert.True(++moves < 1000, "a hand without an end");
            }
            var outcome = table.Outcome!;
            Assert.Equal(put, outcome.Pot);
            Assert.Equal(put, table.Seats.Sum(seat => outcome.ShareOf(seat.Index)));
            Assert.False(table.Seats[outcome.Winner].IsPacked);
            Assert.True(table.Seats.All(seat => seat.IsPacked || seat.Rank.CompareTo(table.Seats[outcome.Winner].Rank) <= 0));
            Assert.All(table.Seats, seat => Assert.True(seat.Chips >= 0));
            wins[outcome.Winner]++;
            if (outcome.IsShared) shared++;
            if (table.ActiveCount == 2) shows++;
        }
        Assert.All(wins, won => Assert.True(won > 500, string.Join(" ", wins)));
        Assert.True(shared > 0 && shows > 100 && sideShows > 100, $"{shared} shared, {shows} shows, {sideShows} side shows");
    }

    static bool Click(Table table, Random random)
    {
        Assert.Equal(table.Human is { IsBlind: true, BlindBets: 4 }, table.Human.MustLook);
        if (table.Human.MustLook || random.Next(3) == 0) table.Human.Look();
        return random.Next(10) switch
        {
            0 => !table.Pack(0),
            1 when table.CanShow(0) => table.Show(0),
            2 => table.Bet(0, twice: true),
            _ => table.Bet(0),
        };
    }

    static bool LetBotPlay(Table table, int seat, Random random)
    {
        var player = table.Seats[seat];
        if (!Bot.StaysBlind(player, random)) player.Look();
        var choice = Bot.Choose(table, seat, Bot.Wish(player.Rank.Class, random));
        if (player.IsBlind) Assert.True(choice is ChaalMode.chaal or ChaalMode.doubleChaal);
        Bot.Play(table, seat, choice);
        return choice != ChaalMode.pack;
    }
}
