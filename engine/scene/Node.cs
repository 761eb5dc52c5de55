namespace Zolo.Engine;

/// <summary>
/// An object of a scene: a place in the tree, a rectangle on the canvas, and the components attached to it.
/// Widgets (images, labels, buttons, rows) derive from it. Lengths are canvas units, y runs down, angles are
/// degrees clockwise.
/// </summary>
public partial class Node
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;

    public Node(string? name = null) => Name = name ?? GetType().Name;

    public string Name { get; set; }
    public string? Tag { get; set; }

    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The scene it lives in; null before it has been added to one.</summary>
    public Scene? Scene { get; internal set; }
    public World World => Scene?.World ?? World.Current;
    internal Timeline Timeline => (Scene ?? World.Current.Persistent).Timeline;

    public bool IsDestroyed { get; private set; }

    /// <summary>Awake and visible: it and all above it are active.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Its own switch; children follow it.</summary>
    public bool Active
    {
        get => activeSelf;
        set
        {
            if (activeSelf == value) return;
            activeSelf = value;
            if (Parent is { IsActive: true } || (Parent is null && Scene is { IsLive: true })) SetInTree(value);
            Parent?.ChildrenChanged();
        }
    }

    /// <summary>"Table/Seats/Seat 1", for the log and for <see cref="Find"/>.</summary>
    public string Path => Parent is null ? Name : Parent.Path + "/" + Name;

    // ---- the tree

    /// <summary>Adds a child on top of the others. In a running scene its components wake inside this call.</summary>
    public T Add<T>(T child) where T : Node => Insert(children.Count, child);

    public T Insert<T>(int index, T child) where T : Node
    {
        if (child.IsDestroyed) throw new InvalidOperationException($"{child.Name} has been destroyed.");
        if (child.Parent is not null) child.Detach();
        child.Parent = this;
        children.Insert(Math.Clamp(index, 0, children.Count), child);
        if (Scene is not null && child.Scene != Scene) child.MoveToScene(Scene);
        child.ParentResized();
        ChildrenChanged();
        if (IsActive && child.activeSelf && !child.IsActive) child.SetInTree(true);
        return child;
    }

    /// <summary>Attaches behaviour to this node; in a running scene it wakes inside this call.</summary>
    public T Attach<T>(T component) where T : Component
    {
        if (component.Node is not null) throw new InvalidOperationException($"{component.GetType().Name} is attached already.");
        component.Node = this;
        components.Add(component);
        if ((component.hooks & Component.Hook.Draw) != 0) drawsComponents = true;
        if (IsActive) Wake(component);
        return component;
    }

    /// <summary>Makes a child that fills this node and carries the component.</summary>
    public T Host<T>(T component) where T : Component
    {
        Add(new Node(component.GetType().Name).Fill()).Attach(component);
        return component;
    }

    /// <summary>Moves the node under another parent; it can keep its place on the screen.</summary>
    public void MoveUnder(Node parent, bool keepPlace = true)
    {
        var place = CanvasPosition;
        float turn = CanvasRotation, size = CanvasScale;
        bool wasActive = IsActive;
        Parent?.children.Remove(this);
        Parent?.ChildrenChanged();
        Parent = null;
        if (wasActive && !parent.IsActive) SetInTree(false);
        parent.Add(this);
        if (!keepPlace) return;
        CanvasPosition = place;
        Rotation += turn - CanvasRotation;
        if (CanvasScale > 0) Scale *= size / CanvasScale;
    }

    /// <summary>Takes the node out of the tree without destroying it; it sleeps until it is added again.</summary>
    public void Detach()
    {
        if (Parent is null) return;
        if (IsActive) SetInTree(false);
        var parent = Parent;
        Parent = null;
        parent.children.Remove(this);
        parent.ChildrenChanged();
    }

    /// <summary>Leaves its scene for the persistent one, to outlive a scene change.</summary>
    public void OutliveScene() => MoveUnder(World.Persistent.Root);

    public int Index => Parent?.children.IndexOf(this) ?? -1;

    /// <summary>Draws it over its neighbours.</summary>
    public void ToFront() => SetIndex(int.MaxValue);

    /// <summary>Draws it under its neighbours.</summary>
    public void ToBack() => SetIndex(0);

    public void SetIndex(int index)
    {
        if (Parent is null) return;
        Parent.children.Remove(this);
        Parent.children.Insert(Math.Clamp(index, 0, Parent.children.Count), this);
        Parent.ChildrenChanged();
    }

    /// <summary>Ends the node and all below it at the end of the frame.</summary>
    public void Destroy() => World.Destroy(this);

    public void DestroyChildren()
    {
        foreach (var child in children) child.Destroy();
    }

    // ---- look-up; inactive objects are found too

    /// <summary>The first node below this one with that name, or at that path ("Seats/Seat 1").</summary>
    public Node? Find(string name)
    {
        int slash = name.IndexOf('/');
        if (slash >= 0) return Find(name[..slash])?.Find(name[(slash + 1)..]);
        foreach (var child in children) if (child.Name == name) return child;
        foreach (var child in children) if (child.Find(name) is { } found) return found;
        return null;
    }

    public Node? FindByTag(string tag)
    {
        if (Tag == tag) return this;
        foreach (var child in children) if (child.FindByTag(tag) is { } found) return found;
        return null;
    }

    /// <summary>This node itself or the first component on it, if it is of that type.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in components) if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children) if (child.GetBelow<T>() is { } found) return found;
        return null;
    }

    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    public IEnumerable<T> GetAllBelow<T>() where T : class
    {
        if (this is T self) yield return self;
        foreach (var component in components) if (component is T found) yield return found;
        foreach (var child in children) foreach (var found in child.GetAllBelow<T>()) yield return found;
    }

    // ---- life

    /// <summary>For widgets: called when the node becomes active and when it ceases to be.</summary>
    protected virtual void OnActive(bool active) { }
    protected virtual void OnDestroyed() { }
    /// <summary>For containers: a child came, went, or changed its switch or size.</summary>
    protected virtual void ChildrenChanged() { }

    internal void SetInTree(bool active)
    {
        if (active)
        {
            var woken = new List<Component>();
            Mark(true, woken);
            woken.SortStable(static (a, b) => a.Order.CompareTo(b.Order));
            foreach (var component in woken)
                if (component.Node.IsActive && component.life == Component.Life.New && component.Enabled) component.CallAwake();
            foreach (var component in woken) component.Node.Wake(component);
        }
        else
        {
            var woken = new List<Component>();
            Mark(false, woken);
            foreach (var component in woken) component.Disable();
        }
    }

    void Mark(bool active, List<Component> affected)
    {
        if (IsActive == active) return;
        IsActive = active;
        affected.AddRange(components);
        if (!active) StopSteps(null);
        Lift(active);
        OnActive(active);
        for (int i = 0; i < children.Count; i++) if (children[i].activeSelf) children[i].Mark(active, affected);
    }

    /// <summary>Brings a component to life as far as its node and its own switch allow.</summary>
    internal void Wake(Component component)
    {
        if (!IsActive || !component.Enabled || component.life == Component.Life.Destroyed) return;
        if (component.life == Component.Life.New) component.CallAwake();
        // Awake may have switched it off again.
        if (!IsActive || !component.Enabled || component.running || component.life == Component.Life.Destroyed) return;
        component.CallEnable();
        if (component.life == Component.Life.Awake) World.StartLater(component);
    }

    void MoveToScene(Scene scene)
    {
        // Whatever runs on the node goes on in its new home.
        var running = new List<Component>();
        if (Scene is not null)
            foreach (var component in components)
                if (component.running) { Scene.Delist(component); running.Add(component); }
        if (IsActive) Lift(false);
        Scene = scene;
        if (IsActive) Lift(true);
        TakePlace();
        foreach (var component in running) scene.Enlist(component);
        foreach (var child in children) child.MoveToScene(scene);
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        foreach (var component in components.ToArray()) component.Disable();
        StopSteps(null);
        foreach (var child in children.ToArray()) child.DestroyNow();
        foreach (var component in components.ToArray()) component.CallDestroy();
        if (IsActive) Lift(false);
        IsActive = false;
        IsDestroyed = true;
        if (World.Input.Focus == this) World.Input.Focus = null;
        OnDestroyed();
        var parent = Parent;
        Parent = null;
        if (parent is null || parent.IsDestroyed) return;
        parent.children.Remove(this);
        parent.ChildrenChanged();
    }

    internal void Remove(Component component)
    {
        component.CallDestroy();
        components.Remove(component);
    }

    // ---- time

    List<TimedStep>? steps;

    /// <summary>Starts a timed step: its first stretch runs inside this call.</summary>
    public TimedStep Run(IEnumerator<Wait> steps, Component? component = null)
    {
        var step = new TimedStep(this, component, steps);
        if (!IsActive || IsDestroyed || component is { IsRunning: false, life: not Component.Life.Awake })
        {
            Log.Error($"A timed step cannot start on {Path}: it is not active.");
            step.Stop();
            return step;
        }
        (this.steps ??= []).Add(step);
        step.Advance();
        return step;
    }

    public TimedStep After(double seconds, Action action, Component? component = null)
    {
        return Run(Steps(), component);
        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }

    public TimedStep Every(double first, double interval, Action action, Component? component = null)
    {
        return Run(Steps(), component);
        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(first);
            while (true)
            {
                action();
                yield return Wait.Seconds(interval);
            }
        }
    }

    /// <summary>Ends the timed steps of one component, or all that run on this node.</summary>
    public void StopSteps(Component? component = null)
    {
        if (steps is null) return;
        for (int i = steps.Count - 1; i >= 0; i--)
            if (i < steps.Count && (component is null || steps[i].Component == component)) steps[i].Stop();
    }

    internal void Forget(TimedStep step) => steps?.Remove(step);

    public override string ToString() => Path;
}

public static class Existence
{
    /// <summary>True for an object that is there and has not been destroyed.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };

    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };
}
