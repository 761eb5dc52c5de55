namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The first thing anybody sees: the games.</summary>
/// <param name="gameList">the address of the published list of games, when there is one</param>
public sealed class MainLobbyScene(Lobby? television = null, string gameList = "") : Scene
{
    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => (GameManager.Instance?.AllGames ?? []).Select(static game => GameIcon.Of(game).Subject.Name + "@148");

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Node("Lobby").Fill())
            .With(new LobbyDataHandler { m_DataUrl = gameList })
            .With(new LobbyModel { ZoloTvLobby = television })
            .With(new LobbyController());
    }
}
