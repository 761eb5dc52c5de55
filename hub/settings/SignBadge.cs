namespace ZoloKit.UI;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A round violet badge with a white sign, at the left of a line that says something.</summary>
public sealed class SignBadge : Surface
{
    public const float Across = 50;

    public SignBadge(string sign)
    {
        Size = new(Across, Across);
        Add(Texts.Sign(sign, 30)).At(Across / 2, Across / 2);
    }

    protected override void Paint(SKCanvas canvas, float width, float height) =>
        canvas.Fill(Brush.Box(0, 0, width, height), width / 2, [Palette.Amethyst.Light, Palette.Amethyst.Main]);
}
