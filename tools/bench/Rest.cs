namespace Zolo.Bench;

using System.Diagnostics;
using SkiaSharp;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;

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

    static double Time(Action frame)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++) frame();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / frames;
    }
}
