namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>Trays of any outline: how they look, and what the beads feel of them.</summary>
static class TrayForms
{
    public const float Floor = 0.5f;

    /// <summary>Soft walls all round and a dark floor.</summary>
    public static Mesh Tray(TrayShape shape)
    {
        var mesh = Wall(shape, new(0.3f, 0.2f), new(0.32f, 1.2f), new(0.27f, 1.36f), new(0.16f, 1.42f), new(0.05f, 1.36f), new(0, 1.2f), new(0, Floor));
        var outline = Outline(shape);
        int middle = mesh.Point(new(shape.Middle.X, Floor, shape.Middle.Y), Vector3.UnitY, floorTint), first = middle + 1;
        foreach (var (place, _) in outline) mesh.Point(new(place.X, Floor, place.Y), Vector3.UnitY, floorTint);
        for (int i = 0; i < outline.Count; i++) mesh.Triangle(first + i, middle, first + (i + 1) % outline.Count);
        return mesh;
    }

    static readonly Vector3 floorTint = new(0.28f, 0.28f, 0.36f);

    /// <summary>A band on top of its walls.</summary>
    public static Mesh Rim(TrayShape shape) => Wall(shape, new(0.28f, 1.37f), new(0.16f, 1.44f), new(0.04f, 1.37f));

    /// <summary>A band round its foot.</summary>
    public static Mesh Foot(TrayShape shape) => Wall(shape, new(0.3f, 0.2f), new(0.35f, 0.24f), new(0.35f, 0.42f), new(0.3f, 0.46f));

    public static Mesh Board(float width, float depth)
    {
        const float corner = 0.9f;
        var round = Forms.Turned(40, new(0.8f, -0.7f), new(0.9f, -0.6f), new(0.9f, -0.15f), new(0.82f, -0.03f), new(0.7f, 0), new(0, 0.001f));
        var mesh = new Mesh();
        foreach (var (place, normal, tint) in round.Corners)
            mesh.Point(place + new Vector3(Side(place.X) * (width / 2 - corner), 0, Side(place.Z) * (depth / 2 - corner)), normal, tint);
        for (int i = 0; i < round.Triangles.Count; i += 3) mesh.Triangle(round.Triangles[i], round.Triangles[i + 1], round.Triangles[i + 2]);
        return mesh;
        static int Side(float at) => MathF.Abs(at) < 0.001f ? 0 : MathF.Sign(at);
    }

    public static Mesh RoundBoard(float radius) =>
        Forms.Turned(72, new(radius - 0.1f, -0.7f), new(radius, -0.6f), new(radius, -0.15f),
            new(radius - 0.08f, -0.03f), new(radius - 0.2f, 0), new(0, 0.001f));

    /// <summary>Follows the outline; each point of the profile is (distance outwards, height).</summary>
    static Mesh Wall(TrayShape shape, params Vector2[] profile)
    {
        var outline = Outline(shape);
        var mesh = new Mesh();
        for (int level = 0; level < profile.Length - 1; level++)
        {
            var (low, high) = (profile[level], profile[level + 1]);
            int first = mesh.Corners.Count;
            foreach (var (place, outwards) in outline)
            {
                mesh.Point(At(place, outwards, low), Normal(outwards, level));
                mesh.Point(At(place, outwards, high), Normal(outwards, level + 1));
            }
            for (int i = 0; i < outline.Count; i++)
            {
                int at = first + i * 2, next = first + (i + 1) % outline.Count * 2;
                mesh.Quad(at, at + 1, next + 1, next);
            }
        }
        return mesh;

        static Vector3 At(Vector2 place, Vector2 outwards, Vector2 point) => new(place.X + outwards.X * point.X, point.Y, place.Y + outwards.Y * point.X);

        Vector3 Normal(Vector2 outwards, int point)
        {
            var way = profile[Math.Min(point + 1, profile.Length - 1)] - profile[Math.Max(point - 1, 0)];
            return Vector3.Normalize(new(outwards.X * way.Y, -way.X, outwards.Y * way.Y));
        }
    }

    /// <summary>The outline with round corners, and the way outwards at each point.</summary>
    static List<(Vector2 Place, Vector2 Outwards)> Outline(TrayShape shape)
    {
        var points = new List<(Vector2, Vector2)>();
        for (int i = 0; i < shape.Corners.Count; i++)
        {
            Vector2 before = shape.Normal((i + shape.Corners.Count - 1) % shape.Corners.Count), after = shape.Normal(i);
            var centre = shape.Corners[i] - (before + after) / (1 + Vector2.Dot(before, after)) * shape.Rounding;
            float bend = MathF.Acos(Math.Clamp(Vector2.Dot(before, after), -1, 1)), from = MathF.Atan2(before.Y, before.X);
            int steps = (int)MathF.Ceiling(bend / 0.2f);
            for (int step = 0; step <= steps; step++)
            {
                var (sin, cos) = MathF.SinCos(from + bend * step / Math.Max(1, steps));
                points.Add((centre + new Vector2(cos, sin) * shape.Rounding, new(cos, sin)));
            }
        }
        return points;
    }

    /// <summary>The tops of the walls lean inwards, so that no bead rests on them.</summary>
    public static IEnumerable<Shape3D> Body(TrayShape shape)
    {
        const float deep = -0.5f;
        yield return Shape3D.Hull([.. shape.Corners.SelectMany(static corner =>
            new Vector3[] { new(corner.X, Floor, corner.Y), new(corner.X, deep, corner.Y) })]);
        for (int i = 0; i < shape.Corners.Count; i++)
        {
            Vector2 from = shape.Corners[i], to = shape.Corners[(i + 1) % shape.Corners.Count], outwards = shape.Normal(i) * TrayShape.Wall;
            // Longer than the side: so the corners are closed.
            var more = Vector2.Normalize(to - from) * TrayShape.Wall;
            yield return Shape3D.Hull([.. new[] { from - more, to + more }.SelectMany(end => new Vector3[]
            {
                new(end.X, deep, end.Y), new(end.X, 1.25f, end.Y), new(end.X + outwards.X, 1.6f, end.Y + outwards.Y),
                new(end.X + outwards.X, deep, end.Y + outwards.Y),
            })]);
        }
    }
}
