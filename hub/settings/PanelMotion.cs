namespace ZoloKit.UI;

using Zolo.Engine;

/// <summary>
/// Opens and closes a panel. Opening ends a closing that is still under way, so the end of an older hide never takes
/// away what has been shown since.
/// </summary>
public sealed class PanelMotion
{
    readonly Node panel;
    readonly Node? window;
    readonly OpenWindow open;
    Tween? closing;

    public PanelMotion(Node panel, Node? window = null)
    {
        (this.panel, this.window) = (panel, window);
        panel.Attach(open = new OpenWindow { IsLed = true });
    }

    /// <summary>What Escape does while this is the topmost panel. Without it the panel waits for its answer, and the key asks whether to leave.</summary>
    public Action? Back { get => open.Back; set => open.Back = value; }

    /// <summary>What Enter and Space press while this is the topmost panel: the marigold button, unless you name another.</summary>
    public Button? Main { get => open.Main; set => open.Main = value; }

    /// <summary>The game beneath stands still while the panel is open. One from the game's own scene then lies over all scenes.</summary>
    public bool HoldsGame { get => open.HoldsGame; set => open.HoldsGame = value; }

    /// <summary>Told once for each closing, when it begins.</summary>
    public Action? Closed { get; set; }

    public bool IsOpen { get; private set; }

    /// <summary>Closes the topmost panel that may be closed; false when none is open.</summary>
    public static bool GoBack() => OpenWindow.GoBack();

    /// <summary>Presses the main button of the topmost panel; false when none waits for a press.</summary>
    public static bool GoOn() => OpenWindow.GoOn();

    /// <summary>Shows the panel; the window in it pops up to the given scale.</summary>
    public void Open(float scale = 1, double seconds = 0.24)
    {
        if (panel.IsDestroyed) return;   // its scene has gone, and somebody still has its button
        IsOpen = true;
        closing?.Stop();
        panel.StopMotion();
        open.Rise();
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
        open.Release();
        panel.StopMotion();
        closing = panel.FadeTo(0, seconds).RealTime().Then(() =>
        {
            panel.Active = false;
            open.Settle();
            closed?.Invoke();
        });
        Closed?.Invoke();
    }
}
