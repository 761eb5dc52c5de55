namespace TrovServer;

using IdentityAndSocial;
using TrovServer.Authentication;
using TrovServer.Game;
using TrovServer.Leaderboard;
using TrovServer.Other;
using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using AuthenticationManager = TrovServer.Authentication.AuthenticationManager;

/// <summary>The one door to the game backend. Whatever it learns of the player it tells on <see cref="OnPlayerUpdate"/>.</summary>
public sealed class TrovServerManager(ISocialLogin social) : Component, IGameBackend
{
    const string authTypeKey = "TRSM_AuthType";

    /// <summary>What the static doors share; it belongs to the world.</summary>
    sealed class State
    {
        public AuthenticationManager? Authentication;
        public readonly GameDataManager Games = new();
        public readonly ResultBook Results;
        public readonly LeaderboardManager Boards = new();
        public readonly PlayerManager Players = new();
        public bool Authorized, Offline, SigningIn;
        /// <summary>Count what was asked for, so that an answer to an older question is known as one.</summary>
        public int SignIn, Match, Board;
        public Action<PlayerUpdateType, Player?>? PlayerUpdate;
        public Action<LeaderBoard?>? BoardUpdate;
        public Action? BoardFailed;
        public Action<List<Picture>>? GameImages;

        public State() => Results = new(Games);
    }

    static State Now => World.Own<State>();

    public static AuthenticationManager AuthenticationManager => Now.Authentication ??= new(new NoSocialLogin());
    public static GameDataManager GameDataManager => Now.Games;
    public static LeaderboardManager LeaderboardManager => Now.Boards;
    public static PlayerManager PlayerManager => Now.Players;

    public static event Action<PlayerUpdateType, Player?>? OnPlayerUpdate { add => Now.PlayerUpdate += value; remove => Now.PlayerUpdate -= value; }
    /// <summary>A board to show, or nothing while it is on its way.</summary>
    public static event Action<LeaderBoard?>? OnLeaderboardInfoUpdate { add => Now.BoardUpdate += value; remove => Now.BoardUpdate -= value; }
    /// <summary>The board that was on its way will not come.</summary>
    public static event Action? OnLeaderboardFailed { add => Now.BoardFailed += value; remove => Now.BoardFailed -= value; }
    /// <summary>The icons of the games that the player plays most.</summary>
    public static event Action<List<Picture>>? OnGameImagesUpdate { add => Now.GameImages += value; remove => Now.GameImages -= value; }

    public static bool IsOfflinePlayer => Now.Offline;
    /// <summary>A sign-in is on its way.</summary>
    public static bool IsSigningIn => Now.SigningIn;

    /// <summary>How the player signed in last, also in an earlier run.</summary>
    public static AuthType lastAuthType
    {
        get => (AuthType)Preferences.GetInt(authTypeKey, 0);
        private set => Preferences.SetInt(authTypeKey, (int)value);
    }

    public bool m_IsTestServer { get; init; }

    protected override void Awake()
    {
        Log.Info(m_IsTestServer ? "Test Server Active" : "Main Server Active");
        WebRequestData.TestServerActive(m_IsTestServer);
        Now.Authentication = new(social);
        OnlineServices.Current.Backend = this;
        AuthenticationManager.Init();
        Tell(PlayerUpdateType.NONE, null);
    }

    static void Tell(PlayerUpdateType what, Player? player) => Now.PlayerUpdate?.Invoke(what, player);

    // ---- the player

    public static void SetFirebaseToken(string token) => WebRequestData.FirebaseToken = token;

    /// <summary>The network has come or gone.</summary>
    public static void InternetAvailable(bool isAvailable)
    {
        Log.Info("TrovServerManager InternetAvailable  :  " + isAvailable);
        Now.Offline = !isAvailable;
        PlayerAuthorized();
    }

    /// <summary>Finds out who plays. A guest signs in by hand; only a social login goes on by itself.</summary>
    public static void PlayerAuthorized()
    {
        Log.Info("m_AuthorizedDone  :  " + Now.Authorized);
        Log.Info("m_AuthorizedDone  IsOfflinePlayer:  " + Now.Offline);
        if (Now.Offline) Tell(PlayerUpdateType.OFFLINE, null);
        else if (Now.Authorized) Now.Results.WhenTold(static () => { if (Now.Authorized) PlayerInfoUpdate(); });
        else if (lastAuthType == AuthType.FACEBOOK)
        {
            Tell(PlayerUpdateType.LOADING, null);
            StartAuthentication(false, null);
        }
        else Tell(PlayerUpdateType.NONE, null);
    }

    /// <summary>Calls back with the player, or with nothing when the sign-in has failed or another one has replaced it.</summary>
    public static void StartAuthentication(bool isGuest, Action<Player?>? callback)
    {
        var type = isGuest ? AuthType.GUEST : AuthType.FACEBOOK;
        int asked = ++Now.SignIn;
        Now.SigningIn = true;
        AuthenticationManager.StartAuthentication(type, reply =>
        {
            if (asked != Now.SignIn)
            {
                callback?.Invoke(null);
                return;
            }
            Now.SigningIn = false;
            if (reply is null)
            {
                callback?.Invoke(null);
                Tell(PlayerUpdateType.FAILED, null);
                return;
            }
            PlayerManager.Forget();   // whoever was signed in before
            Now.Results.Player = reply.data.player.userId;
            WebRequestData.AuthorizationToken = reply.data.token;
            Now.Authorized = true;
            lastAuthType = type;
            Tell(PlayerUpdateType.INITIAL, reply.data.player);
            if (asked != Now.SignIn) return;   // signed out again on hearing of it
            PlayerManager.SetPlayerInfo(reply.data.player, () =>
            {
                Now.Offline = false;
                callback?.Invoke(PlayerManager.PlayerInfo);
            });
            Now.Results.TellAll(TakeResult);
        });
    }

