namespace ZoloUI;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>A thick ring in the player's colour, lit from above.</summary>
public sealed class SeatRing : Surface
{
    public static readonly SKColor Brass = Palette.Of(0xE0A03C);

    SKColor colour = Brass;
    string look = "";

    public SKColor Colour { get => colour; set => (colour, look) = (value, value.ToString()); }

    protected override string Look => look;

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        SKColor light = NodeMotion.Mix(Colour, SKColors.White, 0.5f), dark = NodeMotion.Mix(Colour, Palette.Shadow, 0.4f);
        float thick = width * 0.085f;
        canvas.Rim(Box(0, 3, width, height), width / 2, thick, [dark, dark]);
        canvas.Rim(Box(0, 0, width, height), width / 2, thick, [light, Colour, dark]);
        canvas.Rim(Box(thick * 0.2f, thick * 0.2f, width - thick * 0.4f, height - thick * 0.4f), width / 2, 1.6f, [White(0.8f), White(0.1f), White(0.25f)]);
    }
}
