namespace ZoloLobby;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The lobby that shows the games in the order of a ranking, kept beside the main one.</summary>
public sealed class OlderLobbyScene(IRemoteSettings? remote = null, LoginOffer? login = null, string feedbackForm = "") : Scene
{
    public override Orientation Orientation => Orientation.Any;

    static IReadOnlyList<Game> Games => GameManager.Instance?.AllGames ?? [];
    static ButtonPrefab[] Prefabs(Game.Type type) => [.. Games.Where(game => game.GameType == type).Select(static game => new ButtonPrefab(game))];

    /// <summary>The program's own ranking is the order of the registry; one with a higher version can replace it from outside.</summary>
    static string Ranking => string.Join(",", Games.Select(static game => game.Id).Prepend("1"));

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Node("Older lobby").Fill())
            .With(new ZoloUIManager { MultiplayerGameButtonPrefabs = Prefabs(Game.Type.ONLINE) })
            .With(new ZoloLobbyManager(remote) { RankData = Ranking, AllPrefabs = Prefabs(Game.Type.OFFLINE), Login = login });
        stage.Add(new Node("Rating")).With(new NewRateUs { formLink = feedbackForm });
    }
}
