namespace PolygonMarge;

using System.Numerics;

/// <summary>One merge: the cells of the group, the number that came of it on the root, the points.</summary>
public sealed record PMMerge(PMCell Root, IReadOnlyList<PMCell> Group, int Number, int Score);

/// <summary>The board of 19 cells and the cards to come. A card is placed in one step, with every merge that follows.</summary>
public sealed class PMGame
{
    const int side = 3, leastGroup = 3;
    const float down = 101.7f / 117.3f;

    readonly Random random;

    public PMGame(Random random, int currentIncreamentRange = 3)
    {
        (this.random, CurrentIncreamentRange) = (random, currentIncreamentRange);
        AllCells = [.. Cells()];
        foreach (var cell in AllCells)
            cell.NearbyCells = [.. AllCells.Where(other => other != cell && Vector2.Distance(other.Place, cell.Place) < 1.2f)
                .OrderBy(other => { var way = other.Place - cell.Place; return (MathF.Atan2(way.X, -way.Y) + MathF.Tau) % MathF.Tau; })];
        (Current, Next) = (Draw(), Draw());
    }

    public IReadOnlyList<PMCell> AllCells { get; }

    /// <summary>New cards go from 1 to one less.</summary>
    public int MaxNumber { get; private set; } = 3;

    /// <summary>The number whose first merge raises <see cref="MaxNumber"/>.</summary>
    public int CurrentIncreamentRange { get; private set; }

    public int Current { get; private set; }
    public int Next { get; private set; }
    public int Score { get; private set; }
    public bool IsOver { get; private set; }

    /// <summary>A hexagon with sides of three.</summary>
    static IEnumerable<PMCell> Cells()
    {
        for (int row = 0; row < 2 * side - 1; row++)
        {
            int cells = 2 * side - 1 - Math.Abs(row - side + 1);
            for (int column = 0; column < cells; column++) yield return new(row, column, new(column - (cells - 1) / 2f, (row - side + 1) * down));
        }
    }

    int Draw() => random.Next(1, MaxNumber);

    /// <summary>The cells that hold this number and are joined to that one, itself first.</summary>
    public List<PMCell> GroupAt(PMCell root, int number)
    {
        var group = new List<PMCell>();
        Search(root);
        return group;

        void Search(PMCell cell)
        {
            group.Add(cell);
            foreach (var near in cell.NearbyCells)
                if (near.Number == number && !group.Contains(near)) Search(near);
        }
    }

    /// <summary>Puts the current card there, with all merges that follow one after the other; nothing on a filled cell.</summary>
    public IReadOnlyList<PMMerge>? Place(PMCell cell)
    {
        if (IsOver || cell.IsFilled) return null;
        cell.Number = Current;
        (Current, Next) = (Next, Draw());
        var merges = new List<PMMerge>();
        while (GroupAt(cell, cell.Number) is { Count: >= leastGroup } group) merges.Add(Merge(cell, group));
        IsOver = AllCells.All(static filled => filled.IsFilled);
        return merges;
    }

    PMMerge Merge(PMCell root, List<PMCell> group)
    {
        int number = root.Number + 1;
        if (root.Number == CurrentIncreamentRange)
        {
            CurrentIncreamentRange++;
            MaxNumber++;
        }
        foreach (var cell in group) cell.Number = 0;
        root.Number = number;
        Score += group.Count * number;
        return new(root, group, number, group.Count * number);
    }
}
