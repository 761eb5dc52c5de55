namespace KeyboardVehicles;

using Zolo.Engine;

/// <summary>A sound that goes on for as long as it is switched on.</summary>
public sealed class EngineSound(string clip) : Component
{
    Voice? voice;

    public float Pitch
    {
        get;
        set
        {
            field = value;
            if (voice is not null) voice.Pitch = value;
        }
    } = 1;

    protected override void OnEnable()
    {
        voice = Mixer.Play(clip, 1, loop: true);
        voice.Pitch = Pitch;
    }

    protected override void OnDisable()
    {
        voice?.Stop();
        voice = null;
    }
}
