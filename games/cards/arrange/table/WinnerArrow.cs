namespace Zolo.Arrange;

using System.Numerics;
using Zolo.Engine;

/// <summary>The arrow that points at the winner's hand on the cloth for a moment. It stands where it covers no other.</summary>
public sealed class WinnerArrow : Image
{
    const double growing = 0.25, shown = 0.5;

    public WinnerArrow() : base((Picture?)null, "Winner")
    {
        Size = new(112, 118);
        TakesInput = false;
        Scale = default;
    }

    /// <summary>For each seat where it stands, and where it points: "down", "right", "up", "left".</summary>
    public required Func<int, (Vector2 Place, string Direction)> Ways { get; init; }

    int seat;

    public void PointAt(int seat)
    {
        this.seat = seat;
        Stand();
        this.ScaleTo(0.85f, growing).Ease(Ease.OutBack).Then(() => Parent!.After(shown, () => Scale = default));
    }

    /// <summary>Takes its place on the canvas as it is now.</summary>
    public void Stand()
    {
        (Position, string direction) = Ways(seat);
        Art = Pictures.Get("arrange/winner-arrow-" + direction);
    }
}
