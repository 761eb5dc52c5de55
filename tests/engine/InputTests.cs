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
}
