namespace Hunter;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A dark veil over the garden, with things on it that pop in and out.</summary>
public sealed class ScreenPanel : Node
{
    const double pop = 0.5;
    public const float Dark = 0.6f;

    readonly Node veil = new Veil().Fill().Faded(Dark);

    public ScreenPanel(string name) : base(name)
    {
        this.Fill();
        Solid = true;
        Add(veil);
    }

    IEnumerable<Node> Things => Children.Where(child => child != veil);

    public void PopOut()
    {
        foreach (var thing in Things) thing.ScaleTo(0, pop).Ease(Ease.InBack);
    }

    public void PopIn(double seconds = pop)
    {
        foreach (var thing in Things) thing.ScaleTo(1, seconds).Ease(Ease.OutBack);
    }

    public Tween Fade(float opacity, double seconds)
    {
        veil.StopMotion();
        return veil.FadeTo(opacity, seconds);
    }

    sealed class Veil : Node
    {
        protected override void Draw(Painter painter)
        {
            var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
            painter.Rect(corner.X, corner.Y, size.X, size.Y, Palette.Of(0x1B0526));
        }
    }
}

/// <summary>A plate with a diamond and how many there are.</summary>
sealed class DiamondCount : Node
{
    readonly Label count = Texts.Title("0", 36);

    public DiamondCount(float width = 232) : base("Diamonds")
    {
        Size = new(width, 76);
        Add(new Plate { Radius = 38 }.Fill());
        Add(new Image("hunter3d/diamond").Sized(52, 52)).At(50, 37);
        Add(count).At(width / 2 + 26, 38);
    }

    public int Count { set => count.Text = value.ToString("N0"); }
}
