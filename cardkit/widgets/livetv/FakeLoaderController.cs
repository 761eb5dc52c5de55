namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;

/// <summary>
/// Fills a bar in uneven steps, as if the match came from afar. Sound and vibration are silent until it goes, however it
/// goes: full, or with its scene.
/// </summary>
public sealed class FakeLoaderController : Component
{
    bool isSilent;

    /// <summary>What hides the table.</summary>
    public required Node LoadingBG { get; init; }
    public required ProgressBar LoadingSlider { get; init; }
    public Action? OnLoadComplete { get; private set; }
    public bool SoundOn { get; private set; }
    public bool VibratiOn { get; private set; }

    /// <summary>How far it is; the bar glides after it.</summary>
    public float Loaded { get; private set; }

    /// <param name="soundOn">whether sounds are heard again afterwards</param>
    public void Init(bool soundOn, bool vibrationOn, Action? callback)
    {
        (SoundOn, VibratiOn, OnLoadComplete) = (soundOn, vibrationOn, callback);
        isSilent = true;
        Mixer.Muted = VibrationSystem.Muted = true;
        FakeLoad();
    }

    public void FakeLoad()
    {
        double delay = 1 + 1.5 * World.Random.NextDouble();
        Loaded = Math.Min(1, Loaded + 0.2f + 0.15f * World.Random.NextSingle());
        LoadingSlider.Tween(() => LoadingSlider.Value, value => LoadingSlider.Value = value, Loaded, 0.3);
        if (Loaded < 1) After(delay, FakeLoad);
        else LoadingBG.FadeTo(0, 0.35).Then(Finish);
    }

    void Finish()
    {
        Node.Active = false;
        Unmute();
        OnLoadComplete?.Invoke();
    }

    void Unmute()
    {
        if (!isSilent) return;
        isSilent = false;
        (Mixer.Muted, VibrationSystem.Muted) = (!SoundOn, !VibratiOn);
    }

    protected override void OnDestroy() => Unmute();
}
