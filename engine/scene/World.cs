namespace Zolo.Engine;

using System.Collections.Concurrent;

/// <summary>
/// Everything that plays: the loaded scenes, their time, the input, the random source. The window steps it once a
/// frame; tests and tools step it by hand, as far at once as they like. Making a world makes it the current one.
/// </summary>
public sealed partial class World
{
    /// <summary>One frame as games count it.</summary>
    public const double FrameTime = 1.0 / 60;
    public const double FixedTime = 0.02;

    readonly List<Scene> scenes = [];
    readonly List<Component> starting = [];
    readonly List<(Node? Node, Component? Component)> dying = [];
    readonly List<(TimedStep Step, int Ticket)> afterFrame = [];
    readonly ConcurrentQueue<Action> posted = new();
    long order;

    /// <param name="seed">the same seed repeats a whole session</param>
    /// <param name="inline">work that otherwise runs beside the game is done inside the call, for tests and tools</param>
    public World(int seed = 0, bool inline = true)
    {
        Current = this;
        Seed = seed;
        Inline = inline;
        Random = new Random(seed);
        Input = new Input(this);
        Persistent = new PersistentScene();
        scenes.Add(Persistent);
        Persistent.Open(this);
        Screen.Resized += FitScenes;
    }

    public static World Current { get; private set; } = new();

    public int Seed { get; }
    public bool Inline { get; }

    /// <summary>The one source of chance for all games.</summary>
    public Random Random { get; }

    public Input Input { get; }
    public Screen Screen { get; } = new();

    /// <summary>Stays loaded for the whole run, above all others; the hub's managers live in it.</summary>
    public Scene Persistent { get; }
    public IReadOnlyList<Scene> Scenes => scenes;

    /// <summary>Game time runs this much faster than the player's clock; 0 stops it.</summary>
    public double TimeScale { get; set; } = 1;

    /// <summary>A window draws at most so many pictures a second; 0 is as many as the display shows.</summary>
    public double FrameLimit { get; set; }

    /// <summary>Seconds of game time, and on the player's clock, since the start.</summary>
    public double Now { get; private set; }
    public double RealNow { get; private set; }

    /// <summary>The game time at which the window showed its first picture. Before that the world may have run ahead, unseen.</summary>
    public double ShownSince { get; set; }

    /// <summary>Game seconds that this frame stands for; for use in updates.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public long Frame { get; private set; }

    /// <summary>Raised when the program goes to the background (true) and comes back (false).</summary>
    public event Action<bool>? Paused;

    /// <summary>Raised once, before the program ends. Save here.</summary>
    public event Action? Quitting;

    public bool IsQuitting { get; private set; }

    public void Pause(bool paused) => Paused?.Invoke(paused);

