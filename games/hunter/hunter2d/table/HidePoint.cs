namespace Duzuvaro2D;

using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>The place where the tutorial lets the hunter hide. It is a node of the ground that can be touched.</summary>
public sealed class HidePoint : Component
{
    const float size = 110;

    /// <summary>Called when it is pressed, and when it is let go.</summary>
    public Action? onTap { get; set; }

    protected override void Awake()
    {
        Node.Size = new(size);
        Node.Pressed = Node.Released = _ =>
        {
            if (Node.IsActive) onTap?.Invoke();
        };
    }

    protected override void Draw(Painter painter)
    {
        float beat = 0.5f + 0.5f * MathF.Sin((float)(Scene.LoopNow * 5)), middle = size / 2, radius = 36 + 6 * beat;
        painter.Circle(middle, middle, radius + 10, Palette.Leaf.Fade(0.25f));
        painter.Ring(middle, middle, radius, Palette.Ivory, 10);
        painter.Ring(middle, middle, radius, Palette.Green.Main, 5);
        painter.Circle(middle, middle, 10, SKColors.White);
    }
}
