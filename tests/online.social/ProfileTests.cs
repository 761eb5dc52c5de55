namespace Zolo.Tests;

using System.Diagnostics;
using IdentityAndSocial;
using NewProfileMenu;
using Zolo.App;
using Zolo.Engine;
using Zolo.Look;
using Zolo.Online;
using Zolo.Showcase;
using ZoloKit.GameManagementSystem;
using ZoloKit.Utility;

/// <summary>The player's pages as a player finds them: in the lobby, by tapping, against made-up services.</summary>
public sealed class ProfileTests : IDisposable
{
    readonly TestFolder folder = new();
    readonly MadeUpServices services = new() { Seconds = 0.1 };
    readonly World world = new(2);

    public ProfileTests()
    {
        Log.Echo = false;
        Composition.Compose(world, release: new Release(), social: services, profiles: services);
        world.Play(3);
    }

    public void Dispose() => folder.Dispose();

    static ProfileMenuModel Model(World world) => world.FindOne<ProfileMenuModel>()!;
    MenuState Page => Model(world).menuState;
    static string Toast => ToastNotification.Instance!.Node.GetAllBelow<Label>().Single().Text;

    void Tap(string name, double wait = 0.7)
    {
        var button = world.Scenes.SelectMany(static scene => scene.Root.GetAllBelow<Button>())
            .Last(button => button.IsActive && (button.Name == name || button is PushButton push && push.Text == name));
        var at = button.CanvasCentre;
        world.Input.Down(0, at.X, at.Y);
        world.Step(World.FrameTime);
        world.Input.Up(0, at.X, at.Y);
        world.Play(wait);
    }

    void LogIn()
    {
        Tap("Profile");
        Tap("Log in", 1.5);
    }

    string[] Read(Node node) =>
        [.. node.GetAllBelow<Label>().Where(static label => label.IsActive && label.Text.Length > 0).Select(static label => label.Text)];

    [Fact]
    public void From_login_to_the_leaderboard_and_back_to_the_games()
    {
        LogIn();
        Assert.Equal(MenuState.playerProfile, Page);
        Assert.Equal(["Riya Sen", "India"], Read(Model(world).GetProfileInfoView()));
        var tiles = Model(world).playerProfileMenu.GetAllBelow<ProfileGameInfoView>().ToArray();
        // Carrom was never played.
        Assert.Equal(["Call Break", "Ludo", "Chess", "Teen Patti", "Connect Four", "Hearts"], tiles.Select(static tile => tile.gameName));
        Assert.Equal(["Played", "52", "Won", "31", "Lost", "21"], Read(tiles[0]).Except(["Call Break"]));

        Model(world).GetProfileInfoView().Backend = new() { userId = "48213", level = 12, currentCoin = 1250 };
        Assert.Empty(((string[])["Riya Sen", "Player ID : 48213", "Level : 12", "1250"]).Except(Read(Model(world).GetProfileInfoView())));

        Tap("Chess");
        Assert.Equal(MenuState.game, Page);
        var read = Read(Model(world).gameMenu);
        Assert.Equal(["Chess", "Expires in  28 Dec 2026 00:00", "Played", "21", "Won", "9", "Lost", "8", "Drawn", "4"], read[..10]);
        Assert.Equal("Riya Sen", world.FindOne<BoardList>()!.GetAllBelow<BoardRow>().Single(static row => row.Entry.IsMine).Name);
        Assert.Equal("Load Leaderboard", Toast);

        Tap("Back", 0.1);
        Tap("Back");   // too early: the page still slides
        Assert.Equal(MenuState.playerProfile, Page);
        Tap("Ludo");   // has no board
        Assert.True(Model(world).leaderboardNotFoundImage.IsActive);
        world.Input.Press(Key.Escape);
        world.Play(0.7);
        Assert.Equal(MenuState.playerProfile, Page);

        Tap("Log Out");
        Tap("No");
        Assert.True(PlayerProfile.instance!.IsProfileReady);
        Tap("Log Out");
        Tap("Yes");
        Assert.Equal((MenuState.main, false, true), (Page, PlayerProfile.instance.IsProfileReady, Model(world).mainMenu.IsActive));
        Assert.Equal("Not Logged In !", Toast);
        LogIn();
        Assert.Equal(MenuState.playerProfile, Page);
        Tap("Chess");
        Tap("Play", 3);
        Assert.Equal("Chess", GameManager.Instance!.CurrentGame?.DisplayName);
    }

