namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The way that the hunter runs: green dashes that run along a pale line, and an arrow at its end.</summary>
public sealed class RouteLine() : Node("Route")
{
    const float dash = 10, gap = 28, pace = 120;

    static readonly SKColor pale = Palette.Of(0xFFFDF6).Fade(0.9f), green = Palette.Of(0x12A37F);

    List<Vector2>? way;
    bool hasArrow;
    float arrowTurn;

    /// <summary>Shows a way that may go on changing.</summary>
    public void Show(List<Vector2> points, bool hasArrow)
    {
        (way, this.hasArrow) = (points, hasArrow);
        if (points.Count >= 4) arrowTurn = -MathHelpers.GetAngleFromVectorFloat(Ground.Seen(points[^1] - points[^3]));
    }

    public void HideArrow() => hasArrow = false;
    public void Clear() => way = null;

    protected override void Draw(Painter painter)
    {
        if (way is not { Count: > 0 } points) return;
        for (int i = 1; i < points.Count; i++) painter.Line(Ground.ToLayer(points[i - 1]), Ground.ToLayer(points[i]), pale, 17);
        // Counted from the far end, so that the dashes stand still while the near end is eaten up.
        float next = gap - (float)(Scene!.LoopNow * pace % gap);
        for (int i = points.Count - 1; i > 0; i--)
        {
            Vector2 from = Ground.ToLayer(points[i]), way = Ground.ToLayer(points[i - 1]) - from;
            float length = way.Length();
            for (; next < length; next += gap) painter.Line(from + way * (next / length), from + way * (MathF.Min(length, next + dash) / length), green, 9);
            next -= length;
        }
        if (!hasArrow) return;
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        painter.Restore(Matrix3x2.CreateRotation(arrowTurn * MathF.PI / 180) * Matrix3x2.CreateTranslation(Ground.ToLayer(points[^1])) * matrix, alpha);
        painter.Picture(Arrow, new SKRect(-34, -34, 34, 34));
        painter.Restore(matrix, alpha);
    }

    /// <summary>Points to the right.</summary>
    static Picture Arrow => Pictures.Drawn(":hunter2d arrow", 68, 68, static canvas =>
    {
        using var path = SKPath.ParseSvgPathData("M54 34L26 56V44H14V24H26V12Z");
        using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 10, StrokeJoin = SKStrokeJoin.Round, Color = Palette.Of(0xFFFDF6) };
        using var face = new SKPaint { IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, 12), new(0, 56), [Palette.Of(0x4BE3B4), green], SKShaderTileMode.Clamp) };
        canvas.DrawPath(path, rim);
        canvas.DrawPath(path, face);
    });
}

/// <summary>Rings the guard whom the hunter has chosen; it breathes.</summary>
public sealed class TargetMark() : Node("Target")
{
    const float least = 0.4f, most = 0.45f, beat = 0.4f;

    EnemyEntity? target;

    public void Show(EnemyEntity enemy) => target = enemy;
    public void Hide() => target = null;

    protected override void Draw(Painter painter)
    {
        if (target is not { isDead: false }) return;
        var place = Ground.ToLayer(target.position);
        float part = 0.5f - 0.5f * MathF.Cos((float)(Scene!.LoopNow / beat % 1) * MathF.PI * 2), radius = Ground.ToLayer(least + (most - least) * part);
        painter.Ring(place.X, place.Y, radius, Palette.Ivory, 11);
        painter.Ring(place.X, place.Y, radius, Palette.Ruby.Main, 6);
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 2);
            var way = new Vector2(cos, sin);
            painter.Line(place + way * (radius - 8), place + way * (radius + 12), Palette.Ruby.Main, 7);
        }
    }
}
