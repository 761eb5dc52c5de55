namespace Where_is_the_floor;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The dark behind everything, a little lighter where the way leads.</summary>
public sealed class Night : Node
{
    /// <summary>One colour for the fog, the depth and the wall behind: so nothing has an end.</summary>
    public static readonly SKColor Colour = Palette.Of(0x2B0F45);
    public static readonly SKColor Ambient = Palette.Of(0xA090E8);

    readonly Picture sky = Pictures.Drawn(":pillars night", 16, 1280, static canvas =>
    {
        using var paint = new SKPaint
        {
            IsDither = true,
            Shader = SKShader.CreateLinearGradient(default, new(0, 1280), [Palette.Of(0x210B3C), Palette.Of(0x4C1C66),
                Palette.Of(0x3A1458), Colour, Colour, Palette.Of(0x1B0834)], [0, 0.19f, 0.28f, 0.4f, 0.7f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, 16, 1280, paint);
    });

    /// <summary>A soft round light; also mist, and the pool of light under the ball.</summary>
    public static Picture Glow(string name, float size, uint colour, float strength) => Pictures.Drawn($":pillars {name}", size, size, canvas =>
    {
        var tone = Palette.Of(colour);
        using var paint = new SKPaint
        {
            IsDither = true,
            Shader = SKShader.CreateRadialGradient(new(size / 2, size / 2), size / 2,
                [tone.Fade(strength), tone.Fade(strength * 0.42f), tone.Fade(strength * 0.1f), tone.Fade(0)], [0, 0.3f, 0.65f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, size, size, paint);
    });

    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Size);
        painter.Picture(sky, SKRect.Create(corner.X - 8, corner.Y, size.X + 16, size.Y));
    }
}
