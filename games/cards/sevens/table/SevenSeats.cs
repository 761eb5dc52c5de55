using Zolo.CardKit;
using Zolo.Engine;
using Zolo.Look;

/// <summary>What a seat of this game shows: how many cards it still holds, its total, and whether it passes.</summary>
public sealed class SevenSeatFigures : Component
{
    public required Label Cards { get; init; }
    public required Label Total { get; init; }
    public Node? PassIcon { get; init; }
}

/// <summary>One of the others: a plate in the row above the table.</summary>
public sealed class SevenSeat : Node
{
    const float face = 82;

    public SevenSeat() : base("Seat")
    {
        Size = new(212, 104);
        var middle = new System.Numerics.Vector2(50, 52);
        Add(new Plate { Radius = 30 }).Sized(Width, Height).At(Size / 2);
        var turn = Add(new TurnRing(face * 1.2f)).At(middle);
        var picture = Add(new Image((Picture?)null, "Face") { Clips = true, ClipRadius = face * 0.4f }).Sized(face * 0.8f, face * 0.8f).At(middle);
        var ring = Add(new Image("table/seat/ring-brass", "Ring")).Sized(face, face).At(middle);
        var name = Add(new Label("", 20, 700) { Align = Align.Left, Fits = true }).Sized(97, 26).At(102 + 48, 19);
        Add(new Image("cards/back-berry", "Cards")).Sized(26, 37).At(115, 52);
        var cards = Add(new Label("", 33, 800, Palette.Gold) { Align = Align.Left, Fits = true }).Sized(60, 40).At(167, 52);
        var total = Add(new Label("", 20, 600, Palette.Rose) { Align = Align.Left, Fits = true }).Sized(100, 26).At(102 + 50, 85);
        var pass = Add(new Image("sevens/pass", "Pass")).Sized(72, 72).At(middle).Hidden();
        var crown = Add(new Image("table/seat/crown", "Top score")).Sized(44, 32).At(middle.X + 20, 10).Hidden();
        Attach(new AvatarUI { AvatarImage = picture, BorderImage = ring, AvatarName = name, ScoreText = cards, ScoreBox = cards });
        Attach(new AvatarLoader { loader = turn, StarImage = crown });
        Attach(new SevenSeatFigures { Cards = cards, Total = total, PassIcon = pass });
        this.Pivoted(middle.X / Width, 0.5f).At(48, 48);
    }
}

/// <summary>The player's own: the long plate, with the turn below the name.</summary>
public sealed class SevenOwnSeat : OwnSeat
{
    public SevenOwnSeat()
    {
        Indicator = Below.Add(new Label("", 20, 700, Palette.Rose) { Align = Align.Left, Fits = true }).Sized(Below.Width, 26).At(Below.Size / 2);
        float middle = Height / 2;
        var avatar = Get<AvatarUI>()!;
        avatar.AvatarName!.Sized(98, 32).X = Height + 14 + 49;   // a long one ends before the total
        Add(new Label("Total", 20, 600, Palette.Rose)).At(Width - 137, middle - 17);
        var total = Add(new Label("0", 26, 800)).At(Width - 137, middle + 13);
        Add(new Image("cards/back-berry", "Cards")).Sized(30, 42).At(Width - 84, middle);
        var cards = avatar.ScoreText!;
        cards.Sized(48, 44).At(Width - 42, middle);
        Attach(new SevenSeatFigures { Cards = cards, Total = total });
    }

    public Label Indicator { get; }
}
