using System.Numerics;
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>Lets one thing click when it is tapped, also one that is no button. A button shrinks a little while held.</summary>
public sealed class ButtonSound : Component
{
    public float ScaleMultiplier { get; init; } = 0.96f;

    Vector2 originalScale;

    protected override void Start()
    {
        originalScale = Node.Scale;
        Node.Tapped = (_ => Click()) + Node.Tapped;
        Node.Pressed += _ =>
        {
            if (Node is Button) Node.Scale = originalScale * ScaleMultiplier;
            else Log.Info("No Button");
        };
        Node.Released += _ => Node.Scale = originalScale;
    }

    internal static void Click()
    {
        Log.Info("Button Clicked");
        AudioManager.instance?.PlayAudioClip(CommonUIAudioClips.instance?.BUTTON_CLICK);
    }
}

/// <summary>The click of all buttons of the program that have no sound of their own.</summary>
public sealed class EveryButtonSound : Component
{
    protected override void Start() => World.Input.TapReached += OnAnyTap;

    protected override void OnDestroy() => World.Input.TapReached -= OnAnyTap;

    static void OnAnyTap(Node node)
    {
        if (node is not Button { Enabled: true } || node is ToggleButton || node.Get<ButtonSound>() is not null) return;
        if (node is RoundButton { IsBack: true }) AudioManager.instance?.PlayAudioClip("back", 1);
        else ButtonSound.Click();
    }
}
