using Zolo.Engine;
using Zolo.Look;
using ZoloUI;

namespace Zolo.DiceTable;

/// <summary>The four colours of a dice table: plates, pawns and boards wear them, always with their sign.</summary>
public static class Colours
{
    public static readonly Side Red = Of("Red", 0), Yellow = Of("Yellow", 1), Blue = Of("Blue ", 2), Green = Of("Green", 3);

    static Side Of(string name, int tone) => new(name, Palette.Players[tone].Main, Pictures.Get("table/seat/badge-" + Palette.Players[tone].Name));

    public static Picture PawnOf(Side colour) => Pictures.Get("dicetable/pawn-" + Palette.Players.First(tone => tone.Main == colour.Colour).Name);
}
