namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>Shows a figure: upright wherever it looks, mirrored for the left, with its shadow on the ground.</summary>
/// <param name="figure">the beginning of its pictures' names</param>
public sealed class AvatarAnimationSystem(string figure, float size) : Component
{
    const float step = 0.26f, strike = 0.24f;

    readonly Picture stand = Of(figure, "stand"), walk1 = Of(figure, figure == HunterFigure ? "run-1" : "walk-1"),
        walk2 = Of(figure, figure == HunterFigure ? "run-2" : "walk-2"), act = Of(figure, figure == HunterFigure ? "strike" : "shoot");
    readonly Picture? hurt = figure == HunterFigure ? Of(figure, "hurt") : null;

    public const string HunterFigure = "hunter";

    readonly Dictionary<Picture, Picture> blushing = [];
    Picture? pose;
    float poseLeft, phase, speedMul = 1, gamePauseMul = 1, _speedMul = 1;
    bool isWalking, isMirrored;

    public static Picture Of(string figure, string pose) => Pictures.Get($"hunter2d/figures/{figure}-{pose}");

    /// <summary>Whose heading decides the side it faces.</summary>
    public Mover? Mover { get; set; }

    /// <summary>How badly he is wounded, from 0 to 1.</summary>
    public float Redness
    {
        get;
        set
        {
            field = value;
            blushing.Clear();
        }
    }

    public bool IsHidden { get; set; }

    /// <summary>How much faster than usual it walks.</summary>
    public float Pace { get; init; } = 1;

    public void Walk() => isWalking = true;

    public void Idle() => isWalking = false;

    public void Shoot() => Strike();

    public void Attack() => Strike();

    void Strike() => (isWalking, pose, poseLeft) = (false, act, strike);

    /// <summary>Winces for a moment.</summary>
    public void Hurt()
    {
        if (pose != act) (pose, poseLeft) = (hurt, strike);
    }

    public void IncreaseWalkAniamtionSpeed() => speedMul = 3;
    public void DecreaseWalkAnimationSpeed() => speedMul = 1;

    public void OnPause() => (_speedMul, speedMul, gamePauseMul) = (speedMul, 0, 0);
    public void OnUnpause() => (speedMul, gamePauseMul) = (_speedMul, 1);

    protected override void Update()
    {
        poseLeft -= World.Delta * gamePauseMul;
        // Alarmed guards take quick steps; three times as many would only flicker.
        phase = isWalking ? phase + World.Delta * gamePauseMul * Pace * MathF.Sqrt(speedMul) : 0;
        if (Mover is null) return;
        float aside = Ground.Seen(Mover.forward).X;
        if (MathF.Abs(aside) > 0.15f) isMirrored = aside < 0;
    }

    protected override void Draw(Painter painter)
    {
        if (IsHidden) return;
        Vector2 feet = Node.Pivot * Node.Size;
        float wide = size * 0.3f, high = size * 0.11f;
        painter.Picture(Shadow, new SKRect(feet.X - wide, feet.Y - high, feet.X + wide, feet.Y + high));
        var art = poseLeft > 0 && pose is not null ? pose : !isWalking ? stand : phase % step < step / 2 ? walk1 : walk2;
        if (Redness > 0) art = blushing.TryGetValue(art, out var known) ? known : blushing[art] = Blush.Of(art, Redness);
        float hop = isWalking ? MathF.Abs(MathF.Sin(phase / step * MathF.PI * 2)) * size * 0.035f : 0;
        var place = SKRect.Create(feet.X - size / 2, feet.Y - size * 0.95f - hop, size, size);
        if (!isMirrored) { painter.Picture(art, place); return; }
        var (matrix, alpha) = (painter.Matrix, painter.Alpha);
        painter.Restore(new Matrix3x2(-1, 0, 0, 1, 2 * feet.X, 0) * matrix, alpha);
        painter.Picture(art, place);
        painter.Restore(matrix, alpha);
    }

    public static Picture Shadow => Pictures.Drawn(":hunter2d shadow", 64, 24, static canvas =>
    {
        using var soft = new SKPaint { IsAntialias = true, Color = new SKColor(0x1A, 0x04, 0x20, 110),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.5f) };
        canvas.DrawOval(32, 12, 25, 7, soft);
    });
}
