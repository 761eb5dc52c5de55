namespace Connect4;

using Zolo.Engine;
using ZoloUI;

/// <summary>The board with its pieces: the choice of a column, the falling piece, the four at the end.</summary>
public sealed class ConnectFourBoard : Node
{
    // On the board's picture the holes stand 128 apart. Its feet are wider than the frames of other boards.
    const float hole = 128, firstColumn = 52, firstRow = 146, scale = 0.972f;

    readonly Node picture, winMarks = new("Marks");
    readonly C4BoardVisual boardVisual;
    readonly C4InputManager inputManager;
    C4Game game = null!;

    public ConnectFourBoard() : base("Board")
    {
        Attach(new C4SoundFx());
        boardVisual = new(winMarks);
        inputManager = new(boardVisual);
        picture = Add(new Node("Picture")).Sized(1000, 1000).Scaled(scale).At(500, 500);
        picture.Add(new Image("connectfour/board-back")).Fill();
        OverHoles(new Node("Pieces")).Attach(boardVisual);
        picture.Add(new Image("connectfour/board-front")).Fill();
        OverHoles(winMarks);
        OverHoles(new Node("Columns"), above: firstRow).Attach(inputManager);
    }

    Node OverHoles(Node layer, float above = 0)
    {
        picture.Add(layer).Sized(7 * hole, 6 * hole + above).Pivot = UpperLeft;
        return layer.At(firstColumn, firstRow - above);
    }

    public void Begin(C4Game game, Side[] sides)
    {
        this.game = inputManager.game = game;
        boardVisual.sides = inputManager.sides = sides;
        boardVisual.CleanUp();
        inputManager.Init();
    }

    /// <summary>Waits until a person has chosen a column.</summary>
    public Wait Choose(Action<int> chosen) => inputManager.Choose(chosen);

    /// <summary>Shows the newest piece: it falls.</summary>
    public Wait Drop()
    {
        boardVisual.UpdateVisual(game.board.GetBoard(), game.rows, game.columns);
        return boardVisual.SyncVisual();
    }

    public void MarkWin(IReadOnlyList<C4Cell> cells) => boardVisual.MarkWin(cells);
}
