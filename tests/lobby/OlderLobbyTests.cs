namespace Zolo.Tests;

using Zolo.Engine;
using ZoloKit.GameManagementSystem;
using ZoloLobby;
using PlayerSettings = FENNIK_KIT.PlayerSettings;

public sealed class OlderLobbyTests : IDisposable
{
    sealed class Remote : IRemoteSettings
    {
        public string Ranking = "";
        public string? Get(string key) => key == "newrank" ? Ranking : null;
        public event Action? Updated;
        public void Publish(string ranking) { Ranking = ranking; Updated?.Invoke(); }
    }

    sealed class Lounge(OlderLobbyTests test) : Scene
    {
        protected override void Build(Stage stage)
        {
            stage.Add(new Node("Older lobby").Fill())
                .With(new ZoloUIManager { MultiplayerGameButtonPrefabs = [new(test.games[5])] })
                .With(new ZoloLobbyManager(test.remote) { RankData = test.ranking, AllPrefabs = [.. test.games.Select(game => new ButtonPrefab(game))],
                    Login = new(() => test.loggedIn, () => test.told.Add("login")) });
            stage.Add(new Node("Rating"))
                .With(new NewRateUs { storeLink = "https://store.example/zolo", formLink = "https://form.example/", Today = () => test.today });
        }
    }

    sealed class Play : Scene { protected override void Build(Stage stage) { } }

    readonly TestFolder folder = new();
    readonly Action<Uri>? browser = Browser.Opener;
    readonly Remote remote = new();
    readonly List<string> told = [];
    readonly Game[] games = [.. Enumerable.Range(1, 6).Select(id => new Game { Id = id.ToString(),
        DisplayName = "Game " + (char)('A' + id - 1), GameScenes = [SceneReference.To<Play>("play_game_scene")] })];
    string ranking = "3,1,2,3,4,5";
    bool loggedIn = true;
    DateTime today = new(2030, 1, 1);
    World world = null!;

    public OlderLobbyTests()
    {
        Browser.Opener = address => told.Add(address.Host);
        StartProgram();
    }

    public void Dispose()
    {
        Browser.Opener = browser;
        SafeFile.Finish();
        folder.Dispose();
    }

    void StartProgram()
    {
        world = new World();
        HubObjects.AddTo(world, new HubSettings { ZoloOld = new AppTemplate { MainLobby = new Lobby { LobbyScene = new("main_lobby_scene",
            () => new Lounge(this)) }, AllGames = games } });
    }

    (ZoloLobbyManager Manager, ZoloUIManager Screen) Enter()
    {
        GameManager.Instance!.GoToLobby(null);
        world.Play(2);
        return (ZoloLobbyManager.instance!, ZoloUIManager.instance!);
    }

    static string Ids(IEnumerable<ButtonPrefab> games) => string.Concat(games.Select(game => game.m_GameID));
    static string Shown(ZoloUIManager screen) =>
        Ids(screen.AllGameButtons.Where(button => button.Active).OrderBy(button => button.Index).Select(button => button.Prefab));

    [Theory]
    [InlineData(2, "3,1,2", "12"), InlineData(3, "3,1,2", "12"), InlineData(5, "3,1,2", "65"), InlineData(0, "1", ""), InlineData(0, "1, 4 ,4,99,2", "42")]
    public void The_ranking_with_the_higher_version_holds(float saved, string own, string expected)
    {
        PlayerSettings.Save("dataholder", new DataHolder { RankDataVersion = saved, UpdatedRankList = [6, 5] });
        ranking = own;
        Assert.Equal(expected, Shown(Enter().Screen));
    }

    [Fact]
    public void A_newer_ranking_from_outside_rebuilds_the_open_lobby_and_stays()
    {
        var (manager, screen) = Enter();
        manager.AddPlayerChoice(0, 2);
        foreach (string ignored in (string[])["", "3,5", "9,1,x"]) remote.Publish(ignored);
        Assert.Equal("13452", Shown(screen));

        remote.Publish("4,6,2,2,1");   // brings a game that the first ranking left out
        world.Play(0.1);
        Assert.Equal(("612", 3), (Shown(screen), screen.AllGameButtons.Count));
        Assert.Equal([2], screen.PlayerChoiceGameIDs);
        Assert.Single(screen.PlayerChoiceCells, cell => cell.GetAllBelow<ZoloLobbyButton>().Any());
        StartProgram();
        Assert.Equal("612", Shown(Enter().Screen));
    }

    [Fact]
    public void Four_games_are_remembered_and_untouched_ones_come_first()
    {
        var (manager, _) = Enter();
        foreach (int game in (int[])[1, 2, 3, 4, 5, 3]) manager.AddRecentlyPlayedGames(game);
        Assert.Equal(["2", "4", "5", "3"], manager.m_DataHolder.RecentlyPlayedGameIDs);
        manager.m_DataHolder.RecentlyPlayedGameIDs = ["4", "77"];
        manager.m_DataHolder.PlayerChoiceList = [new(1, 2), new(3, 1)];
        manager.SaveData();
        StartProgram();
        var (again, screen) = Enter();
        Assert.Equal("13524", Shown(screen));
        Assert.Equal(("4", new PlayerChoice(1, 2)), (again.m_DataHolder.RecentlyPlayedGameIDs.Single(), again.m_DataHolder.PlayerChoiceList.Single()));
    }