    [Theory]
    [InlineData(2200, 900)]
    [InlineData(1000, 1000)]
    public void In_a_window_of_any_shape_pages_and_games_stand_in_its_middle(int width, int height)
    {
        world.Screen.Resize(width, height);
        float middle = Model(world).mainMenu.CanvasCentre.X;
        var menu = world.FindOne<ProfileMenuController>()!;
        menu.ForwardButtonPass();
        world.Play(0.7);
        Assert.Equal(middle, Model(world).playerProfileMenu.CanvasCentre.X, 0.5f);
        menu.BackButtonPass();
        world.Play(0.7);
        Assert.Equal(middle, Model(world).mainMenu.CanvasCentre.X, 0.5f);
    }

    [Theory]
    [InlineData("social")]
    [InlineData("playerLogin")]
    public void After_a_failed_login_the_games_are_in_front_and_the_profile_can_be_asked_for_again(string fails)
    {
        services.Fails = fails;
        LogIn();
        Assert.Equal(MenuState.main, Page);
        services.Fails = "none";
        LogIn();
        Assert.Equal(MenuState.playerProfile, Page);
    }

    [Fact]
    public void Whoever_waits_for_a_login_can_play_and_is_told_when_it_takes_long()
    {
        services.IsSilent = true;
        LogIn();
        Assert.True(Model(world).fbLoadingMenu.IsActive && Model(world).mainMenu.IsActive);
        Assert.False(Model(world).badConnectionMenu.IsActive);
        world.Play(30);
        Assert.True(Model(world).badConnectionMenu.IsActive);
        Tap("Play as guest");
        Assert.Equal((MenuState.main, false), (Page, Model(world).fbLoadingMenu.IsActive));

        services.IsSilent = false;
        services.Seconds = 2;
        LogIn();
        Assert.Equal(MenuState.login, Page);
        world.Input.Press(Key.Escape);
        world.Play(10);   // the answer comes, and moves no page any more
        Assert.Equal((MenuState.main, true), (Page, PlayerProfile.instance!.IsProfileReady));
        Tap("Profile");
        Assert.Equal(MenuState.playerProfile, Page);
    }

    [Fact]
    public void A_login_that_nobody_wants_leaves_a_guest()
    {
        Tap("Profile", 2);
        Assert.Equal(MenuState.login, Page);
        world.Input.Press(Key.Escape);
        world.Play(0.5);
        Tap("Profile", 2);
        world.Input.Down(0, 360, 200);   // beside the question
        world.Step(0.02);
        world.Input.Up(0, 360, 200);
        world.Play(0.5);
        Assert.Equal((MenuState.main, false), (Page, AuthenticationManager.Instance!.m_InitialLoginPanel!.Node.IsActive));
    }

    [Fact]
    public void A_profile_without_games_says_so_and_unknown_games_are_left_out()
    {
        services.Startup =
            """{"DisplayName":"Ben","CountryCode":"Kuwait","GameStats":[{"GameName":"x","GameId":999,"WinCount":3},{"GameName":"chess","GameId":24}]}""";
        LogIn();
        Assert.Equal(["Ben", "Global"], Read(Model(world).GetProfileInfoView()));
        Assert.True(Model(world).gameDataNotAvailableImage.IsActive);
        Assert.Empty(Model(world).playerProfileMenu.GetAllBelow<ProfileGameInfoView>());
        Assert.Equal("Kuwait", ProfileInfoView.GetCountryName("kw"));
    }

    [Fact]
    public void A_slow_picture_never_lands_beside_another_name()
    {
        using var faces = new FaceServer();
        LeaderBoardRow[] first = [new(0, "Slow", 9, faces.Of("fox", 300))], second = [new(3, "Other", 5, "none")];
        services.Board = asked => new(asked.Type == LeaderboardType.HALL_OF_FAME ? first : second, null);
        LogIn();
        Tap("Chess");
        BoardRow Row() => world.FindOne<BoardList>()!.GetAllBelow<BoardRow>().Single(static row => row.IsActive);
        Assert.Equal((1, "Slow"), (Row().Entry.Rank, Row().Entry.Name));
        Tap("Global");
        Assert.Equal((4, "Other"), (Row().Entry.Rank, Row().Entry.Name));
        Wait(0.8);
        Assert.Null(Row().Entry.Face);
        Tap("Hall of Fame");
        for (var clock = Stopwatch.StartNew(); Row().Entry.Face is null && clock.Elapsed.TotalSeconds < 20; ) Wait(0.05);
        Assert.NotNull(Row().Entry.Face);
    }

