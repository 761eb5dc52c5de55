namespace ZoloLobbyV2;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The games that are played over the network, by themselves.</summary>
public sealed class OnlineLobbyScene : Scene
{
    public OnlineLobbyScene() => Name = "online_lobby_scene";

    public override Orientation Orientation => Orientation.Any;

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(new Node("Online games").FillWindow()).With(new NewMultiplayerLobby());
    }
}
