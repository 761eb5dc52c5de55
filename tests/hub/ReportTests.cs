namespace Zolo.Tests;

using TrovServer;
using TrovServer.Game;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using static ZoloKit.Analytics.AnalyticsEventsExtras;

/// <summary>What the hub tells the services outside: events, matches, results.</summary>
public class ReportTests
{
    sealed class FakeAnalytics(bool works) : IAnalyticsService
    {
        public readonly List<string> Events = [];
        public event Action<string>? TokenReceived;
        public event Action<string>? MessageReceived { add { } remove { } }
        public void Check(Action<bool, string> answer) => World.Current.Post(() => answer(works, "asked"));
        public void SetUser(string id) { }
        public void Send(string name, IReadOnlyList<(string Name, int Value)> parameters) =>
            Events.Add($"{name} {string.Join(' ', parameters.Select(one => $"{one.Name}={one.Value}"))}");
        public void Give(string token) => TokenReceived?.Invoke(token);
    }

    sealed class FakeBackend : IGameBackend
    {
        public readonly List<string> Calls = [];
        public Action<MatchInfo?>? Answer;
        public Player? PlayerInfo { get; } = new() { name = "Me", level = 3, currentCoin = 250 };
        public string FirebaseToken { get; set; } = "";
        public void GameStart(int gameId, int totalPlayer, string gameMode, Action<MatchInfo?> gamePlayCallback)
        {
            Calls.Add($"start {gameId} {totalPlayer} {gameMode}");
            Answer = gamePlayCallback;
        }
        public void GameOver(int position, int totalRound, Action<GameOverData?> gameOverCallback) => Calls.Add($"over {position} {totalRound}");
        public void GiveUp() { }
        public void ShowLeaderboard(string gameId, bool isFriend) => Calls.Add($"board {gameId} {isFriend}");
    }

    sealed class FakeToast : IPoorConnectionPanel
    {
        public readonly List<int> Seconds = [];
        public void Show(Action playOfflineAction, Action tryAgainAction) { }
        public void ToastShow(int time, Action? onHideAction) => Seconds.Add(time);
        public void Hide() { }
    }

    readonly string folder = TestFolder.New();
    FakeAnalytics analytics = null!;

    DummyHub Hub(bool works = true, AppTemplateType template = AppTemplateType.ZOLO_OLD) =>
        new(new HubSettings { ZoloOld = null!, Template = template, Analytics = analytics = new FakeAnalytics(works) }, folder: folder);

    void Play(DummyHub hub)
    {
        hub.Settle();
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
    }

    [Fact]
    public void A_visit_reports_its_start_its_end_and_how_long_it_took()
    {
        var hub = Hub();
        hub.World.Play(6);
        Assert.Equal(["create_user zolo=1"], analytics.Events);
        Play(hub);
        analytics.Events.Clear();
        double since = GameAnalytics.StreamStartTime;
        var board = new List<string>();
        SystemAnalyticsHandler.UpdateLeaderboard += (id, position) => board.Add($"{id}:{position}");

        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        SystemAnalyticsHandler.OnGameComplete(2, GameModes.GMODE_4P, -1);
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, 7);
        SystemAnalyticsHandler.OnGameComplete(1, GameModes.GMODE_1P, 7);
        SystemAnalyticsHandler.OnButtonPress(ButtonNames.SEARCH, 1);   // dropped
        Assert.Equal(["1:2"], board);
        Assert.Equal((2, 1), (SystemAnalyticsHandler.GamesCompleted.Count, SystemAnalyticsHandler.NumberOfUniqueGamesCompleted()));

