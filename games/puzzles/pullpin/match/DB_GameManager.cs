/*
 * Turns the end of a level into what the player sees and hears. OnLevelComplete and OnLevelFailed
 * lock the pins, note the result and hand a LevelEnd with texts, follow-up and sound to the
 * course. The ball and explosion sounds pass through gates that close when a sound plays and open
 * again after an interval. Other components reach all this through instance, published in Awake.
 */
namespace DropBalls;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;

public enum GameResult { Win, Lose }

/// <summary>Hears how a level ended, and plays the sounds.</summary>
public sealed class DB_GameManager(LevelFrame frame, LevelCourse course) : Component
{
    public static DB_GameManager? instance => World.Published<DB_GameManager>();

    public SKColor AmbientColor { get; init; } = new(0xCF, 0xC4, 0xF4);

    /// <summary>The shortest times between two ball sounds and between two explosions.</summary>
    public float HepticAndSoundInterval { get; init; } = 0.2f;
    public float BombExplosionSoundInterval { get; init; } = 0.3f;
    public bool ShouldPlayBombExplosionSfx { get; private set; } = true;
    /// <summary>
    /// One gate for both ball sounds, so a potted ball can silence a coloured one that follows
    /// within the interval.
    /// </summary>
    public bool ShouldPlayHepticOrSound { get; private set; } = true;

    public string BallColoringAudioClip { get; init; } = PullPinSounds.BallColoured;
    public string BallPottingAudioClip { get; init; } = PullPinSounds.BallPotted;
    public string PinPullingSfx { get; init; } = PullPinSounds.PinPulled;
    public string LevelCompleteSfx { get; init; } = "match-won";
    public string BombExplosionSfx { get; init; } = "boom";
    public string LevelFailedSfx { get; init; } = "match-lost";

    public Eye MainCamera { get; private set; } = null!;
    /// <summary>
    /// The level manager asks this before unlocking the pins, as a level may be over before its
    /// last ball is in.
    /// </summary>
    public bool isMatchCompleted => course.IsOver;

    /// <summary>How the level ended; the first outcome counts.</summary>
    public GameResult? Result { get; private set; }

    protected override void Awake() => Publish();

    protected override void Start()
    {
        Playfield.instance!.Space.Sky = AmbientColor;
        MainCamera = Playfield.instance.Space.Eye;
    }

    // ---- the course of a level

    public void OnLevelComplete()
    {
        VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MEDIUM_SHORT);
        DB_PinPuller.instance?.LockTouch();
        // Only an empty result is filled: a win reported after a loss leaves Lose standing.
        Result ??= GameResult.Win;
        var end = course.IsLast
            ? LevelEnd.AllWon(course.GoOn)
            : new(true, "Level Complete!", "Tap to Continue", course.GoOn) { Message = "A new level is open!" };
        // The sound is added here for both kinds of win, and handed over as Shown instead of being
        // played at once.
        course.Won(end with { Shown = PlayLevelCompleteSfx });
    }

    /// <param name="why">what went wrong, for who learns the game by losing</param>
    public void OnLevelFailed(string why = "")
    {
        DB_PinPuller.instance?.LockTouch();
        Result ??= GameResult.Lose;
        // The follow-up is the same GoOn as after a win; only the texts, the sound and the flag
        // differ.
        course.Lost(new(false, "Level Failed!", "Retry", course.GoOn) { Message = why, Shown = PlayLevelFailedSfx });
    }

    // ---- sounds

    public void PlayOnBallColorSfx() => PlayBallSound(BallColoringAudioClip);
    /// <summary>
    /// Also called for each ball that is poured in while a level is built, which the gate thins
    /// out.
    /// </summary>
    public void PlayOnBallPottedSfx() => PlayBallSound(BallPottingAudioClip);

    /// <summary>
    /// A sound that comes too early is dropped, not queued. At 0.2 seconds, a heap arriving with
    /// every physics step gives about five sounds a second at most.
    /// </summary>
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
        // The camera shake lies behind the same gate, so bombs that go off within 0.3 seconds of
        // each other share one sound and one shake.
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

    /// <summary>
    /// Without an AudioManager the call does nothing, yet the gates above still close and reopen.
    /// </summary>
    static void Play(string clip) => AudioManager.instance?.PlayAudioClip(clip, 1);

    // ---- given

    public Node RightConfetti => frame.RightConfetti;
    public Node LeftConfetti => frame.LeftConfetti;
    public string ConfettiSfx => Confetti.Sound;
    public void PlayConfettiEffectOnLevelComplete() => frame.Celebrate();
}
