namespace ZoloUI;

using Zolo.Engine;

/// <summary>Three dots in a bubble beside a computer player who is thinking. Switch it on and off with Active.</summary>
public sealed class ThinkingBubble : Image
{
    const double beat = 0.22;

    static readonly Picture[] phases = [.. Enumerable.Range(1, 3).Select(phase => Pictures.Get("hub/seat/thinking-" + phase))];

    double since;

    public ThinkingBubble() => Size = new(96, 62);

    protected override void OnActive(bool active)
    {
        since = World.Now;
        if (active) this.PopIn(0.16);
    }

    protected override void Draw(Painter painter)
    {
        Art = phases[(int)((World.Now - since) / beat) % phases.Length];
        base.Draw(painter);
    }
}
