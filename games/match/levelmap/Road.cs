namespace Zolo.LevelMaps;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The ground and the road on it. Both are pieces with room for ten levels that are laid one above the other from below. In a
/// wide window the road runs from left to right over a land of its own, whose pieces join each other.
/// </summary>
sealed class Road : Node
{
    /// <summary>From level to level.</summary>
    public const float Step = 128;

    const float wide = 720, high = 1280, first = 64, beyond = 320, firstAcross = 110;

    /// <summary>A piece of the wide land is as long as ten levels, so that all that stands on it stands beside the road.</summary>
    const float wideLand = 10 * Step;

    readonly Picture ground, groundAcross, path = Pictures.Get("levelmap/path");
    readonly float length;

    /// <summary>The way across, as long as the same part of it is seen: a new one each time, and the picture could not rest.</summary>
    SKPath? way;
    (float Left, float Right, float Height) seen;

    public Road(string ground, int levels) : base("Road")
    {
        this.ground = Pictures.Get("levelmap/background-" + ground);
        groundAcross = Pictures.Get($"levelmap/background-{ground}-wide");
        length = levels * Step + beyond;   // the header covers the end
    }

    float Left => (Width - wide) / 2;

    /// <summary>In a wide window it runs from left to right.</summary>
    public bool Across { get; private set; }

    public void Fit(Vector2 window, bool across)
    {
        Across = across;
        Size = across ? new(Math.Max(length, window.X), window.Y) : new(window.X, Math.Max(length, window.Y));
    }

    public Vector2 PlaceOf(int level) =>
        Across ? new(firstAcross + level * Step, Wave(level)) : new(Left + wide / 2 + 200 * MathF.Sin(level * MathF.PI / 5), Height - first - level * Step);

    /// <summary>The first level that is seen beyond that line, on the way up or to the right.</summary>
    public int LowestAt(float line) => Math.Max(0, (int)((Across ? line - firstAcross : Height - first - line) / Step));

    // Below the header.
    float Wave(float level) => Height / 2 + 66 - 150 * MathF.Sin(level * MathF.PI / 5);

    void DrawAcross(Painter painter)
    {
        float left = -X, right = left + Parent!.Width, tall = MathF.Max(wideLand, Height), seam = 1 / painter.PixelScale;
        for (float x = wideLand * MathF.Floor(left / wideLand); x < right; x += wideLand)
            painter.Picture(groundAcross, SKRect.Create(x, (Height - tall) / 2, wideLand + seam, tall));

        if (way is null || seen != (left, right, Height))
        {
            seen = (left, right, Height);
            way?.Dispose();
            using var line = new SKPathBuilder();
            line.MoveTo(left - 64, Wave((left - 64 - firstAcross) / Step));
            for (float x = left - 48; x <= right + 64; x += 16) line.LineTo(x, Wave((x - firstAcross) / Step));
            way = line.Detach();
        }
        Stroke(12, 74, new SKColor(0x1A, 0x04, 0x20, 0x29));
        Stroke(6, 62, new(0xA9, 0x74, 0x3C));
        Stroke(0, 62, new(0xF3, 0xD6, 0xA0));
        Stroke(0, 53, new(0xFB, 0xE6, 0xBD));

        void Stroke(float down, float thickness, SKColor colour)
        {
            way.Offset(0, down);
            painter.Path(way, colour, thickness);
            way.Offset(0, -down);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Across)
        {
            DrawAcross(painter);
            return;
        }
        // Only what is seen; the pieces lie a pixel over each other, so that there is no seam.
        float top = -Y, bottom = top + Parent!.Height, tall = high + 1 / painter.PixelScale;
        for (float y = Height - high * MathF.Ceiling((Height - top) / high); y < bottom; y += high)
        {
            if (y + high < top) continue;
            painter.Land(ground, SKRect.Create(Left, y, wide, tall), beside: Left);
            painter.Picture(path, SKRect.Create(Left, y, wide, tall));
        }
    }

    protected override void OnDestroyed() => way?.Dispose();
}
