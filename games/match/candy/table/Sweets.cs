namespace CandyMatch;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>How candies and tiles look.</summary>
public static class Sweets
{
    /// <summary>A candy fills this part of its cell; tiles fill all of it.</summary>
    public const float Size = 0.86f;

    static readonly (string Shape, SKColor Colour)[] colours =
    [
        ("heart", Palette.Of(0xFF5A70)), ("diamond", Palette.Of(0xFF9A3D)), ("star", Palette.Of(0xFFD23D)),
        ("square", Palette.Of(0x67D66A)), ("hexagon", Palette.Of(0x4FA0FF)), ("flower", Palette.Of(0xCF7BF5)),
    ];

    // By colour and type: asked for every candy in every frame.
    static readonly Picture[,] coloured = Coloured();
    static readonly Picture[] colourless = [Get("colour-bomb"), Get("liquorice"), Get("cherry"), Get("hazelnut")];

    static Picture[,] Coloured()
    {
        string[] kinds = ["", "-down", "-across", "-wrapped"];
        var pictures = new Picture[colours.Length, kinds.Length];
        for (int colour = 0; colour < colours.Length; colour++)
            for (int kind = 0; kind < kinds.Length; kind++) pictures[colour, kind] = Get(colours[colour].Shape + kinds[kind]);
        return pictures;
    }

    public static Picture Get(string name) => Pictures.Get("candy/" + name);

    /// <summary>Null for a candy that has no look.</summary>
    public static Picture? GetSprite(CandyType type, CandyColor color) =>
        type.IsColourless() ? colourless[type - CandyType.COLOR_BOMB] : color == CandyColor.NO_COLOR ? null : coloured[(int)color, (int)type];

    static readonly Picture[] tiles = [Get("jelly-1"), Get("jelly-2"), Get("ice-1"), Get("cage"), Get("chocolate"), Get("marshmallow-1"), Get("marshmallow-2")];

    public static Picture? GetSprite(TileType type, int hitPoints) => type switch
    {
        TileType.JELLY => tiles[hitPoints > 1 ? 1 : 0],
        TileType.REGULAR_ICING => tiles[2],
        TileType.LIQUORICE_LOCK => tiles[3],
        TileType.CHOCOLATE => tiles[4],
        TileType.MARMALADE => tiles[hitPoints > 1 ? 6 : 5],
        _ => null,
    };

    public static Picture? GetSprite(LevelGoal goal) =>
        goal.tileType == TileType.NONE ? GetSprite(goal.candyType, goal.candyColor) : GetSprite(goal.tileType, 2);

    public static SKColor ColourOf(CandyColor color) => color == CandyColor.NO_COLOR ? Palette.Gold : colours[(int)color].Colour;

    public static SKColor ColourOf(TileType type) => type switch
    {
        TileType.JELLY => Palette.Of(0xFF9AD0),
        TileType.REGULAR_ICING => Palette.Of(0xDDF4FF),
        TileType.CHOCOLATE => Palette.Of(0x9C5A33),
        TileType.MARMALADE => Palette.Of(0xFFC4D6),
        _ => Palette.Gold,
    };
}
