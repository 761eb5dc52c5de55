namespace Zolo.Tests;

using PolygonMarge;

public class RulesTests
{
    [Fact]
    public void The_board_is_a_hexagon_of_nineteen()
    {
        var game = new PMGame(new(1));
        Assert.Equal(19, game.AllCells.Count);
        Assert.Equal([3, 3, 3, 3, 3, 3, 4, 4, 4, 4, 4, 4, 6, 6, 6, 6, 6, 6, 6], game.AllCells.Select(cell => cell.NearbyCells.Length).Order());
        Assert.All(game.AllCells, cell => Assert.All(cell.NearbyCells, near => Assert.Contains(cell, near.NearbyCells)));
    }

    [Fact]
    public void Games_leave_no_three_equal_neighbours_and_end_with_a_full_board()
    {
        int highest = 0;
        for (int seed = 0; seed < 5000; seed++)
        {
            var random = new Random(seed);
            var game = new PMGame(random);
            int score = 0;
            while (!game.IsOver)
            {
                var free = game.AllCells.Where(cell => !cell.IsFilled).ToArray();
                // Now and then it looks where its card fits.
                var cell = free.OrderByDescending(one => seed % 2 == 0 ? game.GroupAt(one, game.Current).Count : 0).ThenBy(_ => random.Next()).First();
                int next = game.Next;
                var merges = game.Place(cell)!;
                Assert.Null(game.Place(game.AllCells.FirstOrDefault(one => one.IsFilled)!));
                Assert.Equal(next, game.Current);
                score += merges.Sum(merge => merge.Group.Count * merge.Number);
                Assert.All(merges, merge => Assert.True(merge.Group.Count >= 3));
                Assert.All(game.AllCells.Where(one => one.IsFilled), one => Assert.True(game.GroupAt(one, one.Number).Count < 3));
                highest = Math.Max(highest, game.AllCells.Max(one => one.Number));
                Assert.InRange(game.Next, 1, game.MaxNumber - 1);
            }
            Assert.Equal(score, game.Score);
        }
        Assert.True(highest >= 6);
    }
}
