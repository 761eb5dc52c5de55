namespace Two048;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using ZoloKit.UI;

public sealed class Tiles2048Scene : Scene
{
    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["tiles2048/board@717", "tiles2048/*@133", .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        stage.Room();
        var grid = new GridView(new(World.Random.Next()));
        var swipes = new InputRecognition();
        stage.Add(new TouchField("Swipes")).Attach(swipes);
        var scores = stage.Add(new ScorePanel()).At(360, 198).Wide(1027, 254, 442, 264);
        var board = stage.Add(new TileBoard(grid)).At(360, 690).Wide(452, 380, scale: 1.314f);
        var rule = stage.Add(Texts.Quiet("Slide the tiles: two equal ones join and double."));
        rule.Wraps = true;
        rule.Sized(664, 60).At(360, 1050).Wide(1027, 460, 400, 60);
        stage.Add(new RoundButton("restart", static () => HubQuestion.BeforeRestart(Two048UIManager.Restart), size: 104, name: "Restart"))
            .At(360, 1140).Wide(1027, 588);
        stage.Add(Texts.Quiet("Restart")).At(360, 1216).Wide(1027, 664);

        var settings = new BasicSettingsPanel();
        var frame = stage.Add(new LevelFrame { Caption = "2048", Settings = settings.LoadSettingsPanel });
        stage.Add(new Node("Settings").Fill()).Attach(settings);
        var game = stage.Host(new Two048UIManager(grid, board, scores, frame));
        swipes.OnSwipe = game.OnSwipeFromInput;
    }
}
