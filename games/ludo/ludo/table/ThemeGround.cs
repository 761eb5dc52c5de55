namespace Zolo.Ludo;

using SkiaSharp;
using Zolo.Engine;

/// <summary>The ground of a theme: it fills the whole window, an upright one with its middle.</summary>
public sealed class ThemeGround() : Node("Ground")
{
    public Picture? Art { get; set; }

    protected override void Draw(Painter painter)
    {
        if (Art is null) return;
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        float scale = Math.Max(size.X / 1280, size.Y / 720), width = 1280 * scale, height = 720 * scale;
        painter.Picture(Art, SKRect.Create(corner.X + (size.X - width) / 2, corner.Y + (size.Y - height) / 2, width, height));
    }
}
