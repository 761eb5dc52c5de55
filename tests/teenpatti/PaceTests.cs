namespace Zolo.Tests;

using TeenPattie;
using Zolo.Engine;
using Zolo.TeenPatti;

public class PaceTests
{
    /// <summary>Nobody pretends to think for a player who has packed: a quarter of a minute, and the next cards come.</summary>
    [Fact]
    public void Who_packs_is_soon_dealt_in_again()
    {
        var waits = new List<double>();
        for (int seed = 1; seed <= 4; seed++)
        {
            using var table = new GameTable(TeenPattiRecord.Record("1"), seed);
            table.World.Screen.Resize(1280, 720);
            table.Tap("Okay");
            var game = table.Scene.Root.GetAllBelow<TeenPattieGame>().First();
            for (int hand = 0; hand < 6; hand++)
            {
                PlayUntil(() => table.Shows("PACK") && game.Table.Turn == 0);
                table.World.Play(0.8);
                table.Tap("PACK", 0.1);
                double packed = table.World.Now;
                Assert.True(game.Table.Human.IsPacked);
                PlayUntil(() => !game.Table.Human.IsPacked && game.Table.IsPlaying);
                waits.Add(table.World.Now - packed);
            }

            void PlayUntil(Func<bool> isSo)
            {
                for (int frames = 0; !isSo(); frames++)
                {
                    Assert.InRange(frames, 0, 60 * 300);
                    table.World.Step(World.FrameTime);
                }
            }
        }
        Assert.InRange(waits.Order().ElementAt(waits.Count / 2), 5, 16);
    }

    [Fact]
    public void A_table_that_is_left_alone_takes_no_boot()
    {
        using var table = new GameTable(TeenPattiRecord.Record("1"));
        var player = table.Scene.Root.GetAllBelow<TeenPattieGame>().First().Table.Human;
        table.World.LoopsRest = true;
        table.Tap("Okay", 600);
        Assert.True(table.Shows("Waiting for you"));
        Assert.Equal(Table.Refill, player.Chips);
        table.World.LoopsRest = false;
        table.World.Play(1);
        Assert.False(table.Shows("Waiting for you"));
        Assert.Equal(Table.Refill - 50, player.Chips);
    }
}
