namespace BeadSort;

using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>Keeps the pools of beads, plays the sounds, and tells everybody what happens to a level.</summary>
public sealed class GameManager(SpaceView view, Physics3D physics, BeadCreator creator) : Component
{
    const double shortest = 0.03;

    double clicked;

    public static GameManager? instance => World.Published<GameManager>();

    public required LevelManager levelManager { get; init; }
    public required UiManager uiManager { get; init; }
    public SpaceView View => view;
    public Physics3D Physics => physics;

    /// <summary>The level as it stood when the last one was ready.</summary>
    public int currentLevelNumbr { get; private set; }

    /// <summary>How many beads the level has taken from its pool.</summary>
    public int count { get; set; }

    public event Action<BeadType>? onBeadSelectionChange;
    public event Action? onLevelLoaded, onLevelComplete;

    protected override void Awake()
    {
        Publish();
        creator.SpawnBeads();
        foreach (var bead in creator.Pools.SelectMany(static pool => pool)) bead.Clicked = Click;
    }

    protected override void Start() => LoadLevel();

    public void LoadLevel() => levelManager.LoadLevel();

    public void OnLevelLoaded(int levelNumber)
    {
        currentLevelNumbr = levelNumber;
        onLevelLoaded?.Invoke();
    }

    public void OnLevelComplete()
    {
        count = 0;
        onLevelComplete?.Invoke();
    }

    public void OnBeadSelectionChange(BeadType bType) => onBeadSelectionChange?.Invoke(bType);

    public Bead? GetBeadToUse(BeadShape shape)
    {
        var pool = creator.Pools[(int)shape];
        if (count < pool.Count - 1) return pool[count++];
        Log.Error("Pool Overflow");
        return null;
    }

    // ---- sounds

    public void PlayBeadSuckedClip() => Play(BeadSortSounds.Sucked, 0.3f, 0.9f + MyGameManager.Instance!.Carried.Count % 12 * 0.04f);
    public void PlayBeadDropClip() => Play(BeadSortSounds.Dropped, 0.2f);
    public void PlayLevelClearClip() => Play("match-won", 1);

    /// <summary>Beads that meet: the harder the louder, and never so many that they become noise.</summary>
    void Click(float speed)
    {
        if (speed < 6 || World.Now - clicked < shortest) return;
        clicked = World.Now;
        Play(BeadSortSounds.Click, MathF.Min(0.3f, speed * 0.008f), 0.85f + World.Frame % 7 * 0.06f);
    }

    static void Play(string clip, float volume, float pitch = 1) => AudioManager.instance?.PlayAudioClip(clip, volume, pitch);

    // ---- given

    public static void MatchStart(int level) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, level);
    public static void MatchComplete(int level) => SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, level);
}
