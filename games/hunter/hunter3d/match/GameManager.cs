namespace Hunter;

using System.Numerics;
using Zolo.Engine;
using ZoloKit.Analytics;
using static ZoloKit.Analytics.AnalyticsEventsExtras.GameModes;

/// <summary>Lets the hunt go on, keeps the diamonds, and tells everybody who fell and how a level ended.</summary>
public sealed class GameManager : Component
{
    public const string diamondCountKey = "diamondCount", tutorialKey = "isTutorialDone";

    const float finest = 1 / 60f;

    public static GameManager? gameManager => World.Published<GameManager>();

    /// <summary>Until the tutorial has been cleared once.</summary>
    public static bool isTutorialRunning => Preferences.GetInt(tutorialKey, 0) == 0;

    public required Hunt Hunt { get; init; }
    public required LevelManager levelManager { get; init; }
    public required Diamonds Diamonds { get; init; }

    public PlayerController player => Hunt.Player;

    public int diamondCount
    {
        get => Preferences.GetInt(diamondCountKey, 0);
        private set => Preferences.SetInt(diamondCountKey, value);
    }

    /// <summary>Earned in the level that was just cleared.</summary>
    public int collectedDiamondCount { get; private set; }
    public bool isPlayerDead { get; private set; }

    public event Action? enemyDeath, playerDeath, levelClear;

    protected override void Awake()
    {
        Publish();
        if (!Preferences.Has(diamondCountKey)) diamondCount = 0;
        if (!Preferences.Has(tutorialKey)) Preferences.SetInt(tutorialKey, 0);
        Hunt.enemyDeath += OnEnemyDeath;
        Hunt.playerDeath += OnPlayerDeath;
        Hunt.levelClear += OnLevelClear;
        Hunt.DiamondsSpilled += SpawnDiamond;
    }

    protected override void Start() => LoadLevel();

    /// <summary>However long a frame takes, nobody jumps over a corner.</summary>
    protected override void Update()
    {
        int parts = Math.Max(1, (int)MathF.Ceiling(World.Delta / finest - 0.01f));
        for (int i = 0; i < parts && World.Delta > 0; i++) Hunt.Step(World.Delta / parts);
    }

    // ---- the course of a level

    /// <summary>Builds the level that is next; play begins with <see cref="PlayGame"/>.</summary>
    public void LoadLevel()
    {
        isPlayerDead = false;
        collectedDiamondCount = 0;
        Diamonds.Clear();
        Hunt.isTutorialRunning = isTutorialRunning;
        if (isTutorialRunning) levelManager.PlayTutorial();
        else levelManager.LoadNextLevel();
    }

    public void PlayGame() => levelManager.PlayLevel();

    void OnEnemyDeath()
    {
        PlayEnemyDeathSfx();
        enemyDeath?.Invoke();
    }

    void OnLevelClear(int earned)
    {
        diamondCount += earned;
        collectedDiamondCount = earned;
        levelClear?.Invoke();
        if (!isTutorialRunning) return;
        Preferences.SetInt(tutorialKey, 1);
        levelManager.EndTutorial();
    }

    void OnPlayerDeath()
    {
        Play(HunterSounds.Lost);
        isPlayerDead = true;
        playerDeath?.Invoke();
    }

    /// <summary>The diamonds of the level count a second time.</summary>
    public void OnRewardAdWatched() => diamondCount += collectedDiamondCount;

    public static void MatchStart(int level) => SystemAnalyticsHandler.OnGameStarted(GMODE_1P, level);
    public static void MatchLost(int level) => SystemAnalyticsHandler.OnGameComplete(-1, GMODE_1P, level);

    // ---- diamonds and sounds

    public void SpawnDiamond(Vector3 pos, int amount, bool isPlayerDead) => Run(SpawnDiamondWithDelay(pos, amount, isPlayerDead));

    /// <summary>A guard's fly to the hunter at once; the hunter's own fall where he fell.</summary>
    IEnumerator<Wait> SpawnDiamondWithDelay(Vector3 pos, int amount, bool isPlayerDead)
    {
        for (int i = 0; i < amount; i++)
        {
            Diamonds.Add(pos with { Y = isPlayerDead ? 0 : 1 }, isPlayerDead);
            if (isPlayerDead) yield return Wait.Seconds(0.005);
        }
        if (isPlayerDead) yield break;
        yield return Wait.Seconds(0.5);
        OnDiamondCollect();
    }

    public void OnDiamondCollect() => Play(HunterSounds.Diamond);
    public void PlayEnemyDeathSfx() => Play(HunterSounds.GuardFalls);
    public void PlayButtonSfx() => Play(HunterSounds.Play);

    static void Play(string clip) => AudioManager.instance?.PlayAudioClip(clip, 1);

    // ---- given

    public static void MatchComplete(int level) => SystemAnalyticsHandler.OnGameComplete(1, GMODE_1P, level);

    /// <summary>What buttons sound like; ours do so by themselves.</summary>
    public void ButtonSfx() => Play("button");
}
