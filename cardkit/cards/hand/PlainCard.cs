namespace FENNIK_KIT;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The face of a card without a suit: its value alone, in red.</summary>
static class PlainCard
{
    public static Picture Of(int value) => Pictures.Drawn(":cards/plain-" + value.ToString("00"), 200, 280, canvas =>
    {
        string rank = value switch { 11 => "J", 12 => "Q", 13 => "K", 14 => "A", _ => value.ToString() };
        canvas.Fill(Brush.Box(0, 3, 200, 277), 18, Palette.Of(0xCBAA80));
        canvas.Fill(Brush.Box(0, 0, 200, 277), 18, [SKColors.White, Palette.Of(0xFFF6E4)]);
        using var red = new SKPaint { IsAntialias = true, Color = Palette.CardRed };
        canvas.DrawText(rank, 14, 71, SKTextAlign.Left, Fonts.Get(70, 800), red);
        canvas.DrawText(rank, 132, 232, SKTextAlign.Center, Fonts.Get(130, 800), red);
    });
}