    /// <summary>Set by a host whose window lies in the task bar, or wholly under others, or whose computer wakes up: nobody sees the game.</summary>
    public bool IsMinimised
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MinimisedChanged?.Invoke();
        }
    }

    /// <summary>Raised at once: what stands still meanwhile goes on before it hears the touch that brought the player back.</summary>
    public event Action? MinimisedChanged;

    /// <summary>
    /// Set by a host whose player is elsewhere, or has touched nothing for a while: what only goes round and round stands still,
    /// so that the picture can rest. Everything with an end goes on.
    /// </summary>
    public bool LoopsRest { get; set; }

    public void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Quitting?.Invoke();
        // Only a help: who opens the program anew doesn't wait until a slow disk has them.
        Task.WaitAll([.. scenes.Where(scene => scene != Persistent).Select(static scene => PictureSheet.Write(scene.Name, scene.OpenedAt!.Value))],
            TimeSpan.FromSeconds(2));
    }

    internal long NextOrder() => ++order;

    // ---- scenes

    /// <summary>Opens a scene beside the others, under the persistent one.</summary>
    public T Open<T>(T scene) where T : Scene
    {
        scenes.Insert(scenes.Count - 1, scene);
        try
        {
            scene.Open(this);
        }
        catch
        {
            scenes.Remove(scene);
            throw;
        }
        return scene;
    }

    /// <summary>Draws the scene's pictures first, off the main thread, then opens it. A failure is logged; <see cref="Opening.Scene"/> is null then.</summary>
    public Opening OpenAsync(Func<Scene> make) => new(this, make);

    public void Close(Scene scene)
    {
        if (scene == Persistent || !scenes.Remove(scene)) return;
        scene.Close();
        PictureSheet.Write(scene.Name, scene.OpenedAt!.Value);
    }

    void FitScenes()
    {
        foreach (var scene in scenes)
        {
            var canvas = scene.Orientation.CanvasSize(Screen.IsWide);
            if (canvas != scene.Root.Size) Input.CancelAll(scene);
            scene.Root.Fit(canvas);
        }
        // What lies over all scenes is measured like the one that is played.
        Persistent.Root.Fit(Screen.Orientation.CanvasSize(Screen.IsWide));
    }

    /// <summary>The first object of that name in any scene; inactive ones are found too.</summary>
    public Node? Find(string name)
    {
        foreach (var scene in scenes) if (scene.Root.Find(name) is { } found) return found;
        return null;
    }

    public Node? FindByTag(string tag)
    {
        foreach (var scene in scenes) if (scene.Root.FindByTag(tag) is { } found) return found;
        return null;
    }

    public T? FindOne<T>() where T : class
    {
        foreach (var scene in scenes) if (scene.Root.GetBelow<T>() is { } found) return found;
        return null;
    }

    // ---- a frame

    /// <summary>
    /// Moves everything on by so many seconds of the player's clock: input, starts, updates, late updates; then all
    /// steps, physics and tweens that fall due, in order of time, follow-ups included; then destruction, drawing, and
    /// the steps that wait for the end of the frame.
    /// </summary>
    public void Step(double seconds, Action? draw = null)
    {
        Current = this;
        Frame++;
        RealDelta = (float)seconds;
        Delta = (float)(seconds * TimeScale);
        while (posted.TryDequeue(out var action)) Guard(action);
        Input.Dispatch();
        RunStarts();
        for (int i = 0; i < scenes.Count; i++) if (!scenes[i].Suspended) scenes[i].Update();
        for (int i = 0; i < scenes.Count; i++) if (!scenes[i].Suspended) scenes[i].LateUpdate();
        Settle();
        RunTime(seconds);
        Input.EndFrame();
        draw?.Invoke();
        RunAfterFrame();
    }

    /// <summary>Plays in frames of 1/60 s, as a window would, for so many seconds.</summary>
    public void Play(double seconds)
    {
        for (double left = seconds; left > 1e-9; left -= FrameTime) Step(Math.Min(FrameTime, left));
    }

    void RunTime(double seconds)
    {
        double left = seconds;
        while (true)
        {
            double next = double.PositiveInfinity;
            for (int i = 0; i < scenes.Count; i++)
            {
                var scene = scenes[i];
                if (scene.Suspended) continue;
                next = Math.Min(next, scene.Timeline.UntilNext(TimeScale));
                if (TimeScale > 0 && scene.HasFixedUpdates) next = Math.Min(next, scene.UntilFixed / TimeScale);
            }
            if (next > left) break;
            Advance(next);
            left -= next;
            for (int i = 0; i < scenes.Count; i++)
            {
                var scene = scenes[i];
                if (scene.Suspended) continue;
                scene.Timeline.RunDue();
                scene.RunFixed();
            }
            Settle();
        }
        Advance(left);
        for (int i = 0; i < scenes.Count; i++) if (!scenes[i].Suspended) scenes[i].Timeline.MoveTweens();
        Settle();
    }

    /// <summary>Real seconds until something falls due by itself; for a host whose picture is at rest.</summary>
    public double UntilDue
    {
        get
        {
            if (!posted.IsEmpty) return 0;
            double next = double.PositiveInfinity;
            for (int i = 0; i < scenes.Count; i++) if (!scenes[i].Suspended) next = Math.Min(next, scenes[i].Timeline.UntilDue(TimeScale));
            return next;
        }
    }

    void Advance(double real)
    {
        RealNow += real;
        Now += real * TimeScale;
        for (int i = 0; i < scenes.Count; i++) if (!scenes[i].Suspended) scenes[i].Timeline.Advance(real * TimeScale, real);
    }

    /// <summary>Between two moments: what was made starts, what was destroyed goes.</summary>
    void Settle()
    {
        RunStarts();
        while (dying.Count > 0)
        {
            var (node, component) = dying[^1];
            dying.RemoveAt(dying.Count - 1);
            if (component is not null) component.Node.Remove(component);
            else node!.DestroyNow();
        }
    }

    void RunStarts()
    {
        while (starting.Count > 0)
        {
            starting.SortStable(static (a, b) => a.Order.CompareTo(b.Order));
            var batch = starting.ToArray();
            starting.Clear();
            foreach (var component in batch)
            {
                if (component.life != Component.Life.Awake) continue;
                // Switched off before its start: it starts when it is switched on again.
                if (component.running && !component.Scene.Suspended) component.CallStart();
                else if (component.running) starting.Add(component);
            }
            if (starting.TrueForAll(static component => component.Scene.Suspended)) break;
        }
    }

    void RunAfterFrame()
    {
        if (afterFrame.Count == 0) return;
        var due = afterFrame.ToArray();
        afterFrame.Clear();
        foreach (var (step, ticket) in due) if (step.IsCurrent(ticket)) step.Advance();
        Settle();
    }

    internal void AtEndOfFrame(TimedStep step, int ticket) => afterFrame.Add((step, ticket));
    internal void StartLater(Component component) => starting.Add(component);
    internal void Destroy(Node node) { if (!node.IsDestroyed) dying.Add((node, null)); }
    internal void Destroy(Component component) { if (!component.IsDestroyed) dying.Add((null, component)); }

    // ---- effects over everything

    Ripple? ripple;

    /// <summary>Sends a wave over the whole picture.</summary>
    /// <param name="place">on the canvas of the scene that is played</param>
    public void Ripple(System.Numerics.Vector2 place, float strength = 1)
    {
        Ripple? mine = null;
        mine = ripple = Engine.Ripple.Start(Persistent.Root, place, strength, () => { if (ripple == mine) ripple = null; });
    }

    /// <summary>Lets a wave that runs come from another place.</summary>
    public void MoveRipple(System.Numerics.Vector2 place)
    {
        if (ripple is not null) ripple.Origin = place;
    }

    internal void DrawEffects(Painter painter) => ripple?.Draw(painter.Canvas, Screen.MatrixOf(Persistent.Root.Size));

    // ---- other threads

    /// <summary>The one way in for other threads: the action runs on the main thread at the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    /// <summary>Runs work beside the game; wait for the result in a timed step.</summary>
    public Awaited Aside(Action work)
    {
        var operation = new Operation();
        if (Inline)
        {
            Guard(work);
            operation.Finish();
            return operation;
        }
        Task.Run(() =>
        {
            Guard(work);
            Post(operation.Finish);
        });
        return operation;
    }

    static void Guard(Action action)
    {
        try { action(); }
        catch (Exception problem) { Log.Error(problem.ToString()); }
    }

    sealed class PersistentScene : Scene
    {
        public PersistentScene() => Name = "Persistent";
        public override Orientation Orientation => Orientation.Any;
        protected override void Build(Stage stage) { }
    }
}
