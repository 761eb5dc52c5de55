namespace QueltLobby;

using MatchMakingAnimation;
using TrovServer;
using TrovServer.Game;
using TrovServer.UI;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>
/// The way into a game for coins: asks the backend for a match, shows who plays, and opens the table. Whoever can't have a
/// match plays without one, or goes back to the lobby.
/// </summary>
public sealed class MatchmakingLobby(MatchMakingMenu m_MatchMakingMenu) : Component
{
    const int longestDraw = 60, noticeTime = 5;
    const float firstLanding = 0.9f, betweenLandings = 0.55f;

    int playerSelectionCount = -1;
    bool hasAsked, hasLeft;

    static GameManager? Hub => GameManager.Instance;

    protected override void Start()
    {
        UiManager.Instance?.LoginMenuHide();
        m_MatchMakingMenu.Active = false;
        m_MatchMakingMenu.BackButton.Clicked = Leave;
        InternetChecker.OnInternetAvailable += OnInternetAvailable;
        Enter();
    }

    protected override void OnDestroy()
    {
        InternetChecker.OnInternetAvailable -= OnInternetAvailable;
        ServerManager.Instance?.PoorConnectionHide();
    }

    void Enter()
    {
        if (TrovServerManager.IsOfflinePlayer || !ServerManager.IsPlayerReady) PlayWithoutMatch();
        else if (!InternetChecker.InternetAvailable) OnInternetAvailable(false);
        else GameStart();
    }

    void OnInternetAvailable(bool InternetAvailable)
    {
        if (hasLeft) return;
        if (!InternetAvailable)
        {
            ServerManager.Instance?.PoorConnectionShow(Leave, PlayWithoutMatch);
            return;
        }
        ServerManager.Instance?.PoorConnectionHide();
        if (!hasAsked) Enter();
    }

    // ---- the three ways on

    void Leave()
    {
        hasLeft = true;
        m_MatchMakingMenu.StopCountDown();
        // Closed already: the backend's answer came on the way back, which leads to the right lobby by itself.
        if (Hub is { CurrentGame: null, m_SceneLoader.IsSwapping: true }) return;
        Hub?.GoToLobby(null);
    }

    void LeaveWithNotice()
    {
        OnlineServices.Current.PoorConnection?.ToastShow(noticeTime, null);
        Leave();
    }

    void PlayWithoutMatch()
    {
        ServerManager.Instance?.LeaveMatch();
        Play();
    }

    void Play()
    {
        hasLeft = true;
        m_MatchMakingMenu.StopCountDown();
        ServerManager.Instance?.PoorConnectionHide();
        Hub?.LoadGameScene(0);
        UiManager.Instance?.LoginMenuHide();
    }

    // ---- the match

    public void GameStart()
    {
        hasAsked = true;
        int least = Hub?.CurrentGame?.MinPlayerCount ?? 0, most = Hub?.CurrentGame?.MaxPlayerCount ?? 0;
        int opponents = least == 0 ? most - 1 : least == most ? least - 1 : World.Random.Next(least - 1, most - 1);
        m_MatchMakingMenu.Active = true;
        m_MatchMakingMenu.HeaderText.Text = "Looking for players...";
        m_MatchMakingMenu.ProfileSizeUpdate(opponents + 1);
        m_MatchMakingMenu.SearchPlayers(true);
        ServerManager.Instance?.PoorConnectionHide();
        // What the last match has cost or brought counts already.
        TrovServerManager.SettleMatches(() =>
        {
            if (hasLeft || IsDestroyed) return;
            if (ServerManager.Instance is { CurrentCoin: >= ServerManager.Entry } server) server.GameStart(opponents, "First", OnMatchInfoLoad);
            else if (TrovServerManager.PlayerManager.PlayerInfo is null) LeaveWithNotice();   // nobody knows how many there are
            else Refuse();
        });
    }

    void Refuse()
    {
        m_MatchMakingMenu.Active = false;
        ToastNotification.Instance?.Show("Not Enough Coin", true, noticeTime);
        Leave();
    }

    void OnMatchInfoLoad(MatchInfo? matchInfo)
    {
        if (hasLeft || IsDestroyed) return;
        if (matchInfo is null)
        {
            LeaveWithNotice();
            return;
        }
        m_MatchMakingMenu.MatchStartCountDown(longestDraw, LeaveWithNotice);
        m_MatchMakingMenu.BottomText = "Win UPTO " + matchInfo.matchWinCoin;
        m_MatchMakingMenu.ProfileSizeUpdate(matchInfo.players.Count);
        playerSelectionCount = m_MatchMakingMenu.Players.Count;
        // Who has no picture that can be had gets a face of the house, and keeps it at the table.
        var faces = Faces.All.OrderBy(_ => World.Random.Next()).ToArray();
        for (int i = 0; i < playerSelectionCount; i++) Draw(m_MatchMakingMenu.Players[i], matchInfo.players[i], i, faces[i].Picture);
    }

    void Draw(MatchMakingPlayer place, Player player, int turn, Picture face)
    {
        if (player.playerPicture is { } picture)
        {
            place.PlayerImage.Art = picture;
            Land();
            return;
        }
        place.PlayerImage.Art = turn == 0 ? Faces.You.Picture : face;
        place.SearchPlayer(true);
        double earliest = Scene.Now + firstLanding + turn * betweenLandings;
        // One after the other, so that each is seen, however fast the pictures come.
        WebRequest.SetSprite(player.pictureUrl, place.PlayerImage, () =>
        {
            if (place.IsActive) place.After(Math.Max(0, earliest - Scene.Now), Land);
        });

        void Land()
        {
            player.playerPicture = place.PlayerImage.Art;
            place.Show(player.name, player.level.ToString(System.Globalization.CultureInfo.InvariantCulture));
            place.SelectionAnimation(PlayerSelectionDone);
        }
    }

    void PlayerSelectionDone()
    {
        if (--playerSelectionCount > 0 || hasLeft) return;
        m_MatchMakingMenu.StopCountDown();
        m_MatchMakingMenu.SpawnCoin(() => m_MatchMakingMenu.CoinImageFill(() => { if (!hasLeft) Play(); }, 0.15f), 0.05f);
    }
}
