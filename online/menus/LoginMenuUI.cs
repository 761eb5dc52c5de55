/*
 * Offers one or two ways to log in and swaps the dialog for a spinner while the chosen one runs.
 * Show stores the three actions and opens the dialog; a tap goes through Choose, which turns the
 * spinner on and then runs the stored action. The caller ends the wait with Hide, or with
 * StartLoading(false) and a new Show.
 */
namespace TrovServer.UI;

using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using ZoloKit.UI;

/// <summary>Asks how the player wants to sign in at the game backend. While the answer is on its way only a spinner shows.</summary>
public sealed class LoginMenuUI(bool hasSocialLogin) : Component
{
    readonly Node m_LoginPanel = new Node("Login panel").Fill();
    /// <summary>Round, and opaque: the games below it stay in sight and can be chosen.</summary>
    readonly Plate m_Loading = new() { Radius = 80 };
    /// <summary>
    /// Replaced by each Show. The buttons read them at the tap, so the handlers set in Awake need
    /// no renewal.
    /// </summary>
    Action? facebookLoginAction, guestLoginAction, backButtonAction;
    PanelMotion motion = null!;

    /// <summary>Not offered while no social network is configured.</summary>
    public Button? m_FacebookLoginButton { get; } = hasSocialLogin ? new PushButton("Log in", Palette.Marigold, sign: "person", width: 420) : null;
    public Button m_GuestPlayButton { get; } = new PushButton("Play as guest", hasSocialLogin ? Palette.Amethyst : Palette.Marigold, width: 420);
    public Button m_BackButton { get; } = new RoundButton("close", size: 60, name: "Close login");

    public bool IsOpen => motion.IsOpen;

    protected override void Awake()
    {
        Node.Add(m_LoginPanel);
        m_LoginPanel.Add(new Dim());
        var frame = m_LoginPanel.Add(new DialogFrame()).Sized(540, m_FacebookLoginButton is null ? 360 : 460).Anchored(0.5f, 0.5f);
        frame.Add(Texts.Title("Play for coins", 40)).At(270, 46);
        frame.Add(m_BackButton).At(492, 44);
        frame.Add(new Label("Sign in to get a purse of coins and to meet other players.", 24, 500, Palette.Mauve) { Wraps = true }).Sized(440, 70).At(270, 154);
        if (m_FacebookLoginButton is not null) frame.Add(m_FacebookLoginButton).At(270, 256);
        // Measured from the frame's foot: 460 - 104 = 356, below the social button, or 360 - 104 =
        // 256, that button's own place, when there is none.
        frame.Add(m_GuestPlayButton).At(270, frame.Height - 104);
        // Beside the login panel and not in it, so that closing the panel leaves the spinner in
        // sight.
        Node.Add(m_Loading).Sized(160, 160).Anchored(0.5f, 0.5f);
        m_Loading.Add(new Spinner(110)).At(80, 80);
        motion = new PanelMotion(m_LoginPanel, frame) { Back = () => m_BackButton.Clicked?.Invoke() };
        m_LoginPanel.Active = m_Loading.Active = false;

        if (m_FacebookLoginButton is not null) m_FacebookLoginButton.Clicked = () => Choose(facebookLoginAction);
        m_GuestPlayButton.Clicked = () => Choose(guestLoginAction);
        m_BackButton.Clicked = () =>
        {
            motion.Close();
            backButtonAction?.Invoke();
        };
    }

    void Choose(Action? action)
    {
        if (!motion.IsOpen) return;   // the second of two quick taps
        // Comes before the action: one that answers at once with Hide would otherwise have the
        // spinner turned on after it, and it would stay.
        StartLoading(true);
        action?.Invoke();
    }

    public void Show(Action? _facebookLoginAction, Action? _guestLoginAction, Action? _backButtonAction)
    {
        (facebookLoginAction, guestLoginAction, backButtonAction) = (_facebookLoginAction, _guestLoginAction, _backButtonAction);
        if (!motion.IsOpen) motion.Open();
    }

    public void Hide()
    {
        motion.Close();
        StartLoading(false);
    }

    /// <summary>
    /// Turning the spinner off doesn't bring the dialog back; that takes a Show.
    /// </summary>
    public void StartLoading(bool isActive)
    {
        if (isActive) motion.Close();
        m_Loading.Active = isActive;
    }
}
