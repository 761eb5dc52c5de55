namespace Zolo.Tests;

using System.Numerics;
using Zolo.Engine;

public class InputTests
{
    readonly World world = new();

    [Fact]
    public void A_key_is_held_until_it_is_let_go_or_the_window_is_left()
    {
        world.Open(new TestScene());
        world.Input.Press(Key.Left);
        world.Input.Press(Key.Up);
        world.Step(0.1);
        world.Step(0.1);
        Assert.True(world.Input.IsHeld(Key.Left) && !world.Input.WasPressed(Key.Left));
        world.Input.Release(Key.Left);
        world.Step(0.1);
        Assert.True(!world.Input.IsHeld(Key.Left) && world.Input.IsHeld(Key.Up));
        world.Input.ReleaseAll();
        world.Step(0.1);
        Assert.False(world.Input.IsHeld(Key.Up));
    }

    [Fact]
    public void What_stands_in_the_world_scrolls_with_the_camera_and_is_touched_where_it_is_seen()
    {
        int taps = 0;
        Node stone = new Node().Sized(40, 40);
        stone.Tapped = _ => taps++;
        var scene = new TestScene(stage => stage.Add(new WorldLayer(stage.Scene!.Camera)).Add(stone));
        world.Open(scene);
        stone.WorldPosition = new(2, 1);
        Assert.Equal(new(360 + 256, 640 - 128), stone.CanvasPosition);
        (scene.Camera.Position, scene.Camera.Zoom) = (new(2, 9), 0.5f);
        Assert.Equal(new(360, 640 + 8 * 64), stone.CanvasPosition);
        Assert.Equal(new Vector2(2, 1), stone.WorldPosition);
        var pixel = Vector2.Transform(stone.CanvasPosition, world.Screen.MatrixOf(scene.Root.Size));
        world.Input.Down(0, pixel.X, pixel.Y);
        world.Input.Up(0, pixel.X, pixel.Y);
        world.Step(0.1);
        Assert.Equal(1, taps);
    }

    /// <summary>A second's way of 1200, and how far the list then glides on.</summary>
    /// <param name="rate">pictures a second</param>
    /// <param name="reports">how often the mouse tells where it is, a second</param>
    [Theory]
    [InlineData(60, 60, 0, 300, 450), InlineData(60, 1000, 0, 300, 450), InlineData(20, 125, 0, 300, 450), InlineData(8, 125, 0, 300, 450)]
    [InlineData(240, 240, 0, 300, 450), InlineData(240, 125, 0, 300, 450), InlineData(240, 60, 0, 300, 450)]
    [InlineData(60, 60, 0.5, 0, 0)]   // held still before it is let go
    public void A_list_flies_as_fast_as_it_is_thrown(int rate, int reports, double stop, float least, float most)
    {
        ScrollView? list = null;
        world.Open(new TestScene(stage => list = stage.Add(new ScrollView(new Node().Sized(720, 9000)).Sized(720, 1280).At(360, 640))));
        world.Screen.Resize(720, 1280);
        world.Step(0.1);
        world.Input.Down(0, 300, 900);
        int told = 0;
        for (int frame = 1; frame <= rate / 4; frame++)
        {
            for (; told + 1 <= frame * reports / rate; told++) world.Input.Move(0, 300, 900 - 1200f * (told + 1) / reports);
            world.Step(1.0 / rate);
        }
        for (double passed = 0; passed < stop; passed += 0.05) world.Step(0.05);
        float thrown = list!.Offset;
        world.Input.Up(0, 300, 900 - 1200f * told / reports);
        world.Play(3);
        Assert.InRange(list.Offset - thrown, least, most);
    }

    void Press(float x, float y, float slide = 0)
    {
        world.Input.Down(0, x, y);
        world.Step(0.05);
        world.Input.Move(0, x + slide, y);
        world.Step(0.05);
        world.Input.Up(0, x + slide, y);
        world.Step(0.05);
    }

    [Theory]
    [InlineData(0.05, 0, 0)]
    [InlineData(0.5, 0, 1)]     // two clicks
    [InlineData(0.05, 80, 1)]   // another place is meant, however quickly
    public void A_double_click_plays_nothing_in_what_its_first_click_has_uncovered(double pause, float aside, int expected)
    {
        int moves = 0, counted = 0;
        Node table = new Node().Sized(720, 1280).At(360, 640), question = new Node().Sized(400, 400).At(360, 640), counter = new Node().Sized(90, 90).At(60, 60);
        table.Tapped = _ => moves++;
        counter.Tapped = _ => counted++;
        question.Tapped = _ => question.Active = false;
        world.Open(new TestScene(stage => { stage.Add(table); stage.Add(question); stage.Add(counter); }));
        world.Screen.Resize(720, 1280);
        Press(360, 640);
        world.Step(pause);
        Press(360 + aside, 640);
        Assert.Equal(expected, moves);
        Press(360 + aside, 640);   // the third is meant again
        Assert.Equal(expected + 1, moves);
        for (int i = 0; i < 5; i++) Press(60, 60);
        Assert.Equal(5, counted);
    }

    [Theory]
    [InlineData("1212", 0.15, 0.35, 0.15)]   // one double click after another
    [InlineData("1212", 0.4, 0.6, 0.4)]
    [InlineData("12111", 0.2, 0.24, 0.16, 0.2)]   // a quick player
    [InlineData("111", 0.6, 0.6)]
    [InlineData("1111", 0.52, 0.47, 0.51)]   // twice a second
    public void Whoever_clicks_on_in_one_rhythm_makes_no_double_clicks(string expected, params double[] pauses)
    {
        string heard = "";
        world.Open(new TestScene(stage => stage.Add(new Node().Sized(90, 90).At(60, 60)).Tapped = _ => heard += world.Input.IsSecondClick ? "2" : "1"));
        world.Screen.Resize(720, 1280);
        foreach (double pause in (double[])[.. pauses, 1])
        {
            world.Input.Down(0, 60, 60);
            world.Step(0.05);
            world.Input.Up(0, 60, 60);
            world.Step(pause - 0.05);
        }
        Assert.Equal(expected, heard);
    }

    [Theory]
    [InlineData(11, "2 at 358")]
    [InlineData(-11, "2 at 358")]
    [InlineData(40, "")]        // left on purpose
    public void A_click_that_slides_a_little_counts_where_it_began(float slide, string expected)
    {
        string heard = "";
        world.Open(new TestScene(stage =>
        {
            for (int i = 1; i < 4; i++)
            {
                int number = i;
                stage.Add(new Node().Sized(10, 200).At(348 + 10 * (i - 1), 640)).Tapped = pointer => heard += $"{number} at {pointer.Position.X}";
            }
        }));
        world.Screen.Resize(720, 1280);
        Press(358, 640, slide);
        Assert.Equal(expected, heard);
    }
}
