namespace Zolo.Bench;

using System.Diagnostics;
using SkiaSharp;
using Zolo.Desktop;
using Zolo.Engine;

/// <summary>Compares a frame of a scene with the same drawing calls made bare, without the card's work.</summary>
sealed class Drawing(Headless eye, Scene scene)
{
    const int rounds = 40, frames = 25;

    public (double Ratio, double Microseconds, long Bytes) Measure()
    {
        var world = new World(seed: 1);
        world.Open(scene);
        world.Screen.Resize(720, 1280);
        var painter = new Painter();
        Action<SKCanvas> drawWorld = canvas => painter.Draw(world, canvas);
        Action draw = () => eye.Draw(world.Screen.Window, drawWorld);
        void Frame() => world.Step(World.FrameTime, draw);
        for (int i = 0; i < 300; i++) Frame();   // compiled, pictures made, motions of the opening over

        using var recorder = new SKPictureRecorder();
        painter.Draw(world, recorder.BeginRecording(new SKRect(0, 0, 720, 1280)));
        using var calls = recorder.EndRecording();
        Action<SKCanvas> playBack = canvas => calls.Playback(canvas);
        void Bare() => eye.Draw(world.Screen.Window, playBack);
        for (int i = 0; i < 300; i++) Bare();

        // What happens once, as when code is compiled anew, is no steady frame's.
        long bytes = long.MaxValue;
        for (int round = 0; round < 3; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 200; i++) Frame();
            bytes = Math.Min(bytes, (GC.GetAllocatedBytesForCurrentThread() - before) / 200);
        }

        // In turn, so that a busy machine slows both; the best round of each counts.
        double ours = double.MaxValue, bare = double.MaxValue;
        for (int round = 0; round < rounds; round++)
        {
            ours = Math.Min(ours, Time(Frame));
            bare = Math.Min(bare, Time(Bare));
        }
        return (ours / bare, ours, bytes);
    }

    static double Time(Action frame)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++) frame();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / frames;
    }
}
