namespace Zolo.Tests;

using System.Numerics;
using Duzuvaro2D;
using Zolo.Engine;

/// <summary>From one visit to the next.</summary>
public class VisitTests
{
    static GameTable Open(string folder, Action? prepare = null, int seed = 1) => new(HunterRecord.Record("34"), seed, folder: folder, prepare: prepare);

    static GameManager Game => GameManager.instance!;

    static Vector2[] Places => [.. LevelManager.instance!.points.Select(static point => (Vector2)point.Position)];

    /// <param name="isLed">to the hiding place by a finger that stays down, as everywhere else in the game</param>
    /// <param name="turns">the window is turned after the first strike: all are found where they stood</param>
    [Theory]
    [InlineData(false, false, false), InlineData(true, false, false)]
    [InlineData(false, true, false), InlineData(true, true, true), InlineData(false, false, true)]
    public void The_first_visit_teaches_to_strike_and_to_hide(bool isLed, bool isWide, bool turns)
    {
        using var table = Open(TestFolder.New());
        Turn(isWide);
        Assert.True(Game.isFirst);
        var finger = new Fighter(table.World, isCareful: false);
        var (first, second) = (EnemyManager.instance!.enemyEntities[0], EnemyManager.instance.enemyEntities[1]);
        Tap(second.position);
        table.World.Play(1);
        Assert.Equal((false, false), (second.isDead, Game.player!.attacking));   // not his turn yet

        Tap(first.position);
        table.World.Play(3);
        Assert.True(first.isDead);
        if (turns) Turn(!isWide);
        if (isLed)
        {
            var hidePlace =
                Ground.FromSeen(table.Scene.Camera.ToWorld(table.Scene.Root.GetAllBelow<Node>().First(static node => node.Name == "Hide here").CanvasCentre));
            finger.Touch(hidePlace - new Vector2(0, 1));
            table.World.Play(0.5);
            finger.Touch(hidePlace);
            table.World.Play(0.5);
            finger.LetGo();
            table.World.Play(4);
        }
        else table.Tap("Hide here", thenSeconds: 5);
        Assert.False(table.Shows("Hide here"));
        Assert.False(LevelManager.instance!.Yard.Walls.IsFree(second.position, Game.player.position));
        Tap(second.position);
        table.World.Play(8);
        Assert.Equal((false, 1, 2), (Game.isFirst, Game.levelIndex, EnemyManager.instance!.enemyAlive));
        Assert.Empty(table.Errors);

        void Turn(bool toWide) => table.World.Screen.Resize(toWide ? 1280 : 720, toWide ? 720 : 1280);

        // Down and up between two frames, as from a touchpad.
        void Tap(Vector2 place)
        {
            finger.Touch(place);
            finger.LetGo();
        }
    }

    /// <summary>Ways lead from cell to cell; what is clicked is the figure, wherever in his cell he stands.</summary>
    [Fact]
    public void A_click_on_a_guards_edge_means_the_guard()
    {
        using var table = Open(TestFolder.New());
        table.World.Play(2);
        var guard = EnemyManager.instance!.enemyEntities[0];
        guard.position = new(MathF.Round(guard.position.X) + 0.2f, guard.position.Y);
        new Fighter(table.World, isCareful: false).Touch(guard.position + new Vector2(-0.22f, 0));
        table.World.Play(0.1);
        Assert.True(Game.player!.attacking);
    }

    [Fact]
    public void Who_leaves_right_after_the_lesson_is_not_taught_again()
    {
        string folder = TestFolder.New();
        using (var table = Open(folder))
        {
            table.World.Play(1);
            EnemyManager.instance!.enemyEntities[1].Die();
            table.World.Play(1);
        }
        using (Open(folder)) Assert.Equal((false, 1, 2), (Game.isFirst, Game.levelIndex, EnemyManager.instance!.enemyAlive));
    }

    [Fact]
    public void A_killed_program_returns_to_its_level_and_after_a_death_to_the_very_same()
    {
        string folder = TestFolder.New();
        Vector2[] places;
        using (Open(folder, static () => Begin(34)))
        {
            Assert.Equal(34, Game.levelIndex);
            places = Places;
            Game.player!.playerHealthSystem.Death();
        }
        using (Open(folder)) Assert.Equal((34, true, true), (Game.levelIndex, Game.isReplaying, places.SequenceEqual(Places)));

        // Damaged: another level with the same number.
        SafeFile.Finish();
        foreach (string file in Directory.GetFiles(folder, "Duzuvaro2d.data*")) File.WriteAllText(file, "damaged");
        using (var table = Open(folder, seed: 2))
        {
            Assert.Equal((34, false), (Game.levelIndex, places.SequenceEqual(Places)));
            Assert.Single(table.Errors);
            Assert.NotEmpty(Places);
        }

        // Gone: the player begins anew.
        SafeFile.Finish();
        foreach (string file in Directory.GetFiles(folder, "Duzuvaro2d.data*")) File.Delete(file);
        using (var table = Open(folder))
        {
            table.World.Play(3);
            Assert.Equal((1, true), (Game.levelIndex, Game.isFirst));
        }
    }

    [Fact]
    public void A_level_is_reported_once_when_it_begins_and_its_completion_with_the_next_number()
    {
        var events = new List<string>();
        void Hear(LogLevel level, string text)
        {
            if (text.Contains("game_start") || text.Contains("game_end")) events.Add(text);
        }
        Log.Written += Hear;
        try
        {
            using var table = Open(TestFolder.New(), static () => Begin(7));
            Assert.True(new Fighter(table.World, isCareful: true).Play().Won);
            table.World.Play(5);
        }
        finally { Log.Written -= Hear; }
        Assert.Equal(["Event hunter2d_game_start level = 7", "Event hunter2d_game_end level = 8", "Event hunter2d_game_start level = 8"], events);
    }

    [Fact]
    public void The_save_holds_what_other_readers_expect_and_nothing_else_is_read()
    {
        using var folder = new TestFolder();
        SaveLoad.SaveCurrentLevel([new() { Type = SpawnType.ENEMY, Radius = 1.25f, Position = new(new Vector2(1, 2)) }], [3, 1], [2], 4);
        SafeFile.Finish();
        string file = System.Text.Encoding.Latin1.GetString(File.ReadAllBytes(SaveLoad.filePath));
        Assert.Contains("Duzuvaro, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null", file);
        Assert.Contains("Duzuvaro2D.SaveLoad+GameData", file);
        var level = SaveLoad.LoadSavedLevel()!;
        Assert.Equal((SpawnType.ENEMY, 1.25f, new Vector2(1, 2)),
            (level.spawnables[0].Type, level.spawnables[0].Radius, (Vector2)level.spawnables[0].Position));
        Assert.Equal([3, 1, 2, 4], [.. level.objSmall, .. level.objBig, level.groundSpriteIndex]);

        File.WriteAllBytes(SaveLoad.filePath, new RecordCatalog().Write(new Dictionary<string, int> { ["chips"] = 250 }));
        Log.Echo = false;
        Assert.Null(SaveLoad.LoadSavedLevel());
    }

    static void Begin(int level)
    {
        SaveLoad.SetIsFirst(false);
        SaveLoad.SetLevelIndex(level);
        SaveLoad.SaveCurrentLevel([], [], [], 0);
    }
}
