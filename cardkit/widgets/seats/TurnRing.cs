using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The ring round the face whose turn it is; it runs out clockwise from the top.</summary>
public sealed class TurnRing : Node
{
    public TurnRing(float size) : base("Turn ring") => Size = new(size, size);

    /// <summary>1 is full; an empty ring is not drawn at all.</summary>
    public float Filled { get; set; }

    public bool HasGlow { get; set; } = true;

    /// <summary>Runs out in so many seconds.</summary>
    /// <param name="isOwn">the person at the screen must act within them and hears the last ones</param>
    public Tween RunOut(double seconds, bool isOwn)
    {
        var last = isOwn ? new LastSeconds() : null;
        return this.Tween(seconds, passed =>
        {
            Filled = 1 - passed;
            last?.Listen(seconds * Filled);
        }).Ease(Ease.Linear);
    }

    protected override void Draw(Painter painter)
    {
        if (Filled <= 0) return;
        float middle = Width / 2, unit = Width / 192, glow = 16 * unit;
        if (HasGlow) painter.Picture(Pictures.Get("table/seat/turn-glow"), new SKRect(-glow, -glow, Width + glow, Height + glow));
        painter.Picture(Pictures.Get("table/seat/turn-ring-track"), new SKRect(0, 0, Width, Height));
        // Nobody watches it run out: now and then is enough, and the picture can rest in between. The last fifth warns.
        float shown = World.LoopsRest ? MathF.Ceiling(Filled * 24) / 24 : Filled;
        painter.Arc(middle, middle, 81 * unit, 0, 360 * shown, Filled < 0.2f ? Palette.Ruby.Light : Palette.Leaf, 9.5f * unit);
    }
}
