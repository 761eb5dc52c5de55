namespace Zolo.Engine;

using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>
/// Draws a <see cref="Space"/> with 2D means where there is no OpenGL: every triangle in its own light, floors and walls
/// first, then what lies flat on them, then the rest, the far before the near.
/// No shadows and no reflections, but all can be seen and played.
/// </summary>
sealed class SpaceSketch
{
    enum Rank { Ground, Mark, Thing }

    readonly record struct Dot(SKPoint Place, SKColor Colour, SKPoint OnArt);
    readonly record struct Piece(Rank Rank, float Depth, Picture? Art, Dot A, Dot B, Dot C);

    readonly List<Piece> pieces = [];
    readonly SKPaint paint = new();
    SKPoint[] points = [], onArt = [];
    SKColor[] colours = [];
    readonly ClearSolids clear = new();

    public void Draw(Space space, Painter painter, float width, float height)
    {
        pieces.Clear();
        var view = space.Eye.Matrix(width / height);
        var toLamp = -Vector3.Normalize(space.LightWay);
        foreach (var solid in space.SolidList)
            if (solid.Visible && !solid.Material.IsClear) Add(space, solid, solid.CastsShadow ? Rank.Thing : Rank.Ground, view, toLamp, width, height);
        clear.Take(space);
        for (int i = 0; i < clear.InOrder.Count; i++) Add(space, clear.InOrder[i], i < clear.Flat ? Rank.Mark : Rank.Thing, view, toLamp, width, height);
        CollectionsMarshal.AsSpan(pieces).Sort(static (a, b) => a.Rank != b.Rank ? a.Rank.CompareTo(b.Rank) : b.Depth.CompareTo(a.Depth));

        paint.Color = SKColors.White.WithAlpha((byte)(255 * painter.Alpha));
        for (int from = 0, to; from < pieces.Count; from = to)
        {
            for (to = from + 1; to < pieces.Count && pieces[to].Art == pieces[from].Art;) to++;
            Draw(painter.Canvas, CollectionsMarshal.AsSpan(pieces)[from..to]);
        }
    }

    /// <summary>Pieces that wear the same picture, or none.</summary>
    void Draw(SKCanvas canvas, ReadOnlySpan<Piece> run)
    {
        const int artSize = 512;
        int count = run.Length * 3;
        if (points.Length < count || points.Length > count * 2)
            (points, colours, onArt) = (new SKPoint[count * 4 / 3], new SKColor[count * 4 / 3], new SKPoint[count * 4 / 3]);
        int at = 0;
        foreach (var piece in run)
            foreach (var dot in (ReadOnlySpan<Dot>)[piece.A, piece.B, piece.C])
            {
                (points[at], colours[at]) = (dot.Place, dot.Colour);
                onArt[at++] = new(dot.OnArt.X * artSize, dot.OnArt.Y * artSize);
            }
        Array.Clear(points, at, points.Length - at);
        if (run[0].Art is not { } art)
        {
            using var plain = SKVertices.CreateCopy(SKVertexMode.Triangles, points, colours);
            canvas.DrawVertices(plain, SKBlendMode.Dst, paint);
            return;
        }
        if (art.Render(artSize, artSize) is not { } image) return;   // the picture keeps it
        using var painted = SKVertices.CreateCopy(SKVertexMode.Triangles, points, onArt, colours);
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        paint.Shader = shader;
        canvas.DrawVertices(painted, SKBlendMode.Modulate, paint);
        paint.Shader = null;
    }

    void Add(Space space, Solid solid, Rank rank, in Matrix4x4 view, Vector3 toLamp, float width, float height)
    {
        var place = solid.Matrix;
        var (corners, triangles) = (solid.Mesh.CornerList, solid.Mesh.TriangleList);
        for (int i = 0; i < triangles.Count; i += 3)
        {
            var (a, b, c) = (corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
            var (onA, onB, onC) = (Project(a, place, view), Project(b, place, view), Project(c, place, view));
            if (onA.Z <= 0 || onB.Z <= 0 || onC.Z <= 0) continue;
            // Seen from behind it runs the other way round.
            if ((onB.X - onA.X) * (onC.Y - onA.Y) - (onB.Y - onA.Y) * (onC.X - onA.X) >= 0) continue;
            pieces.Add(new(rank, rank == Rank.Mark ? -pieces.Count : onA.Z + onB.Z + onC.Z, solid.Material.Art, At(onA, a), At(onB, b), At(onC, c)));
        }

        Dot At(Vector3 on, in Corner corner) =>
            new(new((on.X + 1) / 2 * width, (1 - on.Y) / 2 * height), Lit(corner), new(corner.Position.X + 0.5f, 0.5f - corner.Position.Z));

        SKColor Lit(in Corner corner)
        {
            var normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal / (solid.Scale * solid.Scale), place));
            var around = Vector3.Lerp(Of(space.Ground), Of(space.Sky), normal.Y * 0.5f + 0.5f);
            float direct = MathF.Max(0, Vector3.Dot(normal, toLamp)), shine = solid.Material.Gloss * MathF.Pow(direct, 24) * 0.4f;
            var light = around * 0.75f + Of(space.Light) * (0.65f * direct * space.LightStrength) + new Vector3(solid.Material.Glow);
            var colour = Vector3.Clamp(Of(solid.Material.Colour) * corner.Tint * light + new Vector3(shine), Vector3.Zero, Vector3.One) * 255;
            return new SKColor((byte)colour.X, (byte)colour.Y, (byte)colour.Z, solid.Material.Colour.Alpha);
        }
    }

    /// <summary>x and y on the picture, from -1 to 1, and the distance.</summary>
    static Vector3 Project(in Corner corner, in Matrix4x4 place, in Matrix4x4 view)
    {
        var on = Vector4.Transform(new Vector4(Vector3.Transform(corner.Position, place), 1), view);
        return new(on.X / on.W, on.Y / on.W, on.W);
    }

    static Vector3 Of(SKColor colour) => new Vector3(colour.Red, colour.Green, colour.Blue) / 255;
}
