namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Shows a <see cref="Space"/> in its rectangle, among 2D nodes like any picture. Nodes can be pinned to points of the
/// space: labels, badges, arrows.
/// </summary>
public class SpaceView(Space space) : Node
{
    readonly SpaceRenderer renderer = new();
    SpaceSketch? sketch;
    readonly List<(Node Node, Func<Vector3> Point)> pinned = [];

    public Space Space { get; } = space;

    /// <summary>Draws so many pixels, whatever the window has: for weak machines, or a coarse look.</summary>
    public Vector2? Resolution { get; set; }

    /// <summary>Through this the finished picture is seen.</summary>
    public SKColorFilter? Filter { get; set; }

    float Aspect => Width / MathF.Max(1, Height);

    /// <summary>
    /// Covers the whole window. So many degrees belong to the width of an upright canvas, which every window shows whole; wider
    /// or higher ones see more of the space. Its pivot must be its upper left corner.
    /// </summary>
    public void FillWindow(float degreesAcross)
    {
        var canvas = Scene!.Root.Size;
        (Position, Size) = World.Screen.WindowOn(canvas);
        float across = MathF.Min(canvas.X, canvas.Y * Canvas.Portrait.X / Canvas.Portrait.Y);
        Space.Eye.ViewAngle = 2 * MathF.Atan(MathF.Tan(degreesAcross * MathF.PI / 360) * Height / across) * 180 / MathF.PI;
    }

    /// <summary>
    /// Shows all these points within a part of the canvas, as large as they fit there: the eye keeps its way of looking, but
    /// moves aside and takes the angle that it needs.
    /// </summary>
    public void Frame(ReadOnlySpan<Vector3> points, Vector2 upperLeft, Vector2 lowerRight)
    {
        var eye = Space.Eye;
        // What is nearer grows faster: a few rounds settle it.
        for (int round = 0; round < 12; round++)
        {
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            float away = 0;
            foreach (var point in points)
            {
                var place = Position + ToView(point);
                (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
                away += Vector3.Dot(point - eye.Position, eye.Forward) / points.Length;
            }
            float half = MathF.Tan(eye.ViewAngle * MathF.PI / 360);
            var aside = (low + high - upperLeft - lowerRight) / Height * half * away;
            eye.Position += Vector3.Transform(new(aside.X, -aside.Y, 0), eye.Rotation);
            var room = (lowerRight - upperLeft) / (high - low);
            eye.ViewAngle = 2 * MathF.Atan(half / MathF.Min(room.X, room.Y)) * 180 / MathF.PI;
        }
    }

    /// <summary>The same, but the eye takes its time.</summary>
    public Tween FrameWithin(double seconds, ReadOnlySpan<Vector3> points, Vector2 upperLeft, Vector2 lowerRight)
    {
        var eye = Space.Eye;
        var (from, narrow) = (eye.Position, eye.ViewAngle);
        Frame(points, upperLeft, lowerRight);
        var (to, wide) = (eye.Position, eye.ViewAngle);
        (eye.Position, eye.ViewAngle) = (from, narrow);
        return this.Tween(seconds, part => (eye.Position, eye.ViewAngle) = (Vector3.Lerp(from, to, part), narrow + (wide - narrow) * part))
            .Ease(Ease.InOutSine);
    }

    /// <summary>Keeps a child at a point of the space.</summary>
    public T Pin<T>(T node, Func<Vector3> point) where T : Node
    {
        pinned.Add((node, point));
        return node.Parent == this ? node : Add(node);
    }

    /// <summary>Where a point of the space appears, counted from the view's upper left corner.</summary>
    public Vector2 ToView(Vector3 point)
    {
        var on = Vector4.Transform(new Vector4(point, 1), Space.Eye.Matrix(Aspect));
        return on.W <= 0 ? new(float.NaN) : new((on.X / on.W + 1) / 2 * Width, (1 - on.Y / on.W) / 2 * Height);
    }

    /// <summary>The point of the space under a point of the view, so far in front of the eye.</summary>
    public Vector3 ToSpace(Vector2 view, float ahead) =>
        Space.Eye.Point(new(view.X / Width * 2 - 1, 1 - view.Y / Height * 2), Aspect, ahead);

    protected override void Draw(Painter painter)
    {
        foreach (var (node, point) in pinned)
            if (!node.IsDestroyed && ToView(point()) is { X: not float.NaN } place) node.Position = place;

        // Pictures drawn by the processor cannot show what lies on the card.
        var size = Resolution ?? Size * painter.PixelScale;
        if (painter.IsOnCard && renderer.Render(Space, (int)MathF.Round(size.X), (int)MathF.Round(size.Y)) is { } picture)
        {
            painter.CanvasFor(renderer.Version);
            painter.Image(picture, new SKRect(0, 0, Width, Height), Filter);
        }
        else (sketch ??= new()).Draw(Space, painter, Width, Height);
    }

    protected override void OnDestroyed() => renderer.Dispose();
}
