/*
 * Supplies the extra lines of the settings panel and opens and closes that panel. Lines runs while
 * the scene is built, before Start: it hides the links whose address is empty, and Start later
 * fills in the version and wires the taps. Show does not touch the panel itself but triggers the
 * clip whose action loads it; privacy, about and rating hide it again.
 */
using Zolo.Engine;
using Zolo.Look;
using ZoloKit.UI;

/// <summary>What the single-game lobby adds to the settings: privacy, about, rating and the version.</summary>
public sealed class LobbySettings : Component
{
    const float width = 436;

    BasicSettingsPanel? panel;

    public string m_PolicyURL { get; init; } = SettingsPopup.Instance?.PrivacyURL ?? "";
    public string m_AboutURL { get; init; } = SettingsPopup.Instance?.AboutURL ?? "";

    public Button m_PrivacyButton { get; } = new PushButton("Privacy policy", Palette.Amethyst, null, "lock", width, 76);
    public Button m_AboutButton { get; } = new PushButton("About", Palette.Amethyst, null, "info", width, 76);
    public Button m_RateButton { get; } = new PushButton("Rate us", Palette.Amethyst, null, "star", width, 76);
    /// <summary>The line with the version; it rests until there is something to update to.</summary>
    public Button m_UpdateButton { get; } = new Button("Version").Sized(width, 48);
    public Label m_UpdateText { get; } = Texts.QuietOnPaper("");

    /// <summary>The lines for the panel; those that lead nowhere are not shown.</summary>
    public IReadOnlyList<Node> Lines()
    {
        m_PrivacyButton.Active = m_PolicyURL.Length > 0;
        m_AboutButton.Active = m_AboutURL.Length > 0;
        m_RateButton.Active = GameConstants.GAME_URL_GPLAY.Length > 0;
        // The text sits in the middle of the line: 436 / 2 = 218 across, and 24 is half its height
        // of 48.
        m_UpdateButton.Add(m_UpdateText).At(width / 2, 24);
        return [m_RateButton, m_PrivacyButton, m_AboutButton, m_UpdateButton];
    }

    protected override void Start()
    {
        m_UpdateText.Text = $"<size=20>v{Build.Version}</size>";
        m_UpdateButton.Enabled = false;
        // The panel has to be on the first child of this node, so that child must be there before
        // Start runs.
        panel = Node.Children[0].Get<BasicSettingsPanel>();
        Node.Attach(new Animator()).Clip("show", 0.24, _ => panel?.LoadSettingsPanel());
        m_PrivacyButton.Clicked = OpenPrivacyPolicy;
        m_AboutButton.Clicked = OpenAbout;
        m_UpdateButton.Clicked = UpdateGame;
        m_RateButton.Clicked = () => { Hide(); RateUs.instance?.OpenRateUSWindow(); };
    }

    public void Show() => Node.Get<Animator>()?.Trigger("show");
    public void Hide() => panel?.HideSettingsPanel();

    public void OpenPrivacyPolicy() => Leave(m_PolicyURL);
    public void OpenAbout() => Leave(m_AboutURL);
    public void UpdateGame() => Browser.Open(GameConstants.GAME_URL_GPLAY);

    /// <summary>
    /// The settings close as well, so the lobby is what one comes back to.
    /// </summary>
    void Leave(string address)
    {
        Browser.Open(address);
        Hide();
    }
}
