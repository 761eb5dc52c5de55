namespace Where_is_the_floor;

using Zolo.Engine;

/// <summary>Knows which level is played, and which comes next.</summary>
public sealed class floor_LevelManager : Component
{
    public static floor_LevelManager? instance => World.Published<floor_LevelManager>();

    public IReadOnlyList<floor_LevelDataHolder> Levels { get; init; } = [];
    public string levelIndexKey { get; init; } = "level";
    public int CurrentLevelIndex { get; private set; } = -1;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        if (Preferences.Has(levelIndexKey)) CurrentLevelIndex = Preferences.GetInt(levelIndexKey, 0);
        else Store(0);
        if (CurrentLevelIndex < 0 || CurrentLevelIndex >= Levels.Count) CurrentLevelIndex = 0;
        floor_Analytics.MatchStart(CurrentLevelIndex);
        floor_GameManager.instance?.OnLevelStart();
        floor_GridManager.instance?.GenerateLevel(Levels[CurrentLevelIndex]);
    }

    /// <summary>The next level follows, after the last the first. The hub is told the new index: the number that the won level had on the screen.</summary>
    public void OnLevelComplete()
    {
        Store((CurrentLevelIndex + 1) % Levels.Count);
        floor_Analytics.MatchComplete(CurrentLevelIndex);
    }

    void Store(int index)
    {
        CurrentLevelIndex = index;
        Preferences.SetInt(levelIndexKey, index);
    }
}
