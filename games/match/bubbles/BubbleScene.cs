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

        var play = stage.Add(new Node("Play").Fill());
        var frame = new LevelFrame { Caption = $"Level {level + 1}" };
        var manager = new BubbleUIManager(level, choice, new(new(World.Random.Next())), stage, frame);
        play.Attach(manager);
        stage.Add(frame);
        frame.Back = manager.OpenMap = new BubbleMapManager(stage, choice, level, manager).StartMap;
    }
}
