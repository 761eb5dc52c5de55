namespace Rummy;

using System.Numerics;
using Zolo.Engine;

/// <summary>A picture that leans: its top edge to the right and its left edge down, the opposite edges the other way.</summary>
public sealed class SkewedImage(Picture art) : Image(art)
{
    public float skewX { get; set; }
    public float skewY { get; set; }

    protected override void Draw(Painter painter)
    {
        if (Width <= 0 || Height <= 0) return;
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        painter.Restore(new Matrix3x2(1, -2 * skewY / Width, -2 * skewX / Height, 1, skewX, skewY) * matrix, alpha);
        base.Draw(painter);
        painter.Restore(matrix, alpha);
    }
}
