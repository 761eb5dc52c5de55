namespace Zolo.Online;

using System.Globalization;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>One player on a leaderboard. Without a level the name stands alone.</summary>
public sealed record BoardEntry(int Rank, string Name, long Amount)
{
    public int? Level { get; init; }
    public Picture? Face { get; init; }
    /// <summary>The player of this device.</summary>
    public bool IsMine { get; init; }
}

/// <summary>A row of a leaderboard: rank or medal, face, name, amount. The first three lie on metal, the player's own on plum.</summary>
public sealed class BoardRow : Node
{
    public const float Wide = 664, High = 80;
    const float nameLeft = 174, amountRight = 592;

    readonly Ground ground = new();
    readonly Image medal = new() { Size = new(59, 69) };
    readonly Label rank = new("", 30, 800), amount = new("", 32, 800) { Align = Align.Right };
    readonly Label name = new("", 24, 700) { IsForeign = true }, level = new("", 20, 600);
    readonly Portrait portrait = new(30);
    readonly Image sign;
    readonly Node you;
    readonly bool tintsSign;

    internal BoardRow(Image sign)
    {
        this.sign = sign;
        tintsSign = sign.Art?.Name.StartsWith("look/signs/") ?? false;
        Size = new(Wide, High);
        Add(ground).Fill();
        Add(medal).At(52, 43);
        Add(rank).At(52, 40);
        Add(portrait).At(126, 40);
        Add(name).Pivoted(0, 0.5f);
        Add(level).Pivoted(0, 0.5f).At(nameLeft, 56);
        you = Add(new Badge()).Pivoted(0, 0.5f);
        Add(amount).Pivoted(1, 0.5f).At(amountRight, 40);
        Add(sign).At(620, 40);
    }

    public BoardEntry Entry { get; private set; } = new(0, "", 0);

    /// <summary>Where a picture goes that comes later than the rest.</summary>
    public Image Face => portrait.Face;

    /// <summary>Lies on the bare paper.</summary>
    internal bool IsPlain => ground.Metal is null;

    public void Show(BoardEntry entry)
    {
        Entry = entry;
        Name = entry.Name;
        bool hasMedal = entry.Rank is >= 1 and <= 3;
        ground.Metal = entry.IsMine ? Metal.Own : hasMedal ? Metal.Of[entry.Rank - 1] : null;
        var (strong, soft, number) = entry.IsMine ? (Palette.Ivory, Palette.Rose, Palette.Gold) : (Palette.Plum, Palette.Mauve, Palette.Plum);

        medal.Active = hasMedal;
        rank.Active = !hasMedal;
        if (hasMedal) medal.Art = Pictures.Get("online/ranks/" + entry.Rank);
        rank.Text = entry.Rank.ToString(CultureInfo.InvariantCulture);
        rank.Scale = new(Math.Min(1, 64 / Math.Max(1, rank.Width)));
        amount.Text = entry.Amount.ToString(CultureInfo.InvariantCulture);
        portrait.Show(entry.Face);
        you.Active = entry.IsMine;
        name.Longest = amountRight - amount.Width - nameLeft - 16 - (entry.IsMine ? you.Width + 12 : 0);
        name.Text = entry.Name;
        level.Active = entry.Level is not null;
        level.Text = "Level " + entry.Level?.ToString(CultureInfo.InvariantCulture);
        name.Position = new(nameLeft, level.Active ? 28 : 40);
        you.Position = new(nameLeft + name.Width + 12, name.Y);

        name.Colour = strong;
        level.Colour = soft;
        rank.Colour = amount.Colour = number;
        if (tintsSign) sign.Colour = entry.IsMine ? soft : hasMedal ? Palette.Of(0x5A2A4A) : Palette.Mauve;
    }

    /// <summary>What lies under a row that stands out.</summary>
    sealed record Metal(SKColor Light, SKColor Main, SKColor Edge)
    {
        public static readonly Metal[] Of = [New(0xFFE793, 0xFFD35E, 0xE59A12), New(0xEDEBF4, 0xD3D0E2, 0x9C97B8), New(0xFBD5B4, 0xEFB183, 0xC2733C)];
        public static readonly Metal Own = New(0x6B3077, 0x3A1245, 0xFFC93C);

        static Metal New(uint light, uint main, uint edge) => new(Palette.Of(light), Palette.Of(main), Palette.Of(edge));
    }

    sealed class Ground : Surface
    {
        public Metal? Metal { get; set { field = value; look = value?.Main.ToString() ?? ""; } }

        string look = "";
        protected override string Look => look;

        protected override void Draw(Painter painter)
        {
            if (Metal is not null) base.Draw(painter);
        }

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            if (Metal is not { } metal) return;
            bool own = metal == Metal.Own;
            var box = own ? Box(8, 2, width - 16, height - 4) : Box(10, 3, width - 20, height - 6);
            float radius = own ? 26 : 24;
            if (own) canvas.Glow(SKRect.Inflate(box, 2, 1), radius, 6, Palette.Of(0xF59A12).Fade(0.55f));
            canvas.Fill(box, radius, [metal.Light, metal.Main]);
            canvas.Rim(box, radius, own ? 4 : 2, [metal.Edge.Fade(own ? 1 : 0.55f), metal.Edge.Fade(own ? 1 : 0.55f)]);
        }
    }

    sealed class Badge : Surface
    {
        public Badge() : base("You")
        {
            Size = new(64, 32);
            Add(new Label("You", 20, 700, Palette.Marigold.Label)).At(32, 15);
        }

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            canvas.Fill(Box(0, 3, width, height - 2), 15, Palette.Marigold.Lip);
            canvas.Fill(Box(0, 0, width, height - 2), 15, [Palette.Gold, Palette.Of(0xFFB11F)]);
            canvas.Rim(Box(0, 0, width, height - 2), 15, 2.5f, [Palette.Ivory, Palette.Ivory]);
        }
    }
}
