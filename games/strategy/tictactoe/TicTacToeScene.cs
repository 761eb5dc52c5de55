using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace TicTacToe;

public sealed class TicTacToeScene : Scene
{
    public override IEnumerable<string> Art => ["hub/icons/tic-tac-toe-art@460", "hub/effects/ray-wheel@1000", "tictactoe/board@697", "tictactoe/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Host(new AvatarManager());
        stage.Host(new TTTSoundFx());
        stage.Host(new BoardGameHeader("Tic-tac-toe"));
        var board = stage.Host(new TTTBoardVisual());
        var game = stage.Host(new TTTGameManager());
        stage.Host(new TTTUIManager(game, board));
        stage.Host(new BoardGameGameOver());
    }
}
