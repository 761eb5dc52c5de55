namespace Zolo.Engine;

using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using Vector2 = System.Numerics.Vector2;

/// <summary>The outline of a <see cref="FlatBody"/>, in world units round the body's place. One shape can serve many bodies.</summary>
public sealed class FlatShape
{
    internal readonly Shape inner;

    FlatShape(Shape inner, float area)
    {
        this.inner = inner;
        Area = area;
        var origin = Transform.Identity;
        for (int i = 0; i < inner.ChildCount; i++)
        {
            inner.ComputeAABB(out var box, ref origin, i);
            float wide = Math.Max(-box.LowerBound.X, box.UpperBound.X), high = Math.Max(-box.LowerBound.Y, box.UpperBound.Y);
            Reach = Math.Max(Reach, MathF.Sqrt(wide * wide + high * high));
        }
    }

    /// <summary>No part of it lies further from the body's place, however it turns; in the library's units.</summary>
    internal float Reach { get; }

    /// <summary>In square world units; lines have none.</summary>
    public float Area { get; }

    public static FlatShape Circle(float radius, Vector2 centre = default) =>
        new(new CircleShape(FlatPhysics.Inside(radius), 1) { Position = FlatPhysics.Inside(centre) }, MathF.PI * radius * radius);

    public static FlatShape Box(float width, float height, Vector2 centre = default, float degrees = 0)
    {
        var turn = Matrix3x2.CreateRotation(degrees * MathF.PI / 180);
        var (x, y) = (width / 2, height / 2);
        return Polygon([Corner(-x, -y), Corner(x, -y), Corner(x, y), Corner(-x, y)]);
        Vector2 Corner(float x, float y) => centre + Vector2.Transform(new Vector2(x, y), turn);
    }

    /// <summary>At most eight corners, bulging outwards everywhere; join several shapes for a hollow form.</summary>
    public static FlatShape Polygon(params ReadOnlySpan<Vector2> corners)
    {
        float area = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            area += (a.X * b.Y - b.X * a.Y) / 2;
        }
        return new(new PolygonShape(Points(corners), 1), MathF.Abs(area));
    }

    /// <summary>A thin wall from point to point.</summary>
    public static FlatShape Line(params ReadOnlySpan<Vector2> points) => new(new ChainShape(Points(points)), 0);

    static Vertices Points(ReadOnlySpan<Vector2> points)
    {
        var inside = new Vertices(points.Length);
        foreach (var point in points) inside.Add(FlatPhysics.Inside(point));
        return inside;
    }
}
