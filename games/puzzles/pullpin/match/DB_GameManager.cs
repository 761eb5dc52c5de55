namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

public enum GameResult { Win, Lose }

/// <summary>Takes the outcome of a level, the first one only, and tells everybody whom it concerns. Plays the sounds.</summary>
public sealed class DB_GameManager(LevelFrame frame) : Component
{
    /// <summary>Outlives the scene: after a loss the same level starts again.</summary>
    sealed class Memory { public bool IsRetry; }

    public static DB_GameManager? instance => World.Published<DB_GameManager>();

    public static bool isRetry { get => World.Own<Memory>().IsRetry; set => World.Own<Memory>().IsRetry = value; }

    public SKColor AmbientColor { get; init; } = new(0xCF, 0xC4, 0xF4);
    public Node RightConfetti => frame.RightConfetti;
    public Node LeftConfetti => frame.LeftConfetti;

    /// <summary>The shortest times between two ball sounds and between two explosions.</summary>
    public float HepticAndSoundInterval { get; init; } = 0.2f;
    public float BombExplosionSoundInterval { get; init; } = 0.3f;
    public bool ShouldPlayBombExplosionSfx { get; private set; } = true;
    public bool ShouldPlayHepticOrSound { get; private set; } = true;

    public string BallColoringAudioClip { get; init; } = PullPinSounds.BallColoured;
    public string BallPottingAudioClip { get; init; } = PullPinSounds.BallPotted;
    public string PinPullingSfx { get; init; } = PullPinSounds.PinPulled;
    public string LevelCompleteSfx { get; init; } = "match-won";
    public string BombExplosionSfx { get; init; } = "boom";
    public string LevelFailedSfx { get; init; } = "match-lost";

    public Eye MainCamera { get; private set; } = null!;
    public bool isMatchCompleted { get; private set; }

    static int Level => DB_LevelManager.instance!.CurrentLevelIndex;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        Playfield.instance!.Space.Sky = AmbientColor;
        MainCamera = Playfield.instance.Space.Eye;
    }

    // ---- the course of a level

    public void OnLevelStart()
    {
        if (isRetry) { isRetry = false; MatchRestart(Level); }
        else MatchStart(Level);
        DB_UIManager.instance?.OnLevelStart();
    }

    public void OnLevelComplete()
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        if (isMatchCompleted) return;
        isMatchCompleted = true;
        MatchComplete(Level);
        DB_LevelManager.instance!.OnLevelComplete();
        DB_UIManager.instance?.OnLevelComplete();
        PlayConfettiEffectOnLevelComplete();
    }

    public void OnLevelFailed()
    {
        if (isMatchCompleted) return;
        isMatchCompleted = isRetry = true;
        MatchFailed(Level);
        DB_UIManager.instance?.OnLevelFailed();
    }

    static void MatchStart(int level) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, level);
    static void MatchRestart(int level) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, level);
    static void MatchComplete(int level) => SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, level);
    static void MatchFailed(int level) => SystemAnalyticsHandler.OnGameComplete(-1, GMODE_1P, level);

    public void PlayConfettiEffectOnLevelComplete() => frame.Celebrate();

    // ---- sounds

    public void PlayOnBallColorSfx() => PlayBallSound(BallColoringAudioClip);
    public void PlayOnBallPottedSfx() => PlayBallSound(BallPottingAudioClip);

    void PlayBallSound(string clip)
    {
        if (!ShouldPlayHepticOrSound) return;
        ShouldPlayHepticOrSound = false;
        Play(clip);
        After(HepticAndSoundInterval, HepticOrSoundCountdown);
    }

    void HepticOrSoundCountdown() => ShouldPlayHepticOrSound = true;

    public void PlayBombExplosionSfx()
    {
        if (!ShouldPlayBombExplosionSfx) return;
        ShouldPlayBombExplosionSfx = false;
        Play(BombExplosionSfx);
        DB_CameraFitter.instance?.ShakeCamera();
        After(BombExplosionSoundInterval, BombExplosionSoundCountdown);
    }

    void BombExplosionSoundCountdown() => ShouldPlayBombExplosionSfx = true;

    public void PlayPinPullingSfx() => Play(PinPullingSfx);
    public void PlayLevelCompleteSfx() => Play(LevelCompleteSfx);
    public void PlayLevelFailedSfx() => Play(LevelFailedSfx);

    static void Play(string clip) => AudioManager.instance?.PlayAudioClip(clip, 1);

    // ---- given

    public string ConfettiSfx => Confetti.Sound;
}
