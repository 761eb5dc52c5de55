using Zolo.Engine;

/// <summary>
/// Put on a button it clicks when tapped and shrinks a little while held. Put on the persistent scene's root, as the
/// program does, it clicks for every button there is.
/// </summary>
public sealed class ButtonSound : Component
{
    public float ScaleMultiplier { get; init; } = 0.96f;

    System.Numerics.Vector2 originalScale;

    protected override void Start()
    {
        originalScale = Node.Scale;
        if (Node is not Button button) { World.Input.TapReached += OnAnyTap; return; }
        button.Pressed += _ => Node.Scale = originalScale * ScaleMultiplier;
        button.Released += _ => Node.Scale = originalScale;
    }

    protected override void OnDestroy() => World.Input.TapReached -= OnAnyTap;

    static void OnAnyTap(Node node)
    {
        if (node is Button { Enabled: true }) Play();
    }

    static void Play() => AudioManager.instance?.PlayAudioClip(CommonUIAudioClips.instance?.BUTTON_CLICK);
}
