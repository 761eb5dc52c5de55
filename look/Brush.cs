namespace Zolo.Look;

using SkiaSharp;

/// <summary>
/// The strokes that all finished things are made of. They draw pictures that are kept, never a running frame, so they
/// may take their time. Light comes from the top; lips and shadows lie below.
/// </summary>
public static class Brush
{
    public static SKRect Box(float x, float y, float width, float height) => SKRect.Create(x, y, width, height);

    public static void Fill(this SKCanvas canvas, SKRect box, float radius, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>A vertical gradient; the stops are spread evenly unless places are given.</summary>
    public static void Fill(this SKCanvas canvas, SKRect box, float radius, SKColor[] colours, float[]? places = null)
    {
        using var paint = new SKPaint { IsAntialias = true, IsDither = true, Shader = Vertical(box, colours, places) };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>A line along the inside of the edge.</summary>
    public static void Rim(this SKCanvas canvas, SKRect box, float radius, float width, SKColor[] colours, float[]? places = null)
    {
        var inner = SKRect.Inflate(box, -width / 2, -width / 2);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Shader = Vertical(box, colours, places) };
        canvas.DrawRoundRect(inner, Math.Max(0, radius - width / 2), Math.Max(0, radius - width / 2), paint);
    }

    /// <summary>The same shape, blurred and moved down.</summary>
    public static void Shadow(this SKCanvas canvas, SKRect box, float radius, float down, float blur, float opacity)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = filter, Color = Palette.Shadow.WithAlpha((byte)(opacity * 255)) };
        canvas.DrawRoundRect(SKRect.Create(box.Left, box.Top + down, box.Width, box.Height), radius, radius, paint);
    }

    public static void Glow(this SKCanvas canvas, SKRect box, float radius, float blur, SKColor colour)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = filter, Color = colour };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    public static SKShader Vertical(SKRect box, SKColor[] colours, float[]? places = null) =>
        SKShader.CreateLinearGradient(new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), colours, places, SKShaderTileMode.Clamp);

    public static SKColor White(float opacity) => SKColors.White.WithAlpha((byte)(opacity * 255 + 0.5f));

    public static SKColor Fade(this SKColor colour, float opacity) => colour.WithAlpha((byte)(opacity * 255 + 0.5f));
}
