namespace SixteenBeads;

/// <summary>Each capture in a row sounds higher than the one before; those of the upper player sound an octave lower.</summary>
static class Sounds
{
    public static void Select() => AudioManager.instance?.PlayAudioClip("tick", 0.7f);
    public static void Step() => AudioManager.instance?.PlayAudioClip("wood", 0.8f);

    /// <param name="seat">who captures</param>
    /// <param name="link">the first, second... capture in a turn</param>
    public static void Kill(int seat, int link)
    {
        AudioManager.instance?.PlayAudioClip("chip", 1, Zolo.Engine.Sounds.Step(Math.Min(link, 10) - 5 * seat));
        if (link != 2) VibrationSystem.instance?.Vibrate(link == 1 ? VibrationSystem.DurationType.MINIMAL : VibrationSystem.DurationType.MEDIUM);
    }
}
