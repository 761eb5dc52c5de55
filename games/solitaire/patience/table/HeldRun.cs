namespace Zolo.Patience;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The cards that hang at the player's finger. In the piles they still lie where they were taken.</summary>
public sealed class HeldRun : Node
{
    const double pickUp = 0.1;

    Vector2 grip;
    Picture? shadow;

    public HeldRun() : base("Held cards") => Layer = 3;

    public IReadOnlyList<TableCard> Cards { get; private set; } = [];

    /// <param name="step">from one card to the next, downwards</param>
    public void Take(IReadOnlyList<TableCard> run, Pointer pointer, float step)
    {
        Cards = run;
        foreach (var card in run) card.Catch();
        Size = run[0].Size;
        this.StopMotion();
        (CanvasPosition, Rotation, Scale) = (run[0].CanvasPosition, 0, Vector2.One);
        grip = CanvasPosition - pointer.Start;
        for (int i = 0; i < run.Count; i++)
        {
            run[i].MoveUnder(this);
            run[i].MoveTo(Size / 2 + new Vector2(0, i * step), pickUp);
            run[i].TurnTo(0, pickUp);
            run[i].ScaleTo(1, pickUp);
        }
        this.ScaleTo(1.05f, pickUp);
        this.TurnTo(3, pickUp);
        float high = Height + (run.Count - 1) * step;
        shadow = Pictures.Drawn($":held cards {Width:0}x{high:0}", Width + 80, high + 80,
            canvas => canvas.Shadow(Brush.Box(44, 40, Width - 8, high), 10, 18, 12, 0.5f));
    }

    public void Follow(Pointer pointer) => CanvasPosition = pointer.Position + grip;

    /// <summary>Lets go; the cards stay where they are until somebody sends them home.</summary>
    public void Release(Node table)
    {
        var run = Cards;
        Cards = [];
        foreach (var card in run)
        {
            card.StopMotion();
            card.MoveUnder(table);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Cards.Count > 0 && shadow is not null) painter.Picture(shadow, new SKRect(-40, -40, shadow.Size.X - 40, shadow.Size.Y - 40));
    }
}

/// <summary>The frame round a pile that would take the held cards, and round cards that a hint moves.</summary>
public sealed class GoldFrame() : Surface("Frame")
{
    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var box = SKRect.Inflate(Brush.Box(0, 0, width, height), 3, 3);
        using var glow = new SKPaint { IsAntialias = true, Color = Palette.Gold.Fade(0.7f),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9), Style = SKPaintStyle.Stroke, StrokeWidth = 14 };
        canvas.DrawRoundRect(box, 13, 13, glow);
        canvas.Rim(SKRect.Inflate(box, 3, 3), 15, 6, [Palette.Of(0xFFE9A6), Palette.Of(0xFFC928)]);
    }
}
