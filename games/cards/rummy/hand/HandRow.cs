namespace Zolo.Rummy;

using System.Globalization;
using System.Numerics;
using FENNIK_KIT;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A seat at the end of a deal: face, points, and the hand open in its groups.</summary>
public sealed class HandRow : Node
{
    static readonly Tone winner = new(0xFFF3C4, 0xFFE08A, 0xD9A441, 0x4A1440);

    const float gap = 14;

    public HandRow(AvatarUI seat, int points, bool isWinner, Vector2 size) : base("Row")
    {
        Size = size;
        float middle = Height / 2;
        if (isWinner) Add(new Plate { Radius = 22, Tone = winner }).Sized(Width, Height).At(Size / 2);
        Add(new Image(seat.AvatarImage!.Art, "Face") { Clips = true, ClipRadius = 32 }).Sized(64, 64).At(50, middle);
        if (isWinner) Add(new Image("table/seat/crown")).Sized(44, 32).At(74, middle - 32);
        Add(new Label(seat.AvatarName!.Text, 24, 700, Palette.Plum) { Align = Align.Left, Fits = true }).Sized(130, 32).At(162, middle - 16);
        Add(new Label(points.ToString(CultureInfo.InvariantCulture), 28, 800, isWinner ? Palette.Of(0x128542) : Palette.CardRed) { Align = Align.Left }).Sized(130, 36).At(162, middle + 16);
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

    void LayCards()
    {
        int count = Groups.Sum(static group => group.Count), groups = Groups.Count;
        float middle = Height / 2, card = Math.Min(80, Height * 0.55f), x = 244;
        float step = Math.Min(card * 0.5f, (Width - Free - 260 - groups * (card + gap)) / Math.Max(1, count - groups));
        for (int i = 0; i < groups; i++)
        {
            float left = x;
            foreach (var one in Groups[i])
            {
                var view = (RummyCardView)CardBuilder.instance!.BuildCard(one, this);
                view.IsWild = IsWild(one);
                if (IsAdded(one)) view.Glow = "hint";
                view.Scale = new(card / GroupedHand.CardWidth);
                view.At(x + card / 2, middle - 11);
                view.TakesInput = false;
                x += step;
            }
            x += card - step;
            if (Names[i] is { } name && Groups[i].Count >= 3) AddStrip(name, left, x, middle + card * 0.7f + 2);
            x += gap;
        }
    }

    /// <summary>The sign and colour of a group, too small for its name.</summary>
    void AddStrip(GroupName name, float left, float right, float y)
    {
        var label = Add(new GroupLabel());
        label.Show(name, (right - left) * 2, hasText: false);
        label.Scale = new(0.5f);
        label.At((left + right) / 2, y);
    }
}
