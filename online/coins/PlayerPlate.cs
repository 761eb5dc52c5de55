namespace QueltLobby;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The player's face, name and coins; pressed, it opens the profile. Without a player it lies flat.</summary>
sealed class PlayerPlate : Button
{
    readonly Ground ground = new();
    readonly Zolo.Online.Portrait portrait = new(45);
    readonly Label name = new("", 22, 700) { IsForeign = true, Align = Align.Left, Fits = true };

    public PlayerPlate() : base("Profile")
    {
        Size = new(382, 91);
        Add(ground).Fill();
        Add(portrait).At(44, 43);
        Add(name).Sized(240, 30).At(230, 24);
        Add(Coin).Sized(38, 38).At(126, 62);
        Add(CoinText).Pivoted(0, 0.5f).At(154, 61);
    }

    public Image m_PlayerPicture => portrait.Face;
    public Label CoinText { get; } = new("", 34, 800, Palette.Gold);
    public Image Coin { get; } = new("table/chips/coin-1", "Coin");

    public void Show(string who, string coins, bool isSignedIn)
    {
        name.Text = who;
        CoinText.Text = coins;
        Enabled = ground.IsRaised = Coin.Active = isSignedIn;
        CoinText.Position = isSignedIn ? new(154, 61) : new(110, 43);
        CoinText.Colour = isSignedIn ? Palette.Gold : Palette.Rose;
        if (!isSignedIn) portrait.Show(null);
    }

    protected override void Draw(Painter painter)
    {
        float down = Depth * 4;
        foreach (var part in Children) if (part != ground) part.Pivot = new(part.Pivot.X, 0.5f - down / Math.Max(1, part.Height));
        ground.IsDown = Depth > 0.5f;
    }

    sealed class Ground : Surface
    {
        public bool IsRaised { get; set; }
        public bool IsDown { get; set; }
        protected override string Look => !IsRaised ? "flat" : IsDown ? "down" : "up";

        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            var box = Box(0, IsDown ? 4 : 0, width, height - 5);
            canvas.Shadow(Box(4, 0, width - 8, height - 5), 43, IsRaised ? 14 : 6, IsRaised ? 8 : 5, 0.42f);
            if (IsRaised) canvas.Fill(Box(0, 5, width, height - 5), 43, Palette.Of(0x1E0728));
            canvas.Fill(box, 43, [Palette.Of(0x653070), Palette.Of(0x3A1245)]);
            canvas.Rim(box, 43, 2.4f, [Palette.Of(0xFFE3C0).Fade(0.55f), Palette.Of(0xFFE3C0).Fade(0.16f)]);
        }
    }
}
