namespace CandyMatch;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>Candy match: the map of its levels, and the level that is played.</summary>
public sealed class CandyScene : Scene
{
    public CandyScene() => Name = "candy_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["candy/*", .. LevelMap.ArtOf("sweets"), "levelmap/score-*", .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        CandyMatchAudioManager.Add();
        var save = new CandyMatchData(CandyMatchData.SessionDataLocation);
        var flow = new GameManager(new(World.Random.Next()), LevelReader.All(), save, World.Own<LevelChoice>());

        stage.Add(new Backdrop("candy/evening", wide: "candy/evening-wide").Fill());
        var dialogs = new Node("Dialogs").Fill();
        var game = stage.Add(new GamePlayUI(flow, save, dialogs));
        var frame = new LevelFrame();
        var map = stage.Add(new LevelMap(flow.TotalLevel, "sweets"));
        stage.Add(frame);
        stage.Add(dialogs);
        stage.Host(new UiManager(flow, save, map, frame, game, dialogs));
    }
}
