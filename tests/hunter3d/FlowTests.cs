namespace Zolo.Tests;

using System.Numerics;
using Hunter;
using Zolo.Engine;
using ZoloKit.Analytics;

public class FlowTests
{
    /// <summary>The game as one opens it from the lobby, at a level; below zero it has never been played.</summary>
    static GameTable Open(int level) => new(StealthHunterRecord.Record("33"), prepare: () =>
    {
        if (level < 0) return;
        Preferences.SetInt(GameManager.tutorialKey, 1);
        Preferences.SetInt(LevelManager.lastLevelNumberKey, level);
        Preferences.SetInt(GameManager.diamondCountKey, 100);
    });

    static GameManager Game => GameManager.gameManager!;
    static LevelManager Levels => LevelManager.levelManager!;
    static List<Enemy> Guards => Levels.levelController.enemyList;
    static (int Level, int Diamonds) Saved => (Preferences.GetInt(LevelManager.lastLevelNumberKey, -1), Preferences.GetInt(GameManager.diamondCountKey, -1));

    /// <summary>Taps the ground, or a guard by his feet.</summary>
    static void Point(GameTable table, Vector3 place)
    {
        var view = table.World.FindOne<SpaceView>()!;
        var pixel = Vector2.Transform(view.Position + view.ToView(place), table.World.Screen.MatrixOf(table.Scene.Root.Size));
        table.World.Input.Down(0, pixel.X, pixel.Y);
        table.World.Step(World.FrameTime);
        table.World.Input.Up(0, pixel.X, pixel.Y);
        table.World.Step(World.FrameTime);
    }

    /// <summary>The picture stands still there, and shows who stands in any corner.</summary>
    [Theory]
    [InlineData(0, 1280, 720), InlineData(11, 1280, 800), InlineData(29, 1920, 1080)]
    public void A_wide_window_shows_the_whole_garden_below_the_header(int level, int width, int height)
    {
        using var table = Open(level);
        table.World.Screen.Resize(width, height);
        var view = table.World.FindOne<SpaceView>()!;
        var cells = Levels.levelController.gridArray.Cast<Cell>()
            .Select(cell => view.Position + view.ToView(cell.position + new Vector3(0.5f, 0, 0.5f))).ToArray();
        Assert.All(cells, static place => Assert.True(place is { X: > 20 and < 1260, Y: > 100 and < 700 }, $"{place}"));
        Assert.True(cells.Max(static place => place.X) - cells.Min(static place => place.X) > 800);
        var first = cells[0];
        table.Tap($"Level {level + 1}", 3);
        Assert.InRange(Vector2.Distance(first,
            view.Position + view.ToView(Levels.levelController.gridArray[0, 0].position + new Vector3(0.5f, 0, 0.5f))), 0, 0.5f);
    }

    /// <summary>A wide window shows him larger, so the brim of his hat is farther from his middle.</summary>
    [Fact]
    public void A_click_on_a_guards_hat_means_the_guard()
    {
        using var table = Open(0);
        table.World.Screen.Resize(1280, 720);
        table.Tap("Play", 2);
        var guard = Guards[0];
        Point(table, guard.Position + new Vector3(0, 1.2f, -0.6f));
        Assert.Equal(guard, Game.player.target);
    }

    static void FellAll()
    {
        while (Guards.Count > 0) Guards[0].OnEnemyAttacked(isAttackedFromBehind: true);
    }

    [Theory]
    [InlineData(720, 1280), InlineData(1280, 720)]
    public void The_tutorial_is_played_by_the_taps_it_asks_for(int width, int height)
    {
        using var table = Open(-1);
        table.World.Screen.Resize(width, height);
        Assert.Equal((0, 0), Saved);
        table.Tap("Tutorial", 4);
        var (second, first) = (Guards[0], Guards[1]);
        Point(table, second.Position);                 // not yet
        table.World.Play(1);
        Assert.Equal(PlayerState.idle, Game.player.playerState);
        Point(table, first.Position);
        table.World.Play(3);
        Assert.Equal([second], Guards);
        Point(table, new(1.5f, 0, 7.5f));
        table.World.Play(4);
        Point(table, second.Position);
        table.World.Play(4);
        Assert.True(table.Shows("TUTORIAL"));
        Assert.Equal((0, first.data.diamondCount + second.data.diamondCount), Saved);
        Assert.False(GameManager.isTutorialRunning);
        Assert.Empty(SystemAnalyticsHandler.GamesCompleted);
        table.Tap("Collect", 4);
        Assert.True(table.Shows("Level 1"));
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData(0.2), InlineData(1), InlineData(1.7), InlineData(2.4), InlineData(3.1), InlineData(5)]
    public void Whoever_does_what_the_tutorial_says_is_not_shot_however_long_he_thinks(double thinks)
    {
        using var table = Open(-1);
        table.Tap("Tutorial", 4);
        Point(table, Guards[1].Position);
        while (Guards.Count > 1) table.World.Step(World.FrameTime);
        table.World.Play(thinks);
        Point(table, new(1.5f, 0, 7.5f));
        table.World.Play(8);
        Assert.Equal(Game.player.healthAmount, Game.player.playerHealth);
        Assert.InRange(Vector3.Distance(Game.player.Position, new(1.5f, 0, 7.5f)), 0, 0.1f);
    }

