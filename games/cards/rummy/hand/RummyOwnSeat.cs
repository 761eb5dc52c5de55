namespace Zolo.Rummy;

using System.Globalization;
using Zolo.CardKit;
using Zolo.Engine;

/// <summary>The player's plate between the table and the hand: what to do now, and the points that still count against the hand.</summary>
public sealed class RummyOwnSeat : OwnSeat
{
    readonly Label status, points;

    public RummyOwnSeat()
    {
        status = Below.Add(new Label("", 20, 700, Look.Palette.Rose) { Align = Align.Left, Fits = true }).Sized(Below.Width, 26).At(Below.Size / 2);
        Add(new Label("Left over", 20, 600, Look.Palette.Rose)).At(Width - 64, Height / 2 - 18);
        points = Add(new Label("", 30, 800, Look.Palette.Gold)).At(Width - 64, Height / 2 + 13);
        this.Pivoted(54 / Width, 0.5f);
    }

    public void Say(string text) => status.Text = text;

    public void ShowPoints(int score)
    {
        string text = score.ToString(CultureInfo.InvariantCulture);
        if (points.Text == text) return;
        points.Text = text;
        points.FinishMotion();
        points.Punch(0.4f, 0.3, 1);
    }
}
