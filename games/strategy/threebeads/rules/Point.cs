namespace ThreeBeads;

public enum TBPlayerType { Player = 0, Enemy = 1 }

/// <summary>On the screen; the opposite of a direction is four further round.</summary>
public enum SwipeDirection { UpSwipe = 0, UpRightSwipe = 1, RightSwipe = 2, DownRightSwipe = 3,
    DownSwipe = 4, DownLeftSwipe = 5, LeftSwipe = 6, UpLeftSwipe = 7, None = 8 }

public static class SwipeDirections
{
    public const int Count = 8;

    public static SwipeDirection GetOppositeDirectionOf(this SwipeDirection way) => way == SwipeDirection.None ? way : (SwipeDirection)(((int)way + 4) % Count);
}

/// <summary>Row 0 is at the top and belongs to the second player, row 2 to the first.</summary>
public readonly record struct TBPointAddress(int row, int col);

public sealed class TBBead(TBPlayerType side)
{
    public TBPlayerType PlayerType { get; } = side;
    public Point AssignedPoint { get; internal set; } = null!;
    public bool isPlayer => PlayerType == TBPlayerType.Player;
    public bool isEnemy => PlayerType == TBPlayerType.Enemy;
}

/// <summary>A point of the board with the points that a drawn line joins to it.</summary>
public sealed class Point(int row, int col)
{
    public Point?[] NearbyPoints { get; } = new Point?[SwipeDirections.Count];
    public TBBead? AssignedBead { get; internal set; }
    public TBPointAddress PointAddress { get; } = new(row, col);

    public Point? GetPointOnDir(SwipeDirection way) => way == SwipeDirection.None ? null : NearbyPoints[(int)way];

    public bool CanMove(SwipeDirection way) => GetPointOnDir(way) is { AssignedBead: null };

    /// <summary>The ways to free neighbours, in the order of directions.</summary>
    public IEnumerable<SwipeDirection> FreeWays
    {
        get
        {
            for (int way = 0; way < SwipeDirections.Count; way++)
                if (NearbyPoints[way] is { AssignedBead: null }) yield return (SwipeDirection)way;
        }
    }

    public bool ShouldHighLight() => FreeWays.Any();
}
