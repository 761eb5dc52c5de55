namespace PolygonMarge;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

public sealed class PolygonScene : Scene
{
    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["polygon/board@720", "polygon/*@192", .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        stage.Room();
        var game = new PMGame(new(World.Random.Next()));

        var scores = stage.Add(new ScorePanel()).At(360, 198).Wide(1027, 254, 442, 264);
        var board = stage.Add(new PMBoard(game)).At(360, 610).Wide(410, 378, scale: 1.09f);
        var tray = stage.Add(new Inset { Radius = 40 }.Sized(510, 236)).At(360, 1060).Wide(1027, 588, scale: 0.866f);
        tray.Add(new Image("polygon/cell-empty")).Sized(192, 192).Pivoted(0.5f, 0.47f).At(167, 118);
        tray.Add(Texts.Quiet("Next")).At(367, 196).Wide(367, 196, scale: 1.15f);
        var cards = stage.Add(new Node("Cards").Sized(510, 236)).At(360, 1060).Wide(1027, 588, scale: 0.866f);

        var settings = new BasicSettingsPanel();
        var frame = stage.Add(new LevelFrame { Caption = "Polygon Merge", Settings = settings.LoadSettingsPanel });
        stage.Add(new Node("Settings").Fill()).Attach(settings);
        var manager = new PMGameManager(game, board, scores, frame);
        cards.Attach(manager);
        var lesson = frame.Insert(0, new Lesson());
        lesson.Plate.At(0, -52).Wide(387, -284);
        cards.Attach(new FirstMerge(manager, game, board, lesson));
        frame.Back = PMGameManager.ShowConfirmationPanel;
    }
}
