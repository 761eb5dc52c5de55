namespace Zolo.Bench;

using System.Diagnostics;
using SkiaSharp;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

/// <summary>What the lobby costs while nobody touches it, beside a frame that is drawn.</summary>
static class Rest
{
    const int rounds = 40, frames = 25;

    public static (double Ratio, double Drawn) Measure(Headless eye)
    {
        var world = new World(seed: 1);
        Composition.Compose(world);
        world.Screen.Resize(1280, 720);
        var painter = new Painter();
        int drawn = 0;
        Action<SKCanvas> picture = canvas => painter.Draw(world, canvas);
        Action draw = () => eye.Draw(world.Screen.Window, picture), look = () => { if (!painter.CanStay(world)) { drawn++; draw(); } };
        void Play(double seconds) { for (int i = 0; i < seconds * 60; i++) world.Step(World.FrameTime, look); }
        Play(20);
        drawn = 0;
        Play(10);
        double share = drawn / 600.0, still = double.MaxValue, moving = double.MaxValue;
        for (int round = 0; round < rounds; round++)
        {
            still = Math.Min(still, Time(() => world.Step(World.FrameTime, look)));
            moving = Math.Min(moving, Time(() => world.Step(World.FrameTime, draw)));
            world.Step(World.FrameTime, look);
        }
        return (still / moving, share);
    }

    /// <summary>Opens every game, answers its first questions and leaves it alone. Gives those that are drawn on and on.</summary>
    public static string[] FindRestless(Headless eye)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("zolo-").FullName;
        var world = new World(seed: 1);
        Composition.Compose(world);
        var painter = new Painter();
        bool rests = false;
        Action<SKCanvas> picture = canvas => painter.Draw(world, canvas);
        Action look = () => { if (painter.CanStay(world)) rests = true; else eye.Draw(world.Screen.Window, picture); };
        void Play(double seconds) { for (double now = 0; now < seconds; now += 0.1) world.Step(0.1, look); }

        var restless = new List<string>();
        foreach (var (width, height) in new[] { (1280, 720), (720, 1280) })
        {
            world.Screen.Resize(width, height);
            Play(3);
            foreach (var game in GameManager.Instance!.AllGames!.Where(static game => game.GameType != Game.Type.LIVE).ToArray())
            {
                GameManager.Instance.OpenGame(game);
                for (int answer = 0; answer < 4; answer++)
                {
                    Play(1.5);
                    world.Input.Press(Key.Enter);
                }
                world.LoopsRest = true;
                Play(4);
                rests = false;
                Play(4);
                if (!rests) restless.Add($"{game.DisplayName} in {width} x {height}");
                world.LoopsRest = false;
                GameManager.Instance.CloseGame();
                Play(1);
            }
        }
        return [.. restless];
    }

    static double Time(Action frame)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++) frame();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / frames;
    }
}
