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

    readonly Picture[] lamps;

    public ShowFrame()
    {
        Size = new(1248, 440);
        lamps = [Lamps(0), Lamps(1)];
        Inside = Add(new Node("Stage") { Clips = true, ClipRadius = 29 }.Fill(35, 35, 35, 35));
    }

    /// <summary>What lies behind the players and is cut at the frame's inner edge.</summary>
    public Node Inside { get; }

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
        using var felt = new SKPaint { IsDither = true, Shader = SKShader.CreateRadialGradient(new(ground.MidX, ground.Top + 0.36f * ground.Height),
            0.5f * ground.Width, [Palette.Of(0xD2486F), Palette.Of(0x8A1A48), Palette.Of(0x450A2A)], [0, 0.6f, 1], SKShaderTileMode.Clamp) };
        canvas.DrawRect(ground, felt);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        using var light = new SKPaint { IsAntialias = true, MaskFilter = blur,
            Shader = Vertical(ground, [Palette.Of(0xFFE6B0).Fade(0.3f), Palette.Of(0xFFD9A8).Fade(0.04f)]) };
        for (float x = 144; x < width; x += 320)
        {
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
        painter.Picture(lamps[(int)(Scene!.LoopNow / beat) % 2], SKRect.Create(0, 0, Width, Height));
    }

    /// <summary>All lamps, every second one lit.</summary>
    Picture Lamps(int first)
    {
        var (width, height) = (Width, Height);
        return Pictures.Drawn($":lamps {first}", width, height, canvas =>
        {
            for (int i = 0; i < 27; i++)
                foreach (float y in new[] { 13, height - 13 }) Lamp(new(65 + 43 * i, y), i % 2 == first);
            for (int i = 0; i < 8; i++)
                foreach (float x in new[] { 13, width - 13 }) Lamp(new(x, 65 + 44.3f * i), i % 2 != first);

            void Lamp(Vector2 at, bool lit)
            {
                if (lit) canvas.Glow(Box(at.X - 7, at.Y - 7, 14, 14), 7, 4, Palette.Of(0xFFE9A0).Fade(0.8f));
                canvas.Fill(Box(at.X - 5.6f, at.Y - 4.6f, 11.2f, 11.2f), 5.6f, Palette.Of(0x3A1608));
                canvas.Fill(Box(at.X - 5, at.Y - 5, 10, 10), 5, Palette.Of(lit ? 0xFFF7D0 : 0xC98A3Au));
            }
        });
    }
}
