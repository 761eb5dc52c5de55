namespace Zolo.Match3.Tests;

using System.Numerics;
using global::Match3;
using FENNIK_KIT;
using Zolo.CardLines;
using Zolo.Engine;
using ZoloKit.Analytics;

public class TableTests
{
    static GameTable Open(int seed, string? folder = null)
    {
        M3Console.debugEnabled = false;
        var table = new GameTable(Match3Record.Record("18"), seed, folder: folder);
        table.World.Screen.Resize(1280, 720);
        return table;
    }

    static M3Player Player(int seat) => M3gameManager.instance!.players[seat];

    static void Wait(GameTable table, Func<bool> done, double most = 60)
    {
        for (double waited = 0; !done(); waited += 0.1)
        {
            Assert.True(waited < most, "Nothing happens any more.");
            table.World.Play(0.1);
        }
    }

    static Vector2 PlaceOf(M3_CELLS cell) => M3Table.instance!.GetFrame(cell).CanvasPosition;

    /// <summary>Opens a game in which the player's turn has begun.</summary>
    static GameTable Begin(int seed)
    {
        var table = Open(seed);
        table.Tap("Play");
        Wait(table, () => Player(0).isPlayable);
        table.World.Play(0.3);
        return table;
    }

    [Fact]
    public void A_whole_game_ends_once_and_keeps_the_highest_score()
    {
        using var table = Begin(3);
        var score = table.Scene.Root.GetBelow<ScoreCard>()!;
        while (!score.IsOpen)
        {
            if (Player(0).isPlayable)
            {
                table.World.Play(0.3);
                Assert.DoesNotContain(table.Scene.Root.GetAllBelow<GoldWords>(), static words => words.Opacity > 0);   // the hand may lie under them
                var (held, cell) = M3Table.instance!.Game.Choose(Player(0).Seat)!.Value;
                table.Drag(Player(0).playerPool.Cards.Find(card => card.Held == held).View.CanvasPosition, PlaceOf(cell));
            }
            Wait(table, () => score.IsOpen || Player(0).isPlayable, 200);
        }
        var seats = M3Table.instance!.Game.Seats;
        Assert.Equal(seats.Select(static seat => seat.Score), new[] { Player(0).View.Score, Player(1).View.Score });
        Assert.Equal(seats.Max(static seat => seat.Score), PlayerSettings.Load<BOOTUP_DATA>("MATCH3").highScore);
        Assert.Single(SystemAnalyticsHandler.GamesCompleted);
        M3BootUpUtility.SaveHighScore(1);
        Assert.Equal(seats.Max(static seat => seat.Score), PlayerSettings.Load<BOOTUP_DATA>("MATCH3").highScore);
        Assert.Empty(table.Errors);
        table.Tap("Play again", 5);
        Assert.NotSame(seats, M3Table.instance!.Game.Seats);
    }

    [Fact]
    public void Equal_scores_are_a_draw()
    {
        using var table = Open(1);
        table.Tap("Play");   // nobody has laid a card yet
        M3UIManager.instance!.ShowScoreCard([Player(1), Player(0)]);
        table.World.Play(1);
        Assert.True(table.Shows("Draw!"));
    }

    [Fact]
    public void The_rules_come_once_and_every_way_out_begins_the_game()
    {
        string folder = TestFolder.New();
        using (var first = Open(1, folder)) Assert.True(first.Shows("Play"));   // closed in the middle of the rules
        using (var second = Open(1, folder))
        {
            Assert.False(second.Shows("Play"));
            Assert.NotNull(M3Table.instance!.Game);
        }
        using var other = Open(1);
        other.World.Input.Press(Key.Escape);
        Wait(other, static () => M3Table.instance!.Game is not null);
        other.World.Play(1);
        var game = M3Table.instance!.Game;
        other.Tap("Settings");
        other.Tap("Rules");
        other.Tap("Close rules", 3);
        Assert.Same(game, M3Table.instance!.Game);
    }

