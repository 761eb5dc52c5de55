namespace Zolo.Engine;

using System.Numerics;

/// <summary>Finished meshes, round their own middle.</summary>
public static class Forms
{
    /// <summary>A ball one unit across.</summary>
    /// <param name="fineness">2 is round enough for marbles, 4 fills a screen</param>
    public static Mesh Ball(int fineness = 2)
    {
        // An eight-sided double pyramid, each side cut finer and blown up: even triangles, no poles.
        var mesh = new Mesh();
        int steps = 1 << fineness;
        foreach (var (x, y, z) in new[] { (1, 1, 1), (1, 1, -1), (1, -1, 1), (1, -1, -1), (-1, 1, 1), (-1, 1, -1), (-1, -1, 1), (-1, -1, -1) })
        {
            int first = mesh.Corners.Count;
            for (int row = 0; row <= steps; row++)
                for (int i = 0; i <= row; i++)
                {
                    float up = 1 - row / (float)steps, along = row == 0 ? 0 : i / (float)steps;
                    var normal = Vector3.Normalize(Even(new Vector3(1 - up - along, up, along)) * new Vector3(x, y, z));
                    mesh.Point(normal / 2, normal);
                }
            int Corner(int row, int i) => first + row * (row + 1) / 2 + i;
            bool flip = x * y * z < 0;
            for (int row = 0; row < steps; row++)
                for (int i = 0; i <= row; i++)
                {
                    Turned(Corner(row, i), Corner(row + 1, i), Corner(row + 1, i + 1));
                    if (i < row) Turned(Corner(row, i), Corner(row + 1, i + 1), Corner(row, i + 1));
                }
            void Turned(int a, int b, int c) { if (flip) mesh.Triangle(a, b, c); else mesh.Triangle(a, c, b); }
        }
        return mesh;

        // Equal steps along the flat side would crowd on the round one.
        static Vector3 Even(Vector3 v) => new(MathF.Sin(v.X * MathF.PI / 2), MathF.Sin(v.Y * MathF.PI / 2), MathF.Sin(v.Z * MathF.PI / 2));
    }

