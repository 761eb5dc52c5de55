namespace BeadSort;

using SkiaSharp;
using Zolo.Look;

public static class Utility
{
    public static SKColor GetColorFromBeadType(BeadType type) => type switch
    {
        BeadType.green => Palette.Of(0x22B88E),
        BeadType.blue => Palette.Of(0x2459CE),
        BeadType.cyan => Palette.Of(0x5CCBFF),
        BeadType.white => Palette.Of(0xFFF6E5),
        BeadType.yellow => Palette.Of(0xFFC020),
        BeadType.purple => Palette.Of(0x9A3FE0),
        BeadType.black => Palette.Of(0x2A2038),
        _ => Palette.Of(0xD81F45),
    };

    /// <summary>What a bead flashes in when it is asked to leave its own tray.</summary>
    public static SKColor GetHighlightedColorFromBeadType(BeadType type) => type switch
    {
        BeadType.red => Palette.Of(0x808080),
        BeadType.green => GetColorFromBeadType(BeadType.yellow),
        BeadType.blue => GetColorFromBeadType(BeadType.purple),
        BeadType.cyan => GetColorFromBeadType(BeadType.blue),
        BeadType.white => GetColorFromBeadType(BeadType.black),
        BeadType.purple => GetColorFromBeadType(BeadType.cyan),
        BeadType.black => GetColorFromBeadType(BeadType.white),
        _ => GetColorFromBeadType(BeadType.red),
    };

    /// <summary>The foot of the trays honours those who have come far.</summary>
    public static SKColor? HolderTint(int level) => level switch
    {
        < 50 => null,
        < 70 => GetColorFromBeadType(BeadType.yellow),
        < 90 => GetColorFromBeadType(BeadType.green),
        < 120 => GetColorFromBeadType(BeadType.cyan),
        < 150 => GetColorFromBeadType(BeadType.red),
        _ => GetColorFromBeadType(BeadType.white),
    };
}
