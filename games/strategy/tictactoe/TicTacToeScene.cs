using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace TicTacToe;

public sealed class TicTacToeScene : Scene
{
    public override IEnumerable<string> Art => ["hub/icons/tic-tac-toe-art@460", "tictactoe/board@697", "tictactoe/*"];

    protected override void Build(Stage stage)
    {
        stage.Room();
        stage.Add(Backdrop());
        stage.Host(new AvatarManager());
        stage.Host(new TTTSoundFx());
        stage.Host(new BoardGameHeader("Tic-tac-toe"));
        var board = stage.Host(new TTTBoardVisual());
        var game = stage.Host(new TTTGameManager());
        stage.Host(new TTTUIManager(game, board));
        stage.Host(new BoardGameGameOver());
    }

    /// <summary>Faint signs that come and go on the wall.</summary>
    static Node Backdrop()
    {
        var backdrop = new Node("Backdrop").Fill().Faded(0.1f);
        Picture[] signs = [TTTGamePiece.PictureOf(SYMBOLS.CROSS)!, TTTGamePiece.PictureOf(SYMBOLS.CIRCLE)!];
        for (int i = 0; i < 5; i++) backdrop.Add(new Node("Sign")).Sized(220, 220).Attach(new BGAnim01 { sprites = signs, duration = 6, rotSpeed = 8 });
        return backdrop;
    }
}
