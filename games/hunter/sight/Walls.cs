namespace Zolo.Sight;

using System.Numerics;

/// <summary>Upright boxes seen from above, and rays that end at them.</summary>
public sealed class Walls
{
    readonly List<(Vector2 Low, Vector2 High)> boxes = [];

    public void Add(Vector2 centre, Vector2 size) => boxes.Add((centre - size / 2, centre + size / 2));

    /// <summary>A box in which the ray begins doesn't stop it.</summary>
    /// <param name="direction">one unit long</param>
    /// <param name="distance">to the nearest box, or the whole range</param>
    public bool Cast(Vector2 origin, Vector2 direction, float range, out float distance)
    {
        distance = range;
        bool hit = false;
        float perX = 1 / direction.X, perY = 1 / direction.Y;
        foreach (var (low, high) in boxes)
        {
            // A ray along an axis divides by zero: its distances are infinite, and right. Beginning exactly on a side's line
            // gives NaN, which every comparison refuses.
            float left = (low.X - origin.X) * perX, right = (high.X - origin.X) * perX;
            float top = (low.Y - origin.Y) * perY, bottom = (high.Y - origin.Y) * perY;
            float enter = MathF.Max(MathF.Min(left, right), MathF.Min(top, bottom));
            float leave = MathF.Min(MathF.Max(left, right), MathF.Max(top, bottom));
            if (enter >= 0 && enter <= leave && enter <= distance) (hit, distance) = (true, enter);
        }
        return hit;
    }

    /// <summary>Nothing stands between the two places.</summary>
    public bool IsFree(Vector2 from, Vector2 to)
    {
        float distance = Vector2.Distance(from, to);
        return distance == 0 || !Cast(from, (to - from) / distance, distance, out _);
    }

    /// <summary>A round body of this size would touch a box.</summary>
    public bool Touches(Vector2 centre, float radius)
    {
        foreach (var (low, high) in boxes)
            if (Vector2.DistanceSquared(Vector2.Clamp(centre, low, high), centre) < radius * radius) return true;
        return false;
    }
}
