namespace Zolo.App;

using IdentityAndSocial;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>What makes a bare world into Zolo. The program, <c>./stage</c> and the tests all use it.</summary>
public static class Composition
{
    /// <summary>The lobby of the matches that are watched.</summary>
    internal static readonly Lobby Television = new()
    {
        Name = "ZOLO_TV", Orientation = Orientation.Any, AnalyticsPrefix = "tv",
        LobbyScene = new SceneReference("tv_lobby_scene", static () => new ZOLOTV.TvLobbyScene(Games.OnTelevision)),
    };

    /// <summary>The lobby of the games for coins, which a backend must keep.</summary>
    internal static readonly Lobby Coins = new()
    {
        Name = "COIN_LOBBY", Orientation = Orientation.Any, AnalyticsPrefix = "coin_lobby",
        LobbyScene = new SceneReference("coin_lobby_scene", static () => new QueltLobby.CoinLobbyScene(Games.ForCoins)),
    };

    const string mainLobbyScene = "main_lobby_scene";

    static readonly ZoloLobby.LoginOffer login =
        new(static () => PlayerProfile.instance is { IsProfileReady: true }, static () => AuthenticationManager.Instance?.ShowLoginPanel());

    /// <summary>What a release can open with, the usual one first.</summary>
    static Lobby[] Lobbies(Release release, ZoloLobby.LoginOffer? login = null) =>
    [
        new()
        {
            Name = "ZOLO_LOBBY", Orientation = Orientation.Any, AnalyticsPrefix = "lobby",
            LobbyScene = new SceneReference(mainLobbyScene, () => new ZoloLobbyV2.MainLobbyScene(Television, Coins, release.GameListURL)),
        },
        new()
        {
            Name = "OLDER_LOBBY", Orientation = Orientation.Any, AnalyticsPrefix = "older_lobby",
            LobbyScene = new SceneReference("older_lobby_scene", () => new ZoloLobby.OlderLobbyScene(login: login, feedbackForm: release.FeedbackURL)),
        },
        new()
        {
            Name = "SINGLE_APP_LOBBY", Orientation = Orientation.Any, AnalyticsPrefix = "single_app_lobby",
            LobbyScene = new SceneReference("single_app_lobby_scene", static () => new SingleAppLobbyScene()),
        },
    ];

    /// <summary>Every scene that the registry leads to, the lobbies first.</summary>
    public static IEnumerable<SceneReference> Scenes =>
        from scene in (SceneReference?[])
        [
            .. Lobbies(Release.Read()).Append(Television).Append(Coins).Select(static lobby => lobby.LobbyScene),
            .. Games.All.SelectMany(static game => (SceneReference?[])[game.LoadingScene, game.ModeSelectionScene, .. game.GameScenes]),
        ]
        where scene.IsGiven()
        select scene;

    /// <summary>Reads side by side what the first picture needs, and wakes the libraries behind it. Call it as soon as the data folder is ours.</summary>
    public static void WarmUp()
    {
        // Later starts find their pictures drawn, and need nobody who can draw.
        if (Pictures.FirstTime) Task.Run(static () => Pictures.Get("look/logo").At(300, 150));
        Task.Run(static () => Fonts.Face(600));
        Task.Run(static () => Preferences.Has(""));
        Task.Run(static () => Pictures.Recall(mainLobbyScene));
    }

    /// <summary>Adds what stays loaded for the whole run. By itself it goes on to the main lobby, unless a tool opens a scene of its own.</summary>
    /// <param name="opensLobby">false leaves the stage to a single scene</param>
    /// <param name="release">without one the file beside the program decides</param>
    /// <param name="social">with which players log in, and the service that keeps their profiles; without both everybody is a guest</param>
    public static void Compose(World world, bool opensLobby = true, Release? release = null, ISocialLogin? social = null, IProfileService? profiles = null)
    {
        release ??= Release.Read();
        var lobbies = Lobbies(release, social is null || profiles is null ? null : login);
        var main = Array.Find(lobbies, lobby => lobby.Name == release.Lobby) ?? lobbies[0];
        if (release.Lobby.Length > 0 && release.Lobby != main.Name) Log.Error($"There is no lobby \"{release.Lobby}\"; the usual one opens.");
        HubObjects.AddTo(world, release.For(new AppTemplate
        {
            MainLobby = main, AllOtherLobbies = [Television, Coins, .. lobbies.Where(lobby => lobby != main)], AllGames = Games.All,
        }));
        WidgetObjects.AddTo(world);
        if (opensLobby) OnlineObjects.AddTo(world, social, profiles, release.Online);   // the last to start: it opens the lobby
    }

    /// <summary>The lobby stands there and the curtain has gone.</summary>
    public static bool IsInLobby() =>
        GameManager.Instance is { CurrentState: StateChangeCommand.IN_LOBBY }
        && ZoloLobbyV2.LobbyController.Instance is null or { IsComplete: true }
        && ZoloKit.Utility.LoadingScreen.Instance is { Node.IsActive: false };
}
