namespace Zolo.CardLines;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Golden words in a berry edge, with stars that twinkle round them: what a line is, and what it earns.</summary>
public sealed class GoldWords : Node
{
    const float edge = 15, margin = 30;

    static readonly (float X, float Y, float Size)[] stars = [(-22, 0.28f, 40), (-4, 0.95f, 22), (24, 0.9f, 46), (6, 0.08f, 24)];

    readonly Picture picture;

    public GoldWords(string text, float size) : base(text)
    {
        TakesInput = false;
        Layer = Layers.Words;
        Size = new(TextLayout.Measure(text, size, 800) + edge, size * 1.1f);
        picture = Make(text, size, Size);
        for (int i = 0; i < stars.Length; i++)
        {
            var (x, y, across) = stars[i];
            var star = Add(new Image(Star)).Sized(across, across).At(i < 2 ? x : Width + x, Height * y);
            star.Scale = new(0.2f);
            star.ScaleTo(1, 0.35).Ease(Ease.InOutSine).After(0.15 + i * 0.17).Repeat(-1, Loop.ThereAndBack);
        }
    }

    /// <summary>From where they rise, on the canvas as it lies now.</summary>
    public Func<Vector2> Start { get; set; } = static () => default;

    protected override void Draw(Painter painter) => painter.Picture(picture, new SKRect(-margin, -margin, Width + margin, Height + margin));

    static Picture Make(string text, float size, Vector2 room) =>
        Pictures.Drawn($":gold words {size:0} {text}", room.X + 2 * margin, room.Y + 2 * margin, canvas =>
    {
        using var set = TextLayout.Set(text, new TextStyle(size, 800, SKColors.White), tags: false);
        canvas.Translate(margin + edge / 2, margin + (room.Y - set.Size.Y) / 2);
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = edge };
        float middle = set.Size.Y / 2;
        using (rim.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10)) Write(8, Palette.Shadow.Fade(0.7f));
        rim.MaskFilter = null;
        Write(4, Palette.Of(0x5C1040));
        Write(0, Palette.Of(0xA62369));
        using var gold = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, middle - size * 0.4f), new(0, middle + size * 0.4f),
                [Palette.Of(0xFFF9D8), Palette.Of(0xFFD34D), Palette.Of(0xFF9D1F)], [0, 0.5f, 1], SKShaderTileMode.Clamp),
        };
        foreach (var run in set.Runs) canvas.DrawText(run.Blob, run.X, run.Baseline, gold);

        void Write(float down, SKColor colour)
        {
            rim.Color = colour;
            foreach (var run in set.Runs) canvas.DrawText(run.Blob, run.X, run.Baseline + down, rim);
        }
    });

    /// <summary>A star with four long points.</summary>
    static Picture Star => Pictures.Drawn(":twinkle", 100, 100, static canvas =>
    {
        using var shape = new SKPathBuilder();
        shape.MoveTo(50, 1);
        shape.CubicTo(53, 34, 66, 47, 99, 50);
        shape.CubicTo(66, 53, 53, 66, 50, 99);
        shape.CubicTo(47, 66, 34, 53, 1, 50);
        shape.CubicTo(34, 47, 47, 34, 50, 1);
        shape.Close();
        using var path = shape.Detach();
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(path, white);
    });
}
