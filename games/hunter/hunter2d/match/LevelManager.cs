namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Builds each level: the saved one again, or a new one that was complete before anything of it stood here.</summary>
public sealed class LevelManager : Component
{
    readonly Cast cast;

    internal LevelManager(Cast cast) => this.cast = cast;

    public static LevelManager? instance => World.Published<LevelManager>();

    public LevelScaleData levelScaleData { get; init; } = Difficulty.Make();
    public bool generateOnStart { get; init; } = true;
    public RadiusData radius { get; init; } = new(1.25f);

    public Vector2 levelSize { get; private set; }
    public int enemyCount { get; private set; } = 3;
    public List<Spawnable> points { get; private set; } = [];
    public List<int> objSmall { get; private set; } = [];
    public List<int> objBig { get; private set; } = [];
    public int groundSpriteIndex { get; private set; }
    public Vector2 center => new(0, Yard.Bottom + levelSize.Y / 2);

    /// <summary>What stands where.</summary>
    public Yard Yard { get; private set; } = null!;

    public override int Order => -20;

    protected override void Awake()
    {
        if (instance is null) { Publish(); return; }
        Log.Error("Multiple Level Manager Instance");
        Node.Destroy();
    }

    protected override void Start()
    {
        if (GameManager.instance is not { } game) return;
        game.isPlayerDead = false;
        game.OnStageStart();
        if (generateOnStart && !game.isFirst) GenerateLevel();
    }

    public void GenerateLevel()
    {
        var game = GameManager.instance!;
        levelScaleData.levelIndex = game.levelIndex;
        var data = levelScaleData.GetLevelData();
        (enemyCount, levelSize) = (data.enemyCount, new(data.levelWidth, data.levelLength));
        FixBoundary();

        SaveLoad.GameData? saved = null;
        if (game.isReplaying || !game.isLevelComplete)
        {
            saved = SaveLoad.LoadSavedLevel();
            if (saved is null && SaveLoad.IsFirst())
            {
                // The file is gone, and with it all progress: a fresh state begins with the tutorial.
                game.Node.Destroy();
                Hub.Instance?.RestartCurrentGameLevel();
                return;
            }
        }
        if (game is { isReplaying: true, validLevel: true } && saved is not null && Yard.Of(levelSize, saved) is var yard && yard.IsComplete(enemyCount))
            Yard = yard;
        else
        {
            (saved, Yard) = LevelMaker.Make(levelSize, enemyCount, radius, Grounds.Count, World.Random);
            SaveLoad.SaveCurrentLevel(saved.spawnables, saved.objSmall, saved.objBig, saved.groundSpriteIndex);
        }
        (points, objSmall, objBig, groundSpriteIndex) = (saved.spawnables, saved.objSmall, saved.objBig, saved.groundSpriteIndex);
        PlaceObjects();
    }

    /// <summary>Snaps the length to the cells; the walls follow from it.</summary>
    public void FixBoundary() => levelSize = levelSize with { Y = MathHelpers.RoundTransform(levelSize.Y, 0.25f, fixEdges: true) };

    /// <summary>Half the level's width, and its upper edge in the world.</summary>
    public Vector2 GetBoundaryOfLevel() => new(levelSize.X / 2, center.Y + levelSize.Y / 2);

    /// <summary>The colour of a guard by his number: first the green ones, then the yellow, then the red.</summary>
    public int GetEnemyIndex(int i)
    {
        var data = levelScaleData.levelData;
        return i < data.greenEnemy.count ? 0 : i < data.greenEnemy.count + data.yellowEnemy.count ? 1 : 2;
    }

    void PlaceObjects()
    {
        cast.Ground.Show(Yard, groundSpriteIndex);
        if (points.Count == 0) return;
        float grace = Difficulty.Grace(levelScaleData.levelIndex);
        for (int i = 0; i < Yard.Guards.Count; i++)
            cast.AddGuard((EnemyEntity.EnemyType)GetEnemyIndex(i), Yard.Guards[i], World.Random.Range(0, 360), grace: grace);
        if (Yard.Hunter is { } hunter) cast.AddHunter(hunter);
        Run(_CheckIfLevelIsValid());
    }

    /// <summary>Stands the tutorial's own yard here, with nobody in it.</summary>
    internal void Use(Yard yard)
    {
        (Yard, levelSize) = (yard, yard.Size);
        cast.Ground.Show(yard, 0);
    }

    /// <summary>Who was struck stays where he fell.</summary>
    public void LeaveBehind(Mover fallen, float turn, float scale) => cast.LeaveBehind(fallen, turn, scale);

    public void ScanAstarPath() => Yard.Paths.KeepWhatIsReachedFrom(Yard.Hunter!.Value);

    /// <summary>Lets the guards arrive, makes sure of each, and only then lifts the dark.</summary>
    public IEnumerator<Wait> _CheckIfLevelIsValid()
    {
        yield return Wait.Frame;
        ScanAstarPath();
        yield return Wait.Frame;
        EnemyManager.instance?.InitializeEnemies();
        yield return Wait.Frame;
        yield return Wait.Seconds(0.5);
        while (EnemyManager.instance!.enemyEntities.Count < enemyCount)
        {
            Log.Info("Waiting for enemies to get initialized");
            yield return Wait.Frame;
        }
        yield return Wait.Seconds(0.1);

        var game = GameManager.instance;
        if (game is null) yield break;   // the game is being left
        if (!Yard.IsComplete(enemyCount))
        {
            Log.Error("Level is not valid");
            game.validLevel = false;
            Hub.Instance?.RestartCurrentGameLevel();
            yield break;
        }
        (game.isLevelComplete, game.validLevel) = (false, true);
        Log.Info("Level is valid");
        UIManager.instance?.FadeOut();
    }
}