    [Fact]
    public void Death_repeats_the_level_and_leaves_one_guide_in_the_tutorial()
    {
        using var table = Open(-1);
        for (int i = 0; i < 2; i++)
        {
            table.Tap("Tutorial", 3);
            Assert.Single(table.Scene.Root.GetAllBelow<Node>().SelectMany(static node => node.Components.OfType<Tutorial>()));
            if (i == 0) Game.player.TakeDamage(9, 0, Vector3.UnitX);
            table.World.Play(4);
        }
        Assert.Equal((2, 1), (SystemAnalyticsHandler.GamesStarted.Count, SystemAnalyticsHandler.GamesCompleted.Count));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void A_shield_that_holds_says_how_its_bearer_falls()
    {
        using var table = Open(3);
        table.Tap("Play", 3);
        var guard = Guards.First(static guard => guard.data.enemyType == EnemyType.guard);
        (Game.player.Position, Game.player.Heading) = (guard.Position + guard.Forward * 0.8f, guard.Heading + 180);
        Game.player.SetAttackTarget(guard);
        table.World.Play(1);
        Assert.Equal((true, true), (guard.isActive, table.Shows("From behind!")));
    }

    [Fact]
    public void The_last_level_leads_to_the_first_and_its_diamonds_are_kept()
    {
        int last = LevelReader.All().Count - 1;
        using var table = Open(last);
        table.Tap("Play", 3);
        // One dies by the hunter's hand, so that he has earned something.
        var guard = Guards[0];
        (Game.player.Position, Game.player.Heading) = (guard.Position, guard.Heading);
        Game.player.SetAttackTarget(guard);
        table.World.Step(World.FrameTime);
        int earned = guard.data.diamondCount;
        FellAll();
        table.World.Play(2);
        Assert.True(table.Shows("You did them all!"));
        Assert.Equal((0, 100 + earned), Saved);
        table.Tap("Collect", 4);
        Assert.True(table.Shows("Level 1"));
        Assert.Equal((0, 100 + earned), Saved);
    }

    [Fact]
    public void A_restart_keeps_level_and_diamonds_and_beginning_again_keeps_the_diamonds()
    {
        using var table = Open(6);
        table.Tap("Play", 3);
        Restart();
        Assert.Equal((true, false, true), (table.Shows("Level 7"), table.Shows("Play"), Game.player.isActive));
        Assert.Equal((6, 100), Saved);
        Game.player.TakeDamage(9, 0, Vector3.UnitX);
        table.World.Play(4);
        Restart();
        Assert.True(table.Shows("Play"));
        table.Tap("Options");
        table.Tap("Begin again", 2);
        Assert.True(table.Shows("Level 1"));
        Assert.Equal((0, 100), Saved);
        Assert.Single(Guards);
        Assert.Empty(table.Errors);

        void Restart()
        {
            ZoloKit.GameManagementSystem.GameManager.Instance!.RestartCurrentGameLevel();
            table.World.Play(3);
        }
    }

    [Fact]
    public void A_film_doubles_the_diamonds_and_the_next_level_can_be_collected_too()
    {
        using var table = Open(0);
        table.Tap("Play", 3);
        var guard = Guards[0];
        (Game.player.Position, Game.player.Heading) = (guard.Position, guard.Heading);
        Game.player.SetAttackTarget(guard);
        table.World.Play(2);
        table.Tap("Double", 12);
        int doubled = 100 + 2 * guard.data.diamondCount;
        Assert.Equal((1, doubled), Saved);
        Assert.True(table.Shows("Level 2"));
        // The buttons are there after every level, not only after the first.
        table.Tap("Play", 3);
        FellAll();
        table.World.Play(2);
        table.Tap("Collect", 4);
        Assert.True(table.Shows("Level 3"));
        Assert.Equal((2, doubled), Saved);
    }

    [Fact]
    public void The_picture_follows_the_hunter_only_in_large_gardens()
    {
        foreach (var (level, moves) in ((int, bool)[])[(0, false), (29, true)])
        {
            using var table = Open(level);
            table.Tap("Play", 1);
            var eye = table.World.FindOne<SpaceView>()!.Space.Eye;
            float near = eye.Position.Z;
            Game.player.Position = new(0.5f, 0, 8.5f);
            table.World.Play(3);
            Assert.Equal(moves, eye.Position.Z > near + 1);
        }
    }
}
