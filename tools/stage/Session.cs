using System.Diagnostics;
using System.Globalization;
using Zolo.Desktop;
using Zolo.Engine;

namespace Zolo.StageTool;

/// <summary>One scene played from its opening to the last second asked for.</summary>
sealed class Session
{
    readonly Options options;
    readonly Subject subject;
    readonly List<string> faults = [];
    long frame;

    public Session(Options options, Subject subject)
    {
        (this.options, this.subject) = (options, subject);
        Log.Written += (level, text) => { if (level == LogLevel.Error) lock (faults) faults.Add(text); };
    }

    /// <summary>Prints a line of figures, or what went wrong and gives false.</summary>
    public bool Play()
    {
        using var eye = options.Shot is null ? null : Headless.Open();
        var world = new World(options.Seed);
        var canvas = subject.Orientation.CanvasSize();
        var (width, height) = options.Size ?? ((int)canvas.X, (int)canvas.Y);
        world.Screen.Resize(width, height);
        Watch();

        var watch = Stopwatch.StartNew();
        double worst = 0;
        Monkey? monkey = null;
        var player = new Player(world);
        using var audit = options.Audit ? new Audit(world, player) : null;
        try
        {
            subject.Open(world);
            foreach (var deed in options.Deeds) player.Plan(deed);
            if (options.Monkey > 0) monkey = new Monkey(world, player, options.Monkey, options.Seed);
            double[] looks = options.At.Length > 0 ? options.At : [double.PositiveInfinity];
            int look = 0;
            while (true)
            {
                bool over = monkey is null ? world.RealNow >= End - 1e-6 : monkey.IsDone;
                while (look < looks.Length && (over || world.RealNow >= looks[look] - 1e-6))
                {
                    look++;
                    if (eye is not null) Picture(eye, world, look, looks.Length);
                    audit?.Look();
                }
                if (over || (monkey is not null && faults.Count > 0)) break;
                player.Act();
                monkey?.Act();
                double before = watch.Elapsed.TotalMilliseconds;
                world.Step(World.FrameTime);
                worst = Math.Max(worst, watch.Elapsed.TotalMilliseconds - before);
                Interlocked.Increment(ref frame);
                subject.KeepOpen(world);
            }
            world.Quit();
            Preferences.Save();
        }
        catch (Exception problem) when (problem is not UsageException)
        {
            faults.Add(problem is FailedException ? problem.Message : problem.ToString());
            Console.Error.WriteLine(faults[^1]);
        }
        if (monkey is not null && faults.Count > 0) Console.Error.WriteLine($"The last deed was {monkey.Last}.");
        foreach (string finding in audit?.Found ?? []) Console.WriteLine(finding);

        int nodes = world.Scenes.Sum(static one => one.Root.GetAllBelow<Node>().Count());
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{subject.Name}: {world.RealNow:0.0} s in {watch.Elapsed.TotalSeconds:0.00} s, {frame} frames, slowest {worst:0.0} ms, {nodes} nodes, {faults.Count} errors{(audit is null ? "" : $", {audit.Found.Count} findings")}"));
        return faults.Count == 0 && audit is null or { Found.Count: 0 };
    }

    double End => options.Seconds ?? Math.Max(3, Math.Max(options.At.LastOrDefault(), options.Deeds.Count == 0 ? 0 : options.Deeds.Max(static deed => deed.Time) + 2));

    void Picture(Headless eye, World world, int number, int count)
    {
        string path = options.Shot!;
        if (count > 1) path = Path.Combine(Path.GetDirectoryName(path) ?? "", $"{Path.GetFileNameWithoutExtension(path)}-{number}{Path.GetExtension(path)}");
        Pictures.AtOnce = true;
        eye.Draw(world);
        Pictures.AtOnce = false;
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
