namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Look;

/// <summary>How a view cone looks in one mood: it fades with the distance, and its edge is darker.</summary>
sealed class ConePaint : IDisposable
{
    const float near = 0.72f, far = 0.26f;

    static readonly SKPathBuilder outline = new();

    readonly SKPaint fill, edge;

    public ConePaint(SKColor colour, float viewRadius)
    {
        colour.ToHsl(out float hue, out float saturation, out float light);
        fill = new()
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(default, Ground.ToLayer(viewRadius), [colour.Fade(near), colour.Fade(far)], SKShaderTileMode.Clamp),
        };
        edge = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 3,
            StrokeJoin = SKStrokeJoin.Round, Color = SKColor.FromHsl(hue, saturation, light * 0.82f) };
    }

    /// <summary>The canvas's origin is the eye.</summary>
    /// <param name="rim">places in the world, seen from there</param>
    public void Draw(SKCanvas canvas, ReadOnlySpan<Vector3> rim, Vector2 eye, float opacity)
    {
        outline.MoveTo(0, 0);
        foreach (var point in rim)
        {
            var place = Ground.ToLayer(new Vector2(point.X, point.Y) - eye);
            outline.LineTo(place.X, place.Y);
        }
        outline.Close();
        using var path = outline.Detach();
        byte alpha = (byte)(255 * opacity);
        fill.Color = SKColors.White.WithAlpha(alpha);
        edge.Color = edge.Color.WithAlpha(alpha);
        canvas.DrawPath(path, fill);
        canvas.DrawPath(path, edge);
    }

    public void Dispose()
    {
        fill.Shader?.Dispose();
        fill.Dispose();
        edge.Dispose();
    }
}
