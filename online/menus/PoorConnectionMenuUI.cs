using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>Says that the connection is poor: in a panel with two ways on, or in a toast that leaves by itself.</summary>
public sealed class PoorConnectionMenuUI : Component, IPoorConnectionPanel
{
    readonly Node m_PoorConnectionPanel = new Node("Poor connection").Fill(), m_ToastPanel = new Plate { Radius = 30, Name = "Poor connection toast" };
    PanelMotion motion = null!;
    Sequence? toast;

    /// <summary>Named after where they lead: to the lobby, and into the game without a match.</summary>
    public Button m_OfflineButton { get; } = PushButton.Secondary("Lobby", sign: "home");
    public Button m_TryAgainButton { get; } = PushButton.Primary("Play offline");

    protected override void Awake()
    {
        OnlineServices.Current.PoorConnection = this;
        m_PoorConnectionPanel.Add(new Dim());
        var frame = m_PoorConnectionPanel.Add(new DialogFrame()).Sized(600, 360).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Poor connection", 40)).At(300, 46);
        frame.Add(Texts.Sign("no-connection", 56, Palette.Mauve)).At(300, 144);
        frame.Add(new Label("The other players cannot be reached.", 24, 600, Palette.Plum)).At(300, 204);
        frame.Add(m_OfflineButton).Sized(250, 84).At(165, 284);
        frame.Add(m_TryAgainButton).Sized(250, 84).At(435, 284);
        Node.Add(m_PoorConnectionPanel);
        motion = new PanelMotion(m_PoorConnectionPanel, frame);
        m_PoorConnectionPanel.Active = false;

        // It is shown at one and a half times its size.
        m_ToastPanel.Add(Texts.Sign("no-connection", 28)).At(34, 28);
        m_ToastPanel.Add(new Label("Poor connection", 20, 700)).At(146, 28);
        // Below the middle, where the coin lobby asks for a login meanwhile.
        Node.Add(m_ToastPanel).Sized(248, 56).Anchored(0.5f, 0.89f).Active = false;
    }

    /// <summary>A press runs only the latest pair of actions.</summary>
    public void Show(Action ofllineAction, Action tryAgainAction)
    {
        m_ToastPanel.Active = false;
        m_OfflineButton.Clicked = () => Leave(ofllineAction);
        m_TryAgainButton.Clicked = () => Leave(tryAgainAction);
        motion.Back = m_OfflineButton.Clicked;
        if (!motion.IsOpen) motion.Open();
    }

    void Leave(Action way)
    {
        if (!motion.IsOpen) return;
        motion.Close();
        way();
    }

    public void Hide() => motion.Close();

    public void ToastShow(int time, Action? onHideAction)
    {
        toast?.Stop();
        Node.ToFront();   // the curtain may have come in between
        m_ToastPanel.Active = true;
        m_ToastPanel.Opacity = 0;
        m_ToastPanel.Scale = default;
        toast = new Sequence(m_ToastPanel)
            .Append(m_ToastPanel.ScaleTo(1.5f, 0.2))
            .Join(m_ToastPanel.FadeTo(1, 0.2).After(0.05))
            .Insert(0.2 + time, m_ToastPanel.ScaleTo(0, 0.1))
            .Call(() =>
            {
                ToastHide();
                onHideAction?.Invoke();
            });
        toast.RealTime();
    }

    public void ToastHide()
    {
        toast?.Stop();
        m_ToastPanel.Active = false;
    }
}
