namespace Zolo.Chess;

using SkiaSharp;
using Zolo.Engine;

/// <summary>The letters in the corners of a square: its rank on the left, its file on the right.</summary>
public sealed class ScaleScript : Node
{
    readonly Label leftText = new("", 20, 700), rightText = new("", 20, 700);

    public ScaleScript()
    {
        this.Sized(Data.dxy, Data.dxy);
        Add(leftText).At(14, 16);
        Add(rightText).At(Data.dxy - 14, Data.dxy - 16);
    }

    public void SetText(SKColor color, string left, string right)
    {
        (leftText.Text, rightText.Text) = (left, right);
        leftText.Colour = rightText.Colour = color;
    }
}
