namespace Zolo.Look;

using SkiaSharp;
using static Zolo.Look.Brush;

/// <summary>A gold rim with a glow, behind a plate of the same size: this one is on turn.</summary>
public sealed class LitRim : Surface
{
    /// <summary>The plate's.</summary>
    public float Radius { get; init; } = 18;

    protected override string Look => $"{Radius:0}";

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(-3, -3, width + 6, height + 6);
        canvas.Glow(box, Radius + 3, 8, Palette.Gold.Fade(0.75f));
        canvas.Fill(box, Radius + 3, [Palette.Of(0xFFF2A8), Palette.Of(0xFFC93C)]);
    }
}
