namespace Hearts;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// The heart on a face with the points of the deal; the queen sits beside it once she has been taken. It hangs on the side
/// away from the cards on the table.
/// </summary>
public sealed class PointsBadge : Node
{
    static readonly Picture plain = Pictures.Get("hearts/points"), queen = Pictures.Get("hearts/points-queen");

    readonly Image heart = new(plain);
    readonly Label number = new("0", 22, 800);
    readonly bool isLeft;
    int shown;

    PointsBadge(bool isLeft) : base("Points")
    {
        this.isLeft = isLeft;
        Size = new(56, 56);
        TakesInput = false;
        Add(heart).Sized(56, 56).At(28, 28);
        Add(number).At(28, 25);
    }

    /// <param name="isLeft">of the face</param>
    public static PointsBadge On(AvatarUI seat, bool isLeft)
    {
        var face = seat.AvatarImage!;
        return face.Parent!.Add(new PointsBadge(isLeft)).At(face.Position + new System.Numerics.Vector2(isLeft ? -38 : 38, 22));
    }

    public void Show(int points, bool hasQueen)
    {
        heart.Art = hasQueen ? queen : plain;
        // Where there is another seat's card or a name on the other side, the queen stands outside.
        float width = hasQueen ? 82 : 56, left = isLeft ? 56 - width : 0;
        heart.Sized(width, 56).At(left + width / 2, 28);
        number.X = left + 28;
        number.Text = points.ToString(CultureInfo.InvariantCulture);
        if (points > shown) this.Punch(points - shown >= HeartsRules.QueenPoints ? 0.9f : 0.4f, 0.5, 1);
        shown = points;
    }
}

/// <summary>The player's plate with a line for what to do.</summary>
public sealed class HeartsOwnSeat : OwnSeat
{
    readonly Label line;

    public HeartsOwnSeat()
    {
        line = Below.Add(new Label("", 20, 700, Palette.Rose) { Align = Align.Left, Fits = true }).Sized(Below.Width, 26).At(Below.Size / 2);
        var total = Get<AvatarUI>()!.ScoreText!;
        total.FontSize = 26;
        total.Sized(110, 40).At(Width - 64, Height / 2);
    }

    public void Say(string text) => line.Text = text;
}
