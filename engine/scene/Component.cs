namespace Zolo.Engine;

using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// Behaviour attached to a <see cref="Node"/>. Override only what you need, in the order in which it is called:
/// <see cref="Awake"/> once all objects of the scene exist; <see cref="OnEnable"/>; <see cref="Start"/> before the
/// first frame, after everybody has woken; then each frame <see cref="Update"/> and <see cref="LateUpdate"/>;
/// <see cref="OnDisable"/>; <see cref="OnDestroy"/>. Nothing wakes while its node is inactive.
/// </summary>
public abstract class Component
{
    internal enum Life : byte { New, Awake, Started, Destroyed }

    [Flags]
    internal enum Hook : byte { None, Update = 1, LateUpdate = 2, FixedUpdate = 4, Draw = 8 }

    static readonly ConcurrentDictionary<Type, Hook> hooksOf = new();

    internal Life life;
    internal bool running;      // between OnEnable and OnDisable
    internal readonly Hook hooks;
    bool enabled = true;

    protected Component() => hooks = hooksOf.GetOrAdd(GetType(), FindHooks);

    /// <summary>The object it is attached to.</summary>
    public Node Node { get; internal set; } = null!;

    public World World => Node.World;
    public Scene Scene => Node.Scene!;

    /// <summary>Components with a lower number wake, start and update first; equal ones in the order of the tree.</summary>
    public virtual int Order => 0;

    public bool IsDestroyed => life == Life.Destroyed || Node is { IsDestroyed: true };

    /// <summary>Awake, enabled and on an active node.</summary>
    public bool IsRunning => running;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Node is null) return;
            if (value) Node.Wake(this); else Disable();
        }
    }

    protected virtual void Awake() { }
    protected virtual void OnEnable() { }
    protected virtual void Start() { }
    protected virtual void Update() { }
    protected virtual void LateUpdate() { }
    /// <summary>Every 0.02 s of game time, with physics.</summary>
    protected virtual void FixedUpdate() { }
    /// <summary>Draws over the node's own picture and under its children; (0, 0) is the node's upper left corner.</summary>
    protected virtual void Draw(Painter painter) { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    // ---- time

    /// <summary>Starts a timed step: its first stretch runs inside this call.</summary>
    public TimedStep Run(IEnumerator<Wait> steps) => Node.Run(steps, this);

    /// <summary>Calls once after so many seconds of game time.</summary>
    public TimedStep After(double seconds, Action action) => Node.After(seconds, action, this);

    /// <summary>Calls again and again: first after <paramref name="first"/> seconds, then at every interval.</summary>
    public TimedStep Every(double first, double interval, Action action) => Node.Every(first, interval, action, this);

    /// <summary>Ends all timed steps and calls of this component.</summary>
    public void StopSteps() => Node.StopSteps(this);

    // ---- single instances

    /// <summary>
    /// Makes this the one that <see cref="World.Published{T}"/> gives, until it is destroyed. The latest wins. Pair it with
    /// <c>public static GameManager? Instance => World.Published&lt;GameManager&gt;();</c>
    /// </summary>
    protected void Publish() => World.Publish(this);

    /// <summary>Publishes the first of its kind; a second copy destroys its node and gets false.</summary>
    protected bool PublishOrLeave()
    {
        if (World.IsPublished(GetType()))
        {
            Node.Destroy();
            return false;
        }
        Publish();
        return true;
    }

    public void Destroy() => World.Destroy(this);

    // ---- called by the scene

    internal void CallAwake()
    {
        life = Life.Awake;
        Guard(Awake);
    }

    internal void CallEnable()
    {
        running = true;
        Scene.Enlist(this);
        Guard(OnEnable);
    }

    internal void CallStart()
    {
        life = Life.Started;
        Guard(Start);
    }

    internal void CallUpdate() { try { Update(); } catch (Exception problem) { Report(problem); } }
    internal void CallLateUpdate() { try { LateUpdate(); } catch (Exception problem) { Report(problem); } }
    internal void CallFixedUpdate() { try { FixedUpdate(); } catch (Exception problem) { Report(problem); } }
    internal void CallDraw(Painter painter) => Draw(painter);

    internal void Disable()
    {
        if (!running) return;
        running = false;
        Scene.Delist(this);
        Node.StopSteps(this);
        Guard(OnDisable);
    }

    internal void CallDestroy()
    {
        Disable();
        if (life >= Life.Awake && life != Life.Destroyed) Guard(OnDestroy);
        World.Unpublish(this);
        life = Life.Destroyed;
    }

    // One broken component must not stop the others.
    void Guard(Action hook)
    {
        try { hook(); }
        catch (Exception problem) { Report(problem); }
    }

    void Report(Exception problem) => Log.Error($"{GetType().Name} on {Node.Path}: {problem}");

    static Hook FindHooks(Type type)
    {
        var found = Hook.None;
        foreach (var hook in new[] { Hook.Update, Hook.LateUpdate, Hook.FixedUpdate, Hook.Draw })
        {
            var method = type.GetMethod(hook.ToString(), BindingFlags.Instance | BindingFlags.NonPublic,
                hook == Hook.Draw ? [typeof(Painter)] : Type.EmptyTypes);
            if (method is not null && method.DeclaringType != typeof(Component)) found |= hook;
        }
        return found;
    }
}
