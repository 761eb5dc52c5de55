namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// A guard. He walks from one place to another and looks about; who sees the hunter shoots, and that alarms all others.
/// His eyes are <see cref="FieldOfView"/>.
/// </summary>
public sealed class EnemyEntity : Mover
{
    public enum EnemyType { Green, Yellow, Red }
    public enum State { Idle, Alert, Attacking }

    /// <summary>How wide a guard is to others and to a blade.</summary>
    public const float BodyRadius = 0.2f;

    const float lookAhead = 0.3f, calmAfter = 10;

    public bool isDead { get; private set; }

    /// <summary>Wanders and watches from the start.</summary>
    public bool activeOnStart { get; init; } = true;
    public State enemyState { get; set; }
    public EnemyType enemyType { get; init; }

    /// <summary>How far off he hears a guard fall.</summary>
    public float awarenessRadius { get; private set; } = 3;
    public int enemyIndex { get; private set; }

    /// <summary>Seconds between two shots.</summary>
    public float fireRate { get; init; } = 1;

    /// <summary>The slowest and the fastest pace in units a second, calm and alarmed.</summary>
    public Vector2 marchMoveSpeed { get; init; } = new(0.8f, 1.2f);
    public Vector2 alertMoveSpeed { get; init; } = new(1.8f, 2.4f);

    /// <summary>Degrees a second.</summary>
    public float marchTurnSpeed { get; init; } = 130;
    public float alertTurnSpeed { get; init; } = 300;

    /// <summary>Twice the time from the first sight to the first shot.</summary>
    public float initialShootDelay { get; init; } = 0.5f;

    public required AvatarAnimationSystem animationSystem { get; init; }
    public required AlertSymbol alertSymbolSR { get; init; }
    public FieldOfView fovSystem { get; internal set; } = null!;

    /// <summary>Has begun to attack.</summary>
    public bool isShooting { get; private set; }
    public bool isLookingForPlayer { get; private set; }

    /// <summary>Blocked, or on his way to an alarm: he hears no other.</summary>
    public bool isBusy { get; private set; }
    public bool occludedByEnemy { get; private set; }
    public Action? onEnemyDeath { get; set; }

    readonly List<Vector2> p = [];
    readonly float rayOffset = BodyRadius + 0.2f, rayDist = 0.5f;
    float initialMoveSpeed, m_speed, obstacleClearanceMeter;
    EnemyEntity? frontEnemy;
    bool isWandering;
    double nextFrontEnemyCheck, nextFire, playerLostTimer;

    // Kept, so that a turn or a walk makes nothing new.
    readonly Action move, lookAround, walkOn, checkForObstacle, onMoveStart;

    public EnemyEntity()
    {
        move = Move;
        lookAround = LookAround;
        walkOn = GetWalkablePointInsideRadius;
        checkForObstacle = CheckForObstacleClearanceInFront;
        onMoveStart = OnMoveStart;
    }

    double now => Scene.Now;
    static bool isFirst => GameManager.instance?.isFirst ?? false;
    static bool isPaused => GameManager.instance?.isPaused ?? false;
    static float snapValue => InputManager.instance?.snapValue ?? 0.25f;

    protected override void Start()
    {
        var level = LevelManager.instance!.levelScaleData.levelData;
        var data = enemyType switch { EnemyType.Green => level.greenEnemy, EnemyType.Yellow => level.yellowEnemy, _ => level.redEnemy };
        if (data.fov > 0) (fovSystem.viewAngle, awarenessRadius) = (data.fov, data.awarnessRadius);
        enemyIndex = EnemyManager.instance!.AddEnemy(this);
        initialMoveSpeed = m_speed = World.Random.Range(marchMoveSpeed);
        if (activeOnStart) After(0.6, GetWalkablePointInsideRadius);
    }

    protected override void Update()
    {
        if (isDead || isPaused || IsHeldStill) return;
        moveTween.Advance(World.Delta);
        rotTween.Advance(World.Delta);
        CheckForEnemyClearence();
        if (enemyState == State.Alert && isShooting)
        {
            MoveToAlertState();
            JustLostPlayer();
        }
        if (enemyState == State.Attacking) GetReadyToShoot();
        else if (isWandering && !moveTween.IsActive && !rotTween.IsActive) GoOn();
    }

    /// <summary>
    /// His own shot alarms him too, but he aims on instead of leaving. If he loses sight of the hunter in that very moment,
    /// nothing else would move him again.
    /// </summary>
    void GoOn()
    {
        if (enemyState == State.Alert) JustLostPlayer();
        else LookAround();
    }

    // ---- wandering

    public void GetWalkablePointInsideRadius()
    {
        isWandering = true;
        var boundary = LevelManager.instance!.GetBoundaryOfLevel();
        MoveToPosition(new(World.Random.Range(-boundary.X, boundary.X), World.Random.Range(-3, boundary.Y)));
    }

    public void MoveToPosition(Vector2 pos)
    {
        Yard.Paths.FindPath(position, MathHelpers.RoundTransform(pos, snapValue, fixEdges: true), p);
        OnPathComplete();
    }

    /// <summary>Turns into the way, then walks it. Who is there already looks about instead.</summary>
    void OnPathComplete()
    {
        StopMoving();
        if (p.Count < 2) { LookAround(); return; }
        float speed = enemyState == State.Alert ? alertTurnSpeed : marchTurnSpeed;
        rotTween.To(MathHelpers.GetAngleFromVectorFloat(p[1] - position), speed, done: move);
    }

