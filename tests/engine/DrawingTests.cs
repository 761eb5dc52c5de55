using SkiaSharp;
using Zolo.Engine;

namespace Zolo.Tests;

public sealed class DrawingTests
{
    sealed class Spot(SKColor colour) : Node
    {
        protected override void Draw(Painter painter) => painter.Rect(0, 0, Width, Height, colour);
    }

    sealed class Broken : Node
    {
        protected override void Draw(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(new SKRect(0, 0, 1, 1));
            throw new InvalidOperationException("No pen.");
        }
    }

    [Fact]
    public void What_cannot_be_drawn_is_missing_and_the_rest_still_shows()
    {
        var errors = new List<string>();
        void Hear(LogLevel level, string text) => errors.Add(text);
        var world = new World();
        world.Open(new TestScene(static stage =>
        {
            var frame = stage.Add(new Node { Clips = true }.Sized(200, 200).At(100, 100));
            frame.Add(new Broken().Sized(200, 200).At(100, 100)).Add(new Spot(SKColors.Red).Sized(100, 200).At(50, 100));
            frame.Add(new Spot(SKColors.Blue).Sized(300, 100).At(150, 150));
        }));
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
        var painter = new Painter();
        Log.Written += Hear;
        for (int i = 0; i < 3; i++) painter.Draw(world, surface.Canvas);
        Log.Written -= Hear;

        using var pixels = surface.PeekPixels();
        Assert.Equal([SKColors.Red, SKColors.Blue], [pixels.GetPixelColor(50, 50), pixels.GetPixelColor(150, 150)]);
        Assert.NotEqual(SKColors.Blue, pixels.GetPixelColor(250, 150));   // the frame still clips
        Assert.Contains("No pen.", Assert.Single(errors));
    }
}
