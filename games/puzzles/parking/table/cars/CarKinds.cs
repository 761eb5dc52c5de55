namespace VuzoVuzovo;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

public enum CarSkin { ATV, RACE_CAR, TRACTOR, COVERED_JEEP, JEEP, TRUCK, CAR_02, AMBULANCE, POLICE_CAR, BULLDOZER }

public enum CarColor { RED, GREEN, BLUE, YELLOW }

/// <summary>The colours that tell whose pad is whose.</summary>
public static class CarColors
{
    static readonly SKColorF[] all = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 235 / 255f, 4 / 255f)];

    // As on the pads; each has a sign too.
    static readonly PlayerTone[] tones =
    [
        new("red", "heart", Palette.Of(0xFF8C98), Palette.Of(0xE32848), Palette.Of(0x8A0F2E)),
        new("green", "clover", Palette.Of(0xA9E88C), Palette.Of(0x4AA836), Palette.Of(0x1C5E1E)),
        new("blue", "diamond", Palette.Of(0x93CCFF), Palette.Of(0x2C8BEA), Palette.Of(0x12458F)),
        new("yellow", "star", Palette.Of(0xFFEB8F), Palette.Of(0xFFC01F), Palette.Of(0xA86A06)),
    ];

    public static SKColorF Of(CarColor colour) => all[(int)colour];

    public static CarColor? Kind(SKColorF colour)
    {
        int found = Array.FindIndex(all, own => AreSame(own, colour));
        return found < 0 ? null : (CarColor)found;
    }

    public static bool AreSame(SKColorF a, SKColorF b) =>
        MathF.Sqrt(Square(a.Red - b.Red) + Square(a.Green - b.Green) + Square(a.Blue - b.Blue) + Square(a.Alpha - b.Alpha)) < 0.00001f;

    static float Square(float value) => value * value;

    /// <summary>What a car of that colour is painted with; any other colour is shaded by itself.</summary>
    public static PlayerTone Tone(SKColorF colour)
    {
        if (Kind(colour) is { } kind) return tones[(int)kind];
        var main = (SKColor)colour;
        return new("own", "", NodeMotion.Mix(main, SKColors.White, 0.45f), main, NodeMotion.Mix(main, SKColors.Black, 0.45f));
    }
}
