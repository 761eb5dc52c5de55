namespace ThreeBeads;

public readonly record struct TBMatchData(TBBead MatcingBead, SwipeDirection MovingDirection);

/// <summary>The computer: it wins if it can, else blocks the first threat, else wanders forward.</summary>
public sealed class TBAIManager(TBBoardManager board, Random random)
{
    TBBead[] AIBeads => board.EnemySideBeads;
    TBBead[] PlayerBeads => board.PlayerSideBeads;

    public TBMatchData? MakeTurn() => Find3MatchOfEnemy() ?? Find3MatchOfPlayer() ?? TryToMake3Match() ?? MakeRandomTurn();

    // ---- lines

    /// <summary>Whether a point, once a bead of that side comes there, completes a line. The point it comes from doesn't count.</summary>
    static bool CheckForMatch(Point point, Point? root, TBPlayerType side, List<TBBead>? beads = null)
    {
        for (int way = 0; way < SwipeDirections.Count; way++)
            if (Lines(point.NearbyPoints[way], point.NearbyPoints[(way + 4) % 8])) return true;
        beads?.Clear();
        for (int way = 0; way < SwipeDirections.Count; way++)
            if (Lines(point.NearbyPoints[way], point.NearbyPoints[way]?.NearbyPoints[way])) return true;
        return false;

        bool Lines(Point? one, Point? other)
        {
            if (one?.AssignedBead is not { } first || other?.AssignedBead is not { } second || one == root || other == root) return false;
            if (first.PlayerType != side || second.PlayerType != side || TBBoardManager.IsHome(side, one, other)) return false;
            beads?.AddRange([first, second]);
            return true;
        }
    }

    static SwipeDirection? Find3Match(Point from, TBPlayerType side)
    {
        foreach (var way in from.FreeWays)
            if (CheckForMatch(from.GetPointOnDir(way)!, from, side)) return way;
        return null;
    }

    static TBMatchData? FirstWin(TBBead[] beads)
    {
        foreach (var bead in beads)
            if (Find3Match(bead.AssignedPoint, bead.PlayerType) is { } way) return new(bead, way);
        return null;
    }

    // ---- the choice

    public TBMatchData? Find3MatchOfEnemy() => FirstWin(AIBeads);

    /// <summary>Steps into the way of the first threat, when a bead stands beside it.</summary>
    public TBMatchData? Find3MatchOfPlayer()
    {
        if (FirstWin(PlayerBeads) is not { } threat) return null;
        var target = threat.MatcingBead.AssignedPoint.GetPointOnDir(threat.MovingDirection)!;
        for (int way = 0; way < SwipeDirections.Count; way++)
            if (target.NearbyPoints[way]?.AssignedBead is { isEnemy: true } blocker) return new(blocker, ((SwipeDirection)way).GetOppositeDirectionOf());
        return null;
    }

    /// <summary>With this bead gone, the other side could line up on its point.</summary>
    static bool IsRisky(TBBead bead)
    {
        var point = bead.AssignedPoint;
        var lined = new List<TBBead>();
        point.AssignedBead = null;
        bool risky = CheckForMatch(point, null, TBPlayerType.Player, lined)
            && point.NearbyPoints.Any(near => near?.AssignedBead is { isPlayer: true } third && !lined.Contains(third));
        point.AssignedBead = bead;
        return risky;
    }

    /// <summary>Forward with a bead that isn't needed where it stands; else sideways; else anywhere.</summary>
    public TBMatchData? TryToMake3Match()
    {
        var moves = new List<TBMatchData>();
        foreach (var bead in AIBeads)
            if (!IsRisky(bead) && Any(Foremost([.. bead.AssignedPoint.FreeWays], static way => way)) is { } way) moves.Add(new(bead, way));
        return Any(Foremost(moves, static move => move.MovingDirection));
    }

    static List<T> Foremost<T>(List<T> from, Func<T, SwipeDirection> way)
    {
        var forward = from.FindAll(one => way(one) is >= SwipeDirection.DownRightSwipe and <= SwipeDirection.DownLeftSwipe);
        if (forward.Count > 0) return forward;
        var sideways = from.FindAll(one => way(one) is >= SwipeDirection.RightSwipe and <= SwipeDirection.LeftSwipe);
        return sideways.Count > 0 ? sideways : from;
    }

    T? Any<T>(List<T> from) where T : struct => from.Count == 0 ? null : from[random.Next(from.Count)];

    public TBMatchData? MakeRandomTurn()
    {
        foreach (var bead in AIBeads)
            foreach (var way in bead.AssignedPoint.FreeWays) return new(bead, way);
        return null;
    }
}
