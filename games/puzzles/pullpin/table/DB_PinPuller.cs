namespace DropBalls;

using System.Globalization;
using System.Numerics;
using Zolo.Engine;

/// <summary>Turns the strokes of every finger into pulled pins. The mouse is a finger too.</summary>
public sealed class DB_PinPuller : Component
{
    readonly List<DB_TouchHandler> down = [];
    bool isMouseOver;

    public static DB_PinPuller? instance => World.Published<DB_PinPuller>();

    /// <summary>In the order in which they started.</summary>
    public List<DB_Pin> Pins { get; } = [];
    /// <summary>How far in front of the camera a touch lies: in the plane of play.</summary>
    public Vector3 ExtraForwardVector { get; init; } = new(0, 0, 10);
    public float PinMovingSpeed { get; init; } = 7;
    /// <summary>One for each finger that is down, by its number.</summary>
    public Dictionary<string, DB_TouchHandler> HandlersWithID { get; } = [];
    /// <summary>Whether there is a motor to answer the finger with.</summary>
    public bool isTouchDevice { get; private set; }
    public bool isTouchLocked { get; set; }

    protected override void Awake() => Publish();

    protected override void Start()
    {
        isTouchDevice = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();
        var view = Playfield.instance!.View;
        view.Pressed = pointer =>
        {
            if (isTouchLocked) return;
            var handler = new DB_TouchHandler(pointer);
            HandlersWithID[KeyOf(pointer.Id)] = handler;
            handler.OnTouchDown(InputPoint(pointer));
        };
        // On a slow machine a frame holds much of a stroke: seen only at its end, a bent one would run aside.
        view.DragMoved = pointer => { if (HandlersWithID.TryGetValue(KeyOf(pointer.Id), out var handler)) handler.Hear(InputPoint(pointer)); };
        view.Hovered = over => isMouseOver = over;
        view.Released = pointer =>
        {
            // A quick stroke may begin and end between two frames.
            if (!isTouchLocked && HandlersWithID.TryGetValue(KeyOf(pointer.Id), out var handler))
            {
                if (!pointer.IsCancelled) handler.Follow();
                handler.OnTouchUp();
            }
            HandlersWithID.Remove(KeyOf(pointer.Id));
        };
    }

    protected override void Update()
    {
        LightPins();
        if (isTouchLocked || HandlersWithID.Count == 0) return;
        down.Clear();
        down.AddRange(HandlersWithID.Values);
        foreach (var handler in down) handler.Follow();
    }

    void LightPins()
    {
        var mouse = isMouseOver && !isTouchLocked ? InputPoint(World.Screen.FromPixel(World.Input.Mouse, Scene.Root.Size)) : new Vector3(float.NaN);
        foreach (var pin in Pins)
        {
            bool held = false;
            foreach (var handler in HandlersWithID.Values) held |= handler.isPinSelected && handler.SelectedPins.Contains(pin);
            pin.Light(pin.Contains(mouse), held);
        }
    }

    Vector3 InputPoint(Pointer pointer) => InputPoint(pointer.Position);

    Vector3 InputPoint(Vector2 canvas)
    {
        var view = Playfield.instance!.View;
        return view.ToSpace(view.FromCanvas(canvas), ExtraForwardVector.Z);
    }

    static string KeyOf(long finger) => finger.ToString(CultureInfo.InvariantCulture);

    public void LockTouch() => isTouchLocked = true;
    public void UnlockTouch() => isTouchLocked = false;

    /// <summary>The finger has pulled its pin: it does nothing more until it is lifted.</summary>
    public void OnSwipeByFinger(long _fingerID) => HandlersWithID.Remove(KeyOf(_fingerID));

    /// <summary>Pulls the pin when the stroke, in the pin's frame, runs its way out, give or take 23 degrees.</summary>
    public static bool OnSwipe(Vector2 from, Vector2 to, DB_Pin _selectedPin)
    {
        var way = Vector2.Normalize(to - from);
        if (!(way.X > 0 && MathF.Abs(way.Y) <= 0.4f && MathF.Abs(way.Y) < way.X)) return false;
        _selectedPin.Unpin();
        return true;
    }
}
