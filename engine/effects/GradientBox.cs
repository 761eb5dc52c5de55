namespace Zolo.Engine;

using SkiaSharp;

/// <summary>A rectangle or disc shaded with a colour at each corner.</summary>
public class GradientBox : Node
{
    static readonly SKPaint paint = new() { IsAntialias = true, IsDither = true };
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    SKImage? corners;

    /// <summary>Corners of this radius; half the size makes a disc.</summary>
    public float Radius { get; set; }

    public void SetColours(SKColor upperLeft, SKColor upperRight, SKColor lowerRight, SKColor lowerLeft)
    {
        // Four pixels, stretched between their centres, give the whole gradient.
        using var pixels = new SKBitmap(2, 2);
        pixels.SetPixel(0, 0, upperLeft);
        pixels.SetPixel(1, 0, upperRight);
        pixels.SetPixel(1, 1, lowerRight);
        pixels.SetPixel(0, 1, lowerLeft);
        corners?.Dispose();
        corners = SKImage.FromBitmap(pixels);
    }

    protected override void Draw(Painter painter)
    {
        if (corners is null) return;
        if (Radius > 0)
        {
            painter.CanvasFor(Radius).Save();
            painter.Clip(Size, Radius);
        }
        paint.Color = painter.Shade(SKColors.White);
        painter.CanvasFor((corners, Size)).DrawImage(corners, new SKRect(0.5f, 0.5f, 1.5f, 1.5f), new SKRect(0, 0, Width, Height), smooth, paint);
        if (Radius > 0) painter.CanvasFor(0).Restore();
    }

    protected override void OnDestroyed() => corners?.Dispose();
}
