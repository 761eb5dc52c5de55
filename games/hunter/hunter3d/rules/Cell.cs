namespace Hunter;

using System.Numerics;

/// <summary>A cell of the garden, with what the path finder keeps in it.</summary>
public sealed class Cell : IHeapItem<Cell>
{
    /// <summary>Its corner with the smallest x and z.</summary>
    public Vector3 position { get; init; }
    public GridType cellValue { get; init; }
    public int gridX { get; init; }
    public int gridY { get; init; }

    public Cell? parent { get; set; }
    public int gCost { get; set; }
    public int hCost { get; set; }
    public int fCost => gCost + hCost;

    /// <summary>A larger block already covers it.</summary>
    public bool isDataused { get; set; }

    /// <summary>The entrance behind the hunter: still floor on the plan, but a block stands there now.</summary>
    public bool isClosed { get; set; }

    public bool isWalkable => cellValue < GridType.woodenBlock && !isClosed;

    public int HeapIndex { get; set; }

    /// <summary>Above zero when this cell comes first: by the whole cost, then by what is left of it.</summary>
    public int CompareTo(Cell? other) => -(fCost != other!.fCost ? fCost.CompareTo(other.fCost) : hCost.CompareTo(other.hCost));
}
