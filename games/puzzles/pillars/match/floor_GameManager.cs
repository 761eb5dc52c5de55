namespace Where_is_the_floor;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Light, fog and weight of this world; hears how a level ended.</summary>
public sealed class floor_GameManager(Space space, Physics3D physics, LevelFrame frame, LevelCourse course) : Component
{
    public static floor_GameManager? instance => World.Published<floor_GameManager>();

    public SKColor AmbientColor { get; init; } = Night.Ambient;
    public float Gravity { get; init; } = -25;
    public float fogDensity { get; init; } = 0.03f;

    public string LevelCompleteSfx { get; init; } = "match-won";
    public string LevelFailedSfx { get; init; } = "match-lost";

    protected override void Awake()
    {
        Publish();
        (space.Sky, space.Fog, space.FogDensity) = (AmbientColor, Night.Colour, fogDensity);
        physics.Gravity = new(0, Gravity, 0);
    }

    // What is heard belongs to the outcome, not to the panel a second later.
    public void OnLevelComplete()
    {
        PlayLevelCompleteSfx();
        var end = course.IsLast ? LevelEnd.AllWon(course.GoOn) : new(true, "Level Complete!", "Tap To Continue", course.GoOn);
        course.Won(end with { Shown = static () => floor_CameraController.instance?.StepAside() });
    }

    public void OnLevelFailed()
    {
        PlayLevelFailedSfx();
        course.Lost(new(false, "Level Failed!", "Retry", course.GoOn) { Shown = static () => { } });
    }

    public void PlayLevelCompleteSfx() => AudioManager.instance?.PlayAudioClip(LevelCompleteSfx, 1);
    public void PlayLevelFailedSfx() => AudioManager.instance?.PlayAudioClip(LevelFailedSfx, 1);

    // ---- given

    public Node RightConfetti => frame.RightConfetti;
    public Node LeftConfetti => frame.LeftConfetti;
    public string ConfettiSfx => Confetti.Sound;
    public void PlayConfettiEffectOnLevelComplete() => frame.Celebrate();
}
