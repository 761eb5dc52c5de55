namespace Zolo.Snakes;

public enum PointType { none = 0, Ladder = 1, Snake = 2 }

/// <summary>A square; a ladder or a snake leads from it to another one.</summary>
public readonly record struct SnakeLudoPoint(int Number, PointType pointType = PointType.none, int nextPoint = 0);

/// <summary>The hundred squares, as they are drawn.</summary>
public static class SnakeLudoBoard
{
    public const int Last = 100;

    static readonly Dictionary<int, int> ladders = new() { [2] = 20, [9] = 30, [15] = 34, [33] = 89, [38] = 64, [54] = 93, [61] = 82, [66] = 94 };
    static readonly Dictionary<int, int> snakes = new() { [23] = 4, [32] = 8, [46] = 25, [56] = 37, [60] = 21, [83] = 42, [91] = 50, [97] = 76 };

    public static IEnumerable<SnakeLudoPoint> Points => Enumerable.Range(1, Last).Select(At);

    public static SnakeLudoPoint At(int number) =>
        ladders.TryGetValue(number, out int top) ? new(number, PointType.Ladder, top)
        : snakes.TryGetValue(number, out int tail) ? new(number, PointType.Snake, tail)
        : new(number);
}
