/*
 * Runs a tiny level game in which ten taps on a chest win. The scene counts the taps, while
 * LevelCourse is told when a level begins, is won or is lost. Build starts the first level
 * directly; later ones come through GoOn, which has the frame turn and call Begin.
 */
namespace Zolo.Showcase;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>The frame of a level game round the smallest game there is: ten taps on a chest win a level.</summary>
public sealed class LevelScene : Scene
{
    const int taps = 10;

    readonly LevelFrame frame = new();
    readonly LevelCourse course;
    int found;

    public LevelScene()
    {
        Name = "showcase_level";
        course = new(frame, "showcase_level") { GoOn = () => frame.Turn(Begin) };
    }

    public override IEnumerable<string> Art => LevelFrame.Art;

    protected override void Build(Stage stage)
    {
        stage.Room();
        var chest = stage.Add(new Button("Chest").Sized(300, 300)).Anchored(0.5f, 0.5f);
        chest.Add(new Image("table/chips/chest-open")).Fill();
        chest.Clicked = () =>
        {
            stage.Rise(Texts.Big($"+{++found * 10}", 48), chest.CanvasCentre);
            // Testing for equality reports the win once, even if more taps follow the tenth.
            if (found == taps) course.Won(new(true, "Level Complete!", "Next", course.GoOn) { Message = "A new level is open!" });
        };
        stage.Add(PushButton.Secondary("Give up", () => course.Lost())).Anchored(0.5f, 1).At(0, -120);
        stage.Add(frame);
        Begin();
    }

    void Begin()
    {
        found = 0;
        course.Begin();
    }
}
