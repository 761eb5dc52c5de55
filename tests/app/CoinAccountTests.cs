namespace Zolo.Tests;

using TrovServer;
using TrovServer.UI;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

/// <summary>What leaves the purse and what comes back, each once, whatever becomes of a match.</summary>
public sealed class CoinAccountTests : CoinVisit
{
    readonly CoinBank bank = new();

    public CoinAccountTests() => server.AnswerTo = bank.Answer;

    void Play(string game)
    {
        Open(game);
        Until(() => Shown.EndsWith("_game_scene") && !Hub.m_SceneLoader.IsSwapping);
    }

    static void Win() => SystemAnalyticsHandler.OnGameComplete(1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);

    /// <summary>Back in the lobby, with what the bank says in sight.</summary>
    void Leave()
    {
        Hub.CloseGame();
        Until(() => IsIn("coin_lobby_scene"));
    }

    int Told => server.Asked.Count(static one => one.Path == WebRequestData.GameOverApi);

    [Theory]
    [InlineData("left"), InlineData("restarted"), InlineData("dropped"), InlineData("left during the draw"), InlineData("cut off"), InlineData("closed")]
    public void A_match_that_is_given_up_is_lost_once_and_the_next_one_is_paid_anew(string story)
    {
        SignIn();
        Open("Indian Rummy");
        if (story == "left during the draw")
        {
            Until(() => bank.Book.Length > 0);
            Find<MatchMakingAnimation.MatchMakingMenu>()!.BackButton.Click();
            ComeBack();
        }
        else Until(() => IsIn("indianrummy_game_scene"));
        var table = Scene;
        switch (story)
        {
            case "left":
                Leave();
                break;
            case "restarted":
                Hub.RestartCurrentGameLevel();
                break;
            case "dropped":
                table!.Root.GetAllBelow<Button>().Single(static button => button.Name == "Drop").Click();
                world.Step(0.5);   // a question is read first
                ConfirmationPanel.instance!.Node.GetAllBelow<Zolo.Look.PushButton>().Single(static button => button.Text == "Yes").Click();
                break;
            case "cut off":
                bank.Trouble = "503";   // nothing gets through
                SetNetwork(false);
                ComeBack();
                Until(() => Told == 1);
                Assert.Equal(["m1 -100"], bank.Book);
                bank.Trouble = null;
                SetNetwork(true);
                break;
            case "closed":
                Start();
                SignIn();
                break;
        }
        Until(() => bank.Book.Length > 1);
        if (story is not ("restarted" or "dropped")) Play("Indian Rummy");
        Until(() => bank.Book.Length == 3 && IsIn("indianrummy_game_scene") && Scene != table);
        Win();
        Until(() => ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 200);
        Leave();
        Until(static () => ServerManager.IsPlayerReady);
        Assert.Equal(["m1 -100", "m1 0", "m2 -100", "m2 +400"], bank.Book);
        Assert.Equal(story == "cut off" ? 3 : 2, Told);
    }

    [Fact]
    public void A_match_that_was_paid_for_is_played_though_it_takes_long_to_be_drawn()
    {
        SignIn();
        OnlineSettings.Current.RequestSeconds = 2;
        server.AnswerTo = asked =>
        {
            string answer = bank.Answer(asked);
            if (asked.Path == WebRequestData.GameStartApi) Thread.Sleep(3000);
            return answer;
        };
        Play("Hearts");
        Assert.Equal(("m1", "m1 -100"), (ServerManager.Instance!.MatchInfo?.matchId, Assert.Single(bank.Book)));
    }

    [Theory]
    [InlineData("503"), InlineData("404"), InlineData("cut"), InlineData("late"), InlineData("<html>")]
    [InlineData("""{"status":false,"code":500}"""), InlineData("""{"data":{"player":{"userId":"somebody else"}}}""")]
    public void A_prize_that_got_no_answer_comes_at_the_next_chance_and_is_then_told_no_more(string trouble)
    {
        SignIn();
        bank.Trouble = trouble;
        for (int i = 1; i <= 2; i++)   // two results wait
        {
            Play("Call Break");
            if (trouble == "late") OnlineSettings.Current.RequestSeconds = 0.5;
            Win();
            OnlineSettings.Current.RequestSeconds = 30;
            Until(() => Told >= i);
            Leave();
        }
        bank.Trouble = null;
        Play("Spades");
        Until(() => bank.Book.Length == 5);
        Assert.Equal(["m1 +400", "m1 -100", "m2 +400", "m2 -100", "m3 -100"], bank.Book.Order());
        Leave();
        Until(() => bank.Book.Length == 6 && ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 500);
        int told = Told;
        Play("Spades");
        Win();
        Until(() => ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 800);
        Assert.Equal((8, told + 1), (bank.Book.Length, Told));
    }

