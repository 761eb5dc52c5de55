namespace BubbleShooter;

using System.Numerics;

/// <summary>
/// The way of a shot, in the grid's own places: straight on, mirrored by the side walls, up to the first bubble or the
/// ceiling. What the dots show is what the shot flies, and the cell at their end is where it settles.
/// </summary>
public sealed class AimPath
{
    /// <summary>Where the middle of a bubble turns at the walls.</summary>
    public const float Left = -0.5f, Right = 641;

    /// <summary>One wall sends a shot back as often at most.</summary>
    public const int BounceCount = 10;

    /// <summary>Bubbles stop a shot a little late, so that it slips through a gap of one.</summary>
    const float reach = 52;

    const float fireReach = 50;

    /// <summary>The launcher, every turning point, the end.</summary>
    public List<Vector2> Dots { get; } = [];

    /// <summary>Where the shot settles; none for a fire ball, and for a shot that reaches nothing.</summary>
    public BubbleCell? Cell { get; private set; }

    /// <summary>It came to the ceiling without touching a bubble.</summary>
    public bool IsTop { get; private set; }

    /// <summary>What a fire ball meets, in order.</summary>
    public IReadOnlyList<BubbleCell> Met { get; private set; } = [];

    public static AimPath Of(BubbleGrid grid, Vector2 muzzle, Vector2 direction, ShootBubbleType type = ShootBubbleType.NORMAL)
    {
        var path = new AimPath();
        path.Dots.Add(muzzle);
        direction = Vector2.Normalize(direction);
        if (direction.Y >= 0) return path;
        if (type == ShootBubbleType.FIRE) path.Burn(grid, muzzle, direction);
        else path.Fly(grid, muzzle, direction);
        return path;
    }

    void Fly(BubbleGrid grid, Vector2 from, Vector2 direction)
    {
        for (int bounces = 0; bounces <= 2 * BounceCount; bounces++)
        {
            float wall = ToWall(from, direction), ceiling = -from.Y / direction.Y, nearest = MathF.Min(wall, ceiling);
            BubbleCell? touched = null;
            foreach (var cell in grid.Bubbles)
                if (Contact(cell.Place - from, direction, reach) is { } way && way < nearest) (touched, nearest) = (cell, way);
            from += direction * nearest;
            Dots.Add(from);
            if (touched is not null || ceiling <= wall)
            {
                IsTop = touched is null;
                Cell = grid.NearestBubble(touched, from);
                return;
            }
            direction.X = -direction.X;
        }
    }

    /// <summary>A fire ball is never sent back, and burns out at the edge of the view.</summary>
    void Burn(BubbleGrid grid, Vector2 from, Vector2 direction)
    {
        float top = (grid.HiddenRows - 1) * BubbleCell.YGap;
        float end = MathF.Min(ToWall(from, direction), (top - from.Y) / direction.Y);
        var met = grid.Bubbles.Select(cell => (Cell: cell, Way: Contact(cell.Place - from, direction, fireReach)))
            .Where(one => one.Way < end && one.Cell.Row >= grid.HiddenRows).OrderBy(static one => one.Way).ToList();
        int hole = met.FindIndex(static one => one.Cell.Bubble!.Value.Type == BubbleType.BLACK_HOLE);
        if (hole >= 0)
        {
            end = met[hole].Way!.Value;
            met.RemoveRange(hole + 1, met.Count - hole - 1);
        }
        Met = [.. met.Select(static one => one.Cell)];
        Dots.Add(from + direction * end);
    }

    static float ToWall(Vector2 from, Vector2 direction) =>
        direction.X > 0 ? (Right - from.X) / direction.X : direction.X < 0 ? (Left - from.X) / direction.X : float.PositiveInfinity;

    /// <summary>How far a ray flies until it is this near to a place; none when it passes, or has already passed.</summary>
    static float? Contact(Vector2 place, Vector2 direction, float near)
    {
        float along = Vector2.Dot(place, direction), off = place.LengthSquared() - along * along, rest = near * near - off;
        return along > 0 && rest > 0 ? MathF.Max(0, along - MathF.Sqrt(rest)) : null;
    }
}
