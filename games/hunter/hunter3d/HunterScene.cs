namespace Hunter;

using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>A small hooded hunter in a walled garden, seen from high above. Tap a spot and he runs there; tap a guard and he strikes him.</summary>
public sealed class HunterScene : Scene
{
    public HunterScene() => (Name, RestsUnwatched) = ("hunter3d_game_scene", true);

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["hunter3d/*", .. LevelFrame.Art];

    public GridData Tutorial { get; init; } = LevelReader.Tutorial;
    public IReadOnlyList<GridData> Levels { get; init; } = LevelReader.All();

    protected override void Build(Stage stage)
    {
        HunterSounds.Add();
        stage.Add(new Dusk().Fill());
        var space = new Space
        {
            Light = Palette.Of(0xFFF0C6), LightStrength = 0.88f,
            Sky = Palette.Of(0x9494BE), Ground = Palette.Of(0xE2B4A2), ShadowDepth = 0.75f, HasFineShadows = false,
        };
        space.Eye.Near = 20;
        var view = stage.Add(new SpaceView(space).Pivoted(0, 0)).Named("Garden");
        var outlook = new Outlook(view);
        var hunt = new Hunt(World.Random);
        var diamonds = new Diamonds(space, hunt.Player);
        var frame = new LevelFrame();

        stage.Add(new HeaderShade());
        // Whoever shows a level listens before the managers build the first one.
        view.Attach(new UiManager(stage, frame));
        stage.Add(frame);
        view.Attach(new CameraController(view, outlook, hunt.Player));
        view.Attach(new People(view, outlook, hunt, frame.Effects));
        view.Attach(new Rings(view, hunt));
        view.Attach(new Pointing(view, outlook));
        view.Attach(new Touch(view, hunt));
        view.Attach(diamonds);
        // The screens tell the end in their own way: with diamonds to collect, or with the garden once more.
        var course = new LevelCourse(frame, LevelManager.lastLevelNumberKey, Levels.Count)
            { BegunAs = static level => level + 1, WonAs = static level => level + 1, CelebrationDelay = 0.6f, ShowEnd = static _ => { } };
        var levels = view.Attach(new LevelManager(hunt, course, Tutorial, Levels));
        view.Attach(new GameManager { Hunt = hunt, levelManager = levels, Diamonds = diamonds });
    }
}

/// <summary>The far grass, where a window is larger than the garden.</summary>
sealed class Dusk : Node
{
    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Size);
        painter.Rect(corner.X, corner.Y, size.X, size.Y, Lawn.Dusk);
    }
}
