namespace Zolo.Ludo;

using System.Text.RegularExpressions;
using SkiaSharp;
using Zolo.DiceTable;
using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The boards are drawn for a person who plays red. For other colours round the table their drawing is changed, signs included.</summary>
static partial class BoardColours
{
    static readonly PlayerTone[] drawn = [.. new[] { Colours.Red, Colours.Green, Colours.Yellow, Colours.Blue }.Select(ToneOf)];

    static PlayerTone ToneOf(Side side) => Palette.Players.First(tone => tone.Main == side.Colour);

    /// <param name="colours">of the four seats, clockwise from the lower left</param>
    public static Picture Of(Picture board, IReadOnlyList<Side> colours)
    {
        PlayerTone[] wanted = [.. colours.Select(ToneOf)];
        return wanted.SequenceEqual(drawn)
            ? board
            : Pictures.Changed(board.Name, string.Join(' ', wanted.Select(static tone => tone.Name)), text => Change(text, wanted));
    }

    static string Change(string text, PlayerTone[] wanted)
    {
        // The signs of the four yards, in the order of the drawing: clockwise from the upper left. Those of the middle begin at the top.
        var signs = Sign().Matches(text).Take(4).Select(static match => match.Groups["way"].Value).ToArray();
        int sign = 0, arrow = 0;
        text = Sign().Replace(text, match =>
        {
            int seat = sign < 4 ? (sign + 1) % 4 : (sign - 4 + 2) % 4;
            string way = signs[(Array.IndexOf(drawn, wanted[seat]) + 3) % 4];
            string ink = sign++ < 4 ? match.Groups["ink"].Value : InkOn(wanted[seat]);
            return match.Value.Replace(match.Groups["way"].Value, way).Replace($"fill=\"{match.Groups["ink"]}\"", $"fill=\"{ink}\"");
        });
        text = Arrow().Replace(text, match => match.Value.Replace(match.Groups["ink"].Value, InkOn(wanted[(arrow++ + 1) % 4])));
        var tones = new Dictionary<string, string>();
        for (int seat = 0; seat < 4; seat++)
            foreach (var (from, to) in new[] { (drawn[seat].Light, wanted[seat].Light),
                (drawn[seat].Main, wanted[seat].Main), (drawn[seat].Dark, wanted[seat].Dark) })
                tones[Code(from)] = Code(to);
        return Colour().Replace(text, match => tones.GetValueOrDefault(match.Value, match.Value));
    }

    static string Code(SKColor colour) => $"#{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";

    /// <summary>What is readable on a colour.</summary>
    static string InkOn(PlayerTone tone) => tone == Palette.Players[1] ? "#7A4A00" : "#fff";

    [GeneratedRegex("""<path transform="translate\([^)]*\) scale\(0\.35\)" d="(?<way>[^"]+)" fill="(?<ink>[^"]+)"/>""")]
    private static partial Regex Sign();

    [GeneratedRegex("""d="M-11 0H7M0-8L9 0L0 8"[^>]*?stroke="(?<ink>[^"]+)"[^>]*>""")]
    private static partial Regex Arrow();

    [GeneratedRegex("#[0-9A-F]{6}")]
    private static partial Regex Colour();
}
