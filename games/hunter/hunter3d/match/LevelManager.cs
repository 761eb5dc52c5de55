namespace Hunter;

using Zolo.Engine;

/// <summary>Knows which level comes next, and has it built.</summary>
public sealed class LevelManager(Hunt hunt, GridData tutorialData, IReadOnlyList<GridData> allGridData) : Component
{
    public const string lastLevelNumberKey = "lastLevelNumberKey";

    Tutorial? tutorial;

    public static LevelManager? levelManager => World.Published<LevelManager>();

    public LevelController levelController => hunt.Level;
    public IReadOnlyList<GridData> allGridData { get; } = allGridData;

    public int currentLevelWidth { get; private set; }
    public int currentLevelHeight { get; private set; }
    public float currentCellSize { get; private set; } = 1;
    public int currentMaxEnemyCount { get; private set; }
    public bool isLevelLoaded { get; private set; }

    /// <summary>The index of the level that is played.</summary>
    public int lastLevelNumber
    {
        get => hunt.lastLevelNumber;
        private set => hunt.lastLevelNumber = value;
    }

    public event Action? OnLevelLoaded;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        GameManager.gameManager!.levelClear += OnLevelClear;
        CheckCurrentLevelNumber();
    }

    public void CheckCurrentLevelNumber()
    {
        if (!Preferences.Has(lastLevelNumberKey)) Preferences.SetInt(lastLevelNumberKey, 0);
        lastLevelNumber = Math.Max(0, Preferences.GetInt(lastLevelNumberKey, 0));
    }

    /// <summary>After the last level the first one follows.</summary>
    public void LoadNextLevel()
    {
        CheckCurrentLevelNumber();
        if (lastLevelNumber >= allGridData.Count) ResteGameData();
        Load(allGridData[lastLevelNumber]);
    }

    public void PlayTutorial() => Load(tutorialData);

    void Load(GridData level)
    {
        EndTutorial();
        hunt.StopSteps();
        levelController.ResetLevel();
        isLevelLoaded = false;
        levelController.BuildLevel(level, OnLevelLoadEnd);
    }

    void OnLevelLoadEnd(int w, int h, float c, int maxCount)
    {
        (currentLevelWidth, currentLevelHeight, currentCellSize, currentMaxEnemyCount) = (w, h, c, maxCount);
        isLevelLoaded = true;
        OnLevelLoaded?.Invoke();
    }

    public void MatchStarted() => GameManager.MatchStart(lastLevelNumber + 1);

    /// <summary>Play begins on the level that stands ready.</summary>
    public void PlayLevel()
    {
        EndTutorial();
        if (GameManager.isTutorialRunning) tutorial = Node.Attach(new Tutorial { enemy1 = levelController.enemyList[1], enemy2 = levelController.enemyList[0] });
        levelController.LoadPlayerAndEnemy();
    }

    public void EndTutorial()
    {
        tutorial?.Destroy();
        tutorial = null;
    }

    void OnLevelClear()
    {
        if (GameManager.isTutorialRunning) return;
        lastLevelNumber++;
        GameManager.MatchComplete(lastLevelNumber);
        Preferences.SetInt(lastLevelNumberKey, lastLevelNumber);
    }

    /// <summary>The next level is the first one again; diamonds and tutorial stay as they are.</summary>
    public void ResteGameData()
    {
        lastLevelNumber = 0;
        Preferences.SetInt(lastLevelNumberKey, 0);
    }
}
