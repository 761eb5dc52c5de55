namespace Zolo.TrickGames;

using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seat with the tricks won and bid under the name; before that, what the bid panel asks for.</summary>
public sealed class BiddersSeat : OwnSeat
{
    readonly Label question;

    public BiddersSeat()
    {
        Marks = Below.Add(new BidMarks()).Sized(Below.Width, Below.Height).At(Below.Size / 2);
        question = Below.Add(new Label("Tricks to win", 20, 700, Palette.Rose) { Align = Align.Left, Fits = true })
            .Sized(Below.Width, 26).At(Below.Size / 2).Hidden();
    }

    public BidMarks Marks { get; }

    public void Ask(bool on) => (question.Active, Marks.Active) = (on, !on);
}

/// <summary>A ring for every trick that was bid, filled as it is won; tricks beyond the bid stand behind in green.</summary>
public sealed class BidMarks : Node
{
    int won, bid;

    public void Show(int won, int bid) => (this.won, this.bid) = (won, bid);

    protected override void Draw(Painter painter)
    {
        if (bid <= 0) return;
        int count = Math.Max(won, bid);
        float radius = Height / 2 - 1, gap = Math.Min(Height + 2, (Width - Height) / Math.Max(1, count - 1));
        radius = Math.Min(radius, gap / 2 + 1);
        for (int i = 0; i < count; i++)
        {
            float x = Height / 2 + i * gap, y = Height / 2;
            if (i >= won) painter.Ring(x, y, radius - 1.5f, Palette.Rose, 2);
            else painter.Circle(x, y, radius, i < bid ? Palette.Of(0xFFB53C) : Palette.Leaf);
        }
    }
}
