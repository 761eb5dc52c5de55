namespace Zolo.Tests;

using TrovServer;
using TrovServer.Authentication;
using TrovServer.Game;
using TrovServer.Leaderboard;
using TrovServer.Other;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

public sealed class BackendTests : BackendTable
{
    const string secret = "s3cret-token";
    static readonly string signedIn =
        """{"status":true,"message":"Welcome SECRET","data":{"token":"SECRET","player":{"userId":"7","name":"Asha","level":4,"currentCoin":900}}}""".Replace("SECRET", secret);

    public BackendTests() => server.Answer = static path =>
        path == WebRequestData.AuthenticationApi ? signedIn : path.Contains("player-info") ? """{"data":{"player":{"userId":"7"}}}""" : "{}";

    [Fact]
    public void Every_request_is_what_the_backend_expects()
    {
        Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo);
        SignIn();
        Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo);
        Wait<Player>(static answer => TrovServerManager.PlayerManager.GetOtherPlayerInfo("u1&x", answer));
        Wait<LeaderboardData>(static answer => TrovServerManager.LeaderboardManager.GetLeaderboard("7", answer));
        Wait<MatchInfo>(static answer => TrovServerManager.GameDataManager.GameStart(7, 3, "First", answer));
        Wait<GameOverData>(static answer => TrovServerManager.GameDataManager.GameOver("m1", 2, 1, answer));
        Wait<RewardAmountData>(TrovServerManager.GetReward);

        string device = Preferences.GetText("TRSM_DeviceId", "");
        Assert.Equal(32, device.Length);
        Assert.Equal(
        [
            "GET /api/player-info not found ",
            $$"""POST /api/player-authentic  {"name":"","fbId":"","duId":"{{device}}","email":"","firebaseToken":"not found","pictureUrl":"","friends":[]}""",
            $"GET /api/player-info {secret} ",
            $"GET /api/other-player-info?userId=u1%26x {secret} ",
            $"GET /api/leaderboard?gameId=7 {secret} ",
            $$"""POST /api/game-start {{secret}} {"gameId":7,"totalPlayer":3,"gameMode":"First"}""",
            $$"""POST /api/game-over {{secret}} {"matchId":"m1","position":2,"totalRound":1}""",
            $$"""POST /api/verify-reward-ads {{secret}} {"type":"Free Coin"}""",
        ], server.Asked.Select(static one => $"{one.Method} {one.Path} {one.Token} {one.Body}"));
        Assert.All(server.Asked, static one => Assert.Equal(("application/json", "application/json"), (one.Kind, one.Accepts)));
        lock (log) Assert.DoesNotContain(log, line => line.Contains(secret) || line.Contains(device));
    }

    [Theory]
    [InlineData("404"), InlineData("500"), InlineData("302"), InlineData("late"), InlineData("endless"), InlineData("cut"), InlineData("huge")]
    [InlineData("<html>"), InlineData("null"), InlineData("[1]"), InlineData(""), InlineData("gone")]
    public void A_reply_that_is_none_answers_with_nothing(string habit)
    {
        server.Answer = _ => habit;
        if (habit is "late" or "endless") OnlineSettings.Current.RequestSeconds = 0.5;
        if (habit == "gone") server.Dispose();
        SignIn();
        Assert.Equal(["FAILED"], updates);
        Assert.Null(Wait<MatchInfo>(static answer => TrovServerManager.GameStart(1, 1, "First", answer)));
        bool failed = false;
        TrovServerManager.OnLeaderboardFailed += () => failed = true;
        TrovServerManager.ShowLeaderboard("1", false);
        Until(() => failed);
        Assert.DoesNotContain(server.Asked, static one => one.Path == "/elsewhere");
    }

    [Theory]
    [InlineData("""{"data":{"player":{"userId":"7","name":"\ud800","level":"9","friends":null,"inventory":3}}}""", "", 0, 0)]
    [InlineData("""{"data":{"player":{"userId":"7","name":"Dev","level":1e99,"currentCoin":-5,"mostPlayedGames":["1",null,2],"inventory":{"avatars":null}}}}""", "Dev", 0, -5)]
    public void What_is_missing_or_of_the_wrong_kind_counts_as_empty(string reply, string name, int level, int coins)
    {
        server.Answer = _ => reply;
        var player = Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo)!;
        Assert.Equal((name, level, coins), (player.name, player.level, player.currentCoin));
        Assert.Empty(player.friends);
        Assert.Empty(player.inventory.avatars.unlocked);
        Assert.DoesNotContain(null, player.mostPlayedGames);
    }

    [Theory]
    [InlineData("""{"data":null}"""), InlineData("""{"data":{"token":"t","player":[]}}""")]
    [InlineData("""{"data":{"token":"t","player":{"userId":"","name":"Dev","currentCoin":500}}}""")]
    public void Without_an_id_it_is_no_player(string reply)
    {
        server.Answer = _ => reply;
        Assert.Null(Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo));
        SignIn();
        Assert.Equal(["FAILED"], updates);
        Assert.Equal((false, "not found"), (TrovServerManager.IsAuthorized, WebRequestData.AuthorizationToken));
    }

    [Fact]
    public void A_guest_signs_in_and_out_and_stays_out_when_the_network_returns()
    {
        SignIn();
        Assert.Equal(("Asha", 900), (TrovServerManager.PlayerManager.PlayerInfo!.name, ServerManager.Instance!.CurrentCoin));
        TrovServerManager.PlayerInfoUpdate();   // its answer comes too late
        TrovServerManager.LogOutPlayer();
        TrovServerManager.InternetAvailable(false);
        TrovServerManager.InternetAvailable(true);
        Until(() => server.Asked.Length == 2);
        bool answered = false;
        TrovServerManager.StartAuthentication(true, player => answered = player is null);
        TrovServerManager.LogOutPlayer();
        Until(() => answered);
        Assert.Equal(["INITIAL Asha", "NONE", "OFFLINE", "NONE", "NONE"], updates);
        Assert.Null(TrovServerManager.PlayerManager.PlayerInfo);
        Assert.Equal((false, "not found", AuthType.NONE), (TrovServerManager.IsAuthorized, WebRequestData.AuthorizationToken, TrovServerManager.lastAuthType));
    }

    [Theory]
    [InlineData("first 300, second 500", 500), InlineData("second 500, first 300", 500), InlineData("second 500, first 404", 500)]
    [InlineData("first 404, second 500", 500), InlineData("second 404, first 300", 300), InlineData("first 300, second 404", null)]
    public void The_youngest_answer_counts_in_whatever_order_they_come(string answers, int? coins)
    {
        SignIn();
        var held = new Dictionary<string, TaskCompletionSource<string>> { ["first"] = new(), ["second"] = new() };
        var next = new Queue<string>(held.Keys);
        server.Answer = path => path == WebRequestData.PlayerInfoApi ? held[next.Dequeue()].Task.Result : "{}";
        for (int left = 1; left >= 0; left--)
        {
            TrovServerManager.PlayerInfoUpdate();
            Until(() => next.Count == left);
        }
        foreach (string answer in answers.Split(", "))
        {
            string[] words = answer.Split(' ');
            held[words[0]].SetResult(words[1] == "404" ? "404" :
                """{"data":{"player":{"userId":"7","name":"COINS","currentCoin":COINS}}}""".Replace("COINS", words[1]));
            for (int i = 0; i < 5; i++) Wait<RewardAmountData>(TrovServerManager.GetReward);   // time for it to come
        }
        Until(() => TrovServerManager.PlayerManager.PlayerInfo?.currentCoin == coins);
        Assert.Equal($"UPDATE {coins}".Trim(), updates[^1]);   // what the lobby shows
    }

    [Fact]
    public void Packed_answers_are_read()
    {
        server.Packs = true;
        SignIn();
        Assert.Equal("Asha", TrovServerManager.PlayerManager.PlayerInfo?.name);
    }

    [Fact]
    public void The_coins_for_a_film_come_though_the_network_is_away_when_it_ends_and_only_once()
    {
        SignIn();
        server.Answer = static _ => """{"data":{"rewardAmount":200}}""";
        server.IsAway = true;
        RewardAmountData? reward = null;
        TrovServerManager.GetReward(given => reward = given);
        for (int i = 0; i < 100; i++, Thread.Sleep(5)) hub.World.Step(0.005);
        server.IsAway = false;
        Until(() => reward is not null);
        Assert.Equal((200, 2), (reward!.rewardAmount, server.Asked.Length));
    }

    [Fact]
    public void Whoever_asks_a_busy_server_for_the_player_asks_again()
    {
        SignIn();
        int asked = 0;
        server.Answer = _ => asked++ == 0 ? "502" : """{"data":{"player":{"userId":"7","name":"Asha"}}}""";
        Assert.Equal("Asha", Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo)?.name);
    }

    [Fact]
    public void A_result_is_sent_once_with_its_match_and_a_match_that_was_left_is_lost()
    {
        server.Answer = static path => path == WebRequestData.GameStartApi ? """{"data":{"matchInfo":{"matchId":"m7","players":[{"name":"Foe"}]}}}""" : "{}";
        var games = ServerManager.Instance!;
        hub.Manager.OpenGame(hub.Plain);
        hub.Settle();
        Assert.Equal("Foe", Wait<MatchInfo>(answer => games.GameStart(1, "First", answer))!.players[^1].name);
        string[] Told() => [.. server.Asked.Where(static one => one.Path == WebRequestData.GameOverApi).Select(static one => one.Body)];
        games.GameOver(1, 1, null);
        games.GameOver(2, 1, null);
        Until(() => Told().Length > 0);   // requests may overtake each other
        Wait<MatchInfo>(answer => games.GameStart(1, "First", answer));
        hub.Manager.CloseGame();
        hub.Settle();
        hub.Manager.OpenGame(hub.WithMenu);
        hub.Settle();
        games.GameOver(3, 1, null);
        Until(() => Told().Length > 1);
        Wait<Player>(TrovServerManager.PlayerManager.GetPlayerInfo);   // time for one more, which mustn't come
        Assert.Equal(["""{"matchId":"m7","position":1,"totalRound":1}""", """{"matchId":"m7","position":-1,"totalRound":1}"""], Told());
    }

    [Fact]
    public void Without_an_address_there_is_no_backend()
    {
        _ = new DummyHub();
        Assert.Null(OnlineServices.Current.Backend);
    }
}
