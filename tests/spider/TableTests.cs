namespace Zolo.Spider.Tests;

using System.Numerics;
using global::Spider;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Patience;

public class TableTests
{
    static readonly Vector2 upperEdge = new(0, -70);

    static GameTable Open(List<SpiderCard>? pack = null)
    {
        var table = new GameTable(new ZoloKit.GameManagementSystem.Game
        {
            Id = "16", GameSceneOrientation = Orientation.Landscape,
            GameScenes = [new ZoloKit.GameManagementSystem.SceneReference("spider_game_scene", () => new SpiderScene { Pack = pack })],
        }, seed: 4);
        table.World.Screen.Resize(1280, 720);
        table.World.Play(2);
        return table;
    }

    [Fact]
    public void A_game_is_won_by_mouse_and_booked_once()
    {
        var (pack, seed) = Bot.WonGame();
        using var table = Open(pack);
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var game = manager.game;
        var luck = new Random(seed);
        for (int i = 0; i < 300 && !game.IsGameWin; i++)
        {
            int moves = game.moveValue;
            if (Bot.Choose(game, luck) is { } move)
                table.Drag(manager.cards[move.From.Cards[move.Place]].Home + upperEdge, (move.To.Top is { } top ? manager.cards[top].Home : table.Scene.Root.Find(move.To.Name)!.CanvasPosition) + upperEdge);
            else table.Drag(manager.cards[game.deck.Top!].Home, manager.cards[game.deck.Top!].Home);
            Assert.Equal(moves + 1, game.moveValue);
            // All lie on the cloth, the small piles too.
            Assert.All(game.Piles.SelectMany(static pile => pile.Cards), card => Assert.InRange(manager.cards[card].CanvasPosition.Y + 78.5f * manager.cards[card].Scale.Y, 100, 706));
        }
        table.World.Play(3);
        Assert.True(game.IsGameWin && table.Shows("You win!"));
        Assert.Equal(500 + 8 * 101 - game.moveValue, game.scoreValue);
        var stored = PlayerSettings.Load<PLAYER_DATA>("SPIDER");
        Assert.Equal((1, 1, 0, game.scoreValue, game.moveValue), (stored.gamePlayed, stored.gameWon, stored.gameLost, stored.highScore, stored.lowestMovesTaken));
    }

    [Fact]
    public void No_drag_leaves_cards_in_the_hand()
    {
        using var table = Open();
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var game = manager.game;
        var random = new Random(3);
        for (int i = 0; i < 300; i++)
        {
            // From any open card to any column; now and then a deal.
            var source = game.Tableaus[random.Next(10)];
            if (source.Count == source.Hidden) continue;
            var card = source.Cards[random.Next(source.Hidden, source.Count)];
            table.Drag(manager.cards[card].Home + upperEdge, new(172 + 115 * random.Next(10), 100));
            if (i % 40 == 39 && game.deck.Count > 0) table.Drag(manager.cards[game.deck.Top!].Home, manager.cards[game.deck.Top!].Home);
            Assert.False(manager.cards.IsHolding);
        }
        Assert.True(game.moveValue > 5);
    }

    [Fact]
    public void A_card_caught_on_its_way_from_the_stock_grows_in_the_hand()
    {
        using var table = Open();
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var (game, input) = (manager.game, table.World.Input);
        void Press(Vector2 place) { input.Down(0, place.X, place.Y); table.World.Step(World.FrameTime); }
        var stock = manager.cards[game.deck.Top!].Home;
        Press(stock);
        input.Up(0, stock.X, stock.Y);
        table.World.Play(0.1);
        var card = manager.cards[game.Tableaus[0].Top!];
        Assert.InRange(card.Scale.X, 0.46f, 0.99f);
        Press(card.CanvasPosition);
        input.Move(0, 600, 400);
        table.World.Play(0.5);
        Assert.True(manager.cards.IsHolding);
        Assert.Equal(1, card.Scale.X, 0.001f);
        input.Up(0, 600, 400);
        table.World.Play(0.5);
        Assert.Equal((card.Home, Vector2.One), (card.Position, card.Scale));
    }
}
