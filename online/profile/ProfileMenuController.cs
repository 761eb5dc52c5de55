namespace NewProfileMenu;

using System.Globalization;
using IdentityAndSocial;
using TrovServer;
using PlayerUpdateType = TrovServer.Authentication.PlayerUpdateType;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>
/// The player's pages beside the lobby's games: the profile with a tile for each game played, and a game's page with its
/// leaderboard. Waiting for a login or a board never keeps anybody from the games.
/// </summary>
public sealed class ProfileMenuController : Component, IProfileMenu
{
    /// <summary>How long a login may take before the player hears of a bad connection.</summary>
    const double patience = 30;

    TimedStep? badConnection;
    AuthenticationManager? manager;
    /// <summary>The board that was asked for last. Answers to an earlier question are not shown.</summary>
    int asked;

    public ProfileMenuModel ProfileMenuModel { get; private set; } = null!;
    ProfileInfoView profileInfo = null!;
    GameProfileInfoView gameProfile = null!;

    /// <summary>Whether the menu has seen a ready profile since the last sign-out.</summary>
    public bool isFbLogIn { get; private set; }
    /// <summary>A page slides; until it has arrived no other one does.</summary>
    public bool IsProfileMenuMove { get; private set; }
    public string currentViewGameId { get; private set; } = "";

    public Action<string>? OnGameOpen { get; set; }
    public Action? OnProfileToGameMenu { get; set; }
    public Action<bool>? OnProfileLogIn { get; set; }
    public Button ProfileButton => ProfileMenuModel.profileButton;

    static PlayerProfile? Profile => PlayerProfile.instance;
    static bool IsReady => Profile is { IsProfileReady: true };

    MenuState State { get => ProfileMenuModel.menuState; set => ProfileMenuModel.menuState = value; }

    protected override void Awake()
    {
        ProfileMenuModel = Node.Get<ProfileMenuModel>()!;
        ProfileMenuModel.Wire(this);
    }

    protected override void Start()
    {
        profileInfo = ProfileMenuModel.GetProfileInfoView();
        gameProfile = ProfileMenuModel.GetGanmeInfoView();
        manager = AuthenticationManager.Instance;
        if (manager is not null)
        {
            manager.OnGuestModeInitialized += GuestModeInitialized;
            manager.OnStartAuthentication += StartAuthentication;
        }
        if (Profile is { } profile)
        {
            profile.OnProfileUpdated += OnProfileUpdated;
            isFbLogIn = profile.IsProfileReady;
            if (isFbLogIn) PopulateProfileData();
        }
        ProfileMenuModel.SetFbLoginButtonText(IsReady ? "Log Out" : "Log In");
        profileInfo.Backend = OnlineServices.Current.Backend?.PlayerInfo;
        TrovServerManager.OnPlayerUpdate += ShowBackend;
    }

    void ShowBackend(PlayerUpdateType what, Player? player) => profileInfo.Backend = player;

    protected override void OnDestroy()
    {
        TrovServerManager.OnPlayerUpdate -= ShowBackend;
        if (manager is not null)
        {
            manager.OnGuestModeInitialized -= GuestModeInitialized;
            manager.OnStartAuthentication -= StartAuthentication;
        }
        if (Profile is { } profile) profile.OnProfileUpdated -= OnProfileUpdated;
    }

    protected override void Update()
    {
        if (State == MenuState.main || !World.Input.WasPressed(Key.Escape)) return;
        World.Input.Use(Key.Escape);
        BackButtonPass();
    }

    // ---- the pages

    public void ProfileButtonPass()
    {
        if (State != MenuState.main || IsProfileMenuMove) return;
        if (IsReady || Profile is null) ForwardButtonPass();
        else
        {
            State = MenuState.login;
            FbLogInButtonPass();
            ProfileMenuModel.HeaderButtonUpdate();
        }
    }

    public void ForwardButtonPass()
    {
        if (State == MenuState.main) Go(MenuState.playerProfile, ProfileMenuModel.mainMenu, ProfileMenuModel.playerProfileMenu);
        else if (State == MenuState.playerProfile) Go(MenuState.game, ProfileMenuModel.playerProfileMenu, ProfileMenuModel.gameMenu);
    }

