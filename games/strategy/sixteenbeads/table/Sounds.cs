namespace SixteenBeads;

using Zolo.Engine;

/// <summary>Each capture in a row sounds higher than the one before.</summary>
static class Sounds
{
    public static void Select() => AudioManager.instance?.PlayAudioClip("tick", 0.7f);
    public static void Step() => AudioManager.instance?.PlayAudioClip("wood", 0.8f);

    /// <param name="link">the first, second... capture in a turn</param>
    public static void Kill(int link)
    {
        AudioManager.instance?.PlayLink("chip", 1, link);
        if (link != 2) VibrationSystem.instance?.Vibrate(link == 1 ? VibrationSystem.DurationType.MINIMAL : VibrationSystem.DurationType.MEDIUM);
    }
}
