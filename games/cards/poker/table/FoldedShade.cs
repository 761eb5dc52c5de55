namespace PokerCardGame;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Darkens a face or a card that is out of the hand. Made see-through, it would let the table show.</summary>
sealed class FoldedShade : Node
{
    static readonly SKColor dark = Palette.Of(0x1B0724).Fade(0.6f);

    readonly float round;

    /// <param name="round">the corners' radius, as a part of the width</param>
    public FoldedShade(float round) : base("Folded")
    {
        (this.round, TakesInput, Opacity) = (round, false, 0);
        this.Fill();
    }

    protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, dark, round * Width);
}
