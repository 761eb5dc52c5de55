namespace ZoloKit.Utility;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The curtain between two scenes: the room with the logo, a line of text and a progress bar.</summary>
public sealed class LoadingScreen : Component
{
    readonly Label text = Texts.Body("Loading...");
    readonly ProgressBar bar = new(360);
    Tween? transitIn, transitOut, progress;

    public static LoadingScreen? Instance => World.Published<LoadingScreen>();

    /// <summary>Seconds that one change of the bar takes.</summary>
    public float m_ProgressFillSpeed { get; init; } = 0.3f;
    public float m_MinProgress { get; init; } = 0.05f;
    public float m_DefaultTransitionDuration { get; init; } = 0.25f;
    public string m_DefaultLoadingText { get; init; } = "Loading...";

    protected override void Awake()
    {
        Publish();
        Node.Solid = true;
        Node.Opacity = 0;
        Node.Active = false;
        Node.Add(new RoomWall().Fill());
        Node.Add(new Image("look/logo").Anchored(0.5f, 0.5f).At(0, -90).Scaled(1.7f));
        Node.Add(text).Anchored(0.5f, 0.5f).At(0, 50);
        Node.Add(bar).Anchored(0.5f, 0.5f).At(0, 110);
        bar.Active = false;
    }

    /// <summary>
    /// Fades the curtain in and returns how long that takes; a negative duration means the usual one. A fade that is under
    /// way goes on, and only who began it is called back.
    /// </summary>
    public float TransitIn(float duration, Action? callback)
    {
        float seconds = duration < 0 ? m_DefaultTransitionDuration : duration;
        if (transitIn is { IsPlaying: true }) return seconds;
        // It may still be on its way out.
        transitOut?.Stop();
        Node.Active = true;
        Node.ToFront();
        if (seconds <= 0) Node.Opacity = 1;
        transitIn = Node.FadeTo(1, seconds).RealTime().Then(() => callback?.Invoke());
        return seconds;
    }

    /// <summary>Fades the curtain out and returns how long that takes.</summary>
    public float TransitOut(float duration, Action? callback)
    {
        float seconds = duration < 0 ? m_DefaultTransitionDuration : duration;
        if (transitOut is { IsPlaying: true }) return seconds;
        transitIn?.Stop();
        transitOut = Node.FadeTo(0, seconds).RealTime().Then(() =>
        {
            Node.Active = false;
            ToggleProgressBar(false);
            callback?.Invoke();
        });
        return seconds;
    }

    public void SetLoadingText(string text) => this.text.Text = text;

    public void ToggleProgressBar(bool toggle)
    {
        if (toggle && !bar.Active) bar.Value = m_MinProgress;
        bar.Active = toggle;
    }

    public void SetProgress(float progress)
    {
        this.progress?.Stop();
        this.progress = Node.Tween(() => bar.Value, value => bar.Value = value, Math.Clamp(progress, m_MinProgress, 1), m_ProgressFillSpeed)
            .Ease(Ease.OutExpo).RealTime();
    }

    // ---- given

    public void ResetLoadingText() => SetLoadingText(m_DefaultLoadingText);
}
