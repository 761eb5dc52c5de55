namespace Zolo.Tests;

using Connect4;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloUI;
using Zolo.Engine;

public sealed class TableTests : IDisposable
{
    GameTable table = new(ConnectFourRecord.Record("29"));

    public void Dispose() => table.Dispose();

    C4Game Game => table.World.FindOne<C4InputManager>()!.game;

    int Pieces => Game.board.GetBoard().Cast<int>().Count(cell => cell != C4Board.Empty);

    void Play(params ReadOnlySpan<int> columns)
    {
        foreach (int column in columns) table.Tap($"Column {column}");
    }

    [Fact]
    public void Two_people_play_to_a_win_and_return_to_the_menu()
    {
        var reported = new List<int>();
        SystemAnalyticsHandler.UpdateLeaderboard += (_, position) => reported.Add(position);
        table.Tap("Two players");
        table.Tap("Yellow");
        Play(1, 2, 1, 2, 1, 2);
        Assert.Equal((6, 0), (Pieces, reported.Count));
        Play(1);
        Assert.Equal([1], reported);
        table.World.Play(1.5);
        Assert.True(table.Shows("Player 1 Wins!"));
        table.Tap("Play again", 2);
        Assert.True(((ZoloUI.BoardGameScene)table.Scene).IsPlaying);   // the same way, without a question
    }

    void DoubleClick(string name)
    {
        var place = table.PlaceOf(name);
        for (int press = 0; press < 2; press++)
        {
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Play(0.08);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Play(0.38);
        }
        table.World.Play(1);
    }

    [Fact]
    public void A_double_click_on_an_answer_drops_no_piece()
    {
        table.Tap("Two players");
        DoubleClick("Red");
        Assert.Equal(0, Pieces);
        Play(1);
        table.World.Input.Press(Key.Escape);
        table.World.Play(1);
        DoubleClick("No");
        Assert.False(table.Shows("No"));
        Assert.Equal(1, Pieces);
        Play(2);
        Assert.Equal(2, Pieces);
    }

    [Fact]
    public void A_double_click_on_the_board_drops_one_piece()
    {
        table.Tap("Two players");
        table.Tap("Red");
        for (int pieces = 1; pieces <= 6; pieces++)
        {
            DoubleClick("Column 1");
            Assert.Equal(pieces, Pieces);
        }
    }

    [Fact]
    public void The_second_persons_four_is_told_as_a_loss()
    {
        table.Tap("Two players");
        table.Tap("Red");
        Play(1, 2, 1, 2, 1, 2, 3, 2);
        table.World.Play(1.5);
        Assert.Equal(C4Status.Lost, Game.status);
        Assert.True(table.Shows("Player 2 Wins!"));
    }

    [Fact]
    public void After_a_draw_no_piece_fades()
    {
        table.Tap("Two players");
        table.Tap("Red");
        foreach (char column in "010101101010232323323232454545545454666666") Play(column - '0' + 1);
        table.World.Play(1.5);
        Assert.Equal(C4Status.Draw, Game.status);
        Assert.All(table.World.FindOne<C4BoardVisual>()!.Node.Children, piece => Assert.Equal(SkiaSharp.SKColors.White, ((Image)piece).Colour));
    }

    [Fact]
    public void Taps_out_of_turn_place_nothing()
    {
        table.Tap("Play the computer");
        table.Tap("Red", 0.1);
        for (int i = 0; i < 5; i++) table.Tap("Column 4", 0.05);
        Assert.Equal(1, Pieces);
        table.World.Play(1);
        Assert.Equal((2, 0), (Pieces, Game.round));
    }

    [Theory]
    [InlineData("Column 5", 1)]     // where the finger is lifted, not where it came down
    [InlineData("Back", 0)]
    public void A_finger_may_slide_to_another_column_or_off_the_board(string end, int pieces)
    {
        table.Tap("Two players");
        table.Tap("Red");
        table.Drag("Column 2", end);
        Assert.Equal(pieces, Pieces);
        if (pieces > 0) Assert.Equal(0, Game.board.GetBoard()[5, 4]);
    }

    [Fact]
    public void A_full_column_is_refused_and_the_same_person_chooses_again()
    {
        table.Tap("Two players");
        table.Tap("Red");
        Play(1, 1, 1, 1, 1, 1, 1);
        Assert.Equal((6, 0), (Pieces, Game.round));
        Play(2);
        Assert.Equal((7, 1), (Pieces, Game.round));
    }

    [Fact]
    public void A_restart_from_the_settings_goes_on_with_the_same_players_and_colours_once()
    {
        table.Tap("Play the computer");
        table.Tap("Yellow");
        Play(4);
        table.Tap("Settings");
        table.Tap("Restart");
        table.Tap("Yes", 2);
        Assert.Equal((0, true, false), (Pieces, Game.pvcom, table.Shows("Play the computer")));
        Assert.Same(C4Side.Yellow, table.World.FindOne<C4InputManager>()!.sides[0]);

        table.Tap("Back");
        table.Tap("Yes", 2);
        Assert.True(table.Shows("Play the computer"));
        table.Tap("Back", 2);
        Assert.Null(GameManager.Instance!.CurrentGame);
    }

    [Fact]
    public void The_back_key_takes_back_one_answer_at_a_time()
    {
        table.Tap("Two players");
        Assert.True(table.Shows("Choose your colour"));
        table.World.Input.Press(Key.Escape);
        table.World.Play(1);
        Assert.Equal((true, false), (table.Shows("Two players"), table.Shows("Choose your colour")));
        table.Tap("Play the computer");
        table.Tap("Red");
        Assert.True(Game.pvcom);
    }

    [Fact]
    public void Without_menus_a_match_follows_another_and_back_leads_to_the_lobby()
    {
        table.Dispose();
        table = new(ConnectFourRecord.Record("29"), template: AppTemplateType.ZOLO_LITE);
        Assert.Equal((true, false), (Game.pvcom, table.Shows("Play the computer")));
        Play(4);
        BoardGameGameOver.Instance!.PlayAgain();
        table.World.Play(2);
        Assert.Equal((true, 0), (Game.pvcom, Pieces));
        table.Tap("Back");
        table.Tap("Yes", 2);
        Assert.Null(GameManager.Instance!.CurrentGame);
    }

    [Fact]
    public void A_window_that_turns_breaks_off_the_touch_and_the_match_goes_on()
    {
        table.Tap("Two players");
        table.Tap("Red");
        Play(4);
        var world = table.World;
        world.Input.Down(0, 360, 640);
        world.Play(0.2);
        world.Screen.Resize(1920, 1080);
        world.Input.Up(0, 360, 640);
        world.Play(1);
        Assert.Equal((1, 1), (Pieces, Game.round));

        world.Screen.Resize(1280, 720);
        Play(4);
        Assert.Equal(2, Pieces);
        table.Tap("Settings");
        Assert.Equal(table.Scene.Root.Size, world.Persistent.Root.Size);   // dialogs fill the window as the board does
    }
}
