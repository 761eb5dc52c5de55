namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using Zolo.Look;

/// <summary>A costume of one's own that can turn red.</summary>
sealed class Blush
{
    const float most = 0.8f;

    static readonly Vector3 red = Mesh.Tint(Palette.Of(0xF02038));

    readonly List<(Mesh From, Mesh To)> meshes = [];

    public Blush(Costume costume)
    {
        Costume = new(Own(costume.Body)!, Own(costume.Head)!, Own(costume.Arm)!, Own(costume.Foot)!, Own(costume.RightArm), Own(costume.Tool), Own(costume.Cape));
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
                foreach (var corner in from.Corners) to.Point(corner.Position, corner.Normal, Vector3.Lerp(corner.Tint, red, value * most));
                for (int i = 0; i < from.Triangles.Count; i += 3) to.Triangle(from.Triangles[i], from.Triangles[i + 1], from.Triangles[i + 2]);
            }
        }
    }
}
