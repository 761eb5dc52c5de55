namespace BeadSort;

using System.Numerics;

/// <summary>The room inside a tray, seen from above: x to the right, y away from the viewer; the corners run from x towards y.</summary>
public sealed class TrayShape
{
    /// <summary>From the room inside to the middle between two trays.</summary>
    public const float Wall = 0.36f;

    /// <summary>The round trays of a level together make a disc of this size.</summary>
    const float disc = 3.95f, bowl = 1.6f;

    static readonly Dictionary<BeadHolderType, TrayShape> templates = new()
    {
        [BeadHolderType.squareHalf] = new(Rectangle(7.7f, 5), 0.5f),
        [BeadHolderType.squareOneForth] = new(Rectangle(3.5f, 5), 0.5f),
        [BeadHolderType.circleHalf] = new(Slice(2), 0.3f),
        [BeadHolderType.circleOneThird] = new(Slice(3), 0.3f),
        [BeadHolderType.circleOneForth] = new(Slice(4), 0.3f),
        [BeadHolderType.bati] = new([.. Enumerable.Range(0, 16).Select(static i => bowl * Way(i * MathF.Tau / 16))], 1.5f),
    };

    TrayShape(Vector2[] corners, float rounding) => (Corners, Rounding) = (corners, rounding);

    public static TrayShape Of(BeadHolderType type) => templates[type];

    public IReadOnlyList<Vector2> Corners { get; }
    public float Rounding { get; }

    /// <summary>The same tray, turned about the vertical axis and moved.</summary>
    public TrayShape Placed(Vector3 position, Quaternion rotation) => new([.. Corners.Select(corner =>
    {
        var place = position + Vector3.Transform(new(corner.X, 0, corner.Y), rotation);
        return new Vector2(place.X, place.Z);
    })], Rounding);

    public Vector2 Middle => Corners.Aggregate(static (a, b) => a + b) / Corners.Count;

    /// <summary>How far a place lies outside; below 0 inside.</summary>
    public float Outside(Vector3 place)
    {
        float farthest = float.MinValue;
        for (int i = 0; i < Corners.Count; i++) farthest = MathF.Max(farthest, Vector2.Dot(new Vector2(place.X, place.Z) - Corners[i], Normal(i)));
        return farthest;
    }

    /// <summary>Of the side that begins at this corner, outwards.</summary>
    public Vector2 Normal(int side)
    {
        var way = Corners[(side + 1) % Corners.Count] - Corners[side];
        return Vector2.Normalize(new(way.Y, -way.X));
    }

    static Vector2 Way(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    static Vector2[] Rectangle(float width, float depth) =>
        [new(width / 2, -depth / 2), new(width / 2, depth / 2), new(-width / 2, depth / 2), new(-width / 2, -depth / 2)];

    /// <summary>A part of the disc that begins at the x axis.</summary>
    static Vector2[] Slice(int parts)
    {
        float angle = MathF.Tau / parts, edge = MathF.Asin(Wall / disc);
        int steps = 36 / parts;
        var arc = Enumerable.Range(0, steps + 1).Select(i => disc * Way(edge + (angle - 2 * edge) * i / steps));
        return parts == 2 ? [.. arc] : [Way(angle / 2) * (Wall / MathF.Sin(angle / 2)), .. arc];
    }
}
