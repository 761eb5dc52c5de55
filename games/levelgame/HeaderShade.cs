namespace Zolo.LevelGames;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The dusk behind the header of an upright window, for games whose field scrolls: nobody is to be looked for under the
/// buttons. In a wide window the field ends below them.
/// </summary>
public sealed class HeaderShade : Node
{
    /// <summary>So far down nothing of the field is seen.</summary>
    const float height = 132;

    public HeaderShade() : base("Header shade")
    {
        this.Fill();
        TakesInput = false;
    }

    protected override void Draw(Painter painter)
    {
        if (Width > Height) return;
        var (corner, size) = World.Screen.WindowOn(Size);
        painter.Picture(Dusk, new(corner.X, corner.Y, corner.X + size.X, height));
    }

    static Picture Dusk => Pictures.Drawn(":levelgame header shade", 8, height, static canvas =>
    {
        var plum = Palette.Of(0x3A1245);
        using var paint = new SKPaint { Shader = SKShader.CreateLinearGradient(default, new(0, height),
            [plum.Fade(0.96f), plum.Fade(0.9f), plum.Fade(0)], [0, 0.62f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 8, height, paint);
    });
}
