namespace Zolo.CardKit;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Golden light and sparks round the cards that win, whenever it is switched on.</summary>
public class WinningGlow : Surface
{
    readonly Particles sparks = new();

    public WinningGlow() : base("Winning card") => Add(sparks);

    protected override void OnActive(bool active)
    {
        if (!active) return;
        sparks.Burst(Spray.Sparks with { Count = 26, Speed = (260, 560) }, Size / 2);
        Opacity = 1;
        this.FadeTo(0, 0.3).After(0.35);   // gone before the card leaves
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var card = Brush.Box(0, 0, width, height);
        canvas.Glow(card, 20, 22, Palette.Gold.Fade(0.9f));
        canvas.Fill(SKRect.Inflate(card, 6, 6), 16, Palette.Gold);
    }
}
