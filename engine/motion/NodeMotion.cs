namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Motions of nodes: <c>card.MoveTo(x, y, 0.24f).Ease(Ease.OutCubic)</c>. They start from where the node is when they
/// begin. A newer motion takes over from an older one that changes the same; the older one still ends, and says so, in its time.
/// </summary>
public static class NodeMotion
{
    // ---- any value

    public static Tween Tween(this Node node, Func<float> get, Action<float> set, float to, double seconds)
    {
        float from = 0;
        return new Tween(node, seconds, () => from = get(), t => set(from + (to - from) * t));
    }

    public static Tween Tween(this Node node, Func<Vector2> get, Action<Vector2> set, Vector2 to, double seconds)
    {
        var from = Vector2.Zero;
        return new Tween(node, seconds, () => from = get(), t => set(from + (to - from) * t));
    }

    public static Tween Tween(this Node node, Func<SKColor> get, Action<SKColor> set, SKColor to, double seconds)
    {
        var from = SKColors.Empty;
        return new Tween(node, seconds, () => from = get(), t => set(Mix(from, to, t)));
    }

    /// <summary>Calls with the eased progress, 0 to 1.</summary>
    public static Tween Tween(this Node node, double seconds, Action<float> apply) => new(node, seconds, null, apply);

    public static SKColor Mix(SKColor from, SKColor to, float t)
    {
        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), Part(from.Alpha, to.Alpha));
        byte Part(byte a, byte b) => (byte)Math.Clamp(a + (b - a) * t + 0.5f, 0, 255);
    }

    // ---- place

    public static Tween MoveTo(this Node node, Vector2 place, double seconds) =>
        node.Tween(() => node.Position, p => node.Position = p, place, seconds).Changes(Changed.Place);
    public static Tween MoveTo(this Node node, float x, float y, double seconds) => node.MoveTo(new Vector2(x, y), seconds);
    public static Tween MoveX(this Node node, float x, double seconds) => node.Tween(() => node.X, v => node.X = v, x, seconds).Changes(Changed.X);
    public static Tween MoveY(this Node node, float y, double seconds) => node.Tween(() => node.Y, v => node.Y = v, y, seconds).Changes(Changed.Y);

    public static Tween MoveBy(this Node node, Vector2 way, double seconds)
    {
        var from = Vector2.Zero;
        return new Tween(node, seconds, () => from = node.Position, t => node.Position = from + way * t).Changes(Changed.Place).Adapts();
    }

    /// <summary>To a place on the canvas, wherever in the tree the node hangs.</summary>
    public static Tween MoveOnCanvas(this Node node, Vector2 place, double seconds) =>
        node.Tween(() => node.CanvasPosition, p => node.CanvasPosition = p, place, seconds).Changes(Changed.Place);

    /// <summary>To a place in one or more hops; the height is in canvas units.</summary>
    public static Tween Jump(this Node node, Vector2 place, float height, double seconds, int hops = 1) => node.Hop(() => place, height, seconds, hops);

    /// <summary>On an arc that rises above the straight way.</summary>
    public static Tween Arc(this Node node, Vector2 place, float height, double seconds) => node.Jump(place, height, seconds).Ease(Ease.InOutQuad);

    static Tween Hop(this Node node, Func<Vector2> place, float height, double seconds, int hops)
    {
        var from = Vector2.Zero;
        return new Tween(node, seconds, () => from = node.Position, t =>
        {
            float hop = t * hops - MathF.Floor(Math.Min(t * hops, hops - 0.0001f));
            node.Position = Vector2.Lerp(from, place(), t) - new Vector2(0, 4 * height * hop * (1 - hop));
        }).Ease(Ease.Linear).Changes(Changed.Place);
    }

    // ---- to a place that is asked for anew: what moves while the window turns, or while its goal moves, still arrives

    /// <summary><c>card.MoveTo(() => PlaceOf(card), 0.24f)</c></summary>
    public static Tween MoveTo(this Node node, Func<Vector2> place, double seconds) =>
        node.Chase(() => node.Position, p => node.Position = p, place, seconds).Changes(Changed.Place).Adapts();

    public static Tween MoveX(this Node node, Func<float> x, double seconds) =>
        node.Chase(() => new(node.X, 0), p => node.X = p.X, () => new(x(), 0), seconds).Changes(Changed.X).Adapts();

    public static Tween MoveY(this Node node, Func<float> y, double seconds) =>
        node.Chase(() => new(0, node.Y), p => node.Y = p.Y, () => new(0, y()), seconds).Changes(Changed.Y).Adapts();

    public static Tween MoveOnCanvas(this Node node, Func<Vector2> place, double seconds) =>
        node.Chase(() => node.CanvasPosition, p => node.CanvasPosition = p, place, seconds).Changes(Changed.Place).Adapts();

    public static Tween Jump(this Node node, Func<Vector2> place, float height, double seconds, int hops = 1) =>
        node.Hop(place, height, seconds, hops).Adapts();
    public static Tween Arc(this Node node, Func<Vector2> place, float height, double seconds) => node.Jump(place, height, seconds).Ease(Ease.InOutQuad);

    static Tween Chase(this Node node, Func<Vector2> get, Action<Vector2> set, Func<Vector2> to, double seconds)
    {
        var from = Vector2.Zero;
        return new Tween(node, seconds, () => from = get(), t => set(from + (to() - from) * t));
    }

    // ---- turn and size

    /// <summary>Turns the shortest way.</summary>
    public static Tween TurnTo(this Node node, float degrees, double seconds)
    {
        float from = 0, way = 0;
        return new Tween(node, seconds, () => { from = node.Rotation; way = MathF.IEEERemainder(degrees - from, 360); }, t => node.Rotation = from + way * t)
            .Changes(Changed.Turn);
    }

    /// <summary>Turns by that much, full turns included.</summary>
    public static Tween TurnBy(this Node node, float degrees, double seconds)
    {
        float from = 0;
        return new Tween(node, seconds, () => from = node.Rotation, t => node.Rotation = from + degrees * t).Changes(Changed.Turn).Adapts();
    }

    public static Tween ScaleTo(this Node node, float scale, double seconds) => node.ScaleTo(new Vector2(scale), seconds);
    public static Tween ScaleTo(this Node node, Vector2 scale, double seconds) =>
        node.Tween(() => node.Scale, s => node.Scale = s, scale, seconds).Changes(Changed.Scale);
    public static Tween SizeTo(this Node node, Vector2 size, double seconds) => node.Tween(() => node.Size, s => node.Size = s, size, seconds);

    // ---- looks

    public static Tween FadeTo(this Node node, float opacity, double seconds) =>
        node.Tween(() => node.Opacity, o => node.Opacity = o, opacity, seconds).Changes(Changed.Opacity);
    public static Tween ColourTo(this Image image, SKColor colour, double seconds) => image.Tween(() => image.Colour, c => image.Colour = c, colour, seconds);
    public static Tween ColourTo(this Label label, SKColor colour, double seconds) => label.Tween(() => label.Colour, c => label.Colour = c, colour, seconds);
    public static Tween FillTo(this Image image, float filled, double seconds) => image.Tween(() => image.Filled, f => image.Filled = f, filled, seconds);

    // ---- character

    /// <summary>Appears with a small overshoot.</summary>
    public static Tween PopIn(this Node node, double seconds = 0.24)
    {
        node.Opacity = 0;
        return new Tween(node, seconds, null, t =>
        {
            node.Opacity = Math.Min(1, t * 2.5f);
            node.Scale =
                new Vector2(t < 0.6f ? 0.86f + 0.19f * Easing.At(Ease.OutQuad, t / 0.6f) : 1.05f - 0.05f * Easing.At(Ease.InOutSine, (t - 0.6f) / 0.4f));
        }).Ease(Ease.Linear);
    }

    /// <summary>Trembles round its place, wherever that moves meanwhile, and comes to rest there.</summary>
    public static Tween Shake(this Node node, float strength, double seconds, int strokes = 10) => new Tween(node, seconds, null, t =>
    {
        float turn = t * strokes * MathF.PI;
        node.Tremble = t >= 1 ? Vector2.Zero : new Vector2(MathF.Sin(turn * 2.1f), MathF.Cos(turn * 1.7f + 1) * 0.6f) * (strength * (1 - t));
    }).Ease(Ease.Linear).Changes(Changed.Tremble);

    /// <summary>Grows by a part of its size and swings back.</summary>
    public static Tween Punch(this Node node, float strength = 0.2f, double seconds = 0.3, int swings = 2) => new Tween(node, seconds, null, t =>
        node.Swelling = t >= 1 ? 1 : 1 + strength * MathF.Sin(t * swings * MathF.PI) * (1 - t)).Ease(Ease.Linear).Changes(Changed.Swelling);

    public static void StopMotion(this Node node) => node.Timeline.ForEachTween(tween => { if (tween.Owner == node) tween.Stop(); });

    /// <summary>Brings all motions of the node to their end now, completion callbacks included.</summary>
    public static void FinishMotion(this Node node) => node.Timeline.ForEachTween(tween => { if (tween.Owner == node) tween.Finish(); });

    public static bool IsMoving(this Node node)
    {
        bool moving = false;
        node.Timeline.ForEachTween(tween => moving |= tween.Owner == node && tween.IsPlaying);
        return moving;
    }
}
