namespace Zolo.Tests;

using System.Numerics;
using Duzuvaro2D;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Played from a lobby, frame by frame.</summary>
public class PlayTests
{
    static GameTable Open(int level, int seed = 1) => new(HunterRecord.Record("34"), seed, prepare: () =>
    {
        SaveLoad.SetIsFirst(false);
        SaveLoad.SetLevelIndex(level);
        SaveLoad.SaveCurrentLevel([], [], [], 0);
    });

    static GameManager Game => GameManager.instance!;
    static List<EnemyEntity> Guards => EnemyManager.instance!.enemyEntities;

    static string Layout() =>
        string.Join(' ', LevelManager.instance!.points.Select(static point => $"{point.Type}{(Vector2)point.Position}"))
            + LevelManager.instance.groundSpriteIndex;

    /// <summary>The hunter is reckless in every second level, so that he dies often enough.</summary>
    [Fact]
    public void Two_hundred_levels_in_a_row_through_death_and_completion()
    {
        using var table = Open(1);
        var stands = new Dictionary<EnemyEntity, (Vector2 Place, float Heading, double Since)>();
        string before = "", problem = "";
        int number = 1, deaths = 0;
        for (int i = 0; i < 200; i++)
        {
            Assert.Equal(number, Game.levelIndex);
            var fight = new Fighter(table.World, isCareful: i % 2 == 0).Play(frame: Watch);
            Assert.Equal("", problem);
            Assert.True(fight.Won || Game.isPlayerDead, $"Level {number} found no end.");
            if (Game.isReplaying) Assert.Equal(before, Layout());
            before = Layout();
            if (fight.Won) number++; else deaths++;
            stands.Clear();
            table.World.Play(4.3);
        }
        Assert.InRange(deaths, 5, 80);
        Assert.Empty(table.Errors);

        void Watch()
        {
            foreach (var guard in Guards)
            {
                var yard = LevelManager.instance!.Yard;
                if (yard.Walls.Touches(guard.position, 0.01f)) problem = $"Level {number}: a guard stands in an obstacle at {guard.position}.";
                if (!stands.TryGetValue(guard, out var last) || last.Place != guard.position || last.Heading != guard.heading)
                    stands[guard] = (guard.position, guard.heading, table.World.Now);
                else if (table.World.Now - last.Since > 15) problem = $"Level {number}: a guard has been standing at {guard.position} for too long.";
            }
        }
    }

    [Theory]
    [InlineData(1, false, 0, 3)]      // at first whoever just runs at them wins as well
    [InlineData(81, false, 5, 40)]
    [InlineData(81, true, 0, 5)]
    public void Haste_is_punished_later_and_patience_pays(int first, bool isCareful, int fewest, int most)
    {
        using var table = Open(first);
        int deaths = 0;
        for (int i = 0; i < 60; i++)
        {
            if (!new Fighter(table.World, isCareful).Play().Won) deaths++;
            SaveLoad.SetLevelIndex(first + i % 20);
            SaveLoad.SetIsReplaying(0);
            table.World.Play(4.3);
        }
        Assert.InRange(deaths, fewest, most);
    }

    [Theory]
    [InlineData(0.3), InlineData(0.5)]
    public void Who_runs_for_cover_at_once_lives_through_the_first_ten_levels(double reaction)
    {
        for (int seed = 1; seed <= 8; seed++)
        {
            using var table = Open(1, seed);
            for (int level = 1; level <= 10; level++)
            {
                Assert.True(new Newcomer(table.World, reaction).Play(), $"Level {level} with seed {seed} killed him.");
                SaveLoad.SetLevelIndex(level + 1);
                table.World.Play(4.3);
            }
        }
    }

    /// <summary>Guards walk, look about and turn; the hunter runs after a finger that stays down.</summary>
    [Fact]
    public void A_steady_frame_leaves_no_garbage()
    {
        using var table = Open(98);
        using var surface = SKSurface.Create(new SKImageInfo(360, 640));
        table.World.Screen.Resize(360, 640);
        var painter = new Painter();
        var finger = new Fighter(table.World, isCareful: true);
        for (int i = 0; i < 400; i++)
        {
            if (i == 300) finger.Touch(Game.player!.position + new Vector2(0, 1));
            table.World.Step(World.FrameTime);
            painter.Draw(table.World, surface.Canvas);
        }

        // Now and then a new alarm or a longer way makes something.
        int clean = 0, most = 0;
        for (int i = 0; i < 100; i++)
        {
            long start = GC.GetAllocatedBytesForCurrentThread();
            table.World.Step(World.FrameTime);
            long stepped = GC.GetAllocatedBytesForCurrentThread();
            painter.Draw(table.World, surface.Canvas);
            if (stepped == start) clean++;
            most = Math.Max(most, (int)(GC.GetAllocatedBytesForCurrentThread() - stepped));
        }
        Assert.InRange(clean, 90, 100);
        Assert.InRange(most, 0, 100 * Guards.Count);   // the outline of each cone
    }
}
