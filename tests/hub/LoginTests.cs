namespace Zolo.Tests;

using IdentityAndSocial;
using Zolo.Engine;
using ZoloKit.Utility;

public class LoginTests
{
    /// <summary>The social network and the profile service in one. It answers on the next frame, and fails where the test says.</summary>
    sealed class FakeServices : ISocialLogin, IProfileService
    {
        public readonly List<string> Calls = [];
        public string Fails = "", Configured = "true", PersonName = "Asha", Answer = """{"GameName":"chess","WinCount":5}""";
        public string Startup =
            """{"DisplayName":"Asha","GameStats":[{"GameName":"chess","WinCount":4}],"GamePool":[{"GameName":"chess","GameId":"1","LeaderBoardNames":["week"]}]}""";
        public bool IsNew;
        /// <summary>While it is there, answers wait in it.</summary>
        public Queue<Action>? Held;

        public bool IsInitialised => true;
        public string? AccessToken { get; set; }

        void Do(string call, Action<string?> answer)
        {
            Calls.Add(call);
            Action reply = () => answer(Fails == call.Split(' ')[0] ? "refused" : null);
            if (Held is null) World.Current.Post(reply);
            else Held.Enqueue(reply);
        }

        public void Initialise(Action? done) { }
        public void ActivateApp() { }
        public void LogIn(IReadOnlyList<string> permissions, Action<string?> answer) => Do("ask " + string.Join('+', permissions), error =>
        {
            if (error is null) AccessToken = "token";
            answer(error);
        });
        public void AskForPerson(Action<SocialPerson?, string?> answer) =>
            Do("person", error => answer(error is null ? new("1", PersonName, "face") : null, error));
        public void LogOut() => AccessToken = null;

        public void LogIn(string accessToken, bool createAccount, Action<ProfileLogin?, string?> answer) =>
            Do($"login {accessToken}", error => answer(error is null ? new("P1", "ticket", this, IsNew) : null, error));
        public void GetUserData(object? context, string key, Action<string?, string?> answer) =>
            Do("read " + key, error => answer(error is null ? Configured : null, error));
        public void SetDisplayName(object? context, string name, Action<string?> answer) => Do("name " + name, answer);
        public void SetAvatarUrl(object? context, string url, Action<string?> answer) => Do("avatar " + url, answer);
        public void Execute(object? context, string function, object? parameter, Action<string?, string?> answer) =>
            Do(function, error => answer(error is not null ? null : function == "playerLogin" ? Startup : Answer, error));
        public void GetLeaderBoard(object? context, LeaderBoardQuery query, Action<LeaderBoardResult?, string?> answer) =>
            Do($"{query.StatisticName} {query.Rows}", error => answer(new([], null), error));
    }

    readonly FakeServices services = new();
    readonly DummyHub hub;
    readonly List<AuthenticationErrorType> ends = [];

    public LoginTests()
    {
        hub = new DummyHub(social: services, profiles: services);
        hub.Settle();
        AuthenticationManager.Instance!.OnAuthenticationFinish += (_, e) => ends.Add(e.Error);
    }

    static PlayerProfile Profile => PlayerProfile.instance!;

    void LogIn()
    {
        services.Calls.Clear();
        AuthenticationManager.Instance!.OnAuthenticationRequested();
        AuthenticationManager.Instance.OnAuthenticationRequested();   // a second tap
        hub.World.Play(0.5);
    }

    [Fact]
    public void A_known_player_is_logged_in_and_a_new_one_signed_up_first()
    {
        LogIn();
        Assert.Equal(["ask public_profile+email", "login token", "read Configured", "playerLogin"], services.Calls.Take(4));
        Assert.Equal((true, "Asha", "P1"), (Profile.IsProfileReady, Profile.DisplayName, Profile.PlayfabId));

        services.PersonName = new string('x', 30);
        services.Configured = "True";   // only "true" counts
        LogIn();
        Assert.Equal(["login token", "read Configured", "person", "name " + new string('x', 24), "avatar face", "playerLogin"], services.Calls.Take(6));

        services.PersonName = new string('x', 23) + "😀";   // not cut in two
        services.IsNew = true;
        LogIn();
        Assert.Equal(["login token", "person", "name " + new string('x', 23)], services.Calls.Take(3));
        Assert.Equal([default, default, default], ends);
        Assert.Equal(["PREREQUISITE", "IN_LOBBY in Main"], hub.Steps);   // the lobby has not been opened again
    }

    [Theory]
    [InlineData("ask", AuthenticationErrorType.FB_LOGIN_FAILED, "Could not log in to facebook!")]
    [InlineData("login", AuthenticationErrorType.PLAYFAB_LOGIN_FAILED, "Could not log in to game server!")]
    [InlineData("person", AuthenticationErrorType.GRAPH_API_ERROR, "Could not log in to facebook!")]
    [InlineData("read", AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR, "Could not log in to game server!")]
    [InlineData("avatar", AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR, "Could not log in to game server!")]
    [InlineData("playerLogin", AuthenticationErrorType.PLAYFAB_CONFIGURATION_ERROR, "Could not log in to game server!")]
    public void A_failure_anywhere_leaves_a_guest_who_is_told_and_may_try_again(string fails, AuthenticationErrorType error, string message)
    {
        services.Configured = "";
        services.Fails = fails;
        LogIn();
        Assert.Equal([error], ends);
        Assert.False(Profile.IsProfileReady);
        Assert.Equal(message, ToastNotification.Instance!.Node.GetAllBelow<Label>().Single().Text);
        services.Fails = "";
        LogIn();
        Assert.True(Profile.IsProfileReady);
    }

