namespace PavrikImproved;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Shows how the switch for hints is turned on, where the true one will stand.</summary>
public sealed class PVI_FakeAiAssistToggle : Component
{
    // Each face is called by what pressing it would do.
    readonly ToggleSwitch on = new(false, "On"), off = new(true, "Off");
    readonly Image hand = new("cardlines/hand-pointing");

    public static PVI_FakeAiAssistToggle? instance => World.Published<PVI_FakeAiAssistToggle>();

    protected override void Awake()
    {
        Publish();
        Node.TakesInput = false;
        Node.Add(AssistSwitch.Caption());
        Node.Add(on).At(AssistSwitch.Place);
        Node.Add(off).At(AssistSwitch.Place);
        Node.Add(hand).Sized(62, 62).At(AssistSwitch.Place + new System.Numerics.Vector2(28, 25));
        Node.Active = false;
    }

    public void SetVal(bool isOn) => (off.Active, on.Active) = (isOn, !isOn);

    public void Show(Action? finishCallback)
    {
        Node.Active = true;
        SetVal(false);
        After(1, () =>
        {
            SetVal(true);
            hand.Punch(-0.15f);
            AudioManager.instance?.PlayAudioClip("toggle-on", 1);
        });
        After(2, () =>
        {
            Node.Active = false;
            finishCallback?.Invoke();
        });
    }
}

/// <summary>The switch for hints, in the lower right corner.</summary>
public sealed class AssistSwitch : Node
{
    public static readonly System.Numerics.Vector2 Place = new(89, 82);

    public AssistSwitch() : base("AI assist")
    {
        Size = new(178, 112);
        Add(Caption());
        Add(Switch).At(Place);
    }

    public ToggleSwitch Switch { get; } = new(name: "AI assist switch");

    public static Label Caption() => new Label("AI assist", 22, 700).At(89, 30);
}
