/*
 * Checks the rules of the card grid without a scene: what a line is worth, how a game is dealt,
 * and whole games in which each seat plays what Choose proposes. Deal builds deck and game from
 * one seed, and the tests then repeat BeginTurn, Choose, Play and Draw until the table is full.
 * Scores and cards are counted a second time beside the game and compared with its own. The last
 * test covers the console's text.
 */
namespace Zolo.CardGrid.Tests;

using PavrikImproved;
using Zolo.CardLines;
using Zolo.Engine;

public class RulesTests
{
    /// <summary>
    /// An ace ends a run at the top or the bottom but does not join king and two: KS AS 2S gets
    /// only the 20 of its suit, and KC AD 2H nothing.
    /// </summary>
    [Theory]
    [InlineData("7H 7S 7C", 100)]
    [InlineData("AH AS AD", 100)]
    [InlineData("5H 3H 4H", 60)]
    [InlineData("QH KH AH", 60)]
    [InlineData("QH KS AH", 40)]
    [InlineData("AC 2D 3H", 40)]
    [InlineData("KC AD 2H", 0)]
    [InlineData("KS AS 2S", 20)]
    [InlineData("2H 9H 5H", 20)]
    [InlineData("5H 5S 9D", 10)]
    [InlineData("JC KD 9S", 0)]
    public void What_three_cards_in_a_line_are_worth(string line, int points)
    {
        var cards = line.Split(' ').Select(LineCard.Of).ToArray();
        // The worth must not depend on the order of the cards, so all six are tried. The kind's
        // number is its points.
        foreach (int[] order in (int[][])[[0, 1, 2], [0, 2, 1], [1, 0, 2], [1, 2, 0], [2, 0, 1], [2, 1, 0]])
            Assert.Equal(points, (int)LineRules.KindOf(cards[order[0]], cards[order[1]], cards[order[2]]));
    }

    /// <summary>
    /// Deck and game draw from the same Random, so a seed repeats a game only while the calls here
    /// keep their order. The console switch is static and is turned off for whatever runs next as
    /// well.
    /// </summary>
    static (GridGame Game, PVI_Deck Deck) Deal(int seed, int seats, bool isFirst = false)
    {
        PVM3Console.enable = false;
        var random = new Random(seed);
        var deck = new PVI_Deck { Luck = random, firsttime = isFirst };
        deck.Init();
        for (int i = 0; i < 3; i++) deck.ShuffleCards();
        var game = new GridGame(deck, new(8, 5), random, seats);
        game.LayStartCards();
        foreach (var seat in game.Seats) for (int slot = 0; slot < LineSeat.Slots; slot++) game.Draw(seat, slot);
        return (game, deck);
    }

