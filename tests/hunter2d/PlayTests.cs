using System.Numerics;
using Duzuvaro2D;
using Zolo.Engine;

namespace Zolo.Tests;

/// <summary>Played from a lobby, frame by frame.</summary>
public class PlayTests
{
    static GameTable Open(int level, int seed = 1) => new(HunterGame.Record("34"), seed, prepare: () =>
    {
        SaveLoad.SetIsFirst(false);
        SaveLoad.SetLevelIndex(level);
        SaveLoad.SaveCurrentLevel([], [], [], 0);
    });

    static GameManager Game => GameManager.instance!;
    static List<EnemyEntity> Guards => EnemyManager.instance!.enemyEntities;

    static string Layout() => string.Join(' ', LevelManager.instance!.points.Select(static point => $"{point.Type}{(Vector2)point.Position}")) + LevelManager.instance.groundSpriteIndex;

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
                if (!stands.TryGetValue(guard, out var last) || last.Place != guard.position || last.Heading != guard.heading) stands[guard] = (guard.position, guard.heading, table.World.Now);
                else if (table.World.Now - last.Since > 15) problem = $"Level {number}: a guard has been standing at {guard.position} for too long.";
            }
        }
    }
}
