namespace Zolo.Tests;

using System.Numerics;
using Hunter;

public class LevelTests
{
    static readonly IReadOnlyList<GridData> levels = LevelReader.All();

    public static TheoryData<int> Levels => [.. Enumerable.Range(0, levels.Count)];

    static LevelController Built(GridData data)
    {
        var level = new Hunt(new Random(1)).Level;
        level.BuildLevel(data, static (_, _, _, _) => { });
        return level;
    }

    [Fact]
    public void Every_garden_is_closed_and_can_be_walked_through()
    {
        Assert.Equal(30, levels.Count);
        Assert.All(levels.Append(LevelReader.Tutorial), static data =>
        {
            Assert.Equal(1, data.cellSize);
            var level = Built(data);
            var cells = level.gridArray.Cast<Cell>().ToArray();
            var entrance = Assert.Single(cells, static cell => cell.cellValue == GridType.player);
            Assert.Equal(0, entrance.gridY);
            Assert.All(cells, cell =>
            {
                bool isBorder = cell.gridX == 0 || cell.gridY == 0 || cell.gridX == data.width - 1 || cell.gridY == data.height - 1;
                if (isBorder && cell != entrance) Assert.False(cell.isWalkable);
                if (cell.isWalkable) Assert.NotNull(level.FindPath(entrance.position, cell.position, false));
                // Who squeezes between two corners would stand in both blocks.
                if (cell.gridX == 0 || cell.gridY == 0) return;
                bool left = level.gridArray[cell.gridX - 1, cell.gridY].isWalkable, near = level.gridArray[cell.gridX, cell.gridY - 1].isWalkable;
                Assert.False(left == near && left != cell.isWalkable
                    && cell.isWalkable == level.gridArray[cell.gridX - 1, cell.gridY - 1].isWalkable, $"two corners touch at {cell.gridX}, {cell.gridY}");
            });
            Assert.NotEmpty(level.enemyList);
            Assert.All(level.enemyList,
                static guard => Assert.Contains(guard.wayPoints, point => guard.wayPoints.Any(other => Vector3.Distance(point, other) > 2)));
        });
    }

    [Fact]
    public void No_way_touches_a_block()
    {
        var luck = new Random(7);
        foreach (var data in levels)
        {
            var level = Built(data);
            for (int i = 0; i < 80; i++)
            {
                Vector3 from = level.wayPoints[luck.Next(level.wayPoints.Count)], to = level.wayPoints[luck.Next(level.wayPoints.Count)];
                var path = level.FindPath(from, to, isRequestedByEnemy: i % 2 == 0)!.ConvertAll(static corner => corner + new Vector3(0.5f, 0, 0.5f));
                for (int leg = 1; leg < path.Count; leg++)
                    Assert.True(level.IsClear(path[leg - 1], path[leg], margin: 0.05f), $"{from} to {to}, at {path[leg]}");
            }
        }
    }

    /// <summary>He has a moment to look round; the guards wander by chance, so many visits count.</summary>
    [Fact]
    public void Nobody_shoots_a_hunter_who_has_just_come_in() => Parallel.For(0, levels.Count, static level =>
    {
        for (int seed = 0; seed < 200; seed++)
        {
            var hunt = new Hunt(new Random(seed)) { lastLevelNumber = level };
            hunt.Level.BuildLevel(levels[level], static (_, _, _, _) => { });
            hunt.Level.LoadPlayerAndEnemy();
            hunt.Play(4);
            Assert.True(hunt.Player.playerHealth == hunt.Player.healthAmount, $"level {level + 1}, seed {seed}");
        }
    });

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_hunter_who_sees_no_more_than_a_player_wins_every_level(int level)
    {
        int won = Enumerable.Range(0, 20).Count(seed => Stalker.In(levels[level], level, seed).Play());
        Assert.True(won > 10, $"won {won} of 20");
    }

    [Theory]
    [InlineData("##", "#")]
    [InlineData("#?#", "#P#")]
    [InlineData("###", "###")]
    [InlineData]
    public void A_damaged_level_is_refused(params string[] rows) => Assert.Throws<FormatException>(() => LevelReader.Read("test", rows));
}
