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

    [Fact]
    public void A_won_level_is_followed_by_the_next_and_a_lost_one_by_itself_and_only_the_first_outcome_counts()
    {
        Log.Echo = false;
        var world = new World();
        var frame = new LevelFrame();
        world.Open(new Game(frame));
        var course = new LevelCourse(frame, "course", count: 2) { GoOn = static () => { } };
        List<(int, string)> played = [];
        foreach (bool wins in (bool[])[true, false, true, true])
        {
            played.Add((course.Begin(), frame.Caption));
            if (wins) course.Won();
            else course.Lost();
            course.Won();
            world.Play(1.2);
            Assert.Equal(wins ? "Next" : "Retry", frame.EndPanel.ButtonText.Text);
        }
        Assert.Equal([(0, "Level 1"), (1, "Level 2"), (1, "Level 2"), (0, "Level 1")], played);

        // Kept before anything is shown; a number from elsewhere opens no level that isn't there.
        Assert.Equal(1, new LevelCourse(frame, "course", count: 2).Next);
        Preferences.SetInt("course", 7);
        Assert.Equal(0, course.Next);
    }
}
