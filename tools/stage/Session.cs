using System.Diagnostics;
using System.Globalization;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;

namespace Zolo.StageTool;

/// <summary>One scene played from its opening to the last second asked for.</summary>
sealed class Session
{
    readonly Options options;
    readonly List<string> faults = [];
    long frame;

    public Session(Options options)
    {
        this.options = options;
        Log.Written += (level, text) => { if (level == LogLevel.Error) lock (faults) faults.Add(text); };
    }

    /// <summary>Prints a line of figures, or what went wrong and gives false.</summary>
    public bool Play()
    {
        var make = Scenes.Find(options.Scene);
        using var eye = options.Shot is null ? null : Headless.Open();
        var world = new World(options.Seed);
        var scene = make();
        var size = options.Size ?? ((int)scene.Orientation.CanvasSize().X, (int)scene.Orientation.CanvasSize().Y);
        world.Screen.Resize(size.Item1, size.Item2);
        Watch();

        var watch = Stopwatch.StartNew();
        double worst = 0;
        try
        {
            Composition.Compose(world);
            world.Open(scene);
            var player = new Player(world);
            foreach (var deed in options.Deeds) player.Plan(deed);
            var shots = options.Shot is null ? [] : options.At.Length > 0 ? options.At : [End];
            int shot = 0;
            while (true)
            {
                while (shot < shots.Length && world.RealNow >= shots[shot] - 1e-6) Picture(eye!, world, ++shot, shots.Length);
                if (world.RealNow >= End - 1e-6) break;
                player.Act();
                double before = watch.Elapsed.TotalMilliseconds;
                world.Step(World.FrameTime);
                worst = Math.Max(worst, watch.Elapsed.TotalMilliseconds - before);
                Interlocked.Increment(ref frame);
            }
        }
        catch (FailedException problem)
        {
            Console.Error.WriteLine($"At {world.RealNow:0.00} s {problem.Message}.");
            return false;
        }
        int nodes = world.Scenes.Sum(static one => one.Root.GetAllBelow<Node>().Count());
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{scene.Name}: {world.RealNow:0.0} s in {watch.Elapsed.TotalSeconds:0.00} s, {frame} frames, slowest {worst:0.0} ms, {nodes} nodes, {faults.Count} errors"));
        return faults.Count == 0;
    }

    double End => options.Seconds ?? Math.Max(3, Math.Max(options.At.LastOrDefault(), options.Deeds.Count == 0 ? 0 : options.Deeds.Max(static deed => deed.Time) + 2));

    void Picture(Headless eye, World world, int number, int count)
    {
        string path = options.Shot!;
        if (count > 1) path = Path.Combine(Path.GetDirectoryName(path) ?? "", $"{Path.GetFileNameWithoutExtension(path)}-{number}{Path.GetExtension(path)}");
        // The first drawing orders pictures at their sizes, the second finds them.
        eye.Draw(world);
        eye.Draw(world);
        eye.Save(path);
        Console.WriteLine(path);
    }

    /// <summary>Ends the process when a frame does not end.</summary>
    void Watch() => new Thread(() =>
    {
        long seen = -1;
        for (; seen != Interlocked.Read(ref frame); Thread.Sleep(30_000)) seen = Interlocked.Read(ref frame);
        Console.Error.WriteLine($"The scene stands still: frame {seen + 1} has taken more than 30 s.");
        Environment.Exit(1);
    }) { IsBackground = true }.Start();
}
