namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

/// <summary>A clear tube with a coloured head; the middle of its mouth lies at 0.</summary>
static class SuckerForms
{
    public const float Wide = 1.1f, High = 2.95f;

    /// <summary>With its head, and as it looks to an eye that is nearer to its top: from the mouth, and across.</summary>
    public const float Long = 4.4f, Thick = 1.3f;

    public static Mesh Glass() => Forms.Turned(32, new(Wide + 0.16f, 0), new(Wide + 0.04f, 0.3f), new(Wide, 0.6f), new(Wide, High));

    public static Mesh Collars() => new Mesh()
        .Add(Forms.Turned(32, new(Wide + 0.1f, -0.06f), new(Wide + 0.24f, -0.06f), new(Wide + 0.28f, 0.04f),
            new(Wide + 0.22f, 0.15f), new(Wide + 0.1f, 0.15f), new(Wide + 0.1f, -0.06f)), Matrix4x4.Identity)
        .Add(Forms.Turned(32, new(Wide, High - 0.1f), new(Wide + 0.12f, High - 0.06f), new(Wide + 0.14f, High + 0.12f),
            new(Wide + 0.04f, High + 0.22f), new(0.93f, High + 0.2f)), Matrix4x4.Identity);

    public static Mesh Head() =>
        Forms.Turned(28, new(0.95f, High + 0.15f), new(0.98f, High + 0.35f), new(0.85f, High + 0.55f), new(0.5f, High + 0.68f), new(0, High + 0.72f));

    /// <summary>Two bright strips on the glass.</summary>
    public static Mesh Shine()
    {
        var mesh = new Mesh();
        foreach (var (from, to) in new[] { (3.75f, 4.0f), (4.1f, 4.17f) })
            for (int i = 0; i < 3; i++)
            {
                int first = mesh.Corners.Count;
                foreach (float part in new[] { i / 3f, (i + 1) / 3f })
                {
                    var (sin, cos) = MathF.SinCos(from + (to - from) * part);
                    foreach (float y in new[] { 0.7f, High - 0.3f }) mesh.Point(new Vector3(cos * Wide, y, sin * Wide), new(cos, 0, sin));
                }
                mesh.Quad(first, first + 1, first + 3, first + 2);
            }
        return mesh;
    }

    /// <summary>A ring round a dark hollow, in which a bead of any colour shows.</summary>
    public static Mesh Button() => new Mesh()
        .Add(Forms.Turned(36, new(0.9f, 0), new(0.95f, 0.06f), new(0.95f, 0.36f), new(0.9f, 0.47f), new(0.81f, 0.5f), new(0.74f, 0.46f)), Matrix4x4.Identity)
        .Add(Forms.Turned(36, new(0.74f, 0.46f), new(0.66f, 0.41f), new(0, 0.39f)), Matrix4x4.Identity, new(0.42f));
}
