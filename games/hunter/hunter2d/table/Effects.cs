namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;
using Zolo.Look;

/// <summary>The flash of the blade, shots, and what bursts where somebody falls.</summary>
public sealed class Effects(Particles particles, LevelFrame frame) : Component
{
    const float slashTime = 0.16f, shotTime = 0.09f;

    static readonly Spray cut = Spray.Sparks with { Count = 18, Speed = (240, 620), Seconds = (0.18f, 0.38f),
        Gravity = 0, Drag = 3, Colours = [SKColors.White, Palette.Of(0xA6F7DA), Palette.Gold] };
    static readonly Spray puff = new() { Count = 16, Speed = (60, 220), Seconds = (0.35f, 0.7f), Size = (16, 38),
        Gravity = -60, Drag = 3, Colours = [Palette.Of(0xFFFDF6).Fade(0.75f), Palette.Of(0xE9DCC8).Fade(0.7f)] };
    static readonly Spray dust = puff with { Count = 1, Speed = (10, 40), Seconds = (0.25f, 0.45f), Size = (10, 20) };
    static readonly Spray smoke = puff with { Count = 4, Speed = (20, 70), Size = (8, 18) };
    static readonly Spray cloth =
        puff with { Count = 22, Speed = (120, 420), Colours = [Palette.Of(0x1E9E84), Palette.Of(0x0E5C54), Palette.Of(0xD8324F), Palette.Of(0xFFFDF6)] };

    (Vector2 Place, float Turn, double Until) slash;
    readonly (Vector2 From, Vector2 To, double Until)[] shots = new (Vector2, Vector2, double)[8];
    int shot;
    double nextDust;

    public static Effects? instance => World.Published<Effects>();

    protected override void Awake() => Publish();

    public void Slash(Vector2 place, float heading)
    {
        var at = Ground.ToLayer(place) - new Vector2(0, 34);
        slash = (at, Ground.IsAcross ? 90 - heading : -heading, Scene.Now + slashTime);
        particles.Burst(cut, at);
        particles.Burst(puff, Ground.ToLayer(place));
    }

    public void Shot(EnemyEntity guard, Vector2 target)
    {
        Vector2 from = Ground.ToLayer(guard.position) + new Vector2(MathF.Sign(Ground.Seen(guard.forward).X) * 40, -36),
            to = Ground.ToLayer(target) - new Vector2(0, 34);
        shots[shot++ % shots.Length] = (from, to, Scene.Now + shotTime);
        particles.Burst(smoke, from);
    }

    /// <summary>Rises behind a runner, a step at a time.</summary>
    public void Dust(Vector2 place)
    {
        if (Scene.Now < nextDust) return;
        nextDust = Scene.Now + 0.06;
        particles.Drop(dust, Ground.ToLayer(place));
    }

    public void Fall(Vector2 place) => particles.Burst(cloth, Ground.ToLayer(place) - new Vector2(0, 30));

    public void Win(Vector2 place)
    {
        particles.Burst(Spray.Sparks with { Count = 30, Speed = (160, 520) }, Ground.ToLayer(place) - new Vector2(0, 40));
        frame.Celebrate();
    }

    protected override void Draw(Painter painter)
    {
        foreach (var (from, to, until) in shots)
        {
            if (Scene.Now >= until) continue;
            float left = (float)(until - Scene.Now) / shotTime;
            painter.Line(from, to, Palette.Of(0xFFE07A).Fade(0.35f * left), 12);
            painter.Line(from, to, SKColors.White.Fade(0.9f * left), 4);
        }
        if (Scene.Now >= slash.Until) return;
        float part = 1 - (float)(slash.Until - Scene.Now) / slashTime;
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        painter.Restore(Matrix3x2.CreateScale(0.8f + part * 0.5f) * Matrix3x2.CreateRotation((slash.Turn - 50 + 100 * part) * MathF.PI / 180)
            * Matrix3x2.CreateTranslation(slash.Place) * matrix, alpha * (1 - part * part));
        painter.Picture(Blade, new SKRect(-95, -95, 95, 95));
        painter.Restore(matrix, alpha);
    }

    /// <summary>A crescent that opens to the left.</summary>
    static Picture Blade => Pictures.Drawn(":hunter2d blade", 190, 190, static canvas =>
    {
        using var path = SKPath.ParseSvgPathData("M95 8A87 87 0 0 1 95 182A112 112 0 0 0 95 8Z");
        using var glow = new SKPaint { IsAntialias = true, Color = Palette.Of(0x7BF0D0)
            .Fade(0.7f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6) };
        using var steel = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawPath(path, glow);
        canvas.DrawPath(path, steel);
    });
}
