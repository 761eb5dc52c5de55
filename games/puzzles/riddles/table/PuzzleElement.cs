namespace TrickyPuzzle;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// One picture of a line, standing on the paper, or one number. What a thing wears or carries rises above it: the thing
/// itself keeps its size.
/// </summary>
public sealed class PuzzleElement : Node
{
    public PuzzleElement(PuzzleElementData data, float size) : base(data.showText ? "Number" : data.sprite)
    {
        Size = new(size, size);
        text = Add(new Label(data.showText ? $"{data.value}" : "", MathF.Min(58, 26 + size * 0.28f), 800, Palette.Plum)).Anchored(0.5f, 0.5f);
        if (data.showText) return;
        Add(new Shade().Sized(size * 0.82f, size * 0.14f)).Anchored(0.5f, 1).At(0, -1);
        image = Add(new Image("riddles/" + data.sprite)).Pivoted(0.5f, 1).Anchored(0.5f, 1);
        image.Size *= size / image.Width;
        Rising = image.Height - size;
    }

    /// <summary>One of them is seen.</summary>
    public Image? image { get; }
    public Label text { get; }

    /// <summary>How high it is when it is 1 wide; things that wear or carry nothing are as high as wide.</summary>
    public static float HeightOf(PuzzleElementData data)
    {
        if (data.showText) return 1;
        var size = Pictures.Get("riddles/" + data.sprite).Size;
        return size.Y / size.X;
    }

    /// <summary>How far it reaches above the others.</summary>
    public float Rising { get; }

    sealed class Shade : Surface
    {
        protected override void Paint(SKCanvas canvas, float width, float height)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4);
            using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Palette.Shadow.Fade(0.16f) };
            canvas.DrawOval(Brush.Box(0, 0, width, height), paint);
        }
    }
}
