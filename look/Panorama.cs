namespace Zolo.Look;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

public static class Panorama
{
    /// <summary>Draws a land that is as wide as the canvas; beside it, in a wide window, it goes on as its own mirror image.</summary>
    /// <param name="beside">so far at both sides</param>
    public static void Land(this Painter painter, Picture art, SKRect place, float beside)
    {
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        int times = (int)MathF.Ceiling(beside / place.Width), over = Math.Min(times, 1);   // a little over each other: no seam
        for (int i = -times; i <= times; i++)
        {
            bool mirrored = i % 2 != 0;
            painter.Restore(new Matrix3x2(mirrored ? -1 : 1, 0, 0, 1, place.Left + (i + (mirrored ? 1 : 0)) * place.Width, 0) * matrix, alpha);
            painter.Picture(art, new SKRect(-over, place.Top, place.Width + over, place.Bottom));
        }
        painter.Restore(matrix, alpha);
    }

    /// <summary>Draws one piece of such a land: the first is 0, every other one is mirrored.</summary>
    public static void Land(this Painter painter, Picture art, SKRect place, int piece)
    {
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        bool mirrored = piece % 2 != 0;
        painter.Restore(new Matrix3x2(mirrored ? -1 : 1, 0, 0, 1, place.Left + (piece + (mirrored ? 1 : 0)) * place.Width, 0) * matrix, alpha);
        painter.Picture(art, new SKRect(-1, place.Top, place.Width + 1, place.Bottom));
        painter.Restore(matrix, alpha);
    }
}

/// <summary>A land behind all of a scene, as high as the window.</summary>
/// <param name="wide">what a wide canvas has in its place</param>
public sealed class Backdrop(string art, string? wide = null) : Node
{
    readonly Picture upright = Pictures.Get(art), across = Pictures.Get(wide ?? art);

    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Size);
        painter.Land(Width > Height ? across : upright, SKRect.Create(0, corner.Y, Width, size.Y), beside: -corner.X);
    }
}
