using Zolo.Engine;
using ZoloUI;

namespace Connect4;

/// <summary>The table: the board with its pieces, and on it a match. Whose turn it is, the falling piece, the four at the end.</summary>
public sealed class ConnectFourTable : Component
{
    // The board's picture is 1000 wide; its holes stand 128 apart.
    const float scale = 0.68f, hole = 128, firstColumn = 52, firstRow = 146;

    readonly Node winMarks = new("Marks");
    readonly C4BoardVisual boardVisual;
    readonly C4InputManager inputManager;

    public ConnectFourTable()
    {
        boardVisual = new(winMarks);
        inputManager = new(boardVisual);
    }

    protected override void Awake()
    {
        var board = Node.Add(new Node("Board")).Sized(1000, 1000).Scaled(scale).At(360, 662);
        board.Add(new Image("connectfour/board-back")).Fill();
        OverHoles(board, new Node("Pieces")).Attach(boardVisual);
        board.Add(new Image("connectfour/board-front")).Fill();
        OverHoles(board, winMarks);
        OverHoles(board, new Node("Columns"), above: firstRow).Attach(inputManager);
    }

    static Node OverHoles(Node board, Node layer, float above = 0)
    {
        board.Add(layer).Sized(7 * hole, 6 * hole + above).Pivot = Node.UpperLeft;
        return layer.At(firstColumn, firstRow - above);
    }

    /// <summary>Plays a match to its end.</summary>
    public IEnumerator<Wait> Play(C4Game game, C4Side[] sides)
    {
        boardVisual.sides = inputManager.sides = sides;
        inputManager.game = game;
        boardVisual.Init();
        inputManager.Init();
        while (!game.gameFinish)
        {
            ShowTurn(game);
            int column = -1;
            if (game.GetPlayerByIndex(game.round)!.type == PlayerType.BOT)
            {
                yield return Wait.For(C4ThinkingText.Think());
                yield return Wait.Aside(() => column = game.GenerateComputerDecision());
            }
            else yield return inputManager.Choose(chosen => column = chosen);

            if (!game.Place(column)) continue;   // a full column: choose again
            boardVisual.UpdateVisual(game.board.GetBoard(), game.rows, game.columns);
            yield return boardVisual.SyncVisual();
        }
        BoardGameHeader.Instance?.ShowTurn(-1);
        boardVisual.MarkWin(game.winning_array);
    }

    static void ShowTurn(C4Game game)
    {
        if (BoardGameHeader.Instance is not { } header) return;
        header.ShowTurn(game.round);
        header.PlayerProfile.SetNote(game.pvcom && game.round == 0 ? "Your turn" : "");
    }
}
