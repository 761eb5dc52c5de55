/*
 * Puts the game together: a 3D space with its view, a playfield node for the pot, the ground and
 * the balls, a level frame over it, and a node full of managers. The levels are read once; their
 * count goes to the LevelCourse, which the game manager and the level manager share, and their
 * contents go to the level manager. Once attached, the managers reach each other through their
 * static instance properties.
 */
namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;
using static Kinds;

/// <summary>Pull the pin: a rack full of balls over a pot.</summary>
public sealed class PullPinScene : Scene
{
    /// <summary>
    /// Upper limits for one level: the level manager takes balls from these lists by a rising
    /// index, so a level that asks for a 161st coloured ball or an 81st grey one would run past the
    /// end and throw.
    /// </summary>
    const int colouredBalls = 160, greyBalls = 80;

    public PullPinScene() => Name = "pullpin_game_scene";

    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => ["pullpin/backdrop", "pullpin/backdrop-wide", .. LevelFrame.Art];

    protected override void Build(Stage stage)
    {
        PullPinSounds.Add();
        stage.Add(new Backdrop("pullpin/backdrop", wide: "pullpin/backdrop-wide").Fill());

        var space = new Space { Shadows = (Vector3.Zero, 5.2f) };
        space.Eye.Position = new(0, 0.15f, -10);
        var view = stage.Add(new SpaceView(space).Pivoted(0, 0)).Named("Rack");
        var field = stage.Add(new Node("Playfield"));
        field.Attach(new Playfield(view));
        foreach (var plank in Looks.Shelf(width: 30)) space.Add(plank);

        // The pot is smaller on a wide canvas.
        var percentage = Texts.Big("0%", 44).Wide(0, 0, scale: 0.62f);
        var pot = new DB_Pot { _percentageText = percentage };
        // The position is passed as a function because the pot gets its place only when a level is
        // loaded.
        view.Pin(percentage, () => pot.LabelPosition);
        field.Add(new Node(PotName).With(pot));
        field.Attach(new DB_Ground());

        var frame = stage.Add(new LevelFrame { ColumnLeft = 118 });
        stage.Add(new Node("Effects")).Attach(new PullPinEffects(frame.Effects));

        var managers = field.Add(new Node("Managers"));
        var lesson = frame.Insert(0, new Lesson());
        lesson.Plate.Anchored(0.5f, 0).At(0, 860).Wide(0, 512);
        managers.Attach(new FirstPull(lesson));
        var levels = LevelReader.All();
        var course = new LevelCourse(frame, DB_LevelManager.LevelKey, levels.Count);
        managers.Attach(new DB_GameManager(frame, course));
        managers.Attach(new DB_UIManager(frame));
        managers.Attach(new DB_CameraFitter { horizontalFoV = 30 });
        managers.Attach(new DB_PinPuller());
        managers.Attach(new DB_BallManager { ColoredMat = Looks.Marbles, BallMinSize = 0.22f, BallMaxSize = 0.29f, BallBounciness = 0.15f });
        managers.Attach(new DB_LevelManager(course)
        {
            Levels = [.. levels.Select(static sheet => sheet.Level)],
            ColoredBalls = Pool(field, ColoredBallName, colouredBalls),
            GreyBalls = Pool(field, GreyBallName, greyBalls),
            Pieces = field,
        });
    }

    /// <summary>Balls that lie ready, so that none is made during play.</summary>
    static List<DB_Ball> Pool(Node field, string name, int count)
    {
        var balls = new List<DB_Ball>(count);
        for (int i = 0; i < count; i++)
        {
            balls.Add(new DB_Ball());
            // The node stays hidden until the level manager takes the ball from the list, places
            // it and sets the node active.
            field.Add(new Node(name).Hidden().With(balls[i]));
        }
        return balls;
    }
}
