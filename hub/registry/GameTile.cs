namespace ZoloKit.GameManagementSystem;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The ground of a game's tile: the game's own bright gradient with a white glow, a name band, a lip below.</summary>
public static class GameTile
{
    public const float Lip = 8;

    /// <param name="band">height of the name band at the foot; 0 for none</param>
    /// <param name="subject">how far from the left the glow lies, for a subject that doesn't stand in the usual place</param>
    public static void Draw(Painter painter, GameIcon icon, float width, float height, float band, float pressed, float subject = 0)
    {
        float radius = Math.Min(34, width * 0.17f), high = height - Lip;
        var picture = Pictures.Drawn($":tile {icon.Main} {width:0}x{height:0} {band:0} {subject:0} {pressed > 0.5f}", width + 2 * Surface.Rim, height + 2 * Surface.Rim, canvas =>
        {
            canvas.Translate(Surface.Rim, Surface.Rim);
            canvas.Shadow(Box(5, 0, width - 10, high + 4), radius, 14, pressed > 0.5f ? 4 : 8, 0.45f);
            canvas.Fill(Box(0, Lip, width, high), radius, icon.Lip);
            canvas.Translate(0, pressed > 0.5f ? 5 : 0);
            var face = Box(0, 0, width, high);
            canvas.Fill(face, radius, [icon.Light, icon.Main, icon.Main], [0, 0.7f, 1]);
            canvas.Save();
            using var shape = new SKRoundRect(face, radius);
            canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
            float glow = Math.Min(width, high) * 0.52f;
            using var light = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateRadialGradient(new SKPoint(subject > 0 ? subject : band > 0 ? width / 2 : width - high * 0.52f, (high - band) / 2), glow, [White(0.45f), White(0)], SKShaderTileMode.Clamp),
            };
            canvas.DrawRect(face, light);
            if (band > 0)
            {
                using var name = new SKPaint { Color = icon.Lip.Fade(0.92f) };
                canvas.DrawRect(Box(0, high - band, width, band), name);
            }
            canvas.Restore();
            canvas.Rim(face, radius, 4, [White(0.8f), White(0.16f), White(0.2f)], [0, 0.3f, 1]);
        });
        painter.Picture(picture, new SKRect(-Surface.Rim, -Surface.Rim, width + Surface.Rim, height + Surface.Rim));
    }
}
