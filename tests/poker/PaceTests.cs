namespace Zolo.Poker.Tests;

using PokerCardGame;
using Zolo.Engine;
using Zolo.Tests;

public class PaceTests
{
    /// <summary>Nobody pretends to think for a player who is out: a quarter of a minute, and the next cards come.</summary>
    [Fact]
    public void Who_folds_is_soon_dealt_in_again()
    {
        var waits = new List<double>();
        for (int seed = 1; seed <= 4; seed++)
        {
            using var table = new GameTable(PokerRecord.Record("13"), seed);
            table.World.Screen.Resize(1280, 720);
            var game = table.Scene.Root.GetBelow<PokerGame>()!;
            for (int hand = 0; hand < 6; hand++)
            {
                PlayUntil(() => table.Shows("Fold"));
                table.Tap("Fold", 0.1);
                double folded = table.World.Now;
                PlayUntil(() => game.Table.Seats[0].IsPlaying);
                waits.Add(table.World.Now - folded);
            }

            void PlayUntil(Func<bool> isSo)
            {
                for (int frames = 0; !isSo(); frames++)
                {
                    Assert.InRange(frames, 0, 60 * 200);
                    table.World.Step(World.FrameTime);
                }
            }
        }
        Assert.InRange(waits.Order().ElementAt(waits.Count / 2), 5, 16);
    }

    [Fact]
    public void A_table_that_is_left_alone_deals_no_hand()
    {
        using var table = new GameTable(PokerRecord.Record("13"));
        var player = table.Scene.Root.GetBelow<PokerGame>()!.Table.Seats[0];
        table.World.LoopsRest = true;
        table.World.Play(600);
        Assert.True(table.Shows("Waiting for you"));
        Assert.Empty(player.Cards);
        table.World.LoopsRest = false;
        table.World.Play(10);
        Assert.False(table.Shows("Waiting for you"));
        Assert.NotEmpty(player.Cards);
    }
}