    public void BackButtonPass()
    {
        if (IsProfileMenuMove) return;
        switch (State)
        {
            case MenuState.login:
                State = MenuState.main;
                FbLoadingMenuSetActive(false);
                manager?.m_InitialLoginPanel?.Hide();
                OnProfileToGameMenu?.Invoke();
                ProfileMenuModel.HeaderButtonUpdate();
                break;
            case MenuState.game:
                ProfileMenuModel.leaderboardNotFoundImage.Active = false;
                Go(MenuState.playerProfile, ProfileMenuModel.gameMenu, ProfileMenuModel.playerProfileMenu, isBack: true);
                break;
            case MenuState.playerProfile:
                Go(MenuState.main, ProfileMenuModel.playerProfileMenu, ProfileMenuModel.mainMenu, isBack: true);
                OnProfileToGameMenu?.Invoke();
                break;
        }
    }

    /// <summary>The lobby says that its games are wanted; it has its own way there.</summary>
    public void BackToGameMenu() { }

    void Go(MenuState state, Node from, Node to, bool isBack = false)
    {
        State = state;
        MoveMenu(from, to, isBack);
        ProfileMenuModel.HeaderButtonUpdate();
    }

    public void MoveMenu(Node currentMenu, Node targetMenu, bool isBack)
    {
        if (IsProfileMenuMove) return;
        IsProfileMenuMove = true;
        ProfileMenuModel.Slide(currentMenu, targetMenu, isBack, () => IsProfileMenuMove = false);
    }

    // ---- login and log-out

    public void FbLogInButtonPass() => AuthenticationManager.Instance?.ShowLoginPanel();

    void GuestModeInitialized() => GuestLogInButtonPass();

    public void GuestLogInButtonPass()
    {
        FbLoadingMenuSetActive(false);
        if (State == MenuState.login) State = MenuState.main;
        ProfileMenuModel.HeaderButtonUpdate();
        OnProfileLogIn?.Invoke(false);
    }

    void StartAuthentication()
    {
        FbLoadingMenuSetActive(true);
        ProfileMenuModel.ProfileButtonImageSet(null);
    }

    public void FbLoadingMenuSetActive(bool isActive)
    {
        ProfileMenuModel.fbLoadingMenu.Active = isActive;
        badConnection?.Stop();
        badConnection = null;
        if (isActive) badConnection = After(patience, badConnectionMenuActive);
        else ProfileMenuModel.badConnectionMenu.Active = false;
    }

    void badConnectionMenuActive() => ProfileMenuModel.badConnectionMenu.Active = ProfileMenuModel.fbLoadingMenu.Active;

    void OnProfileUpdated(object? sender, PlayerProfileUpdateArgs? args)
    {
        Log.Info("OnProfileUpdated----------  :  + " + IsReady);
        if (args is null)
        {
            FbLoadingMenuSetActive(false);
            ToastNotification.Instance?.Show("Not Logged In !", true, 3);
            ProfileMenuModel.ProfileButtonImageSet(null);
            // The games are in front while a login is asked for: a failed one leads back to them, or their buttons would be dead.
            if (State == MenuState.login) State = MenuState.main;
            ProfileMenuModel.HeaderButtonUpdate();
            OnProfileLogIn?.Invoke(false);
            return;
        }
        if (IsReady) FbLoadingMenuSetActive(false);
        if (!isFbLogIn)
        {
            isFbLogIn = IsReady;
            if (State != MenuState.login) OnProfileLogIn?.Invoke(IsReady);
        }
        if (args.UpdateType is PlayerProfileUpdateType.ALL or PlayerProfileUpdateType.GAME_STAT) PopulateProfileData();
        else if (args.UpdateType == PlayerProfileUpdateType.PROFILE_PICTURE) ShowPicture();
        if (IsReady && State == MenuState.login) FbLogInComplete();
    }

    void FbLogInComplete() => Go(MenuState.playerProfile, ProfileMenuModel.mainMenu, ProfileMenuModel.playerProfileMenu);

    public void LogOutButtonPass()
    {
        if (IsProfileMenuMove) return;
        if (!IsReady) FbLogInButtonPass();
        else ConfirmationPanel.instance?.ShowConfirmationPanel("Are you sure you want to log out?", LogOut, null, "Yes", "No", "Confirm");
    }

