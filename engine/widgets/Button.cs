namespace Zolo.Engine;

/// <summary>Anything that is pressed and let go: the behaviour alone. Finished buttons stand in look/.</summary>
public class Button : Node
{
    bool enabled = true;
    Tween? motion;

    public Button(string? name = null) : base(name)
    {
        Pressed = _ => { if (enabled) Sink(true); };
        Released = _ => Sink(false);
        Crossed = (_, inside) => Sink(inside && enabled);
        Hovered = over => IsHovered = over && enabled;
        Tapped = _ => { if (!(IsSwitch && World.Input.IsSecondClick)) Click(); };
    }

    /// <summary>The next click takes back what one has done: a double click counts once, or it would do nothing.</summary>
    public bool IsSwitch { get; init; }

    /// <summary>What it does. Assign to replace all listeners, add with +=.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Switched off it shows that it cannot be pressed, and does nothing.</summary>
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; if (!value) { IsHovered = false; Sink(false); } }
    }

    public bool IsHovered { get; private set; }

    /// <summary>Whether the finger holds it down.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>How far it is pressed in, 0 to 1.</summary>
    public float Depth { get; private set; }

    /// <summary>Does what a tap does.</summary>
    public virtual void Click()
    {
        if (enabled) Clicked?.Invoke();
    }

    void Sink(bool down)
    {
        if (IsHeld == down) return;
        IsHeld = down;
        motion?.Stop();
        motion = this.Tween(() => Depth, depth => Depth = depth, down ? 1 : 0, down ? 0.07 : 0.14).RealTime();
    }

    protected override void OnActive(bool active)
    {
        if (active) return;
        IsHeld = IsHovered = false;
        Depth = 0;
    }
}

/// <summary>A button that is either on or off.</summary>
public class Toggle : Button
{
    bool isOn;

    public Toggle(bool isOn = false, string? name = null) : base(name)
    {
        this.isOn = isOn;
        Shown = isOn ? 1 : 0;
        IsSwitch = true;
        Clicked = () => IsOn = !IsOn;
    }

    /// <summary>Called when the state has changed, by the player or by code.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            Set(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>The knob's place, 0 to 1, on its way between off and on.</summary>
    public float Shown { get; private set; }

    /// <summary>Shows a state without telling anybody.</summary>
    public void Set(bool value)
    {
        isOn = value;
        if (IsActive) this.Tween(() => Shown, shown => Shown = shown, value ? 1 : 0, 0.14).RealTime();
        else Shown = value ? 1 : 0;
    }
}

/// <summary>A value from 0 to 1 that the player drags along a track.</summary>
public class Slider : Node
{
    float value;

    public Slider(float value = 0, string? name = null) : base(name)
    {
        this.value = value;
        Pressed = pointer => Follow(pointer);
        DragStarted = pointer => Follow(pointer);
        DragMoved = pointer => Follow(pointer);
    }

    public Action<float>? Changed { get; set; }

    /// <summary>Above 0 the value keeps to so many equal steps.</summary>
    public int Steps { get; set; }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (Steps > 0) value = MathF.Round(value * Steps) / Steps;
            if (value == this.value) return;
            this.value = value;
            Changed?.Invoke(value);
        }
    }

    void Follow(Pointer pointer) => Value = pointer.On(this).X / Math.Max(1, Width);
}
