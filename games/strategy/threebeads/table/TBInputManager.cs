namespace ThreeBeads;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Turns touches into moves: a bead is tapped and then a point, or dragged, or pushed with a stroke. A dragged bead leaves
/// before the finger is lifted.
/// </summary>
public sealed class TBInputManager(ThreeBeadsBoard table) : Component
{
    /// <summary>So far on the canvas, and the bead goes; and so much to the side still counts as straight.</summary>
    const float leaves = 0.4f * Camera.UnitsPerWorld, straight = 0.3f;

    const float touch = 140;

    TBBoardManager board = null!;
    Action<Point, SwipeDirection>? chosen;
    bool isPointerDown;

    /// <summary>The point that was pressed last.</summary>
    public Point? SelectedPoint { get; private set; }

    public bool isInteractive => chosen is not null;

    public void Begin(TBBoardManager board) => (this.board, SelectedPoint, chosen) = (board, null, null);

    /// <summary>Waits until a person has chosen a move that can be made.</summary>
    public Awaited Choose(Action<Point, SwipeDirection> choose)
    {
        var choice = new Operation();
        chosen = (point, way) =>
        {
            chosen = null;
            choose(point, way);
            choice.Finish();
        };
        return choice;
    }

    protected override void Awake()
    {
        Node.Pressed = pointer =>
        {
            if (PointAt(pointer.On(Node)) is { } point) OnPointerDown(point);
        };
        Node.DragStarted = Node.DragMoved = OnDrag;
        Node.Released = _ => OnPointerUp();
    }

    Point? PointAt(Vector2 place) => board?.AllPoints.FirstOrDefault(point => Vector2.Distance(ThreeBeadsBoard.PlaceOf(point), place) < touch);

    public void OnPointerDown(Point point)
    {
        if (!isInteractive) return;
        isPointerDown = true;
        // Farther points are not marked: the bead would go somewhere else.
        if (SelectedPoint is { AssignedBead: not null } from && from.FreeWays.Any(way => from.GetPointOnDir(way) == point))
        {
            OnSwipe(ThreeBeadsBoard.PlaceOf(point));
            return;
        }
        SelectedPoint = point;
        table.Select(point.AssignedBead is { } bead && board.MayMove(bead) ? point : null);
    }

    public void OnPointerUp()
    {
        isPointerDown = false;
        if (SelectedPoint?.AssignedBead is { } bead) table.LetGo(bead);
    }

    void OnDrag(Pointer pointer)
    {
        if (!isPointerDown || SelectedPoint?.AssignedBead is not { } bead || !board.MayMove(bead)) return;
        // The way of the finger counts, wherever on the bead it came down.
        var way = pointer.On(Node) - Node.FromCanvas(pointer.Start);
        if (Vector2.Distance(pointer.Position, pointer.Start) > leaves) Push(SelectedPoint, way);
        else table.Hold(bead, ThreeBeadsBoard.PlaceOf(SelectedPoint) + way);
    }

    /// <summary>A stroke that is a little slanted means the straight way where no slanted line leaves the point.</summary>
    void Push(Point point, Vector2 way)
    {
        if (point.GetPointOnDir(DirectionOf(Vector2.Normalize(way))) is null) way *= MathF.Abs(way.X) > MathF.Abs(way.Y) ? Vector2.UnitX : Vector2.UnitY;
        OnSwipe(ThreeBeadsBoard.PlaceOf(point) + way);
    }

    /// <summary>Moves the chosen bead towards a place, when that way is free. It is let go in any case.</summary>
    void OnSwipe(Vector2 to)
    {
        var point = SelectedPoint!;
        var way = DirectionOf(Vector2.Normalize(to - ThreeBeadsBoard.PlaceOf(point)));
        SelectedPoint = null;
        table.Select(null);
        if (point.AssignedBead is { } bead) table.LetGo(bead);
        if (point.AssignedBead?.PlayerType == board.CurrentTurn && point.CanMove(way)) chosen?.Invoke(point, way);
    }

    /// <summary>Slanted ways take the larger part: from 17 to 73 degrees.</summary>
    public static SwipeDirection DirectionOf(Vector2 way)
    {
        bool right = way.X > 0, up = way.Y < 0;
        if (MathF.Abs(way.X) >= straight && MathF.Abs(way.Y) >= straight)
            return right ? up ? SwipeDirection.UpRightSwipe : SwipeDirection.DownRightSwipe : up ? SwipeDirection.UpLeftSwipe : SwipeDirection.DownLeftSwipe;
        if (MathF.Abs(way.X) > MathF.Abs(way.Y)) return right ? SwipeDirection.RightSwipe : SwipeDirection.LeftSwipe;
        return up ? SwipeDirection.UpSwipe : SwipeDirection.DownSwipe;
    }
}
