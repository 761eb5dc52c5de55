namespace Zolo.Spider.Tests;

using global::Spider;

public class RulesTests
{
    static string Position(SpiderTable game) => string.Join('\n', game.Piles) + game.Piles.Sum(static pile => pile.Hidden * pile.Number);

    static SpiderTable Dealt(int seed, bool thunder = true)
    {
        var game = new SpiderTable(SpiderPack.InitRainbowShuffle(new Random(seed), enableThunderShuffle: thunder));
        game.Push54CardsToTableaus();
        return game;
    }

    /// <summary>Columns from the lowest card up: "13 12 11|5"; a star begins the open cards.</summary>
    static SpiderTable Columns(string text, int stock = 0)
    {
        var game = new SpiderTable(Enumerable.Repeat(5, stock).Select(static rank => new SpiderCard { Value = rank }));
        foreach (var (i, column) in text.Split('|').Index())
        {
            string[] parts = column.Split('*');
            var pile = game.Tableaus[i];
            pile.Hidden = parts.Length > 1 ? parts[0].Split(' ', StringSplitOptions.RemoveEmptyEntries).Length : 0;
            pile.Cards.AddRange(column.Replace("*", " ").Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static rank => new SpiderCard { Value = rank == "1" ? 14 : int.Parse(rank) }));
        }
        return game;
    }

    const string NearlyDone = "13 12 11 10 9 8 7 6 5 4 3 2";

    [Fact]
    public void Random_games_keep_every_card_and_can_be_taken_back_to_the_deal()
    {
        int runs = 0, lost = 0;
        for (int seed = 0; seed < 200; seed++)
        {
            var random = new Random(seed);
            var game = Dealt(seed, thunder: seed % 2 == 0);
            Assert.Equal([6, 6, 6, 6, 5, 5, 5, 5, 5, 5], game.Tableaus.Select(static pile => pile.Count));
            string dealt = Position(game);
            for (int move = 0; move < 150 && !game.IsGameWin; move++)
            {
                var hints = game.GenerateHintList();
                if (game.IsGameLost is not null)
                {
                    lost++;
                    Assert.True(hints.Count == 0 || game.Tableaus.Sum(static pile => pile.Count) < 10);
                    break;
                }
                if (hints.Count > 0 && random.Next(6) > 0)
                {
                    // Mostly the move that joins the longest run.
                    var hint = random.Next(4) == 0
                        ? hints[random.Next(hints.Count)]
                        : hints.MaxBy(one => game.Tableaus[one.dstTableauIndex - 1].Count > 0 ? 20 - one.srcChildID : 0);
                    Assert.True(game.SnapTo(game.Tableaus[hint.srcTableauIndex - 1], hint.srcChildID, game.Tableaus[hint.dstTableauIndex - 1]));
                }
                else game.Push10CardsToTableau();
                if (random.Next(20) == 0) game.ExecuteUndo();
                var all = game.Piles.SelectMany(static pile => pile.Cards).ToList();
                Assert.Equal((104, 104), (all.Count, all.Distinct().Count()));
            }
            runs += game.emptyDeck.Count / 13;
            while (game.ExecuteUndo()) { }
            Assert.Equal(dealt, Position(game));
        }
        Console.WriteLine($"Spider: {runs / 200.0:0.0} runs a game of random moves, {lost} of 200 lost");
    }

    [Fact]
    public void Two_finished_runs_leave_together_and_come_back_together()
    {
        var game = Columns($"4 * {NearlyDone}|6 * {NearlyDone}|9|9|9|9|9|9|9|9", 0);
        game.deck.Cards.AddRange(Enumerable.Range(0, 10).Select(static i => new SpiderCard { Value = i >= 8 ? 14 : 5 }));
        string before = Position(game);
        Assert.True(game.Push10CardsToTableau());
        Assert.Equal((26, 1, 1), (game.emptyDeck.Count, game.Tableaus[0].Count, game.Tableaus[1].Count));
        Assert.True(game.Tableaus[0].IsOpen(0));
        Assert.Equal(500 + 202 - 1, game.scoreValue);
        Assert.True(game.ExecuteUndo());
        Assert.Equal(before, Position(game));
    }

    [Fact]
    public void Who_follows_every_hint_wins()
    {
        int won = 0;
        for (int seed = 0; seed < 100; seed++)
        {
            var game = Dealt(seed);
            var seen = new HashSet<string>();
            while (!game.IsGameWin)
            {
                Assert.True(seen.Add(Position(game)), "in a circle");
                if (game.GenerateHintList() is [var hint, ..])
                    Assert.True(game.SnapTo(game.Tableaus[hint.srcTableauIndex - 1], hint.srcChildID, game.Tableaus[hint.dstTableauIndex - 1]));
                else if (game.deck.Count == 0) break;
                else Assert.True(game.Push10CardsToTableau());
                Assert.True(game.IsGameLost is null || game.deck.Count == 0);
            }
            if (game.IsGameWin) won++;
        }
        Assert.InRange(won, 98, 100);
    }

    [Theory]
    [InlineData("8 7 6|13 7|13|13|13|13|13|13|13|13", 0, "")]                  // another seven is as good as this one
    [InlineData("8 7 6 5|13 12 11 10 9 8 7|13|13|13|13|13|13|13|13", 0, "1:2>2")]
    [InlineData("9 3|2 * 4||5|9|9|9|9|9|9", 10, "2:1>4 1:1>2 2:1>3 1:1>3")]
    [InlineData("9 8||9|9|9|9|9|9|9|9", 10, "1:1>2")]                            // the stock waits for the empty column
    [InlineData(NearlyDone + "|1||||||||", 10, "1:11>3")]                  // finished, the run would leave too few cards for the stock
    public void Hints_lead_on(string columns, int stock, string hints) =>
        Assert.Equal(hints, string.Join(' ', Columns(columns, stock).GenerateHintList()
            .Select(static hint => $"{hint.srcTableauIndex}:{hint.srcChildID}>{hint.dstTableauIndex}")));

    [Fact]
    public void A_part_of_a_run_keeps_the_game_alive()
    {
        var game = Columns("8 7 6|13 7|13|13|13|13|13|13|13|13");
        Assert.Equal("No more moves!", Columns("8 7|13 4|13|13|13|13|13|13|13|13").IsGameLost);
        Assert.Null(game.IsGameLost);
        Assert.False(Columns("8||13|13|13|13|13|13|13|13", 10).Push10CardsToTableau());
    }
}
