namespace MatchMakingAnimation;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;
using static Zolo.Look.Brush;

/// <summary>The stage of the draw: a garnet ground in a wooden frame, with lamps that change places.</summary>
sealed class ShowFrame : Surface
{
    const double beat = 0.4;

    readonly Picture?[] lamps = new Picture?[2];

    public ShowFrame() => Inside = Add(new Node("Stage") { Clips = true, ClipRadius = 29 }.Fill(35, 35, 35, 35));

    /// <summary>What lies behind the players and is cut at the frame's inner edge.</summary>
    public Node Inside { get; }

    protected override void Resized() => Array.Clear(lamps);

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var wood = Box(0, 0, width, height);
        canvas.Shadow(Box(2, 0, width - 4, height), 64, 28, 14, 0.6f);
        canvas.Fill(Box(0, 14, width, height), 64, Palette.Of(0x2B0F08));
        canvas.Fill(wood, 64, [Palette.Of(0xB5683A), Palette.Of(0x83421F), Palette.Of(0x52230F)], [0, 0.35f, 1]);
        canvas.Rim(wood, 64, 3, [Palette.Of(0xFFDDAA).Fade(0.85f), Palette.Of(0xFFDDAA).Fade(0.12f), Palette.Of(0xFFDDAA).Fade(0.2f)], [0, 0.3f, 1]);
        canvas.Fill(Box(25, 24, width - 50, height - 48), 39, Palette.Of(0x2B0F08));
        canvas.Fill(Box(27, 27, width - 54, height - 54), 37, [Palette.Of(0xFFE9A6), Palette.Of(0xD58A1E), Palette.Of(0xFFD976)]);

        var ground = Box(32, 32, width - 64, height - 64);
        canvas.Save();
        using var shape = new SKRoundRect(ground, 32);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
        var lamplight = new SKPoint(ground.MidX, ground.Top + 0.36f * ground.Height);
        using var felt = new SKPaint { IsDither = true, Shader = SKShader.CreateRadialGradient(lamplight, 0.5f * Math.Max(ground.Width, ground.Height),
            [Palette.Of(0xD2486F), Palette.Of(0x8A1A48), Palette.Of(0x450A2A)], [0, 0.6f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(ground, felt);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        using var light = new SKPaint { IsAntialias = true, MaskFilter = blur,
            Shader = Vertical(ground, [Palette.Of(0xFFE6B0).Fade(0.3f), Palette.Of(0xFFD9A8).Fade(0.04f)]) };
        int beams = (int)MathF.Round(width / 320);
        for (int i = 0; i < beams; i++)
        {
            float x = width / 2 + 320 * (i - (beams - 1) / 2f);
            using var beam = new SKPathBuilder();
            beam.AddPoly([new(x - 56, -18), new(x - 140, height), new(x + 140, height), new(x + 56, -18)], true);
            using var path = beam.Detach();
            canvas.DrawPath(path, light);
        }
        canvas.Restore();
        canvas.Rim(ground, 32, 6, [Palette.Shadow.Fade(0.55f), Palette.Shadow.Fade(0.12f), White(0.14f)], [0, 0.35f, 1]);
    }

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        int first = (int)(Scene!.LoopNow / beat) % 2;
        painter.Picture(lamps[first] ??= Lamps(first), SKRect.Create(0, 0, Width, Height));
    }

    /// <summary>All lamps, every second one lit.</summary>
    Picture Lamps(int first)
    {
        const float corner = 65;
        var (width, height) = (Width, Height);
        return Pictures.Drawn($":lamps {first} {width}x{height}", width, height, canvas =>
        {
            int across = (int)((width - 2 * corner) / 43), down = (int)((height - 2 * corner) / 43);
            for (int i = 0; i <= across; i++)
                foreach (float y in new[] { 13, height - 13 }) Lamp(new(corner + i * (width - 2 * corner) / across, y), i % 2 == first);
            for (int i = 0; i <= down; i++)
                foreach (float x in new[] { 13, width - 13 }) Lamp(new(x, corner + i * (height - 2 * corner) / down), i % 2 != first);

            void Lamp(Vector2 at, bool lit)
            {
                if (lit) canvas.Glow(Box(at.X - 7, at.Y - 7, 14, 14), 7, 4, Palette.Of(0xFFE9A0).Fade(0.8f));
                canvas.Fill(Box(at.X - 5.6f, at.Y - 4.6f, 11.2f, 11.2f), 5.6f, Palette.Of(0x3A1608));
                canvas.Fill(Box(at.X - 5, at.Y - 5, 10, 10), 5, Palette.Of(lit ? 0xFFF7D0 : 0xC98A3Au));
            }
        });
    }
}
