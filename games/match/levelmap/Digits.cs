namespace Zolo.LevelMaps;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Writes numbers of one size without making anything new for each.</summary>
public sealed class Digits
{
    const int weight = 800;

    readonly float size;
    readonly SKTextBlob[] signs = new SKTextBlob[10];
    readonly float[] widths = new float[10];

    public Digits(float size)
    {
        this.size = size;
        for (int i = 0; i < signs.Length; i++)
        {
            signs[i] = SKTextBlob.Create(i.ToString(), Fonts.Get(size, weight))!;
            widths[i] = TextLayout.Measure(i.ToString(), size, weight);
        }
    }

    /// <param name="lip">a copy below in this colour</param>
    public void Draw(Painter painter, int number, Vector2 centre, SKColor colour, SKColor? lip = null)
    {
        if (lip is { } below) Write(painter, number, centre + new Vector2(0, 2.5f), below);
        Write(painter, number, centre, colour);
    }

    void Write(Painter painter, int number, Vector2 centre, SKColor colour)
    {
        float x = centre.X;
        for (int left = number; left > 0; left /= 10) x += widths[left % 10] / 2;
        for (int left = number; left > 0; left /= 10)
        {
            x -= widths[left % 10];
            painter.Text(signs[left % 10], x, centre.Y + size * 0.364f, colour);
        }
    }
}
