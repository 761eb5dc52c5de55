namespace Zolo.Engine;

using System.Numerics;

/// <summary>A line through points, set with a small picture at even steps; it can run along the line, as an aiming line does.</summary>
public sealed class RunningLine : Node
{
    readonly Picture bead;
    readonly float size, step;
    Route? route;

    public RunningLine(Picture bead, float size, float step)
    {
        (this.bead, this.size, this.step) = (bead, size, step);
        this.Fill();
        TakesInput = false;
    }

    /// <summary>Canvas units a second along the line.</summary>
    public float Speed { get; set; }

    /// <summary>The beads at the far end are this much of the size of the first.</summary>
    public float Taper { get; set; } = 1;

    public void Show(params ReadOnlySpan<Vector2> points) => route = points.Length > 1 ? new Route(points.ToArray()) : null;

    protected override void Draw(Painter painter)
    {
        if (route is null || route.Length < 1) return;
        float start = Speed == 0 ? 0 : (float)(Scene!.LoopNow * Speed % step);
        for (float at = start; at <= route.Length; at += step)
        {
            var place = route.At(at / route.Length);
            float half = size / 2 * (1 - (1 - Taper) * at / route.Length);
            painter.Picture(bead, new SkiaSharp.SKRect(place.X - half, place.Y - half, place.X + half, place.Y + half));
        }
    }
}
