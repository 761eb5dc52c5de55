namespace Zolo.Engine;

using System.Numerics;

public enum Orientation
{
    Portrait,
    Landscape,
    /// <summary>Takes whichever of the two canvases fills the window better and is told when that changes.</summary>
    Any,
}

public static class Canvas
{
    public static readonly Vector2 Portrait = new(720, 1280), Landscape = new(1280, 720);

    public static Vector2 CanvasSize(this Orientation orientation, bool wide = false) =>
        orientation == Orientation.Landscape || (orientation == Orientation.Any && wide) ? Landscape : Portrait;
}

/// <summary>
/// The window as scenes see it. A canvas of 720 x 1280 or 1280 x 720 is fitted whole into the window; the rest of
/// the window shows the room's wall.
/// </summary>
public sealed class Screen
{
    /// <summary>The window in real pixels.</summary>
    public Vector2 Window { get; private set; } = Canvas.Portrait;

    /// <summary>Raised after the window has changed its size or the orientation has.</summary>
    public event Action? Resized;

    public bool IsWide => Window.X > Window.Y;

    /// <summary>Turned off while something is steered by keys alone. Who turns it off turns it on again.</summary>
    public bool ShowsMouse { get; set; } = true;

    /// <summary>Of the scene that is played; what lies over all scenes is measured like it.</summary>
    public Orientation Orientation
    {
        get => orientation;
        set { if (orientation != value) { orientation = value; Resized?.Invoke(); } }
    }

    Orientation orientation = Orientation.Any;

    /// <summary>Pixels per canvas unit.</summary>
    public float ScaleOf(Vector2 canvas) => MathF.Min(Window.X / canvas.X, Window.Y / canvas.Y);

    public Matrix3x2 MatrixOf(Vector2 canvas)
    {
        float scale = ScaleOf(canvas);
        return Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((Window - canvas * scale) / 2);
    }

    /// <summary>The point of that canvas under a pixel of the window.</summary>
    public Vector2 FromPixel(Vector2 pixel, Vector2 canvas) => (pixel - (Window - canvas * ScaleOf(canvas)) / 2) / ScaleOf(canvas);

    /// <summary>The whole window in units of that canvas: walls and dims are drawn this large.</summary>
    public (Vector2 UpperLeft, Vector2 Size) WindowOn(Vector2 canvas)
    {
        float scale = ScaleOf(canvas);
        return (-(Window / scale - canvas) / 2, Window / scale);
    }

    public void Resize(float width, float height)
    {
        var size = Vector2.Max(new(width, height), Vector2.One);
        if (size == Window) return;
        Window = size;
        Resized?.Invoke();
    }
}
