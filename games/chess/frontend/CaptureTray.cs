using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

namespace Zolo.Chess;

/// <summary>A wooden hollow in a player's plate where the taken pieces stand close together, fifteen at most.</summary>
public sealed class CaptureTray : Surface
{
    const float length = 259, widest = 34, side = 31, piece = 52;

    public CaptureTray() => Size = new(length + 2 * side, 76);

    /// <summary>How much smaller a piece is here than on the board.</summary>
    public static float PieceScale(float squareOnCanvas) => piece / squareOnCanvas;

    /// <summary>Where a piece stands on the canvas; the more there are, the closer they move.</summary>
    public Vector2 Place(int number, int count) => ToCanvas(new(side + number * Math.Min(widest, length / Math.Max(1, count - 1)), 37));

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = Box(0, 0, width, height);
        canvas.Fill(box, height / 2, [Palette.Of(0x9A6232), Palette.Of(0xC48A50)]);
        canvas.Rim(box, height / 2, 3, [Palette.Of(0x2B0F08).Fade(0.8f), Palette.Of(0xFFE9A6).Fade(0.7f)]);
    }
}
