namespace Zolo.Engine;

using System.Numerics;

/// <summary>
/// What a node does when it is touched. A touch goes to the topmost node under it and from there up to the first one
/// that has the handler; a drag can so belong to a list while the press belongs to a button in it.
/// </summary>
public partial class Node
{
    /// <summary>Turned off, this node and all below it are as air to the pointer.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Stops a touch from reaching what lies behind, even when nothing here answers it.</summary>
    public bool Solid { get; set; }

    /// <summary>Only what lies inside this node is drawn and touched, with corners of <see cref="ClipRadius"/>.</summary>
    public bool Clips { get; set; }
    public float ClipRadius { get; set; }

    public Action<Pointer>? Pressed { get; set; }
    /// <summary>The end of a press, wherever it ends; also when a drag takes it over.</summary>
    public Action<Pointer>? Released { get; set; }
    /// <summary>Pressed and released on the node.</summary>
    public Action<Pointer>? Tapped { get; set; }
    /// <summary>Held for half a second without moving; no tap follows.</summary>
    public Action<Pointer>? LongPressed { get; set; }
    /// <summary>The held pointer leaves the pressed node (false) or comes back (true).</summary>
    public Action<Pointer, bool>? Crossed { get; set; }
    /// <summary>The mouse moves onto the node (true) or away (false), with no button held.</summary>
    public Action<bool>? Hovered { get; set; }
    public Action<Pointer>? DragStarted { get; set; }
    public Action<Pointer>? DragMoved { get; set; }
    public Action<Pointer>? DragEnded { get; set; }
    /// <summary>Another node was dragged here and let go.</summary>
    public Action<Pointer, Node>? Dropped { get; set; }
    /// <summary>A quick stroke; the vector is its way.</summary>
    public Action<Pointer, Vector2>? Swiped { get; set; }
    /// <summary>The wheel: notches right and down.</summary>
    public Action<Vector2>? Scrolled { get; set; }

    internal bool AnswersPress => Pressed is not null || Released is not null || Tapped is not null || LongPressed is not null || Swiped is not null;
    internal bool AnswersDrag => DragStarted is not null || DragMoved is not null || DragEnded is not null;
    bool StopsPointer => Solid || AnswersPress || AnswersDrag || Hovered is not null || Dropped is not null || Scrolled is not null;

    int layer;

    /// <summary>Above 0 the node is lifted out of the order of the tree and drawn over the whole scene, higher ones last.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            if (IsActive) Scene?.Lifted.Remove(this);
            layer = value;
            if (IsActive) Lift(true);
        }
    }

    void Lift(bool active)
    {
        if (layer <= 0 || Scene is null) return;
        if (active) { Scene.Lifted.Add(this); Scene.Lifted.SortStable(static (a, b) => a.layer.CompareTo(b.layer)); }
        else Scene.Lifted.Remove(this);
    }

    /// <summary>The topmost node at that point of the canvas which a touch would meet.</summary>
    internal Node? Hit(Vector2 parentPoint, bool lifted = false)
    {
        if (!activeSelf || !TakesInput || (layer > 0 && !lifted) || scale.X == 0 || scale.Y == 0) return null;
        if (!Matrix3x2.Invert(LocalMatrix, out var inverse)) return null;
        var point = Vector2.Transform(parentPoint, inverse);
        if (Clips && !Contains(point)) return null;
        for (int i = children.Count - 1; i >= 0; i--)
            if (children[i].Hit(point) is { } hit) return hit;
        return StopsPointer && Contains(point) ? this : null;
    }

    internal bool RefusesInput => !TakesInput || (Parent?.RefusesInput ?? false);
}
