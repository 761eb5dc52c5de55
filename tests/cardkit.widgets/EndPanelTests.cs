namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

public class EndPanelTests
{
    int visits, backs;
    EndPanel end = null!;

    GameTable Open(bool holds = false, double settles = 0) => Sketch.Open(stage =>
    {
        visits++;
        stage.Add(new RoundButton("back", () => backs++)).At(62, 56);
        stage.Add(new Button("Board") { Clicked = () => backs++ }).Sized(600, 600).At(360, 640);
        var paper = new Standings([new("You", "7") { IsOwn = true }, new("Olive", "3")]);
        end = stage.Add(new EndPanel { CanViewBoard = true, HoldsGame = holds, SettlesIn = settles, Paper = paper });
    });

    [Fact]
    public void Only_a_button_goes_on()
    {
        using var table = Open();
        end.Show(Ending.Won);
        table.World.Play(1);
        Assert.True(table.Shows("You Win!") && table.Shows("Olive"));
        table.Tap("back");
        table.Drag(new Vector2(360, 200), new Vector2(360, 1100));
        table.Drag(new Vector2(20, 640), new Vector2(20, 640));
        table.Drag(end.Paper!.CanvasCentre, end.Paper.CanvasCentre);
        Assert.Equal((1, 0, true), (visits, backs, end.IsOpen));
        table.Tap("Play again", 3);
        Assert.Equal(2, visits);
    }

    [Fact]
    public void The_board_is_shown_and_then_the_result_again()
    {
        using var table = Open();
        end.Show(Ending.Lost);
        table.World.Play(1);
        table.Tap("View board");
        Assert.False(table.Shows("You Lose!") || table.Shows("Play again"));
        table.Tap("View board");   // the button keeps its name
        Assert.True(table.Shows("You Lose!") && table.Shows("Play again"));

        foreach (var key in (Key[])[Key.Enter, Key.Space, Key.Escape])
        {
            table.Tap("View board");
            table.World.Input.Press(key);
            table.World.Play(0.5);
            Assert.True(table.Shows("You Lose!"), key.ToString());
        }
        Assert.Equal((1, 0), (visits, backs));
    }

    [Fact]
    public void Where_the_game_is_held_a_touch_of_its_board_brings_the_result_back()
    {
        using var table = Open(holds: true);
        end.Show(Ending.Lost);
        table.World.Play(1);
        table.Tap("View board");
        Assert.False(table.Shows("You Lose!"));
        table.Drag(new Vector2(360, 640), new Vector2(360, 640));
        Assert.True(table.Shows("You Lose!"));
        Assert.Equal(0, backs);
    }

    [Fact]
    public void Who_still_rolls_sees_how_it_ended()
    {
        using var table = Open(settles: 1);
        end.Show(Ending.Lost);
        table.World.Play(0.5);
        foreach (var place in (Vector2[])[end.Main.CanvasCentre, end.Other.CanvasCentre])
        {
            table.World.Input.Down(0, place.X, place.Y);
            table.World.Input.Up(0, place.X, place.Y);
            table.World.Play(0.1);
        }
        table.World.Input.Press(Key.Space);
        table.World.Input.Press(Key.Escape);
        table.World.Play(2);
        Assert.Equal((1, 0, true), (visits, backs, end.IsOpen));
        table.World.Input.Release(Key.Escape);
        table.World.Input.Press(Key.Escape);
        table.World.Play(0.1);
        Assert.Equal(1, backs);
        table.Tap("Play again", 3);
        Assert.Equal(2, visits);
    }

    [Fact]
    public void A_result_that_comes_again_rests_anew()
    {
        using var table = Open(settles: 1);
        end.Show(Ending.Lost);
        table.World.Play(0.7);
        end.Hide();
        end.Show(Ending.Won);
        table.World.Play(0.5);
        Assert.False(end.Main.TakesInput);
        table.World.Play(1);
        Assert.Equal((true, 1), (end.Main.TakesInput, end.Main.Opacity));
    }

    [Theory]
    [InlineData(true, 806, 1248)]
    [InlineData(false, 360, 920)]
    public void In_a_wide_window_it_stands_beside_a_board(bool isBeside, float left, float right)
    {
        var world = new World();
        var panel = new EndPanel { StandsBeside = isBeside,
            Paper = new Standings([.. Enumerable.Range(1, 6).Select(static seat => new Ranked("Seat " + seat, "" + seat))]) };
        var stage = new Node("Stage").Sized(1280, 720);
        stage.Add(panel);
        panel.Show(Ending.Drawn);
        var window = panel.GetBelow<DialogFrame>()!;
        float half = window.Width * window.Scale.X / 2;
        Assert.InRange(window.X - half, left - 1, right);
        Assert.InRange(window.X + half, left, right + 1);
        Assert.InRange(window.Y, window.Height * window.Scale.Y / 2, 720 - window.Height * window.Scale.Y / 2);
        Assert.Equal(!isBeside, panel.GetBelow<Dim>()!.Active);
    }

    [Fact]
    public void A_button_that_comes_later_has_its_room_though_the_window_turns_meanwhile()
    {
        var world = new World();
        var stage = new Node("Stage").Sized(720, 1280);
        var panel = stage.Add(new EndPanel { Paper = new Standings([new("You", "7"), new("Olive", "3")]) });
        panel.ShowBetween("Scores");
        panel.Main.Active = false;
        stage.Size = new(1280, 720);
        panel.Main.Active = true;
        Assert.True(panel.Main.Y - panel.Main.Height / 2 > panel.Paper!.Y + panel.Paper.Height / 2);
    }

    [Fact]
    public void A_long_story_stays_inside()
    {
        using var table = Open();
        string story = string.Join(' ', Enumerable.Repeat("laid off", 8));
        foreach (string told in (string[])["Done", story, "Done"])
        {
            end.Show(Ending.Lost, told);
            table.World.Play(1);
            var label = end.GetBelow<DialogFrame>()!.Children.OfType<Label>().Single(label => label.Text == told);
            Assert.True(label.IsWhole, told);
            Assert.Equal(told == story, label.Layout.Lines > 1);
        }
    }
}
