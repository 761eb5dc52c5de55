namespace Zolo.RoyalChess;

using Zolo.Engine;
using Zolo.Look;

/// <summary>How many moves are left to mate a king who stands alone, and what comes after the last one.</summary>
public sealed class Countdown : Plate
{
    readonly Image king = new();
    readonly Label text = new("", 30, 800, Palette.Gold);

    public Countdown()
    {
        Radius = 35;
        Size = new(332, 92);
        Add(king).Sized(50, 50).At(46, 43);
        Add(text).At(200, 32);
        Add(new Label("to mate, or it's a draw", 21, 600, Palette.Ivory)).At(200, 64);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        painter.Circle(46, 44, 28, Palette.Ivory);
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
