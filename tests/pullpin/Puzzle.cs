namespace Zolo.Tests;

using System.Numerics;
using DropBalls;
using Zolo.Engine;

/// <summary>Plays levels with no window: waits until the rack is filled, and pulls pins by swiping along them.</summary>
sealed class Puzzle
{
    readonly World world;
    readonly Scene scene;

    /// <summary>A level with nothing round it.</summary>
    public Puzzle(int level, int seed = 0) : this(Open(level, seed)) { }

    /// <summary>A level opened from the lobby.</summary>
    public Puzzle(GameTable table) : this(table.Scene) { }

    Puzzle(Scene scene)
    {
        this.scene = scene;
        world = scene.World;
        Until(() => !DB_PinPuller.instance!.isTouchLocked, 15);
        Rest();
    }

    static Scene Open(int level, int seed)
    {
        var world = new World(seed);
        Preferences.SetInt("currentlevelindex", level);
        return world.Open(new PullPinScene());
    }

    public World World => world;
    public DB_Pot Pot => DB_Pot.instance!;
    public DB_GameManager Game => DB_GameManager.instance!;
    public IReadOnlyList<DB_Pin> Pins => DB_PinPuller.instance!.Pins;
    public IEnumerable<Body3D> Balls(string kind) => Playfield.instance!.Physics.Free.Where(body => body.Name == kind);

    /// <summary>"won", "lost", or "open" while the level is undecided.</summary>
    public string Outcome => Game.Result switch { null => "open", GameResult.Lose => "lost", _ => "won" };

    public bool Until(Func<bool> condition, double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.1)
        {
            if (condition()) return true;
            world.Step(0.1);
        }
        return condition();
    }

    /// <summary>Until nothing moves any more, or the level is decided.</summary>
    public void Rest(double most = 12)
    {
        world.Step(0.5);
        Until(() => Game.isMatchCompleted
            || Playfield.instance!.Physics.Free.All(static body => body.IsAsleep || body.Velocity.Length() < 0.15f || body.Position.Y < -3), most);
    }

    /// <summary>Swipes from the middle of a handle; degrees turn the stroke off the way out.</summary>
    public void Swipe(int pin, float degrees = 0, float length = 0.8f, bool lift = true)
    {
        var target = Pins[pin - 1];
        var start = target.position + target.WayOut * 0.2f;
        var end = start + Vector3.Transform(target.WayOut, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180)) * length;
        var (from, to) = (Pixel(start), Pixel(end));
        world.Input.Down(0, from.X, from.Y);
        world.Step(World.FrameTime);
        world.Input.Move(0, to.X, to.Y);
        world.Step(World.FrameTime);
        if (lift) world.Input.Up(0, to.X, to.Y);
        world.Step(World.FrameTime);
    }

    public Vector2 Pixel(Vector3 place)
    {
        var view = Playfield.instance!.View;
        return Vector2.Transform(view.ToCanvas(view.ToView(place)), world.Screen.MatrixOf(scene.Root.Size));
    }

    /// <summary>Pulls pin after pin, each when the rack has come to rest.</summary>
    /// <param name="thinking">seconds before the first one</param>
    public string Play(IEnumerable<int> pins, double thinking = 0)
    {
        world.Step(thinking);
        foreach (int pin in pins)
        {
            if (Game.isMatchCompleted) break;
            Swipe(pin);
            Rest();
        }
        Until(() => Game.isMatchCompleted, 4);
        return Outcome;
    }
}
