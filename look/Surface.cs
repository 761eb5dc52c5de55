namespace Zolo.Look;

using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Zolo.Engine;

/// <summary>
/// A finished thing that is drawn once for its size and then shown as a picture: panels, plates, frames. Derive it and
/// draw in <see cref="Paint"/>; the shadow may reach <see cref="Rim"/> units beyond the rectangle.
/// </summary>
public abstract class Surface : Node
{
    public const float Rim = 64;

    KeptPicture<(Surface Of, Vector2 Size, string Look)> picture;

    protected Surface(string? name = null) : base(name) { }

    /// <summary>All that changes the drawing, apart from the size. Asked each frame, so keep the text rather than making it.</summary>
    protected virtual string Look => "";

    protected abstract void Paint(SKCanvas canvas, float width, float height);

    protected override void Draw(Painter painter)
    {
        if (Width < 1 || Height < 1) return;
        var drawing = picture.Of((this, Size, Look), static made => made.Of.Make());
        painter.Picture(drawing, new SKRect(-Rim, -Rim, Width + Rim, Height + Rim));
    }

    Picture Make()
    {
        var (width, height) = (Width, Height);
        var still = (Surface)MemberwiseClone();   // drawn again at another scale, when this one may have changed its look
        string name = string.Create(CultureInfo.InvariantCulture, $":{GetType().Name} {Look} {width:0.#}x{height:0.#}");
        return Pictures.Drawn(name, width + 2 * Rim, height + 2 * Rim, canvas =>
        {
            canvas.Translate(Rim, Rim);
            still.Paint(canvas, width, height);
        });
    }

    protected override SKRect DrawnBounds => new(-Rim, -Rim, Width + Rim, Height + Rim);
}
