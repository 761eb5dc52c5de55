namespace Zolo.CardLines;

using System.Numerics;
using Zolo.Engine;

/// <summary>Where a seat's plate and hand stand. On the wide canvas both seats stand beside the table, else above and below it.</summary>
public static class SeatPlaces
{
    public static Vector2 UprightPlate(bool isOwn) => new(117, isOwn ? 1124 : 250);

    /// <param name="wide">the column of the seat on the wide canvas</param>
    public static SeatPlate AtSeat(this SeatPlate plate, bool isOwn, float wide) => plate.At(UprightPlate(isOwn)).Wide(wide, 274);

    /// <summary>From the plate to the middle of the hand: so far beside it on the upright canvas, so far below it on the wide one.</summary>
    public static Vector2 HandReach(bool isOwn) => isOwn ? new(341, 290) : new(206, 195);
}
