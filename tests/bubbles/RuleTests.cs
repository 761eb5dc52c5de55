namespace Zolo.Tests;

using System.Numerics;
using BubbleShooter;
using BubbleShooterEditor;
using static BubbleShooter.BubbleType;

public class RuleTests
{
    static readonly string[] marks = ["r", "r-", "r=", "r5", "#", "*", "@", "r~", "r%", "r^"];

    static BubbleGrid Grid(params string[] rows) => new(LevelReader.Read("20 100 200 300\n" + string.Join("\n", rows)));

    static ShotOutcome Shoot(BubbleGrid grid, BubbleCell at, ShootBubbleType type)
    {
        var way = at.Place - BubbleMatch.Launcher;
        var path = AimPath.Of(grid, BubbleMatch.Launcher, way, type);
        var outcome = new ShotOutcome(path, type, BubbleColor.RED);
        var landing = new Landing(grid, outcome, 1);
        if (type == ShootBubbleType.FIRE) landing.Burn();
        else
        {
            Assert.Equal(at, path.Cell);
            landing.SetNearestBubble(at);
        }
        return outcome;
    }

    /// <summary>What each kind becomes in a group of three, near a bomb, and in the way of a fire ball; null when it is gone.</summary>
    [Theory]
    [InlineData(NORMAL, null, null, null)]
    [InlineData(CHAINED, NORMAL, NORMAL, NORMAL)]
    [InlineData(DOUBLE_CHAINED, CHAINED, CHAINED, CHAINED)]
    [InlineData(COUNTER_BUBBLE, null, null, null)]
    [InlineData(STONE, STONE, null, null)]
    [InlineData(DIAMOND, DIAMOND, DIAMOND, DIAMOND)]
    [InlineData(BLACK_HOLE, BLACK_HOLE, BLACK_HOLE, BLACK_HOLE)]
    [InlineData(WATER_BUBBLE, NORMAL, NORMAL, NORMAL)]
    [InlineData(SLIME, null, NORMAL, NORMAL)]
    [InlineData(ICE, null, NORMAL, NORMAL)]
    public void Each_kind_answers_in_its_own_way(BubbleType type, BubbleType? shot, BubbleType? bomb, BubbleType? fire)
    {
        foreach (var (ball, after) in new[] { (ShootBubbleType.NORMAL, shot), (ShootBubbleType.BOMB, bomb), (ShootBubbleType.FIRE, fire) })
        {
            var grid = Grid($". . . r r {marks[(int)type]} . . . . .");
            Shoot(grid, ball == ShootBubbleType.FIRE ? grid[0, 5] : grid[1, 3], ball);
            Assert.Equal(after, grid[0, 5].Bubble?.Type);
        }
    }

    [Fact]
    public void Special_bubbles_change_their_neighbours()
    {
        // Ice that pops freezes two; water takes one when nothing pops; a counter hardens at 0.
        var ice = Grid(". . . r r^ g g . . . .", ". . . . b b . . . . .");
        Shoot(ice, ice[1, 3], ShootBubbleType.NORMAL);
        Assert.Equal(2, ice.Bubbles.Count(static cell => cell.Bubble?.Type == ICE));

        var water = Grid(". . g~ g r1 b . . . . .");
        var lost = Shoot(water, water[1, 5], ShootBubbleType.NORMAL);
        Assert.Equal((false, 0), (lost.HasMatched, lost.TotalDestroyed));
        Assert.Equal([WATER_BUBBLE, WATER_BUBBLE, DIAMOND, NORMAL, NORMAL], water.Bubbles.Select(static cell => cell.Bubble!.Value.Type));

        // It shows how many shots it still has, also when it starts at 0.
        var counters = Grid(". . . . g0 g1 g2 . . . .");
        Assert.Equal([1, 1, 2], Shown());
        Shoot(counters, counters[1, 4], ShootBubbleType.NORMAL);
        Assert.Equal([1], Shown());
        IEnumerable<int> Shown() =>
            counters.Bubbles.Select(static cell => cell.Bubble!.Value)
                .Where(static bubble => bubble.Type == COUNTER_BUBBLE).Select(static bubble => bubble.CounterSprite);

        // A hole takes the shot; slime alone never makes a match; either colour of two counts.
        var hole = Grid(". . . r r @ . . . . .");
        Assert.Equal(hole[0, 5], Shoot(hole, hole[1, 4], ShootBubbleType.NORMAL).BlackHole);
        Assert.Equal(3, hole.Bubbles.Count);
        var slime = Grid(". . . . r% r% . . . . .");
        Assert.False(Shoot(slime, slime[1, 4], ShootBubbleType.NORMAL).HasMatched);
        var both = Grid(". . . . rb gr . . . . .");
        Assert.Equal(3, Shoot(both, both[1, 4], ShootBubbleType.NORMAL).CountOf(Change.Popped));
    }

    [Fact]
    public void All_that_is_cut_off_falls()
    {
        var grid = Grid(". . . r r . . . . . g", ". . . g . . . . . . .", ". . . b b . . . . . .", ". . . * . . . . . . .");
        var shot = Shoot(grid, grid[0, 5], ShootBubbleType.NORMAL);
        Assert.Equal((3, 4, 7), (shot.CountOf(Change.Popped), shot.CountOf(Change.Fell), shot.TotalDestroyed));
        Assert.Equal([grid[0, 10]], grid.Bubbles);
        Assert.Equal([30, 100, 240, 520, 800], new[] { 3, 5, 8, 13, 16 }.Select(BubbleShooterScoreManager.ScoreOf));
    }

    [Fact]
    public void Shots_land_where_the_dots_end()
    {
        var random = new Random(5);
        for (int aim = 0; aim < 1000; aim++)
        {
            var level = new LevelData();
            for (int cell = 0; cell < 30 * LevelData.Columns; cell++)
            {
                level.colors.Add(cell < 14 * LevelData.Columns && random.Next(100) < 95 - cell / 3 ? 1 : 0);
                level.types.Add(0);
                level.counterBubbleCount.Add(0);
            }
            var grid = new BubbleGrid(level);
            float angle = 0.2f + random.NextSingle() * (MathF.PI - 0.4f);
            var muzzle = BubbleMatch.Launcher + new Vector2(0, grid.HiddenRows * BubbleCell.YGap);
            var path = AimPath.Of(grid, muzzle, new(MathF.Cos(angle), -MathF.Sin(angle)));
            Assert.NotNull(path.Cell);
            Assert.Null(path.Cell.Bubble);

            // A ball that rolls on in small steps comes to rest in the same place.
            double x = muzzle.X, y = muzzle.Y, right = Math.Cos(angle) / 2, up = Math.Sin(angle) / 2;
            while (y > 0 && !grid.Bubbles.Any(cell => (cell.Place.X - x) * (cell.Place.X - x) + (cell.Place.Y - y) * (cell.Place.Y - y) < 52 * 52))
            {
                (x, y) = (x + right, y - up);
                if (x is < AimPath.Left or > AimPath.Right) (x, right) = (2 * (x < 0 ? AimPath.Left : AimPath.Right) - x, -right);
            }
            var ball = new Vector2((float)x, (float)y);
            Assert.True(Vector2.Distance(ball, path.Dots[^1]) < 12, $"aim {aim}: {ball} and {path.Dots[^1]}");
            Assert.True(Vector2.Distance(ball, path.Cell.Place) < 48, $"aim {aim}: {ball} and {path.Cell}");
        }
    }
}
