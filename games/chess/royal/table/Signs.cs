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

/// <summary>The end of a game in two lines over the board; they go by themselves.</summary>
public sealed class ResultWords : Plate
{
    public ResultWords(string state, string outcome)
    {
        Radius = 60;
        Size = new(660, 220);
        TakesInput = false;
        Add(Texts.Big(state, 84)).At(330, 82);
        Add(Texts.Title(outcome, 44)).At(330, 164);
    }

    public IEnumerator<Wait> GoBy()
    {
        yield return this.PopIn(0.3);
        yield return Wait.Seconds(2.4);
        yield return this.FadeTo(0, 0.4);
        Destroy();
    }
}
