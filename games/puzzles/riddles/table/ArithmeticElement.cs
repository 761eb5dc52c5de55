namespace TrickyPuzzle;

using SkiaSharp;
using Zolo.Look;

/// <summary>A sign between two pictures, drawn as it is written by hand: × for "x", ÷ for "/".</summary>
public sealed class ArithmeticElement : Surface
{
    const float arm = 12.5f;

    readonly Arithmetics sign;

    public ArithmeticElement(Arithmetics sign, float scale = 1) : base(sign.Text())
    {
        this.sign = sign;
        Size = new(4 * arm, 4 * arm);
        Scale = new(scale);
    }

    protected override string Look => Name;

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Translate(width / 2, height / 2);
        using var ink = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 9, StrokeCap = SKStrokeCap.Round, Color = Palette.Plum };
        if (sign is Arithmetics.MULTIPLICATION) canvas.RotateDegrees(45);
        if (sign is Arithmetics.PLUS or Arithmetics.MULTIPLICATION) canvas.DrawLine(0, -arm, 0, arm, ink);
        if (sign is Arithmetics.EQUAL)
        {
            canvas.DrawLine(-arm, -8, arm, -8, ink);
            canvas.DrawLine(-arm, 8, arm, 8, ink);
        }
        else canvas.DrawLine(-arm, 0, arm, 0, ink);
        if (sign is not Arithmetics.DIVISION) return;
        canvas.DrawLine(0, -arm - 1, 0, -arm, ink);
        canvas.DrawLine(0, arm, 0, arm + 1, ink);
    }
}
