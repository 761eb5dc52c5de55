namespace Zolo.Engine;

using System.Collections.Concurrent;
using System.Numerics;

/// <summary>
/// Collects what the window hears and hands it to the nodes at the start of the next frame. Positions come in as
/// pixels of the window. The left mouse button is finger 0.
/// </summary>
public sealed class Input
{
    const float swipeAfter = 50;
    const double longPress = 0.5, swipeWithin = 0.5, atRest = 0.1, speedTime = 0.024;

    enum Kind { Down, Move, Up, Cancel, Wheel, Hover, Key, KeyUp, Text, ChooseAll }

    readonly record struct Event(Kind Kind, long Id, Vector2 Position, Key Key = default, string? Text = null);

    readonly World world;
    readonly ConcurrentQueue<Event> queue = new();
    readonly List<Pointer> pointers = [];
    readonly List<Key> keys = [];
    readonly HashSet<Key> held = [];
    Node? hovered;
    ITakesText? focus;

    internal Input(World world) => this.world = world;

    /// <summary>The fingers that are down now.</summary>
    public IReadOnlyList<Pointer> Pointers => pointers;

    /// <summary>Ignores every finger but the first.</summary>
    public bool OneFingerOnly { get; set; }

    const double doubleClick = 0.5, uneven = 0.15;   // the pauses of one rhythm differ by less
    const float sameSpot = 16;

    (Vector2 Pixel, double Time, Node? Node) lastPress = (default, double.NegativeInfinity, null);
    double pause = double.PositiveInfinity;   // before the last press
    bool isAnotherPlace;

    /// <summary>
    /// The last press is the second one of a double click: it may not take back what the first one has chosen. Whoever clicks on
    /// in one rhythm means every click.
    /// </summary>
    public bool IsSecondClick { get; private set; }

    /// <summary>
    /// What lies under the finger is another thing from now on, as when a window comes or goes. The second press of a double
    /// click was meant for what was there before, and is left out.
    /// </summary>
    public void LeaveOutSecondClick() => (isAnotherPlace, pause) = (true, double.PositiveInfinity);

    /// <summary>Where the mouse is, in pixels of the window.</summary>
    public Vector2 Mouse { get; private set; }

    /// <summary>Raised for every node that a tap reached; the tools and button sounds listen.</summary>
    public event Action<Node>? TapReached;

    /// <summary>Raised when a finger goes up, wherever that is, and after what it touched has answered.</summary>
    public event Action<Pointer>? Lifted;

    /// <summary>What takes typed text; the host opens its keyboard while it is set.</summary>
    public ITakesText? Focus
    {
        get => focus;
        set
        {
            if (focus == value) return;
            var old = focus;
            focus = value;
            if (value is not null) held.Clear();
            old?.LoseFocus();
        }
    }

    // ---- from the window, on any thread

    public void Down(long id, float x, float y) => queue.Enqueue(new(Kind.Down, id, new(x, y)));
    public void Move(long id, float x, float y) => queue.Enqueue(new(Kind.Move, id, new(x, y)));
    public void Up(long id, float x, float y) => queue.Enqueue(new(Kind.Up, id, new(x, y)));
    public void Cancel(long id) => queue.Enqueue(new(Kind.Cancel, id, default));
    /// <summary>The mouse moves with no button held.</summary>
    public void Hover(float x, float y) => queue.Enqueue(new(Kind.Hover, 0, new(x, y)));
    public void Wheel(float right, float down) => queue.Enqueue(new(Kind.Wheel, 0, new(right, down)));
    public void Press(Key key) => queue.Enqueue(new(Kind.Key, 0, default, key));
    public void Release(Key key) => queue.Enqueue(new(Kind.KeyUp, 0, default, key));
    /// <summary>The window went out of sight of the keyboard: nobody will tell of the keys that are let go.</summary>
    public void ReleaseAll() => Release(Key.None);
    public void Type(string text) => queue.Enqueue(new(Kind.Text, 0, default, Text: text));
    public void ChooseAll() => queue.Enqueue(new(Kind.ChooseAll, 0, default));

    /// <summary>Whether the key went down in this frame. A text field keeps its keys, except Escape, to itself.</summary>
    public bool WasPressed(Key key) => keys.Contains(key);

    /// <summary>All that went down in this frame, one after the other: a slow machine's frame holds more than one.</summary>
    public IReadOnlyList<Key> NewKeys => keys;

    /// <summary>Whether the key is down now, for what goes on as long as it is held.</summary>
    public bool IsHeld(Key key) => held.Contains(key);

    /// <summary>Marks a key as used, so that nobody else acts on the same press.</summary>
    public void Use(Key key) => keys.RemoveAll(one => one == key);

    // ---- to the nodes

