namespace Duzuvaro2D;

using System.Text.RegularExpressions;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A figure whose green cloth turns amber and red, as wounds do in every game.</summary>
static partial class Blush
{
    static readonly SKColor amber = Palette.Of(0xFFB020), red = Palette.Of(0xF02038);

    /// <param name="redness">from 0 to 1</param>
    public static Picture Of(Picture figure, float redness) =>
        Pictures.Changed(figure.Name, $"blush {redness:0.00}", text => Ink().Replace(text, ink => Cloth(ink.Value, redness)));

    /// <summary>Folds and rims stay as dark as they are.</summary>
    static string Cloth(string ink, float redness)
    {
        var cloth = SKColor.Parse(ink);
        if (cloth.Green <= cloth.Red * 1.5f) return ink;
        var wound = NodeMotion.Mix(SKColors.Black, NodeMotion.Mix(amber, red, Math.Max(0, redness * 2 - 1)), cloth.Green / 190f);
        cloth = NodeMotion.Mix(cloth, wound, Math.Min(1, redness * 2));
        return $"#{cloth.Red:X2}{cloth.Green:X2}{cloth.Blue:X2}";
    }

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex Ink();
}
