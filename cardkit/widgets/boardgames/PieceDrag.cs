namespace ZoloUI;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// Lets the pieces of a board be dragged. Attach it to the node whose children hear the taps: those go on working. A piece
/// follows the pointer; let go on a place that takes it, it moves there, anywhere else it glides home, also when the touch
/// is broken off.
/// </summary>
public sealed class PieceDrag : Component
{
    /// <summary>Chooses the piece at that place of the node and gives it; null where none may be moved.</summary>
    public required Func<Vector2, Node?> Lift { get; init; }

    /// <summary>Hears over which place of the node the piece is held; null once it is let go.</summary>
    public Action<Vector2?>? Over { get; init; }

    /// <summary>Moves the chosen piece to that place, or says no.</summary>
    public required Func<Vector2, bool> Drop { get; init; }

    Node? held;
    Vector2 home;

    protected override void Awake()
    {
        Node.DragStarted = pointer =>
        {
            held = Lift(Node.FromCanvas(pointer.Start));
            if (held is null) return;
            held.FinishMotion();
            home = held.Position;
            held.ToFront();
            held.ScaleTo(1.14f, 0.1);
            Follow(pointer);
        };
        Node.DragMoved = Follow;
        Node.DragEnded = pointer =>
        {
            if (held is not { IsDestroyed: false } piece) return;
            held = null;
            bool moved = !pointer.IsCancelled && Drop(pointer.On(Node));
            if (!moved) piece.MoveTo(home, 0.2).Ease(Ease.OutCubic);
            piece.ScaleTo(1, 0.2);
            Over?.Invoke(null);
        };
    }

    void Follow(Pointer pointer)
    {
        if (held is not { IsDestroyed: false }) return;
        held.Position = pointer.On(held.Parent!);
        Over?.Invoke(pointer.On(Node));
    }
}
