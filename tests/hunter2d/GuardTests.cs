namespace Zolo.Tests;

using System.Numerics;
using Duzuvaro2D;
using Zolo.Engine;
using static Duzuvaro2D.EnemyEntity;

/// <summary>A yard with one crate in the middle, the hunter below it and two guards above, who stand wherever a test puts them.</summary>
public sealed class GuardTests : IDisposable
{
    static readonly Vector2 crate = new(0.25f, 0.25f);

    readonly GameTable table = new(HunterRecord.Record("34"), prepare: static () =>
    {
        SaveLoad.SetIsFirst(false);
        SaveLoad.SetIsReplaying(1);
        SaveLoad.SaveCurrentLevel([At(SpawnType.PLAYER, 0.25f, -4.75f), At(SpawnType.ENEMY, -1.75f, 4.25f),
            At(SpawnType.OBSTACLE, crate.X, crate.Y), At(SpawnType.ENEMY, 1.75f, 4.25f)], [0], [], 0);
    });

    public GuardTests() => table.World.Play(1.5);

    public void Dispose() => table.Dispose();

    static Spawnable At(SpawnType type, float x, float y) => new() { Type = type, Radius = 1.25f, Position = new(new Vector2(x, y)) };

    static Player Hunter => GameManager.instance!.player!;
    static EnemyEntity First => EnemyManager.instance!.enemyEntities[0];
    static EnemyEntity Second => EnemyManager.instance!.enemyEntities[1];

    [Theory]
    [InlineData(0, 1, true), InlineData(0, 2.39f, true), InlineData(0, 2.41f, false)]
    [InlineData(21.9f, 1, true), InlineData(-21.9f, 1, true), InlineData(22.1f, 1, false), InlineData(180, 1, false)]
    public void A_guard_sees_within_his_cone(float aside, float distance, bool seen)
    {
        First.fovSystem.viewAngle = 45;
        (First.position, First.heading, First.enemyState) = (new(-1, 3), -90, State.Idle);
        Hunter.position = First.position + MathHelpers.GetVectorFromAngle(-90 + aside) * distance;
        First.fovSystem.LookForPlayer();
        Assert.Equal(seen ? State.Attacking : State.Idle, First.enemyState);
    }

    [Fact]
    public void Behind_a_crate_the_shooting_ends()
    {
        Second.OnPause();
        Second.position = new(-1.75f, 4.25f);
        First.StopMovement();
        (First.position, First.heading) = (crate + new Vector2(0, 2), -90);
        Hunter.position = crate + new Vector2(0.55f, 0);
        Vector2 cover = crate - new Vector2(0, 0.6f);
        table.World.Play(1);
        int health = Hunter.playerHealthSystem.currentHealth;
        Assert.InRange(health, 1, Hunter.playerHealthSystem.playerHealthMax - 1);

        // He runs to where the hunter was last, so that moment is all the cover gives.
        Hunter.position = cover;
        table.World.Play(0.3);
        Assert.Equal(State.Alert, First.enemyState);
        Assert.Equal(health, Hunter.playerHealthSystem.currentHealth);
    }

    [Fact]
    public void A_shot_alarms_everybody_and_a_fall_who_is_near()
    {
        (First.position, Second.position) = (new(-1, 4), new(-1 + First.awarenessRadius + 0.1f, 4));
        EnemyManager.instance!.AlertEnemiesInRadius(Second.position, Second);
        Assert.Equal((State.Idle, State.Idle), (First.enemyState, Second.enemyState));
        EnemyManager.instance.AlertEnemiesInRadius(First.position + new Vector2(0.1f, 0), Second);
        Assert.Equal((State.Alert, State.Idle), (First.enemyState, Second.enemyState));
        EnemyManager.instance.AlertEnemiesInRadius(new(0, -4), null);
        Assert.Equal((State.Alert, State.Alert), (First.enemyState, Second.enemyState));
    }

    [Fact]
    public void Two_guards_in_reach_fall_one_after_the_other_and_the_second_is_praised()
    {
        Vector2 place = Hunter.position + new Vector2(0, 0.9f);
        foreach (var guard in (EnemyEntity[])[First, Second])
        {
            guard.OnPause();
            guard.position = place += new Vector2(0.05f, 0.05f);
            guard.heading = 90;
        }
        new Fighter(table.World, isCareful: false).Touch(place + new Vector2(0, 1));
        var falls = new List<double>();
        for (int i = 0; i < 60; i++)
        {
            table.World.Step(World.FrameTime);
            while (falls.Count < 2 - EnemyManager.instance!.enemyAlive) falls.Add(table.World.Now);
        }
        Assert.InRange(falls[1] - falls[0], 0.2, 0.25);
        Assert.True(table.Shows("+2 Kills!") && table.Shows("2/2"));
    }

    [Fact]
    public void However_long_a_frame_takes_the_hunter_runs_past_nobody()
    {
        var guard = First;
        guard.OnPause();
        (guard.position, guard.heading) = (Hunter.position + new Vector2(0, 1.2f), 90);
        new Fighter(table.World, isCareful: false).Touch(Hunter.position + new Vector2(0, 3));
        table.World.Step(World.FrameTime);
        table.World.Step(0.4);
        Assert.True(guard.isDead);
    }

    [Fact]
    public void The_hunter_runs_with_the_touch_and_not_with_a_mouse_that_hovers()
    {
        var start = Hunter.position;
        table.World.Input.Hover(300, 600);
        table.World.Play(0.5);
        Assert.Equal(start, Hunter.position);
        table.World.Input.Down(0, 300, 600);
        table.World.Step(World.FrameTime);
        table.World.Step(World.FrameTime);
        Assert.NotEqual(start, Hunter.position);
    }
}
