namespace BeadSort;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>Mixed beads in trays. Choose a colour, hold the finger, and the sucker drinks those beads out of the heap; let go and they rattle down.</summary>
public class BeadSortScene : Scene
{
    public BeadSortScene() => Name = "beadsort_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => LevelFrame.Art;

    public IReadOnlyList<LevelData>? Levels { get; init; }

    /// <summary>The hub hears the level's place in the list when it begins, and the next level's number when it is won.</summary>
    protected virtual LevelManager Manager(LevelFrame frame, Action goOn)
    {
        var levels = Levels ?? LevelReader.All();
        // The word grows and goes before the panel comes; nobody has to wait any longer then.
        (frame.EndScreenShowingDelay, frame.ButtonAppearingDelay) = (2.3f, 0);
        return new(levels, new(frame, "currentLevelKey") { GoOn = () => frame.Turn(goOn), CelebrationDelay = 0.5f,
            BegunAs = level => level % levels.Count + 1, WonAs = static level => level + 1 });
    }

    protected virtual BeadCreator Beads(Space space, Physics3D physics) => new(shape => new Bead(space, physics, shape));
    protected virtual Draggable Finger(SpaceView view) => new(view);
    protected virtual void Finish(UiManager screens) { }

    /// <summary>Stands in place of the level's number; such a board has no progress either.</summary>
    protected virtual string? Title => null;

    protected override void Build(Stage stage)
    {
        BeadSortSounds.Add();
        stage.Room();
        var space = new Space
        {
            LightWay = Vector3.Normalize(new(0.4f, -1, 0.45f)), Shadows = (new(0, 0.5f, -0.5f), 8.2f), ShadowDepth = 0.9f,
            LightStrength = 0.85f, Sky = Palette.Of(0xC4B8F0), Ground = Palette.Of(0x7A4A8A),
        };
        space.Eye.Position = new(0, 26.5f, -15.5f);
        space.Eye.LookAt(new(0, 0.5f, -0.15f));
        // Each bead has a gravity of its own.
        var physics = new Physics3D { Gravity = default };
        physics.AddFixed("Ground", new(0, -0.3f, 0), Shape3D.Box(60, 1, 60));

        var view = stage.Add(new SpaceView(space).Pivoted(0, 0)).Named("Board");
        var frame = stage.Add(new LevelFrame());
        var screens = new UiManager(view, frame) { Title = Title };
        var levels = Manager(frame, screens.OnNextButtonClick);
        view.Attach(new PhysicsClock(physics));
        view.Attach(new BoardCamera(view));
        view.Attach(new MyGameManager(space));
        view.Attach(screens);
        view.Attach(levels);
        view.Attach(new GameManager(view, physics, Beads(space, physics)) { levelManager = levels, uiManager = screens });
        view.Attach(Finger(view));
        Finish(screens);
    }
}
