namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Lies over the whole window: the dark before a level, the white of a blow, the red of a hit.</summary>
sealed class Flash() : Node("Flash")
{
    /// <summary>The ground of the window itself: between two levels nothing else is there.</summary>
    public static readonly SKColor Dark = Palette.Of(0x270A37);

    public SKColor Colour { get; set; } = Dark;

    /// <summary>Strong at the edges and weak in the middle.</summary>
    public bool IsRim { get; set; }

    protected override void Draw(Painter painter)
    {
        if (Colour.Alpha == 0) return;
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        var place = SKRect.Create(corner.X, corner.Y, size.X, size.Y);
        if (IsRim) painter.Picture(Rim, place, Colour);
        else painter.Rect(place.Left, place.Top, place.Width, place.Height, Colour);
    }

    static Picture Rim => Pictures.Drawn(":hunter2d rim", 180, 320, static canvas =>
    {
        canvas.Scale(180, 320);
        using var light = new SKPaint { Shader = SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.72f,
            [SKColors.White.Fade(0.12f), SKColors.White.Fade(0.3f), SKColors.White], [0, 0.5f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(0, 0, 1, 1, light);
    });
}
