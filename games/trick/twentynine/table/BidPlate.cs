namespace TwentyNine;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A seat's last word in the auction, on the cloth before it.</summary>
public sealed class BidPlate : Node
{
    static readonly Tone highest = Palette.Marigold, answering = new(0xFFFFFF, 0xFFEFD3, 0xCF9A5C, 0x4A1440),
        quiet = new(0x0B4463, 0x083551, 0x062A42, 0xD8ECF5);

    readonly Tile tile = new();
    readonly Label number = new("--", 56, 800), word = new("PASS", 24, 800, Palette.Of(0xD8ECF5));
    int last;

    public BidPlate(int seat) : base("Bid " + seat)
    {
        Size = new(116, 92);
        TakesInput = false;
        Add(tile).At(Size / 2);
        Add(number);
        Add(word).At(Width / 2, 62);
    }

    /// <param name="call">the seat's bid, 0 after a pass, -1 before its first word</param>
    /// <param name="silence">stands there until that first word</param>
    public void Show(int call, bool isHighest, string silence)
    {
        bool isBid = call >= TwentyNineCallSystem.MinimumCallAllowed, hasPassed = call == TwentyNineCallSystem.Passed;
        if (isBid) last = call;
        else if (!hasPassed) last = 0;
        tile.Tone = isHighest ? highest : isBid ? answering : quiet;
        if (isBid) tile.Sized(116, 92);
        else tile.Sized(104, 76);
        string text = isBid || (hasPassed && last > 0) ? last.ToString(CultureInfo.InvariantCulture) : silence;
        (number.Text, number.FontSize, number.Colour) = (text, isBid ? 56 : hasPassed ? 24 : 34, isBid ? tile.Tone.Label : Palette.Of(0xA9CBDB));
        word.Active = hasPassed;
        word.Y = last > 0 ? 60 : 46;
        number.Active = !hasPassed || last > 0;
        number.At(Width / 2, hasPassed ? 32 : 43);
        Opacity = hasPassed ? 0.75f : 1;
    }

    /// <summary>A new bid grows for a moment.</summary>
    public void Pulse()
    {
        ToFront();
        this.FinishMotion();
        this.Punch(0.35f, 0.5, 1);
    }

    sealed class Tile : Surface
    {
        public Tone Tone { get; set { field = value; look = null; } } = quiet;

        string? look;
        protected override string Look => look ??= Tone.Main.ToString();

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            canvas.Shadow(Brush.Box(3, 0, width - 6, height), 20, 8, 6, 0.35f);
            canvas.Fill(Brush.Box(0, 6, width, height - 6), 20, Tone.Lip);
            canvas.Fill(Brush.Box(0, 0, width, height - 6), 20, [Tone.Light, Tone.Main]);
            canvas.Rim(Brush.Box(0, 0, width, height - 6), 20, 2.5f, [Brush.White(0.7f), Brush.White(0.12f)]);
        }
    }
}

/// <summary>Stands halfway between the two who bid against each other.</summary>
public sealed class DuelSign : Node
{
    public DuelSign() : base("Duel")
    {
        Size = new(64, 64);
        TakesInput = false;
        Add(Texts.Sign("bolt", 42, Palette.Gold)).At(Size / 2);
    }

    protected override void Draw(Painter painter)
    {
        painter.Circle(32, 34, 32, Palette.Of(0x8E4A0C));
        painter.Circle(32, 32, 32, Palette.Of(0xFFD35C));
        painter.Circle(32, 32, 27, Palette.Of(0xD23A56));
        painter.Arc(32, 32, 13.5f, 180, 180, Palette.Of(0x2F63CE), 27);
    }
}
