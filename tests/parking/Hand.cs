namespace Zolo.Tests;

using System.Numerics;
using VuzoVuzovo;
using Zolo.Engine;

/// <summary>Plays a level with no window: a finger that draws lines on the ground, and waits until all cars stand.</summary>
sealed class Hand
{
    readonly SpaceView view;
    readonly double frame;

    /// <summary>Units in a second.</summary>
    readonly float speed;

    /// <summary>So many moves come between two pictures.</summary>
    readonly int crowd = 1;

    readonly Random luck;
    Vector2 at;
    int moves;

    /// <param name="seed">each has a hand and a display of its own speed</param>
    public Hand(LevelReader.Sheet sheet, int seed = 0)
    {
        Sheet = sheet;
        luck = new(seed);
        (frame, speed, crowd) = (1.0 / (60 + seed * 9), 9 + seed * 2, 1 + seed % 4);
        World = new World(seed);
        view = World.Open(new ParkingScene { Levels = [sheet] }).Root.GetAllBelow<SpaceView>().First();
        World.Play(0.5);
    }

    /// <summary>A level of a few lines.</summary>
    public Hand(string level) : this(LevelReader.Read("test", level.Split('\n'))) { }

    /// <summary>A level opened from the lobby.</summary>
    public Hand(GameTable table, LevelReader.Sheet sheet)
    {
        (Sheet, World, frame, speed, luck) = (sheet, table.World, World.FrameTime, 12, new(0));
        view = table.Scene.Root.GetAllBelow<SpaceView>().First();
    }

    /// <summary>So far beside the line it draws at most.</summary>
    public float Tremble { get; init; }

    public LevelReader.Sheet Sheet { get; }
    public World World { get; }
    public GameController Game => GameController.instance!;
    public CarPack[] Cars => [.. Game.allCarContainer.Children.Select(static child => child.Get<CarPack>()!)];

    public Vector2 Pixel(Vector2 place) =>
        Vector2.Transform(view.ToCanvas(view.ToView(new(place.X, 0, place.Y))), World.Screen.MatrixOf(view.Scene!.Root.Size));

    public void Press(Vector2 place)
    {
        at = Pixel(place);
        World.Input.Down(0, at.X, at.Y);
        World.Step(frame);
    }

    public void Move(Vector2 place)
    {
        at = Pixel(place);
        World.Input.Move(0, at.X, at.Y);
        if (++moves % crowd == 0) World.Step(frame * crowd);
    }

    public void Lift()
    {
        World.Input.Up(0, at.X, at.Y);
        World.Step(frame);
        World.Step(frame);
    }

    public static Vector2 StartOf(CarPack car) => new(car.start.position.X, car.start.position.Z);

    /// <summary>Presses the car's start pad and leads the finger over these places.</summary>
    public void Trace(CarPack car, params ReadOnlySpan<Vector2> places)
    {
        var way = new Way();
        way.Lay([new(StartOf(car).X, 0, StartOf(car).Y), .. places.ToArray().Select(static place => new Vector3(place.X, 0, place.Y))]);
        Press(StartOf(car));
        float slow = luck.NextSingle() * 9, quick = luck.NextSingle() * 9;
        for (float gone = 0; gone < way.Length; gone += speed * (float)frame) Move(At(way.After(gone)) + Aside(gone));
        Move(At(way.After(way.Length)));

        Vector2 Aside(float gone)
        {
            var ahead = At(way.After(MathF.Min(way.Length, gone + 0.1f))) - At(way.After(gone));
            if (Tremble == 0 || ahead == default) return default;
            ahead = Vector2.Normalize(ahead);
            return new Vector2(ahead.Y, -ahead.X) * (Tremble * (0.6f * MathF.Sin(gone * 1.7f + slow) + 0.4f * MathF.Sin(gone * 4.3f + quick)));
        }

        static Vector2 At(Vector3 place) => new(place.X, place.Z);
    }

    public void Draw(CarPack car, params ReadOnlySpan<Vector2> places)
    {
        Trace(car, places);
        Lift();
    }

    /// <summary>Until no car drives any more.</summary>
    public void Wait()
    {
        for (int i = 0; i < 1200 && Cars.Any(static car => car.pathTweer is not null); i++) World.Step(frame);
    }

    /// <summary>Draws all lines one after the other; what counts is what the last one sets going.</summary>
    public string Play(IEnumerable<LevelReader.Line> lines)
    {
        foreach (var (car, places) in lines) Draw(Cars[car], places);
        Wait();
        return Game.IsComplete ? "won" : Cars.Any(static car => car.destructed) ? "crashed" : "open";
    }
}
