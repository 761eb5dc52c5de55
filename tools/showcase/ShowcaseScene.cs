using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Zolo.Showcase;

/// <summary>Every widget and effect of the house on one screen: to look at, to press, and to measure.</summary>
public sealed class ShowcaseScene : Scene
{
    public ShowcaseScene() => Name = "showcase";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Image("look/logo").At(120, 56));
        stage.Add(Texts.Title("Showcase")).Anchored(0.5f, 0).At(0, 56);
        stage.Add(new RoundButton("gear").Anchored(1, 0).At(-62, 56));

        stage.Add(Buttons()).At(360, 250);
        stage.Add(Controls()).At(360, 560);
        stage.Add(Dialog()).At(360, 900);
    }

    static Node Buttons()
    {
        var column = new Column(20).Sized(664, 300);
        var first = column.Add(new Row(20).Sized(664, 84));
        first.Add(PushButton.Primary("Play", sign: "play"));
        first.Add(PushButton.Secondary("Rules"));
        first.Add(PushButton.Danger("Leave"));
        var second = column.Add(new Row(20).Sized(664, 84));
        second.Add(PushButton.Success("Yes"));
        var off = second.Add(PushButton.Primary("Wait"));
        off.Enabled = false;
        second.Add(new RoundButton("back"));
        second.Add(new RoundButton("close", tone: Palette.Ruby));
        return column;
    }

    static Node Controls()
    {
        var panel = new Panel().Sized(664, 250);
        panel.Add(new ToggleSwitch(true)).At(90, 60);
        panel.Add(new ToggleSwitch()).At(220, 60);
        panel.Add(new SlideBar(0.6f)).At(480, 60);
        panel.Add(new ProgressBar(290, 0.6f)).At(190, 130);
        panel.Add(Texts.BodyOnPaper("Text with <b>weight</b> and <color=#CC1F3C>colour</color>")).At(332, 195);
        panel.Add(new Plate().Sized(152, 60)).At(480, 130).Add(Texts.Small("Olive")).At(76, 30);
        return panel;
    }

    static Node Dialog()
    {
        var dialog = new DialogFrame().Sized(520, 360);
        dialog.Add(Texts.Title("Leave the table?", 40)).At(260, 46);
        dialog.Add(Texts.BodyOnPaper("Your 400 coins stay in the pot.")).At(260, 140);
        dialog.Add(PushButton.Danger("Leave")).At(140, 270);
        dialog.Add(PushButton.Primary("Stay")).At(380, 270);
        return dialog;
    }
}
