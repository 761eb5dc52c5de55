namespace Hunter;

using System.Numerics;

public enum PlayerState { idle, walking, attacking, dead }

/// <summary>The hunter: runs where he is sent, stalks the guard he is shown, and strikes when he can reach him.</summary>
public sealed class PlayerController(Hunt hunt) : Person(hunt)
{
    const float runningSpeed = 5, runningTurn = 500, frontal = -0.75f, setBack = 0.3f;

    readonly List<Vector3> line = [];
    Vector3 initPlayerPos;
    bool isPathReady;
    double targetStartTime;

    public float healthAmount { get; init; } = 4;

    /// <summary>At his entrance he walks; afterwards he runs.</summary>
    public float playerInitialSpeed { get; init; } = 2.2f;
    public float attackRange { get; init; } = 1.05f;
    public float multiKillRange { get; init; } = 2.4f;
    public float reCalculateTargetPathDelay { get; init; } = 0.2f;

    public PlayerState playerState { get; private set; }
    public float playerHealth { get; private set; }
    public bool isAlive { get; private set; } = true;
    public bool isPlayerInEntry { get; private set; } = true;

    /// <summary>Earned in this level.</summary>
    public int collectedDiamond { get; private set; }

    public bool isRunning { get; private set; }

    /// <summary>The guard he hunts; only that one wears the crosshair.</summary>
    public Enemy? target
    {
        get;
        private set
        {
            field?.SetTargetCrosshair(false);
            field = value;
            field?.SetTargetCrosshair(true);
        }
    }

    /// <summary>What is left of his way, from where he stands; empty when no line is shown.</summary>
    public IReadOnlyList<Vector3> Line => isActive && playerState != PlayerState.idle && isPathReady ? line : Array.Empty<Vector3>();

    /// <summary>He stands at the gate until play begins.</summary>
    public bool isWaiting { get; private set; }

    /// <summary>His entrance is over.</summary>
    public event Action? Entered;
    /// <summary>He strikes; true when the guard falls.</summary>
    public event Action<Enemy, bool>? Struck;
    public event Action? Hurt;

    protected override float TurnsFirst => 160;

    /// <summary>A garden is ready; he stands before it.</summary>
    internal void Wait(Vector3 place) => (Position, Heading, isWaiting, isActive, isAlive, playerHealth) = (place, 0, true, false, true, healthAmount);

    /// <summary>Play begins.</summary>
    public void Enable()
    {
        StopSteps();
        (isActive, isAlive, isPlayerInEntry, isPathReady, isRunning, isWaiting) = (true, true, true, false, false, false);
        initPlayerPos = Position with { Y = 0 };
        (playerState, target, playerHealth, collectedDiamond) = (PlayerState.idle, null, healthAmount, 0);
        (speed, turnSpeed, Heading) = (playerInitialSpeed, runningTurn, 0);
    }

    protected override void Update()
    {
        Hunting();
        if (line.Count == 0) return;
        if (line.Count > 2 && Vector3.Distance(line[1], Position) < 0.2f) line.RemoveAt(1);
        line[0] = Position;
    }

    // ---- orders

    /// <summary>A finger points at the ground, or at a guard.</summary>
    public void HandleInput(Vector3 point, Enemy? guard = null)
    {
        if (!isActive || Hunt.isTutorialRunning) return;
        guard ??= Hunt.Level.GetEnemyFormWorldPoint(point);
        var middle = Utility.GetImprovedPos(guard?.Position ?? point);
        if (middle == Utility.GetImprovedPos(Position)) return;
        if (guard is not null) SetAttackTarget(guard);
        else if (Hunt.Level.GetGridCellFromWorldPos(point) is { isWalkable: true })
        {
            SetPlayerState(PlayerState.walking);
            SetDestination(middle, false);
        }
    }

    public void SetAttackTarget(Enemy en)
    {
        StopSteps();
        SetPlayerState(PlayerState.attacking);
        target = en;
        targetStartTime = 0;
    }

    public void SetPlayerState(PlayerState state)
    {
        if (playerState == state) return;
        playerState = state;
        target = null;
        isRunning = state is PlayerState.walking or PlayerState.attacking;
        if (state == PlayerState.idle) isPathReady = false;
        if (state == PlayerState.dead) PlayerDeath();
    }

    /// <summary>Plans a way and sets out.</summary>
    public void SetDestination(Vector3 targetPos, bool isSettingAttackDestination)
    {
        if (Hunt.Level.FindPath(Position, targetPos, false) is not { } way) return;
        MoveToMiddles(way);
        if (isSettingAttackDestination && way.Count >= 4) Shorten(way);
        if (way.Count == 1 && target is not null) way.Add(target.Position);
        // A way begins in the middle of his cell; from anywhere else a corner could lie between.
        if (way.Count > 1 && !Hunt.Level.IsClear(Position, way[1])) way.Insert(1, Utility.GetImprovedPos(Position));
        points = way;
        isPathReady = true;
        line.Clear();
        line.AddRange(way);
        StopSteps();
        (speed, turnSpeed) = (runningSpeed, runningTurn);
        Run(TraversePath(OnPathComplete));
    }

    /// <summary>He is on his way already, so what lies in his own cell is behind him.</summary>
    void Shorten(List<Vector3> way)
    {
        var here = Utility.GetImprovedPos(Position);
        int own = way.FindLastIndex(2, 3, point => Utility.GetImprovedPos(point) == here);
        if (own < 0 || !Hunt.Level.IsClear(Position, way[Math.Max(1, own) + 1], Radius * 0.7f)) return;
        way.RemoveRange(0, Math.Max(1, own));
        way[0] = Position;
    }

