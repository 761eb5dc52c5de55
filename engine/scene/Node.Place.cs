namespace Zolo.Engine;

using System.Numerics;

/// <summary>Where a node stands: its pivot lies at Position, counted from the anchor, a point of the parent's rectangle.</summary>
public partial class Node
{
    Vector2 position, size, pivot = new(0.5f), anchor, scale = Vector2.One;
    float rotation;
    (float Left, float Top, float Right, float Bottom)? margins;
    Matrix3x2 local;
    bool localKnown;

    /// <summary>The pivot's place from the parent's anchor point; with the plain settings, the centre counted from the parent's upper left corner.</summary>
    public Vector2 Position { get => position; set { if (position == value) return; position = value; localKnown = false; } }
    public float X { get => position.X; set => Position = new(value, position.Y); }
    public float Y { get => position.Y; set => Position = new(position.X, value); }

    public Vector2 Size
    {
        get => size;
        set
        {
            value = Vector2.Max(value, Vector2.Zero);
            if (size == value) return;
            size = value;
            localKnown = false;
            Resized();
            for (int i = 0; i < children.Count; i++) children[i].ParentResized();
            Parent?.ChildrenChanged();
        }
    }

    public float Width { get => size.X; set => Size = new(value, size.Y); }
    public float Height { get => size.Y; set => Size = new(size.X, value); }

    /// <summary>The node's own point that Position places, and round which it turns and grows: (0, 0) upper left, (1, 1) lower right.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; localKnown = false; } }

    /// <summary>The parent's point from which Position counts: (0, 0) upper left, (1, 1) lower right.</summary>
    public Vector2 Anchor { get => anchor; set { anchor = value; localKnown = false; } }

    /// <summary>Degrees clockwise.</summary>
    public float Rotation { get => rotation; set { if (rotation == value) return; rotation = value; localKnown = false; } }

    public Vector2 Scale { get => scale; set { if (scale == value) return; scale = value; localKnown = false; } }

    float swelling = 1;
    Vector2 tremble;

    /// <summary>What a punch adds to the scale and a shake to the position. Apart from them, so that neither is ever lost.</summary>
    internal float Swelling { set { swelling = value; localKnown = false; } }
    internal Vector2 Tremble { set { tremble = value; localKnown = false; } }

    /// <summary>0 is see-through, 1 solid; children follow.</summary>
    public float Opacity { get; set; } = 1;

    // ---- chained set-up

    public static readonly Vector2 UpperLeft = new(0, 0), Middle = new(0.5f), LowerRight = new(1, 1);

    /// <summary>Follows the parent's rectangle with these margins.</summary>
    public void Stretch(float left, float top, float right, float bottom)
    {
        margins = (left, top, right, bottom);
        ParentResized();
    }

    bool fillsWindow;

    /// <summary>Follows the whole window, which is often larger than the canvas; the parent must be as large as the canvas.</summary>
    public void StretchToWindow()
    {
        fillsWindow = true;
        ParentResized();
    }

    /// <summary>The window has another size round the same canvas.</summary>
    internal void FollowWindow()
    {
        if (fillsWindow) ParentResized();
        for (int i = 0; i < children.Count; i++) children[i].FollowWindow();
    }

    /// <summary>Called when the size has changed.</summary>
    protected virtual void Resized() { }

    (Vector2 Place, Vector2? Size, Vector2? Scale) upright, wide;
    bool hasWide;

    /// <summary>Gives it a second place, size and scale for the wide canvas; what it has now holds for the upright one.</summary>
    public void PlaceWide(Vector2 place, Vector2? size, Vector2? scale)
    {
        (upright, wide, hasWide) = ((position, size is null ? null : this.size, scale is null ? null : this.scale), (place, size, scale), true);
        TakePlace();
    }

    void TakePlace()
    {
        if (!hasWide || Scene is null) return;
        var (place, room, swell) = Scene.Root.IsWide ? wide : upright;
        Position = place;
        if (room is { } known) Size = known;
        if (swell is { } wanted) Scale = wanted;
    }

    /// <summary>The canvas has turned: all below take their places for it.</summary>
    internal void Turn()
    {
        TakePlace();
        for (int i = 0; i < children.Count; i++) children[i].Turn();
    }

    internal void ParentResized()
    {
        localKnown = false;
        if (fillsWindow && Parent is not null && Scene is not null)
        {
            var (corner, window) = World.Screen.WindowOn(Scene.Root.Size);
            Position = corner + window * pivot - anchor * Parent.size;
            Size = window;
            return;
        }
        if (margins is not { } m || Parent is null) return;
        var room = Vector2.Max(Parent.size - new Vector2(m.Left + m.Right, m.Top + m.Bottom), Vector2.Zero);
        Position = new Vector2(m.Left, m.Top) + room * pivot - anchor * Parent.size;
        Size = room;   // last: what is arranged by it may ask where it stands
    }

    // ---- between the node, the canvas and the world

