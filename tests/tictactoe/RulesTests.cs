namespace Zolo.Tests;

using TicTacToe;

public class RulesTests
{
    readonly Random person = new(5);

    public RulesTests() => TTTConsole.enable = false;

    static TTTSeries Series(GAMEPLAY_MODE mode = GAMEPLAY_MODE.PVP_MODE, int seed = 1)
    {
        var series = new TTTSeries(new Random(seed));
        series.Start();
        NextRound(series, mode);
        return series;
    }

    static void NextRound(TTTSeries series, GAMEPLAY_MODE mode)
    {
        Assert.True(series.NextRound());
        series.InitializePlayers(mode, SYMBOLS.CROSS);
    }

    /// <summary>Plays cells numbered 0 to 8 from the upper left, in turn.</summary>
    static void Play(TTTSeries series, string cells)
    {
        foreach (char cell in cells)
        {
            series.SwapTurn();
            Assert.True(series.Place((cell - '0') / 3, (cell - '0') % 3));
        }
    }

    [Theory]
    [InlineData("03142", 0, "00 01 02")]
    [InlineData("031485", 1, "10 11 12")]
    [InlineData("01326", 0, "00 10 20")]
    [InlineData("01428", 0, "00 11 22")]
    [InlineData("21436", 0, "02 11 20")]
    [InlineData("142537680", 0, "00 10 20")]     // a row and a column at once: the column is marked
    [InlineData("012435768", -1, "")]
    public void A_line_wins_and_a_full_board_is_a_draw(string cells, int winner, string marks)
    {
        var series = Series();
        Play(series, cells);
        Assert.True(series.isRoundOver);
        Assert.Equal(winner, series.winner);
        Assert.Equal(marks, string.Join(' ', series.marks.Select(cell => $"{cell.row}{cell.column}")));
        Assert.Equal([winner == 0 ? 1 : 0, winner == 1 ? 1 : 0], series.playerScores);
        series.SwapTurn();
        Assert.False(series.Place(2, 2));
    }

    [Fact]
    public void The_loser_opens_the_next_round_and_all_rounds_are_played()
    {
        var series = Series();
        Play(series, "03142");
        NextRound(series, GAMEPLAY_MODE.PVP_MODE);
        Play(series, "03142");
        Assert.Equal([1, 1], series.playerScores);
        NextRound(series, GAMEPLAY_MODE.PVP_MODE);
        Play(series, "03142");
        Assert.Equal([2, 1], series.playerScores);
        Assert.False(series.NextRound());
    }

    [Fact]
    public void Five_hundred_series_end_legally_and_the_computer_blocks_every_threat_from_its_second_move()
    {
        for (int seed = 0; seed < 500; seed++)
        {
            var series = Series(GAMEPLAY_MODE.PVCOM_MODE, seed);
            do
            {
                if (series.round > 0) series.InitializePlayers(GAMEPLAY_MODE.PVCOM_MODE, SYMBOLS.CROSS);
                int opener = 1 - series.turn, moves = 0;
                while (!series.isRoundOver)
                {
                    series.SwapTurn();
                    if (series.player.type == PLAYER_TYPE.BOT) MoveComputer(series);
                    else while (!series.Place(person.Next(3), person.Next(3))) { }
                    moves++;
                }
                Assert.InRange(moves, 5, 9);
                Assert.True(series.winner == -1 ? moves == 9 : series.winner == series.turn);
                Assert.Equal(opener, moves % 2 == 1 ? series.turn : 1 - series.turn);
            }
            while (series.NextRound());
        }
    }

    static void MoveComputer(TTTSeries series)
    {
        bool first = series.player.firstAIDecision;
        var threats = Threats(series);
        var before = (int[,])series.board.Clone();
        var move = series.Decide();
        Assert.Equal(before, series.board);
        Assert.Equal(first ? 2 : 18 * before.Cast<int>().Count(cell => cell >= 0) + 2, move.frames);
        Assert.True(series.Place(move.row, move.column));
        if (!first && threats.Count > 0 && series.winner != 1) Assert.Contains((move.row, move.column), threats);
    }

    /// <summary>Where the person would win next.</summary>
    static List<(int, int)> Threats(TTTSeries series) =>
    [
        .. TTTUtility.Cells(3, 3).Where(cell =>
        {
            if (series.board[cell.row, cell.column] != TTTUtility.Empty) return false;
            var next = (int[,])series.board.Clone();
            next[cell.row, cell.column] = 0;
            return TTTUtility.NewEval(next, 0, 3, 3, 3) == 10;
        }),
    ];
}