    /// <param name="userId">another player's; without one the player's own profile is shown</param>
    public static void ShowPlayerInfo(string? userId)
    {
        if (!string.IsNullOrEmpty(userId)) PlayerManager.GetOtherPlayerInfo(userId, static player => Tell(PlayerUpdateType.SHOW, player));
        else if (PlayerManager.PlayerInfo is { } own) Tell(PlayerUpdateType.SHOW, own);
        else PlayerManager.GetPlayerInfo(static player => Tell(PlayerUpdateType.SHOW, player));
    }

    public static void PlayerInfoUpdate() => PlayerManager.GetPlayerInfo(static player =>
    {
        Tell(PlayerUpdateType.UPDATE, player);
        if (player is not null) Now.Results.TellAll(TakeResult);   // the backend can be reached, and knows the player
    });

    public static void LogOutPlayer()
    {
        AuthenticationManager.Logout();
        lastAuthType = AuthType.NONE;
        GiveUp();
        Now.SignIn++;
        Now.Authorized = Now.SigningIn = false;
        Now.Results.Player = "";
        WebRequestData.AuthorizationToken = WebRequestData.NoToken;
        PlayerManager.Forget();
        Tell(PlayerUpdateType.NONE, null);
    }

    public static void SetGameImages(List<Picture> sprites) => Now.GameImages?.Invoke(sprites);

    // ---- matches, boards and rewards

    public static void GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> gamePlayCallback)
    {
        GiveUp();
        int asked = Now.Match;
        string player = Now.Results.Player;
        GameDataManager.GameStart(gameId, totalPlayer, gameMode, match =>
        {
            Log.Info(" GameDataManager GameStart : " + totalPlayer);
            if (match is { matchId.Length: > 0, players.Count: > 0 })
            {
                bool isPlayed = asked == Now.Match;
                Now.Results.Begin(player, match.matchId, isPlayed);
                if (!isPlayed) Now.Results.TellAll(TakeResult);
            }
            gamePlayCallback(match);
        });
    }

    /// <summary>Reports the end of the running match, once. What gets no answer is told again at the next chance.</summary>
    public static void GameOver(int position, int totalRound, Action<GameOverData?> gameOverCallback)
    {
        bool isTold = Now.Results.End(position, totalRound, result =>
        {
            TakeResult(result);
            gameOverCallback?.Invoke(result);
        });
        if (!isTold) Log.Info("Current MatchId Not Found !!");
    }

    /// <summary>The match in play is lost, and so is one that is still being drawn: both were paid for.</summary>
    public static void GiveUp()
    {
        Now.Match++;
        Now.Results.GiveUp(TakeResult);
    }

    /// <summary>Tells what the backend hasn't heard of earlier matches, and goes on with the coins that are left then.</summary>
    public static void SettleMatches(Action next)
    {
        Now.Results.TellAll(TakeResult);
        Now.Results.WhenTold(next);
    }

    /// <summary>The next match may be asked for before the player's record is fetched again.</summary>
    static void TakeResult(GameOverData? result)
    {
        if (result?.player is not { userId.Length: > 0 } told || PlayerManager.PlayerInfo is not { } own) return;
        if (own.userId != told.userId || own.currentCoin == told.currentCoin) return;
        own.currentCoin = told.currentCoin;
        Tell(PlayerUpdateType.UPDATE, own);
        if (PlayerManager.IsAsking) PlayerInfoUpdate();   // an answer on its way may be older than this one
    }

    public static void ShowLeaderboard(string gameId, bool isFriend)
    {
        Log.Info("ShowLeaderboard");
        int asked = ++Now.Board;
        Now.BoardUpdate?.Invoke(null);
        LeaderboardManager.GetLeaderboard(gameId, boards =>
        {
            if (asked != Now.Board) return;   // another board was asked for since
            if (boards is null) Now.BoardFailed?.Invoke();
            else Now.BoardUpdate?.Invoke(isFriend ? boards.friendsLeaderBoard : boards.globalLeaderBoard);
        });
    }

    /// <summary>Has the reward for an advertisement that was seen to its end confirmed.</summary>
    public static void GetReward(Action<RewardAmountData?> RewardAction) =>
        WebRequest.Post(WebRequestData.GetUrl(RequestType.REWARD), Json.Write(new RewardRequestData { type = "Free Coin" }),
            text => RewardAction(LenientJson.Read<RewardResponseData>(text)?.data), WebRequestData.AuthorizationToken);

    // ---- for the hub

    Player? IGameBackend.PlayerInfo => PlayerManager.PlayerInfo;
    // The hub says in words that there is none; the backend knows only its own.
    string IGameBackend.FirebaseToken { set => SetFirebaseToken(value == "Token not found" ? WebRequestData.NoToken : value); }
    void IGameBackend.GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> gamePlayCallback) =>
        GameStart(gameId, totalPlayer, gameMode, gamePlayCallback);
    void IGameBackend.GameOver(int position, int totalRound, Action<GameOverData?> gameOverCallback) => GameOver(position, totalRound, gameOverCallback);
    void IGameBackend.GiveUp() => GiveUp();
    void IGameBackend.ShowLeaderboard(string gameId, bool isFriend) => ShowLeaderboard(gameId, isFriend);

    // ---- given

    public static bool IsAuthorized => Now.Authorized;
}
