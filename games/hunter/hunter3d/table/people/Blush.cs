namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A costume of one's own whose green cloth turns amber and red, as wounds do in every game.</summary>
sealed class Blush
{
    static readonly Vector3 amber = Mesh.Tint(Palette.Of(0xFFB020)), red = Mesh.Tint(Palette.Of(0xF02038));

    readonly List<(Mesh From, Mesh To)> meshes = [];

    public Blush(Costume costume)
    {
        Costume = new(Own(costume.Body)!, Own(costume.Head)!, Own(costume.Arm)!,
            Own(costume.Foot)!, Own(costume.RightArm), Own(costume.Tool), Own(costume.Cape));
        Redness = 0;

        Mesh? Own(Mesh? mesh)
        {
            if (mesh is null) return null;
            meshes.Add((mesh, new Mesh()));
            return meshes[^1].To;
        }
    }

    public Costume Costume { get; }

    /// <summary>From 0 to 1.</summary>
    public float Redness
    {
        get;
        set
        {
            if (field == value && meshes[0].To.Corners.Count > 0) return;
            field = value;
            foreach (var (from, to) in meshes)
            {
                to.Clear();
                foreach (var corner in from.Corners) to.Point(corner.Position, corner.Normal, Cloth(corner.Tint, value));
                for (int i = 0; i < from.Triangles.Count; i += 3) to.Triangle(from.Triangles[i], from.Triangles[i + 1], from.Triangles[i + 2]);
            }
        }
    }

    static Vector3 Cloth(Vector3 tint, float redness) =>
        tint.Y <= tint.X * 1.5f || tint.Y < 0.05f ? tint : redness < 0.5f ? Vector3.Lerp(tint, amber, redness * 2) : Vector3.Lerp(amber, red, redness * 2 - 1);
}
