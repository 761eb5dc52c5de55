namespace Zolo.Look;

using SkiaSharp;
using Zolo.Engine;

/// <summary>Texts in the sizes of the house. Those for paper end in OnPaper.</summary>
public static class Texts
{
    /// <summary>A win or a big score.</summary>
    public static Label Big(string text, float size = 64) => new(text, size, 800, Palette.Gold) { Lip = (Palette.Of(0x4A0F3E), 4) };

    /// <summary>The name of a screen or a dialog, on the wall or a berry band.</summary>
    public static Label Title(string text, float size = 34) => new(text, size, 800, Palette.Ivory) { Lip = (Palette.Of(0x4A0F3E), 3) };

    /// <summary>Round quiet texts that stand on the wall or on a board: some of those grounds are light.</summary>
    public static readonly (SKColor Colour, float Width) QuietRim = (Palette.Of(0x4A0F3E), 2);

    public static Label Body(string text) => new(text, 26, 600, Palette.Ivory);
    public static Label Quiet(string text) => new(text, 22, 600, Palette.Rose) { Outline = QuietRim };
    public static Label Small(string text) => new(text, 20, 700, Palette.Ivory);

    public static Label BodyOnPaper(string text) => new(text, 26, 600, Palette.Plum);
    public static Label QuietOnPaper(string text) => new(text, 24, 500, Palette.Mauve);

    /// <summary>A sign of the house, such as "gear" or "trophy".</summary>
    public static Image Sign(string name, float size = 40, SKColor? colour = null) =>
        new Image("look/signs/" + name) { Colour = colour ?? SKColors.White }.Sized(size, size);
}
