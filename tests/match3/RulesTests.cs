namespace Zolo.Match3.Tests;

using global::Match3;
using Zolo.CardLines;

public class RulesTests
{
    static string Text(IEnumerable<M3_CELLS> cells) => string.Join(' ', cells.Select(static cell => $"{cell.row},{cell.column}"));

    [Theory]
    [InlineData("QD KD AD", LineKind.PURE_RUN)]
    [InlineData("QC KD AD", LineKind.RUN)]
    [InlineData("KS AS 2S", LineKind.COLOR)]
    [InlineData("KC AD 2S", LineKind.ZERO)]
    [InlineData("AH 2C 3H", LineKind.RUN)]
    [InlineData("5H 3S 4H", LineKind.RUN)]
    [InlineData("7H 7S 7C", LineKind.TRIO)]
    [InlineData("7C 7D 2S", LineKind.PAIR)]
    [InlineData("2C 9C JC", LineKind.COLOR)]
    [InlineData("2C 9D JS", LineKind.ZERO)]
    public void Lines_on_the_table_in_every_order(string line, LineKind kind)
    {
        var cards = line.Split(' ').Select(static text => M3_CARD.Of(LineCard.Of(text)).OnTable).ToArray();
        foreach (int[] order in (int[][])[[0, 1, 2], [0, 2, 1], [1, 0, 2], [1, 2, 0], [2, 0, 1], [2, 1, 0]])
        {
            var table = new LineTable(7, 5);
            for (int i = 0; i < 3; i++) table.Put(cards[order[i]], new(2 + i, 4 - i));
            Assert.Equal(kind, Assert.Single(table.LinesThrough(new(3, 3), withWorthless: true)).Kind);
        }
    }

    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(6, 4, 3)]
    [InlineData(3, 2, 12)]
    public void How_many_lines_run_through_a_cell(int row, int column, int lines)
    {
        var table = new LineTable(7, 5, isByRow: true);
        foreach (var cell in table.OpenCells.ToArray()) table.Put(new(1, 0), cell);
        Assert.Equal(lines, table.LinesThrough(new(row, column)).Count);
    }

    [Fact]
    public void A_thousand_games()
    {
        int humanFirst = 0;
        for (int seed = 0; seed < 1000; seed++)
        {
            var pack = new M3Pack(new Random(seed));
            Assert.Equal((40, 12), (pack.Cards.Count, pack.SetApart.Count));
            Assert.Equal(52, pack.Cards.Concat(pack.SetApart).Distinct().Count());
            var game = new M3Game(pack);
            foreach (var seat in game.Seats) for (int slot = 0; slot < LineSeat.Slots; slot++) game.Draw(seat, slot);
            game.LayStartCards();
            Assert.Empty(pack.SetApart);
            Assert.Equal("1,1 1,2 1,3 2,1 3,1 4,1 4,2 4,3 1,4 2,4 3,4 4,4", Text(game.Table.EdgeCells));

            int[] scores = [0, 0];
            int placements = 0;
            for (; !game.Table.IsFull; placements++)
            {
                var seat = game.Seats[placements % 2];
                var (held, cell) = game.Choose(seat)!.Value;
                Assert.Contains(cell, game.Table.EdgeCells);
                game.Play(seat, held, cell);
                scores[placements % 2] += LineCount.Through(game.Table, cell);
                game.Draw(seat, held.Slot);
            }
            Assert.Equal(31, placements);
            Assert.Equal(43, game.Table.CloseCells.Select(cell => game.Table.CardAt(cell)!.Value)
                .Concat(game.Seats.SelectMany(static seat => seat.Hand).Select(static held => held.Card)).Distinct().Count());
            Assert.Equal(scores, game.Seats.Select(static seat => seat.Score));
            Assert.Equal(scores[0] > scores[1], game.IsWon);
            if (game.IsWon) humanFirst++;
        }
        Assert.InRange(humanFirst, 300, 700);
    }

    [Theory]
    [InlineData("2C 5D 8H JS", "KC KD", 1, 0)]
    [InlineData("2C 5D 8H JS", "KD 4S KC", 2, 0)]
    [InlineData("5D 5H 8C JS", "9C 9S", 1, 10)]
    [InlineData("5D 5H 8C JS", "5C 9S", 0, 100)]
    public void Of_equals_the_bot_takes_the_later(string table, string hand, int taken, int worth)
    {
        var game = new M3Game(new M3Pack(new Random(1)));
        foreach (var (card, cell) in table.Split(' ').Zip((M3_CELLS[])[new(2, 2), new(3, 2), new(2, 3), new(3, 3)])) game.Table.Put(LineCard.Of(card), cell);
        var seat = game.Seats[1];
        seat.Hand.AddRange(hand.Split(' ').Select(static (card, slot) => new HeldCard(LineCard.Of(card), slot)));
        var (held, place) = game.Choose(seat)!.Value;
        Assert.Equal((taken, worth), (held.Slot, game.Table.WorthOf(held.Card, place)));
        Assert.Equal(game.Table.EdgeCells.Last(cell => game.Table.WorthOf(held.Card, cell) == worth), place);
        Assert.Same(seat, game.Ranking[0]);   // of equals the bot stands first, too
    }
}
