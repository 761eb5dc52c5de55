namespace Duzuvaro2D;

using Zolo.Engine;
using HubAudio = global::AudioManager;

/// <summary>The sounds of the game.</summary>
public sealed class AudioManager : Component
{
    const string music = "hunter2d-night";

    public static AudioManager? instance => World.Published<AudioManager>();

    public CustomAudioClip gameOverClip { get; } = new("match-lost");
    public CustomAudioClip levelCompleteClip { get; } = new("match-won");
    public CustomAudioClip slashAudioClip { get; } = new("hunter2d-slash");
    public CustomAudioClip reloadAudioClip { get; } = new("hunter2d-reload", 0.8f);
    public CustomAudioClip shotgunAudioClip { get; } = new("hunter2d-shot");
    public CustomAudioClip clickAudioClip { get; } = new("button");

    Voice? coinAudioSrc;

    static AudioManager()
    {
        // Air, then steel that rings on.
        Sounds.Add("hunter2d-slash", static s =>
        {
            s.Peak = 0.42f;
            s.Noise(0, 1400, 7200, 0.11, 1);
            s.Noise(0.05, 5200, 2400, 0.12, 0.5);
            s.Bell(0.03, s.Vary(2200, 2500), 0.35, 0.35);
            s.Sine(0.05, 210, 80, 0.1, 0.7);
        });
        Sounds.Add("hunter2d-reload", static s =>
        {
            s.Peak = 0.26f;
            s.Noise(0, 1900, 1500, 0.03, 0.9);
            s.Struck(0.015, 0.7, 0.6, 0.7);
            s.Noise(0.1, 2600, 2900, 0.025, 1);
            s.Struck(0.11, 1, 0.9, 0.8);
        });
        Sounds.Add("hunter2d-shot", static s =>
        {
            s.Peak = 0.4f;
            s.Room = 0.14f;
            s.Noise(0, 3800, 420, 0.16, 1);
            s.Sine(0, 190, 62, 0.16, 0.9);
            s.Struck(0.01, 0.5, 1, 0.6);
        });
        // Tiptoes: a plucked bass, and a marimba that answers it now and then.
        const double beat = 0.42;
        string[] bass = ["0..0.3..", "0..0.2..", "1..1.3..", "0.2.3.2."], answer = ["......5.", "....6.5.", "......7.", "5.......", ];
        double[] scale = [73.42, 82.41, 92.5, 110, 123.47, 293.66, 329.63, 369.99];
        Sounds.AddLoop(music, 16 * 4 * beat, s =>
        {
            s.Peak = 0.25f;
            for (int bar = 0; bar < 16; bar++)
                for (int step = 0; step < 8; step++)
                {
                    double at = (bar * 8 + step) * beat / 2;
                    if (bass[bar % 4][step] is var low and not '.') s.Marimba(at, scale[low - '0'] * 2, 0.7, s.Vary(0.7f, 0.9f));
                    if (bar % 8 >= 2 && answer[(bar + bar / 8) % 4][step] is var high and not '.') s.Marimba(at, scale[high - '0'], 0.9, 0.6);
                    if (step % 4 == 2) s.Noise(at, 6200, 6600, 0.03, 0.12);
                }
        });
    }

    protected override void Awake() => Publish();

    protected override void Start()
    {
        CheckToPlayMusic();
        GlobalSettings.instance.OnGlobalSettingsDataUpdate += OnSettings;
    }

    protected override void OnDestroy() => GlobalSettings.instance.OnGlobalSettingsDataUpdate -= OnSettings;

    void OnSettings(GlobalSettingsData _) => CheckToPlayMusic();

    /// <summary>The music follows the player's switch.</summary>
    public void CheckToPlayMusic() => Mixer.PlayMusic(MusicOn ? music : null);

    static bool MusicOn => GlobalSettings.instance.globalSettingsDataObject.MusicOn;

    public void PlayClickAudio() => HubAudio.instance?.PlayAudioClip(clickAudioClip);
    public void PlaySlashAudio() => HubAudio.instance?.PlayAudioClip(slashAudioClip);
    public void PlayShotgunAudio() => HubAudio.instance?.PlayAudioClip(shotgunAudioClip);
    public void PlayReloadAudio() => HubAudio.instance?.PlayAudioClip(reloadAudioClip);

    /// <summary>A burst of coins sounds like one.</summary>
    public void PlayCoinAudio()
    {
        if (coinAudioSrc is not { IsPlaying: true }) PlaySource("coin");
    }

    public void PlaySource(string source)
    {
        if (MusicOn) coinAudioSrc = Mixer.PlayOnce(source);
    }

    public void PlayOnLevelEndAudio(bool isDead) => HubAudio.instance?.PlayAudioClip(isDead ? gameOverClip : levelCompleteClip);

    // ---- given

    public void PlayWarningAudio() { }
}
