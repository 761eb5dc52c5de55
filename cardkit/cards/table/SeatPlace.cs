namespace Zolo.CardKit;

using System.Numerics;

/// <summary>Where a seat's face is, where its card is played, and how that card lies.</summary>
public readonly record struct SeatPlace(Vector2 Face, Vector2 Spot, float Tilt = 0)
{
    /// <summary>Round an upright table: the player in front, the others as play passes, from the right over the top to the left.</summary>
    public static IReadOnlyList<SeatPlace> Round(int seats)
    {
        SeatPlace player = new(new(220, 900), new(360, 634)), top = new(new(360, 176), new(360, 446), 2);
        return seats switch
        {
            2 => [player, top],
            3 => [player, new(new(626, 380), new(474, 504), 5), new(new(94, 380), new(246, 498), -4)],
            4 => [player, new(new(626, 501), new(494, 542), 5), top, new(new(94, 501), new(226, 536), -4)],
            5 => [player, new(new(626, 610), new(502, 586), 5), new(new(520, 176), new(440, 434), 3), new(new(200, 176), new(280, 430), -2), new(new(94, 610), new(218, 580), -4)],
            6 => [player, new(new(626, 640), new(506, 610), 5), new(new(626, 360), new(484, 458), 4), top with { Spot = new(360, 410) }, new(new(94, 360), new(236, 452), -2), new(new(94, 640), new(214, 604), -4)],
            _ => throw new ArgumentOutOfRangeException(nameof(seats), seats, "A card table has two to six seats."),
        };
    }
}
