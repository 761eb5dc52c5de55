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
                table.Drag(manager.cards[move.From.Cards[move.Place]].Home + upperEdge,
                    (move.To.Top is { } top ? manager.cards[top].Home : table.Scene.Root.Find(move.To.Name)!.CanvasPosition) + upperEdge);
            else table.Drag(manager.cards[game.deck.Top!].Home, manager.cards[game.deck.Top!].Home);
            Assert.Equal(moves + 1, game.moveValue);
            // All lie on the cloth, the small piles too.
            Assert.All(game.Piles.SelectMany(static pile => pile.Cards),
                card => Assert.InRange(manager.cards[card].CanvasPosition.Y + 78.5f * manager.cards[card].Scale.Y, 100, 706));
        }
        table.World.Play(3);
        Assert.True(game.IsGameWin && table.Shows("You Win!"));
        Assert.Equal(500 + 8 * 101 - game.moveValue, game.scoreValue);
        var stored = PlayerSettings.Load<PLAYER_DATA>("SPIDER");
        Assert.Equal((1, 1, 0, game.scoreValue, game.moveValue),
            (stored.gamePlayed, stored.gameWon, stored.gameLost, stored.highScore, stored.lowestMovesTaken));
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
    public void A_double_click_on_the_stock_deals_once_and_a_new_game_has_every_card()
    {
        using var table = Open();
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var (game, input) = (manager.game, table.World.Input);
        var stock = manager.cards[game.deck.Top!].Home;
        for (int click = 0; click < 5; click++)
        {
            input.Down(0, stock.X, stock.Y);
            table.World.Step(World.FrameTime);
            input.Up(0, stock.X, stock.Y);
            table.World.Play(0.07);
        }
        Assert.Equal((40, 1, true), (game.deck.Count, game.moveValue, manager.UndoButton!.Enabled));
        table.Tap("Undo");   // the cards still fly
        Assert.Equal((50, false), (game.deck.Count, manager.UndoButton.Enabled));
        Assert.True(manager.isPlayable);
        table.Drag(stock, stock);
        Assert.Equal(40, game.deck.Count);

        table.Tap("New", 0.3);
        Assert.Equal(40, game.deck.Count);   // it asks
        table.Tap("Yes", 3);
        Assert.Equal((50, 0, 500, 104),
            (game.deck.Count, game.moveValue, game.scoreValue, game.Piles.SelectMany(static pile => pile.Cards).Distinct().Count()));
        Assert.All(game.Tableaus, pile => Assert.Equal((pile.Count - 1, false), (pile.Hidden, manager.cards[pile.Top!].Flipped)));
        Assert.Equal(2, PlayerSettings.Load<PLAYER_DATA>("SPIDER").gamePlayed);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void A_new_game_begun_while_cards_fly_leaves_each_in_its_size()
    {
        using var table = Open();
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var (game, input) = (manager.game, table.World.Input);
        var stock = manager.cards[game.deck.Top!];
        var small = stock.Scale;
        input.Down(0, stock.Home.X, stock.Home.Y);
        table.World.Step(World.FrameTime);
        input.Up(0, stock.Home.X, stock.Home.Y);
        table.World.Play(0.05);
        Assert.Equal(40, game.deck.Count);
        manager.StartNew();
        table.World.Play(4);
        Assert.All(game.deck.Cards, card => Assert.Equal(small, manager.cards[card].Scale));
    }

    [Fact]
    public void A_run_leaves_before_the_lost_game_is_told_and_undo_brings_it_back()
    {
        using var table = Open();
        var manager = table.Scene.Root.GetBelow<SpiderManager>()!;
        var game = manager.game;
        // King to Two in one column, the Ace in another, ten cards in the stock, all others off the table.
        var all = game.Piles.SelectMany(static pile => pile.Cards).OrderBy(SpiderCard.RankOf).ToList();
        foreach (var pile in game.Piles) (pile.Hidden, _) = (0, pile.Cards.RemoveAll(static _ => true));
        for (int rank = SpiderCard.King; rank >= SpiderCard.Ace; rank--) game.Tableaus[rank > 1 ? 0 : 1].Cards.Add(all[8 * (rank - 1)]);
        var rest = all.Except(game.Tableaus.SelectMany(static pile => pile.Cards)).ToList();
        game.deck.Cards.AddRange(rest[..10]);
        game.emptyDeck.Cards.AddRange(rest[10..]);
        manager.cards.Arrange(0.1);
        table.World.Play(1);

        var (stock, ace) = (manager.cards[game.deck.Top!].Home, manager.cards[game.Tableaus[1].Top!].Home);
        table.Drag(stock, stock);
        table.World.Play(1.5);
        Assert.True(game.deck.Count == 10 && table.Shows("Lay a card on every empty column first."));
        table.World.Input.Down(0, ace.X, ace.Y);
        table.World.Step(World.FrameTime);
        table.World.Input.Up(0, ace.X, ace.Y);
        table.World.Play(0.4);
        Assert.Equal(("Not enough cards in tableaus!", false), (game.IsGameLost, table.Shows("Not enough cards in tableaus!")));
        table.World.Play(2);
        Assert.True(table.Shows("Not enough cards in tableaus!"));
        Assert.All(game.Piles.SelectMany(static pile => pile.Cards), card => Assert.False(manager.cards[card].IsAway));
        table.World.Input.Press(Key.Escape);
        table.World.Play(0.5);
        Assert.False(table.Shows("Not enough cards in tableaus!"));
        table.Tap("Hint");
        Assert.True(table.Shows("Not enough cards in tableaus!"));
        table.Tap("Undo");
        Assert.Equal((12, 1), (game.Tableaus[0].Count, game.Tableaus[1].Count));
        Assert.False(table.Shows("Not enough cards in tableaus!"));
        Assert.Equal(1, PlayerSettings.Load<PLAYER_DATA>("SPIDER").gameLost);

        // Without the stock the same move wins, and the game is lost no longer.
        game.emptyDeck.Cards.AddRange(game.deck.Cards);
        game.deck.Cards.Clear();
        table.World.Input.Down(0, ace.X, ace.Y);
        table.World.Step(World.FrameTime);
        table.World.Input.Up(0, ace.X, ace.Y);
        table.World.Play(3);
        var stored = PlayerSettings.Load<PLAYER_DATA>("SPIDER");
        Assert.Equal((1, 0), (stored.gameWon, stored.gameLost));
        Assert.Empty(table.Errors);
    }
}
