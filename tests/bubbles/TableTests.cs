using BubbleShooter;
using Zolo.Engine;

namespace Zolo.Tests;

public class TableTests
{
    static BubbleUIManager Now => World.Published<BubbleUIManager>()!;

    /// <summary>Plays like the bot, with the finger.</summary>
    static void Play(GameTable table, bool badly)
    {
        for (int shot = 0; shot < 80 && !Now.IsOver; shot++)
        {
            var (aim, swaps) = badly ? (new(40, 900), false) : Bot.Aim(Now.Match);
            if (swaps) table.Tap("Next");
            table.World.Input.Down(0, aim.X, aim.Y);
            table.World.Step(World.FrameTime);
            table.World.Input.Up(0, aim.X, aim.Y);
            table.World.Play(2.5);
        }
        table.World.Play(6);
    }

    [Fact]
    public void A_lost_level_is_tried_again_and_a_won_one_opens_the_next()
    {
        using var table = new GameTable(BubbleGame.Record("31"));
        Assert.True(table.Shows("Level 1"));
        Play(table, badly: true);
        Assert.True(table.Shows("Level Failed"));
        table.Tap("Retry", 3);
        Assert.True(table.Shows("Level 1"));
        Assert.Equal(0, OfflineDataHandler.NextLevel);

        Play(table, badly: false);
        Assert.Equal(WinLoseStatus.Win, Now.Match.winLoseStatus);
        Assert.True(table.Shows("LEVEL  1"));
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
    }
}
