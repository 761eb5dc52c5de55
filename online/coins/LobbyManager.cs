namespace QueltLobby;

using System.Globalization;
using TrovServer;
using TrovServer.Authentication;
using TrovServer.UI;
using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;
using ZoloKit.Utility;

/// <summary>A game of the coin lobby.</summary>
public sealed class GameButton : GameTile
{
    public GameButton() : base(227, 268) => Clicked = () => OnGameOpen?.Invoke(GameId);

    public string GameId { get; init; } = "";
    public Action<string>? OnGameOpen { get; init; }
}

/// <summary>The coin lobby at work: who plays, how many coins there are, what they are played for.</summary>
public sealed class LobbyManager : Component
{
    /// <summary>A player with fewer coins is shown where to get some.</summary>
    const int few = 100;
    /// <summary>So many seconds a game waits for a sign-in; then it opens without a match.</summary>
    const double patience = 10;

    /// <summary>In the order of their tiles.</summary>
    public required IReadOnlyList<Game> AllGames { get; init; }
    public required Node Tiles { get; init; }
    internal PlayerPlate Purse { get; init; } = null!;
    public required CoinRewardMenu m_CoinRewardMenu { get; init; }
    public required Button m_VideoAdsButton { get; init; }
    /// <summary>Beats when the player has few coins.</summary>
    public required Node FreeCoinIcon { get; init; }
    public required Button m_SettingButton { get; init; }
    /// <summary>Only where there is something behind them.</summary>
    public Button? m_ShareButton { get; init; }
    public Button? m_JoinFbGroupButton { get; init; }
    public string CommunityURL { get; init; } = "";

    Player? m_Player;
    TimedStep? opening;
    string wanted = "";

    protected override void Start()
    {
        GenerateGameButton();
        AddButtonEvent();
        m_Player = TrovServerManager.PlayerManager.PlayerInfo;   // whoever comes back isn't offline until the answer
        Show(m_Player);
        if (m_Player?.playerPicture is { } face) Purse.m_PlayerPicture.Art = face;
        if (UiManager.Instance is { } menus) menus.AsksForLogin = true;
        TrovServerManager.OnPlayerUpdate += OnPlayerInfoUpdate;
        InternetChecker.OnInternetAvailable += OnInternetAvailable;
        OnInternetAvailable(InternetChecker.InternetAvailable);
    }

    protected override void OnDestroy()
    {
        if (UiManager.Instance is { } menus)
        {
            menus.AsksForLogin = false;
            menus.LoginMenuHide();
        }
        TrovServerManager.OnPlayerUpdate -= OnPlayerInfoUpdate;
        InternetChecker.OnInternetAvailable -= OnInternetAvailable;
        OfferLogOut(false);
    }

    void GenerateGameButton()
    {
        foreach (var game in AllGames)
        {
            var tile = new GameButton { GameId = game.Id, OnGameOpen = GameOpen };
            tile.SetGame(game);
            Tiles.Add(tile);
        }
    }

    void AddButtonEvent()
    {
        if (m_ShareButton is not null) m_ShareButton.Clicked = static () => AndroidShare.Share();
        if (m_JoinFbGroupButton is not null) m_JoinFbGroupButton.Clicked = () => Browser.Open(CommunityURL);
        m_SettingButton.Clicked = static () => SettingsPopup.Instance?.Show(SettingsGroupID.MAINLOBBY);
        Purse.Clicked = static () =>
        {
            SystemAnalyticsHandler.OnButtonPress("profile_show", -1);
            TrovServerManager.ShowPlayerInfo(null);
        };
        m_VideoAdsButton.Clicked = () =>
        {
            GetFreeCoin();
            SystemAnalyticsHandler.OnButtonPress("lobby_free_coin", -1);
        };
    }

    static void OnInternetAvailable(bool isAvailable) => TrovServerManager.InternetAvailable(isAvailable);
    static void OnLogOutButtonClicked() => TrovServerManager.LogOutPlayer();

    void OfferLogOut(bool isOffered)
    {
        if (SettingsPopup.Instance is not { } settings) return;
        settings.OnLogOutButtonClicked -= OnLogOutButtonClicked;
        if (isOffered) settings.OnLogOutButtonClicked += OnLogOutButtonClicked;
        settings.LogoutButtonActive(isOffered);
    }

