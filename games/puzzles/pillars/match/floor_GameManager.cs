namespace Where_is_the_floor;

using SkiaSharp;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Light, fog and weight of this world; tells everybody how a level ended.</summary>
public sealed class floor_GameManager(Space space, Physics3D physics, LevelFrame frame) : Component
{
    public static floor_GameManager? instance => World.Published<floor_GameManager>();

    public SKColor AmbientColor { get; init; } = Night.Ambient;
    public float Gravity { get; init; } = -25;
    public float fogDensity { get; init; } = 0.03f;

    public Node RightConfetti => frame.RightConfetti;
    public Node LeftConfetti => frame.LeftConfetti;
    public string LevelCompleteSfx { get; init; } = "match-won";
    public string LevelFailedSfx { get; init; } = "match-lost";

    protected override void Awake()
    {
        Publish();
        (space.Sky, space.Fog, space.FogDensity) = (AmbientColor, Night.Colour, fogDensity);
        physics.Gravity = new(0, Gravity, 0);
    }

    public void OnLevelStart() => floor_UIManager.instance?.OnLevelStart();

    public void OnLevelComplete()
    {
        floor_LevelManager.instance?.OnLevelComplete();
        floor_UIManager.instance?.OnLevelComplete();
        PlayLevelCompleteSfx();
        PlayConfettiEffectOnLevelComplete();
    }

    public void OnLevelFailed()
    {
        floor_UIManager.instance?.OnLevelFailed();
        PlayLevelFailedSfx();
        floor_Analytics.MatchFailed(floor_LevelManager.instance?.CurrentLevelIndex ?? 0);
    }

    public void PlayConfettiEffectOnLevelComplete() => frame.Celebrate();
    public void PlayLevelCompleteSfx() => AudioManager.instance?.PlayAudioClip(LevelCompleteSfx, 1);
    public void PlayLevelFailedSfx() => AudioManager.instance?.PlayAudioClip(LevelFailedSfx, 1);

    // ---- given

    public string ConfettiSfx => Confetti.Sound;
}
