namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Palette;

/// <summary>What stands and lies in a car's way.</summary>
static class ObstacleForms
{
    /// <summary>For forms that bring their own colours.</summary>
    public static readonly Material Painted = new(SKColors.White);

    // ---- kerbs

    const float stone = 0.68f;

    /// <summary>Stones along the longer side.</summary>
    public static Mesh Kerb(Vector3 size)
    {
        var mesh = new Mesh();
        bool isLong = size.Z > size.X;
        float length = isLong ? size.Z : size.X, width = isLong ? size.X : size.Z;
        int count = Math.Max(1, (int)MathF.Round(length / stone));
        var block = Forms.Block(width, size.Y, length / count - 0.02f, 0.07f);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, isLong ? 0 : MathF.PI / 2);
        for (int i = 0; i < count; i++)
        {
            float along = (i + 0.5f) * length / count - length / 2;
            mesh.Add(block, Of(i % 2 == 0 ? 0xFFF3E0u : 0xF0566Au), isLong ? new(0, 0, along) : new(along, 0, 0), turn: turn);
        }
        return mesh;
    }

    // ---- boxes

    /// <summary>Round its middle.</summary>
    public static readonly Mesh Carton = new Mesh()
        .Add(Forms.Box(Box.Size, Box.Size, Box.Size, 0.06f, 1), Of(0xE3A05E), default)
        .Add(Forms.Box(Box.Size + 0.02f, Box.Size + 0.02f, 0.17f), Of(0xFFE3B0), default);

    // ---- posts

    public static readonly Mesh Post = Striped();
    public static readonly Mesh Cap = Forms.Turned(20, new(0.36f, 0), new(0.33f, 0.05f), new(0.22f, 0.06f), new(0.2f, 0.01f), new(0, 0.01f));
    public static readonly Material Unlit = new(Of(0x56506E)), Lit = new(Of(0xFF6A4A), Glow: 1);

    static Mesh Striped()
    {
        var mesh = new Mesh();
        var ring = Forms.Turned(16, new(0.2f, 0), new(0.2f, 0.26f));
        for (int i = 0; i < 4; i++) mesh.Add(ring, Of(i % 2 == 1 ? 0xF0304Cu : 0xFFF6E5u), new(0, i * 0.26f, 0));
        return mesh.Add(Forms.Turned(16, new(0.2f, 0), new(0.18f, 0.1f), new(0, 0.16f)), Of(0xFFC53D), new(0, 1.04f, 0));
    }

    // ---- plates

    public static readonly Material Plate = new(SKColors.White, Art: Pictures.Drawn(":parking plate", 256, 256, static canvas =>
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Of(0x3B3350) };
        canvas.DrawRoundRect(4, 4, 248, 248, 26, 26, paint);
        canvas.ClipRoundRect(new SKRoundRect(new(18, 18, 238, 238), 16), antialias: true);
        canvas.DrawColor(Of(0xFFC53D));
        paint.StrokeWidth = 34;
        for (int x = -256; x < 512; x += 84) canvas.DrawLine(x, 276, x + 296, -20, paint);
    }));

    // ---- coins

    /// <summary>Lies flat; a star on both sides.</summary>
    public static readonly Mesh Coin = Minted();
    public static readonly Material Gold = new(SKColors.White, Gloss: 0.7f, Glow: 0.25f);

    static Mesh Minted()
    {
        var mesh = new Mesh().Add(Forms.Turned(28, new(0, -0.06f), new(0.4f, -0.06f), new(0.43f, -0.03f), new(0.43f, 0.03f), new(0.4f, 0.06f), new(0, 0.06f)),
            Of(0xFFB61E), default);
        mesh.Add(Forms.Turned(28, new(0.31f, 0), new(0.29f, 0.03f), new(0, 0.03f)), Of(0xFFD85A), new(0, 0.05f, 0));
        mesh.Add(Forms.Turned(28, new(0.31f, 0), new(0.29f, 0.03f), new(0, 0.03f)), Of(0xFFD85A),
            new(0, -0.05f, 0), turn: Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI));
        var star = new Mesh();
        Signs.Paint(star, Signs.Star, default, 0.2f, Of(0xC9780A));
        return mesh.Add(star, SKColors.White, new(0, 0.085f, 0))
            .Add(star, SKColors.White, new(0, -0.085f, 0), turn: Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI));
    }
}