    internal void Dispatch()
    {
        keys.Clear();
        while (queue.TryDequeue(out var e)) Handle(e);
        // By number: what answers may break touches off.
        for (int i = 0; i < pointers.Count; i++)
        {
            var pointer = pointers[i];
            if (pointer.longPressed || pointer.IsDragging || !pointer.IsInside
                || pointer.Pressed is not { LongPressed: { } held } || world.RealNow - pointer.PressedAt < longPress) continue;
            pointer.longPressed = true;
            held(pointer);
        }
    }

    internal void EndFrame()
    {
        foreach (var pointer in pointers)
        {
            if (pointer.way != Vector2.Zero) pointer.movedAt = world.RealNow;
            (pointer.Delta, pointer.way, pointer.speedBefore) = (Vector2.Zero, Vector2.Zero, pointer.Speed);
        }
    }

    void Handle(Event e)
    {
        switch (e.Kind)
        {
            case Kind.Down: OnDown(e); break;
            case Kind.Move: if (Find(e.Id) is { } moved) OnMove(moved, e.Position); break;
            case Kind.Up:
                if (Find(e.Id) is not { } lifted) break;
                OnMove(lifted, e.Position);
                OnUp(lifted, cancelled: false);
                Lifted?.Invoke(lifted);
                break;
            case Kind.Cancel: if (Find(e.Id) is { } lost) OnUp(lost, cancelled: true); break;
            case Kind.Hover: Mouse = e.Position; HoverOver(HitAt(e.Position).Hit); break;
            case Kind.Wheel: Above(HitAt(Mouse).Hit, static node => node.Scrolled is not null)?.Scrolled!(e.Position); break;
            case Kind.Text: if (!IsFocusCovered) focus?.Type(e.Text!); break;
            case Kind.ChooseAll: if (!IsFocusCovered) focus?.ChooseAll(); break;
            case Kind.Key:
                if (focus is not null && !IsFocusCovered && e.Key != Key.Escape) focus.Press(e.Key);
                else { keys.Add(e.Key); held.Add(e.Key); }
                break;
            case Kind.KeyUp when e.Key == Key.None: held.Clear(); break;
            case Kind.KeyUp: held.Remove(e.Key); break;
        }
    }

    /// <summary>A question lies over the field: the keys are the question's.</summary>
    bool IsFocusCovered => focus is Node { Scene.Suspended: true };

    Pointer? Find(long id) => pointers.Find(pointer => pointer.Id == id);

    /// <summary>The topmost answering node at a pixel of the window, and the scene it is in.</summary>
    public (Node? Hit, Scene? Scene, Vector2 Position) HitAt(Vector2 pixel)
    {
        for (int i = world.Scenes.Count - 1; i >= 0; i--)
        {
            var scene = world.Scenes[i];
            if (scene.Suspended || !scene.Visible) continue;
            var point = ToCanvas(scene, pixel);
            for (int j = scene.Lifted.Count - 1; j >= 0; j--)
            {
                var node = scene.Lifted[j];
                if (node.Parent is { RefusesInput: true }) continue;
                if (node.Hit(node.Parent?.FromCanvas(point) ?? point, lifted: true) is { } above) return (above, scene, point);
            }
            if (scene.Root.Hit(point) is { } hit) return (hit, scene, point);
        }
        return (null, null, pixel);
    }

    Vector2 ToCanvas(Scene scene, Vector2 pixel) =>
        Matrix3x2.Invert(world.Screen.MatrixOf(scene.Root.Size), out var inverse) ? Vector2.Transform(pixel, inverse) : pixel;

    static Node? Above(Node? node, Func<Node, bool> answers)
    {
        while (node is not null && !answers(node)) node = node.Parent;
        return node;
    }

    void OnDown(Event e)
    {
        if (e.Id == 0) Mouse = e.Position;
        if (Find(e.Id) is { } stale) OnUp(stale, cancelled: true);
        if (OneFingerOnly && pointers.Count > 0) return;
        var (hit, scene, point) = HitAt(e.Position);
        var pressed = Above(hit, static node => node.AnswersPress);
        double passed = world.RealNow - lastPress.Time;
        bool isThere = scene is not null && Vector2.Distance(point, ToCanvas(scene, lastPress.Pixel)) < sameSpot;
        IsSecondClick = !IsSecondClick && isThere && passed < doubleClick && pause > passed + uneven;
        pause = isThere ? passed : double.PositiveInfinity;
        bool isLate = IsSecondClick && (isAnotherPlace || lastPress.Node is { IsActive: false });
        (lastPress, isAnotherPlace) = ((e.Position, world.RealNow, pressed), false);
        if (isLate) return;
        HoverOver(null);
        if (focus is Node field && hit != field) Focus = null;
        var pointer = new Pointer(e.Id)
        {
            Position = point,
            Start = point,
            PressedAt = world.RealNow,
            scene = scene,
            Pressed = pressed,
            dragTarget = Above(hit, static node => node.AnswersDrag),
            IsInside = true,
        };
        pointers.Add(pointer);
        pointer.Pressed?.Pressed?.Invoke(pointer);
    }

