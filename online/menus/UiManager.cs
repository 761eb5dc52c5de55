namespace TrovServer.UI;

using TrovServer.Authentication;
using TrovServer.Leaderboard;
using Zolo.Engine;
using ZoloKit.Utility;

/// <summary>
/// The game backend's screens: login, a player's profile, a game's leaderboard. They lie over every scene and follow what
/// <see cref="TrovServerManager"/> tells.
/// </summary>
public sealed class UiManager(bool hasSocialLogin) : Component
{
    public static UiManager? Instance => World.Published<UiManager>();

    public LoginMenuUI m_LoginMenuUI { get; } = new(hasSocialLogin);
    public ProfileMenuUI m_ProfileMenuUI { get; } = new();
    public LeaderboardMenuUI m_LeaderboardMenuUI { get; } = new();

    /// <summary>Only the coin lobby asks who plays: elsewhere a guest needs no login.</summary>
    public bool AsksForLogin { get; set; }

    /// <summary>Whose profile was filled in last.</summary>
    string? shown;

    protected override void Awake()
    {
        Publish();
        Node.Host(m_LoginMenuUI);
        Node.Host(m_ProfileMenuUI);
        Node.Host(m_LeaderboardMenuUI);
        m_ProfileMenuUI.OnBackButtonClicked += () => m_ProfileMenuUI.Show(false);
        TrovServerManager.OnPlayerUpdate += OnPlayerUpdate;
        TrovServerManager.PlayerManager.OnPlayerInfoUpdate += OnPictureLoad;
        TrovServerManager.OnLeaderboardInfoUpdate += OnLeaderboardInfoUpdate;
        TrovServerManager.OnLeaderboardFailed += m_LeaderboardMenuUI.ShowFailure;
        TrovServerManager.OnGameImagesUpdate += UpdateGameImages;
    }

    protected override void OnDestroy()
    {
        TrovServerManager.OnPlayerUpdate -= OnPlayerUpdate;
        TrovServerManager.PlayerManager.OnPlayerInfoUpdate -= OnPictureLoad;
        TrovServerManager.OnLeaderboardInfoUpdate -= OnLeaderboardInfoUpdate;
        TrovServerManager.OnLeaderboardFailed -= m_LeaderboardMenuUI.ShowFailure;
        TrovServerManager.OnGameImagesUpdate -= UpdateGameImages;
    }

    void OnPlayerUpdate(PlayerUpdateType updateType, Player? player)
    {
        // The network is there, and yet the backend doesn't know the player any more: only a new login helps.
        if (updateType == PlayerUpdateType.UPDATE && player is null && !TrovServerManager.IsOfflinePlayer) updateType = PlayerUpdateType.FAILED;
        switch (updateType)
        {
            case PlayerUpdateType.LOADING:
                if (AsksForLogin) m_LoginMenuUI.StartLoading(true);
                break;
            case PlayerUpdateType.INITIAL or PlayerUpdateType.UPDATE or PlayerUpdateType.OFFLINE:
                LoginMenuHide();
                break;
            case PlayerUpdateType.SHOW when player is not null:
                UpdatePlayerProfileUI(player);
                m_ProfileMenuUI.Show(true);
                break;
            case PlayerUpdateType.NONE or PlayerUpdateType.FAILED:
                m_LoginMenuUI.StartLoading(false);
                if (!AsksForLogin) break;
                if (updateType == PlayerUpdateType.FAILED) ToastNotification.Instance?.Show("Could not log in to game server!", true, 2);
                ShowLoginMenu();
                break;
        }
    }

    /// <summary>The player's own profile may have been opened before the face had come.</summary>
    void OnPictureLoad(Player? player)
    {
        if (player is not null && m_ProfileMenuUI.IsOpen && shown == player.userId) UpdatePlayerProfileUI(player);
    }

    void OnLeaderboardInfoUpdate(LeaderBoard? leaderBoard)
    {
        Log.Info("OnLeaderboardInfoUpdate :  " + leaderBoard);
        m_LeaderboardMenuUI.Show(leaderBoard);
    }

    public void UpdateGameImages(List<Picture> gameSprites) => m_ProfileMenuUI.ShowMostPlayed(gameSprites);
    public void UpdatePlayerProfileUI(Player player)
    {
        shown = player.userId;
        m_ProfileMenuUI.Fill(player);
    }

    public void ShowLoginMenu() => m_LoginMenuUI.Show(
        () => TrovServerManager.StartAuthentication(false, _ => LoginMenuHide()),
        () => TrovServerManager.StartAuthentication(true, _ => LoginMenuHide()),
        static () => { });

    public void LoginMenuHide() => m_LoginMenuUI.Hide();

    // ---- given

    /// <summary>For a table that shows them; none does yet.</summary>
    public GameStartMenuUI? m_GameStartMenuUI { get; set; }

    public GameOverMenuUI? m_GameOverMenuUI
    {
        get;
        set
        {
            field = value;
            if (value is not null) value.OnBackButtonClicked += () =>
            {
                value.Node.Active = false;
                gameOverCallback?.Invoke();
            };
        }
    }

    public Action? gameOverCallback { get; set; }

    /// <summary>Seconds until a match begins.</summary>
    public int GameStartTimeCount
    {
        get;
        set
        {
            field = value;
            if (m_GameStartMenuUI?.MatchStartTimeText is { } text) text.Text = value + " s";
        }
    }
}
