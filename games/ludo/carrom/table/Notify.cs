namespace CARROM;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A short notice over the board. It lets touches through and goes by itself.</summary>
public sealed class Notify : Component
{
    /// <summary>It stands between the circle, where pucks come back, and the base line with the striker.</summary>
    const float aside = 122;

    readonly Node m_NotifyBox = new Plate { Radius = 26 };
    readonly Label m_NotifyTitle = Texts.Big("", 36), m_SubText = Texts.Small("");
    TimedStep? mNotifyTick;

    protected override void Awake()
    {
        Node.TakesInput = false;
        Node.Add(m_NotifyBox).Anchored(0.5f, 0.5f).At(0, -aside);
        m_NotifyBox.Add(m_NotifyTitle).Anchored(0.5f, 0);
        m_NotifyBox.Add(m_SubText).Anchored(0.5f, 1);
        DeactivatePanel();
    }

    public void NotifyNow(string title, string subText, float duration)
    {
        Log.Info($"notifying...{title}_subText   {subText}  duration  {duration}");
        mNotifyTick?.Stop();
        m_NotifyTitle.Text = title;
        m_SubText.Text = subText;
        bool hasSub = subText.Length > 0;
        m_NotifyBox.Size = new(Math.Max(m_NotifyTitle.Width, m_SubText.Width) + 56, hasSub ? 84 : 64);
        m_NotifyTitle.Position = new(0, hasSub ? 30 : 32);
        m_SubText.Position = new(0, -22);
        m_NotifyBox.StopMotion();
        m_NotifyBox.Active = true;
        m_NotifyBox.PopIn();
        mNotifyTick = After(duration, DeactivatePanel);
    }

    public void DeactivatePanel()
    {
        if (!m_NotifyBox.IsActive) { m_NotifyBox.Active = false; return; }
        m_NotifyBox.ScaleTo(0.96f, 0.14);
        m_NotifyBox.FadeTo(0, 0.14).Then(() => m_NotifyBox.Active = false);
    }
}
