namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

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

    int boundsOf;
    (Vector3 Middle, Vector3 Half) bounds;

    /// <summary>The box round all corners.</summary>
    internal (Vector3 Middle, Vector3 Half) Bounds
    {
        get
        {
            if (boundsOf == Version) return bounds;
            boundsOf = Version;
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var corner in corners) (low, high) = (Vector3.Min(low, corner.Position), Vector3.Max(high, corner.Position));
            return bounds = ((low + high) / 2, (high - low) / 2);
        }
    }

    /// <summary>Adds a copy of another mesh, so that what stands still together is drawn at once.</summary>
    public Mesh Add(Mesh other, Matrix4x4 place, Vector3? tint = null)
    {
        int first = corners.Count;
        Matrix4x4.Invert(place, out var back);
        var upright = Matrix4x4.Transpose(back);   // keeps normals right on squashed forms
        foreach (var corner in other.corners)
            corners.Add(new(Vector3.Transform(corner.Position, place),
                Vector3.Normalize(Vector3.TransformNormal(corner.Normal, upright)), corner.Tint * (tint ?? Vector3.One)));
        foreach (int corner in other.triangles) triangles.Add(first + corner);
        Version++;
        return this;
    }

    /// <summary>Adds a form in a colour of its own: a thing of many colours stays one solid, of white material.</summary>
    public Mesh Add(Mesh form, SKColor colour, Vector3 at, Vector3? size = null, Quaternion? turn = null) =>
        Add(form, Matrix4x4.CreateScale(size ?? Vector3.One) * Matrix4x4.CreateFromQuaternion(turn ?? Quaternion.Identity)
            * Matrix4x4.CreateTranslation(at), Tint(colour));

    /// <summary>What makes white material look like this colour.</summary>
    public static Vector3 Tint(SKColor colour) =>
        new(MathF.Pow(colour.Red / 255f, 2.2f), MathF.Pow(colour.Green / 255f, 2.2f), MathF.Pow(colour.Blue / 255f, 2.2f));

    /// <summary>A band that lies on the ground along these points.</summary>
    public Mesh Ribbon(ReadOnlySpan<Vector3> way, float width, SKColor colour, bool closed = false)
    {
        int first = corners.Count, count = way.Length;
        var tint = Tint(colour);
        for (int i = 0; i < count; i++)
        {
            var before = way[i > 0 ? i - 1 : closed ? count - 1 : 0];
            var after = way[i < count - 1 ? i + 1 : closed ? 0 : i];
            Vector3 into = Flat(way[i] - before), onward = Flat(after - way[i]), along = Flat(into + onward);
            // In a bend the edge lies farther out; a sharp one is cut off.
            float reach = width / 2 / MathF.Max(0.6f, Vector3.Dot(along, onward == Vector3.Zero ? into : onward));
            var left = new Vector3(-along.Z, 0, along.X) * reach;
            Point(way[i] + left, Vector3.UnitY, tint);
            Point(way[i] - left, Vector3.UnitY, tint);
        }
        for (int i = 0; i < (closed ? count : count - 1); i++)
        {
            int here = first + i * 2, next = first + (i + 1) % count * 2;
            Quad(here, next, next + 1, here + 1);
        }
        return this;

        static Vector3 Flat(Vector3 way) => way with { Y = 0 } is var flat && flat.LengthSquared() > 1e-10f ? Vector3.Normalize(flat) : Vector3.Zero;
    }
}
