namespace ZoloKit.GameManagementSystem;

using System.Globalization;
using TrovServer.Game;
using Zolo.Engine;
using ZoloKit.Analytics;

/// <summary>The hub's one door to the game backend. A match that has lost its connection for too long ends in the lobby.</summary>
public sealed class ServerManager : Component
{
    /// <summary>Coins that a match costs.</summary>
    public const int Entry = 100;

    const double patience = 5;

    /// <summary>What the static flags share with the coin lobby; it belongs to the world.</summary>
    sealed class State { public bool Online, Ready; }

    TimedStep? matchEnd;
    GameAnalytics? analytics;
    GameManager? games;
    Game? matchGame;
    /// <summary>What the player had when the match was drawn. As long as the record says so, its price still counts among the coins.</summary>
    int purse;
    /// <summary>Counts the matches asked for and left, so that an answer to an older question seats nobody.</summary>
    int question;

    public static ServerManager? Instance => World.Published<ServerManager>();

    public static bool isOnlineMatch { get => World.Own<State>().Online; private set => World.Own<State>().Online = value; }
    public static bool IsPlayerReady { get => World.Own<State>().Ready; set => World.Own<State>().Ready = value; }

    public MatchInfo? MatchInfo { get; set; }

    static IGameBackend? Backend => OnlineServices.Current.Backend;
    static IPoorConnectionPanel? PoorConnection => OnlineServices.Current.PoorConnection;

    protected override void Awake()
    {
        Publish();
        analytics = GameAnalytics.instance;
        if (analytics is not null) analytics.OnFirebaseToken += OnToken;   // the first may come before anything starts
    }

    protected override void Start()
    {
        InternetChecker.OnInternetAvailable += OnConnection;
        games = GameManager.Instance;
        if (games is not null) games.OnGameStateChanged += OnGameState;
    }

    protected override void OnDestroy()
    {
        if (analytics is not null) analytics.OnFirebaseToken -= OnToken;
        InternetChecker.OnInternetAvailable -= OnConnection;
        if (games is not null) games.OnGameStateChanged -= OnGameState;
    }

    /// <summary>A match ends with its game: the next table seats its own players.</summary>
    void OnGameState(object? sender, GameLifeCycleEventArgs e)
    {
        bool leaves = e.StateChangeCommand == StateChangeCommand.GAME_QUIT || e.StateChangeCommand == StateChangeCommand.GAME_OPENED && e.Game != matchGame;
        if (leaves) LeaveMatch();
    }

    /// <summary>From here on there is no match, nor will one come that was asked for. Whoever leaves before the end has lost it.</summary>
    public void LeaveMatch()
    {
        EndOnline();
        Backend?.GiveUp();
        question++;
        MatchInfo = null;
    }

    static void OnToken(string token)
    {
        if (Backend is { } backend) backend.FirebaseToken = token;
    }

    /// <summary>Calls back with the match, or with nothing when there is none.</summary>
    public void GameStart(int totalPlayer, string gameMode, Action<MatchInfo?>? gamePlayCallback)
    {
        EndOnline();
        Log.Info("totalPlayer  : " + totalPlayer);
        if (Backend is not { } backend || !int.TryParse(GameManager.Instance?.CurrentGame?.Id, CultureInfo.InvariantCulture, out int gameId))
        {
            gamePlayCallback?.Invoke(null);
            return;
        }
        matchGame = GameManager.Instance.CurrentGame;
        int asked = ++question;
        int players = totalPlayer == 0 ? MatchInfo?.players.Count ?? 0 : totalPlayer;
        backend.GameStart(gameId, players, gameMode, match =>
        {
            Log.Info("ServerManager : GameStart  :  " + gameId);
            if (asked != question || gamePlayCallback is null || players == 0 || match is { players.Count: 0 }) match = null;   // alone is no match
            if (match is not null)
            {
                Log.Info("ServerManager : _totalPlayer  :  " + players);
                if (backend.PlayerInfo is { } player) match.players.Insert(0, player);
                (MatchInfo, purse) = (match, CurrentCoin);
                isOnlineMatch = true;
            }
            else if (asked == question) isOnlineMatch = false;
            gamePlayCallback?.Invoke(match);
        });
    }

    /// <summary>The match is decided, though its table has still to show it: whoever leaves now keeps what was won.</summary>
    /// <param name="position">as it will be reported</param>
    public void Decide(int position)
    {
        if (MatchInfo is not null) GameOver(position, 1, null);
    }

    /// <summary>Reports the player's position; without a match on the backend nothing is sent.</summary>
    public void GameOver(int position, int totalRound, Action? gameOverAction)
    {
        EndOnline();
        Log.Info("Game Over  position  :  " + position);
        gameOverAction?.Invoke();
        if (MatchInfo is not null) Backend?.GameOver(position, totalRound, static _ => { });
    }

    /// <summary>The match is over, so a lost connection no longer ends it.</summary>
    void EndOnline()
    {
        isOnlineMatch = false;
        matchEnd?.Stop();
    }

    /// <summary>The seats of the match, the player of this device first.</summary>
    public List<GamePlayer> GetGamePlayers() => MatchInfo?.players.ConvertAll(static player => new GamePlayer
    {
        PlayerPicture = player.playerPicture,
        PlayerName = TextLayout.NameInSentence(player.name),   // tables speak of their players
        PlayerLevel = player.level.ToString(CultureInfo.InvariantCulture),
    }) ?? [];

    public int CurrentCoin => Backend?.PlayerInfo?.currentCoin ?? 0;

    /// <summary>Whoever ends the match here, or has lost it, can pay for another one.</summary>
    public bool CanStartAgain => MatchInfo is null || CurrentCoin - (CurrentCoin == purse ? Entry : 0) >= Entry;

    public void ShowLeaderboard()
    {
        var game = GameManager.Instance?.CurrentGame;
        SystemAnalyticsHandler.OnButtonPress("leaderboard_" + game?.DisplayName, -1);
        if (InternetChecker.InternetAvailable) Backend?.ShowLeaderboard(game?.Id ?? "", false);
        else PoorConnection?.ToastShow(1, null);
    }

    public void PoorConnectionShow(Action playOfflineAction, Action tryAgainAction) => PoorConnection?.Show(playOfflineAction, tryAgainAction);
    public void PoorConnectionHide() => PoorConnection?.Hide();

    void OnConnection(bool available)
    {
        if (!isOnlineMatch) return;
        matchEnd?.Stop();
        if (available) return;
        PoorConnection?.ToastShow(1, null);
        var game = GameManager.Instance?.CurrentGame;
        matchEnd = After(patience, () =>
        {
            isOnlineMatch = false;
            if (GameManager.Instance is not { } manager || manager.CurrentGame != game) return;   // the player has left the match
            manager.GoToLobby(null);
            PoorConnection?.ToastShow((int)patience, null);
        });
    }
}
