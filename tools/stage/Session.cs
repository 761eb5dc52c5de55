using System.Diagnostics;
using System.Globalization;
using Zolo.App;
using Zolo.Desktop;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;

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
        var make = options.IsWhole ? null : Scenes.Find(options.Scene);
        string files = options.Data ?? Directory.CreateTempSubdirectory("zolo-stage").FullName;
        DataFolder.Path = files;
        using var eye = options.Shot is null ? null : Headless.Open();
        var world = new World(options.Seed);
        var scene = make?.Invoke();
        var canvas = (scene?.Orientation ?? Orientation.Portrait).CanvasSize();
        var size = options.Size ?? ((int)canvas.X, (int)canvas.Y);
        world.Screen.Resize(size.Item1, size.Item2);
        Watch();

        var watch = Stopwatch.StartNew();
        double worst = 0;
        Monkey? monkey = null;
        var player = new Player(world);
        using var audit = options.Audit ? new Audit(world, player) : null;
        try
        {
            Composition.Compose(world, opensLobby: options.IsWhole);
            if (scene is not null) Open(world, scene);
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
                if (make is not null && HasLeft(world, scene!)) Open(world, scene = make());   // once more
            }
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
            $"{scene?.Name ?? options.Scene}: {world.RealNow:0.0} s in {watch.Elapsed.TotalSeconds:0.00} s, {frame} frames, slowest {worst:0.0} ms, {nodes} nodes, {faults.Count} errors{(audit is null ? "" : $", {audit.Found.Count} findings")}"));
        Preferences.Save();
        if (options.Data is null) Directory.Delete(files, recursive: true);
        return faults.Count == 0 && audit is null or { Found.Count: 0 };
    }

    /// <summary>The scene has closed itself, or its game has gone to the lobby; a restarted one is still there.</summary>
    static bool HasLeft(World world, Scene scene) =>
        GameManager.Instance is not { m_SceneLoader.IsSwapping: true } && !world.Scenes.Any(one => one.GetType() == scene.GetType());

    static void Open(World world, Scene scene)
    {
        foreach (var other in world.Scenes.Where(one => one != world.Persistent).ToArray()) world.Close(other);
        world.Screen.Orientation = scene.Orientation;
        GameManager.Instance?.Adopt(scene);
        world.Open(scene);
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
