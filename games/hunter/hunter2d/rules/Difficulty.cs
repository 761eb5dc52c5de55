namespace Duzuvaro2D;

/// <summary>
/// Five blocks of twenty levels, from two sleepy watchmen to six guards of all kinds. Within a block the numbers come in
/// waves: after a crowded level one to breathe.
/// </summary>
public static class Difficulty
{
    // Counts are cut down to whole guards, so a curve has to reach the top to add one.
    static readonly Curve
        none = 0,
        late = new((0.15f, 0), (0.25f, 1.1f), (0.35f, 0.4f), (0.5f, 1.3f), (0.6f, 0.5f), (0.7f, 1.5f), (0.85f, 0.8f), (0.9f, 1)),
        early = new((0.05f, 0.6f), (0.15f, 1.2f), (0.3f, 0.5f), (0.4f, 1.4f), (0.55f, 0.7f), (0.6f, 1.2f), (0.75f, 1.2f), (0.8f, 0.6f), (0.9f, 1.2f)),
        offbeat = new((0.1f, 0.2f), (0.2f, 1.1f), (0.25f, 0.6f), (0.45f, 1.2f), (0.55f, 1.1f), (0.65f, 0.5f), (0.8f, 1.3f), (0.9f, 0.7f), (0.95f, 1));

    /// <summary>
    /// Seconds by which every shot comes later than guards are able to. Who is new sees the cone turn red and still reaches
    /// cover, also from two at once.
    /// </summary>
    public static float Grace(int level) => 0.6f * Math.Clamp((40 - level) / 30f, 0, 1);

    static Curve Rising(float from, float to) => new((0, from), (1, to));

    public static LevelScaleData Make()
    {
        var scale = new LevelScaleData
        {
            blockData =
            [
                new()
                {
                    levelLength = new(9.75f, 10.75f),
                    greenEnemyCount = new(2, 2), greenEnemyCurve = none, greenEnemyFOV = Rising(38, 44), greenEnemyAwarnessRadius = Rising(1.5f, 2.5f),
                    yellowEnemyCount = new(0, 1), yellowEnemyCurve = late, yellowEnemyFOV = Rising(44, 48), yelllowEnemyAwarnessRadius = Rising(2.5f, 3),
                    redEnemyCount = new(0, 0), redEnemyCurve = none, redEnemyFOV = 50, redEnemyAwarnessRadius = 4,
                },
                new()
                {
                    levelLength = new(10.75f, 11.75f),
                    greenEnemyCount = new(1, 2), greenEnemyCurve = early, greenEnemyFOV = Rising(42, 46), greenEnemyAwarnessRadius = Rising(2, 3),
                    yellowEnemyCount = new(1, 2), yellowEnemyCurve = late, yellowEnemyFOV = Rising(46, 52), yelllowEnemyAwarnessRadius = Rising(3, 3.5f),
                    redEnemyCount = new(0, 0), redEnemyCurve = none, redEnemyFOV = 52, redEnemyAwarnessRadius = 4,
                },
                new()
                {
                    levelLength = new(11.75f, 12.75f),
                    greenEnemyCount = new(1, 2), greenEnemyCurve = early, greenEnemyFOV = Rising(44, 48), greenEnemyAwarnessRadius = Rising(2.5f, 3),
                    yellowEnemyCount = new(1, 2), yellowEnemyCurve = offbeat, yellowEnemyFOV = Rising(50, 54), yelllowEnemyAwarnessRadius = Rising(3, 4),
                    redEnemyCount = new(0, 1), redEnemyCurve = late, redEnemyFOV = Rising(54, 58), redEnemyAwarnessRadius = Rising(4, 4.5f),
                },
                new()
                {
                    levelLength = new(12.75f, 13.75f),
                    greenEnemyCount = new(1, 2), greenEnemyCurve = offbeat, greenEnemyFOV = Rising(46, 50), greenEnemyAwarnessRadius = Rising(3, 3.5f),
                    yellowEnemyCount = new(1, 2), yellowEnemyCurve = early, yellowEnemyFOV = Rising(52, 56), yelllowEnemyAwarnessRadius = Rising(3.5f, 4),
                    redEnemyCount = new(1, 1), redEnemyCurve = none, redEnemyFOV = Rising(56, 62), redEnemyAwarnessRadius = Rising(4.5f, 5),
                },
                new()
                {
                    levelLength = new(13.75f, 14.75f),
                    greenEnemyCount = new(1, 2), greenEnemyCurve = early, greenEnemyFOV = Rising(48, 52), greenEnemyAwarnessRadius = Rising(3, 4),
                    yellowEnemyCount = new(1, 2), yellowEnemyCurve = offbeat, yellowEnemyFOV = Rising(54, 60), yelllowEnemyAwarnessRadius = Rising(4, 4.5f),
                    redEnemyCount = new(1, 2), redEnemyCurve = late, redEnemyFOV = Rising(60, 68), redEnemyAwarnessRadius = Rising(5, 6),
                },
            ],
        };
        scale.OnValidate();
        return scale;
    }
}
