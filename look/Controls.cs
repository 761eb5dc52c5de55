namespace Zolo.Look;

using SkiaSharp;
using Zolo.Engine;
using static Zolo.Look.Brush;

/// <summary>The house's switch, 104 x 56, green with a check when on.</summary>
public class ToggleSwitch : Toggle
{
    public ToggleSwitch(bool isOn = false, string? name = null) : base(isOn, name) => Size = new(104, 56);

    protected override void Draw(Painter painter)
    {
        painter.Picture(off, Frame);
        if (Shown > 0)
        {
            // The green track fades in under the travelling knob.
            var (matrix, alpha) = (painter.Matrix, painter.Alpha);
            painter.Fade(Shown);
            painter.Picture(on, Frame);
            painter.Restore(matrix, alpha);
        }
        painter.Picture(knob, SKRect.Create(Shown * 48 - 12, -12, 80, 80));
    }

    static SKRect Frame => new(0, 0, 104, 56);
    static readonly Picture on = Track(true), off = Track(false);

    static Picture Track(bool on) => Pictures.Drawn($":toggle {on}", 104, 56, canvas =>
    {
        var box = Box(0, 0, 104, 56);
        canvas.Fill(box, 28, on ? [Palette.Of(0x1C8C49), Palette.Of(0x46C76C)] : [Palette.Of(0xA98B98), Palette.Of(0xC9B0B8)]);
        canvas.Rim(box, 28, 3, [Palette.Shadow.Fade(0.4f), White(0.4f)]);
        if (!on) return;
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4.2f,
            StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White };
        using var check = new SKPathBuilder();
        check.MoveTo(20.5f, 28.5f);
        check.LineTo(26, 34);
        check.LineTo(35.5f, 23);
        using var path = check.Detach();
        canvas.DrawPath(path, line);
    });

    static readonly Picture knob = Pictures.Drawn(":toggle knob", 80, 80, canvas =>
    {
        canvas.Shadow(Box(17, 16, 46, 46), 23, 6, 3, 0.4f);
        canvas.Fill(Box(17, 19, 46, 46), 23, Palette.Of(0xD2AE7F));
        canvas.Fill(Box(17, 16, 46, 46), 23, [SKColors.White, Palette.Of(0xFFEBCB)]);
    });
}

/// <summary>A slider with a marigold track and an ivory knob.</summary>
public class SlideBar : Slider
{
    public SlideBar(float value = 0, float width = 290) : base(value) => Size = new(width, 56);

    protected override void Draw(Painter painter)
    {
        float x = Value * Width, middle = Height / 2;
        painter.Rect(0, middle - 9, Width, 18, Palette.Of(0xD9B98F), 9);
        painter.Frame(1, middle - 8, Width - 2, 16, Palette.Of(0x7A4A2A).Fade(0.35f), 2, 8);
        if (x > 18)
        {
            painter.Rect(0, middle - 9, x, 18, Palette.Of(0xFFB53C), 9);
            painter.Rect(5, middle - 6.5f, x - 10, 5, White(0.5f), 2.5f);
        }
        painter.Picture(knob, SKRect.Create(x - 36, middle - 36, 72, 72));
    }

    static readonly Picture knob = Pictures.Drawn(":slider knob", 72, 72, canvas =>
    {
        canvas.Shadow(Box(14, 14, 44, 44), 22, 7, 4, 0.4f);
        canvas.Fill(Box(14, 18, 44, 44), 22, Palette.Of(0xC98E4C));
        canvas.Fill(Box(14, 14, 44, 44), 22, [SKColors.White, Palette.Of(0xFFE7C2)]);
        canvas.Fill(Box(28, 28, 16, 16), 8, [Palette.Of(0xFF9D1F), Palette.Of(0xFFD35A)]);
    });
}

/// <summary>A bar that fills from the left.</summary>
public class ProgressBar : Node
{
    public ProgressBar(float width = 312, float value = 0)
    {
        Size = new(width, 28);
        Value = value;
    }

    public float Value { get; set; }

    protected override void Draw(Painter painter)
    {
        float round = Height / 2, full = (Width - 8) * Math.Clamp(Value, 0, 1);
        painter.Rect(0, 0, Width, Height, Palette.Of(0x6B2A4A).Fade(0.62f), round);
        painter.Frame(1, 1, Width - 2, Height - 2, SKColors.Black.Fade(0.28f), 2, round - 1);
        if (full < 6) return;
        float inner = round - 4;
        full = Math.Max(full, inner * 2);
        painter.Rect(4, 4, full, Height - 8, Palette.Of(0xFFB53C), inner);
        if (full > 20) painter.Rect(10, 7, full - 12, (Height - 8) * 0.28f, White(0.5f), 3);
    }
}
