namespace ZoloKit.Utility;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>A short message that slides in at the top and leaves again.</summary>
public sealed class ToastNotification : Component
{
    const float restY = -80, shownY = 64;

    readonly Label text = new("Toast Notification", 26, 700) { IsForeign = true };
    readonly Plate pill = new() { Radius = 36 };
    readonly SignBadge sign = new("bell");
    Sequence? show;
    Tween? hide;

    public static ToastNotification? Instance => World.Published<ToastNotification>();

    public float m_AnimationDuration { get; init; } = 0.25f;
    /// <summary>Seconds that a toast stays when its caller gives none.</summary>
    public float m_ShowDuration { get; init; } = 1;

    protected override void Awake()
    {
        Publish();
        Node.Add(pill).Anchored(0.5f, 0).At(0, restY);
        pill.Add(sign);
        pill.Add(text);
        pill.Active = false;
    }

    public void Show(string text, bool autoHide = true, float duration = -1)
    {
        hide?.Stop();
        show?.Stop();
        this.text.Text = text;
        Fit();
        pill.Active = true;
        AudioManager.instance?.PlayAudioClip("toast", 1);
        Node.ToFront();   // the curtain may have come in between
        show = new Sequence(Node).Append(pill.MoveY(shownY, m_AnimationDuration).Ease(Ease.OutBack));
        if (autoHide) show.Gap(duration < 0 ? m_ShowDuration : duration).Call(Hide);
        show.RealTime();
    }

    public void Hide()
    {
        hide?.Stop();
        hide = pill.MoveY(restY, m_AnimationDuration).Ease(Ease.InBack).RealTime().Then(() =>
        {
            text.Text = "Toast Notification";
            pill.Active = false;
        });
    }

    void Fit()
    {
        const float before = 76, after = 40, high = 72;
        float most = Node.Width - 40;
        text.Longest = 2 * (most - before - after);   // what is longer still would be too small to read
        text.Scale = new(Math.Min(1, (most - before - after) / text.Width));
        pill.Size = new(before + text.Width * text.Scale.X + after, high);
        sign.Position = new(high / 2 + 2, high / 2);
        text.Position = new(before + text.Width * text.Scale.X / 2, high / 2);
    }
}
