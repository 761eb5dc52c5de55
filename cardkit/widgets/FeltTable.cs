namespace Zolo.CardKit;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The cloth of a table: emerald for betting, peacock for tricks, garnet for patience.</summary>
public sealed record Felt(SKColor Light, SKColor Main, SKColor Dark)
{
    public static readonly Felt Emerald = new(Palette.Of(0x2DBB7C), Palette.Of(0x0F7D55), Palette.Of(0x06472F));
    public static readonly Felt Peacock = new(Palette.Of(0x2FA3C4), Palette.Of(0x10628F), Palette.Of(0x072F55));
    public static readonly Felt Garnet = new(Palette.Of(0xD2486F), Palette.Of(0x8A1A48), Palette.Of(0x450A2A));
}

public static class FeltTables
{
    /// <summary>
    /// A table to the edges of any wide window, its rail half beyond them, for cards that need all of it. In an upright
    /// window it is as high as the scene.
    /// </summary>
    public static FeltTable AddWholeTable(this Node parent, Felt felt)
    {
        var table = parent.Add(new FeltTable(felt) { Radius = 62, HasLines = false });
        table.Attach(new WholeWindow { Beyond = 18, Highest = 1.4f });
        return table;
    }
}

/// <summary>A table with a wooden rail and a brass line, seen from above. The node's rectangle is the rail's.</summary>
public sealed class FeltTable(Felt felt) : Surface
{
    const float rail = 32, lip = 14;

    /// <summary>Of the rail's corners; without one the short sides are round.</summary>
    public float Radius { get; set; } = float.PositiveInfinity;

    /// <summary>Two fine lines on the cloth; off where cards lie to its edge.</summary>
    public bool HasLines { get; init; } = true;

    protected override string Look => $"{felt.Main} {Radius:0} {HasLines}";

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var wood = Box(0, 0, width, height);
        float round = Math.Min(Radius, Math.Min(width, height) / 2);
        canvas.Shadow(Box(2, 28, width - 4, height - 4), round, 0, 16, 0.6f);
        canvas.Fill(Box(0, lip, width, height), round, Palette.Of(0x2B0F08));
        canvas.Fill(wood, round, [Palette.Of(0xB5683A), Palette.Of(0x83421F), Palette.Of(0x52230F)], [0, 0.35f, 1]);
        canvas.Rim(wood, round, 3, [Palette.Of(0xFFDDAA).Fade(0.85f), Palette.Of(0xFFDDAA).Fade(0.12f), Palette.Of(0xFFDDAA).Fade(0.2f)], [0, 0.3f, 1]);

        var brass = SKRect.Inflate(wood, -27, -27);
        canvas.Fill(SKRect.Inflate(brass, 2, 3), round - 25, Palette.Of(0x2B0F08));
        canvas.Fill(brass, round - 27, [Palette.Of(0xFFE9A6), Palette.Of(0xD58A1E), Palette.Of(0xFFD976)]);

        var cloth = SKRect.Inflate(wood, -rail, -rail);
        Lay(canvas, cloth, round - rail);
        canvas.Rim(cloth, round - rail, 6, [Palette.Shadow.Fade(0.55f), Palette.Shadow.Fade(0.12f), White(0.14f)], [0, 0.35f, 1]);
        if (!HasLines) return;
        Line(canvas, SKRect.Inflate(cloth, -44, -44), round - rail - 44, 3, 0.34f);
        Line(canvas, SKRect.Inflate(cloth, -52, -52), round - rail - 52, 1.5f, 0.16f);
    }

    void Lay(SKCanvas canvas, SKRect cloth, float round)
    {
        // The light lies as wide as the table: a round gradient, pulled to its shape.
        var shape = SKMatrix.CreateScaleTranslation(cloth.Width, cloth.Height, cloth.Left, cloth.Top);
        using var paint = new SKPaint
        {
            IsAntialias = true, IsDither = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(0.5f, 0.36f), 0.72f,
                [felt.Light, felt.Main, felt.Dark], [0, 0.6f, 1], SKShaderTileMode.Clamp, shape),
        };
        canvas.DrawRoundRect(cloth, round, round, paint);
    }

    static void Line(SKCanvas canvas, SKRect box, float round, float width, float opacity)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = Palette.Of(0xFFE3A0).Fade(opacity) };
        canvas.DrawRoundRect(box, Math.Max(20, round), Math.Max(20, round), paint);
    }
}
