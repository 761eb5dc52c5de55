namespace CARROM;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The arrow that points where the striker will fly. Its tail is its place; it turns round it.</summary>
public sealed class AimArrow : Node
{
    const float high = 80, shortest = 112, scale = 0.56f;

    static readonly SKPaint outline = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = 9 };
    static readonly SKPaint edge = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = 3 };

    /// <summary>Soft, firm and hard shots.</summary>
    static readonly (SKPaint Fill, SKColor Edge)[] colours =
    [
        Coloured(Palette.Players[2]), Coloured(Palette.Players[1]), Coloured(Palette.Players[0]),
    ];

    SKPath? path;
    float drawn;

    public AimArrow() : base("Arrow")
    {
        Pivot = new(0, 0.5f);
        Size = new(shortest, high);
        TakesInput = false;
    }

    /// <summary>0 to 2: see <see cref="colours"/>.</summary>
    public int Strength { get; set; }

    public static int Strengths => colours.Length;

    static (SKPaint, SKColor) Coloured(PlayerTone tone) => (new SKPaint
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, high), [tone.Light, tone.Main, tone.Main], [0, 0.5f, 1], SKShaderTileMode.Clamp),
    }, tone.Dark);

    protected override void Draw(Painter painter)
    {
        // A very short arrow is a small one, as its head has a length of its own.
        float length = Math.Max(Width, shortest), size = Width / length;
        if (path is null || MathF.Abs(drawn - length) > 0.5f)
        {
            path?.Dispose();
            path = Outline(drawn = length);
        }
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(Measures.StrikerRadius, high / 2);
        canvas.Scale(size * scale, size * scale);
        canvas.Translate(0, -high / 2);
        var (fill, dark) = colours[Strength];
        outline.Color = painter.Shade(SKColors.White);
        edge.Color = painter.Shade(dark);
        fill.Color = painter.Shade(SKColors.White);
        canvas.DrawPath(path, outline);
        canvas.DrawPath(path, edge);
        canvas.DrawPath(path, fill);
        canvas.Restore();
    }

    static SKPath Outline(float length)
    {
        float neck = length - 84;
        return SKPath.ParseSvgPathData(string.Create(CultureInfo.InvariantCulture,
            $"M25 27H{neck}V10C{neck} 5 {neck + 5} 3 {neck + 10} 6L{length - 8} 36C{length - 5} 38 {length - 5} "
                + $"42 {length - 8} 44L{neck + 10} 74C{neck + 5} 77 {neck} 75 {neck} 70V53H25A13 13 0 0 1 25 27Z"));
    }

    protected override void OnDestroyed() => path?.Dispose();
}
