namespace Zolo.Tests;

using BubbleShooter;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

public class TableTests
{
    static BubbleUIManager Now => World.Published<BubbleUIManager>()!;

    static void Touch(GameTable table, float x, float y)
    {
        table.World.Input.Down(0, x, y);
        table.World.Step(World.FrameTime);
        table.World.Input.Up(0, x, y);
    }

    /// <summary>Plays like the bot, with the finger.</summary>
    static void Play(GameTable table, bool badly)
    {
        for (int shot = 0; shot < 80 && !Now.IsOver; shot++)
        {
            var (aim, swaps) = badly ? (new(40, 900), false) : Bot.Aim(Now.Match);
            if (swaps) table.Tap("Next");
            Touch(table, aim.X, aim.Y);
            table.World.Play(2.5);
        }
        table.World.Play(6);
    }

    [Fact]
    public void A_lost_level_is_tried_again_and_a_won_one_opens_the_next()
    {
        using var table = new GameTable(BubbleRecord.Record("31"));
        Assert.True(table.Shows("Level 1"));
        Play(table, badly: true);
        Assert.True(table.Shows("Level Failed"));
        table.Tap("Retry", 3);
        Assert.True(table.Shows("Level 1"));
        Assert.Equal(0, OfflineDataHandler.NextLevel);

        Play(table, badly: false);
        Assert.Equal(WinLoseStatus.Win, Now.Match.winLoseStatus);
        Assert.True(table.Shows("Complete!"));
        Assert.Equal((1, 1), (OfflineDataHandler.NextLevel, OfflineDataHandler.UnlockedLevel));
        Assert.InRange(OfflineDataHandler.GetLevelStarData(0), 1, 3);
        table.Tap("Next", 3);
        Assert.True(table.Shows("Level 2"));

        // The first level again, by the map; a restart keeps it.
        table.Tap("back");
        table.Tap("Level 1");
        table.Tap("Play", 3);
        Assert.True(table.Shows("Level 1"));
        Now.RestertGame();
        table.World.Play(3);
        Assert.True(table.Shows("Level 1"));

        OfflineDataHandler.UnlockedLevel = LevelChoice.NumberOfLevels - 1;
        OfflineDataHandler.NextLevel = LevelChoice.NumberOfLevels;
        GameManager.Instance!.RestartCurrentGameLevel();
        table.World.Play(2);
        Assert.True(table.Shows("All levels are done!"));
        table.World.Play(3);
        Assert.False(table.Shows("All levels are done!"));
        table.Tap("Level 500");
        table.Tap("Play", 3);
        Assert.True(table.Shows("Level 500"));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void The_map_goes_on_with_the_running_level_and_asks_before_it_quits()
    {
        using var table = new GameTable(BubbleRecord.Record("31"));
        var playing = Now;
        Touch(table, 40, 900);
        table.World.Play(3);
        int left = playing.Match.currentLevelBubbleCounter;
        table.Tap("back");
        table.Tap("back");
        table.Tap("No");
        table.Tap("Level 1");
        table.Tap("Continue");
        Assert.Equal((playing, left), (Now, Now.Match.currentLevelBubbleCounter));

        // Another level costs this one: the map asks.
        OfflineDataHandler.UnlockedLevel = 1;
        table.Tap("back");
        table.Tap("Level 2");
        table.Tap("Play");
        table.Tap("No");
        table.Tap("close");
        table.Tap("Level 1");
        table.Tap("Continue");
        Assert.Equal((playing, left), (Now, Now.Match.currentLevelBubbleCounter));

        // The page of help lies over the level, which waits.
        table.Tap("Help");
        Assert.True(table.Shows("Special bubbles"));
        table.Tap("Close help");
        Assert.False(table.Shows("Special bubbles"));
    }

    [Fact]
    public void Who_taps_the_word_about_a_new_kind_away_has_not_shot()
    {
        using var table = new GameTable(BubbleRecord.Record("31"), prepare: static () => OfflineDataHandler.NextLevel = 14);
        int shots = Now.Match.currentLevelBubbleCounter;
        foreach (int left in (int[])[shots, shots - 1])
        {
            Touch(table, 360, 810);
            table.World.Play(2);
            Assert.Equal(left, Now.Match.currentLevelBubbleCounter);
        }
    }

    [Fact]
    public void What_was_reached_is_there_the_next_time()
    {
        using var table = new GameTable(BubbleRecord.Record("31"));
        var saves = new OfflineDataHandler(new(1));
        var level = saves.LoadProceduralLevelData(30);
        saves.LevelWon(30, stars: 2, score: 5000, used: 30);
        saves.LevelWon(30, stars: 1, score: 6000, used: 20);
        Assert.Equal(BubbleType.STONE, saves.CheckForNewSpecialBubble([BubbleType.NORMAL, BubbleType.STONE, BubbleType.ICE]));

        var later = new OfflineDataHandler(new(2));
        Assert.Equal(level.colors, later.LoadProceduralLevelData(30).colors);
        Assert.Equal((2, 6000, 2, 25),
            (OfflineDataHandler.GetLevelStarData(30), OfflineDataHandler.GetLevelScoreData(30), later.User.levelsPlayed, later.User.averageUsedBubbles));
        Assert.Equal(BubbleType.ICE, later.CheckForNewSpecialBubble([BubbleType.NORMAL, BubbleType.STONE, BubbleType.ICE]));

        foreach (string file in Directory.GetFiles(DataFolder.Path, "ZOLO_BubbleShooter_*")) File.WriteAllText(file, "damaged");
        var damaged = new OfflineDataHandler(new(3));
        Assert.Equal(0, damaged.User.levelsPlayed);
        Assert.InRange(damaged.LoadProceduralLevelData(30).Rows, 30, 100);
    }

    [Fact]
    public void A_double_click_is_one_shot()
    {
        using var table = new GameTable(BubbleRecord.Record("31"));
        // The bubbles pile up until a flight is shorter than a slow double click.
        for (int left = Now.Match.currentLevelBubbleCounter, shots = 1; shots < 8; shots++)
        {
            Touch(table, 360, 900);
            table.World.Play(0.45);
            Touch(table, 360, 900);
            table.World.Play(2);
            Assert.Equal(left - shots, Now.Match.currentLevelBubbleCounter);
        }

        // Who holds the second press aims again.
        int before = Now.Match.currentLevelBubbleCounter;
        Touch(table, 360, 900);
        table.World.Play(0.45);
        table.World.Input.Down(0, 360, 900);
        table.World.Play(1);
        table.World.Input.Up(0, 360, 900);
        table.World.Play(2);
        Assert.Equal(before - 2, Now.Match.currentLevelBubbleCounter);
    }

    [Fact]
    public void Who_fails_again_and_again_gets_an_easier_level()
    {
        using var table = new GameTable(BubbleRecord.Record("31"));
        var saves = new OfflineDataHandler(new(1));
        var choice = new LevelChoice { _failedLevelDropBubbleCount = 3 };
        var tries = Enumerable.Range(0, 7).Select(_ => choice.GenerateNewLevelToPlay(30, saves)).ToArray();
        Assert.Equal([0, 5, 5, 5, 5, 0, 5], tries.Select(static one => one.Bonus));
        Assert.Equal(tries[0].Level.colors, tries[4].Level.colors);
        Assert.NotEqual(tries[4].Level.colors, tries[5].Level.colors);
        Assert.Equal(tries[5].Level.colors, tries[6].Level.colors);
    }
}