    [Fact]
    public void A_login_that_is_never_answered_stands_in_nobodys_way()
    {
        services.Held = new();
        LogIn();
        hub.World.Play(1);
        var late = services.Held.Single();
        services.Held = null;
        LogIn();
        services.Calls.Clear();
        late();
        hub.World.Play(0.5);
        Assert.Empty(services.Calls);
        Assert.Equal([AuthenticationErrorType.NONE], ends);
    }

    [Fact]
    public void Whoever_goes_on_as_a_guest_hears_no_more_of_a_failed_login()
    {
        services.Fails = "login";
        AuthenticationManager.Instance!.OnAuthenticationRequested();
        AuthenticationManager.Instance.OnGuestModeRequested();
        hub.World.Play(0.5);
        Assert.Equal([AuthenticationErrorType.PLAYFAB_LOGIN_FAILED], ends);
        Assert.DoesNotContain(ToastNotification.Instance!.Node.GetAllBelow<Label>(), static label => label.Text.Contains("log in"));
    }

    [Fact]
    public void Another_player_without_figures_takes_over_none_of_the_last_ones()
    {
        LogIn();
        services.Startup =
            """{"DisplayName":"Ben","AvatarUrl":null,"GameStats":null,"GamePool":[null,{"GameName":"chess","GameId":"1","LeaderBoardNames":null}]}""";
        LogIn();
        Assert.Equal(("Ben", 0, 1), (Profile.DisplayName, Profile.AllGameStats.Count, Profile.GameConfigPool.Count));
        Assert.Equal([default, default], ends);
        Profile.GetLeaderBoard("1", "week", LeaderboardType.GLOBAL, Assert.Null);
    }

    [Fact]
    public void Results_and_leaderboards_are_those_of_the_games_in_the_pool()
    {
        var heard = new List<string>();
        void Result(string game) => Profile.UpdateGameResult(game, GameResultStatus.WIN, done => heard.Add(game + done));
        void Board(string game, string board, LeaderboardType type) =>
            Profile.GetLeaderBoard(game, board, type, found => heard.Add(board + (found is not null)));

        Result("1");   // still a guest
        LogIn();
        services.Calls.Clear();
        Result("2");
        Board("1", "month", LeaderboardType.GLOBAL);
        Assert.Equal(["1False", "2False", "monthFalse"], heard);
        Assert.Empty(services.Calls);

        Board("1", "week", LeaderboardType.HALL_OF_FAME);
        Board("1", "week", LeaderboardType.GLOBAL);
        Board("1", "week", LeaderboardType.FRIEND);
        Result("1");
        hub.World.Play(0.1);
        Assert.Equal(["chess_week 10", "chess_week 20", "week 20", "UpdateGameResult"], services.Calls);
        Assert.Equal(5, Profile.AllGameStats.Single().WinCount);
        services.Answer = "<html>";
        Result("1");
        hub.World.Play(0.1);
        Assert.Equal(["weekTrue", "weekTrue", "weekTrue", "1True", "1False"], heard.Skip(3));

        Profile.SignOut();
        Assert.Equal((false, "Asha"), (Profile.IsProfileReady, Profile.DisplayName));
    }

    [Fact]
    public void A_picture_is_shown_and_a_refused_address_is_renewed()
    {
        Func<string, byte[]> fetch = static _ => throw new HttpRequestException("no network");
        var profile = hub.World.Persistent.Root.Add(new Node()).Attach(new PlayerProfile(services, services) { Fetch = url => fetch(url) });
        var heard = new List<Picture?>();
        void Get()
        {
            services.Calls.Clear();
            profile.GetSpriteFromUrl("https://faces/1", heard.Add);
            hub.World.Play(0.2);
        }
        Get();
        Assert.Equal([null], heard);
        fetch = static _ => [1, 2, 3];
        Get();
        Assert.Equal([null, null], heard);
        fetch = static _ => throw new HttpRequestException("gone", null, System.Net.HttpStatusCode.NotFound);
        Get();
        Assert.Equal(2, heard.Count);
        Assert.Equal(["person", "avatar face"], services.Calls);
        // The middle of each, for a round frame, and no more of a large one than is ever seen.
        foreach (var (width, height, side) in new[] { (8, 6, 6), (700, 900, 512) })
        {
            using var face = new SkiaSharp.SKBitmap(width, height);
            fetch = _ => face.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray();
            Get();
            Assert.Equal(new(side, side), heard[^1]!.Size);
        }
    }
}