    public void Move()
    {
        StopMoving();
        float delay = enemyState == State.Alert ? 0.2f : World.Random.Range(0, 1);
        moveTween.Follow(p, m_speed, lookAhead, delay, onMoveStart, lookAround);
    }

    void OnMoveStart() => animationSystem.Walk();

    /// <summary>Turns a little to one side or the other of the right, wherever he came from, and then goes on.</summary>
    public void LookAround()
    {
        isBusy = false;
        obstacleClearanceMeter = 0;
        animationSystem.Idle();
        float angle = World.Random.Range(15, 25);
        if (World.Random.Next(0, 2) == 1) angle = -angle;
        float speed = World.Random.Next(25, 50), delay = World.Random.Range(0.25f, 1);
        if (isFirst) rotTween.To(angle, speed, delay);
        else rotTween.To(angle, speed, delay, checkForObstacle, walkOn);
        if (now - playerLostTimer > calmAfter) MoveToIdleState();
    }

    /// <summary>Nobody stares at a wall for long.</summary>
    void CheckForObstacleClearanceInFront()
    {
        if (!Yard.Walls.Cast(position, forward, 1, out _)) { obstacleClearanceMeter = 0; return; }
        obstacleClearanceMeter += World.Delta;
        if (obstacleClearanceMeter > 0.1f) GetWalkablePointInsideRadius();
    }

    /// <summary>Waits behind another guard. When that one waits as well, one of them gives way.</summary>
    void CheckForEnemyClearence()
    {
        if (now < nextFrontEnemyCheck) return;
        if (EnemyManager.instance!.Ahead(position + forward * rayOffset, forward, rayDist) is { } ahead)
        {
            frontEnemy ??= ahead;
            if (frontEnemy == this) occludedByEnemy = false;
            else if (frontEnemy.occludedByEnemy)
            {
                frontEnemy = null;
                isBusy = occludedByEnemy = false;
                nextFrontEnemyCheck = now + 1;
            }
            else
            {
                moveTween.Stop();
                // Begun anew in every frame, his look about would never come to its end.
                if (!occludedByEnemy || !rotTween.IsActive) LookAround();
                isBusy = occludedByEnemy = true;
            }
            return;
        }
        m_speed = World.Random.Range(enemyState == State.Alert ? alertMoveSpeed : marchMoveSpeed);
        if (!occludedByEnemy) return;
        frontEnemy = null;
        isBusy = occludedByEnemy = false;
    }

    // ---- alarmed

    public void MoveToAlertState()
    {
        enemyState = State.Alert;
        isShooting = false;
        isLookingForPlayer = true;
        m_speed = World.Random.Range(alertMoveSpeed);
        animationSystem.IncreaseWalkAniamtionSpeed();
        alertSymbolSR.Show(isAttack: false);
        playerLostTimer = now;
    }

    /// <summary>Runs to where the hunter was last seen.</summary>
    void JustLostPlayer()
    {
        if (GameManager.instance?.player is not { } player) return;
        isBusy = false;
        playerLostTimer = now;
        EnemyManager.instance!.lastKnowPlayerPosition = player.position;
        MoveToPosition(player.position);
    }

    public void MoveToIdleState()
    {
        enemyState = State.Idle;
        isLookingForPlayer = false;
        m_speed = initialMoveSpeed;
        animationSystem.DecreaseWalkAnimationSpeed();
        alertSymbolSR.Hide();
    }

    /// <summary>Sent to an alarm by the others.</summary>
    public void Answer(Vector2 alarm)
    {
        isBusy = true;
        MoveToAlertState();
        MoveToPosition(MathHelpers.GetRandomPositionAround(alarm, LevelManager.instance!.GetBoundaryOfLevel(), snapValue, World.Random));
    }

    // ---- attacking

    void GetReadyToShoot()
    {
        if (GameManager.instance is not { isPlayerDead: false, player: { } player }) return;
        if (!isShooting)
        {
            if (now > nextFire)
            {
                AudioManager.instance?.PlayReloadAudio();
                StopMovement();
                alertSymbolSR.Show(isAttack: true);
            }
            nextFire = now + initialShootDelay * 0.5;
        }
        isShooting = true;
        if (now > nextFire) Shoot(player);
        rotTween.To(MathHelpers.GetAngleFromVectorFloat(player.position - position), 60);
    }

    void Shoot(Player player)
    {
        EnemyManager.instance!.AlertEnemiesInRadius(position, null);
        nextFire = now + fireRate;
        animationSystem.Shoot();
        Effects.instance?.Shot(this, player.position);
        player.playerHealthSystem.TakeDamage(this);
        AudioManager.instance?.PlayShotgunAudio();
        UIManager.instance?.DamageFlash();
    }

    public void StopMovement()
    {
        StopMoving();
        animationSystem.Idle();
    }

    public void Die()
    {
        if (isDead) return;
        isDead = true;
        StopMoving();
        Node.Active = fovSystem.Node.Active = false;
        LevelManager.instance!.LeaveBehind(this, World.Random.Next(0, 360), World.Random.Range(0.9f, 1.3f));
        if (!isFirst)
        {
            EnemyManager.instance!.AlertEnemiesInRadius(position, this);
            EnemyManager.instance.OnEnemyDeath(this);
        }
        onEnemyDeath?.Invoke();
    }

    // ---- pause

    /// <summary>Paused by himself, not with the game.</summary>
    public bool IsHeldStill { get; private set; }

    public void OnPause()
    {
        IsHeldStill = true;
        animationSystem.OnPause();
    }

    public void OnUnpause()
    {
        IsHeldStill = false;
        animationSystem.OnUnpause();
    }
}
