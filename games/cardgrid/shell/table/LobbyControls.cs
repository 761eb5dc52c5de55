namespace PavrikImproved;

using Zolo.Engine;
using ZoloKit.Utility;

/// <summary>What the lobby's controls do.</summary>
public sealed class LobbyControls : Component
{
    const double pulse = 0.5;

    Tween? lobbySpin;

    public required ShellLobby Lobby { get; init; }

    /// <summary>Where the privacy policy and the page about the game lie; without an address the button isn't shown.</summary>
    public string m_PolicyURL { get; init; } = "";
    public string m_AboutURL { get; init; } = "";

    /// <summary>Raised when the player wants a game and can pay for it.</summary>
    public event Action? OnLobbyPlayClick_proxy;

    protected override void Start()
    {
        var (lobby, profile) = (Lobby, PVI_Profile.instance!);
        profile.OnSyncProfilePic += picture => lobby.lobbyProfilePic.Art = picture;
        profile.OnSyncProfileName += name => lobby.PlayerName = name;
        (lobby.lobbyProfilePic.Art, lobby.PlayerName) = (profile.ClientPic, profile.ClientName);
        lobby.m_LobbyPlayButton.Clicked = OnPlayButtonClick;
        lobby.m_LobbySpinButton.Clicked = static () => PVI_SpinSystem.instance!.Init(true);
        lobby.StoreButton.Clicked = OnStoreButtonClick;
        lobby.ProfileButton.Clicked = profile.EditProfile;
        lobby.SettingsButton.Clicked = PVI_UIManager.ShowSettingMenu;
        (lobby.PolicyButton.Clicked, lobby.AboutButton.Clicked) = (OpenPrivacyPolicy, OpenAbout);
        (lobby.PolicyButton.Active, lobby.AboutButton.Active) = (m_PolicyURL.Length > 0, m_AboutURL.Length > 0);
        Pulse(lobby.m_LobbyPlayButton);
        PVI_ChipSystem.instance!.OnSyncUI += _ => UnLockUpdate();
        After(1, UnLockUpdate);
    }

    static Tween Pulse(Node button) => button.ScaleTo(1.05f, pulse).Ease(Ease.Linear).Repeat(-1, Loop.ThereAndBack);

    /// <summary>The wheel beckons while the player can't pay for a game.</summary>
    public void UnLockUpdate()
    {
        bool isPoor = PVI_ChipSystem.instance!.Chips < PVI_ChipSystem.Price;
        if (isPoor == lobbySpin is not null) return;
        lobbySpin?.Stop();
        lobbySpin = isPoor ? Pulse(Lobby.m_LobbySpinButton) : null;
    }

    public void OnPlayButtonClick()
    {
        if (PVI_ChipSystem.instance!.Chips < PVI_ChipSystem.Price)
        {
            ToastNotification.Instance?.Show("Not enough chips!");
            PVI_SpinSystem.instance!.Init(true);
            return;
        }
        PVI_UIManager.instance!.EnableLayer(ViewLayer.MATCHMACKING);
        OnLobbyPlayClick_proxy?.Invoke();
    }

    public void OnStoreButtonClick()
    {
        PVI_Analytics.ThemeButtonClick();
        PVI_UIManager.instance!.EnableLayer(ViewLayer.ASSET_STORE);
        PVI_Store.instance!.Init();
    }

    public static void OnStoreBackButtonClick() => PVI_UIManager.instance!.EnableLayer(ViewLayer.LOBBY);

    public void OpenPrivacyPolicy() => Browser.Open(m_PolicyURL);
    public void OpenAbout() => Browser.Open(m_AboutURL);
}
