namespace Zolo.Tests;

using BoxLine;

public class RulesTests
{
    /// <summary>Draws lines named by row, column and side: "0 0 Up, 1 2 Left".</summary>
    static BLBoardManager Board(int rows, int columns, string lines = "")
    {
        var board = new BLBoardManager(rows, columns);
        foreach (string line in lines.Split(", ", StringSplitOptions.RemoveEmptyEntries)) Draw(board, line);
        return board;
    }

    static bool Draw(BLBoardManager board, string line)
    {
        var words = line.Split(' ');
        return board.DrawLine(board.Boxes[int.Parse(words[0]), int.Parse(words[1])], Enum.Parse<Direction>(words[2]));
    }

    static string Text(BLTurnData? line) => line is { } known ? $"{known.Box.Location.Row} {known.Box.Location.Column} {known.direction}" : "none";

    [Theory]
    [InlineData(5, 4, 49)]
    [InlineData(6, 5, 71)]
    [InlineData(7, 6, 97)]
    [InlineData(5, 5, 60)]
    public void Whole_games_draw_every_line_once_and_pass_the_turn_only_when_nothing_closes(int rows, int columns, int lines)
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            var random = new Random(seed);
            var board = new BLBoardManager(rows, columns);
            var computer = new BLAIManager(board, random);
            board.Players.RandomizePlayerTurn(random);
            int drawn = 0;
            while (!board.IsOver)
            {
                var turn = board.Players.CurrentTurn;
                var chains = turn == BLPlayerType.Enemy || seed % 2 == 0 ? computer.FindOwnableBoxes() : [];
                foreach (var line in chains.SelectMany(chain => chain))
                {
                    Assert.True(board.DrawLine(line.Box, line.direction));
                    Assert.NotEmpty(board.Closed);
                    drawn++;
                }
                if (board.IsOver) break;
                if (board.BoxGroups[(int)BLPhase.ThreeBooked].Count > 0 && chains.Count > 0) continue;
                var move = chains.Count == 0 && turn == BLPlayerType.Player && seed % 2 == 1 ? Any(board, random) : computer.FindMove()!.Value;
                Assert.True(board.DrawLine(move.Box, move.direction));
                Assert.False(board.DrawLine(move.Box, move.direction));
                Assert.Equal(board.Closed.Count > 0, board.Players.CurrentTurn == turn);
                drawn++;
            }
            Assert.Equal((lines, rows * columns), (drawn, board.Players.PlayerScore + board.Players.EnemyScore));
            Assert.Null(computer.FindMove());
        }
    }

    static BLTurnData Any(BLBoardManager board, Random random)
    {
        var open = board.Boxes.Cast<BLBox>().Where(box => !box.isBooked).ToArray();
        var box = open[random.Next(open.Length)];
        return new(box, box.FreeSides.First());
    }

    [Fact]
    public void One_line_closes_two_boxes_and_the_same_player_goes_on()
    {
        var board = Board(1, 2, "0 0 Up, 0 0 Left, 0 0 Down, 0 1 Up, 0 1 Right, 0 1 Down");
        var turn = board.Players.CurrentTurn;
        Assert.True(Draw(board, "0 0 Right"));
        Assert.Equal(["0 1", "0 0"], board.Closed.Select(box => $"{box.Location.Row} {box.Location.Column}"));   // the one across the line first
        Assert.Equal((turn, turn, true), (board.Players.CurrentTurn, board.Players.Leader, board.IsOver));
    }

    [Theory]
    // A row of three with one open end: taken box by box.
    [InlineData(1, 3, "0 0 Left, 0 0 Up, 0 0 Down, 0 1 Up, 0 1 Down, 0 2 Up, 0 2 Down", "0 0 Right, 0 1 Right, 0 2 Right")]
    // Open at neither end: the last line closes two.
    [InlineData(1, 3, "0 0 Left, 0 0 Up, 0 0 Down, 0 1 Up, 0 1 Down, 0 2 Up, 0 2 Down, 0 2 Right", "0 0 Right, 0 1 Right")]
    // A ring of four that somebody has opened.
    [InlineData(2, 2, "0 0 Up, 0 0 Left, 0 1 Up, 0 1 Right, 1 0 Left, 1 0 Down, 1 1 Right, 1 1 Down, 0 0 Right", "0 1 Down, 1 1 Left, 1 0 Up")]
    public void The_computer_takes_a_chain_whole(int rows, int columns, string drawn, string taken)
    {
        var board = Board(rows, columns, drawn);
        var lines = new BLAIManager(board, new(1)).FindOwnableBoxes().SelectMany(chain => chain).ToArray();
        Assert.Equal(taken, string.Join(", ", lines.Select(line => Text(line))));
        foreach (var line in lines) board.DrawLine(line.Box, line.direction);
        Assert.True(board.IsOver);
    }

    [Fact]
    public void The_shortest_run_is_given_away_at_its_first_end()
    {
        var board = Board(1, 6, "0 0 Up, 0 0 Right, 0 1 Up, 0 2 Up, 0 2 Right, 0 3 Up, 0 4 Up, 0 4 Down, 0 5 Up, 0 5 Right");
        var computer = new BLAIManager(board, new(1));
        Assert.Equal([1, 2, 3], computer.FindBoxesToGiveUp().Select(run => run.Count).Order());
        Assert.Equal("0 0 Down", Text(computer.FindMove()));
    }
}
