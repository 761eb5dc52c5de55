namespace Zolo.Tests;

using Two048;
using Zolo.Engine;

public sealed class TableTests
{
    static readonly Key[] keys = [Key.Left, Key.Down, Key.Right, Key.Down, Key.Left, Key.Up];

    /// <summary>Presses twenty keys, so many seconds apart or all in one frame, and tells what lies there then.</summary>
    static (string Numbers, int Best) Play(double apart)
    {
        using var table = new GameTable(Tiles2048Record.Record("37"));
        for (int i = 0; i < 20; i++)
        {
            table.World.Input.Press(keys[i % keys.Length]);
            if (apart > 0) table.World.Play(apart);
        }
        table.World.Play(2);
        var shown = table.World.Find("Tiles")!.Children.OrderBy(tile => tile.Y).ThenBy(tile => tile.X)
            .Select(tile => $"{((Image)tile).Art!.Name}@{tile.X:0},{tile.Y:0}");
        return (string.Join(" ", shown), Preferences.GetInt("g_2048_high_score", 0));
    }

    [Fact]
    public void Twenty_swipes_within_a_second_are_the_same_as_one_by_one()
    {
        var (slow, quick) = (Play(1.2), Play(0.05));
        Assert.Equal(slow, quick);
        Assert.Equal(slow, Play(0));
        Assert.True(quick.Best > 0);
    }

    [Fact]
    public void The_game_ends_when_nothing_moves_any_more()
    {
        using var table = new GameTable(Tiles2048Record.Record("37"));
        for (int i = 0; !table.Shows("Game over"); i++)
        {
            Assert.True(i < 5000);
            table.World.Input.Press(keys[i % keys.Length]);
            table.World.Play(i == 0 ? 4 : 0.1);
        }
        Assert.Equal(16, table.World.Find("Tiles")!.Children.Count);
    }
}
