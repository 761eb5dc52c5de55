namespace Zolo.Tests;

using System.Numerics;
using SkiaSharp;
using Zolo.Desktop;
using Zolo.Engine;

public sealed class SpaceRendererTests
{
    /// <summary>Where there is no OpenGL at all there is nothing to test.</summary>
    [Fact]
    public void Draws_a_lit_ball_and_then_frames_that_cost_no_memory()
    {
        using var eye = Headless.Open();
        if (!eye.HasCard) return;
        var space = new Space();
        var ball = space.Add(Forms.Ball(), new Material(SKColors.Red, Gloss: 0.5f)).Scaled(4);
        using var renderer = new SpaceRenderer();

        var picture = renderer.Render(space, 64, 64)!;
        using var pixels = SKBitmap.FromImage(picture.ToRasterImage(true));
        Assert.Equal(0, pixels.GetPixel(1, 1).Alpha);                                     // see-through beside it
        Assert.True(pixels.GetPixel(32, 24).Red > pixels.GetPixel(32, 46).Red + 20);      // light comes from above

        Assert.Same(picture, renderer.Render(space, 64, 64));
        for (int i = 0; i < 40; i++) Frame();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Frame()
        {
            ball.Position += new Vector3(0.01f, 0, 0);
            renderer.Render(space, 64, 64);
        }
    }
}
