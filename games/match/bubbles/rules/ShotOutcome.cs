namespace BubbleShooter;

public enum Change { Landed, Popped, Altered, Fell, Swallowed }

/// <param name="After">none when the cell is empty now</param>
public readonly record struct CellChange(Change Kind, BubbleCell Cell, Bubble Before, Bubble? After);

/// <summary>All that one shot did, decided when it was let go: the scene only has to show it.</summary>
public sealed class ShotOutcome(AimPath path, ShootBubbleType type, BubbleColor color)
{
    public AimPath Path { get; } = path;
    public ShootBubbleType Type { get; } = type;
    public BubbleColor Color { get; } = color;

    /// <summary>In order, by cell at most one for each step.</summary>
    public List<CellChange> Changes { get; } = [];

    /// <summary>Neighbours that did not match.</summary>
    public List<BubbleCell> Shaken { get; } = [];

    /// <summary>Special kinds that made themselves heard.</summary>
    public HashSet<BubbleType> Heard { get; } = [];

    /// <summary>The black hole that took the shot, or ended the fire ball.</summary>
    public BubbleCell? BlackHole { get; internal set; }

    /// <summary>Matched and fallen bubbles: the base of the score.</summary>
    public int TotalDestroyed { get; internal set; }

    public int Score { get; internal set; }

    /// <summary>A group of three or more was hit.</summary>
    public bool HasMatched { get; internal set; }

    /// <summary>Boosters won by this shot.</summary>
    public bool GetsBomb { get; internal set; }
    public bool GetsFire { get; internal set; }

    /// <summary>Few shots are left for the first time in this level.</summary>
    public bool OffersMore { get; internal set; }

    public int CountOf(Change kind) => Changes.Count(change => change.Kind == kind);
}
