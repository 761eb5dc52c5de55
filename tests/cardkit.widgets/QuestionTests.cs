namespace Zolo.Tests;

using Zolo.Engine;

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
}
