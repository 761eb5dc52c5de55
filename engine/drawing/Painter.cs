namespace Zolo.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Draws a frame: the canvas of the moment with the place, size and opacity of the node whose turn it is. Its own
/// words allocate nothing. Whoever draws on <see cref="CanvasFor"/> directly keeps paints of their own and multiplies
/// their opacity with <see cref="Alpha"/>.
/// </summary>
public sealed partial class Painter
{
    readonly SKPaint fill = new() { IsAntialias = true };
    readonly SKPaint line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    readonly SKPaint picture = new() { IsAntialias = true };
    readonly SKPaint rim = new() { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    readonly SKPaint layer = new();
    readonly SKRoundRect round = new();
    Matrix3x2 base0;

    SKCanvas canvas = null!;

    /// <summary>From the node's units to pixels.</summary>
    public Matrix3x2 Matrix { get; private set; } = Matrix3x2.Identity;

    /// <summary>How solid the node is, with all above it.</summary>
    public float Alpha { get; private set; } = 1;

    /// <summary>Pixels per unit of the node.</summary>
    public float PixelScale => MathF.Sqrt(MathF.Abs(Matrix.M11 * Matrix.M22 - Matrix.M12 * Matrix.M21));

    /// <summary>Draws all scenes, the lowest first.</summary>
    public void Draw(World world, SKCanvas canvas)
    {
        Begin(canvas);
        IsOnCard = canvas.Context is not null;
        Walk(world);
        Compare();
    }

    void Walk(World world)
    {
        Pictures.NextFrame(world);
        canvas.ResetMatrix();
        canvas.Clear(new SKColor(0x27, 0x0A, 0x37));
        for (int i = 0; i < world.Scenes.Count; i++)
        {
            var scene = world.Scenes[i];
            if (!scene.Visible) continue;
            base0 = world.Screen.MatrixOf(scene.Root.Size);
            Enter(base0, 1);
            scene.Root.Render(this, lifted: false);
            for (int j = 0; j < scene.Lifted.Count; j++)
            {
                var node = scene.Lifted[j];
                Enter(node.Parent is null ? base0 : node.Parent.CanvasMatrix * base0, node.Parent?.OpacityInTree ?? 1);
                node.Render(this, lifted: true);
            }
        }
        world.DrawEffects(this);
        canvas.ResetMatrix();
    }

    // How many saves lie open on the canvas: those it came with, and one for each clip and layer round the current node.
    int saves;

    void Begin(SKCanvas canvas)
    {
        this.canvas = canvas;
        saves = canvas.SaveCount;
        (seen, isKnown) = (0, true);
    }

    /// <summary>Closes what a failed drawing has left open.</summary>
    internal void Recover() => canvas.RestoreToCount(saves);

    internal void Enter(in Matrix3x2 matrix, float alpha)
    {
        Matrix = matrix;
        Alpha = alpha;
        canvas.SetMatrix(new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1));
    }

    /// <summary>Fades what is drawn next; end it with <see cref="Restore"/>.</summary>
    public void Fade(float opacity) => Alpha *= Math.Clamp(opacity, 0, 1);

    /// <summary>Puts back a matrix and an opacity read before.</summary>
    public void Restore(in Matrix3x2 matrix, float alpha) => Enter(matrix, alpha);

    // ---- shapes

    public SKColor Shade(SKColor colour) => Alpha >= 1 ? colour : colour.WithAlpha((byte)(colour.Alpha * Alpha + 0.5f));

    public void Rect(float x, float y, float width, float height, SKColor colour, float radius = 0)
    {
        fill.Color = Note(Shade(colour), x, y, width, height, radius);
        if (radius <= 0) { canvas.DrawRect(x, y, width, height, fill); return; }
        round.SetRect(new SKRect(x, y, x + width, y + height), radius, radius);
        canvas.DrawRoundRect(round, fill);
    }

    public void Frame(float x, float y, float width, float height, SKColor colour, float thickness, float radius = 0)
    {
        line.Color = Note(Shade(colour), x, y, width, height, radius, thickness);
        line.StrokeWidth = thickness;
        round.SetRect(new SKRect(x, y, x + width, y + height), radius, radius);
        canvas.DrawRoundRect(round, line);
    }

    public void Circle(float x, float y, float radius, SKColor colour)
    {
        fill.Color = Note(Shade(colour), x, y, radius);
        canvas.DrawCircle(x, y, radius, fill);
    }

    public void Ring(float x, float y, float radius, SKColor colour, float thickness)
    {
        line.Color = Note(Shade(colour), x, y, radius, thickness);
        line.StrokeWidth = thickness;
        canvas.DrawCircle(x, y, radius, line);
    }