    void LogOut()
    {
        Profile?.SignOut();   // its update takes the picture away
        isFbLogIn = false;
        BackButtonPass();
        ProfileMenuModel.SetFbLoginButtonText("Log In");
    }

    // ---- what the profile shows

    public void PopulateProfileData()
    {
        if (Profile is not { } profile) return;
        profileInfo.playerName = profile.DisplayName;
        profileInfo.countryCode = profile.CountryCode;
        ShowPicture();
        ProfileMenuModel.SetFbLoginButtonText("Log Out");
        foreach (var tile in ProfileMenuModel.allGameInfo.Values) tile.Active = false;
        bool any = false;
        foreach (var stat in profile.AllGameStats)
        {
            int played = stat.WinCount + stat.LoseCount + stat.DrawCount;
            if (played == 0 || ProfileMenuModel.GetGameInfo(stat.GameId.ToString(CultureInfo.InvariantCulture)) is not { } tile) continue;
            (tile.play, tile.win, tile.lose, tile.draw) = (played, stat.WinCount, stat.LoseCount, stat.DrawCount);
            tile.Active = any = true;
        }
        ProfileMenuModel.gameDataNotAvailableImage.Active = !any;
    }

    void ShowPicture()
    {
        profileInfo.profilePic = Profile?.ProfilePicture;
        ProfileMenuModel.ProfileButtonImageSet(profileInfo.profilePic);
    }

    public void GamePlayedPass(string gameId)
    {
        if (IsProfileMenuMove || State != MenuState.playerProfile || ProfileMenuModel.GetGameInfo(gameId) is not { } tile) return;
        (gameProfile.gameName, gameProfile.gameIconPic) = (tile.gameName, tile.gameIcon?.Whole);
        (gameProfile.totalPlay, gameProfile.win, gameProfile.draw, gameProfile.lose) = (tile.play, tile.win, tile.draw, tile.lose);
        currentViewGameId = gameId;
        LeaderboardTypeButtonPass(LeaderboardType.HALL_OF_FAME);
        ForwardButtonPass();
    }

    public void PlayGameButtonPass() => OnGameOpen?.Invoke(currentViewGameId);

    // ---- the leaderboard of a game

    public void LeaderboardTypeButtonPass(LeaderboardType buttonLeaderboard)
    {
        ShowLeaderboard(currentViewGameId, buttonLeaderboard);
        ProfileMenuModel.SetLederboardColor((int)buttonLeaderboard);
    }

    void ShowLeaderboard(string gameId, LeaderboardType leaderboardType)
    {
        int question = ++asked;
        ProfileMenuModel.ResetRows();
        ToastNotification.Instance?.Show("Load Leaderboard", true, 1);
        ProfileMenuModel.leaderboardNotFoundImage.Active = false;
        gameProfile.leaderboardExpires = "- - -";
        if (Profile?.GameConfigPool.Find(game => game.GameId == gameId)?.LeaderBoardNames is [var board, ..])
            Profile.GetLeaderBoard(gameId, board, leaderboardType, answer => { if (question == asked && !IsDestroyed) Show(answer); });
        else ProfileMenuModel.leaderboardNotFoundImage.Active = true;
    }

    void Show(LeaderBoardResult? board)
    {
        if (board is not { Entries.Count: > 0 })
        {
            ProfileMenuModel.leaderboardNotFoundImage.Active = true;
            return;
        }
        gameProfile.leaderboardExpires = board.NextReset?.ToLocalTime().ToString("d MMM yyyy HH:mm", CultureInfo.InvariantCulture) ?? "";
        for (int i = 0; i < board.Entries.Count; i++)
        {
            var (entry, row) = (board.Entries[i], ProfileMenuModel.GetLbPlayerInfoView(i));
            row.rank = entry.Position + 1;
            row.playerName = entry.DisplayName;
            row.win = entry.StatValue;
            row.isOwn = entry.PlayfabId.Length > 0 && entry.PlayfabId == Profile?.PlayfabId;
            row.profilePicLink = entry.AvatarUrl;
        }
    }
}
