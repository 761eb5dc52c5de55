namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How a view cone looks in one mood: it fades with the distance, and its edge is darker.</summary>
sealed class ConePaint : IDisposable
{
    const float near = 0.72f, far = 0.26f;

    static readonly SKPath path = new();

    readonly SKPaint fill, edge;

    public ConePaint(SKColor colour, float viewRadius)
    {
        colour.ToHsl(out float hue, out float saturation, out float light);
        fill = new()
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(default, Ground.ToLayer(viewRadius), [colour.Fade(near), colour.Fade(far)], SKShaderTileMode.Clamp),
        };
        edge = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeJoin = SKStrokeJoin.Round, Color = SKColor.FromHsl(hue, saturation, light * 0.82f) };
    }

    /// <param name="rim">begins in the eye, which is also the canvas's origin</param>
    public void Draw(Painter painter, SKPoint[] rim, float opacity)
    {
#pragma warning disable CS0618   // a builder would make a new path for every cone of every frame
        path.Rewind();
        path.AddPoly(rim, true);
#pragma warning restore CS0618
        byte alpha = (byte)(255 * painter.Alpha * opacity);
        fill.Color = SKColors.White.WithAlpha(alpha);
        edge.Color = edge.Color.WithAlpha(alpha);
        painter.Canvas.DrawPath(path, fill);
        painter.Canvas.DrawPath(path, edge);
    }

    public void Dispose()
    {
        fill.Shader?.Dispose();
        fill.Dispose();
        edge.Dispose();
    }
}
