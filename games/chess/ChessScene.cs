using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace Zolo.Chess;

public sealed class ChessScene : Scene
{
    public ChessScene() => Name = "chess_game_scene";

    public override IEnumerable<string> Art => ["hub/icons/chess-art@460", "chess/board-walnut@698", "chess/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Host(new AvatarManager());
        stage.Host(new BoardGameHeader("Chess") { m_ScoreActive = false });
        stage.Host(new BoardScript());
        stage.Host(new GameManger());
        stage.Host(new BoardGameGameOver());
    }
}
