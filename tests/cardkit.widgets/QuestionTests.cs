namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.UI;

public sealed class QuestionTests
{
    [Fact]
    public void A_question_leaves_with_the_scene_that_asked_it()
    {
        using var table = Sketch.Open(static _ => { });
        int answers = 0;
        var panel = ConfirmationPanel.instance!;
        panel.ShowConfirmationPanel("Delete the saved match?", () => answers++, () => answers++);
        table.World.Play(0.5);
        Assert.True(panel.IsOpen);
        table.World.Close(table.World.Scenes.First(scene => scene != table.World.Persistent));
        table.World.Step(World.FrameTime);
        table.World.Find("Yes")!.Get<Button>()!.Click();
        Assert.Equal((false, 0), (panel.IsOpen, answers));
    }

    [Fact]
    public void A_panel_over_all_scenes_hears_no_key_once_its_own_has_gone()
    {
        int closed = 0;
        PanelMotion motion = null!;
        using var table = Sketch.Open(stage =>
        {
            var panel = stage.Add(new Node("Rules"));
            motion = new(panel) { HoldsGame = true, Back = () => motion.Close(), Closed = () => closed++ };
        });
        motion.Open();
        table.World.Play(0.5);
        table.World.Close(table.World.Scenes.First(scene => scene != table.World.Persistent));
        table.World.Input.Press(Key.Escape);
        table.World.Step(World.FrameTime);
        Assert.Equal(0, closed);
    }
}
