namespace Zolo.Tests;

using Connect4;

public class RulesTests
{
    const int Win = 100000;

    static C4Game Match(int seed = 1, bool pvcom = false)
    {
        var game = new C4Game(new Random(seed)) { pvcom = pvcom };
        game.Init();
        return game;
    }

    static C4Game Played(string columns, int seed = 1)
    {
        var game = Match(seed);
        foreach (char column in columns) Assert.True(game.Place(column - '0'));
        return game;
    }

    [Fact]
    public void Pieces_pile_up_in_turn_until_the_column_is_full()
    {
        var game = Played("333333");
        Assert.Equal([1, 0, 1, 0, 1, 0], Enumerable.Range(0, 6).Select(row => game.board.GetBoard()[row, 3]));
        foreach (int column in new[] { 3, -1, 7 })
        {
            Assert.False(game.Place(column));
            Assert.Equal((0, 0), (game.round, game.board.player));
        }
        Assert.True(game.Place(0));
    }

    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("0", 0, 3)]      // one upright, one level, one rising window
    [InlineData("3", 0, 7)]
    [InlineData("3", 1, 0)]
    public void A_position_is_worth_the_own_pieces_in_all_windows(string columns, int side, int worth) =>
        Assert.Equal(worth, Played(columns).board.Score(side));

    [Theory]
    [InlineData("6161616", C4Status.Won, "26 36 46 56")]
    [InlineData("0011223", C4Status.Won, "50 51 52 53")]
    [InlineData("60615253", C4Status.Lost, "50 51 52 53")]
    [InlineData("01122323363", C4Status.Won, "50 41 32 23")]
    [InlineData("65544343303", C4Status.Won, "23 34 45 56")]
    public void Four_in_a_row_ends_the_match(string columns, C4Status status, string cells)
    {
        var game = Match();
        var told = new List<(C4Status, int)>();
        game.OnGameWin = side => told.Add((C4Status.Won, side));
        game.OnGameLost = side => told.Add((C4Status.Lost, side));
        foreach (char column in columns) Assert.True(game.Place(column - '0'));

        Assert.Equal(status, game.status);
        Assert.Equal(cells.Split(' ').Order(), game.winning_array.Select(cell => $"{cell.row}{cell.column}").Order());
        int winner = status == C4Status.Won ? 0 : 1;
        Assert.Equal([(status, winner)], told);
        Assert.Equal(winner, game.round);
        Assert.False(game.Place(6));
    }

    [Theory]
    [InlineData("30313", 3)]           // upright
    [InlineData("21314", 5)]            // level, closed on one side: 1 is taken
    public void The_computer_stops_an_open_three(string columns, int block)
    {
        for (int seed = 0; seed < 20; seed++) Assert.Equal(block, Played(columns, seed).GenerateComputerDecision());
    }

    [Theory]
    [InlineData(500, 2)]
    [InlineData(15, 4)]
    public void Whole_matches_against_chance_end_legally(int matches, int depth)
    {
        int wins = 0;
        for (int seed = 0; seed < matches; seed++)
        {
            var game = Match(seed, pvcom: true);
            game.depth = depth;
            var person = new Random(seed);
            int moves = 0;
            while (!game.gameFinish)
            {
                var open = OpenColumns(game);
                bool computer = game.pvcom && game.round == 1;
                int column = computer ? game.GenerateComputerDecision() : open[person.Next(open.Count)];
                bool doomed = computer && C4Utility.MaximizePlay(game.board, depth, game.columns, ref game.iterations, 1).score == -Win;
                Assert.Contains(column, open);
                Assert.True(game.Place(column));
                moves++;
                if (computer && !game.gameFinish && !doomed) Assert.DoesNotContain(OpenColumns(game), reply => WinsAt(game, reply));
            }
            Assert.Equal(game.status == C4Status.Draw, game.winning_array.Count == 0);
            Assert.InRange(moves, 7, game.status == C4Status.Draw ? 42 : 41 + game.round);
            if (game.status == C4Status.Lost) wins++;
        }
        Assert.True(wins > matches * 0.9, $"The computer won only {wins} of {matches}.");
    }

    static List<int> OpenColumns(C4Game game) => [.. Enumerable.Range(0, game.columns).Where(column => game.board.GetBoard()[0, column] == C4Board.Empty)];

    static bool WinsAt(C4Game game, int column)
    {
        var next = game.board.Copy();
        next.Place(column);
        return Math.Abs(next.Score(0)) == Win;
    }

    [Fact]
    public void A_full_board_without_a_four_is_a_draw()
    {
        // Two columns at a time in a pattern that never lets four meet.
        var game = Played("010101" + "101010" + "232323" + "323232" + "454545" + "545454" + "666666");
        Assert.Equal((C4Status.Draw, 0), (game.status, game.winning_array.Count));
    }
}
