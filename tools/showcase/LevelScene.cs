namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>The frame of a level game round the smallest game there is: ten taps on a chest win a level.</summary>
public sealed class LevelScene : Scene
{
    const int taps = 10;

    readonly LevelFrame frame = new();
    int level, found;

    public LevelScene() => Name = "showcase_level";

    public override IEnumerable<string> Art => LevelFrame.Art;

    protected override void Build(Stage stage)
    {
        stage.Room();
        var chest = stage.Add(new Button("Chest").Sized(300, 300)).Anchored(0.5f, 0.5f);
        chest.Add(new Image("table/chips/chest-open")).Fill();
        chest.Clicked = () =>
        {
            stage.Rise(Texts.Big($"+{++found * 10}", 48), chest.CanvasCentre);
            if (found == taps) Win();
        };
        stage.Add(PushButton.Secondary("Give up", () => frame.End(new(false, "Level Failed!", "Retry", () => frame.Turn(Begin))))).Anchored(0.5f, 1).At(0, -120);
        stage.Add(frame);
        Begin();
    }

    void Begin()
    {
        found = 0;
        frame.Caption = $"Level {level + 1}";
    }

    void Win()
    {
        level++;
        frame.Celebrate();
        frame.End(new(true, "Level Complete!", "Tap to Continue", () => frame.Turn(Begin)) { Message = "A new level is open!" });
    }
}
