namespace dravelin_16AI;

/// <summary>
/// The board: 45 cells in nine rows of five, eight of them no points. The order of all entries is the order in which the
/// computer looks at them, and so decides what it plays.
/// </summary>
public static class Data
{
    public const int Forbidden = 0, Empty = 1, Top = 2, Bottom = 3, boardSize = 45;

    /// <param name="Worth">what a bead gains by standing here, compared with where it comes from</param>
    /// <param name="RealWorth">the same for a move that attacks</param>
    /// <param name="Steps">the points joined to it</param>
    /// <param name="Jumps">the points two steps away on a straight line</param>
    /// <param name="Sides">the points on either side of it on a line: from one to the other a bead here is taken</param>
    sealed record Point(int Index, int Worth, int RealWorth, int[] Steps, int[] Jumps, (int, int)[] Sides);

    static readonly Point[] points =
    [
        new(1, 2, 0, [2, 6], [3, 12], []),
        new(2, -1, 0, [1, 3, 7], [12], [(1, 3)]),
        new(3, 2, 0, [2, 8], [1, 12], []),
        new(6, 0, 0, [1, 7, 12], [8, 18], [(1, 12)]),
        new(7, -3, 0, [2, 6, 8, 12], [17], [(2, 12), (6, 8)]),
        new(8, 0, 0, [3, 7, 12], [6, 16], [(3, 12)]),
        new(10, 2, 6, [11, 15, 16], [12, 22, 20], []),
        new(11, 0, 2, [10, 12, 16], [13, 21], [(10, 12)]),
        new(12, 0, 5, [6, 7, 8, 11, 13, 16, 17, 18], [1, 2, 3, 10, 14, 20, 22, 24], [(6, 18), (7, 17), (8, 16), (11, 13)]),
        new(13, 0, 2, [12, 14, 18], [11, 23], [(12, 14)]),
        new(14, 2, 6, [13, 18, 19], [12, 22, 24], []),
        new(15, 0, 3, [10, 16, 20], [17, 25], [(10, 20)]),
        new(16, -4, 4, [10, 11, 12, 15, 17, 20, 21, 22], [8, 18, 28, 26], [(10, 22), (11, 21), (12, 20), (15, 17)]),
        new(17, 0, 1, [12, 16, 18, 22], [7, 15, 19, 27], [(12, 22), (16, 18)]),
        new(18, -4, 4, [12, 13, 14, 17, 19, 22, 23, 24], [6, 16, 26, 28], [(12, 24), (13, 23), (14, 22), (17, 19)]),
        new(19, 0, 3, [14, 18, 24], [17, 29], [(14, 24)]),
        new(20, 3, 9, [15, 16, 21, 25, 26], [10, 12, 22, 30, 32], [(15, 25)]),
        new(21, -1, 3, [16, 20, 22, 26], [11, 23, 31], [(16, 26), (20, 22)]),
        new(22, 0, 1, [16, 17, 18, 21, 23, 26, 27, 28], [10, 12, 14, 20, 24, 30, 32, 34], [(16, 28), (17, 27), (18, 26), (21, 23)]),
        new(23, -1, 3, [18, 22, 24, 28], [13, 21, 33], [(18, 28), (22, 24)]),
        new(24, 3, 9, [18, 19, 23, 28, 29], [12, 14, 22, 32, 34], [(19, 29)]),
        new(25, 0, 3, [20, 26, 30], [15, 27], [(20, 30)]),
        new(26, -4, 4, [20, 21, 22, 25, 27, 30, 31, 32], [16, 18, 28, 38], [(20, 32), (21, 31), (22, 30), (25, 27)]),
        new(27, 0, 1, [22, 26, 28, 32], [17, 25, 29, 37], [(22, 32), (26, 28)]),
        new(28, -4, 4, [22, 23, 24, 27, 29, 32, 33, 34], [16, 18, 26, 36], [(22, 34), (23, 33), (24, 32), (27, 29)]),
        new(29, 0, 3, [24, 28, 34], [19, 27], [(24, 34)]),
        new(30, 2, 6, [25, 26, 31], [20, 22, 32], []),
        new(31, 0, 2, [26, 30, 32], [21, 33], [(30, 32)]),
        new(32, 0, 5, [26, 27, 28, 31, 33, 36, 37, 38], [20, 22, 24, 30, 34, 41, 42, 43], [(26, 38), (27, 37), (28, 36), (31, 33)]),
        new(33, 0, 2, [28, 32, 34], [23, 31], [(32, 34)]),
        new(34, 2, 6, [28, 29, 33], [24, 22, 32], []),
        new(36, 0, 0, [32, 37, 41], [28, 38], [(32, 41)]),
        new(37, -3, 0, [32, 36, 38, 42], [27], [(32, 42), (36, 38)]),
        new(38, 0, 0, [32, 37, 43], [26, 36], [(32, 43)]),
        new(41, 2, 0, [36, 42], [32, 43], []),
        new(42, -1, 0, [37, 41, 43], [32], [(41, 43)]),
        new(43, 2, 0, [38, 42], [32, 41], []),
    ];

    static T[] Table<T>(T none, Func<Point, T> entry)
    {
        T[] table = [.. Enumerable.Repeat(none, boardSize)];
        foreach (var point in points) table[point.Index] = entry(point);
        return table;
    }

    /// <summary>Sixteen beads above, sixteen below, the middle row empty.</summary>
    public static readonly int[] newBoard = Table(Forbidden, static point => point.Index < 20 ? Top : point.Index < 25 ? Empty : Bottom);

    public static readonly int[] positionalValue = Table(0, static point => point.Worth), realPositionalValue = Table(0, static point => point.RealWorth);
    public static readonly int[][] wayMove = Table<int[]>([], static point => point.Steps), wayCutFrom = Table<int[]>([], static point => point.Jumps);
    public static readonly (int, int)[][] wayCutIt = Table<(int, int)[]>([], static point => point.Sides);

    /// <summary>The ends of the middle row, and the corners of the square.</summary>
    public static readonly int[] mostValuablePoints = [20, 24], cornersPoints = [10, 14, 30, 34];

    // Seen from above, where the computer plays.
    public static readonly int[] topPlayerImportents = [10, 14, 20, 24, 30, 34], notMoveInOppning = [10, 14, 15, 19], mustMoveInOppning = [16, 17, 18];
}
