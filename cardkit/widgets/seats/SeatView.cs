using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// A seat at a table: a face in a brass ring, a name, a score below it, the turn ring and the badges. It carries the
/// <see cref="AvatarUI"/> and <see cref="AvatarLoader"/> through which games speak to it.
/// </summary>
public class SeatView : Node
{
    /// <param name="size">of the ring round the face</param>
    public SeatView(float size = 96, string? ring = null) : base("Seat")
    {
        Size = new(size, size);
        var middle = Size / 2;
        var glow = Add(new Image("table/seat/turn-glow", "Glow")).Sized(size * 1.5f, size * 1.5f).At(middle).Hidden();
        var turn = Add(new TurnRing(size * 1.2f)).At(middle);
        var face = Add(new Image((Picture?)null, "Face")).Sized(size * 0.8f, size * 0.8f).At(middle);
        face.ClipRadius = face.Width / 2;
        face.Clips = true;
        var border = Add(new Image("table/seat/ring-" + (ring ?? "brass"), "Ring")).Sized(size, size).At(middle);
        var bright = Add(new Image("table/seat/ring-sun", "Bright ring")).Sized(size * 1.06f, size * 1.06f).At(middle).Hidden();
        var sparks = Add(new WinnersSparks()).At(middle).Hidden();

        var plate = Add(new Plate().Named("Plate")).Sized(Math.Max(128, size * 1.4f), 60).At(size / 2, size + 38);
        var name = plate.Add(new Label("", 20, 700) { Fits = true }).Sized(plate.Width - 16, 26).At(plate.Width / 2, 18);
        var scoreBox = plate.Add(new Node("Score box")).Sized(plate.Width, 26).At(plate.Width / 2, 42);
        var score = scoreBox.Add(new Label("", 20, 700, Palette.Gold)).At(scoreBox.Size / 2);

        var star = Add(new Image("table/seat/crown", "Top score")).Sized(size * 0.55f, size * 0.4f).At(size * 0.72f, size * 0.05f).Hidden();
        var dealer = Add(new Image("table/seat/dealer-button", "Dealer")).Sized(36, 36).At(size * 0.95f, size * 0.85f).Hidden();

        Avatar = Attach(new AvatarUI { AvatarImage = face, BorderImage = border, AvatarName = name,
            ScoreText = score, ScoreBox = scoreBox, Plate = plate, ParticleObj = sparks });
        Loader = Attach(new AvatarLoader { loader = turn, Border2 = bright, Glow = glow, Dealer = dealer, StarImage = star });
    }

    public AvatarUI Avatar { get; }
    public AvatarLoader Loader { get; }
}

/// <summary>Sparks fly from a face whenever this is switched on.</summary>
sealed class WinnersSparks : Node
{
    readonly Particles sparks = new();

    public WinnersSparks() : base("Sparks") => Add(sparks);

    protected override void OnActive(bool active)
    {
        if (active) sparks.Burst(Spray.Sparks with { Count = 30, Speed = (220, 480), Seconds = (0.4f, 0.8f) }, default);
    }
}
