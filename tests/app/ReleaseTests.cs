namespace Zolo.Tests;

using Zolo.App;
using Zolo.Engine;
using ZoloKit.Analytics;
using ZoloKit.GameManagementSystem;
using ZoloKit.UI;

public sealed class ReleaseTests : IDisposable
{
    readonly TestFolder files = new();
    string Folder => files.Path;

    public void Dispose() => files.Dispose();

    [Theory]
    [InlineData("""{"Template":"ZOLO_LITE","AboutURL":"https://about"}""", true, true)]
    [InlineData("""{"Template":"ZOLO_OLD"}""", false, false)]
    [InlineData("""{"Template":"ZOLO_OTHER"}""", false, false)]
    [InlineData("""{"HouseBanners":"perhaps"}""", false, false)]
    [InlineData("{", false, false)]
    [InlineData(null, false, false)]
    public void One_file_decides_and_a_broken_one_never_stops_the_start(string? content, bool skipsMenus, bool hasAbout)
    {
        string file = Path.Combine(Folder, "release.json");
        if (content is not null) File.WriteAllText(file, content);
        var world = new World();
        Composition.Compose(world, release: Release.Read(file));
        world.Play(3);
        Assert.True(Composition.IsInLobby());
        Assert.Equal(skipsMenus, SystemAnalyticsHandler.OneClickGamePlayMode);
        SettingsPopup.Instance!.Show(SettingsGroupID.MAINLOBBY);
        Assert.Equal(hasAbout, SettingsPopup.Instance.AboutButton.Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_older_lobby_offers_a_login_on_every_third_return_where_there_is_one(bool canLogIn)
    {
        var world = new World();
        var services = canLogIn ? new Showcase.MadeUpServices() : null;
        Composition.Compose(world, release: new() { Lobby = "OLDER_LOBBY" }, social: services, profiles: services);
        world.Play(3);
        int offers = 0;
        for (int visit = 0; visit < 3; visit++)
        {
            ZoloLobby.ZoloUIManager.instance!.AllGameButtons[0].Click();
            world.Play(4);
            GameManager.Instance!.CloseGame();
            world.Play(4);
            if (IdentityAndSocial.AuthenticationManager.Instance!.m_InitialLoginPanel!.Node.IsActive) offers++;
        }
        Assert.Equal(canLogIn ? 1 : 0, offers);
    }

    [Theory]
    [InlineData("""{"BackendURL":"https://main","TestBackendURL":"https://trial"}""", "https://main")]
    [InlineData("""{"BackendURL":"https://main","TestBackendURL":"https://trial","UseTestBackend":true}""", "https://trial")]
    [InlineData("""{"BackendURL":"https://main","UseTestBackend":true}""", null)]
    public void A_release_chooses_its_backend(string content, string? address)
    {
        string file = Path.Combine(Folder, "release.json");
        File.WriteAllText(file, content);
        var world = new World();
        Composition.Compose(world, opensLobby: true, release: Release.Read(file));
        world.Step(0.1);
        Assert.Equal(address, OnlineServices.Current.Backend is null ? null : TrovServer.WebRequestData.BaseUrl);
    }

    [Theory]
    [InlineData("OLDER_LOBBY", true, false, false)]
    [InlineData("SINGLE_APP_LOBBY", false, true, false)]
    [InlineData("NO_LOBBY", false, false, true)]
    public void A_release_names_its_lobby_and_games_lead_back_to_it(string lobby, bool isOlder, bool isShell, bool isUsual)
    {
        var world = new World();
        Composition.Compose(world, release: new() { Lobby = lobby });
        world.Play(3);
        Assert.True(Composition.IsInLobby());
        AssertLobby();
        GameManager.Instance!.OpenGame(GameManager.Instance.AllGames![0]);
        world.Play(4);
        Assert.False(Composition.IsInLobby());
        GameManager.Instance.CloseGame();
        world.Play(4);
        Assert.True(Composition.IsInLobby());
        AssertLobby();

        void AssertLobby() => Assert.Equal((isOlder, isShell, isUsual), (world.FindOne<ZoloLobby.ZoloLobbyManager>() is not null,
            world.FindOne<LobbyManager>() is not null, world.FindOne<ZoloLobbyV2.LobbyController>() is not null));
    }

    [Theory]
    [InlineData("https://play.example/", "https://play.example")]
    [InlineData("http://127.0.0.1:8080", "http://127.0.0.1:8080")]
    [InlineData("http://play.example", "")]
    [InlineData("file:///etc", "")]
    [InlineData("play", "")]
    public void Only_encrypted_services_count_and_those_of_this_machine(string address, string kept)
    {
        string file = Path.Combine(Folder, "release.json");
        File.WriteAllText(file, $$"""{"BackendURL":"{{address}}"}""");
        Assert.Equal(kept, Release.Read(file).Online.BackendURL);
    }
}
