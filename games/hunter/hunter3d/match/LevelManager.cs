/*
 * Loads the tutorial or the next course level into the hunt and passes wins and losses on to the
 * course. LoadNextLevel and PlayTutorial both go through Load, which clears the old level and
 * hands OnLevelLoadEnd to BuildLevel; that callback stores the measures and raises OnLevelLoaded.
 * PlayLevel has to come after it, since it works on the guards of the built level. The level index
 * is kept in the hunt, where the guards' strength is reckoned from it.
 */
namespace Hunter;

using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Has the level built that comes next. The tutorial stands before the course.</summary>
public sealed class LevelManager(Hunt hunt, LevelCourse course, GridData tutorialData, IReadOnlyList<GridData> allGridData) : Component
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

    /// <summary>All gardens are won with this one.</summary>
    public bool IsLast => course.IsLast;

    public event Action? OnLevelLoaded;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        GameManager.gameManager!.levelClear += OnLevelClear;
        GameManager.gameManager.playerDeath += OnPlayerDeath;
    }

    public void LoadNextLevel() => Load(allGridData[lastLevelNumber = course.Begin()]);

    public void PlayTutorial()
    {
        // Has to come first: MatchStarted reports lastLevelNumber, which is taken from the course
        // here.
        CheckCurrentLevelNumber();
        MatchStarted();
        Load(tutorialData);
    }

    void Load(GridData level)
    {
        EndTutorial();
        // Delayed steps begun in the old level would otherwise go on in the new one.
        hunt.StopSteps();
        levelController.ResetLevel();
        isLevelLoaded = false;
        levelController.BuildLevel(level, OnLevelLoadEnd);
    }

    void OnLevelLoadEnd(int w, int h, float c, int maxCount)
    {
        (currentLevelWidth, currentLevelHeight, currentCellSize, currentMaxEnemyCount) = (w, h, c, maxCount);
        // Measures and flag are set before the event, so its listeners already read the new level.
        isLevelLoaded = true;
        OnLevelLoaded?.Invoke();
    }

    /// <summary>
    /// Counted from one: index 0 is reported as 1.
    /// </summary>
    public void MatchStarted() => GameManager.MatchStart(lastLevelNumber + 1);

    /// <summary>Play begins on the level that stands ready.</summary>
    public void PlayLevel()
    {
        // A guide left from an earlier start goes first. The tutorial level needs at least two
        // guards, or the indexing below throws.
        EndTutorial();
        if (GameManager.isTutorialRunning)
            tutorial = Node.Attach(new Tutorial { enemy1 = levelController.enemyList[1], enemy2 = levelController.enemyList[0] });
        levelController.LoadPlayerAndEnemy();
    }

    public void EndTutorial()
    {
        tutorial?.Destroy();
        tutorial = null;
    }

    void OnLevelClear()
    {
        // Clearing the tutorial is no win in the course.
        if (!GameManager.isTutorialRunning) course.Won();
    }

    void OnPlayerDeath()
    {
        if (GameManager.isTutorialRunning) GameManager.MatchLost(lastLevelNumber);
        else course.Lost();
    }

    /// <summary>The next level is the first one again; diamonds and tutorial stay as they are.</summary>
    public void ResteGameData() => course.Next = lastLevelNumber = 0;

    /// <summary>
    /// Works from right to left: the course's next index goes into lastLevelNumber, then back to
    /// the course.
    /// </summary>
    public void CheckCurrentLevelNumber() => course.Next = lastLevelNumber = course.Next;
}
