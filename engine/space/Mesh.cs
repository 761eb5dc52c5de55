using System.Numerics;

namespace Zolo.Engine;

/// <summary>A corner of a mesh. The tint is multiplied with the material's colour; white leaves it as it is.</summary>
public record struct Corner(Vector3 Position, Vector3 Normal, Vector3 Tint);

/// <summary>
/// A surface of triangles that any number of solids can share. Fill it once, or clear and fill it again whenever its
/// form changes. Corners run clockwise as seen from outside. See <see cref="Forms"/> for finished ones.
/// </summary>
public sealed class Mesh
{
    static int made;
    readonly List<Corner> corners = [];
    readonly List<int> triangles = [];

    internal int Number { get; } = Interlocked.Increment(ref made);

    /// <summary>Grows with every change; the renderer sends the mesh to the card again.</summary>
    internal int Version { get; private set; } = 1;

    public IReadOnlyList<Corner> Corners => corners;
    public IReadOnlyList<int> Triangles => triangles;
    internal List<Corner> CornerList => corners;
    internal List<int> TriangleList => triangles;

    public void Clear()
    {
        corners.Clear();
        triangles.Clear();
        Version++;
    }

    /// <returns>its number, for <see cref="Triangle"/></returns>
    public int Point(Vector3 position, Vector3 normal, Vector3? tint = null)
    {
        corners.Add(new(position, normal, tint ?? Vector3.One));
        Version++;
        return corners.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    /// <summary>Two triangles; the corners go round.</summary>
    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Adds a copy of another mesh, so that what stands still together is drawn at once.</summary>
    public Mesh Add(Mesh other, Matrix4x4 place, Vector3? tint = null)
    {
        int first = corners.Count;
        foreach (var corner in other.corners)
            corners.Add(new(Vector3.Transform(corner.Position, place), Vector3.Normalize(Vector3.TransformNormal(corner.Normal, place)), corner.Tint * (tint ?? Vector3.One)));
        foreach (int corner in other.triangles) triangles.Add(first + corner);
        Version++;
        return this;
    }
}
