namespace ZoloKit.Analytics;

using System.Globalization;
using Zolo.Engine;
using ZoloKit.AdsSystem;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>
/// Where games report: <c>SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1)</c> and
/// <c>OnGameComplete(1, GameModes.GMODE_1P, -1)</c>. It follows the life of the open game, places the banner and counts
/// towards the next interstitial.
/// </summary>
public sealed class SystemAnalyticsHandler : Component
{
    /// <summary>What the static operations share; it belongs to the world, so that a fresh one starts afresh.</summary>
    sealed class State
    {
        public readonly List<Game> Started = [], Completed = [];
        public int AdCounter;
        public bool OneClick = true, MatchRuns;
        public Action? StateChange;
        public Action<string, int>? Leaderboard;
    }

    static State Now => World.Own<State>();
    static Game? Current => GameManager.Instance?.CurrentGame;

    /// <summary>Raised at the end of every game without levels: its id and the player's position.</summary>
    public static event Action<string, int>? UpdateLeaderboard { add => Now.Leaderboard += value; remove => Now.Leaderboard -= value; }

    /// <summary>The games started since the program did, repeats kept.</summary>
    public static List<Game> GamesStarted => Now.Started;
    public static List<Game> GamesCompleted => Now.Completed;
    public static int InteristitialAdCounter { get => Now.AdCounter; private set => Now.AdCounter = value; }

    /// <summary>Games then skip their own menus, start with their defaults, and close where they would return to a menu.</summary>
    public static bool OneClickGamePlayMode => Now.OneClick;

    /// <summary>A match without levels has been reported as started and not yet as complete.</summary>
    public static bool IsMatchRunning => Now.MatchRuns;

    GameManager? manager;
    AdManager? ads;

    // Before anything starts: the first step of all is told when the game manager does.
    protected override void Awake()
    {
        manager = GameManager.Instance;
        ads = AdManager.Instance;
        if (manager is not null) manager.OnGameStateChanged += OnGameStateChanged;
        if (ads is not null)
        {
            ads.OnBannerAdLoaded += OnBanner;
            ads.OnInterstitialAdOpening += OnInterstitial;
            ads.OnRewardedAdUserEarnedReward += OnReward;
        }
        if (manager?.AppTemplateType is AppTemplateType.ZOLO_LITE or AppTemplateType.ZOLO_OLD)
            Now.OneClick = manager.AppTemplateType == AppTemplateType.ZOLO_LITE;
    }

    protected override void OnDestroy()
    {
        if (manager is not null) manager.OnGameStateChanged -= OnGameStateChanged;
        if (ads is null) return;
        ads.OnBannerAdLoaded -= OnBanner;
        ads.OnInterstitialAdOpening -= OnInterstitial;
        ads.OnRewardedAdUserEarnedReward -= OnReward;
    }

    static void OnBanner(object? sender, AdDetails e) => ReportAd(AD_NAME_BANNER);
    static void OnInterstitial(object? sender, AdDetails e) => ReportAd(AD_NAME_INTERISTITIAL);
    static void OnReward(object? sender, AdDetails e) => ReportAd(AD_NAME_REWARD);
    static void ReportAd(string kind) => GameAnalytics.LogEvents(AnalyticsEventsCounter.ADS, GetCurrentGame().name, AD_DONE, kind);

    // ---- the life of a game

