namespace ThreeBeads;

/// <summary>Nine points and three beads a side. A move changes everything at once: the bead, the winner, the turn.</summary>
public sealed class TBBoardManager
{
    /// <summary>Right and down for each direction.</summary>
    static readonly (int Right, int Down)[] ways = [(0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0), (-1, -1)];

    public TBBoardManager()
    {
        for (int i = 0; i < 9; i++) AllPoints[i] = new(i / 3, i % 3);
        foreach (var point in AllPoints) Link(point);
        PlayerSideBeads = Spawn(TBPlayerType.Player, 2);
        EnemySideBeads = Spawn(TBPlayerType.Enemy, 0);
    }

    /// <summary>Row by row.</summary>
    public Point[] AllPoints { get; } = new Point[9];
    public TBBead[] PlayerSideBeads { get; }
    public TBBead[] EnemySideBeads { get; }

    /// <summary>The side to move, or the one that has won.</summary>
    public TBPlayerType CurrentTurn { get; set; }
    public bool IsOver { get; private set; }

    public Point At(int row, int col) => AllPoints[3 * row + col];

    /// <summary>Rows and columns are lines; of the slanted ways only those that touch the middle.</summary>
    void Link(Point point)
    {
        var (row, col) = point.PointAddress;
        for (int way = 0; way < ways.Length; way++)
        {
            int toRow = row + ways[way].Down, toCol = col + ways[way].Right;
            bool slanted = way % 2 == 1, touchesMiddle = (row, col) == (1, 1) || (toRow, toCol) == (1, 1);
            if (toRow is >= 0 and <= 2 && toCol is >= 0 and <= 2 && (!slanted || touchesMiddle)) point.NearbyPoints[way] = At(toRow, toCol);
        }
    }

    TBBead[] Spawn(TBPlayerType side, int row)
    {
        var beads = new TBBead[3];
        for (int col = 0; col < 3; col++) Put(beads[col] = new(side), At(row, col));
        return beads;
    }

    /// <summary>Sets the beads as they are written, row by row: P and E, a dot for a free point.</summary>
    public void Place(string points)
    {
        foreach (var point in AllPoints) point.AssignedBead = null;
        int player = 0, enemy = 0;
        for (int i = 0; i < AllPoints.Length; i++)
            if (points[i] != '.') Put(points[i] == 'P' ? PlayerSideBeads[player++] : EnemySideBeads[enemy++], AllPoints[i]);
    }

    static void Put(TBBead bead, Point point)
    {
        point.AssignedBead = bead;
        bead.AssignedPoint = point;
    }

    public bool MayMove(TBBead bead) => !IsOver && bead.PlayerType == CurrentTurn && bead.AssignedPoint.ShouldHighLight();

    /// <summary>Slides the bead on that point; false where that is no move of the side on turn.</summary>
    public bool MoveBead(Point from, SwipeDirection way)
    {
        if (IsOver || from.AssignedBead is not { } bead || bead.PlayerType != CurrentTurn || !from.CanMove(way)) return false;
        from.AssignedBead = null;
        Put(bead, from.GetPointOnDir(way)!);
        IsOver = CheckForGameOver();
        if (!IsOver) CurrentTurn = 1 - CurrentTurn;
        return true;
    }

    /// <summary>Three in a line, but not on the side's own first row. Only the side that has moved can have won.</summary>
    bool CheckForGameOver() => Lines.Any(line => line.All(point => point.AssignedBead?.PlayerType == CurrentTurn) && !IsHome(CurrentTurn, line[0], line[1]));

    IEnumerable<Point[]> Lines
    {
        get
        {
            yield return [At(0, 0), At(1, 1), At(2, 2)];
            yield return [At(2, 0), At(1, 1), At(0, 2)];
            for (int i = 0; i < 3; i++)
            {
                yield return [At(i, 0), At(i, 1), At(i, 2)];
                yield return [At(0, i), At(1, i), At(2, i)];
            }
        }
    }

    /// <summary>Both points lie on the side's own first row.</summary>
    public static bool IsHome(TBPlayerType side, Point one, Point other)
    {
        int home = side == TBPlayerType.Player ? 2 : 0;
        return one.PointAddress.row == home && other.PointAddress.row == home;
    }
}
