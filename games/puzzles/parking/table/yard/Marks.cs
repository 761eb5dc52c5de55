namespace VuzoVuzovo;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Where a car waits: three painted lines.</summary>
static class Bay
{
    const float half = 0.92f, front = 1.5f, back = -1.5f;

    public static readonly Mesh Mesh = new Mesh()
        .Ribbon([new(-half, 0, front), new(-half, 0, back), new(half, 0, back), new(half, 0, front)], 0.1f, SKColors.White);
}

/// <summary>A ring that breathes on a start pad: from here a line can be drawn anew.</summary>
public sealed class StartMarker(Space space, SKColor colour)
{
    static readonly Mesh ring = Ring();

    readonly Solid solid = space.Add(new Solid(ring, new(colour, Glow: 0.5f)) { Visible = false, CastsShadow = false });

    static Mesh Ring()
    {
        var points = new Vector3[40];
        for (int i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            points[i] = new(sin, 0, cos);
        }
        return new Mesh().Ribbon(points, 0.16f, SKColors.White, closed: true);
    }

    /// <param name="at">null hides it</param>
    public void Show(Vector3? at, float scale, float time)
    {
        solid.Visible = at is not null;
        if (at is not { } place) return;
        solid.Position = place with { Y = 0.02f };
        solid.Scale = new(scale * (0.62f + 0.1f * MathF.Sin(time * 5)));
    }
}

/// <summary>The bright tip of a line that is being drawn: it runs from point to point and goes out when none follows.</summary>
public sealed class DrawingTip(Node owner, Space space, SKColor colour)
{
    const double run = 0.05, stay = 0.15;
    const float height = 0.12f;

    static readonly Mesh arrow = new Mesh();

    static DrawingTip() =>
        Signs.Fan(arrow, default, SKColors.White, 4,
            static i => i switch { 0 => new(0, 0.42f), 1 => new(0.32f, -0.2f), 2 => new(0, -0.08f), _ => new(-0.32f, -0.2f) });

    readonly Solid solid = space.Add(new Solid(arrow, new(colour, Glow: 0.4f)) { Visible = false, CastsShadow = false });
    Tween? pathVFXTweer;
    Vector3? next;

    /// <summary>While it is still on its way it goes on to there when it has arrived, whatever was to follow.</summary>
    public void RunTo(Vector3 place, Vector3 to)
    {
        if (pathVFXTweer is not null) { next = to; return; }
        solid.Position = place with { Y = height };
        Go(to);
    }

    void Go(Vector3 to)
    {
        next = null;
        var (from, end) = (solid.Position, to with { Y = height });
        solid.Visible = true;
        if (Utility.Apart(from, end) > 0.01f) solid.Rotation = Utility.Facing(Utility.Heading(end - from));
        pathVFXTweer = owner.Tween(run, part => solid.Position = Vector3.Lerp(from, end, part)).Ease(Ease.Linear).Then(() =>
        {
            if (next is { } on) Go(on);
            else pathVFXTweer = owner.Tween(stay, static _ => { }).Then(() =>
            {
                if (next is { } late) { Go(late); return; }
                solid.Visible = false;
                pathVFXTweer = null;
            });
        });
    }
}