    void OnGameStateChanged(object? sender, GameLifeCycleEventArgs e)
    {
        if (e.StateChangeCommand is StateChangeCommand.GAME_QUIT or StateChangeCommand.GAME_SCENE_RELOADED_IMMIDIATE) Now.MatchRuns = false;
        switch (e.StateChangeCommand)
        {
            case StateChangeCommand.PREREQUISITE:
                Log.Info("App Open");
                break;
            case StateChangeCommand.IN_LOBBY:
                EndSession();
                ads?.HideBannerAd();
                ads?.ResetInteristitial();
                World.FrameLimit = 300;
                Log.Info("In lobby, lobby name " + (e.Lobby?.Name ?? "ZOLO_LOBBY"));
                break;
            case StateChangeCommand.GAME_OPENED:
                GameAnalytics.CalculateAndSendStreamTime();
                ads?.LoadInterstitialAd();
                InteristitialAdCounter = 0;
                break;
            case StateChangeCommand.GAME_LOADING_SCREEN_LOADED:
                ads?.HideBannerAd();
                break;
            case StateChangeCommand.GAME_MODE_SELECTION_SCREEN_LOADED:
                EndSession();
                ads?.HideBannerAd();
                break;
            case StateChangeCommand.GAME_SCENE_LOADED:
                Log.Info("Game Scene Loaded " + e.Game?.AnalyticsPrefix);
                if (e.Game is null) break;
                JustifyBannerAd(e.Game);
                ads?.ResetInteristitial();
                GameAnalytics.SetPendingStreamFor(e.Game.AnalyticsPrefix, e.Game.Id);
                GameAnalytics.StreamStartTime = World.Now;
                break;
            case StateChangeCommand.GAME_SCENE_RELOADED_IMMIDIATE:
                break;
            case StateChangeCommand.GAME_SCENE_RELOADED:
                Log.Info("Game Scene ReLoaded " + e.Game?.AnalyticsPrefix);
                if (e.Game is not null) JustifyBannerAd(e.Game);
                break;
            case StateChangeCommand.GAME_QUIT:
                Log.Info("Game Quit, Game Name" + e.Game?.DisplayName);
                InteristitialAdCounter = 0;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(e), e.StateChangeCommand, "Not a step of a game's life.");
        }
        Now.StateChange?.Invoke();
    }

    static void EndSession()
    {
        Log.Info("Calculate session time");
        GameAnalytics.CalculateAndSendStreamTime();
    }

    // ---- what games report

    /// <summary>A game, a level or a hand has started.</summary>
    /// <param name="levelNum">-1 in games without levels</param>
    public static void OnGameStarted(GameModes gameMode, int levelNum)
    {
        if (Current is not { } game) { Log.Error("Current Game is null !!! >>>>"); return; }
        GamesStarted.Add(game);
        Now.MatchRuns = levelNum < 0;
        Log.Info("OnGameStarted  : " + game.DisplayName);
        GameAnalytics.LogEvents(AnalyticsEventsCounter.GAME_START, game.AnalyticsPrefix, GetModeName(gameMode), Level(levelNum));
    }

    /// <summary>A game has ended.</summary>
    /// <param name="userPos">1 for a win and -1 for a loss, or the finishing position</param>
    public static void OnGameComplete(int userPos, GameModes gameMode, int levelNum)
    {
        if (Current is { } game)
        {
            Log.Info($"OnGameComplete  : {game.DisplayName}  Player Pos  :  {userPos}");
            GamesCompleted.Add(game);
            Now.MatchRuns = false;
            JustifyInteristitialAd(game);
            GameAnalytics.LogEvents(AnalyticsEventsCounter.GAME_END, game.AnalyticsPrefix, GetModeName(gameMode), Level(levelNum));
            if (levelNum < 0) Now.Leaderboard?.Invoke(game.Id, userPos);
        }
        else Log.Error("Current Game is null !!! >>>>");
        ServerManager.Instance?.GameOver(userPos, 1, null);
    }

    /// <summary>A round inside a game has ended; it counts towards the next interstitial.</summary>
    public static void OnLeadComplete()
    {
        if (Current is { } game) JustifyInteristitialAd(game);
        else Log.Error("Current Game is null !!! >>>>");
    }

    public static void OnButtonPress(ButtonNames btn, int value) => OnButtonPress(TextOf(btn), value);

    public static void OnButtonPress(string btnName, int value) => GameAnalytics.LogEvents(AnalyticsEventsCounter.BTN_PRESS, btnName, "", Level(value));

    static string Level(int number) => number < 0 ? "" : number.ToString(CultureInfo.InvariantCulture);

    public static int NumberOfUniqueGamesCompleted() => GamesCompleted.Distinct().Count();

    public static string GetModeName(GameModes gameMode) => gameMode == GameModes.NONE ? "" : (int)gameMode + "p";

    public static GameData GetCurrentGame() => new(Current?.AnalyticsPrefix ?? "", Current?.Id ?? "");

    public readonly record struct GameData(string name, string id);

    // ---- advertisements

    public static void JustifyBannerAd(Game game)
    {
        Log.Info("GAME " + game);
        if (game.BannerAdPos is Game.BannerAdPosition.TOP or Game.BannerAdPosition.BOTTOM)
            AdManager.Instance?.LoadAndShowBannerAd(game.BannerAdPos == Game.BannerAdPosition.TOP, game.GameSceneOrientation);
        else AdManager.Instance?.HideBannerAd();
    }

    public static void JustifyInteristitialAd(Game game)
    {
        if (game.InteristitialState == Game.InteristitialFireState.NONE) return;
        if (++InteristitialAdCounter < game.InteristitialCounter) return;
        // None is ready yet: the next report tries again.
        if (AdManager.Instance is not { } ads || !ads.LoadInterstitialAd()) return;
        InteristitialAdCounter = 0;
        if (game.InteristitialDelayTime == 0) ads.ShowInterstitialAdForced();
        else ads.ShowShowInterstitialAdDelay(game.InteristitialDelayTime);
    }

    // ---- given

    public static GameModes GetModes(int playerCount) => playerCount is >= 1 and <= 6 ? (GameModes)playerCount : GameModes.NONE;

    /// <summary>Raised after every step of a game's life.</summary>
    public static event Action? OnStateChange { add => Now.StateChange += value; remove => Now.StateChange -= value; }
}