    [Fact]
    public void Only_a_free_cell_takes_a_card()
    {
        using var table = Begin(5);
        var (held, card) = Player(0).playerPool.Cards[0];
        var home = card.CanvasPosition;
        foreach (var place in (Vector2[])[PlaceOf(new(2, 2)), new(1200, 600)])
        {
            table.Drag(home, place);
            Assert.Equal((home, true), (card.CanvasPosition, Player(0).isPlayable));
        }
        var game = M3Table.instance!.Game;
        table.Drag(home, PlaceOf(new(6, 0)));   // beside no other
        Assert.Equal((held.Card, false, 4), (game.Table.CardAt(new(6, 0)), Player(0).isPlayable, Player(0).playerPool.Cards.Count));

        Wait(table, static () => Player(1).isPlayable);
        int closed = game.Table.CloseCells.Count;
        var other = Player(0).playerPool.Cards[0].View;
        home = other.CanvasPosition;
        table.Drag(home, PlaceOf(new(6, 4)));
        Assert.Equal((home, closed), (other.CanvasPosition, game.Table.CloseCells.Count));
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Words_stand_whole_at_their_line_after_the_window_has_turned()
    {
        using var table = Begin(3);
        var (held, cell) = M3Table.instance!.Game.Choose(Player(0).Seat)!.Value;
        table.Drag(Player(0).playerPool.Cards.Find(card => card.Held == held).View.CanvasPosition, PlaceOf(cell));
        table.World.Play(1);
        table.World.Screen.Resize(720, 1280);
        table.World.Play(0.5);
        var words = Assert.Single(table.Scene.Root.GetAllBelow<GoldWords>());
        Assert.InRange(words.CanvasPosition.X, words.Width / 2, 720 - words.Width / 2);
        Assert.InRange(Math.Abs(words.CanvasPosition.Y - PlaceOf(cell).Y), 0, 400);
    }

    [Fact]
    public void Two_clicks_play_a_card_and_back_leaves()
    {
        using var table = Begin(5);
        var (held, card) = Player(0).playerPool.Cards[2];
        var game = M3Table.instance!.Game;
        int closed = game.Table.CloseCells.Count;
        void Click(Vector2 place) => table.Drag(place, place);
        Click(PlaceOf(new(5, 0)));   // no card is chosen yet
        Click(card.CanvasPosition);
        Click(PlaceOf(new(2, 2)));   // taken
        Assert.Equal((closed, true), (game.Table.CloseCells.Count, Player(0).isPlayable));
        Click(PlaceOf(new(6, 0)));
        Assert.Equal((held.Card, null), (game.Table.CardAt(new(6, 0)), card.Glow));
        table.Tap("Back");
        table.Tap("Yes", 2);
        Assert.Null(ZoloKit.GameManagementSystem.GameManager.Instance!.CurrentGame);
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData(2, 2)]   // taken already
    [InlineData(6, 0)]   // free, beside no other
    [InlineData(9, 0)]
    public void When_time_runs_out_a_card_over_the_table_is_played_where_a_cell_glows(int row, int column)
    {
        using var table = Begin(6);
        var (held, card) = Player(0).playerPool.Cards[1];
        bool isOverTable = row < M3Globals.MAX_ROWS_IN_TABLE;
        var (home, place) = (card.CanvasPosition, isOverTable ? PlaceOf(new(row, column)) : new Vector2(1150, 600));
        table.World.Input.Down(0, home.X, home.Y);
        for (int i = 1; i <= 5; i++)
        {
            table.World.Play(0.05);
            table.World.Input.Move(0, place.X + i, place.Y);
        }
        Wait(table, static () => !Player(0).isPlayable, 31);
        table.World.Play(0.7);
        table.World.Input.Up(0, place.X, place.Y);
        var game = M3Table.instance!.Game;
        Assert.Equal(isOverTable, game.Table.CloseCells.Exists(cell => game.Table.CardAt(cell) == held.Card));
        if (row == 6) Assert.Equal(held.Card, game.Table.CardAt(new(row, column)));
        Assert.Equal(4, Player(0).playerPool.Cards.Count);
        if (!isOverTable) Assert.Equal(home, card.CanvasPosition);
        Wait(table, static () => Player(1).isPlayable);
        Assert.Empty(table.Errors);
    }
}
