namespace Zolo.DiceTable;

using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

/// <summary>The four colours of a dice table: plates, pawns and boards wear them, always with their sign.</summary>
public static class Colours
{
    public static readonly Side Red = Of("Red", 0), Yellow = Of("Yellow", 1), Blue = Of("Blue", 2), Green = Of("Green", 3);

    /// <summary>As they are offered to choose from.</summary>
    public static readonly Side[] All = [Red, Blue, Yellow, Green];

    /// <summary>The colours of the four seats when the person takes this one of <see cref="All"/>: they follow round the table.</summary>
    public static Side[] Round(int picked) => [.. Enumerable.Range(0, 4).Select(seat => All[(picked - seat + 4) % 4])];

    static Side Of(string name, int tone) => new(name, Palette.Players[tone].Main, Pictures.Get("table/seat/badge-" + Palette.Players[tone].Name));

    public static Picture PawnOf(Side colour) => Pictures.Get("dicetable/pawn-" + Palette.Players.First(tone => tone.Main == colour.Colour).Name);
}
