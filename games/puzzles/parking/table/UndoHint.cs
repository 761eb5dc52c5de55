namespace VuzoVuzovo;

using Zolo.Engine;
using Zolo.Look;

/// <summary>A golden ring round the undo button that flashes for as long as it is shown.</summary>
public sealed class UndoHint : Node
{
    const float wide = 8;

    public UndoHint() : base("Hint")
    {
        this.Fill(-wide, -wide, -wide, -wide);
        TakesInput = false;
    }

    protected override void OnActive(bool active)
    {
        this.StopMotion();
        Opacity = 1;
        if (active) this.Tween(1, part => Opacity = MathF.Abs(MathF.Cos(part * MathF.Tau))).Ease(Ease.Linear).Repeat(-1);
    }

    protected override void Draw(Painter painter) => painter.Ring(Width / 2, Height / 2 - 3, Width / 2 - wide / 2, Palette.Gold, wide);
}
