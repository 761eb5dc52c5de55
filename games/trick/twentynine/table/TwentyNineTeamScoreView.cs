namespace TwentyNine;

using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// A team's plate: the points of the match large, below them those of the deal. A six of hearts, or below zero of spades, shows
/// the match, too: a second card covers what has not been won yet.
/// </summary>
public sealed class TwentyNineTeamScoreView : Node
{
    const float cardScale = 0.78f;

    // Where the cover lies for 0 to 6 points on the left plate, and how it is turned. The right one is its mirror.
    static readonly (float X, float Y, float Turn)[] covers = [(0, 0, 0), (-15, 8, -45), (0, 21, -90), (-35, 0, 0), (0, 50, -90), (-32, 65, 0), (-70, 0, 0)];

    readonly bool isTopDown;
    readonly Image red = new("twentynine/six-red"), black = new("twentynine/six-black"), cover = new("twentynine/six-cover");
    readonly Node holder = new("Match points");
    readonly Label points = new("0", 46, 800, SKColors.White), deal = new("Taken 0", 22, 800, Palette.Gold);
    readonly Label team = new("", 20, 700, SKColors.White) { Wraps = true };
    readonly Plate state = new() { Radius = 15 };
    readonly Label stateText = new("", 20, 700, Palette.Gold);

    public TwentyNineTeamScoreView(bool isTopDown) : base(isTopDown ? "Your team" : "Opponents")
    {
        this.isTopDown = isTopDown;
        Size = new(266, 126);
        Tone tone = isTopDown ? new(0x3C74D6, 0x173C8C, 0x0D2460, 0xFFFFFF) : new(0xE2405C, 0x9C1436, 0x560A20, 0xFFFFFF);
        Add(new Plate { Radius = 24, Tone = tone }).Fill();
        float cards = isTopDown ? 95 : 171, text = isTopDown ? 192 : 72;
        Add(new Inset { Radius = 16, Depth = 0.3f }).Sized(126, 100).At(isTopDown ? 73 : 193, 63);
        Add(team).Sized(118, 50).At(text, 0);
        Add(points).At(text, 0);
        Add(deal).At(text, 100);
        Team = Name;
        Add(holder).Sized(70 * cardScale, 98 * cardScale).At(cards, 63);
        foreach (var card in (Image[])[red, black, cover]) holder.Add(card).Sized(holder.Width, holder.Height).At(holder.Size / 2);
        red.Active = false;

        // Above the cards: at 5 points the cover reaches as far down as this.
        Add(state).Sized(196, 30).At(133, 130).Hidden();
        state.Add(stateText).At(98, 15);
    }

    /// <summary>Who plays in it. Two names take two lines.</summary>
    public string Team
    {
        set
        {
            team.Text = value;
            (team.Y, points.Y, points.FontSize) = team.Layout.Lines > 1 ? (30, 71, 34) : (24, 62, 46);
        }
    }

    public void ShowDeal(int score)
    {
        string text = "Taken " + score.ToString(CultureInfo.InvariantCulture);
        if (deal.Text == text) return;
        deal.Text = text;
        deal.FinishMotion();
        deal.Punch(0.3f, 0.3, 1);
    }

    /// <param name="isLoud">the moment at which the points change</param>
    public void SetTeamPointInUI(int score, bool isLoud)
    {
        points.Text = score.ToString(CultureInfo.InvariantCulture);
        red.Active = score > 0;
        black.Active = !red.Active;
        var (x, y, turn) = covers[Math.Min(6, Math.Abs(score))];
        int side = isTopDown ? 1 : -1;
        cover.MoveTo(holder.Size / 2 + cardScale * new Vector2(side * x, y), 0.25).After(isLoud ? 0.5 : 0);
        cover.TurnTo(side * turn, 0.25).After(isLoud ? 0.5 : 0);
        if (!isLoud) return;
        points.Punch(0.5f, 0.5, 1);
        holder.ScaleTo(2, 0.25).Ease(Ease.OutBack);
        holder.ScaleTo(1, 0.25).After(1.25);
    }

    /// <summary>"Double Round" and the like, or nothing.</summary>
    public void SetState(string? text)
    {
        if (text is not null) stateText.Text = text;
        if (text is not null && !state.Active) state.PopIn();
        state.Active = text is not null;
    }
}
