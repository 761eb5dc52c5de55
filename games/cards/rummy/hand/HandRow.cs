namespace Zolo.Rummy;

using System.Globalization;
using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A seat at the end of a deal: face, points, and the hand open in its groups. In a narrow row it lies below them.</summary>
public sealed class HandRow : Node
{
    static readonly Tone winner = new(0xFFF3C4, 0xFFE08A, 0xD9A441, 0x4A1440);

    const float gap = 14, stripScale = 0.72f;

    readonly bool isNarrow;

    public HandRow(AvatarUI seat, int points, bool isWinner, Vector2 size) : base("Row")
    {
        Size = size;
        (isNarrow, float middle) = (Width < 800, Width < 800 ? 42 : Height / 2);
        if (isWinner) Add(new Plate { Radius = 22, Tone = winner }).Sized(Width, Height).At(Size / 2);
        Add(new Image(seat.AvatarImage!.Art, "Face") { Clips = true, ClipRadius = 32 }).Sized(64, 64).At(50, middle);
        if (isWinner) Add(new Image("table/seat/crown")).Sized(44, 32).At(74, middle - 32);
        Add(new Label(seat.AvatarName!.Text, 24, 700, Palette.Plum) { IsForeign = true, Align = Align.Left, Fits = true })
            .Sized(130, 32).At(162, isNarrow ? middle : middle - 16);
        Add(new Label(points.ToString(CultureInfo.InvariantCulture), 28, 800, isWinner ? Palette.Of(0x128542) : Palette.CardRed) { Align = Align.Left })
            .Sized(130, 36).At(isNarrow ? 312 : 162, isNarrow ? middle : middle + 16);
    }

    public Func<ICard, bool> IsWild { get; init; } = static _ => false;
    /// <summary>Cards that another seat has put there.</summary>
    public Func<ICard, bool> IsAdded { get; init; } = static _ => false;

    public required IReadOnlyList<IReadOnlyList<ICard>> Groups { get; init; }
    public required IReadOnlyList<GroupName?> Names { get; init; }

    /// <summary>Room at the right end that stays free.</summary>
    public float Free { get; init; }

    protected override void OnActive(bool active)
    {
        if (active && GetAllBelow<CardVisual>().FirstOrDefault() is null) LayCards();
    }

    /// <summary>Every group has room for its cards and for its name; what is free lies between the cards.</summary>
    void LayCards()
    {
        float above = isNarrow ? 76 : 0, high = Height - above, card = Math.Min(80, high * 0.62f),
            left = isNarrow ? 16 : 244, room = Width - (isNarrow ? 0 : Free) - left - 16;
        var strips = Groups.Select((group, i) =>
            group.Count >= 3 && Names[i] is { } name ? new GroupLabel(28) { Scale = new(stripScale) }.For(name) : null).ToList();
        // First the cards draw together, down to their ranks; many small groups need smaller cards and names as well.
        float[] widths = [];
        bool fits = false;
        for (float full = card, size = 1; !fits && size > 0.4f; size -= 0.04f)
        {
            card = full * size;
            for (float step = card * 0.8f; !fits && step >= card * 0.34f; step -= 1)
            {
                widths = [.. Groups.Select((group, i) => Math.Max(card + (group.Count - 1) * step, (strips[i]?.Needed ?? 0) * stripScale * size))];
                fits = widths.Sum() + gap * (widths.Length - 1) <= room;
            }
        }
        // The names lie below the cards, or on their lower edge where the row is low.
        float strip = strips[0]?.Height * stripScale ?? 29, top = above + Math.Max(4, (high - card * 1.4f - strip - 4) / 2),
            low = Math.Min(Height - 4, top + card * 1.4f + strip + 4) - strip / 2;
        for (int i = 0; i < Groups.Count; i++)
        {
            LayGroup(Groups[i], card, left, widths[i], top);
            if (strips[i] is { } label)
            {
                label.Show(Names[i]!, widths[i] / stripScale);
                Add(label).At(left + widths[i] / 2, low);
            }
            left += widths[i] + gap;
        }
    }

    void LayGroup(IReadOnlyList<ICard> group, float card, float left, float width, float top)
    {
        float step = group.Count == 1 ? 0 : Math.Min(card * 0.8f, (width - card) / (group.Count - 1)), x = left + (width - card - (group.Count - 1) * step) / 2;
        foreach (var one in group)
        {
            var view = (RummyCardView)CardBuilder.instance!.BuildCard(one, this);
            view.IsWild = IsWild(one);
            if (IsAdded(one)) view.Glow = "hint";
            view.Scale = new(card / GroupedHand.CardWidth);
            view.At(x + card / 2, top + card * 0.7f);
            view.TakesInput = false;
            x += step;
        }
    }
}
