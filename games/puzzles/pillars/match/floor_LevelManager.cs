namespace Where_is_the_floor;

using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>Has the level built that comes next.</summary>
public sealed class floor_LevelManager(LevelCourse course) : Component
{
    public const string levelIndexKey = "level";

    public static floor_LevelManager? instance => World.Published<floor_LevelManager>();

    public IReadOnlyList<floor_LevelDataHolder> Levels { get; init; } = [];

    /// <summary>Once a level is won, this is the next one.</summary>
    public int CurrentLevelIndex => course.Next;

    /// <summary>He still has to be shown how the ball rolls.</summary>
    public bool IsNewcomer => course.IsNewcomer;

    protected override void Awake() => Publish();
    protected override void Start() => floor_GridManager.instance?.GenerateLevel(Levels[course.Begin()]);
}
