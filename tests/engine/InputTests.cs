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
}
