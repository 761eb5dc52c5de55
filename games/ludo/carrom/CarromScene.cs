using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace CARROM;

public sealed class CarromScene : Scene
{
    public CarromScene() => Name = "carrom_game_scene";

    public override IEnumerable<string> Art => ["hub/icons/carrom-art@460", $"carrom/board@{Measures.Drawing}", "carrom/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Host(new AvatarManager());
        stage.Host(new AudioManager());
        stage.Host(new MyGizmos());
        stage.Host(new BoardGameHeader("Carrom"));
        var board = stage.Host(new BoardManager());
        stage.Host(new UIManager(board));
        stage.Host(new FrontUIManager(board));
        stage.Host(new BoardGameGameOver());
    }
}
