namespace Zolo.Tests;

using System.Numerics;
using CandyMatch;
using Zolo.Engine;
using Hub = ZoloKit.GameManagementSystem.GameManager;

public class TableTests
{
    [Fact]
    public void A_level_is_won_with_the_mouse_and_stays_won()
    {
        using var folder = new TestFolder();
        using (var table = new GameTable(CandyRecord.Record("32"), folder: folder.Path))
        {
            table.Tap("Level 1");
            table.Tap("Play", 4);
            var player = new LevelPlayer(table);
            while (player.Board.GameState == GameStateType.MOVE) player.Swap();
            table.World.Play(4);
            Assert.True(player.Board.GameManager.IsTargetDone);
            // The map comes with the next level's page open.
            table.Tap("Next", 3);
            table.Tap("Play", 4);
            Assert.Equal(1, new LevelPlayer(table).Board.GameManager.CurrentLevel);
            Assert.Empty(table.Errors);
        }
        SafeFile.Finish();
        using var again = new GameTable(CandyRecord.Record("32"), folder: folder.Path);
        again.Tap("Level 2");
        again.Tap("Play", 4);
        Assert.Equal(1, new LevelPlayer(again).Board.GameManager.CurrentLevel);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_during_the_bonus_keeps_the_stars_that_it_brings(bool closesWindow)
    {
        using var table = new GameTable(CandyRecord.Record("32"), seed: 4);
        table.Tap("Level 1");
        table.Tap("Play", 4);
        var player = new LevelPlayer(table);
        for (int i = 0; i < 3000 && !player.Board.IsBonusCandy; i++)
            if (player.Board.GameState == GameStateType.MOVE) player.Swap(waits: false);
            else table.World.Play(0.1);
        int kept = Save.GetData("candy_level_0", -1);
        if (closesWindow) table.World.Quit();
        else
        {
            table.Tap("back");
            table.Tap("Yes", 3);
        }
        Assert.InRange(Save.GetData("candy_level_0", -1), kept + 1, 3);
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Restart_in_the_settings_begins_the_level_again()
    {
        using var table = new GameTable(CandyRecord.Record("32"));
        table.Tap("Level 1");
        table.Tap("Play", 4);
        new LevelPlayer(table).Swap();
        table.Tap("gear");
        table.Tap("Restart", 5);
        var flow = new LevelPlayer(table).Board.GameManager;
        Assert.Equal(flow.LevelManager.TotalMoveOrTime, flow.MoveCounter);
    }

    [Fact]
    public void A_chosen_booster_can_be_put_back_and_is_lost_by_no_way_out()
    {
        using var table = new GameTable(CandyRecord.Record("32"), prepare: static () => Save.SetData("candy_last_level", 20));
        table.Tap("Level 21");
        table.Tap("Play", 4);
        var board = new LevelPlayer(table).Board;
        foreach (string booster in (string[])["Lollipop", "Switch"])
            foreach (var putBack in (Action[])[() => table.World.Input.Press(Key.Escape), () => table.Tap("Put back"),
                () => table.Tap(booster == "Switch" ? "Your next swap costs no move" : "Tap a sweet to smash it")])
            {
                table.Tap(booster);
                Assert.Equal(2, Save.GetData(booster.ToUpperInvariant(), 3));
                putBack();
                table.World.Play(0.5);
                Assert.Equal((3, BoosterType.NONE, true), (Save.GetData(booster.ToUpperInvariant(), 3), board.TBooster, board.GameManager.IsDecreaseMove));
            }
        table.Tap("Lollipop");
        table.Tap("back");
        table.Tap("Yes", 3);
        Assert.Equal(3, Save.GetData("LOLLIPOP", 3));
        table.Tap("Level 21");
        table.Tap("Play", 4);
        // While it works it can't be put back: the key asks what it asks without a booster.
        board = new LevelPlayer(table).Board;
        table.Tap("Lollipop");
        board.MakeBoosterCandy(board.GetCandy(4, 4)!);
        table.Scene.Root.GetAllBelow<BoardView>().Single().Moved();
        table.World.Input.Press(Key.Escape);
        table.World.Play(0.5);
        table.Tap("No", 3);
        Assert.Equal(2, Save.GetData("LOLLIPOP", 3));
        table.Tap("Lollipop");
        Hub.Instance!.CloseGame();
        table.World.Play(3);
        Assert.Equal(2, Save.GetData("LOLLIPOP", 3));

        using var closed = new GameTable(CandyRecord.Record("32"), prepare: static () => Save.SetData("candy_last_level", 20));
        closed.Tap("Level 21");
        closed.Tap("Play", 4);
        closed.Tap("Lollipop");
        closed.World.Quit();
        Assert.Equal(3, Save.GetData("LOLLIPOP", 3));
    }

    static CandyMatchData Save => new(CandyMatchData.SessionDataLocation);

    [Fact]
    public void Two_clicks_swap_two_neighbours()
    {
        using var table = new GameTable(CandyRecord.Record("32"));
        table.Tap("Level 1");
        table.Tap("Play", 4);
        var player = new LevelPlayer(table);
        int moves = player.Board.GameManager.MoveCounter;
        player.Swap(byClicks: true);
        Assert.Equal(moves - 1, player.Board.GameManager.MoveCounter);
    }

    [Fact]
    public void Who_swipes_as_soon_as_the_sweets_lie_still_is_heard()
    {
        using var table = new GameTable(CandyRecord.Record("32"));
        table.Tap("Level 1");
        table.Tap("Play", 4);
        var player = new LevelPlayer(table);
        int moves = player.Board.GameManager.MoveCounter;
        player.Swap(waits: false);
        while (!player.Board.IsAtRest) table.World.Play(0.02);
        player.Swap();
        Assert.Equal(moves - 2, player.Board.GameManager.MoveCounter);
    }
}

/// <summary>Plays the level that is shown, with a finger on the board.</summary>
sealed class LevelPlayer(GameTable table)
{
    readonly Bot bot = new(isGreedy: true, seed: 1);
    readonly BoardView view = table.Scene.Root.GetAllBelow<BoardView>().Single();

    public CandyMatch.Board Board => view.Board;

    /// <summary>Makes a good swap, and waits until the board rests.</summary>
    public void Swap(bool byClicks = false, bool waits = true)
    {
        var swap = bot.Choose(Board.GameManager);
        Vector2 from = PixelOf(swap.Candy), to = PixelOf(swap.Other);
        if (byClicks) table.Drag(from, from);
        table.Drag(byClicks ? to : from, to);
        for (int i = 0; waits && i < 300 && (Board.IsBusy || Board.GameState == GameStateType.WAIT); i++) table.World.Play(0.1);
    }

    Vector2 PixelOf(Candy candy) => Vector2.Transform(view.ToCanvas(view.PlaceOf(candy.column, candy.row)), table.World.Screen.MatrixOf(table.Scene.Root.Size));
}
