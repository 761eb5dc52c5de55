namespace Zolo.RoyalChess;

using Zolo.Engine;
using Zolo.Look;

/// <summary>How many moves are left to mate a king who stands alone.</summary>
public sealed class Countdown : Plate
{
    readonly Image king = new();
    readonly Label text = new("", 30, 800, Palette.Gold);

    public Countdown()
    {
        Radius = 35;
        Size = new(332, 70);
        Add(king).Sized(50, 50).At(46, 32);
        Add(text).At(200, 33);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        painter.Circle(46, 33, 28, Palette.Ivory);
    }

    public void Show(ChessPlayerType bare, int moves)
    {
        king.Art = PieceView.Picture(bare, Chess.Kind.King);
        text.Text = $"Moves Left: {moves}";
        text.Punch(0.12f);
        if (Active) return;
        Active = true;
        this.PopIn();
    }
}
