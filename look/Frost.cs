namespace Zolo.Look;

using SkiaSharp;
using Zolo.Engine;

/// <summary>
/// What lies below a dialog, out of focus. It is taken once, when the dialog opens or the window changes, and then kept:
/// blurring a running game in every frame would cost more than the game.
/// </summary>
sealed class Frost
{
    const int coarser = 4;
    const float blur = 3.5f;

    readonly SKPaint paint = new();
    SKImage? kept;
    SKSizeI window;

    public void Melt()
    {
        kept?.Dispose();
        kept = null;
    }

    /// <summary>Call it when everything below has been drawn. Where nothing is really drawn it does nothing.</summary>
    public void Draw(Painter painter, float pixelsPerUnit)
    {
        var canvas = painter.CanvasFor(kept);
        var bounds = canvas.DeviceClipBounds;
        if (kept is null || bounds.Size != window)
        {
            if (painter.Canvas.Surface is not { } surface) return;
            Melt();
            window = bounds.Size;
            kept = Take(surface, blur * pixelsPerUnit / coarser);
        }
        if (kept is null) return;
        paint.Color = SKColors.White.WithAlpha((byte)(255 * painter.Alpha));
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(kept, SKRect.Create(window.Width, window.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    SKImage? Take(SKSurface surface, float sigma)
    {
        using var sharp = surface.Snapshot();
        var info = new SKImageInfo(Math.Max(1, window.Width / coarser), Math.Max(1, window.Height / coarser));
        using var small = surface.Context is { } card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
        if (small is null) return null;
        using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(sigma, sigma, SKShaderTileMode.Clamp) };
        small.Canvas.DrawImage(sharp, SKRect.Create(info.Width, info.Height), new SKSamplingOptions(SKFilterMode.Linear), soft);
        return small.Snapshot();
    }
}
