namespace Hunter;

using System.Numerics;

/// <summary>A guard: what he sees, where he patrols, and how the levels make him stronger.</summary>
public abstract class Enemy : Person
{
    public enum EnemyState { petrol, chasing, hardChase, shooting, dead }

    const float apart = 2;

    Vector3? currentPetrolPos;
    bool isTouching;

    protected Enemy(Hunt hunt, EnemyData data) : base(hunt)
    {
        this.data = data;
        isActive = true;
        hunt.enemyDeath += OnSensePlayer;
    }

    public EnemyData data { get; }
    public EnemyState enemyState { get; protected set; }
    public IReadOnlyList<Vector3> wayPoints { get; private set; } = [];

    /// <summary>The hunter has chosen him.</summary>
    public bool targetCrooshair { get; private set; }
    /// <summary>He has heard something.</summary>
    public bool exclamation { get; protected set; }
    /// <summary>He has the hunter before his eyes.</summary>
    public bool isChaseColor { get; protected set; }

    /// <summary>He shoots; the hunter is hit.</summary>
    public event Action? Fired;

    // ---- stronger with every twenty levels

    float levelModifier => Hunt.lastLevelNumber / 20 * 20 / 50f;

    public float normalSpeed => Scaled(data.normalSpeed, levelModifier, 2.5f);
    public float agroSpeed => Scaled(data.agroSpeed, levelModifier, 3.5f);
    public float hardChaseTime => Scaled(data.hardChaseTime, 2 * levelModifier, 5);
    public float chaseTime => Scaled(data.chaseTime, 2 * levelModifier, 7);
    public float damage => Scaled(data.damge, 2 * levelModifier, 2.5f);
    public float senseRange => Scaled(data.senseRange, 3 * levelModifier, 15);

    static float Scaled(float value, float more, float most) => MathF.Min(value + more, most);

    // ---- what each kind does in its own way

    public virtual void OnLevelStart() { }
    public virtual void OnSensePlayer() { }
    public virtual void SetDestination(Vector3 targetPos, float speed, bool isSettingAttackDestination) { }
    public abstract void OnEnemyDeath();
    protected abstract void OnStateChange(EnemyState state);

    /// <summary>Whether a strike kills: a shield holds what comes from the front.</summary>
    public virtual bool FallsTo(bool isAttackedFromBehind) => data.enemyType switch
    {
        EnemyType.assult => true,
        EnemyType.guard => isAttackedFromBehind,
        _ => false,
    };

    public virtual bool OnEnemyAttacked(bool isAttackedFromBehind)
    {
        bool falls = FallsTo(isAttackedFromBehind);
        if (falls) OnEnemyDeath();
        return falls;
    }

    public void SetEnemyState(EnemyState state)
    {
        if (state == enemyState) return;
        enemyState = state;
        exclamation = false;
        OnStateChange(state);
    }

    // ---- eyes

    /// <summary>The hunter is near enough, before him, and nothing stands between them.</summary>
    public bool CheckForPlayerInRange(Vector3 playerPos, Vector3 enemyPos, float range)
    {
        var way = playerPos - enemyPos;
        return Hunt.Player.isActive && way.Length() <= range && AngleTo(way) <= data.viewAngle / 2 && Hunt.Level.IsClear(enemyPos, playerPos);
    }

    protected bool Sees(float range) => CheckForPlayerInRange(Hunt.Player.Position, Position, range);

    /// <summary>Calm, he watches; he stops and aims as soon as he sees the hunter.</summary>
    protected void Petrol()
    {
        isChaseColor = Sees(data.sightRange) && Hunt.Player.isAlive;
        if (isChaseColor) SetEnemyState(EnemyState.shooting);
    }

    protected void Shoot(float damage)
    {
        Fired?.Invoke();
        var way = Hunt.Player.Position - Position;
        Hunt.Player.TakeDamage(damage, data.damageThrust, way == Vector3.Zero ? Forward : Vector3.Normalize(way));
    }

    // ---- patrol

    public void SetEnemyPetrolPoints(IReadOnlyList<Vector3> wPoints) => wayPoints = wPoints;

    /// <summary>A point of his patrol, more than two units from the last one if he has such a point.</summary>
    protected Vector3 GetPetrolTarget()
    {
        if (wayPoints.Count == 0) return Position;
        if (currentPetrolPos is not { } last) return (currentPetrolPos = wayPoints[Hunt.Random.Next(wayPoints.Count)]).Value;
        var next = wayPoints.MaxBy(point => Vector3.Distance(point, last));
        if (Vector3.Distance(next, last) > apart)
            do next = wayPoints[Hunt.Random.Next(wayPoints.Count)];
            while (Vector3.Distance(next, last) <= apart);
        return (currentPetrolPos = next).Value;
    }

    // ---- the hunter's side

    public void SetTargetCrosshair(bool isEnable) => targetCrooshair = isEnable;

    /// <summary>True in the moment in which the two begin to touch.</summary>
    internal bool HasBumped(PlayerController player)
    {
        bool touched = isTouching;
        isTouching = isActive && Vector3.Distance(player.Position, Position) < 2 * Radius;
        return isTouching && !touched;
    }

    internal virtual void OnBump() { }

    /// <summary>Out of the garden: fallen, or taken away with the level.</summary>
    internal void Leave()
    {
        Hunt.enemyDeath -= OnSensePlayer;
        StopSteps();
        isActive = targetCrooshair = exclamation = false;
    }
}