    [Fact]
    public void Whoever_has_won_may_leave_before_the_last_score_board_is_closed()
    {
        SignIn();
        Play("Call Break");
        var match = Find<FENNIK_KIT.GameController>()!;
        while (match.mGameData.AllGameData.Count < CallBreak.CallBreakGameController.MAX_GAME_COUNT - 1) match.mGameData.AllGameData.Add(new());
        match.m_Game.SaveGame();   // the last deal is counted, and nobody has more than the player
        Leave();
        Until(() => ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 300);
        Assert.Equal((1, "m1 +400"), (Told, bank.Book[^1]));
    }

    [Theory]
    [InlineData(200, true), InlineData(199, false)]
    public void A_restart_is_offered_to_who_can_pay_for_it(int purse, bool isOffered)
    {
        bank.Fill("guest", purse);
        SignIn();
        Play("Call Break");
        var end = new EndPanel();
        Scene!.Root.Add(end);
        SettingsPopup.Instance!.Show(SettingsGroupID.GAME_NO_RULE);
        Assert.Equal(isOffered, SettingsPopup.Instance.RestartButton.Active);
        end.Show(Ending.Lost);
        Assert.Equal(isOffered, end.Main.Enabled);
        SystemAnalyticsHandler.OnGameComplete(-1, AnalyticsEventsExtras.GameModes.GMODE_1P, -1);
        Until(() => ServerManager.Instance!.CurrentCoin == purse - 100);
        SettingsPopup.Instance.Show(SettingsGroupID.GAME_NO_RULE);
        Assert.Equal(isOffered, SettingsPopup.Instance.RestartButton.Active);
    }

    [Fact]
    public void A_prize_outlives_the_program_and_waits_for_its_own_player()
    {
        SignIn();
        Play("Hearts");
        bank.Trouble = "503";
        Win();
        Until(() => Told == 1);
        Start();
        string kept = File.ReadAllText(DataFolder.PathOf("match_results.json"));
        Assert.Contains("m1", kept);
        Assert.DoesNotContain("secret", kept);
        Assert.DoesNotContain(Preferences.GetText("TRSM_DeviceId", "none"), kept);

        bank.Trouble = null;
        SignIn(isGuest: false);
        Play("Hearts");
        Leave();
        Until(() => bank.Book.Length == 3);
        Assert.Equal(["m1 -100", "m2 -100", "m2 0"], bank.Book);
        TrovServerManager.LogOutPlayer();
        LogIn();
        Until(() => bank.Book.Length == 4 && ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 300);
        Assert.Equal(("m1 +400", CoinBank.Purse - 100), (bank.Book[^1], bank.PurseOf("person")));
    }

    [Fact]
    public void A_result_that_will_never_be_taken_is_not_told_for_ever()
    {
        SignIn();
        Play("Hearts");
        bank.Trouble = "400";
        Win();
        Until(() => Told == 1);
        Leave();
        Play("Hearts");
        bank.Trouble = "404";
        Win();
        for (int i = 0; i < 8; i++)
        {
            bool isSettled = false;
            TrovServerManager.SettleMatches(() => isSettled = true);
            Until(() => isSettled);
        }
        Assert.Equal(1 + 5, Told);
    }

    [Fact]
    public void Whoever_opens_a_game_before_the_lobby_has_its_answer_keeps_seat_and_coins()
    {
        SignIn();
        Play("Hearts");
        using var opened = new ManualResetEventSlim();
        server.AnswerTo = asked =>
        {
            if (asked.Path != WebRequestData.PlayerInfoApi) return bank.Answer(asked);
            opened.Wait();
            return "503";
        };
        Leave();
        Until(() => server.Asked[^1].Path == WebRequestData.PlayerInfoApi);
        Open("Hearts");
        opened.Set();
        Until(() => IsIn("hearts_game_scene"));
        Assert.Equal("guest", ServerManager.Instance!.MatchInfo?.players[0].name);
    }

    [Fact]
    public void A_prize_stays_in_sight_when_an_answer_comes_that_is_older()
    {
        SignIn();
        Play("Hearts");
        using var isWon = new ManualResetEventSlim();
        int asked = 0;
        server.AnswerTo = question =>
        {
            string answer = bank.Answer(question);
            if (question.Path == WebRequestData.PlayerInfoApi && Interlocked.Increment(ref asked) == 1) isWon.Wait();
            return answer;
        };
        TrovServerManager.PlayerInfoUpdate();
        Until(() => asked == 1);
        Win();
        Until(static () => ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 300);
        isWon.Set();
        for (int i = 0; i < 100; i++, Thread.Sleep(5)) world.Step(0.02);
        Assert.Equal(CoinBank.Purse + 300, ServerManager.Instance!.CurrentCoin);
    }

    [Fact]
    public void Whom_the_backend_no_longer_knows_can_log_in_again()
    {
        SignIn();
        Play("Sevens");
        bank.IsForgetful = true;
        Win();
        Leave();
        Until(static () => UiManager.Instance!.m_LoginMenuUI.IsOpen);
        Assert.False(ServerManager.IsPlayerReady);
        LogIn();
        Until(static () => ServerManager.Instance!.CurrentCoin == CoinBank.Purse + 300);
        Assert.Equal(["m1 -100", "m1 +400"], bank.Book);
    }
}