    /// <summary>From this node's rectangle, counted from its upper left corner, to the parent's.</summary>
    public Matrix3x2 LocalMatrix
    {
        get
        {
            if (localKnown) return local;
            var place = Parent is null ? position : anchor * Parent.size + position;
            local = Matrix3x2.CreateTranslation(-pivot * size) * Matrix3x2.CreateScale(scale * swelling);
            if (rotation != 0) local *= Matrix3x2.CreateRotation(rotation * MathF.PI / 180);
            local *= Matrix3x2.CreateTranslation(place + tremble);
            localKnown = true;
            return local;
        }
    }

    public Matrix3x2 CanvasMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.CanvasMatrix;

    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, CanvasMatrix);

    public Vector2 FromCanvas(Vector2 canvas) =>
        Matrix3x2.Invert(CanvasMatrix, out var inverse) ? Vector2.Transform(canvas, inverse) : new(float.NaN);

    /// <summary>The pivot's place on the canvas, wherever in the tree the node hangs.</summary>
    public Vector2 CanvasPosition
    {
        get => ToCanvas(pivot * size);
        set => Position = (Parent?.FromCanvas(value) ?? value) - anchor * (Parent?.size ?? Vector2.Zero);
    }

    /// <summary>The middle of the node on the canvas.</summary>
    public Vector2 CanvasCentre => ToCanvas(size / 2);

    public float CanvasRotation
    {
        get { var m = CanvasMatrix; return MathF.Atan2(m.M12, m.M11) * 180 / MathF.PI; }
    }

    /// <summary>How much larger than its own units it appears on the canvas.</summary>
    public float CanvasScale
    {
        get { var m = CanvasMatrix; return MathF.Sqrt(MathF.Abs(m.M11 * m.M22 - m.M12 * m.M21)); }
    }

    /// <summary>The pivot's place in the world that the scene's camera shows: units of 128, y up.</summary>
    public Vector2 WorldPosition
    {
        get => Scene!.Camera.ToWorld(CanvasPosition);
        set => CanvasPosition = Scene!.Camera.ToCanvas(value);
    }

    /// <summary>Whether a point, counted from the upper left corner, lies on the node. Round things narrow it down.</summary>
    public virtual bool Contains(Vector2 local) =>
        local.X >= 0 && local.Y >= 0 && local.X <= size.X && local.Y <= size.Y;
}

/// <summary>Set-up in chains, so that a scene reads from top to bottom: <c>page.Add(new Image("cards/spade-14").At(360, 640).Sized(200, 280));</c></summary>
public static class Placing
{
    public static T At<T>(this T node, float x, float y) where T : Node { node.Position = new(x, y); return node; }
    public static T At<T>(this T node, Vector2 place) where T : Node { node.Position = place; return node; }
    public static T Sized<T>(this T node, float width, float height) where T : Node { node.Size = new(width, height); return node; }

    /// <summary>Where it stands on the wide canvas, and how large it is there: <c>.At(360, 734).Wide(640, 304)</c></summary>
    public static T Wide<T>(this T node, float x, float y, float width = 0, float height = 0, float scale = 0) where T : Node
    {
        node.PlaceWide(new(x, y), width > 0 ? new(width, height) : null, scale > 0 ? new(scale) : null);
        return node;
    }

    public static T Wide<T>(this T node, Vector2 place) where T : Node => node.Wide(place.X, place.Y);

    public static T Named<T>(this T node, string name) where T : Node { node.Name = name; return node; }
    public static T Tagged<T>(this T node, string tag) where T : Node { node.Tag = tag; return node; }
    public static T Turned<T>(this T node, float degrees) where T : Node { node.Rotation = degrees; return node; }
    public static T Scaled<T>(this T node, float scale) where T : Node { node.Scale = new(scale); return node; }
    public static T Faded<T>(this T node, float opacity) where T : Node { node.Opacity = opacity; return node; }
    public static T Hidden<T>(this T node) where T : Node { node.Active = false; return node; }
    public static T Pivoted<T>(this T node, float x, float y) where T : Node { node.Pivot = new(x, y); return node; }

    /// <summary>Position counts from this point of the parent: (0.5, 1) is the middle of its lower edge.</summary>
    public static T Anchored<T>(this T node, float x, float y) where T : Node { node.Anchor = new(x, y); return node; }

    /// <summary>Fills the parent, less these margins, and follows its size.</summary>
    public static T Fill<T>(this T node, float left = 0, float top = 0, float right = 0, float bottom = 0) where T : Node
    {
        node.Stretch(left, top, right, bottom);
        return node;
    }

    /// <summary>Fills the window to its edges, whatever shape that has; for lists that run on where the canvas ends.</summary>
    public static T FillWindow<T>(this T node) where T : Node { node.StretchToWindow(); return node; }

    /// <summary>Attaches a component and goes on with the node.</summary>
    public static T With<T>(this T node, Component component) where T : Node { node.Attach(component); return node; }
}
