namespace BubbleShooter;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.LevelMaps;
using Zolo.Look;

/// <summary>The level to play next begins at once; its map is one step back.</summary>
public sealed class BubbleScene : Scene
{
    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["bubbles/*", .. LevelMap.ArtOf("bubbles"), "levelmap/score-*", "levelmap/star-*", .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        var choice = World.Own<LevelChoice>();
        int level = choice.Next();
        stage.Add(new Backdrop("bubbles/sea", wide: "bubbles/sea-wide").Fill());
        if (level >= LevelChoice.NumberOfLevels)
        {
            var way = new BubbleMapManager(stage, choice, null, null);
            way.StartMap();
            way.Say("All levels are done!");
            return;
        }

        var saves = new OfflineDataHandler(new(World.Random.Next()));
        var (data, bonus) = choice.GenerateNewLevelToPlay(level, saves);
        var match = new BubbleMatch(data, new(World.Random.Next()), bonus) { Counted = OfflineDataHandler.Count };
        var table = stage.Add(new BubbleTable(match, data));
        var frame = stage.Add(new LevelFrame { Caption = $"Level {level + 1}" });
        frame.Add(table.Help);
        var manager = new BubbleUIManager(match, choice, new(level, match, choice, saves), table, frame);
        table.Attach(manager);
        frame.Back = manager.OpenMap = new BubbleMapManager(stage, choice, level, manager).StartMap;
    }
}
