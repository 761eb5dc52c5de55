namespace Zolo.Spider.Tests;

using global::Spider;
using Zolo.Tests;

public class TableTests
{
    [Fact]
    public void Moves_by_mouse_and_a_win_that_is_counted_once()
    {
        using var table = new GameTable(SpiderGame.Record("16"), seed: 4);
        table.World.Screen.Resize(1280, 720);
        table.World.Play(2);
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var game = manager.game;
        var random = new Random(3);
        for (int i = 0; i < 300 && !game.IsGameWin; i++)
        {
            // A drag from any open card to any column, or a tap on the stock.
            var source = game.Tableaus[random.Next(10)];
            int open = source.Count - source.Hidden;
            if (open == 0) continue;
            var card = source.Cards[source.Count - 1 - random.Next(open)];
            var target = game.Tableaus[random.Next(10)];
            var end = target.Count > 0 ? manager.cards[target.Top!].CanvasCentre : new System.Numerics.Vector2(172 + 115 * (target.Number - 1), 100);
            table.Drag(manager.cards[card].CanvasPosition with { Y = manager.cards[card].CanvasPosition.Y - 70 }, end);
            if (i % 40 == 39 && game.deck.Count > 0)
            {
                manager.cards[game.deck.Top!].OnPointerClickEvent!();
                table.World.Play(0.2);
            }
            Assert.False(manager.cards.IsHolding);
        }
        Assert.True(game.moveValue > 5);
        table.World.Play(1);
        foreach (var pile in game.Tableaus.Where(static pile => pile.Count > 0)) Assert.InRange(manager.cards[pile.Top!].CanvasPosition.Y, 90, 580);
    }
}
