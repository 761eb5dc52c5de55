namespace Zolo.Tests;

using Two048;

public class RulesTests
{
    static GridView Grid(params int[] row)
    {
        var grid = new GridView(new(1));
        for (int column = 0; column < row.Length; column++) grid.mGridPoints[0, column] = row[column];
        return grid;
    }

    static string Row(GridView grid, GridMove? move) =>
        string.Join(" ", Enumerable.Range(0, 4)
            .Select(column => move?.Spawned == new Cell(0, column) ? 0 : GridView.GetGridValueByPoint(grid.mGridPoints[0, column])));

    [Theory]
    [InlineData(new[] { 1, 1, 2, 3 }, "16 0 0 0", 48)]
    [InlineData(new[] { 1, 1, 2, 2 }, "8 4 0 0", 16)]
    [InlineData(new[] { 1, 1, 1, 1 }, "4 4 0 0", 8)]
    [InlineData(new[] { 0, 1, 0, 1 }, "4 0 0 0", 4)]
    [InlineData(new[] { 2, 1, 1, 0 }, "4 4 0 0", 4)]
    public void A_new_tile_goes_on_taking_in_its_like(int[] row, string after, int gained)
    {
        var grid = Grid(row);
        var move = grid.Swipe(Direction.LEFT);
        Assert.Equal((after, gained, gained), (Row(grid, move), move!.Gained, grid.Score));
    }

    [Fact]
    public void Every_line_keeps_its_sum_and_says_when_nothing_moves()
    {
        for (int code = 0; code < 12 * 12 * 12 * 12; code++)
        {
            int[] row = [code % 12, code / 12 % 12, code / 144 % 12, code / 1728];
            var grid = Grid(row);
            int sum = row.Sum(GridView.GetGridValueByPoint);
            var move = grid.Swipe(Direction.LEFT);
            var after = Enumerable.Range(0, 4).Select(column => move?.Spawned == new Cell(0, column) ? 0 : grid.mGridPoints[0, column]).ToArray();
            Assert.Equal(sum, after.Sum(GridView.GetGridValueByPoint));
            Assert.Equal(move is null, row.SequenceEqual(after));
        }
    }

    [Fact]
    public void Games_end_only_when_nothing_can_move()
    {
        for (int seed = 0; seed < 2000; seed++)
        {
            var random = new Random(seed);
            var grid = new GridView(random);
            grid.Start();
            while (!grid.mIsGameOver)
            {
                int before = grid.Cells.Count(cell => grid[cell] > 0);
                var move = grid.Swipe((Direction)random.Next(4));
                int merged = move?.Merges.Count ?? 0;
                Assert.Equal(before - merged + (move is null ? 0 : 1), grid.Cells.Count(cell => grid[cell] > 0));
            }
            foreach (var way in Enum.GetValues<Direction>())
            {
                var still = new GridView(new(1));
                foreach (var cell in grid.Cells) still[cell] = grid[cell];
                Assert.Null(still.Swipe(way));
            }
        }
    }

    [Theory]
    [InlineData(39, Direction.RIGHT)]
    [InlineData(41, Direction.UP)]
    [InlineData(139, Direction.UP)]
    [InlineData(141, Direction.LEFT)]
    [InlineData(229, Direction.LEFT)]
    [InlineData(231, Direction.DOWN)]
    [InlineData(321, Direction.RIGHT)]
    public void Sectors(int degrees, Direction way)
    {
        float angle = degrees * MathF.PI / 180;
        Assert.Equal(way, InputRecognition.DirectionOf(new(MathF.Cos(angle), -MathF.Sin(angle))));
    }
}
