namespace Hearts;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The heart on a face with the points of the deal; the queen sits beside it once she has been taken.</summary>
public sealed class PointsBadge : Node
{
    static readonly Picture plain = Pictures.Get("hearts/points"), queen = Pictures.Get("hearts/points-queen");

    readonly Image heart = new(plain);
    readonly Label number = new("0", 22, 800);
    int shown;

    PointsBadge() : base("Points")
    {
        Size = new(56, 56);
        TakesInput = false;
        Add(heart).Sized(56, 56).At(28, 28);
        Add(number).At(28, 25);
    }

    /// <param name="isLeft">towards the middle of the table</param>
    public static PointsBadge On(AvatarUI seat, bool isLeft)
    {
        var face = seat.AvatarImage!;
        return face.Parent!.Add(new PointsBadge()).At(face.Position + new System.Numerics.Vector2(isLeft ? -38 : 38, 22));
    }

    public void Show(int points)
    {
        bool hasQueen = points >= 13;
        heart.Art = hasQueen ? queen : plain;
        heart.Sized(hasQueen ? 82 : 56, 56).At(hasQueen ? 41 : 28, 28);
        number.Text = points.ToString(CultureInfo.InvariantCulture);
        if (points > shown) this.Punch(points - shown >= 13 ? 0.9f : 0.4f, 0.5, 1);
        shown = points;
    }
}

/// <summary>The player's plate with a line for what to do.</summary>
public sealed class HeartsOwnSeat : OwnSeat
{
    readonly Label line;

    public HeartsOwnSeat()
    {
        const float besideHeart = 18;
        line = Below.Add(new Label("", 20, 700, Palette.Rose) { Align = Align.Left, Fits = true }).Sized(Below.Width - 8, 26).At(Below.Size / 2 + new System.Numerics.Vector2(besideHeart, 0));
        var total = Get<AvatarUI>()!.ScoreText!;
        total.FontSize = 26;
        total.Sized(110, 40).At(Width - 64, Height / 2);
    }

    public void Say(string text) => line.Text = text;
}