    [Theory]
    [InlineData("")]
    [InlineData("nobody")]   // the server knows no such picture
    public void Whoever_logs_in_without_a_face_does_not_get_the_last_player_s(string face)
    {
        using var faces = new FaceServer();
        services.Faces = faces;
        LogIn();
        for (var clock = Stopwatch.StartNew(); PlayerProfile.instance!.ProfilePicture is null && clock.Elapsed.TotalSeconds < 20; ) Wait(0.05);
        Assert.NotNull(Model(world).GetProfileInfoView().profilePic);
        Assert.Same(PlayerProfile.instance.ProfilePicture, OnToast());
        Tap("Log Out");
        Tap("Yes");
        Assert.Same(Portrait.Unknown, OnToast());
        services.Startup = $$"""{"DisplayName":"Ben","AvatarUrl":"{{(face.Length > 0 ? faces.Of(face) : "")}}"}""";
        LogIn();
        Wait(0.5);
        Assert.Equal(["Ben", "Global"], Read(Model(world).GetProfileInfoView()));
        Assert.Null(Model(world).GetProfileInfoView().profilePic);
        Assert.False(Model(world).profileButton.GetBelow<Portrait>()!.IsActive);
        Assert.Same(Portrait.Unknown, OnToast());

        static Picture? OnToast()
        {
            ProfileToastNotification.instance!.Show("Hello", ProfileNotifyType.NORMAL, 0.1f);
            return ProfileToastNotification.instance.Node.GetBelow<Portrait>()!.Face.Art;
        }
    }

    [Fact]
    public void A_result_that_is_answered_after_the_log_out_brings_nobody_back()
    {
        using var faces = new FaceServer();
        services.Faces = faces;
        LogIn();
        int games = PlayerProfile.instance!.AllGameStats.Count;
        services.Seconds = 3;
        SystemResult("24");
        Tap("Log Out");
        Tap("Yes");
        world.Play(4);
        Assert.False(Model(world).profileButton.GetBelow<Portrait>()!.IsActive);
        Assert.DoesNotContain(PlayerProfile.instance.AllGameStats, static stat => stat.WinCount == 10);
        Assert.Equal(games, PlayerProfile.instance.AllGameStats.Count);
    }

    [Fact]
    public void A_face_that_comes_after_the_log_out_is_not_told()
    {
        using var signedOut = new ManualResetEventSlim();
        var beside = new World(inline: false);
        var profile = beside.Persistent.Root.Add(new Node()).Attach(new PlayerProfile(services, services) { Fetch = _ => { signedOut.Wait(); return [1]; } });
        int told = 0;
        profile.Updated += () => told++;
        profile.OnPlayerAuthenticated(null, new() { Succeeded = true, StartupData = new() { AvatarUrl = "slow" } });
        profile.SignOut();
        signedOut.Set();
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 0.5; Thread.Sleep(5)) beside.Play(0.05);
        Assert.Equal(2, told);
    }

    void Wait(double seconds)
    {
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        world.Play(0.1);
    }

    [Fact]
    public void The_profile_tells_of_a_result_for_as_long_as_it_is_asked()
    {
        var toast = ProfileToastNotification.instance!;
        toast.UpdateResultNotify(true);
        Assert.False(toast.IsShown);   // a guest has no results
        LogIn();
        SystemResult("24");
        world.Play(0.5);
        Assert.Equal((true, "Profile Updated"), (toast.IsShown, toast.Text));
        toast.Show("Short", ProfileNotifyType.ERROR, 0.5f);
        world.Play(0.7);
        Assert.True(toast.IsShown);
        world.Play(0.4);
        Assert.Equal((false, "Profile Notification"), (toast.IsShown, toast.Text));
        toast.Show("Usual", ProfileNotifyType.WARNING, -1);
        world.Play(1.2);
        Assert.True(toast.IsShown);
        world.Play(0.4);
        Assert.False(toast.IsShown);
    }

    void SystemResult(string game)
    {
        services.Startup = """{"GameName":"chess","GameId":24,"WinCount":10}""";
        world.FindOne<LeaderBoardHandler>()!.SetLeaderBoard(game, 1);
    }
}
