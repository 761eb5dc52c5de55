namespace Zolo.Look;

using SkiaSharp;
using Zolo.Engine;

/// <summary>Rays of light that turn slowly behind a title.</summary>
public sealed class SunRays : Node
{
    public SunRays(float size = 460) : base("Rays") => Size = new(size, size);

    /// <summary>Turns on and on, so many degrees a second.</summary>
    public void Turn(float degrees, bool bright)
    {
        this.StopMotion();
        Opacity = bright ? 1 : 0.4f;
        this.TurnBy(360, 360 / degrees).Ease(Ease.Linear).Repeat(-1, Loop.Incremental);
    }

    protected override void Draw(Painter painter) => painter.Picture(Rays, new SKRect(0, 0, Width, Height));

    static Picture Rays => Pictures.Drawn(":sun rays", 460, 460, static canvas =>
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new SKPoint(230, 230), 230,
                [Palette.Gold.Fade(0), Palette.Gold.Fade(0.6f), Palette.Gold.Fade(0)], [0, 0.4f, 1], SKShaderTileMode.Clamp),
        };
        using var builder = new SKPathBuilder();
        for (int ray = 0; ray < 12; ray++)
        {
            float angle = ray * MathF.Tau / 12, half = MathF.Tau / 48;
            builder.MoveTo(230, 230);
            builder.LineTo(230 + 230 * MathF.Cos(angle - half), 230 + 230 * MathF.Sin(angle - half));
            builder.LineTo(230 + 230 * MathF.Cos(angle + half), 230 + 230 * MathF.Sin(angle + half));
            builder.Close();
        }
        using var path = builder.Detach();
        canvas.DrawPath(path, paint);
    });
}
