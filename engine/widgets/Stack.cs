namespace Zolo.Engine;

using System.Numerics;

/// <summary>
/// Sets its children one after another with even gaps and keeps them so when they come, go or change their size.
/// Inactive ones take no room. Use <see cref="Row"/> and <see cref="Column"/>.
/// </summary>
public abstract class Stack : Node
{
    readonly bool across;
    readonly HashSet<Node> filling = [];
    bool arranging;
    float gap, margin, align = 0.5f;
    bool fitsContent;

    protected Stack(bool across, float gap, float margin)
    {
        this.across = across;
        this.gap = gap;
        this.margin = margin;
    }

    public float Gap { get => gap; set { gap = value; Arrange(); } }
    public float Margin { get => margin; set { margin = value; Arrange(); } }

    /// <summary>Where narrower children stand: 0 at the left or upper side, 0.5 in the middle, 1 at the other side.</summary>
    public float Align { get => align; set { align = value; Arrange(); } }

    /// <summary>Makes the stack as long as its children need; for lists that scroll.</summary>
    public bool FitsContent { get => fitsContent; set { fitsContent = value; Arrange(); } }

    /// <summary>Adds a child that takes the room the others leave, in both directions.</summary>
    public T AddFilling<T>(T child) where T : Node
    {
        filling.Add(child);
        return Add(child);
    }

    protected override void ChildrenChanged() => Arrange();
    protected override void Resized() => Arrange();

    float Along(Vector2 size) => across ? size.X : size.Y;
    float Across(Vector2 size) => across ? size.Y : size.X;
    Vector2 Of(float along, float across) => this.across ? new(along, across) : new(across, along);

    void Arrange()
    {
        if (arranging) return;
        arranging = true;
        float needed = margin * 2 - gap;
        int flexible = 0;
        foreach (var child in Children)
        {
            if (!child.Active) continue;
            needed += gap;
            if (filling.Contains(child)) flexible++;
            else needed += Along(child.Size);
        }
        if (fitsContent) Size = Of(Math.Max(needed, 0), Across(Size));
        float room = flexible == 0 ? 0 : Math.Max(0, (Along(Size) - needed) / flexible), at = margin;
        foreach (var child in Children)
        {
            if (!child.Active) continue;
            if (filling.Contains(child)) child.Size = Of(room, Across(Size) - margin * 2);
            float side = (Across(Size) - Across(child.Size)) * align;
            child.Anchor = Vector2.Zero;
            child.Position = Of(at, side) + child.Size * child.Pivot;
            at += Along(child.Size) + gap;
        }
        arranging = false;
    }
}

public sealed class Row(float gap = 12, float margin = 0) : Stack(true, gap, margin);

public sealed class Column(float gap = 24, float margin = 0) : Stack(false, gap, margin);

/// <summary>Sets children of one size in lines from the upper left; its height follows their number.</summary>
public sealed class Grid(int columns, Vector2 cell, float gap = 20) : Node
{
    int columns = columns;
    bool arranging;

    public int Columns { get => columns; set { columns = Math.Max(1, value); Arrange(); } }

    protected override void ChildrenChanged() => Arrange();

    void Arrange()
    {
        if (arranging) return;
        arranging = true;
        int count = 0;
        foreach (var child in Children)
        {
            if (!child.Active) continue;
            child.Size = cell;
            child.Anchor = Vector2.Zero;
            child.Position = new Vector2(count % columns, count / columns) * (cell + new Vector2(gap)) + cell * child.Pivot;
            count++;
        }
        int lines = (count + columns - 1) / columns;
        Size = new(columns * (cell.X + gap) - gap, Math.Max(0, lines * (cell.Y + gap) - gap));
        arranging = false;
    }
}