    void OnPathComplete()
    {
        // The guard has walked on; the next plan follows him.
        if (target is not null) return;
        speed = playerInitialSpeed;
        TakeCover();
        SetPlayerState(PlayerState.idle);
        if (isPlayerInEntry) OnPlayerEntryComplete();
    }

    /// <summary>In a dead end or a corner he looks to where it is open.</summary>
    void TakeCover()
    {
        var free = Hunt.Level.GetFreeCoverPointForPlayer(Position);
        if (free.Count == 1 || free.Count == 2 && free[0].X != free[1].X && free[0].Z != free[1].Z)
            Run(Face(Headings.Of(free[Hunt.Random.Next(free.Count)] - Position)));
    }

    IEnumerable<float> Face(float heading)
    {
        while (MathF.Abs(Headings.Between(Heading, heading)) > 0.01f)
        {
            TurnTo(heading, 2 * turnSpeed);
            yield return 0;
        }
    }

    // ---- the entrance

    public IEnumerable<float> PlayerEntry()
    {
        yield return 0.5f;
        // Who has been sent somewhere meanwhile needs no other way in.
        if (playerState != PlayerState.idle) yield break;
        SetPlayerState(PlayerState.walking);
        SetDestination(Position + Vector3.UnitZ, false);
        (speed, isPathReady) = (playerInitialSpeed, false);
    }

    void OnPlayerEntryComplete()
    {
        if (Utility.GetImprovedPos(Position) == Utility.GetImprovedPos(initPlayerPos)) return;
        isPlayerInEntry = false;
        Hunt.Level.ClosePlayerEntry(initPlayerPos);
        Entered?.Invoke();
    }

    // ---- the hunt

    void Hunting()
    {
        if (playerState != PlayerState.attacking || target is not { } guard) return;
        if (targetStartTime == 0 || Hunt.Now - targetStartTime >= reCalculateTargetPathDelay)
        {
            StopSteps();
            speed = turnSpeed = 0;
            SetDestination(Utility.GetImprovedPos(guard.Position), true);
            targetStartTime = Hunt.Now;
        }
        if (Vector3.Distance(Position, guard.Position) <= attackRange) Attack(guard);
    }

    void Attack(Enemy guard)
    {
        if (!Strike(guard))
        {
            Recoil();
            Position = Utility.GetImprovedPos(Position);
            return;
        }
        speed *= 2;
        if (Next() is { } next) SetAttackTarget(next);
        else target = null;
    }

    /// <summary>The nearest guard within reach; one who holds his shield against the hunter comes last.</summary>
    Enemy? Next() => Hunt.Level.enemyList.Where(enemy => Vector3.Distance(enemy.Position, Position) <= multiKillRange)
        .OrderByDescending(enemy => enemy.FallsTo(Vector3.Dot(Vector3.Normalize(enemy.Position - Position), enemy.Forward) > frontal))
        .ThenBy(enemy => Vector3.Distance(enemy.Position, Position)).FirstOrDefault();

    /// <summary>The diamonds are credited first: the last guard ends the level as he falls.</summary>
    bool Strike(Enemy guard)
    {
        bool isFromBehind = Vector3.Dot(Forward, guard.Forward) > frontal, falls = guard.FallsTo(isFromBehind);
        if (falls) collectedDiamond += guard.data.diamondCount;
        Struck?.Invoke(guard, falls);
        guard.OnEnemyAttacked(isFromBehind);
        return falls;
    }

    /// <summary>A shield throws him back.</summary>
    void Recoil()
    {
        StopSteps();
        SetPlayerState(PlayerState.idle);
        TakeBulletThrust(setBack, -Forward);
    }

    /// <summary>He runs into a guard whom he doesn't hunt.</summary>
    internal void OnBump(Enemy guard)
    {
        if (guard != target && playerState != PlayerState.idle && !Strike(guard)) Recoil();
    }

    // ---- wounds

    public void TakeDamage(float damge, float thrust, Vector3 direction)
    {
        if (!isAlive) return;
        playerHealth -= damge;
        Hurt?.Invoke();
        TakeBulletThrust(thrust, direction);
        if (playerHealth > 0) return;
        Hunt.OnPlayerDeath();
        Hunt.SpawnDiamonds(Position, collectedDiamond, true);
        SetPlayerState(PlayerState.dead);
    }

    /// <summary>Moves him, unless a block stands there or would then stand in his way.</summary>
    void TakeBulletThrust(float thrust, Vector3 direction)
    {
        var level = Hunt.Level;
        Vector3 way = direction with { Y = 0 }, to = Position + way * thrust;
        bool isFree = level.IsClear(Position, to + way * Radius) && (playerState == PlayerState.idle || level.IsClear(to, Toward));
        if (isFree) Position = to;
    }

    void PlayerDeath()
    {
        StopSteps();
        isAlive = isActive = false;
        collectedDiamond = 0;
        Hunt.Level.EnableDeathIndicator(Position, true);
    }

    internal void OnLevelClear()
    {
        target = null;
        collectedDiamond = 0;
        Hunt.Run(Leave());
    }

    IEnumerable<float> Leave()
    {
        yield return 1;
        StopSteps();
        isActive = false;
    }
}
