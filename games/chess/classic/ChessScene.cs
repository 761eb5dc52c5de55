namespace Zolo.Chess;

using Zolo.Engine;
using ZoloUI;

public sealed class ChessScene : BoardGameScene
{
    readonly BoardScript board = new();
    readonly GameManger game = new();
    readonly Question players = Question.WhoPlays("chess/icon/subject");

    public ChessScene() => Name = "chess_game_scene";

    public override IEnumerable<string> Art => ["chess/icon/subject@460", "chess/board-walnut@698", "chess/*"];

    protected override BoardTable Lay() => new("Chess") { Board = new Node("Board").With(board), Trays = board.Trays, Controls = game.Controls };

    protected override void Build(Stage stage)
    {
        base.Build(stage);
        stage.Host(game);
        stage.Host(new EngineHelper());
    }

    protected override IEnumerator<Wait> Match()
    {
        Data.isGamePlaying = false;
        yield return Ask(players);
        Table.HasControls = players.Answer == 0;
        Table.IsLaid = true;
        game.StartGame(players.Answer == 0);
    }
}
