namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>Knows the living guards, spreads their alarms, and ends the level with the last of them.</summary>
public sealed class EnemyManager : Component
{
    public static EnemyManager? instance => World.Published<EnemyManager>();

    /// <summary>In the order in which they came.</summary>
    public List<EnemyEntity> enemyEntities { get; } = [];

    /// <summary>Where the hunter was when a guard lost sight of him.</summary>
    public Vector2 lastKnowPlayerPosition { get; set; }
    public int enemyAlive { get; private set; }

    public override int Order => -10;

    protected override void Awake()
    {
        if (instance is not null) Log.Error("Multiple instances");
        else Publish();
    }

    public int AddEnemy(EnemyEntity enemy)
    {
        enemyEntities.Add(enemy);
        return enemyEntities.Count - 1;
    }

    public void InitializeEnemies()
    {
        enemyAlive = LevelManager.instance!.enemyCount;
        UIManager.instance?.UpdateEnemyCountUI();
    }

    /// <summary>A shot, which has no source, is heard by all; a fall only by those who are near enough.</summary>
    public void AlertEnemiesInRadius(Vector2 pos, EnemyEntity? source)
    {
        foreach (var enemy in enemyEntities)
            if (enemy != source && !enemy.isBusy && (source is null || Hears(enemy, pos))) enemy.Answer(pos);
    }

    static bool Hears(EnemyEntity enemy, Vector2 pos) => Vector2.Distance(enemy.position, pos) < enemy.awarenessRadius;

    public EnemyEntity? GetClosestEnemy(Vector2 pos)
    {
        EnemyEntity? closest = null;
        float least = float.MaxValue;
        foreach (var enemy in enemyEntities)
            if (!enemy.isDead && Vector2.DistanceSquared(enemy.position, pos) is var distance && distance < least) (closest, least) = (enemy, distance);
        return closest;
    }

    public void OnEnemyDeath(EnemyEntity enemy)
    {
        enemyEntities.Remove(enemy);
        enemyAlive--;
        UIManager.instance?.UpdateEnemyCountUI();
        OffscreenIndicator.instance?.RemoveIndicator();
        if (enemyAlive <= 0) GameManager.instance?.OnLevelEnd(isDead: false);
    }

    /// <summary>The first guard whom a short ray meets.</summary>
    public EnemyEntity? Ahead(Vector2 origin, Vector2 direction, float length)
    {
        EnemyEntity? first = null;
        float least = length;
        foreach (var enemy in enemyEntities)
        {
            var to = enemy.position - origin;
            float along = Math.Clamp(Vector2.Dot(to, direction), 0, length);
            if (along <= least && (to - direction * along).LengthSquared() < EnemyEntity.BodyRadius * EnemyEntity.BodyRadius) (first, least) = (enemy, along);
        }
        return first;
    }

    /// <summary>The guard whose figure, which rises above his feet, is within reach of a finger.</summary>
    public EnemyEntity? Touched(Vector2 place, float radius)
    {
        const float height = 0.55f, width = 0.25f;
        EnemyEntity? touched = null;
        float least = radius + width;
        foreach (var enemy in enemyEntities)
        {
            var way = Ground.Seen(place - enemy.position);
            if (!enemy.isDead && Vector2.Distance(way, new(0, Math.Clamp(way.Y, 0, height))) is var distance && distance < least)
                (touched, least) = (enemy, distance);
        }
        return touched;
    }

    // ---- given

    public List<EnemyEntity> GetEnemiesInRadius(Vector2 pos) => enemyEntities.FindAll(enemy => Hears(enemy, pos));

    /// <summary>Ways rather go round that place.</summary>
    public void SetNodePenalty(Vector2 pos, uint penalty) => LevelManager.instance!.Yard.Paths.SetPenalty(pos, penalty);
    public void SetTargetMarchPointForEnemey(int index, Vector2 point) { }
    public bool CheckIfMarchPointOccupied(Vector2 point) => false;
    public void OnLevelGenerate() => enemyEntities.Clear();
}
