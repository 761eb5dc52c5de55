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
            5 => [player, new(new(626, 610), new(498, 606), 5), new(new(520, 176), new(440, 418), 3),
                new(new(200, 176), new(280, 414), -2), new(new(94, 610), new(222, 602), -4)],
            6 => [player, new(new(626, 650), new(508, 634), 4), new(new(626, 350), new(508, 448), 3),
                top with { Spot = new(360, 406) }, new(new(94, 350), new(212, 446), -2), new(new(94, 650), new(212, 630), -4)],
            _ => throw new ArgumentOutOfRangeException(nameof(seats), seats, "A card table has two to six seats."),
        };
    }

    /// <summary>
    /// Round a wide table, in the same order. The player sits at its lower left corner, clear of the cards in the hand; at
    /// the top the name stands beside the face.
    /// </summary>
    public static IReadOnlyList<SeatPlace> Across(int seats)
    {
        SeatPlace player = new(new(230, 464), new(640, 366)), top = new(new(550, 58), new(640, 186), 2),
            right = new(new(1070, 242), new(796, 272), 5), left = new(new(210, 242), new(484, 268), -4);
        return seats switch
        {
            2 => [player, top],
            3 => [player, right, left],
            4 => [player, right, top, left],
            5 => [player, right with { Spot = new(836, 296) }, new(new(736, 58), new(707, 190), 3),
                new(new(396, 58), new(573, 188), -2), left with { Spot = new(444, 292) }],
            _ => [player, right with { Spot = new(904, 296) }, new(new(816, 58), new(773, 190), 3),
                top, new(new(288, 58), new(507, 188), -2), left with { Spot = new(376, 292) }],
        };
    }
}
