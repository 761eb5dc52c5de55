namespace Zolo.Tests;

using System.Numerics;
using Hunter;
using static Hunter.Enemy.EnemyState;

public class HuntTests
{
    static readonly string[] open = ["#########", "#.......#", "#.......#", "#...a...#", "#.......#", "#.......#", "#.......#", "#.......#", "###P#####"];

    /// <summary>The guard stands where he is put, looks that way, and is shown to the hunter.</summary>
    static (Hunt Hunt, Enemy Guard) Meeting(float heading, char kind = 'a')
    {
        var hunt = Gardens.Hunt([.. open.Select(row => row.Replace('a', kind))]);
        hunt.Play(1.6);
        var guard = hunt.Level.enemyList[0];
        guard.SetEnemyPetrolPoints([]);
        (guard.Position, guard.Heading) = (new(0.5f, 0, 0.5f), heading);
        return (hunt, guard);
    }

    [Theory]
    [InlineData('a', 0, true)]
    [InlineData('a', 180, true)]
    [InlineData('s', 0, true)]
    [InlineData('s', 90, true)]
    [InlineData('s', 180, false)]
    public void A_shield_holds_only_what_comes_from_the_front(char kind, float heading, bool falls)
    {
        var (hunt, guard) = Meeting(heading, kind);
        (hunt.Player.Position, hunt.Player.Heading) = (new(0.5f, 0, -0.5f), 0);
        int diamonds = 0;
        hunt.levelClear += earned => diamonds = earned;
        hunt.Player.SetAttackTarget(guard);
        hunt.Step(Gardens.Frame);
        Assert.Equal((!falls, falls ? guard.data.diamondCount : 0), (guard.isActive, diamonds));   // the last one counts too
        Assert.False(guard.targetCrooshair);
        if (falls) return;
        Assert.Equal(PlayerState.idle, hunt.Player.playerState);
        Assert.True(((EnemyController)guard).isShieldGlowing);
    }

    [Fact]
    public void A_guard_who_sees_the_hunter_stops_aims_and_shoots_and_a_wall_keeps_him_safe()
    {
        var hunt = Gardens.Hunt("#######", "#..a..#", "#.....#", "#.....#", "#bbbb.#", "#.....#", "#.....#", "###P###");
        hunt.Play(1.6);
        var guard = hunt.Level.enemyList[0];
        var player = hunt.Player;
        (guard.Heading, guard.Position) = (180, hunt.Level.gridArray[3, 6].position + new Vector3(0.5f, 0, 0.5f));
        player.Position = guard.Position - new Vector3(0, 0, 2);
        hunt.Step(Gardens.Frame);
        Assert.Equal(shooting, guard.enemyState);
        hunt.Play(guard.data.fireInterval - 0.1);
        Assert.Equal(player.healthAmount, player.playerHealth);
        hunt.Play(0.2);
        Assert.Equal(player.healthAmount - guard.damage, player.playerHealth);

        player.Position = guard.Position - new Vector3(0, 0, 4);   // behind the blocks now
        hunt.Play(0.7);
        Assert.Equal((hardChase, player.healthAmount - guard.damage), (guard.enemyState, player.playerHealth));
        Assert.False(guard.CheckForPlayerInRange(player.Position, guard.Position, 9));
    }

    [Fact]
    public void Shots_kill_and_push_nobody_into_a_block()
    {
        var (hunt, guard) = Meeting(180);
        var player = hunt.Player;
        int spilled = -1;
        hunt.DiamondsSpilled += (_, amount, isPlayer) => spilled = isPlayer ? amount : spilled;
        player.Position = new(-2.6f, 0, -2.5f);
        for (int i = 0; i < 3; i++) player.TakeDamage(1, 0.6f, -Vector3.UnitX);
        Assert.True(hunt.Level.GetGridCellFromWorldPos(player.Position) is { isWalkable: true });
        Assert.True(player.isAlive);
        player.TakeDamage(1, 0, Vector3.UnitX);
        Assert.Equal((false, false, 0), (player.isAlive, player.isActive, spilled));
        hunt.Play(8);
        Assert.Equal(petrol, guard.enemyState);   // nobody to hunt any more
    }

    [Fact]
    public void A_kill_calls_those_who_are_near_and_leads_to_the_next_one()
    {
        var hunt = Gardens.Hunt("###########", "#.........#", "#.a.......#", "#bbbbbbbb.#",
            "#.........#", "#.........#", "#...aa....#", "#.........#", "#.........#", "####P######");
        hunt.Play(0.1);
        var (far, first, second) = (hunt.Level.enemyList[0], hunt.Level.enemyList[1], hunt.Level.enemyList[2]);
        hunt.Player.Position = first.Position - Vector3.UnitZ;
        hunt.Player.SetAttackTarget(first);
        hunt.Step(Gardens.Frame);
        Assert.False(first.isActive);
        Assert.Equal(second, hunt.Player.target);   // the chain needs no tap
        Assert.True(far.exclamation);
        hunt.Play(0.4);
        Assert.Equal((chasing, false, false), (far.enemyState, far.exclamation, second.isActive));
        Assert.Equal(first.data.diamondCount * 2, hunt.Player.collectedDiamond);
    }

