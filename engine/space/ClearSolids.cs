namespace Zolo.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>
/// The see-through solids of a space in the order of drawing. What lies flat comes first, the lowest before what lies on
/// it; then what stands, the far before the near.
/// </summary>
sealed class ClearSolids
{
    const float flat = 0.02f;

    readonly record struct Place(Solid Solid, bool Stands, float Nearness, int Number);

    readonly List<Place> places = [];

    public List<Solid> InOrder { get; } = [];

    /// <summary>How many of them lie flat: these come first.</summary>
    public int Flat { get; private set; }

    public void Take(Space space)
    {
        places.Clear();
        InOrder.Clear();
        foreach (var solid in CollectionsMarshal.AsSpan(space.SolidList))
        {
            if (!solid.Visible || !solid.Material.IsClear || solid.Mesh.TriangleList.Count == 0) continue;
            var matrix = solid.Matrix;
            var (middle, half) = solid.Mesh.Bounds;
            middle = Vector3.Transform(middle, matrix);
            bool stands = MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z > flat;
            places.Add(new(solid, stands, stands ? -Vector3.Dot(middle - space.Eye.Position, space.Eye.Forward) : middle.Y, places.Count));
        }
        CollectionsMarshal.AsSpan(places).Sort(static (a, b) =>
            a.Stands != b.Stands ? a.Stands.CompareTo(b.Stands) : a.Nearness != b.Nearness ? a.Nearness.CompareTo(b.Nearness) : a.Number.CompareTo(b.Number));
        foreach (var place in places) InOrder.Add(place.Solid);
        Flat = places.FindIndex(static place => place.Stands) is >= 0 and int first ? first : places.Count;
    }
}