    /// <summary>A box with rounded edges; the size counts the rounding in.</summary>
    public static Mesh Box(float width, float height, float depth, float rounding = 0, int fineness = 3)
    {
        var mesh = new Mesh();
        var half = new Vector3(width, height, depth) / 2;
        rounding = MathF.Min(rounding, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        var core = half - new Vector3(rounding);
        int n = rounding > 0 ? Math.Max(1, fineness) : 0;
        // Each side is a grid whose outer lines lean over the edges.
        foreach (var (right, up) in new[] { (Vector3.UnitX, Vector3.UnitY), (-Vector3.UnitX, Vector3.UnitY), (Vector3.UnitZ, Vector3.UnitY),
            (-Vector3.UnitZ, Vector3.UnitY), (Vector3.UnitX, Vector3.UnitZ), (-Vector3.UnitX, Vector3.UnitZ) })
        {
            var outward = Vector3.Cross(up, right);
            int first = mesh.Corners.Count, lines = 2 * n + 2;
            for (int j = 0; j < lines; j++)
                for (int i = 0; i < lines; i++)
                {
                    var (a, atA) = Line(i, n);
                    var (b, atB) = Line(j, n);
                    var normal = Vector3.Normalize(outward + right * a + up * b);
                    var corner = core * (outward + right * atA + up * atB);
                    mesh.Point(corner + normal * rounding, rounding > 0 ? normal : outward);
                }
            for (int j = 0; j < lines - 1; j++)
                for (int i = 0; i < lines - 1; i++)
                {
                    int at = first + j * lines + i;
                    mesh.Quad(at, at + lines, at + lines + 1, at + 1);
                }
        }
        return mesh;

        // How far the line leans, and on which side of the core it lies.
        static (float Lean, float Side) Line(int i, int n) => i <= n
            ? (n == 0 ? 0 : -MathF.Tan((n - i) / (float)n * MathF.PI / 4), -1)
            : (n == 0 ? 0 : MathF.Tan((i - n - 1) / (float)n * MathF.PI / 4), 1);
    }

    /// <summary>
    /// Lies flat and looks up, 1 wide and 1 deep: for marks, and for pictures on the ground. Give its solid the size by <see
    /// cref="Solid.Scale"/>.
    /// </summary>
    public static Mesh Sheet()
    {
        var mesh = new Mesh();
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f), (0.5f, -0.5f)])
            mesh.Point(new(x, 0, z), Vector3.UnitY);
        mesh.Quad(0, 1, 2, 3);
        return mesh;
    }

    /// <summary>
    /// A block that stands on the ground at y 0: the upper rim is rounded, the foot lies in the dark, an underside is
    /// missing. With 18 triangles it is the stone, plank or hedge to build whole walls of.
    /// </summary>
    public static Mesh Block(float width, float height, float depth, float rounding = 0.05f)
    {
        var mesh = new Mesh();
        ReadOnlySpan<Vector3> ways = [-Vector3.UnitZ, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX];
        int top = mesh.Corners.Count;
        for (int i = 0; i < 4; i++) mesh.Point(Edge(ways[i] + ways[(i + 1) % 4], rounding, height), Vector3.UnitY);
        mesh.Quad(top, top + 3, top + 2, top + 1);
        for (int i = 0; i < 4; i++)
        {
            Vector3 outward = ways[i], left = outward + ways[(i + 3) % 4], right = outward + ways[(i + 1) % 4];
            int a = mesh.Point(Edge(left, 0, 0), outward, new(0.55f)), b = mesh.Point(Edge(right, 0, 0), outward, new(0.55f));
            int c = mesh.Point(Edge(left, 0, height - rounding), outward), d = mesh.Point(Edge(right, 0, height - rounding), outward);
            mesh.Quad(a, c, d, b);
            mesh.Quad(c, top + (i + 3) % 4, top + i, d);
        }
        return mesh;

        Vector3 Edge(Vector3 way, float inside, float y) => new(way.X * (width / 2 - inside), y, way.Z * (depth / 2 - inside));
    }

    /// <summary>A flat piece with round corners that faces the viewer; its edge is bevelled.</summary>
    public static Mesh Plate(float width, float height, float depth, float corner, float bevel = 0.05f)
    {
        const int perCorner = 10;
        var mesh = new Mesh();
        // From the middle of the front over the bevel down the side.
        var front = Outline(bevel, -depth / 2);
        int middle = mesh.Point(new(0, 0, -depth / 2), -Vector3.UnitZ);
        int face = Ring(front, static _ => -Vector3.UnitZ);
        for (int i = 0; i < front.Length; i++) mesh.Triangle(middle, face + (i + 1) % front.Length, face + i);
        var edge = Outline(0, -depth / 2 + bevel);
        Join(Ring(front, static way => Vector3.Normalize(way - Vector3.UnitZ)), Ring(edge, static way => Vector3.Normalize(way * 2 - Vector3.UnitZ)));
        Join(Ring(edge, static way => way), Ring(Outline(0, depth / 2), static way => way));
        return mesh;

        (Vector3 Place, Vector3 Way)[] Outline(float inside, float z)
        {
            var outline = new (Vector3, Vector3)[4 * perCorner];
            for (int i = 0; i < outline.Length; i++)
            {
                int side = i / perCorner;
                var (sin, cos) = MathF.SinCos((side + i % perCorner / (perCorner - 1f)) * MathF.PI / 2);
                var middle = new Vector3((width / 2 - corner) * (side is 0 or 3 ? 1 : -1), (height / 2 - corner) * (side is 0 or 1 ? 1 : -1), z);
                outline[i] = (middle + new Vector3(cos, sin, 0) * (corner - inside), new(cos, sin, 0));
            }
            return outline;
        }

        int Ring((Vector3 Place, Vector3 Way)[] outline, Func<Vector3, Vector3> normal)
        {
            int first = mesh.Corners.Count;
            foreach (var (place, way) in outline) mesh.Point(place, normal(way));
            return first;
        }

        void Join(int near, int far)
        {
            int count = 4 * perCorner;
            for (int i = 0; i < count; i++) mesh.Quad(near + i, near + (i + 1) % count, far + (i + 1) % count, far + i);
        }
    }

    /// <summary>What a lathe makes: the outline, from below to above as (distance from the axis, height), turned round the y axis.</summary>
    public static Mesh Turned(int sides, params Vector2[] outline)
    {
        var mesh = new Mesh();
        for (int i = 0; i < outline.Length - 1; i++)
        {
            var way = outline[i + 1] - outline[i];
            if (way == Vector2.Zero) continue;
            // Gentle bends are smooth, sharp ones are edges.
            var own = Normal(way);
            var low = i > 0 ? Blend(own, Normal(outline[i] - outline[i - 1])) : own;
            var high = i < outline.Length - 2 ? Blend(own, Normal(outline[i + 2] - outline[i + 1])) : own;
            int first = mesh.Corners.Count;
            for (int side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                mesh.Point(new(outline[i].X * cos, outline[i].Y, outline[i].X * sin), new(low.X * cos, low.Y, low.X * sin));
                mesh.Point(new(outline[i + 1].X * cos, outline[i + 1].Y, outline[i + 1].X * sin), new(high.X * cos, high.Y, high.X * sin));
            }
            for (int side = 0; side < sides; side++)
            {
                int at = first + side * 2;
                mesh.Quad(at, at + 1, at + 3, at + 2);
            }
        }
        return mesh;

        static Vector2 Normal(Vector2 way) => Vector2.Normalize(new Vector2(way.Y, -way.X));
        static Vector2 Blend(Vector2 a, Vector2 b) => Vector2.Dot(a, b) > 0.6f ? Vector2.Normalize(a + b) : a;
    }

    /// <summary>A ring that lies flat in the picture's plane; the radius counts to the middle of its tube.</summary>
    public static Mesh Ring(float radius, float tube, int sides = 32, int round = 14)
    {
        var mesh = new Mesh();
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var outward = new Vector3(cos, sin, 0);
            for (int j = 0; j <= round; j++)
            {
                var (back, out_) = MathF.SinCos(j * MathF.Tau / round);
                var normal = outward * out_ + Vector3.UnitZ * back;
                mesh.Point(outward * radius + normal * tube, normal);
            }
        }
        for (int i = 0; i < sides; i++)
            for (int j = 0; j < round; j++)
            {
                int at = i * (round + 1) + j;
                mesh.Quad(at, at + round + 1, at + round + 2, at + 1);
            }
        return mesh;
    }
}
