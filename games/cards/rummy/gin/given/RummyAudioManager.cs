namespace Rummy;

using Zolo.Engine;

/// <summary>Room for sounds of gin and knock; the table is content with the house's own.</summary>
public sealed class RummyAudioManager : Component
{
    public CustomAudioClip? ginClip { get; init; }
    public CustomAudioClip? knockClip { get; init; }

    public void GinPlay() { }
    public void KnockPlay() { }
}
