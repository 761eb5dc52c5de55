namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

/// <summary>The first thing anybody sees: the games.</summary>
/// <param name="multiplayer">the lobby of the games for coins; without a game backend nothing leads there</param>
/// <param name="gameList">the address of the published list of games, when there is one</param>
public sealed class MainLobbyScene(Lobby? television = null, Lobby? multiplayer = null, string gameList = "") : Scene
{
    public override Orientation Orientation => Orientation.Any;

    public override IEnumerable<string> Art => (GameManager.Instance?.AllGames ?? []).Select(static game => GameIcon.Of(game).Subject.Name + "@148");

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Node("Lobby").Fill())
            .With(new LobbyDataHandler { m_DataUrl = gameList })
            .With(new LobbyModel { ZoloTvLobby = television, MultiplayerLobby = OnlineServices.Current.Backend is null ? null : multiplayer })
            .With(new LobbyController());
    }
}
