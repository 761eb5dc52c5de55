/*
 * Plays a subject frame by frame in one world and reports whether it went without faults. Play
 * either hands over to Talk, which asks for frames line by line, or runs its own loop until the
 * end time or until the monkey is done. Both ways advance through Step, whose frame count the
 * thread from Watch compares. Logged errors and a caught exception land in one list, which decides
 * the result together with the audit.
 */
namespace Zolo.StageTool;

using System.Diagnostics;
using System.Globalization;
using Zolo.Desktop;
using Zolo.Engine;

/// <summary>A session from its first frame to the last second asked for.</summary>
sealed class Session
{
    readonly Options options;
    readonly Subject subject;
    readonly World world;
    readonly Player player;
    readonly List<string> faults = [];
    readonly Stopwatch watch = Stopwatch.StartNew();
    double slowest;
    long frame;

    public Session(Options options, Subject subject)
    {
        (this.options, this.subject) = (options, subject);
        // Subscribed before the world is built, so that an error logged meanwhile counts too.
        Log.Written += (level, text) => { if (level == LogLevel.Error) lock (faults) faults.Add(text); };
        world = new World(options.Seed);
        player = new Player(world);
    }

    /// <summary>Prints a line of figures, or what went wrong and gives false.</summary>
    public bool Play()
    {
        // For a single scene this already makes it, and Subject.Open later opens that same one.
        var canvas = subject.Orientation.CanvasSize();
        var (width, height) = options.Size ?? ((int)canvas.X, (int)canvas.Y);
        world.Screen.Resize(width, height);
        using var eye = options.Shot is null && !options.Talk ? null : Headless.Open();   // before the scene, which may want its card
        using var audit = options.Audit ? new Audit(world, player) : null;
        var monkey = options.Monkey > 0 ? new Monkey(world, player, options.Monkey, options.Seed) : null;
        // In a talk no frame passes while a line is awaited, so a long pause would end the
        // process.
        if (!options.Talk) Watch();
        try
        {
            subject.Open(world);
            foreach (var deed in options.Deeds) player.Plan(deed);
            if (options.Talk) new Talk(world, player, Step, path => Picture(eye!, path), faults).Listen(Console.In, Console.Out);
            else Play(monkey, eye, audit);
            world.Quit();
            Preferences.Save();
        }
        catch (Exception problem) when (problem is not UsageException)
        {
            faults.Add(problem is FailedException ? problem.Message : problem.ToString());
            Console.Error.WriteLine($"At {world.RealNow.ToString("0.00", CultureInfo.InvariantCulture)} s: {faults[^1]}");
        }
        if (monkey is not null && faults.Count > 0) Console.Error.WriteLine($"The last deed was {monkey.Last}.");
        foreach (string finding in audit?.Found ?? []) Console.WriteLine(finding);
        Console.WriteLine(Figures() + (audit is null ? "" : $", {audit.Found.Count} findings"));
        return faults.Count == 0 && audit is null or { Found.Count: 0 };
    }

    void Play(Monkey? monkey, Headless? eye, Audit? audit)
    {
        // Without times the one look lies at infinity and falls due only when the run is over.
        double[] looks = options.At.Length > 0 ? options.At : [double.PositiveInfinity];
        int look = 0;
        while (true)
        {
            bool over = monkey is null ? world.RealNow >= End - 1e-6 : monkey.IsDone;
            // The times must ascend, as the first one not yet due stops the loop. When the run is
            // over the rest are taken at once: with looks at 1 and 5 and an end at 3, the second
            // comes at 3.
            while (look < looks.Length && (over || world.RealNow >= looks[look] - 1e-6))
            {
                look++;
                if (eye is not null) Picture(eye, look, looks.Length);
                audit?.Look();
            }
            if (over || (monkey is not null && faults.Count > 0)) return;
            player.Act();
            monkey?.Act();
            Step();
        }
    }

    void Step()
    {
        double before = watch.Elapsed.TotalMilliseconds;
        world.Step(World.FrameTime);
        slowest = Math.Max(slowest, watch.Elapsed.TotalMilliseconds - before);
        // Counted only after the world's step has returned, so a step that hangs leaves the number
        // still for the other thread.
        Interlocked.Increment(ref frame);
        subject.KeepOpen(world);
        Preferences.SaveAside();   // as the window does: who ends it from outside finds what was reached
    }

    string Figures() => string.Create(CultureInfo.InvariantCulture,
        $"{subject.Name}: {world.RealNow:0.0} s in {watch.Elapsed.TotalSeconds:0.00} s, "
            + $"{frame} frames, slowest {slowest:0.0} ms, {Nodes} nodes, {faults.Count} errors");

    int Nodes => world.Scenes.Sum(static scene => scene.Root.GetAllBelow<Node>().Count());

    /// <summary>
    /// Seconds given outright win. Otherwise, with a last look at 4 and a last deed at 5, the end
    /// is max(3, max(4, 5 + 2)) = 7.
    /// </summary>
    double End =>
        options.Seconds ?? Math.Max(3, Math.Max(options.At.LastOrDefault(), options.Deeds.Count == 0 ? 0 : options.Deeds.Max(static deed => deed.Time) + 2));

    void Picture(Headless eye, int number, int count)
    {
        string path = options.Shot!;
        if (count > 1) path = Path.Combine(Path.GetDirectoryName(path) ?? "", $"{Path.GetFileNameWithoutExtension(path)}-{number}{Path.GetExtension(path)}");
        Picture(eye, path);
        Console.WriteLine(path);
    }

    void Picture(Headless eye, string path)
    {
        Pictures.AtOnce = true;
        eye.Draw(world);
        Pictures.AtOnce = false;
        eye.Save(path);
    }

    /// <summary>Ends the process when a frame does not end.</summary>
    void Watch() => new Thread(() =>
    {
        long seen = -1;
        // Starting at -1, which no count equals, lets the first comparison pass. Later ones are 30
        // s apart, and two equal counts end the loop. Opening the scene falls under this limit
        // too.
        for (; seen != Interlocked.Read(ref frame); Thread.Sleep(30_000)) seen = Interlocked.Read(ref frame);
        Console.Error.WriteLine($"The scene stands still: frame {seen + 1} has taken more than 30 s.");
        Environment.Exit(1);
    }) { IsBackground = true }.Start();
}
