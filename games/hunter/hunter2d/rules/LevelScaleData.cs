namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>One colour of guards in one level.</summary>
/// <param name="fov">the opening of their view cones in degrees</param>
/// <param name="awarnessRadius">how far off they hear a fall</param>
public record struct EnemyData(int count, float fov, float awarnessRadius);

/// <summary>What the difficulty asks of one level.</summary>
public record struct LevelData
{
    public float levelWidth, levelLength;
    public int enemyCount;
    public EnemyData greenEnemy, yellowEnemy, redEnemy;
}

/// <summary>A block of levels. Ranges run from its first value to its last; the curves say how far along them each level is.</summary>
public record struct LevelBlockData
{
    public string title;
    public Vector2 levelLength;
    public int maxEnemyCount;
    public Vector2 greenEnemyCount;
    public Curve greenEnemyCurve, greenEnemyFOV, greenEnemyAwarnessRadius;
    public Vector2 yellowEnemyCount;
    public Curve yellowEnemyCurve, yellowEnemyFOV, yelllowEnemyAwarnessRadius;
    public Vector2 redEnemyCount;
    public Curve redEnemyCurve, redEnemyFOV, redEnemyAwarnessRadius;
}

/// <summary>Turns the number of a level into its size and its guards. The blocks themselves: <see cref="Difficulty"/>.</summary>
public sealed class LevelScaleData
{
    public LevelBlockData[] blockData = [];
    public int levelBlockLength = 20;

    /// <summary>The last answer.</summary>
    public LevelData levelData;

    /// <summary>The level asked for, from 1.</summary>
    public int levelIndex;

    /// <summary>How far into its block it is, above 0 and up to 1.</summary>
    public float indexRatio;
    public int index;

    public LevelData GetLevelData()
    {
        int last = levelBlockLength * blockData.Length;
        if (levelIndex > last)
        {
            Log.Info("Level Limit Reached!");
            levelIndex = Substitute(levelIndex, last);
        }
        index = (levelIndex - 1) / levelBlockLength;
        int within = levelIndex % levelBlockLength;
        indexRatio = within == 0 ? 1 : within / (float)levelBlockLength;

        var block = blockData[index];
        levelData = new()
        {
            levelLength = MathHelpers.RoundTransform(Lerp(block.levelLength, indexRatio), 0.25f, fixEdges: true),
            greenEnemy = Guards(block.greenEnemyCount, block.greenEnemyCurve, block.greenEnemyFOV, block.greenEnemyAwarnessRadius),
            yellowEnemy = Guards(block.yellowEnemyCount, block.yellowEnemyCurve, block.yellowEnemyFOV, block.yelllowEnemyAwarnessRadius),
            redEnemy = Guards(block.redEnemyCount, block.redEnemyCurve, block.redEnemyFOV, block.redEnemyAwarnessRadius),
        };
        levelData.enemyCount = levelData.greenEnemy.count + levelData.yellowEnemy.count + levelData.redEnemy.count;
        levelData.levelWidth = levelData.enemyCount switch { <= 2 => 4, 3 => 5, 4 => 6, _ => 8 };
        return levelData;
    }

    /// <summary>
    /// After the last level come those of the last two blocks in any order. The same number always gives the same: a level
    /// that is played again must fit what was saved of it.
    /// </summary>
    int Substitute(int number, int last) => new Random(number).Next(Math.Max(1, last - 2 * levelBlockLength + 1), last + 1);

    EnemyData Guards(Vector2 range, Curve curve, Curve fov, Curve awareness) =>
        new((int)Lerp(range, curve.Evaluate(indexRatio)), fov.Evaluate(indexRatio), awareness.Evaluate(indexRatio));

    static float Lerp(Vector2 range, float part) => range.X + (range.Y - range.X) * Math.Clamp(part, 0, 1);

    /// <summary>Brings edited blocks into form: whole guards, lengths on the grid, their titles and sums.</summary>
    public void OnValidate()
    {
        for (int j = 0; j < blockData.Length; j++)
        {
            ref var block = ref blockData[j];
            block.title = $"Level {levelBlockLength * j + 1}-{levelBlockLength * (j + 1)}";
            block.levelLength = MathHelpers.RoundTransform(block.levelLength, 0.25f, fixEdges: true);
            block.greenEnemyCount = Floor(block.greenEnemyCount);
            block.yellowEnemyCount = Floor(block.yellowEnemyCount);
            block.redEnemyCount = Floor(block.redEnemyCount);
            block.maxEnemyCount = (int)(block.greenEnemyCount.Y + block.yellowEnemyCount.Y + block.redEnemyCount.Y);
        }

        static Vector2 Floor(Vector2 range) => new(MathF.Floor(range.X), MathF.Floor(range.Y));
    }
}
