using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zolo.Engine;

/// <summary>
/// Draws a <see cref="Space"/> with 2D means where there is no OpenGL: every triangle in its own light, the far ones first.
/// No shadows and no reflections, but all can be seen and played.
/// </summary>
sealed class SpaceSketch
{
    readonly record struct Piece(float Depth, SKPoint A, SKPoint B, SKPoint C, SKColor ColourA, SKColor ColourB, SKColor ColourC);

    readonly List<Piece> pieces = [];
    readonly SKPaint paint = new();
    SKPoint[] points = [];
    SKColor[] colours = [];

    public void Draw(Space space, Painter painter, float width, float height)
    {
        pieces.Clear();
        var view = space.Eye.Matrix(width / height);
        var toLamp = -Vector3.Normalize(space.LightWay);
        foreach (var solid in space.SolidList) if (solid.Visible) Add(space, solid, view, toLamp, width, height);
        CollectionsMarshal.AsSpan(pieces).Sort(static (a, b) => b.Depth.CompareTo(a.Depth));

        if (points.Length < pieces.Count * 3) (points, colours) = (new SKPoint[pieces.Count * 4], new SKColor[pieces.Count * 4]);
        int at = 0;
        foreach (var piece in pieces)
        {
            (points[at], points[at + 1], points[at + 2]) = (piece.A, piece.B, piece.C);
            (colours[at], colours[at + 1], colours[at + 2]) = (piece.ColourA, piece.ColourB, piece.ColourC);
            at += 3;
        }
        Array.Clear(points, at, points.Length - at);
        using var all = SKVertices.CreateCopy(SKVertexMode.Triangles, points, colours);
        paint.Color = SKColors.White.WithAlpha((byte)(255 * painter.Alpha));
        painter.Canvas.DrawVertices(all, SKBlendMode.Dst, paint);
    }

    void Add(Space space, Solid solid, in Matrix4x4 view, Vector3 toLamp, float width, float height)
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
            pieces.Add(new(onA.Z + onB.Z + onC.Z, At(onA), At(onB), At(onC), Lit(a), Lit(b), Lit(c)));
        }

        SKPoint At(Vector3 on) => new((on.X + 1) / 2 * width, (1 - on.Y) / 2 * height);

        SKColor Lit(in Corner corner)
        {
            var normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal / (solid.Scale * solid.Scale), place));
            var around = Vector3.Lerp(Of(space.Ground), Of(space.Sky), normal.Y * 0.5f + 0.5f);
            float direct = MathF.Max(0, Vector3.Dot(normal, toLamp)), shine = solid.Material.Gloss * MathF.Pow(direct, 24) * 0.4f;
            var light = around * 0.75f + Of(space.Light) * (0.65f * direct * space.LightStrength) + new Vector3(solid.Material.Glow);
            var colour = Vector3.Clamp(Of(solid.Material.Colour) * corner.Tint * light + new Vector3(shine), Vector3.Zero, Vector3.One) * 255;
            return new SKColor((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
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
