namespace Zolo.Arrange;

using Zolo.Engine;

/// <summary>The arrow in the middle of the table that points at the winner of a round for a moment.</summary>
public sealed class WinnerArrow : Image
{
    const double growing = 0.25, shown = 0.5;

    public WinnerArrow() : base((Picture?)null, "Winner")
    {
        Size = new(112, 118);
        TakesInput = false;
        Scale = default;
    }

    /// <summary>Where the seats are from here: "down", "right", "up", "left".</summary>
    public required IReadOnlyList<string> Directions { get; init; }

    public void PointAt(int seat)
    {
        Art = Pictures.Get("arrange/winner-arrow-" + Directions[seat]);
        this.ScaleTo(0.85f, growing).Ease(Ease.OutBack).Then(() => Parent!.After(shown, () => Scale = default));
    }
}
