namespace TrickyPuzzle;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>Sums of pictures on paper; the last one waits for its answer, and hides something.</summary>
public sealed class RiddlesScene : Scene
{
    const float verdictY = 1098, wideVerdictX = 1027, wideVerdictY = 578;

    public RiddlesScene() => Name = "riddles_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => LevelFrame.Art;

    public IReadOnlyList<Puzzle>? Puzzles { get; init; }

    protected override void Build(Stage stage)
    {
        stage.Room();
        var paper = stage.Add(new PuzzlePaper().Pivoted(0, 0).At(28, 124));
        var check = stage.Add(new PushButton("Check", Palette.Marigold, width: 340, height: 96) { FontSize = 38 })
            .At(360, verdictY).Wide(wideVerdictX, wideVerdictY);
        var right = stage.Add(Verdict("Right!", "check", Palette.Green));
        var wrong = stage.Add(Verdict("Look again!", "close", Palette.Ruby));
        var frame = stage.Add(new LevelFrame());
        paper.Attach(new PuzzleGameManager(frame, paper, check, right, wrong) { Puzzles = Puzzles ?? PuzzleReader.All() });
    }

    static Node Verdict(string text, string sign, Tone tone)
    {
        var plate = new Plate { Tone = tone, Radius = 44 }.Sized(340, 88).At(360, verdictY).Wide(wideVerdictX, wideVerdictY).Hidden();
        var words = Texts.Title(text, 36);
        plate.Add(words).At(198, 44);
        plate.Add(Texts.Sign(sign, 40)).At(198 - words.Width / 2 - 36, 44);
        return plate;
    }
}