    [Fact]
    public void A_favourite_is_chosen_kept_once_and_taken_out()
    {
        var (manager, screen) = Enter();
        void Choose(int cell, int game)
        {
            screen.GoToGameSelection(screen.PlayerChoiceCells[cell]);
            world.Play(0.5);
            screen.AllGameButtons.Single(button => button.Prefab.m_GameID == game).Click();
            world.Play(0.5);
        }
        Choose(2, 4);
        Choose(0, 4);
        Assert.Equal([new PlayerChoice(2, 4)], manager.m_DataHolder.PlayerChoiceList);
        Assert.Null(GameManager.Instance!.CurrentGame);

        screen.EditPlayerChoice();
        screen.PlayerChoiceCells[2].Game!.Click();
        Assert.Null(GameManager.Instance.CurrentGame);
        screen.RemoveGameButton(screen.PlayerChoiceCells[2]);
        world.Play(0.5);
        Assert.Equal((false, 0), (screen.isInEditMode, manager.m_DataHolder.PlayerChoiceList.Count));
    }

    [Fact]
    public void The_search_waits_for_the_last_letter_and_leaves_the_page_whole()
    {
        var (_, screen) = Enter();
        screen.SearchForGame();
        world.Play(0.5);
        screen.OnSearch("game");
        world.Play(0.3);
        screen.OnSearch("  E C ");
        screen.OnSearch("  e b ");
        world.Play(0.3);
        Assert.Equal("", Shown(screen));
        world.Play(0.3);
        Assert.Equal("2", Shown(screen));
        screen.GotoMainPanel();
        world.Play(0.5);
        Assert.Equal("12345", Shown(screen));
    }

    [Theory]
    [InlineData("game", 0.8, "Game A"), InlineData("game d", 0.8, "Game D"), InlineData("game d", 0, "Game D")]
    [InlineData("chair", 0.8, null), InlineData("", 0.8, null)]
    public void Enter_opens_the_game_found(string typed, double wait, string? expected)
    {
        var (_, screen) = Enter();
        screen.SearchForGame();
        world.Play(0.5);
        world.Input.Type(typed);
        world.Play(wait);
        if (wait > 0) Assert.Equal(expected, screen.AllGameButtons.SingleOrDefault(button => button.IsLit)?.DisplayName);
        world.Input.Press(Key.Enter);
        world.Play(0.3);
        Assert.Equal(expected, GameManager.Instance!.CurrentGame?.DisplayName);
    }

    [Fact]
    public void The_back_key_closes_one_thing_at_a_time()
    {
        var (_, screen) = Enter();
        void Back() { world.Input.Press(Key.Escape); world.Play(0.8); }
        bool Shows(string name) => world.Find(name)!.IsActive;
        screen.ShowMultiplayerPanel();
        world.Play(0.8);
        Assert.Equal((false, true, true), (Shows("Main panel"), Shows("Multiplayer panel"), Shows("Back")));
        Back();
        Assert.Equal((true, false, false), (Shows("Main panel"), Shows("Multiplayer panel"), Shows("Back")));
        screen.GoToGameSelection(screen.PlayerChoiceCells[0]);
        world.Play(0.8);
        Back();
        Assert.False(screen.isGameSelectionModeEnabled);
        screen.AllGameButtons[0].Click();
        world.Play(2);
        Assert.NotNull(GameManager.Instance!.CurrentGame);
    }

    [Fact]
    public void Every_third_return_offers_a_login_and_the_others_may_ask_for_a_rating()
    {
        loggedIn = false;
        var (_, screen) = Enter();
        for (int round = 0; round < 6; round++)
        {
            screen.AllGameButtons[0].Click();
            world.Play(2);
            Assert.NotNull(GameManager.Instance!.CurrentGame);
            screen = Enter().Screen;
            told.Add(".");
        }
        Assert.Equal([".", ".", "login", ".", ".", ".", "login", "."], told);
    }

    [Fact]
    public void The_rating_comes_after_four_days_and_never_again_after_five_stars()
    {
        bool Asks()
        {
            ZoloLobbyManager.isAnyGameSceneLoading = true;
            Enter();
            return NewRateUs.instance!.IsOpen;
        }
        var asked = new List<bool>();
        for (int day = 0; day < 4; day++, today = today.AddDays(1)) asked.AddRange([Asks(), day < 3 && Asks()]);
        Assert.Equal([false, false, false, false, false, false, true, false], asked);

        var prompt = NewRateUs.instance!;
        prompt.RateSubmit();
        Assert.True(prompt.IsOpen);   // no star yet
        prompt.StarButton(1);
        prompt.RateSubmit();
        Assert.Equal((false, "form.example", 0), (prompt.IsOpen, told.Single(), Preferences.GetInt("newstarcount", 0)));
        prompt.Show();
        prompt.StarButton(4);
        prompt.RateSubmit();
        Assert.Equal("store.example", told[^1]);
        for (int day = 0; day < 6; day++, today = today.AddDays(1)) Assert.False(Asks());
    }
}
