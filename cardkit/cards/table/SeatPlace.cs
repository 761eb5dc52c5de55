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
            5 => [player, new(new(626, 610), new(498, 606), 5), new(new(520, 176), new(440, 418), 3), new(new(200, 176), new(280, 414), -2), new(new(94, 610), new(222, 602), -4)],
            6 => [player, new(new(626, 650), new(508, 634), 4), new(new(626, 350), new(508, 448), 3), top with { Spot = new(360, 406) }, new(new(94, 350), new(212, 446), -2), new(new(94, 650), new(212, 630), -4)],
            _ => throw new ArgumentOutOfRangeException(nameof(seats), seats, "A card table has two to six seats."),
        };
    }

    /// <summary>Round a wide table, in the same order.</summary>
    public static IReadOnlyList<SeatPlace> Across(int seats)
    {
        SeatPlace player = new(new(494, 474), new(640, 346)), top = new(new(566, 56), new(640, 192), 2), right = new(new(1026, 250), new(790, 270), 5), left = new(new(254, 250), new(490, 266), -4);
        return seats switch
        {
            2 => [player, top],
            3 => [player, right, left],
            4 => [player, right, top, left],
            5 => [player, right, new(new(800, 66), new(730, 190), 3), new(new(480, 66), new(550, 190), -2), left],
            _ => [player, right, new(new(880, 66), new(760, 190), 3), top, new(new(400, 66), new(520, 190), -2), left],
        };
    }
}
