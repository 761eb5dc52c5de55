namespace ZoloKit.UI;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A line of the settings: a sign, a name and a switch. The whole line can be pressed.</summary>
public sealed class ToggleButton : Button
{
    readonly ToggleSwitch knob = new();
    readonly Label text;
    readonly Node badge;
    Action updateEvent = () => { };

    public ToggleButton(string name, string sign) : base(name)
    {
        badge = Add(new SignBadge(sign));
        text = Add(Texts.BodyOnPaper(name));
        knob.TakesInput = false;
        Add(knob);
        IsSwitch = true;
        Clicked = OnToggleClicked;
    }

    public bool value { get; private set; }

    /// <summary>Shows a state without telling anybody.</summary>
    public void SetValue(bool val)
    {
        value = val;
        knob.Set(val);
    }

    public void OnToggleClicked()
    {
        SetValue(!value);
        updateEvent();
        AudioManager.instance?.PlayAudioClip(value ? "toggle-on" : "toggle-off", 1);   // whoever switches sound on hears it
    }

    /// <summary>Gives the switch its one listener.</summary>
    public void AddEventListener(Action action) => updateEvent = action;

    protected override void Resized()
    {
        badge.Position = new(SignBadge.Across / 2, Height / 2);
        text.Position = new(68 + text.Width / 2, Height / 2);
        knob.Position = new(Width - 52, Height / 2);
    }
}
