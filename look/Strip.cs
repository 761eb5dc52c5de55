namespace Zolo.Look;

using SkiaSharp;
using Zolo.Engine;

/// <summary>A picture as wide as it must be: its ends stay as they are, the middle is drawn out.</summary>
/// <param name="left">how much of the picture is its left end</param>
public sealed class Strip(float left, float right) : Surface
{
    const int sharp = 3;

    public Picture? Art { get; set; }

    protected override string Look => Art?.Name ?? "";

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        if (Art is not { Size: { X: var wide, Y: var high } } || Art.Render((int)wide * sharp, (int)high * sharp) is not { } image) return;
        float scale = height / high;
        Part(0, left, 0, left * scale);
        Part(left, wide - right, left * scale, width - right * scale);
        Part(wide - right, wide, width - right * scale, width);

        void Part(float from, float to, float start, float end) =>
            canvas.DrawImage(image, new SKRect(from * sharp, 0, to * sharp, high * sharp),
                new SKRect(start, 0, end, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
}