    /// <summary>A piece of a ring, clockwise; 0 degrees is the top.</summary>
    public void Arc(float x, float y, float radius, float from, float degrees, SKColor colour, float thickness)
    {
        line.Color = Note(Shade(colour), x, y, radius, from, degrees, thickness);
        line.StrokeWidth = thickness;
        canvas.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), from - 90, degrees, false, line);
    }

    public void Line(Vector2 from, Vector2 to, SKColor colour, float thickness)
    {
        line.Color = Note(Shade(colour), from.X, from.Y, to.X, to.Y, thickness);
        line.StrokeWidth = thickness;
        canvas.DrawLine(from.X, from.Y, to.X, to.Y, line);
    }

    public void Path(SKPath path, SKColor colour, float thickness = 0)
    {
        var paint = thickness > 0 ? line : fill;
        paint.Color = Note(Shade(colour), thickness);
        Note(path);
        if (thickness > 0) paint.StrokeWidth = thickness;
        canvas.DrawPath(path, paint);
    }

    /// <summary>Draws letters that are set already; with a rim they grow by that much on every side.</summary>
    public void Text(SKTextBlob? letters, float x, float baseline, SKColor colour, float rim = 0)
    {
        if (letters is null) return;
        var paint = rim > 0 ? this.rim : fill;
        paint.Color = Note(Shade(colour), x, baseline, rim);
        Note(letters);
        if (rim > 0) paint.StrokeWidth = rim * 2;
        canvas.DrawText(letters, x, baseline, paint);
    }

    // ---- pictures

    /// <summary>Draws a picture into a rectangle, sharp at every size; white leaves its colours as they are.</summary>
    public void Picture(Picture? art, SKRect place, SKColor? tint = null)
    {
        if (art is null || Alpha <= 0) return;
        float scaleX = MathF.Sqrt(Matrix.M11 * Matrix.M11 + Matrix.M12 * Matrix.M12), scaleY = MathF.Sqrt(Matrix.M21 * Matrix.M21 + Matrix.M22 * Matrix.M22);
        float wide = place.Width * scaleX, high = place.Height * scaleY;
        if (wide < 0.5f || high < 0.5f || art.At(wide, high) is not { } image) return;

        picture.Color = SKColors.White.WithAlpha((byte)(255 * Alpha + 0.5f));
        Note(tint ?? SKColors.White, place.Left, place.Top, place.Right, place.Bottom, Alpha);
        Note(image);
        picture.ColorFilter = tint is { } colour && colour != SKColors.White ? Tints.Of(colour) : null;
        bool upright = Matrix is { M12: 0, M21: 0, M11: > 0, M22: > 0 };
        if (upright && MathF.Abs(image.Width - wide) < 1 && MathF.Abs(image.Height - high) < 1)
        {
            // At its own size a picture stays sharp only on whole pixels.
            canvas.ResetMatrix();
            canvas.DrawImage(image, MathF.Round(place.Left * Matrix.M11 + Matrix.M31),
                MathF.Round(place.Top * Matrix.M22 + Matrix.M32), SKSamplingOptions.Default, picture);
            Enter(Matrix, Alpha);
        }
        else canvas.DrawImage(image, place, smooth, picture);
    }

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.None);

    /// <summary>Draws any image as it is, or through a filter.</summary>
    public void Image(SKImage image, SKRect place, SKColorFilter? filter = null) => Image(image, new SKRect(0, 0, image.Width, image.Height), place, filter);

    public void Image(SKImage image, SKRect part, SKRect place, SKColorFilter? filter = null)
    {
        picture.ColorFilter = filter;
        picture.Color = SKColors.White.WithAlpha((byte)(255 * Alpha + 0.5f));
        Note(SKColors.White, place.Left, place.Top, place.Right, place.Bottom, Alpha);
        Note(SKColors.White, part.Left, part.Top, part.Right, part.Bottom);
        Note(image);
        if (filter is not null) Note(filter);
        canvas.DrawImage(image, part, place, smooth, picture);
    }

    // ---- layers

    /// <summary>What is drawn until <see cref="EndLayer"/> becomes see-through as one picture, not piece by piece.</summary>
    internal void BeginLayer(SKRect bounds)
    {
        layer.Color = SKColors.White.WithAlpha((byte)(255 * Alpha + 0.5f));
        Note(layerMark, bounds.Left, bounds.Top, bounds.Right, bounds.Bottom, Alpha);
        canvas.SaveLayer(bounds, layer);
        saves++;
        Alpha = 1;
    }

    internal void EndLayer() => End();
    internal void EndClip() => End();

    void End()
    {
        canvas.Restore();
        saves--;
        Note(endMark);
    }

    internal void BeginClip(Vector2 size, float radius)
    {
        canvas.Save();
        saves++;
        Clip(size, radius);
    }

    internal void Clip(Vector2 size, float radius)
    {
        Note(clipMark, size.X, size.Y, radius);
        if (radius <= 0) { canvas.ClipRect(new SKRect(0, 0, size.X, size.Y), SKClipOperation.Intersect, true); return; }
        round.SetRect(new SKRect(0, 0, size.X, size.Y), radius, radius);
        canvas.ClipRoundRect(round, SKClipOperation.Intersect, true);
    }
}

/// <summary>Colour filters, made once for each colour.</summary>
static class Tints
{
    static readonly Dictionary<SKColor, SKColorFilter> filters = [];

    public static SKColorFilter Of(SKColor colour)
    {
        if (filters.TryGetValue(colour, out var filter)) return filter;
        if (filters.Count > 500) filters.Clear();   // a running colour tween passes many
        return filters[colour] = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate);
    }
}
