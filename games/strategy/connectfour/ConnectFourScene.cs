using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace Connect4;

public sealed class ConnectFourScene : Scene
{
    public override IEnumerable<string> Art => ["hub/icons/connect-four-art@460", "hub/effects/ray-wheel@1000", "connectfour/board-back@680", "connectfour/board-front@680", "connectfour/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Host(new AvatarManager());
        stage.Host(new C4SoundFx());
        stage.Host(new BoardGameHeader("Connect Four"));
        var table = stage.Host(new ConnectFourTable());
        table.Node.Active = false;   // until the menu is through
        stage.Host(new C4GameManager(table));
        stage.Host(new BoardGameGameOver());
    }
}
