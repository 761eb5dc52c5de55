namespace Zolo.Ludo;

public enum ColorType { RED = 0, YELLOW = 1, GREEN = 2, BLUE = 3 }

/// <summary>
/// The points of the board: a ring of 52, walked clockwise, then a column of six for each seat whose last point is home.
/// Seats are counted clockwise from the lower left.
/// </summary>
public static class LudoRoad
{
    public const int Ring = 52, Column = 6, Steps = 56, Seats = 4;

    /// <summary>Steps on the ring before the column.</summary>
    const int onRing = 50;

    public static int StartOf(int seat) => 13 * seat;
    public static int HomeColumnOf(int seat) => Ring + Column * seat;

    /// <summary>Where a pawn stands after so many steps from its start.</summary>
    public static int PointAt(int seat, int steps) => steps <= onRing ? (StartOf(seat) + steps) % Ring : HomeColumnOf(seat) + steps - onRing - 1;

    public static bool IsStart(int point) => point < Ring && point % 13 == 0;

    /// <summary>Safe: the starts, and a star eight further on.</summary>
    public static bool IsStar(int point) => point < Ring && point % 13 is 0 or 8;

    /// <summary>The colours round the table, from the colour of the person at the lower left.</summary>
    public static ColorType[] GetBoardColorType(ColorType clientColor) => clientColor switch
    {
        ColorType.RED => [ColorType.RED, ColorType.GREEN, ColorType.YELLOW, ColorType.BLUE],
        ColorType.YELLOW => [ColorType.YELLOW, ColorType.GREEN, ColorType.RED, ColorType.BLUE],
        ColorType.GREEN => [ColorType.GREEN, ColorType.RED, ColorType.BLUE, ColorType.YELLOW],
        ColorType.BLUE => [ColorType.BLUE, ColorType.YELLOW, ColorType.GREEN, ColorType.RED],
        _ => [ColorType.RED, ColorType.YELLOW, ColorType.BLUE, ColorType.GREEN],
    };
}
