namespace Zolo.Arrange;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The green tick on a face: this seat has made its hands.</summary>
sealed class ReadyMark : Surface
{
    public ReadyMark() : base("Ready")
    {
        Size = new(34, 34);
        Add(Texts.Sign("check", 22)).At(17, 17);
    }

    protected override void Paint(SKCanvas canvas, float width, float height)
    {
        var disc = Brush.Box(0, 0, width, height);
        canvas.Shadow(disc, width / 2, 3, 3, 0.4f);
        canvas.Fill(disc, width / 2, SKColors.White);
        canvas.Fill(SKRect.Inflate(disc, -2.5f, -2.5f), width / 2, [Palette.Green.Light, Palette.Green.Main]);
    }
}
