namespace Zolo.TrickGames;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seat: the face at the left end of a long plate with the name, and large beside it tricks won and bid.</summary>
public sealed class OwnSeat : Node
{
    public OwnSeat(float size = 108) : base("Own seat")
    {
        Size = new(400, size);
        float middle = size / 2;
        Add(new Plate { Radius = 39 }).Sized(Width - middle, 78).At(middle + (Width - middle) / 2, middle);
        var turn = Add(new TurnRing(size * 1.2f)).At(middle, middle);
        var face = Add(new Image((Picture?)null, "Face") { Clips = true, ClipRadius = size * 0.4f }).Sized(size * 0.8f, size * 0.8f).At(middle, middle);
        var ring = Add(new Image("table/seat/ring-brass", "Ring")).Sized(size, size).At(middle, middle);
        var name = Add(new Label("", 24, 800) { Fits = true, Align = Align.Left }).Sized(130, 32).At(size + 14 + 65, middle - 14);
        Marks = Add(new BidMarks()).Sized(150, 20).At(size + 14 + 75, middle + 16);
        var score = Add(new Label("", 36, 800, Palette.Gold) { Fits = true }).Sized(130, 44).At(Width - 82, middle);
        var crown = Add(new Image("table/seat/crown", "Top score")).Sized(size * 0.5f, size * 0.36f).At(middle + size * 0.22f, size * 0.06f).Hidden();

        Attach(new AvatarUI { AvatarImage = face, BorderImage = ring, AvatarName = name, ScoreText = score, ScoreBox = score });
        Attach(new AvatarLoader { loader = turn, StarImage = crown });
    }

    public BidMarks Marks { get; }
}

/// <summary>A ring for every trick that was bid, filled as it is won; tricks beyond the bid stand behind in green.</summary>
public sealed class BidMarks : Node
{
    int won, bid;

    public void Show(int won, int bid) => (this.won, this.bid) = (won, bid);

    protected override void Draw(Painter painter)
    {
        if (bid == 0) return;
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
