namespace Zolo.Klondike.Tests;

using System.Numerics;
using ClassicSolitaire;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Patience;
using Zolo.Tests;
using ZoloKit.AdsSystem;

/// <summary>The table, worked by a mouse.</summary>
public sealed class TableTests : IDisposable
{
    static readonly int seed = Bot.WinningSeed();

    readonly GameTable table;

    public TableTests()
    {
        var pack = Deal.GetRedNBlack52RandCheckerCards(new Random(seed), randomSwapping: true);
        table = new(new ZoloKit.GameManagementSystem.Game
        {
            Id = "15", GameSceneOrientation = Orientation.Landscape,
            GameScenes = [new ZoloKit.GameManagementSystem.SceneReference("klondike_game_scene", () => new KlondikeScene { Pack = pack })],
        });
        table.World.Screen.Resize(1280, 720);
        table.World.Play(1);
    }

    public void Dispose() => table.Dispose();

    CSGameManager Manager => table.Scene.Root.GetBelow<CSGameManager>()!;
    ClassicSolitaire.Klondike Game => Manager.game;
    string Picture => string.Join('\n', Game.Piles);
    PLAYER_DATA Stored => PlayerSettings.Load<PLAYER_DATA>("KESTRAVINO");

    /// <summary>A part of the card that no other covers.</summary>
    Vector2 PlaceOf(Pile pile, int place) => Manager.cards[pile.Cards[place]].Home + new Vector2(0, -66);

    void Press(Vector2 place, double thenSeconds = 0)
    {
        table.World.Input.Down(0, place.X, place.Y);
        table.World.Step(World.FrameTime);
        table.World.Input.Up(0, place.X, place.Y);
        table.World.Step(World.FrameTime);
        table.World.Play(thenSeconds);
    }

    void AssertAllAtHome()
    {
        var cards = Game.Piles.SelectMany(static pile => pile.Cards.Select((card, place) => (card, pile.IsOpen(place)))).ToList();
        Assert.Equal(52, cards.Count);
        Assert.All(cards, one =>
        {
            var view = Manager.cards[one.card];
            Assert.Equal((view.Home, false, one.Item2, 0f, Vector2.One), (view.Position, view.IsAway, !view.Flipped, view.Rotation, view.Scale));
        });
        Assert.All(Game.Piles, pile => Assert.True(pile.Top is null || Manager.cards[pile.Top].IsActive));
    }

    [Fact]
    public void A_game_is_won_by_mouse_and_booked_once()
    {
        Assert.Equal((1, 0), (Stored.gamePlayed, Stored.gameWon));
        for (int i = 0; i < 250 && !Game.CanFinish; i++)
        {
            if (Bot.Choose(Game) is { } move)
            {
                var to = move.To.Top is { } top ? Manager.cards[top].Home : table.Scene.Root.Find(move.To.Name)!.CanvasPosition;
                table.Drag(PlaceOf(move.From, move.Place), to + new Vector2(10, -60));
            }
            else if (Game.deck.Count > 0) Press(PlaceOf(Game.deck, Game.deck.Count - 1), 0.3);
            else
            {
                table.Tap("Turn over", 0.5);
                AssertAllAtHome();
                table.Tap("Undo", 0.5);
                AssertAllAtHome();
                table.Tap("Turn over", 0.5);
            }
        }
        AssertAllAtHome();
        int moves = Game.moveValue;
        table.Tap("Finish", 5);
        Assert.True(Game.IsGameWin && table.Shows("You Win!") && !Manager.UndoButton!.Enabled);
        // A pulled plug now finds the win in the file.
        Assert.Equal((1, 1, 0, Game.GetScoreValue, moves), (Stored.gamePlayed, Stored.gameWon, Stored.gameLost, Stored.highScore, Stored.lowestMovesTaken));
        Assert.InRange(Stored.leastTimeTaken, 10, 1000);
        table.World.Play(5);
        Assert.Equal(1, Stored.gameWon);
        table.Tap("Play again", 12);
        Assert.Equal((2, 1), (Stored.gamePlayed, Stored.gameWon));
        Assert.True(Manager.isPlayable && table.World.Input.OneFingerOnly);
    }

    [Theory]
    [InlineData("let go over nothing")]
    [InlineData("another window")]
    [InlineData("a question")]
    [InlineData("an advertisement")]
    [InlineData("a turned window")]
    public void Held_cards_come_home_whatever_ends_the_drag(string how)
    {
        string deal = Picture;
        Press(PlaceOf(Game.deck, Game.deck.Count - 1));   // its card still flies when the other is lifted
        string drawn = Picture;
        var column = Game.LowerSlots[6];
        Vector2 start = PlaceOf(column, column.Count - 1), away = new(600, 600);
        var input = table.World.Input;
        input.Down(0, start.X, start.Y);
        for (int i = 1; i <= 10; i++)
        {
            var place = Vector2.Lerp(start, away, i / 10f);
            input.Move(0, place.X, place.Y);
            table.World.Step(World.FrameTime);
        }
        Assert.True(Manager.cards.IsHolding);
        Assert.Equal(drawn, Picture);
        if (how == "another window") input.Cancel(0);
        if (how == "a turned window") table.World.Screen.Resize(900, 1200);
        if (how == "a question") input.Press(Key.Escape);
        if (how == "an advertisement" && AdManager.Instance!.LoadRewardedAd()) AdManager.Instance.ShowRewardedAd(null, null);
        table.World.Play(0.5);
        Assert.Equal(how is "a question" or "an advertisement", table.Scene.Suspended);
        Assert.Equal(how is "let go over nothing", Manager.cards.IsHolding);
        input.Up(0, away.X, away.Y);
        ConfirmationPanel.instance!.HideConfirmationPanel();
        table.World.Play(8);
        table.World.Screen.Resize(1280, 720);
        table.World.Play(0.5);
        Assert.False(Manager.cards.IsHolding);
        Assert.Equal(drawn, Picture);
        AssertAllAtHome();
        table.Tap("Undo");
        Assert.Equal(deal, Picture);
        AssertAllAtHome();
    }

