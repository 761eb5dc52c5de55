namespace Zolo.Tests;

using Zolo.Engine;
using Zolo.LevelGames;

public class FrameTests
{
    sealed class Game(LevelFrame frame) : Scene
    {
        protected override void Build(Stage stage) => stage.Add(frame);
    }

    [Fact]
    public void Levels_follow_each_other_in_one_scene_each_with_a_late_button_that_works_once()
    {
        var world = new World();
        var frame = new LevelFrame();
        world.Open(new Game(frame));
        int level = 0;
        for (int expected = 1; expected <= 2; expected++)
        {
            frame.End(new(expected == 1, "Over", "On", () => frame.Turn(() => level++)));
            world.Play(1.5);
            frame.EndPanel.Click();               // too early
            world.Play(0.2);
            for (int i = 0; i < 3; i++) frame.EndPanel.Click();
            world.Play(1);
            Assert.Equal((expected, false, false), (level, frame.EndPanel.Active, frame.Curtain.Active));
        }
    }
}
