namespace Zolo.Engine;

using System.Numerics;

/// <summary>A finger, or the left mouse button while it is held.</summary>
public sealed class Pointer
{
    internal Pointer(long id) => Id = id;

    public long Id { get; }

    /// <summary>On the canvas of the scene that was touched.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Start { get; internal set; }

    /// <summary>Where a click counts: a hand that has only slid a little means the place where it came down.</summary>
    public Vector2 Meant => IsNearStart && !IsDragging ? Start : Position;

    /// <summary>No hand is quite steady while it clicks, least of all a finger on glass.</summary>
    internal bool IsNearStart => Vector2.Distance(Position, Start) <= (Id == 0 ? 12 : 16);

    /// <summary>The way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Canvas units a second over the last moments, for throws and flicks.</summary>
    public Vector2 Speed { get; internal set; }
    public double PressedAt { get; internal set; }

    /// <summary>What answers the press; null once it has become a drag of something else.</summary>
    public Node? Pressed { get; internal set; }
    public Node? Dragged { get; internal set; }
    public bool IsDragging { get; internal set; }

    /// <summary>Whether it is over the node that was pressed.</summary>
    public bool IsInside { get; internal set; }

    /// <summary>The touch was broken off: nothing was let go on purpose.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Breaks the touch off: whoever answers it hears its end now, and nothing of what the finger still does.</summary>
    public void Cancel() => scene?.World.Input.Cancel(this);

    internal Scene? scene;
    internal Node? dragTarget;
    internal bool longPressed;

    /// <summary>Its way in this frame, its speed before that, and the end of the last frame in which it moved.</summary>
    internal Vector2 way, speedBefore;
    internal double movedAt = double.NegativeInfinity;

    /// <summary>The pointer's place on a node, counted from its upper left corner.</summary>
    public Vector2 On(Node node) => node.FromCanvas(Position);

    /// <summary>Hands the running drag to another node: a scroll view gives what it cannot use to its parent.</summary>
    public void HandDragTo(Node node)
    {
        dragTarget = node;
        Dragged = node;
        node.DragStarted?.Invoke(this);
    }
}
