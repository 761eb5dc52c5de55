namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>A yard's asphalt. What a car drives on and a finger draws on is as large as it is scaled.</summary>
public sealed class Base : Piece
{
    const float thickness = 2;

    protected override Tag Role => Tag.GROUND;

    protected override void Awake()
    {
        Own(Yard.Physics.AddFixed(Node.Name, position - new Vector3(0, thickness / 2, 0), Shape3D.Box(localScale.X, thickness, localScale.Z))).Friction = 0.6f;
        var luck = new Random(4);
        var asphalt = Ground.Field(localScale.X, localScale.Z, Of(0x7F7A9C), Of(0x6A6488), luck);
        float room = localScale.X * localScale.Z;
        for (int i = 0; i < room / 28; i++) Patch(asphalt, Somewhere() with { Y = 0.003f + i * 0.0006f }, luck);
        Show(asphalt, ObstacleForms.Painted).CastsShadow = false;
        for (int i = 0; i < room / 80; i++)
        {
            var tracks = Show(Forms.Sheet(), new(SKColors.White.WithAlpha(90), Art: Pictures.Get("parking/tyre-track")));
            (tracks.Position, tracks.Rotation, tracks.Scale) = (Somewhere() with { Y = 0.0095f }, Utility.Facing(luck.NextSingle() * 3), new(1.2f, 1, 1.5f));
        }

        Vector3 Somewhere() => position + new Vector3((luck.NextSingle() - 0.5f) * (localScale.X - 2), 0, (luck.NextSingle() - 0.5f) * (localScale.Z - 3));
    }

    /// <summary>Where the road has been mended.</summary>
    static void Patch(Mesh mesh, Vector3 at, Random luck)
    {
        float wide = 0.3f + luck.NextSingle() * 0.5f, deep = 0.3f + luck.NextSingle() * 0.7f, turn = luck.NextSingle() * 0.5f;
        Signs.Fan(mesh, at, luck.Next(2) == 0 ? Of(0x716B8E) : Of(0x8680A3), 24, i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 24);
            // Nearly a rectangle with soft corners.
            float round = 1 / MathF.Pow(MathF.Pow(MathF.Abs(sin), 5) + MathF.Pow(MathF.Abs(cos), 5), 0.2f);
            return Vector2.Transform(new(sin * wide * round, cos * deep * round), Matrix3x2.CreateRotation(turn));
        });
    }
}

/// <summary>The green round a yard, with pickets and trees. It is as wide and as deep inside as it is scaled.</summary>
public sealed class Garden : Piece
{
    const float beyond = 7;
    /// <summary>A wide window shows so many yards side by side.</summary>
    const float widest = 5.5f;

    static readonly Mesh picket = Forms.Block(0.2f, 0.6f, 0.27f, 0.07f);
    sealed record Plants(Mesh Fence, Mesh Trees, Mesh Woods, Mesh Ring, Mesh Lawn);

    /// <summary>Levels of one size share theirs: the next one opens at once. They take megabytes, and go when the player does.</summary>
    static readonly Dictionary<Vector3, WeakReference<Plants>> grown = [];

    static readonly Mesh crown = Forms.Ball(2), trunk = Forms.Turned(8, new(0.14f, 0), new(0.1f, 0.8f));

    Plants plants = null!;
    Solid? lawn;
    Solid trees = null!, woods = null!, ring = null!;
    Material grass = new(SKColors.White);

    /// <summary>The lawn of this day.</summary>
    public Material Grass
    {
        set
        {
            grass = value;
            if (lawn is not null) lawn.Material = value;
        }
    }

    protected override void Start()
    {
        if (grown.GetValueOrDefault(localScale)?.TryGetTarget(out var old) == true) plants = old;
        else grown[localScale] = new(plants = Grow(localScale.X, localScale.Z));
        Show(plants.Fence, ObstacleForms.Painted);
        trees = Show(plants.Trees, ObstacleForms.Painted);
        woods = Show(plants.Woods, ObstacleForms.Painted);
        ring = Show(plants.Ring, ObstacleForms.Painted);
        lawn = Show(plants.Lawn, grass);
        lawn.CastsShadow = false;
        lawn.Position = position - new Vector3(0, 0.06f, 0);
    }

