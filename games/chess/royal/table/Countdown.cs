namespace Zolo.RoyalChess;

using Zolo.Engine;
using Zolo.Look;

/// <summary>How many moves are left to mate a king who stands alone, whose they are, and what comes after the last one.</summary>
public sealed class Countdown : Plate
{
    readonly Image king = new();
    readonly Label text = new("", 30, 800, Palette.Gold) { Align = Align.Left }, rule = new("", 20, 600, Palette.Ivory) { Align = Align.Left };

    public Countdown()
    {
        Radius = 35;
        Size = new(442, 92);
        Add(king).Sized(62, 62).At(58, 44);
        Add(text).Sized(310, 36).At(272, 31);
        Add(rule).Sized(310, 26).At(272, 64);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        painter.Circle(58, 45, 35, Palette.Ivory);
    }

    public void Show(ChessPlayerType bare, int moves)
    {
        king.Art = PieceView.Picture(bare, Chess.Kind.King);
        text.Text = $"Moves Left: {moves}";
        rule.Text = $"{(bare == ChessPlayerType.BLACK ? "White" : "Black")} must mate, or it's a draw";
        text.Punch(0.12f);
        if (Active) return;
        Active = true;
        this.PopIn();
    }
}
