namespace Zolo.CardLines;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The dark over the table, from which a scored line rises in a soft light.</summary>
public sealed class Darkness : Node
{
    const float reach = 200;

    readonly Image light = new(Beam, "Light") { KeepsShape = false };

    public Darkness() : base("Darkness")
    {
        this.Fill();
        TakesInput = false;
        Layer = Layers.Darkness;
        light.Pivot = new(0.5f, 1);
        light.Layer = Layers.Light;
        Add(light);
        Active = false;
    }

    public void Show(float opacity, double seconds)
    {
        if (!Active) Opacity = 0;
        Active = true;
        Change(opacity, seconds);
    }

    public void Hide(double seconds) => Change(0, seconds).Then(() => Active = false);

    Tween Change(float opacity, double seconds)
    {
        this.StopMotion();
        return this.FadeTo(opacity, seconds);
    }

    /// <summary>Lets the light rise from a line.</summary>
    /// <param name="line">on the canvas</param>
    public void Shine(SKRect line)
    {
        light.StopMotion();
        light.Sized(line.Width + 130, line.Height / 2 + reach).At(line.MidX, line.MidY);
        (light.Opacity, light.Scale) = (0, new(0.8f, 0.3f));
        light.FadeTo(1, 0.3);
        light.ScaleTo(Vector2.One, 0.5).Ease(Ease.OutCubic);
        light.FadeTo(0, 0.5).After(1.4);
    }

    protected override void Draw(Painter painter)
    {
        var (corner, size) = World.Screen.WindowOn(Scene!.Root.Size);
        painter.Rect(corner.X, corner.Y, size.X, size.Y, Palette.Of(0x1B0526));
    }

    static Picture Beam => Pictures.Drawn(":rising light", 300, 260, static canvas =>
    {
        using var shape = new SKPathBuilder();
        shape.MoveTo(52, 260);
        shape.LineTo(30, 30);
        shape.LineTo(270, 30);
        shape.LineTo(248, 260);
        shape.Close();
        using var path = shape.Detach();
        using var paint = new SKPaint
        {
            IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16),
            Shader = SKShader.CreateLinearGradient(new(0, 260), new(0, 20),
                [Palette.Of(0xFFD15C).Fade(0), Palette.Of(0xFFD15C).Fade(0.75f), Palette.Of(0xFFD15C).Fade(0)], [0, 0.35f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(path, paint);
    });
}