    /// <summary>An upright window sees trees beyond the yard, a broader one also those at its sides. In a wide one they stand all round.</summary>
    protected override void Update()
    {
        bool isWide = Scene.Root.IsWide;
        (trees.Visible, woods.Visible, ring.Visible) = (!isWide, !isWide && Yard.View.Width > Scene.Root.Width * 1.02f, isWide);
    }

    static Plants Grow(float width, float depth)
    {
        var (fence, mesh, woods, ring, luck) = (new Mesh(), new Mesh(), new Mesh(), new Mesh(), new Random(7));
        Fence(fence, width / 2 + 0.42f, depth / 2 + 0.42f);
        for (float x = -width * 1.5f; x < width * 1.5f; x += 1.02f)
        {
            Tree(mesh, new(x + luck.NextSingle() * 0.3f, 0, depth / 2 + 1.6f + luck.NextSingle() * 2), 0.8f + luck.NextSingle() * 0.4f, luck.Next(4));
        }
        for (float z = -depth / 2; z < depth / 2; z += 1.5f)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                for (int row = 0; row < 7; row++)
                    if (luck.Next(3) > 0)
                        Tree(woods, new(side * (width / 2 + 2 + row * 1.5f + luck.NextSingle()), 0, z + luck.NextSingle()),
                            0.7f + luck.NextSingle() * 0.5f, luck.Next(4));
        // Seen from the right: nothing stands before the fence, and the nearest are added last.
        for (float x = -width / 2 - 7; x < width / 2 + 1; x += 1.5f)
            for (float z = -depth / 2 - 12; z < depth / 2 + 12; z += 1.5f)
            {
                var at = new Vector3(x + luck.NextSingle(), 0, z + luck.NextSingle());
                bool isClear = at.X < -width / 2 - 1.9f || MathF.Abs(at.Z) > depth / 2 + 1.9f;
                if (isClear && luck.Next(3) > 0) Tree(ring, at, 0.7f + luck.NextSingle() * 0.5f, luck.Next(4));
            }
        return new(fence, mesh, woods, ring, Ground.Field(width * widest, depth + 4 * beyond, Of(0xE8E8E8), Of(0x707A88), luck));
    }

    static void Fence(Mesh mesh, float x, float z)
    {
        const float apart = 0.35f;
        var across = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        for (float at = -x; at <= x; at += apart)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Add(picket, Of(0xFFF6E8), new(at, 0, side * z), turn: across);
        for (float at = -z; at <= z; at += apart) foreach (int side in (ReadOnlySpan<int>)[-1, 1]) mesh.Add(picket, Of(0xFFF6E8), new(side * x, 0, at));
    }

    static void Tree(Mesh mesh, Vector3 at, float size, int kind)
    {
        var (low, high) = kind switch { 0 => (0xE8738Fu, 0xFFB0C4u), 1 => (0xE99A2Eu, 0xFFC95Cu), _ => (0x2E8B57u, 0x5DB85Cu) };
        mesh.Add(crown, Of(high), at + new Vector3(-0.14f, 1.38f, 0.12f) * size, new(0.85f * size));
        mesh.Add(crown, Of(low), at + new Vector3(0, 1, 0) * size, new(1.3f * size));
        mesh.Add(trunk, Of(0x8A4A22), at, new(size));
    }
}

static class Ground
{
    /// <summary>Flat, lighter in the middle and a little different in every patch.</summary>
    public static Mesh Field(float width, float depth, SKColor near, SKColor far, Random luck)
    {
        const int cuts = 20;
        var mesh = new Mesh();
        for (int i = 0; i <= cuts; i++)
            for (int j = 0; j <= cuts; j++)
            {
                float right = j / (float)cuts - 0.5f, ahead = i / (float)cuts - 0.5f, away = MathF.Max(MathF.Abs(right), MathF.Abs(ahead)) * 2;
                var tint = Vector3.Lerp(Mesh.Tint(near), Mesh.Tint(far), away * away * 0.85f + luck.NextSingle() * 0.15f);
                mesh.Point(new(right * width, 0, ahead * depth), Vector3.UnitY, tint);
                if (i > 0 && j > 0) mesh.Quad((i - 1) * (cuts + 1) + j - 1, i * (cuts + 1) + j - 1, i * (cuts + 1) + j, (i - 1) * (cuts + 1) + j);
            }
        return mesh;
    }
}
