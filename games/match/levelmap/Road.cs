using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

namespace Zolo.LevelMaps;

/// <summary>
/// The ground and the road on it. Both are pieces with room for ten levels that are laid one above the other from below;
/// in a wide window the ground goes on at both sides as its own mirror image.
/// </summary>
sealed class Road : Node
{
    /// <summary>From level to level.</summary>
    public const float Step = 128;

    const float wide = 720, high = 1280, first = 64, beyond = 320;

    readonly Picture ground, path = Pictures.Get("levelmap/path");
    readonly float length;

    public Road(string ground, int levels) : base("Road")
    {
        this.ground = Pictures.Get("levelmap/background-" + ground);
        length = levels * Step + beyond;   // the header covers the end
    }

    float Left => (Width - wide) / 2;

    public void Fit(Vector2 window) => Size = new(window.X, Math.Max(length, window.Y));

    public Vector2 PlaceOf(int level) => new(Left + wide / 2 + 200 * MathF.Sin(level * MathF.PI / 5), Height - first - level * Step);

    /// <summary>The lowest level that is seen above that line.</summary>
    public int LowestAt(float line) => Math.Max(0, (int)((Height - first - line) / Step));

    protected override void Draw(Painter painter)
    {
        // Only what is seen; the pieces lie a pixel over each other, so that there is no seam.
        float top = -Y, bottom = top + Parent!.Height, tall = high + 1 / painter.PixelScale;
        for (float y = Height - high * MathF.Ceiling((Height - top) / high); y < bottom; y += high)
        {
            if (y + high < top) continue;
            painter.Land(ground, SKRect.Create(Left, y, wide, tall), beside: Left);
            painter.Picture(path, SKRect.Create(Left, y, wide, tall));
        }
    }
}
