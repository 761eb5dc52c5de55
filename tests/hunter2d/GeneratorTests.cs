namespace Zolo.Tests;

using System.Diagnostics;
using System.Numerics;
using Duzuvaro2D;

/// <summary>Levels as they are made, without a window.</summary>
public class GeneratorTests
{
    static readonly RadiusData radius = new(1.25f);

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void A_thousand_levels_of_a_block_are_complete_and_quickly_made(int block)
    {
        var scale = Difficulty.Make();
        for (int i = 0; i < 1000; i++)
        {
            scale.levelIndex = block * 20 + i % 20 + 1;
            var data = scale.GetLevelData();
            var size = new Vector2(data.levelWidth, data.levelLength);
            var (level, yard) = Make(size, data.enemyCount, seed: block * 1000 + i);

            Assert.Single(level.spawnables, static point => point.Type == SpawnType.PLAYER);
            Assert.Equal(data.enemyCount, level.spawnables.Count(static point => point.Type == SpawnType.ENEMY));
            var way = new List<Vector2>();
            foreach (var guard in yard.Guards)
            {
                yard.Paths.FindPath(yard.Hunter!.Value, guard, way);
                Assert.Equal(guard, way[^1]);
                for (int step = 1; step < way.Count; step++) Assert.True(yard.Walls.IsFree(way[step - 1], way[step]));
            }
        }
    }

    /// <summary>Within 50 ms. The machine may be busy with other things, so a slow one is made again, just the same.</summary>
    static (SaveLoad.GameData, Yard) Make(Vector2 size, int guards, int seed)
    {
        for (int tries = 1; ; tries++)
        {
            var clock = Stopwatch.StartNew();
            var made = LevelMaker.Make(size, guards, radius, 5, new Random(seed));
            if (clock.ElapsedMilliseconds < 50) return made;
            Assert.True(tries < 10, $"{clock.ElapsedMilliseconds} ms");
        }
    }

    [Fact]
    public void Points_keep_their_distance_and_their_bands()
    {
        Vector2 centre = new(0, 3), size = new(6, 10);
        float cell = radius.NormalRadius / MathF.Sqrt(2), low = centre.Y - size.Y / 2;
        for (int seed = 0; seed < 50; seed++)
        {
            var points = ProceduralLevel.GeneratePoints(centre, radius, size, 4, 50, new Random(seed))!;
            foreach (var point in points)
            {
                Vector2 place = point.Position;
                Assert.True(MathF.Abs(place.X) <= size.X / 2 && place.Y >= low && place.Y <= low + size.Y);
                if (point.Type == SpawnType.PLAYER) Assert.True(place.Y < low + cell);
                if (point.Type == SpawnType.ENEMY) Assert.True(place.Y > centre.Y + 2 * cell);
                Assert.Equal(point.Type == SpawnType.OBSTACLE_BIG ? 0 : radius.NormalRadius, point.Radius);
                Assert.All(points.Where(other => other != point && other.Radius > 0 && point.Radius > 0),
                    other => Assert.True(Vector2.Distance(other.Position, place) > radius.NormalRadius - 0.001f));
            }
        }
        Assert.Null(ProceduralLevel.GeneratePoints(centre, new(0), size, 4, 50, new Random(1)));
        Assert.Empty(ProceduralLevel.GeneratePoints(centre, radius, size, 4, 0, new Random(1))!);
    }

    [Theory]
    [InlineData(0.3f, 0.25f), InlineData(0.375f, 0.25f), InlineData(0.625f, 0.25f), InlineData(0.875f, 0.75f), InlineData(1, 0.75f)]
    [InlineData(-0.5f, -0.25f), InlineData(10, 9.75f), InlineData(10.3f, 10.25f)]
    public void Places_snap_to_the_middles_of_cells(float value, float snapped)
    {
        Assert.Equal(snapped, MathHelpers.RoundTransform(value, 0.25f, true));
        Assert.Equal(new Vector2(snapped, -0.25f), MathHelpers.RoundTransform(new Vector2(value, 0), 0.25f, true));
        Assert.Equal(0, MathHelpers.RoundTransform(0, 0.25f, true));
    }

    [Fact]
    public void A_level_lies_between_the_ends_of_its_block()
    {
        var scale = new LevelScaleData { blockData = [Block(9.8f, 12, 1, 2.9f, curve: 0.99f), Block(12.1f, 14, 2, 3, curve: 1.7f)] };
        scale.OnValidate();
        Assert.Equal(("Level 1-20", "Level 21-40", 3), (scale.blockData[0].title, scale.blockData[1].title, scale.blockData[1].maxEnemyCount));

        Assert.Equal((0, 1, 11.75f, 1, 4), Of(20));     // cut down to whole guards
        Assert.Equal((1, 0.05f, 11.75f, 3, 5), Of(21)); // never beyond the range
        // After the last level others come again, and the same number always means the same.
        Assert.Equal(Of(41), Of(41));
        Assert.True(Enumerable.Range(41, 30).Select(Of).Distinct().Count() > 10);

        (int, float, float, int, float) Of(int level)
        {
            scale.levelIndex = level;
            var data = scale.GetLevelData();
            return (scale.index, scale.indexRatio, data.levelLength, data.enemyCount, data.levelWidth);
        }

        static LevelBlockData Block(float from, float to, float fewest, float most, float curve) => new()
        {
            levelLength = new(from, to), greenEnemyCount = new(fewest, most), greenEnemyCurve = curve, greenEnemyFOV = 45, greenEnemyAwarnessRadius = 3,
            yellowEnemyCurve = 0, yellowEnemyFOV = 0, yelllowEnemyAwarnessRadius = 0, redEnemyCurve = 0, redEnemyFOV = 0, redEnemyAwarnessRadius = 0,
        };
    }
}
