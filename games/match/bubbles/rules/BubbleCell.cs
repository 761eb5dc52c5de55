namespace BubbleShooter;

using System.Numerics;

/// <summary>One place of the honeycomb. Rows with an odd number stand half a bubble to the right.</summary>
public sealed class BubbleCell(int row, int column)
{
    /// <summary>Canvas units from one bubble to the next.</summary>
    public const float XGap = 61, YGap = 53;

    public int Row { get; } = row;
    public int Column { get; } = column;

    /// <summary>Counted from the first bubble of the top row.</summary>
    public Vector2 Place { get; } = new((column + row % 2 * 0.5f) * XGap, row * YGap);

    /// <summary>Left, lower left, right, lower right, upper left, upper right: the first of them wins a tie.</summary>
    public IReadOnlyList<BubbleCell> Neighbours { get; internal set; } = [];

    public Bubble? Bubble { get; internal set; }

    /// <summary>The shot that last changed its kind: what froze in a shot does not thaw in the same one.</summary>
    internal int VisitedBy;

    /// <summary>Water spreads once.</summary>
    internal bool HasSpread;

    public override string ToString() => $"({Row}, {Column}) {Bubble}";
}
