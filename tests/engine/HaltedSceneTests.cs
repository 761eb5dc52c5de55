namespace Zolo.Tests;

using Zolo.Engine;

public sealed class HaltedSceneTests
{
    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void A_press_that_began_before_the_halt_does_nothing_after_it(bool halted, int expected)
    {
        int clicks = 0;
        var world = new World();
        var scene = world.Open(new TestScene(stage => stage.Add(new Button { Clicked = () => clicks++ }).Sized(200, 200).At(360, 640)));
        world.Step(World.FrameTime);
        world.Input.Down(0, 360, 640);
        world.Step(World.FrameTime);
        if (halted) scene.Hold();
        world.Input.Up(0, 360, 640);
        world.Step(World.FrameTime);
        Assert.Equal(expected, clicks);
    }
}
