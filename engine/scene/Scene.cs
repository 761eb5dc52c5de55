namespace Zolo.Engine;

using System.Numerics;

/// <summary>One of the pictures that the program can show. Derive it and build the picture from top to bottom in <see cref="Build"/>.</summary>
public abstract class Scene
{
    readonly List<Component> updates = [], lateUpdates = [], fixedUpdates = [];

    protected Scene()
    {
        Camera = new Camera(this);
        Name = GetType().Name;
    }

    /// <summary>What <c>./stage</c>, the log and the registry call it.</summary>
    public string Name { get; set; }

    public virtual Orientation Orientation => Orientation.Portrait;

    /// <summary>The pictures to draw before the curtain opens, most important first; several by "chess/*" or "cards/*-large".</summary>
    public virtual IEnumerable<string> Art => [];

    /// <summary>The object that holds all others; as large as the canvas.</summary>
    public Stage Root { get; private set; } = null!;

    public Camera Camera { get; }
    public World World { get; private set; } = null!;

    /// <summary>Loaded and woken.</summary>
    public bool IsLive { get; private set; }

    /// <summary>While somebody holds it, or it rests unwatched, the scene stands still: no updates, steps, tweens or input; it is still drawn.</summary>
    public bool Suspended => holds > 0 || (RestsUnwatched && World is { LoopsRest: true });

    /// <summary>Set for a watched table or a match against people: an open dialog does not hold it.</summary>
    public bool PlaysOn { get; set; }

    /// <summary>Set for a game that would go on for ever by itself: while nobody watches it stands still, until the first touch.</summary>
    public bool RestsUnwatched { get; set; }

    /// <summary>Set for a game that goes on in a minimised window.</summary>
    public bool PlaysMinimised { get; set; }

    int holds;

    /// <summary>Breaks off its touches and lets the scene stand still until the hold is disposed of. There can be several.</summary>
    public IDisposable Hold()
    {
        holds++;
        World.Input.CancelAll(this);
        return new Held(this);
    }

    sealed class Held(Scene scene) : IDisposable
    {
        Scene? scene = scene;

        public void Dispose()
        {
            if (scene is not null) scene.holds--;
            scene = null;
        }
    }

    /// <summary>Turned off, the scene is not drawn at all.</summary>
    public bool Visible { get; set; } = true;

    internal Timeline Timeline { get; } = new();

    /// <summary>The nodes drawn over the others, lowest first: see <see cref="Node.Layer"/>.</summary>
    internal List<Node> Lifted { get; } = [];

    /// <summary>Seconds of game time since the scene was opened.</summary>
    public double Now => Timeline.Now;

    /// <summary>The same for ornaments: what sways, beats or drifts by it stands still with the endless motions.</summary>
    public double LoopNow => Timeline.LoopNow;

    /// <summary>Makes all objects. Nothing wakes before this returns.</summary>
    protected abstract void Build(Stage stage);

    /// <summary>Pictures used after this frame belong to the scene.</summary>
    internal long? OpenedAt { get; set; }

    internal void Open(World world)
    {
        OpenedAt ??= Pictures.Frame;
        World = world;
        Root = new Stage(this);
        Build(Root);
        IsLive = true;
        Root.SetInTree(true);
    }

    internal void Close()
    {
        Root.DestroyNow();
        IsLive = false;
    }

    // ---- the components that run each frame

    static void Enlist(List<Component> list, Component component)
    {
        int at = list.Count;
        while (at > 0 && list[at - 1].Order > component.Order) at--;
        list.Insert(at, component);
    }

    internal void Enlist(Component component)
    {
        if (component.hooks.HasFlag(Component.Hook.Update)) Enlist(updates, component);
        if (component.hooks.HasFlag(Component.Hook.LateUpdate)) Enlist(lateUpdates, component);
        if (component.hooks.HasFlag(Component.Hook.FixedUpdate)) Enlist(fixedUpdates, component);
    }

    internal void Delist(Component component)
    {
        updates.Remove(component);
        lateUpdates.Remove(component);
        fixedUpdates.Remove(component);
    }

    readonly List<Component> running = [];

    // The lists change while their members run, so a copy is walked.
    List<Component> Snapshot(List<Component> list)
    {
        running.Clear();
        running.AddRange(list);
        return running;
    }

    internal void Update()
    {
        foreach (var component in Snapshot(updates)) if (component.running && component.life == Component.Life.Started) component.CallUpdate();
    }

    internal void LateUpdate()
    {
        foreach (var component in Snapshot(lateUpdates)) if (component.running && component.life == Component.Life.Started) component.CallLateUpdate();
    }

    internal bool HasFixedUpdates => fixedUpdates.Count > 0;

    double fixedDue;

    internal double UntilFixed
    {
        get
        {
            // Nobody listened for a while: go on with the next full interval.
            if (fixedDue < Now - World.FixedTime) fixedDue = (Math.Floor(Now / World.FixedTime) + 1) * World.FixedTime;
            return Math.Max(0, fixedDue - Now);
        }
    }

    internal void RunFixed()
    {
        if (!HasFixedUpdates || UntilFixed > 1e-9) return;
        fixedDue += World.FixedTime;
        FixedUpdate();
    }

    void FixedUpdate()
    {
        foreach (var component in Snapshot(fixedUpdates)) if (component.running && component.life == Component.Life.Started) component.CallFixedUpdate();
    }
}

/// <summary>The root of a scene, as large as the canvas. Rooms add their own set-up words to it.</summary>
public sealed class Stage : Node
{
    internal Stage(Scene scene) : base(scene.Name)
    {
        Scene = scene;
        Pivot = UpperLeft;
        Size = scene.Orientation.CanvasSize(scene.World.Screen.IsWide);
    }

    public bool IsWide => Width > Height;

    /// <summary>Raised when the window has turned and everything with a second place has taken it.</summary>
    public event Action? Turned;

    /// <summary>Takes the size of the canvas.</summary>
    internal void Fit(Vector2 canvas)
    {
        if (canvas == Size)
        {
            FollowWindow();
            return;
        }
        if (canvas.X > canvas.Y == IsWide)
        {
            Size = canvas;
            return;
        }
        Scene!.Timeline.ForEachTween(static tween => tween.BeforeTurn());
        Size = canvas;
        Turn();
        Turned?.Invoke();
        Scene.Timeline.ForEachTween(static tween => tween.AfterTurn());
    }
}
