namespace VoradAroRavi;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The empty place of somebody whose face stands in the middle: a broken ring, and whose it is.</summary>
public sealed class AwaySign : Surface
{
    public AwaySign(string name) : base("Away")
    {
        Size = new(96, 96);
        TakesInput = false;
        var plate = Add(new Plate()).Sized(128, 40).At(Width / 2, Height + 28);
        plate.Add(new Label(name, 20, 700) { Fits = true, IsForeign = true }).Sized(112, 26).At(plate.Size / 2);
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        using var dashes = SKPathEffect.CreateDash([16, 9], 0);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, Color = Palette.Gold, PathEffect = dashes };
        using var ground = new SKPaint { IsAntialias = true, Color = Palette.Inset.Fade(0.4f) };
        canvas.DrawCircle(width / 2, height / 2, width / 2 - 4, ground);
        canvas.DrawCircle(width / 2, height / 2, width / 2 - 4, line);
    }
}
