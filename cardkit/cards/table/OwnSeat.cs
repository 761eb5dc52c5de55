namespace Zolo.CardKit;

using Zolo.Engine;
using Zolo.Look;

/// <summary>The player's own seat: the face at the left end of a long plate with the name, and the score large beside it.</summary>
public class OwnSeat : Node
{
    readonly Label name;

    public OwnSeat(float size = 108, float width = 400) : base("Own seat")
    {
        Size = new(width, size);
        float middle = size / 2;
        Add(new Plate { Radius = 39 }).Sized(Width - middle, 78).At(middle + (Width - middle) / 2, middle);
        var turn = Add(new TurnRing(size * 1.2f)).At(middle, middle);
        var face = Add(new Image((Picture?)null, "Face") { Clips = true, ClipRadius = size * 0.4f }).Sized(size * 0.8f, size * 0.8f).At(middle, middle);
        var ring = Add(new Image("table/seat/ring-brass", "Ring")).Sized(size, size).At(middle, middle);
        name = Add(new Label("", 24, 800) { Fits = true, Align = Align.Left }).Sized(130, 32).At(size + 14 + 65, middle);
        var score = Add(new Label("", 36, 800, Palette.Gold) { Fits = true }).Sized(130, 44).At(Width - 82, middle);
        var crown = Add(new Image("table/seat/crown", "Top score")).Sized(size * 0.5f, size * 0.36f).At(middle + size * 0.22f, size * 0.06f).Hidden();

        Attach(new AvatarUI { AvatarImage = face, BorderImage = ring, AvatarName = name, ScoreText = score, ScoreBox = score });
        Attach(new AvatarLoader { loader = turn, StarImage = crown });
    }

    /// <summary>Room for what a game shows under the name, which moves up for it.</summary>
    protected Node Below => field ??= MakeRoom();

    Node MakeRoom()
    {
        name.Y = Height / 2 - 14;
        return Add(new Node("Below the name")).Sized(150, 20).At(Height + 14 + 75, Height / 2 + 16);
    }
}
