namespace Zolo.Tests;

using MatchMakingAnimation;
using TrovServer;
using TrovServer.UI;
using Zolo.App;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>From the lobby into matches for coins, and out of them.</summary>
public sealed class CoinLobbyTests : CoinVisit
{
    int coins = 1250;
    string match = Match(3);

    public CoinLobbyTests() => server.Answer = path => path switch
    {
        WebRequestData.AuthenticationApi => $$$"""{"data":{"token":"t","player":{{{Me}}}}}""",
        WebRequestData.PlayerInfoApi => $$$"""{"data":{"player":{{{Me}}}}}""",
        WebRequestData.GameStartApi => match,
        WebRequestData.GameOverApi => $$$"""{"data":{"player":{{{Me}}}}}""",
        WebRequestData.RewardApi => """{"data":{"rewardAmount":200}}""",
        _ => "404",
    };

    string Me => $$"""{"userId":"7","name":"Asha","level":3,"currentCoin":{{coins}}}""";

    static string Match(int others) => """{"data":{"matchInfo":{"matchId":"m1","matchWinCoin":400,"players":[ALL]}}}"""
        .Replace("ALL", string.Join(',', Enumerable.Range(1, others).Select(static i => $$"""{"name":"Foe {{i}}","level":{{i}}}""")));

    [Fact]
    public void Hundred_coins_open_a_table_with_the_players_that_were_drawn_and_fewer_lead_back()
    {
        coins = 100;
        SignIn();
        Open("Hearts");
        Until(() => IsIn("hearts_game_scene"));
        Assert.Equal(["Asha", "Foe 1", "Foe 2", "Foe 3"], Names);
        Assert.Contains("""{"gameId":5,"totalPlayer":3,"gameMode":"First"}""", server.Asked.Select(static one => one.Body));

        coins = 99;
        Hub.CloseGame();
        Until(() => IsIn("coin_lobby_scene") && ServerManager.Instance!.CurrentCoin == 99);
        int asked = server.Asked.Count(static one => one.Path == WebRequestData.GameStartApi);
        Open("Hearts");
        ComeBack();
        Assert.Equal(asked, server.Asked.Count(static one => one.Path == WebRequestData.GameStartApi));
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(1, 2), InlineData(5, 6), InlineData(8, 6)]
    public void Of_a_match_the_first_six_are_shown_and_the_game_begins(int others, int shown)
    {
        match = Match(others);
        SignIn();
        Open("Call Break");
        Until(() => Find<MatchMakingMenu>() is { matchStartTime: > 0 });
        Assert.Equal(shown, Find<MatchMakingMenu>()!.Players.Count);
        Until(() => IsIn("callbreak_game_scene"));
        Assert.Equal("Foe 1", Names[1]);
        Assert.All(Enumerable.Range(0, 4), static seat => Assert.NotNull(ProfileLoader.instance!.GetProfilePicByIndex(seat)));
    }

    [Theory]
    [InlineData("alone"), InlineData("500"), InlineData("late"), InlineData("unknown")]
    public void Without_a_match_the_player_is_back_in_the_lobby(string habit)
    {
        match = habit == "alone" ? Match(0) : habit;
        SignIn();
        if (habit == "late") OnlineSettings.Current.RequestSeconds = 0.5;
        if (habit == "unknown") TrovServerManager.PlayerManager.Forget();   // as when the last question for the player has failed
        Open("Spades");
        ComeBack();
        Assert.Null(ServerManager.Instance!.MatchInfo);
        Assert.True(IsSaid("Poor connection"));
    }

