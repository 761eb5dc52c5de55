namespace Zolo.Online;

using Zolo.Engine;
using Zolo.Look;

/// <summary>Turns while something is on its way.</summary>
public sealed class Spinner : Node
{
    public Spinner(float size = 96) : base("Loading") => Size = new(size, size);

    protected override void OnActive(bool active)
    {
        this.StopMotion();
        Rotation = 0;
        // Half a turn looks like a whole one, so nothing jumps when it starts again.
        if (active) this.TurnBy(-180, 1).Ease(Ease.Linear).Repeat(-1);
    }

    protected override void Draw(Painter painter)
    {
        float middle = Width / 2, radius = Width * 0.42f, thickness = Width * 0.1f;
        painter.Ring(middle, middle, radius, Palette.Inset.Fade(0.5f), thickness);
        painter.Arc(middle, middle, radius, 20, 110, Palette.Marigold.Main, thickness);
        painter.Arc(middle, middle, radius, 200, 110, Palette.Marigold.Main, thickness);
    }
}
