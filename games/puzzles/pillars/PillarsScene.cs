namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>A ball rolls into the dark, and the floor rises to meet it.</summary>
public sealed class PillarsScene : Scene
{
    const float radius = 0.42f;

    public PillarsScene() => Name = "pillars_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => LevelFrame.Art;

    public IReadOnlyList<floor_LevelDataHolder> Levels { get; init; } = LevelReader.All();

    protected override void Build(Stage stage)
    {
        stage.Add(new Night().Fill());
        var beacon = stage.Add(new Image(Night.Glow("beacon", 900, 0xFFA860, 0.8f)));
        var mist = stage.Add(new Node("Mist").Fill());
        var space = new Space { LightWay = Vector3.Normalize(new(0.5f, -1, 0.3f)),
            ShadowDepth = 0.85f, Light = Palette.Of(0xFFDDB0), Ground = Palette.Of(0x4A2070) };
        var physics = new Physics3D { Sleeps = false };
        var view = stage.Add(new SpaceView(space).Pivoted(0, 0)).Named("Pillars");
        var frame = stage.Add(new LevelFrame { ColumnLeft = 118 });

        // The hub is told the number that a won level had on the screen.
        var course = new LevelCourse(frame, floor_LevelManager.levelIndexKey, Levels.Count) { WonAs = level => (level + 1) % Levels.Count };

        Floor start = new(space, physics, CellType.First_Floor), finish = new(space, physics, CellType.Second_Floor);
        var ball = physics.AddFree("ball", new(0, radius, -0.5f), Shape3D.Ball(radius));
        (ball.RollsEvenly, ball.Friction) = (true, 0);
        Lantern.Light(space, ball, radius);
        var ground = physics.AddTrigger(floor_SphereMovement.GroundName, default, Shape3D.Box(500, 1, 500));
        var end = physics.AddTrigger(floor_SphereMovement.EndPointName, default, Shape3D.Box(LevelReader.FloorWidth, 2, LevelReader.FloorDepth - 1));
        finish.Moved = place => end.Position = place;

        var grid = new floor_GridManager(view, physics) { Sphere = ball, StartingFloor = start, FinishingFloor = finish, Ground = ground };
        var rumble = new Rumble(ball);
        grid.Lifted = rumble.Settle;

        view.Attach(new PhysicsClock(physics));
        view.Attach(new floor_GameManager(space, physics, frame, course));
        // The horizon lies below the header: however far the gate is, it is in sight.
        (space.Eye.Near, space.Eye.Far) = (1, 260);
        view.Attach(new floor_CameraController(view, ball)
        {
            CameraOffset = new(0, 7.66f, -8.6f), LookatOffset = new(0, 0.96f, 7.2f), horizontalFoV = 34,
            Wide = (new(0, 4.1f, -4), new(0, 0, 1.7f), 44),
        });
        view.Attach(new floor_SphereMovement(view, ball)
        {
            End = end, Ground = ground, SwipeMaxDistance = 1.4f,
            ObjEffect = place =>
            {
                frame.Effects.Burst(Spray.Sparks with { Count = 24, Speed = (160, 420), Colours = [Palette.Of(0x6FC4FF), Palette.Of(0xE6F6FF)] },
                    view.Position + view.ToView(place));
                AudioManager.instance?.PlayAudioClip(Rumble.Diamond, 1);
            },
        });
        view.Attach(grid);
        view.Attach(new floor_UIManager(frame));
        view.Attach(new floor_LevelManager(course) { Levels = Levels });
        view.Attach(rumble);
        var lesson = frame.Insert(0, new Lesson());
        lesson.Plate.Anchored(0.5f, 0).At(0, 560).Wide(0, 190);
        view.Attach(new FirstRoll(view, ball, lesson));
        view.Attach(new Gate(view, finish, beacon));
        view.Attach(new Mist(view, mist));
        view.Attach(new Colonnade(view, grid));
        view.Attach(new Lantern(space, ball, grid));
    }
}