    [Fact]
    public void Orders_are_ignored_where_nobody_can_go()
    {
        var hunt = Gardens.Hunt("######", "#..b.#", "#....#", "#....#", "#P####");
        var (player, level) = (hunt.Player, hunt.Level);
        Assert.True(hunt.PlayUntil(() => !player.isPlayerInEntry, 5));
        var home = player.Position;
        foreach (var place in (Vector3[])[level.gridArray[3, 3].position, level.gridArray[1, 0].position, new(50, 0, 0), home])
            player.HandleInput(place + new Vector3(0.4f, 0, 0.4f));
        hunt.Play(0.5);
        Assert.Equal((PlayerState.idle, home), (player.playerState, player.Position));   // the gate behind him is closed as well
        player.HandleInput(level.gridArray[4, 3].position + new Vector3(0.2f, 0, 0.7f));
        Assert.Equal(player.Line[^1], level.gridArray[4, 3].position + new Vector3(0.5f, 0, 0.5f));
        Assert.True(hunt.PlayUntil(() => player.playerState == PlayerState.idle, 3));
        hunt.Play(0.5);
        Assert.Equal(180, MathF.Abs(Headings.Between(0, player.Heading)), 0.1f);   // a dead end: he looks to where it is open
        player.Enable();
        Assert.Equal(player.playerInitialSpeed, player.speed);
    }

    [Fact]
    public void Guards_grow_stronger_with_every_twenty_levels_up_to_a_limit()
    {
        var (hunt, guard) = Meeting(0);
        hunt.lastLevelNumber = 19;
        Assert.Equal((guard.data.normalSpeed, guard.data.damge), (guard.normalSpeed, guard.damage));
        hunt.lastLevelNumber = 20;
        Assert.Equal((guard.data.normalSpeed + 0.4f, guard.data.damge + 0.8f), (guard.normalSpeed, guard.damage));
        hunt.lastLevelNumber = 400;
        Assert.Equal((2.5f, 3.5f, 5, 7, 2.5f, 15), (guard.normalSpeed, guard.agroSpeed, guard.hardChaseTime, guard.chaseTime, guard.damage, guard.senseRange));
    }

    [Fact]
    public void A_guard_with_nowhere_to_go_far_goes_as_far_as_he_can()
    {
        var hunt = Gardens.Hunt("####", "#.a#", "#..#", "#P##");
        hunt.Play(5);   // ends
        Assert.NotNull(hunt.Level.GetGridCellFromWorldPos(hunt.Level.enemyList[0].Position));
    }

    [Fact]
    public void The_other_kinds_of_guards_patrol_hunt_and_fall()
    {
        foreach (var make in (Func<Hunt, Enemy>[])[static hunt => new AssultEnemy(hunt, EnemyData.Assult), static hunt => new GurdEnemy(hunt, EnemyData.Guard)])
        {
            var hunt = new Hunt(new Random(1)) { Level = { assultEnemyPrefab = make } };
            hunt.Level.BuildLevel(LevelReader.Read("test", open), static (_, _, _, _) => { });
            hunt.Level.LoadPlayerAndEnemy();
            hunt.Play(1.6);
            var guard = hunt.Level.enemyList[0];
            guard.OnSensePlayer();
            Assert.Equal(chasing, guard.enemyState);
            Assert.True(hunt.PlayUntil(() => guard.enemyState == shooting, 10));
            Assert.True(hunt.PlayUntil(() => hunt.Player.playerHealth < hunt.Player.healthAmount, 10));
            Assert.Equal(guard is AssultEnemy, guard.FallsTo(isAttackedFromBehind: false));
            Assert.True(guard.OnEnemyAttacked(isAttackedFromBehind: true));
            Assert.Empty(hunt.Level.enemyList);
        }
    }

    [Fact]
    public void Way_points_lie_in_even_rows_from_the_far_right_corner()
    {
        var points = new WayPoints([10, -10, 10, -10], static place => place is { X: 7.5f, Z: 9.5f }, new Random(1));
        points.CreateWayPoints();
        Assert.Equal((99, new Vector3(9.5f, 0, 9.5f), new Vector3(5.5f, 0, 9.5f), new Vector3(-8.5f, 0, -8.5f)),
            (points.Points.Count, points.Points[0], points.Points[1], points.Points[^1]));
        Assert.Contains(points.GetNextWayPoint(), points.Points);
        Assert.Equal(new(9.5f, 0, 7.5f), points.GetClosestWayPoint(new(9.5f, 0, 9.5f)));
        Assert.Equal(new(500, 0, 0), points.GetClosestWayPoint(new(500, 0, 0)));
    }
}
