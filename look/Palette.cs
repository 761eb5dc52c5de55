namespace Zolo.Look;

using SkiaSharp;

/// <summary>The colours of the house: warm berry walls, lamplight, jewel tables, ivory cards, brass edges.</summary>
public static class Palette
{
    // ---- text
    public static readonly SKColor Ivory = Of(0xFFF6E5), Rose = Of(0xE9C3D2), Gold = Of(0xFFE07A);
    public static readonly SKColor Plum = Of(0x4A1440), Mauve = Of(0x7A5570);

    public static readonly SKColor Shadow = Of(0x1A0420), CardRed = Of(0xD81F45), CardBlack = Of(0x271430), Leaf = Of(0x7BE36A);
    public static readonly SKColor DialogLip = Of(0x43103F), Dim = Of(0x1B0526).WithAlpha(168), Inset = Of(0x1C0626);

    // ---- surfaces, light above dark
    public static readonly Tone Paper = new(0xFFFBF1, 0xFFEFD3, 0xCF9A5C, 0x4A1440);
    public static readonly Tone Plate = new(0x5F2866, 0x3A1245, 0x2B0B36, 0xFFF6E5);

    // ---- buttons
    public static readonly Tone Marigold = new(0xFFDC6B, 0xFFA41A, 0xC9660A, 0x4A1D05);
    public static readonly Tone Amethyst = new(0xB268E4, 0x6C2BA6, 0x4C1B7C, 0xFFFFFF);
    public static readonly Tone Ruby = new(0xFF7566, 0xCC1F3C, 0x8E1233, 0xFFFFFF);
    public static readonly Tone Green = new(0x5CCB62, 0x128542, 0x0F6B3B, 0xFFFFFF);
    public static readonly Tone Disabled = new(0xD9C6CC, 0xBFA8B2, 0x97808D, 0x6A5363);

    // ---- players; the sign is always shown too
    public static readonly PlayerTone[] Players =
    [
        new("ruby", "heart", Of(0xFF7F8B), Of(0xD81F45), Of(0x8A0F2E)),
        new("sun", "star", Of(0xFFEB8F), Of(0xFFC928), Of(0xC27A08)),
        new("sky", "diamond", Of(0x6FAEFF), Of(0x2459CE), Of(0x12337F)),
        new("mint", "clover", Of(0xA6F7DA), Of(0x2CCFA2), Of(0x0E7F63)),
    ];

    public static SKColor Of(uint rgb) => new(0xFF000000 | rgb);
}

/// <summary>A material lit from above: its light and main colour, the lip below, and what is written on it.</summary>
public sealed record Tone(SKColor Light, SKColor Main, SKColor Lip, SKColor Label)
{
    public Tone(uint light, uint main, uint lip, uint label) : this(Palette.Of(light), Palette.Of(main), Palette.Of(lip), Palette.Of(label)) { }
}

public sealed record PlayerTone(string Name, string Sign, SKColor Light, SKColor Main, SKColor Dark);