    [Fact]
    public void In_a_window_turned_beneath_a_panel_the_cards_lie_in_their_places()
    {
        Press(PlaceOf(Game.deck, Game.deck.Count - 1));   // one still flies
        table.Tap("Rules");
        table.World.Screen.Resize(900, 1200);
        table.World.Play(0.1);
        Assert.True(table.Scene.Suspended);
        AssertAllAtHome();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(130)]   // there the drawn cards fly through under the mouse
    public void Nothing_waits_for_a_card_that_flies(float down)
    {
        List<string> pictures = [Picture];
        for (int i = 0; i < 8; i++)
        {
            Press(PlaceOf(Game.deck, Game.deck.Count - 1) + new Vector2(0, down));
            Assert.Equal(23 - i, Game.deck.Count);
            pictures.Add(Picture);
        }
        for (int i = 7; i >= 0; i--)
        {
            table.Tap("Undo", 0.02);
            Assert.Equal(pictures[i], Picture);
        }
        table.World.Play(0.5);
        AssertAllAtHome();
    }

    [Fact]
    public void A_hint_notices_a_lost_game_and_books_it_once()
    {
        while (Game.ExecuteUndo()) { }
        var red = Game.Piles.SelectMany(static pile => pile.Cards)
            .Where(static card => card.CardType is CardType.HEART or CardType.DIAMOND && card.Value is > 2 and < 13).Take(7).ToList();
        foreach (var pile in Game.Piles) (pile.Hidden, _) = (0, pile.Cards.RemoveAll(static _ => true));
        for (int i = 0; i < 7; i++) Game.LowerSlots[i].Cards.Add(red[i]);
        foreach (bool isClosed in (bool[])[true, false])
        {
            table.Tap("Hint");
            Assert.True(table.Shows("No more moves!"));
            if (isClosed) table.World.Input.Press(Key.Escape);
            else table.Tap("Undo");
            table.World.Play(0.5);
            Assert.False(table.Shows("No more moves!"));
        }
        Assert.Equal((1, 0), (Stored.gameLost, Stored.gameWon));
        Assert.True(Manager.isPlayable);
    }

    [Fact]
    public void A_double_click_moves_one_card_and_pays_for_one_hint()
    {
        while (Bot.Choose(Game) is not { Place: var place, From: var from } || place != from.Count - 1) Press(PlaceOf(Game.deck, Game.deck.Count - 1), 0.4);
        var pile = Bot.Choose(Game)!.Value.From;
        var spot = PlaceOf(pile, pile.Count - 1);
        Press(spot, 0.4);
        string moved = Picture;
        Press(spot + new Vector2(2, 1));
        Assert.Equal(moved, Picture);

        float before = Manager.Counters.GetTime();
        table.Tap("Hint", 0.2);
        table.Tap("Hint", 0.2);
        Assert.InRange(Manager.Counters.GetTime() - before, 10, 12);   // one hint costs ten seconds
    }

    [Fact]
    public void Who_clicks_a_column_away_in_one_rhythm_means_every_click_but_the_second()
    {
        var (cards, column, ace) = (Game.Piles.SelectMany(static pile => pile.Cards).ToList(), Game.LowerSlots[3], Game.UpperSlots[0]);
        foreach (var pile in Game.Piles) (pile.Hidden, _) = (0, pile.Cards.RemoveAll(static _ => true));
        foreach (var card in cards.OrderByDescending(static card => card.Value))
            (card is not { CardType: CardType.HEART, Value: < 6 or 14 } ? Game.deck : card.Value == 14 ? ace : column).Cards.Add(card);
        Manager.cards.Arrange(0);
        var spot = PlaceOf(column, column.Count - 1);
        for (int i = 0; i < 5; i++) Press(spot, 0.2);
        Assert.Empty(column.Cards);
    }

    [Fact]
    public void A_double_click_on_the_last_card_of_the_stock_does_not_turn_the_waste_over()
    {
        var spot = PlaceOf(Game.deck, 0);
        while (Game.deck.Count > 1) Press(spot, 0.6);
        Press(spot, 0.3);
        Press(spot, 0.6);
        Assert.Empty(Game.deck.Cards);
        Press(spot, 0.3);
        Press(spot, 0.6);   // whoever turns it over draws at once
        Assert.Single(Game.emptyDeck.Cards);
    }
}