        hub.World.Play(since + 12.5 - hub.World.Now);
        hub.Manager.CloseGame();
        hub.Settle();
        hub.Manager.GoToLobby(hub.OwnLobby);   // another lobby reports nothing more
        hub.Settle();
        Assert.Equal(["plain_game_start level=-1", "plain_game_end level=-1", "plain_game_start level=7",
            "plain_game_end level=7", "plain_session_time time=13"], analytics.Events);
    }

    [Fact]
    public void The_next_start_reports_the_length_of_the_last_run()
    {
        var hub = Hub();
        hub.World.Play(100);   // unseen, while the window opened
        hub.World.ShownSince = hub.World.Now;
        hub.World.Play(42.5);
        hub.World.Quit();
        hub = Hub();
        hub.World.Play(6);
        Assert.Equal(["ZOLO_session_time time=42", "get_user zolo=1"], analytics.Events);
    }

    [Fact]
    public void Without_the_service_nothing_is_sent_and_the_backend_learns_that_there_is_no_token()
    {
        var hub = Hub(works: false);
        var backend = new FakeBackend();
        OnlineServices.Current.Backend = backend;
        Play(hub);
        SystemAnalyticsHandler.OnGameStarted(GameModes.GMODE_1P, -1);
        Assert.Empty(analytics.Events);
        Assert.Equal("Token not found", backend.FirebaseToken);
    }

    [Theory]
    [InlineData(AppTemplateType.ZOLO_OLD, false)]
    [InlineData(AppTemplateType.ZOLO_LITE, true)]
    public void Either_template_opens_its_lobby_and_tells_games_whether_to_skip_their_menus(AppTemplateType template, bool skips)
    {
        var hub = Hub(template: template);
        Play(hub);
        Assert.Equal((skips, "plain_game_scene"), (SystemAnalyticsHandler.OneClickGamePlayMode, hub.Open.Single()));
    }

    [Fact]
    public void A_match_on_the_backend_seats_the_player_first_and_reports_the_end()
    {
        var hub = Hub();
        var backend = new FakeBackend();
        OnlineServices.Current.Backend = backend;
        Play(hub);
        analytics.Give("token");
        Assert.Equal("token", backend.FirebaseToken);

        var server = ServerManager.Instance!;
        MatchInfo? match = null;
        server.GameStart(3, "classic", found => match = found);
        backend.Answer!(new MatchInfo { players = [new() { name = "Asha", level = 9 }, new() { name = "Dev" }] });
        Assert.True(ServerManager.isOnlineMatch && match is not null);
        Assert.Equal(["Me 3", "Asha 9", "Dev 0"], server.GetGamePlayers().Select(seat => $"{seat.PlayerName} {seat.PlayerLevel}"));

        server.GameStart(0, "classic", found => match = found);   // as many as before
        Assert.False(ServerManager.isOnlineMatch);
        backend.Answer(null);
        Assert.Null(match);
        SystemAnalyticsHandler.OnGameComplete(-1, GameModes.GMODE_3P, -1);
        server.ShowLeaderboard();
        Assert.Equal(["start 1 3 classic", "start 1 3 classic", "over -1 1", "board 1 False"], backend.Calls);
    }

    [Theory]
    [InlineData("stays away", "main_lobby_scene", "1 5")]
    [InlineData("comes back", "plain_game_scene", "1")]
    [InlineData("match ends", "plain_game_scene", "1")]
    [InlineData("other game", "menu_lobby_scene", "1")]
    [InlineData("offline match", "plain_game_scene", "")]
    public void A_match_ends_in_the_lobby_only_when_its_connection_stays_lost(string story, string scene, string toasts)
    {
        var hub = Hub();
        var backend = new FakeBackend();
        var toast = new FakeToast();
        OnlineServices.Current.Backend = backend;
        OnlineServices.Current.PoorConnection = toast;
        Play(hub);
        if (story != "offline match")
        {
            ServerManager.Instance!.GameStart(2, "classic", _ => { });
            backend.Answer!(new MatchInfo { players = [new()] });
        }
        var net = hub.World.FindOne<InternetChecker>()!;
        net.Enabled = false;   // the test answers in its place
        net.IsInternetAvailable = false;
        hub.World.Play(3);
        if (story == "comes back") net.IsInternetAvailable = true;
        if (story == "match ends") ServerManager.Instance!.GameOver(1, 1, null);
        if (story == "other game") hub.Manager.OpenGame(hub.WithMenu);
        hub.World.Play(5);
        Assert.Equal((scene, toasts), (hub.Open.Single(), string.Join(' ', toast.Seconds)));
        net.IsInternetAvailable = true;
    }

    [Fact]
    public void A_match_ends_with_its_game_and_a_late_answer_seats_nobody()
    {
        var hub = Hub();
        Play(hub);
        var server = ServerManager.Instance!;
        var answers = new List<MatchInfo?>();
        server.GameStart(1, "First", answers.Add);   // no backend
        Assert.Equal([null], answers);

        var backend = new FakeBackend();
        OnlineServices.Current.Backend = backend;
        server.GameStart(1, "First", answers.Add);
        backend.Answer!(new MatchInfo { players = [new() { name = "Asha" }] });
        hub.Manager.RestartCurrentGameLevel();
        hub.Settle();
        Assert.Equal(2, server.GetGamePlayers().Count);   // the match goes on
        server.GameStart(1, "First", answers.Add);
        hub.Manager.CloseGame();
        hub.Settle();
        backend.Answer(new MatchInfo { players = [new() { name = "Dev" }] });
        Assert.Null(answers[^1]);
        Assert.Equal((null, false, 0), (server.MatchInfo, ServerManager.isOnlineMatch, server.GetGamePlayers().Count));
    }
}