    [Fact]
    public void Playing_again_draws_another_match_as_long_as_there_are_coins()
    {
        coins = 150;
        SignIn();
        Open("Call Break");
        Until(() => IsIn("callbreak_game_scene"));
        match = Match(3).Replace("Foe", "Rival").Replace("m1", "m2");
        Lose(120);
        Hub.RestartCurrentGameLevel();
        Until(() => IsIn("callbreak_game_scene") && Names[1] == "Rival 1");
        Lose(20);
        Hub.RestartCurrentGameLevel();
        ComeBack();
        Assert.Equal(["m1", "m2"], server.Asked.Where(static one => one.Path == WebRequestData.GameOverApi)
            .Select(static one => Json.Read<TrovServer.Game.GameOverRequest>(one.Body)!.matchId));

        void Lose(int left)
        {
            coins = left;
            ZoloKit.Analytics.SystemAnalyticsHandler.OnGameComplete(-1, ZoloKit.Analytics.AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
            Until(() => ServerManager.Instance!.CurrentCoin == left);
        }
    }

    [Fact]
    public void A_lost_connection_offers_the_lobby_or_a_game_without_a_match_and_its_return_goes_on()
    {
        SignIn();
        var panel = world.Persistent.Root.GetBelow<PoorConnectionMenuUI>()!;
        Open("Spades");
        SetNetwork(false);   // the lobby hears it too, and has gone when the draw begins
        Until(() => IsIn("spades_game_scene"));
        Assert.DoesNotContain("Foe 1", Names);

        SetNetwork(true);
        Hub.CloseGame();
        Until(() => IsIn("coin_lobby_scene") && ServerManager.IsPlayerReady);
        match = "late";
        Open("Spades");
        Until(() => Find<MatchMakingMenu>() is { Active: true });
        SetNetwork(false);
        panel.m_TryAgainButton.Click();
        Until(() => IsIn("spades_game_scene"));
        world.Step(10);
        Assert.DoesNotContain("Foe 1", Names);
        Assert.Equal("spades_game_scene", Shown);
        Assert.DoesNotContain(world.Persistent.Root.GetAllBelow<Button>(), button => button == panel.m_OfflineButton && button.IsActive);

        SetNetwork(true);
        match = Match(3);
        Hub.CloseGame();
        Until(() => IsIn("coin_lobby_scene") && ServerManager.IsPlayerReady);
        Open("Spades");
        Until(() => IsIn("spades_game_scene"));
        Assert.Contains("Foe 1", Names);
        SetNetwork(false);
        ComeBack();
    }

    /// <summary>Over the lobby they would offer what belongs to the lost match, and hold the lobby for ever.</summary>
    [Fact]
    public void Open_settings_go_with_a_match_that_is_lost_in_every_game_for_coins()
    {
        SignIn();
        foreach (var game in Games.ForCoins)
        {
            SetNetwork(true);
            Until(() => IsIn("coin_lobby_scene") && ServerManager.IsPlayerReady);
            Open(game.DisplayName);
            Until(() => !Hub.m_SceneLoader.IsSwapping && Scene is { } table && game.GameScenes.Any(way => way.ScenePath == table.Name));
            world.Step(1);
            Scene!.Root.GetAllBelow<Button>().First(static button => button is { IsActive: true, Name: "gear" or "Settings" }).Click();
            Assert.True(Scene.Suspended || ZoloKit.UI.SettingsPopup.Instance!.IsOpen, game.DisplayName);
            SetNetwork(false);
            ComeBack();
            world.Step(1);
            Assert.False(ZoloKit.UI.SettingsPopup.Instance!.IsOpen || Scene.Suspended, game.DisplayName);
        }
    }

    [Fact]
    public void A_result_reaches_the_server_once_and_the_saved_match_of_the_same_game_stays()
    {
        var usual = Games.All.First(static game => game.DisplayName == "Call Break");
        string save = Path.Combine(DataFolder.Path, "callbreak_sessionData.sav");
        Hub.OpenGame(usual);
        Until(() => IsIn("callbreak_game_scene"));
        Until(() => File.Exists(save));
        Hub.CloseGame();
        SignIn();
        byte[] saved = File.ReadAllBytes(save);
        Open("Call Break");
        Until(() => IsIn("callbreak_game_scene"));
        world.IsMinimised = true;
        world.Play(1);
        Assert.False(Scene!.Suspended);   // a match goes on
        world.Step(20);
        for (int i = 0; i < 2; i++) ZoloKit.Analytics.SystemAnalyticsHandler.OnGameComplete(1, ZoloKit.Analytics.AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
        Until(() => server.Asked.Any(static one => one.Path == WebRequestData.GameOverApi));
        Hub.CloseGame();
        Until(() => IsIn("coin_lobby_scene"));
        Assert.Equal("""{"matchId":"m1","position":1,"totalRound":1}""", server.Asked.Single(static one => one.Path == WebRequestData.GameOverApi).Body);
        Assert.Equal(saved, File.ReadAllBytes(save));
    }

    [Fact]
    public void Whoever_leaves_at_any_moment_stands_in_one_scene()
    {
        SignIn();
        var random = new Random(5);
        for (int round = 0; round < 200; round++)
        {
            Open(round % 2 == 0 ? "Sevens" : "Two-Three-Five");
            int frames = random.Next(1, 300);
            for (int i = 0; i < frames; i++) world.Step(0.02);
            // On a busy machine the game may not be open yet: from a lobby this way leads to the main one.
            if (round % 4 == 0 && Hub.CurrentGame is not null) Hub.GoToLobby(null);
            else if (Find<MatchMakingMenu>() is { } draw) draw.BackButton.Click();
            else Hub.CloseGame();
            Until(() => IsIn("coin_lobby_scene"));
            Assert.Null(ServerManager.Instance!.MatchInfo);
        }
        lock (errors) Assert.Empty(errors);
    }

    [Fact]
    public void Whoever_closed_the_login_is_asked_again_for_free_coins_and_a_game_chosen_at_once_has_its_match()
    {
        ZoloLobbyV2.LobbyController.Instance!.OnMenuButtonClicked(ZoloLobbyV2.MenuButtonType.MULTIPLAYER);
        var login = UiManager.Instance!.m_LoginMenuUI;
        Until(() => IsIn("coin_lobby_scene") && login.IsOpen);
        login.m_BackButton.Click();
        world.Step(1);
        Assert.False(login.IsOpen);
        Scene!.Root.GetAllBelow<Button>().Single(static button => button.Name == "Free Coin").Click();
        Assert.True(login.IsOpen);
        login.m_GuestPlayButton.Click();
        Open("Spades");
        Until(() => IsIn("spades_game_scene"));
        Assert.Contains("Foe 1", Names);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Free_coins_are_shown_only_when_the_server_has_granted_them_and_closing_the_window_keeps_them(bool collects)
    {
        SignIn();
        var film = Scene!.Root.GetAllBelow<Button>().Single(static button => button.Name == "Free Coin");
        string reward = "500";
        server.Answer = path => path == WebRequestData.RewardApi ? reward : $$$"""{"data":{"player":{{{Me}}}}}""";
        Earn();
        Until(() => IsSaid("Sorry !! No Coin"));
        Assert.False(Find<CoinRewardMenu>()!.Node.IsActive);
        world.Step(3);
        (reward, coins) = ("cut", 1300);   // given, but the answer is lost
        Earn();
        Until(static () => ServerManager.Instance!.CurrentCoin == 1300);
        world.Step(3);
        reward = """{"data":{"rewardAmount":200}}""";
        Earn();
        Until(() => Find<CoinRewardMenu>()!.Node.IsActive);
        coins += 200;
        (collects ? Find<CoinRewardMenu>()!.CollectButton : Find<CoinRewardMenu>()!.BackButton).Click();
        Until(static () => ServerManager.Instance!.CurrentCoin == 1500);
        Assert.False(IsSaid("Sorry !! No Coin"));

        void Earn()
        {
            int before = Asked();
            film.Click();
            Until(() => Asked() > before);   // the film ends by itself
            int Asked() => server.Asked.Count(static one => one.Path == WebRequestData.RewardApi);
        }
    }
}
