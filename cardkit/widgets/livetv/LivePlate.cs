namespace ZOLOTV;

using System.Globalization;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A dark pill that says: this is live, and so many watch.</summary>
public sealed class LivePlate : Node
{
    readonly LiveDot dot = new();

    public LivePlate() : base("Live")
    {
        Size = new(196, 48);
        Add(new Inset { Radius = 24 }).Fill();
        Add(dot).At(24, 24);
        Add(new Label("LIVE", 20, 800)).At(64, 24);
        Add(Texts.Sign("eye", 30, Palette.Rose)).At(114, 24);
        Views = Add(new Label("", 22, 700, Palette.Gold) { Fits = true, Align = Align.Left }).Sized(52, 30).At(160, 24);
    }

    public Label Views { get; }

    /// <summary>A number of viewers as the plate shows it.</summary>
    public static string Text(int viewers) => viewers.ToString(CultureInfo.InvariantCulture);

    protected override void OnActive(bool active)
    {
        if (active) dot.Tween(() => dot.Glow, glow => dot.Glow = glow, 1, 0.9).Repeat(-1, Loop.ThereAndBack);
    }

    /// <summary>The red light of a running camera.</summary>
    sealed class LiveDot : Node
    {
        public LiveDot() => Size = new(16, 16);

        public float Glow { get; set; }

        protected override void Draw(Painter painter)
        {
            painter.Circle(8, 8, 8 + 5 * Glow, Palette.Ruby.Light.Fade(0.3f * Glow));
            painter.Circle(8, 8, 7, Palette.Ruby.Light);
        }
    }
}
