namespace TicTacToe;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The line through the three that won. It draws itself and then rests a moment.</summary>
public sealed class TTTSkrikePiece : Node
{
    const double tweenTime = 0.3;

    Vector2 from, to;
    float filled;

    public TTTSkrikePiece()
    {
        this.Fill();
        TakesInput = false;
    }

    /// <summary>Wait for it: the line is drawn and has been seen.</summary>
    public Awaited Initiate(Vector2 from, Vector2 to)
    {
        ResetFill();
        (this.from, this.to) = (from, to);
        return new Sequence(this).Append(this.Tween(tweenTime, t => filled = t).Ease(Ease.OutCubic)).Gap(2 * tweenTime);
    }

    public void ResetFill()
    {
        this.StopMotion();
        filled = 0;
    }

    protected override void Draw(Painter painter)
    {
        if (filled <= 0) return;
        var end = Vector2.Lerp(from, to, filled);
        Layer(3, 0x7A3A08, 27);
        Layer(0, 0xFFFBEA, 27);
        Layer(0, 0xFFA41A, 17);
        Layer(-3, 0xFFDC6B, 7);

        void Layer(float down, uint colour, float thickness) =>
            painter.Line(from + new Vector2(0, down), end + new Vector2(0, down), Palette.Of(colour), thickness);
    }
}