    [Fact]
    public void Cards_and_edges_at_the_start()
    {
        var (game, deck) = Deal(1, 2, isFirst: true);
        Assert.Equal("QH JC KC QD | 0S 9S QC 0H",
            string.Join(" | ", game.Seats.Select(static seat => string.Join(' ', seat.Hand.Select(static held => held.Card)))));
        // These twelve cells ring the block of rows 2 to 3 and columns 2 to 3. The order of the
        // list is compared too.
        Assert.Equal("1,2 1,3 1,4 2,4 3,4 4,2 4,3 4,4 1,1 2,1 3,1 4,1",
            string.Join(' ', game.Table.EdgeCells.Select(static cell => $"{cell.row},{cell.column}")));
        // Of 52 cards four lie on the table and two hands hold four each, which leaves 40.
        Assert.Equal(40, deck.CardCount);
        Assert.Equal(52, PVI_Deck.TutDeck().Cast<PVI_Card>().Select(static card => card.OnTable).Distinct().Count());
        // An ace has the card value 1 but counts 14; the other cards keep their number.
        Assert.All(deck.Build().Cast<PVI_Card>(), static card => Assert.Equal(card.PVM3CardValue == 1 ? 14 : card.PVM3CardValue, card.Value));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void A_thousand_games(int seats)
    {
        int humanWins = 0;
        long points = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var (game, deck) = Deal(seed, seats, isFirst: seed % 10 == 9);
            // A second record of the table, begun with the cards laid at the start. Add throws if
            // a cell is ever played twice.
            var table = game.Table.CloseCells.ToDictionary(static cell => (cell.row, cell.column), cell => game.Table.CardAt(cell));
            int[] scores = new int[seats];
            for (int turn = 0; !game.Table.IsFull; turn++)
            {
                var seat = game.Seats[turn % seats];
                game.BeginTurn(seat);
                var (held, cell) = game.Choose(seat)!.Value;
                var move = game.Play(seat, held, cell);
                table.Add((cell.row, cell.column), held.Card);
                // The points are worked out again from the finished table, so a mistake in Play's
                // own sum shows at once.
                int earned = LineCount.Through(game.Table, cell);
                Assert.Equal(earned, move.Points + move.Bonus);
                scores[turn % seats] += earned;
                // The card drawn takes the slot just emptied. Four seats leave 32 cards in the
                // deck for 36 plays, so the last four draws come when it is empty and must do no
                // harm.
                game.Draw(seat, held.Slot);
            }
            Assert.Equal(40, table.Count);
            // No card may be lost or doubled: with two seats 40 lie on the table, 8 are in the
            // hands and 4 in the deck.
            Assert.Equal(52, table.Values.Select(static card => card!.Value).Concat(game.Seats.SelectMany(static seat => seat.Hand)
                .Select(static held => held.Card)).Concat(deck.cards.Cast<PVI_Card>().Select(static card => card.OnTable)).Distinct().Count());
            Assert.Equal(scores, game.Seats.Select(static seat => seat.Score));
            // A tie for the highest score counts as won for the first seat.
            Assert.Equal(scores[0] == scores.Max(), game.IsWon);
            if (game.IsWon) humanWins++;
            points += scores.Sum();
        }
        Console.WriteLine($"Card Grid, {seats} seats: {points / 1000.0 / seats:0} points a seat, the first seat wins {humanWins / 10} %");
    }

    [Fact]
    public void The_lessons_work_out_and_the_first_game_always_ends_alike()
    {
        var ends = new HashSet<string>();
        for (int seed = 0; seed < 50; seed++)
        {
            var (game, _) = Deal(seed, 2, isFirst: true);
            var earned = new List<string>();
            for (int turn = 0; !game.Table.IsFull; turn++)
            {
                var seat = game.Seats[turn % 2];
                game.BeginTurn(seat);
                var (held, cell) = game.Choose(seat)!.Value;
                var move = game.Play(seat, held, cell);
                // Only the first five plays are written down: the card, the worth of each line it
                // completes, and the bonus. The last, JC, completes three lines worth 110 together
                // and gets 330 on top.
                if (turn < 5) earned.Add($"{held.Card} {string.Join('+', move.Lines.Select(static line => (int)line.Kind))}, {move.Bonus}");
                game.Draw(seat, held.Slot);
            }
            Assert.Equal("QH 60, 0 | QC 40, 0 | KC 100, 0 | 4S 10, 0 | JC 40+10+60, 330", string.Join(" | ", earned));
            ends.Add(string.Join(" to ", game.Seats.Select(static seat => seat.Score)));
        }
        Console.WriteLine("The first game by its hints: " + string.Join(", ", ends));
        // The set keeps different results only, so a single entry means that all fifty seeds ended
        // with the same score.
        Assert.Single(ends);
    }

    [Fact]
    public void The_console()
    {
        var lines = new List<string>();
        void Hear(LogLevel level, string text) => lines.Add(text);
        // Log.Written is static. Without the removal in the finally block this list would go on
        // hearing what other tests log.
        Log.Written += Hear;
        try
        {
            (Log.Echo, PVM3Console.enable) = (false, true);
            PVM3Console.Out("PavrikMatch3Deck", "Build()");
            PVM3Console.enable = false;
            PVM3Console.Error("unheard");
        }
        finally { Log.Written -= Hear; }
        // Of the source name only "Deck" is shown. Single also proves that the error sent after
        // switching off was not written.
        Assert.Equal("<size=25><color=#db0000>PVM3Con:</color> <color=#4400ff>Deck</color> <color=#008bdb>Build()</color></size>\n\n", Assert.Single(lines));
    }
}
