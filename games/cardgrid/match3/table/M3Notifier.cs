namespace Match3;

using Zolo.CardLines;
using Zolo.Engine;

/// <summary>Golden words over the table: lines, "COMBO X3", totals.</summary>
public sealed class M3Notifier : Component
{
    const float rise = 128;

    GoldWords? last;

    public static M3Notifier? instance => World.Published<M3Notifier>();

    public required LineShow Lines { get; init; }

    protected override void Awake() => Publish();

    /// <summary>What a line is, rising from it.</summary>
    public void Notify(string message, IReadOnlyList<CellView> frames) => Show(Lines.Say(message, 62, frames, rise), null);

    /// <summary>Something greater, in the middle of the table.</summary>
    /// <param name="finishCallback">called when the words have gone</param>
    public void Notify(string message, float size, Action? finishCallback = null) => Show(Lines.Shout(message, size, rise), finishCallback);

    /// <summary>The words leave at once: what comes next needs the table.</summary>
    public void Clear()
    {
        if (last.Exists()) last.FadeTo(0, 0.25);
        last = null;
    }

    void Show(GoldWords words, Action? finishCallback)
    {
        const double shown = M3Globals.SCORE_NOTIFIER_TIME, leaving = shown / 3;
        // What is still to be read of the last one would lie under this.
        Clear();
        last = words;
        words.Opacity = 0;
        words.FadeTo(1, 0.25);
        words.MoveBy(new(0, -rise), shown).Ease(Ease.OutCubic).Then(() =>
        {
            finishCallback?.Invoke();
            words.Destroy();
        });
        After(shown - leaving, () => { if (words == last) words.FadeTo(0, leaving); });
    }
}

/// <summary>Darkens the table behind a scoring line.</summary>
public sealed class M3Mask : Component
{
    const float depth = 0.8f;

    public static M3Mask? instance => World.Published<M3Mask>();

    public required Darkness Darkness { get; init; }

    protected override void Awake() => Publish();

    public void MaskOn() => Darkness.Show(depth, M3Globals.MASK_FADE_TIME);
    public void MaskOff() => Darkness.Hide(M3Globals.MASK_FADE_TIME);
}
