namespace ZOLOTV;

using Zolo.Engine;
using Zolo.Look;
using ZoloKit.GameManagementSystem;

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

/// <summary>Hides the table while the match seems to arrive: the game's icon, its name and the bar.</summary>
public sealed class LiveCurtain : Node
{
    public LiveCurtain(Game? game, string name) : base("Live loader")
    {
        this.Fill();
        var wall = Add(new Node("Curtain").Fill());
        wall.Add(new RoomWall().Fill());
        var page = wall.Add(new Node("Page").Sized(560, 520)).Anchored(0.5f, 0.5f);
        if (game?.Icon is { } icon) page.Add(new Image(icon)).Sized(220, 220).At(280, 130);
        page.Add(Texts.Title(name, 44)).At(280, 292);
        page.Add(Texts.Body("Joining the live match")).At(280, 346);
        var bar = page.Add(new ProgressBar(420)).At(280, 410);
        Attach(new FakeLoaderController { LoadingBG = wall, LoadingSlider = bar });
    }
}