    void OnMove(Pointer pointer, Vector2 pixel)
    {
        if (pointer.Id == 0) Mouse = pixel;
        var point = pointer.scene is null ? pixel : ToCanvas(pointer.scene, pixel);
        var step = point - pointer.Position;
        if (step == Vector2.Zero) return;
        pointer.Delta = step;
        pointer.Position = point;
        // A mouse may tell of many moves in a frame, or of one in several: what counts is the way in that time.
        float passed = MathF.Max(0.001f, world.RealDelta);
        if (IsAtRest(pointer)) pointer.speedBefore = Vector2.Zero;
        else passed += (float)(world.RealNow - pointer.movedAt);
        pointer.way += step;
        pointer.Speed = Vector2.Lerp(pointer.speedBefore, pointer.way / passed, 1 - MathF.Exp(-passed / (float)speedTime));

        if (!pointer.IsDragging && pointer.dragTarget.Exists() && !pointer.IsNearStart)
        {
            // A drag of something else than what is pressed ends the press.
            if (pointer.Pressed is { } pressed && pressed != pointer.dragTarget)
            {
                pointer.Pressed = null;
                pressed.Released?.Invoke(pointer);
            }
            pointer.IsDragging = true;
            pointer.Dragged = pointer.dragTarget;
            pointer.dragTarget.DragStarted?.Invoke(pointer);
        }
        if (pointer.IsCancelled) return;
        if (pointer.IsDragging)
        {
            if (pointer.dragTarget.Exists()) pointer.dragTarget.DragMoved?.Invoke(pointer);
            return;
        }
        if (pointer.Pressed is not { IsDestroyed: false } target) return;
        bool inside = pointer.IsNearStart || target.Contains(pointer.On(target));
        if (inside == pointer.IsInside) return;
        pointer.IsInside = inside;
        target.Crossed?.Invoke(pointer, inside);
    }

    /// <summary>Who stops before he lets go throws nothing.</summary>
    bool IsAtRest(Pointer pointer) => world.RealNow - pointer.movedAt > atRest;

    void OnUp(Pointer pointer, bool cancelled)
    {
        if (!pointers.Remove(pointer)) return;
        if (pointer.way == Vector2.Zero && IsAtRest(pointer)) pointer.Speed = Vector2.Zero;
        // It moved for a part of this frame only, and a slow machine's frame is long.
        else if (pointer.speedBefore.LengthSquared() > pointer.Speed.LengthSquared()) pointer.Speed = pointer.speedBefore;
        // What was pressed just before its scene was halted must not act any more.
        pointer.IsCancelled = cancelled |= pointer.scene is { Suspended: true };
        var pressed = pointer.Pressed is { IsDestroyed: false, IsActive: true } still && !still.RefusesInput ? still : null;
        if (pointer.IsDragging && pointer.dragTarget.Exists())
        {
            if (!cancelled && pointer.scene is { } scene && UnderDragged(scene, pointer) is { } place) place.Dropped!(pointer, pointer.dragTarget);
            pointer.dragTarget.DragEnded?.Invoke(pointer);
        }
        pressed?.Released?.Invoke(pointer);
        if (cancelled || pressed is null || pointer.longPressed) return;
        var way = pointer.Position - pointer.Start;
        if (pressed.Swiped is not null && way.Length() >= swipeAfter && world.RealNow - pointer.PressedAt <= swipeWithin) pressed.Swiped(pointer, way);
        else if (!pointer.IsDragging && pointer.IsInside && pressed.Tapped is not null)
        {
            pointer.Position = pointer.Meant;
            TapReached?.Invoke(pressed);
            pressed.Tapped(pointer);
        }
    }

    internal void Cancel(Pointer pointer) => OnUp(pointer, cancelled: true);

    /// <summary>Breaks off every touch of the scene: what is under the fingers is about to move, or to be covered.</summary>
    public void CancelAll(Scene scene)
    {
        foreach (var pointer in pointers.Where(one => one.scene == scene).ToArray()) OnUp(pointer, cancelled: true);
    }

    static Node? UnderDragged(Scene scene, Pointer pointer)
    {
        bool took = pointer.dragTarget!.TakesInput;
        pointer.dragTarget.TakesInput = false;
        var under = scene.Root.Hit(pointer.Position);
        pointer.dragTarget.TakesInput = took;
        return Above(under, static node => node.Dropped is not null);
    }

    void HoverOver(Node? hit)
    {
        var target = Above(hit, static node => node.Hovered is not null);
        if (target == hovered) return;
        if (hovered.Exists()) hovered.Hovered?.Invoke(false);
        hovered = target;
        target?.Hovered?.Invoke(true);
    }
}