    // ---- the player

    void OnPlayerInfoUpdate(PlayerUpdateType updateType, Player? player)
    {
        Log.Info($"updateType  :  {updateType} player  :  {player?.name}");
        m_Player = player;
        if (updateType != PlayerUpdateType.LOADING) OpenWanted(player is not null);
        if (player is not null && updateType is not (PlayerUpdateType.UPDATE or PlayerUpdateType.INITIAL)) return;
        ServerManager.IsPlayerReady = player is not null;
        OfferLogOut(player is not null);
        Show(player);
        if (player is null) return;
        UpdateMostPlayedGames();
        WebRequest.SetSprite(player.pictureUrl, Purse.m_PlayerPicture, null);
        if (player.currentCoin >= few) return;
        ToastNotification.Instance?.Show("Not Enough Coin", true, 3);
        FreeCoinIcon.ScaleTo(1.2f, 0.5).Repeat(-1, Loop.ThereAndBack);
    }

    void Show(Player? player)
    {
        Purse.Show(player?.name ?? "", player is null ? "Offline" : player.currentCoin.ToString(CultureInfo.InvariantCulture), player is not null);
        m_VideoAdsButton.Enabled = !TrovServerManager.IsOfflinePlayer;
        StopBeating();
    }

    void StopBeating()
    {
        FreeCoinIcon.StopMotion();
        FreeCoinIcon.Scale = System.Numerics.Vector2.One;
    }

    void UpdateMostPlayedGames()
    {
        if (m_Player is null) return;
        TrovServerManager.SetGameImages([.. m_Player.mostPlayedGames.Select(GetGame).Select(static game => game?.Icon?.Whole).OfType<Picture>()]);
    }

    /// <summary>Any game of the program.</summary>
    public static Game? GetGame(string gameId) => GameManager.Instance?.AllGames?.FirstOrDefault(game => game.Id == gameId);

    // ---- what the player does

    void GameOpen(string gameID)
    {
        opening?.Stop();
        wanted = TrovServerManager.IsSigningIn ? gameID : "";
        if (wanted.Length == 0) Enter(gameID);
        else opening = After(patience, () => Enter(gameID));
    }

    /// <summary>The sign-in has ended, so the game chosen meanwhile can have its match.</summary>
    void OpenWanted(bool isSignedIn)
    {
        string game = wanted;
        if (game.Length == 0) return;
        wanted = "";
        opening?.Stop();
        if (isSignedIn) opening = After(0, () => Enter(game));   // when all have heard of the player
    }

    void Enter(string gameID)
    {
        UiManager.Instance?.LoginMenuHide();
        Log.Info("GameOpen : " + gameID);
        if (ServerManager.Instance is { } server) server.MatchInfo = null;
        GameManager.Instance?.OpenGame(AllGames.FirstOrDefault(game => game.Id == gameID));
    }

    void GetFreeCoin()
    {
        if (m_Player is null)   // nobody would get the coins
        {
            if (!TrovServerManager.IsSigningIn) UiManager.Instance?.ShowLoginMenu();
            return;
        }
        StopBeating();
        AdManager.Instance?.ShowRewardedAd(() => TrovServerManager.GetReward(reward =>
        {
            if (IsDestroyed) return;
            if (reward is not { rewardAmount: > 0 })
            {
                ToastNotification.Instance?.Show("Sorry !! No Coin", true, 1);
                TrovServerManager.PlayerInfoUpdate();   // perhaps they were given, and only the answer is lost
                return;
            }
            // The coins are the player's already: whoever only closes the window has them, too, and can play for them at once.
            if (TrovServerManager.PlayerManager.PlayerInfo is { } own)
                own.currentCoin = (int)Math.Min((long)own.currentCoin + reward.rewardAmount, int.MaxValue);
            m_CoinRewardMenu.Show("Free Coin", reward.rewardAmount.ToString(CultureInfo.InvariantCulture), Receive, Receive);

            void Receive()
            {
                Show(TrovServerManager.PlayerManager.PlayerInfo);
                TrovServerManager.PlayerInfoUpdate();
            }
        }), static () => { });
    }
}
