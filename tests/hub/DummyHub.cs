namespace Zolo.Tests;

using IdentityAndSocial;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Online;
using ZoloKit.GameManagementSystem;

/// <summary>The whole hub with a lobby and two games that show nothing.</summary>
sealed class DummyHub
{
    public sealed class Empty : Scene
    {
        protected override void Build(Stage stage) => stage.Add(new Node("Play").Sized(100, 100).At(360, 640));
    }

    public readonly World World;
    public readonly List<string> Steps = [];
    public readonly Lobby MainLobby = new() { Name = "Main", LobbyScene = SceneReference.To<Empty>("main_lobby_scene") };
    public readonly Lobby OwnLobby = new() { Name = "Own", LobbyScene = SceneReference.To<Empty>("own_lobby_scene") };
    public readonly Game Plain, WithMenu;

    /// <param name="folder">where an earlier hub has left its files; without one it finds none</param>
    public DummyHub(HubSettings? settings = null, int seed = 1, string? folder = null,
        ISocialLogin? social = null, IProfileService? profiles = null, OnlineSettings? online = null)
    {
        DataFolder.Path = folder ?? TestFolder.New();
        World = new World(seed);
        Plain = new Game { Id = "1", DisplayName = "Plain", AnalyticsPrefix = "plain",
            SaveFileName = "plain", GameScenes = [SceneReference.To<Empty>("plain_game_scene")] };
        WithMenu = new Game
        {
            Id = "2", DisplayName = "Menu", AnalyticsPrefix = "menu", SaveFileName = "menu", AssociatedLobby = OwnLobby,
            ModeSelectionScene = SceneReference.To<Empty>("menu_lobby_scene"),
            GameScenes = [SceneReference.To<Empty>("menu_game_scene")], GameSceneOrientation = Orientation.Landscape,
        };
        var template = new AppTemplate { MainLobby = MainLobby, AllGames = [Plain, WithMenu, Broken], AllOtherLobbies = [OwnLobby] };
        HubObjects.AddTo(World, (settings ?? new HubSettings { ZoloOld = template }) with { ZoloOld = template });
        WidgetObjects.AddTo(World);
        Manager.OnGameStateChanged += (_, e) =>
            Steps.Add($"{e.StateChangeCommand} {e.Game?.DisplayName}{(e.Lobby is null ? "" : " in " + e.Lobby)}".Trim().Replace("  ", " "));
        OnlineObjects.AddTo(World, social, profiles, online);
    }

    /// <summary>A game whose scene cannot be made.</summary>
    public Game Broken { get; } = new() { Id = "3", DisplayName = "Broken",
        GameScenes = [new SceneReference("broken_game_scene", () => throw new InvalidOperationException("broken on purpose"))] };

    public GameManager Manager => GameManager.Instance!;

    /// <summary>The scenes that are open beside the persistent one.</summary>
    public string[] Open => [.. World.Scenes.Where(scene => scene != World.Persistent).Select(scene => scene.Name)];

    public void Settle() => World.Play(2);
}
