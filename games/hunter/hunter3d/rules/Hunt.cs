namespace Hunter;

using System.Numerics;

/// <summary>
/// A hunt without any picture: the garden, the hunter in it, and the clock and the luck that all share. <see cref="Step"/>
/// moves everybody on.
/// </summary>
public sealed class Hunt
{
    readonly Steps steps = new();

    public Hunt(Random random)
    {
        Random = random;
        Level = new(this);
        Player = new(this);
    }

    public Random Random { get; }
    public double Now { get; private set; }
    public float Delta { get; private set; }

    public LevelController Level { get; }
    public PlayerController Player { get; }

    /// <summary>The index of the level, which makes the guards stronger.</summary>
    public int lastLevelNumber { get; set; }

    /// <summary>The guards stand still, and only the guide moves the hunter.</summary>
    public bool isTutorialRunning { get; set; }

    public event Action? enemyDeath, playerDeath;

    /// <summary>The last guard fell; tells how many diamonds the hunter has earned.</summary>
    public event Action<int>? levelClear;

    /// <summary>Diamonds fly from a place: how many, and whether they were the hunter's own.</summary>
    public event Action<Vector3, int, bool>? DiamondsSpilled;

    /// <summary>What happens later by itself, whoever is still there.</summary>
    public void Run(IEnumerable<float> course) => steps.Run(course, Now);

    public void StopSteps() => steps.Stop();

    public void Step(float seconds)
    {
        Now += seconds;
        Delta = seconds;
        steps.Resume(Now);
        Player.Step();
        var guards = Level.enemyList;
        for (int i = 0; i < guards.Count; i++) guards[i].Step();
        for (int i = guards.Count - 1; i >= 0 && Player.isActive; i--)
            if (i < guards.Count && guards[i].HasBumped(Player)) Bump(guards[i]);
    }

    void Bump(Enemy enemy)
    {
        Player.OnBump(enemy);
        if (enemy.isActive) enemy.OnBump();
    }

    internal void OnEnemyDeath() => enemyDeath?.Invoke();
    internal void OnPlayerDeath() => playerDeath?.Invoke();

    internal void OnLevelClear()
    {
        levelClear?.Invoke(Player.collectedDiamond);
        Player.OnLevelClear();
    }

    internal void SpawnDiamonds(Vector3 pos, int amount, bool isPlayerDead) => DiamondsSpilled?.Invoke(pos, amount, isPlayerDead);
}
