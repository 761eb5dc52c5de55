namespace BubbleShooter;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Short words over the field: they come, stay a moment and go. They never stop a shot.</summary>
public sealed class Notices : Node
{
    static readonly Dictionary<BubbleType, string> SpecialBubbleText = new()
    {
        [BubbleType.CHAINED] = "Chained: match it once to free it,\nthen once more to pop it",
        [BubbleType.DOUBLE_CHAINED] = "Two chains: each match breaks one",
        [BubbleType.COUNTER_BUBBLE] = "Pop it before it reaches 0,\nor it hardens into a diamond",
        [BubbleType.STONE] = "Stones match nothing.\nCut away what they hang from",
        [BubbleType.DIAMOND] = "Diamonds never pop.\nLet them fall",
        [BubbleType.BLACK_HOLE] = "Black holes swallow every shot\nthat lands beside them",
        [BubbleType.WATER_BUBBLE] = "Water spreads whenever\na shot pops nothing",
        [BubbleType.SLIME] = "Slime pops with its colour,\nbut not without a clean bubble",
        [BubbleType.ICE] = "When ice pops, it freezes\ntwo neighbours",
    };

    /// <summary>Their middle on the wide canvas.</summary>
    public float WideX { get; init; } = 640;

    public Notices() : base("Notices")
    {
        this.Fill();
        TakesInput = false;
    }

    /// <summary>A kind that the player meets for the first time.</summary>
    public void ShowNewSpecialbubblePopUp(BubbleType type)
    {
        var plate = Plate(580, 150, 810);
        plate.Add(new Ball(new(type, BubbleColor.BLUE, Count: 9))).Sized(104, 104).At(84, 75);
        plate.Add(new Label(SpecialBubbleText[type], 24, 700, Palette.Ivory) { Wraps = true }).Sized(410, 120).At(356, 75);
        Pass(plate, 3.2);
    }

    public void Say(string text, Picture? art = null, double seconds = 1.1)
    {
        var label = new Label(text, 32, 800, Palette.Ivory);
        var plate = Plate(MathF.Max(320, label.Width + (art is null ? 80 : 170)), 96, 830);
        plate.Add(label).At(plate.Width / 2 + (art is null ? 0 : 38), 48);
        if (art is not null) plate.Add(new Image(art)).Sized(72, 72).At(58, 48);
        Pass(plate, seconds);
    }

    Plate Plate(float width, float height, float y) => Add(new Plate { Radius = 40 }).Sized(width, height).At(360, y).Wide(WideX, y - 360);

    void Pass(Node plate, double seconds)
    {
        // One at a time.
        foreach (var older in Children) if (older != plate) older.FadeTo(0, 0.1).Then(older.Destroy);
        plate.PopIn();
        // A delayed motion: it also waits for a scene that is still being built.
        plate.FadeTo(0, 0.25).After(seconds).Then(plate.Destroy);
    }

    sealed class Ball(Bubble bubble) : Node("Ball")
    {
        protected override void Draw(Painter painter) => Balls.Draw(painter, bubble, Size / 2, Width);
    }
}
