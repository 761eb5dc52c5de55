using System.Numerics;
using Duzuvaro2D;

namespace Zolo.Tests;

/// <summary>Levels as they are made, without a window.</summary>
public class GeneratorTests
{
    static readonly RadiusData radius = new(1.25f);

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void A_thousand_levels_of_a_block_are_complete_and_quickly_made(int block)
    {
        var scale = Difficulty.Make();
        var random = new Random(block);
        double slowest = 0;
        for (int i = 0; i < 1000; i++)
        {
            scale.levelIndex = block * 20 + i % 20 + 1;
            var data = scale.GetLevelData();
            var size = new Vector2(data.levelWidth, data.levelLength);
            var before = Environment.CpuUsage.TotalTime;   // not the clock: the machine may be busy
            var (level, yard) = LevelMaker.Make(size, data.enemyCount, radius, 5, random);
            if (i > 0) slowest = Math.Max(slowest, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);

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
        Assert.True(slowest < 50, $"{slowest:0} ms");
    }
}
