namespace Zolo.CardKit;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Eight bars that say how strong a hand is.</summary>
public sealed class StrengthMeter : Node
{
    const int bars = 8;

    readonly float[] lit = new float[bars];

    public StrengthMeter() : base("Strength")
    {
        Size = new(212, 48);
        Add(new Plate { Radius = 24 }.Fill());
        Add(new Bars(lit).Fill());
        Active = false;
    }

    public void Show(int strength)
    {
        Active = true;
        this.StopMotion();
        Array.Clear(lit);
        for (int i = 0; i < strength; i++)
        {
            int bar = i;
            this.Tween(0.2, shown => lit[bar] = shown).Ease(Ease.OutBack).After(i == 0 ? 0.01 : i * 0.1);
        }
    }

    sealed class Bars(float[] lit) : Node("Bars")
    {
        protected override void Draw(Painter painter)
        {
            for (int i = 0; i < bars; i++)
            {
                float x = Width / 2 + (i - 3.5f) * 22 - 8;
                painter.Rect(x, 11, 16, 26, Palette.Inset.WithAlpha(190), 5);
                if (lit[i] <= 0) continue;
                var colour = NodeMotion.Mix(Palette.Of(0xFFC928), Palette.Of(0x4FD66A), i / 7f);
                painter.Rect(x, 37 - 26 * lit[i], 16, 26 * lit[i], colour, 5);
                painter.Rect(x + 3, 40 - 26 * lit[i], 10, 4, shine, 2);
            }
        }

        static readonly SKColor shine = SKColors.White.WithAlpha(110);
    }
}
