namespace Connect4;

using System.Numerics;
using Zolo.Engine;
using ZoloUI;

/// <summary>
/// Turns touches into columns. Its node covers the board and the room above it. The piece to be played waits over the
/// column that the finger or the mouse points to, and falls where it is let go.
/// </summary>
public sealed class C4InputManager(C4BoardVisual boardVisual) : Component
{
    const float pieceSize = 116, holeSize = 100;

    readonly Image gamePieceActorRT = new(), landing = new();
    Action<int>? playAction;
    int enterIndex = 3, downIndex = -1;

    public C4Game game = null!;
    public Side[] sides = [C4Side.Red, C4Side.Yellow];

    /// <summary>Waits until a person has chosen a column. Whatever is tapped between two choices is ignored.</summary>
    public Awaited Choose(Action<int> chosen)
    {
        var choice = new Operation();
        playAction = column =>
        {
            playAction = null;
            World.Input.LeaveOutSecondClick();   // it would drop the other person's piece
            Log.Info("DUNNO!: " + column);
            ShowPreview();
            chosen(column);
            choice.Finish();
        };
        ShowPreview();
        return choice;
    }

    public void Init()
    {
        for (int i = 0; i < game.columns; i++)
        {
            int column = i;
            var button = Node.Add(new Node($"Column {column + 1}")).Sized(Node.Width / game.columns, Node.Height);
            button.Position = new(button.Width * (column + 0.5f), Node.Height / 2);
            // The press belongs to the whole strip, so that a finger can slide to another column.
            button.Hovered = over => { if (over) PointerEnter(column); };
        }
        Node.Pressed = pointer => PointerDown(ColumnAt(pointer));
        Node.DragStarted = Node.DragMoved = pointer => PointerEnter(ColumnAt(pointer));
        Node.Released = pointer => PointerUp(pointer.IsCancelled ? -1 : ColumnAt(pointer));
        Node.Add(landing).Sized(holeSize, holeSize).Faded(0.3f);
        Node.Add(gamePieceActorRT).Sized(pieceSize, pieceSize);
        ShowPreview();
    }

    /// <summary>-1 beside the strip.</summary>
    int ColumnAt(Pointer pointer)
    {
        var place = Node.FromCanvas(pointer.Meant);
        return Node.Contains(place) ? Math.Clamp((int)(place.X * game.columns / Node.Width), 0, game.columns - 1) : -1;
    }

    public void PointerEnter(int column)
    {
        if (column < 0) return;
        enterIndex = column;
        ShowPreview();
    }

    public void PointerDown(int column)
    {
        downIndex = column;
        PointerEnter(column);
    }

    public void PointerUp(int column)
    {
        if (downIndex >= 0 && column >= 0) TaskOnClick(column);
        downIndex = -1;
    }

    public void TaskOnClick(int column) => playAction?.Invoke(column);

    /// <summary>The piece above the board, and a hint at where it would come to lie.</summary>
    void ShowPreview()
    {
        int row = playAction is null ? -1 : game.board.Landing(enterIndex);
        gamePieceActorRT.Active = playAction is not null;
        landing.Active = row >= 0;
        if (playAction is null) return;
        gamePieceActorRT.Art = landing.Art = sides[game.round].Piece;
        gamePieceActorRT.Opacity = row >= 0 ? 1 : 0.4f;   // no room below
        var top = new Vector2(0, Node.Height - boardVisual.Node.Height);
        gamePieceActorRT.Position = top + new Vector2(boardVisual.Hole(0, enterIndex).X, C4BoardVisual.Above);
        landing.Position = top + boardVisual.Hole(row, enterIndex);
    }
}
