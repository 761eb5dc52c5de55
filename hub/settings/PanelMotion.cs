namespace ZoloKit.UI;

using Zolo.Engine;

/// <summary>
/// Opens and closes a panel. Opening ends a closing that is still under way, so the end of an older hide never takes
/// away what has been shown since.
/// </summary>
public sealed class PanelMotion(Node panel, Node? window = null)
{
    Tween? closing;

    public bool IsOpen { get; private set; }

    /// <summary>Shows the panel; the window in it pops up to the given scale.</summary>
    public void Open(float scale = 1, double seconds = 0.24)
    {
        IsOpen = true;
        closing?.Stop();
        panel.StopMotion();
        panel.Active = true;
        panel.Opacity = 0;
        panel.FadeTo(1, seconds * 0.7).RealTime();
        if (window is null) return;
        window.StopMotion();
        window.Scale = new(scale * 0.86f);
        window.ScaleTo(scale, seconds).Ease(Ease.OutBack).RealTime();
    }

    /// <summary>Fades the panel out and then puts it away.</summary>
    public void Close(double seconds = 0.14, Action? closed = null)
    {
        if (!IsOpen) return;
        IsOpen = false;
        panel.StopMotion();
        closing = panel.FadeTo(0, seconds).RealTime().Then(() =>
        {
            panel.Active = false;
            closed?.Invoke();
        });
    }
}
