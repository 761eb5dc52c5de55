namespace Zolo.Rummy;

using FENNIK_KIT;
using SkiaSharp;
using Zolo.Engine;

/// <summary>A card that can be wild: then it carries the mark below its suit, where it shows in an overlapped hand.</summary>
public sealed class RummyCardView : CardVisual
{
    static readonly Picture mark = Pictures.Get("rummyhand/wild-mark");

    public bool IsWild { get; set; }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        if (!IsWild || Flipped) return;
        float size = Width * 0.28f;
        painter.Picture(mark, SKRect.Create(Width * 0.03f, Height * 0.47f, size, size));
    }
}

/// <summary>Builds cards with room for the mark.</summary>
public sealed class RummyCardBuilder : CardBuilder
{
    public RummyCardBuilder() => CardSize = new(GroupedHand.CardWidth, GroupedHand.CardHeight);

    protected override CardVisual MakeView() => new RummyCardView();
}
