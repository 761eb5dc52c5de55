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
        // The word grows and goes before the panel comes.
        frame.EndScreenShowingDelay = 2.3f;
        return new(levels, new(frame, "currentLevelKey") { GoOn = () => frame.Turn(goOn), CelebrationDelay = 0.5f, BegunAs = level => level % levels.Count + 1, WonAs = static level => level + 1 });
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
        space.Add(TrayForms.Board(8.9f, 12), new(Palette.Of(0x7440B8), Gloss: 0.5f)).At(0, 0.2f, 0.92f);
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

/// <summary>Any window shows the whole board, and beads fly beside the canvas too.</summary>
sealed class BoardCamera(SpaceView view) : Component
{
    /// <summary>How much of the upright canvas's length there is in one of the wide canvas: the board fills its height.</summary>
    public const float WideUnit = 1.17f;

    /// <summary>Where the board's middle lies on the wide canvas.</summary>
    static readonly Vector2 wideMiddle = new(452, 380);

    protected override void Awake() => Fit();
    protected override void Update() => Fit();

    void Fit()
    {
        var (corner, size) = World.Screen.WindowOn(Scene.Root.Size);
        if (Scene.Root.IsWide)
        {
            // The picture's middle is the board's, so it reaches beyond the window at one side.
            var half = Vector2.Max(wideMiddle - corner, corner + size - wideMiddle);
            (corner, size) = (wideMiddle - half, 2 * half);
        }
        (view.Position, view.Size) = (corner, size);
        view.Space.Eye.ViewAngle = 2 * MathF.Atan(0.2915f * view.Height * (Scene.Root.IsWide ? WideUnit : 1) / Canvas.Portrait.Y) * 180 / MathF.PI;
    }
}
