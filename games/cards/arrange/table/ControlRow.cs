namespace Zolo.Arrange;

using Zolo.Engine;

/// <summary>The buttons along the lower edge. They slide in when they can be pressed, and out.</summary>
public sealed class ControlRow : Node
{
    const float away = 160;
    const double coming = 0.5, going = 0.35;

    public ControlRow() : base("Controls")
    {
        this.Fill();
        Active = false;
    }

    public void Show()
    {
        this.StopMotion();
        Active = TakesInput = true;
        Y = Height / 2 + away;
        this.MoveY(() => Height / 2, coming).Ease(Ease.OutBack);
    }

    public void Hide()
    {
        TakesInput = false;
        this.StopMotion();
        this.MoveY(() => Height / 2 + away, going).Ease(Ease.InCubic).Then(() => Active = false);
    }
}
