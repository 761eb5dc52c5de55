namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>The hunter: runs after the finger, or after a guard, and cuts down every guard who comes within reach of his blade.</summary>
public sealed class Player : Mover
{
    const float lookAhead = 0.25f, chaseEvery = 0.1f, dashTime = 0.1f, streakTime = 1, finest = 1 / 30f;

    public required PlayerHealthSystem playerHealthSystem { get; init; }
    public required AvatarAnimationSystem animationSystem { get; init; }
    public required RouteLine lr { get; init; }
    public required TargetMark attackSpriteTransform { get; init; }

    /// <summary>Units a second.</summary>
    public float moveSpeed { get; init; } = 10;

    /// <summary>How far he likes to see when he has come to rest.</summary>
    public float rayLength { get; init; } = 1;

    /// <summary>What his blade reaches, along his heading and across it. Without one he strikes nobody.</summary>
    public Vector2 hitboxSize { get; init; }

    /// <summary>Seconds between two strikes.</summary>
    public float killRate { get; init; } = 0.2f;

    public bool isMoving { get; private set; }

    /// <summary>Runs after a guard who was touched.</summary>
    public bool attacking { get; private set; }
    public EnemyEntity? targetEnemy { get; private set; }

    /// <summary>Strikes with less than a second between them.</summary>
    public int killStreakCount { get; private set; }
    public double lastKillTime { get; private set; }

    readonly List<Vector2> pathVector = [], dash = [];
    readonly List<EnemyEntity> eeInsideHitBox = [];
    double nextKill, nextChase;
    readonly Action onMoveStart, onMoveComplete, prepareAndMove;
    GameManager? game;
    InputManager? input;

    public Player()
    {
        onMoveStart = OnMoveStart;
        onMoveComplete = OnMoveComplete;
        prepareAndMove = PrepareAndMoveAlongPath;
    }

    double now => Scene.Now;

    protected override void Start()
    {
        (game, input) = (GameManager.instance, InputManager.instance);
        if (CameraController.instance is { } camera) camera.target = this;
        if (game is not null)
        {
            game.player = this;
            game.onPlayerDeath += OnDeath;
            game.onLevelComplete += OnLevelComplete;
        }
        if (input is not null)
        {
            input.onClickGround += PrepareAndMoveAlongPath;
            input.onClickEnemy += OnClickEnemy;
        }
    }

    protected override void Update()
    {
        if (game is null or { isPaused: true } or { isPlayerDead: true }) return;
        // However long a frame takes, he runs past nobody.
        int parts = Math.Max(1, (int)MathF.Ceiling(World.Delta / finest - 0.01f));
        for (int i = 0; i < parts; i++)
        {
            if (i > 0 && isMoving && GetEnemiesInsideHitbox().Count > 0) KillEnemiesInsideHitBox();
            moveTween.Advance(World.Delta / parts);
            rotTween.Advance(World.Delta / parts);
        }
        if (attacking && now >= nextChase)
        {
            nextChase = now + chaseEvery;
            if (targetEnemy is { isDead: false } target) FindPathAndMove(target.position);
        }
        if (now - lastKillTime > streakTime) killStreakCount = 0;
        if (isMoving)
        {
            OnMoveUpdate();
            Effects.instance?.Dust(position);
            GetEnemiesInsideHitbox();
        }
        if (eeInsideHitBox.Count > 0) KillEnemiesInsideHitBox();
    }

    // ---- walking

    /// <summary>Runs to the last touched place.</summary>
    public void PrepareAndMoveAlongPath()
    {
        if (game is null or { isPaused: true } || input is null) return;
        attacking = false;
        FindPathAndMove(input.clickPosition);
    }

    public void FindPathAndMove(Vector2 target)
    {
        Yard.Paths.FindPath(position, target, pathVector, isExact: attacking);
        if (Vector2.Distance(pathVector[^1], position) < 0.25f)
        {
            // He is there. After a strike nothing else would bring him to rest.
            if (isMoving && !moveTween.IsActive) OnMoveComplete();
            return;
        }
        if (!attacking)
        {
            attackSpriteTransform.Hide();
            targetEnemy = null;
        }
        DrawPath(pathVector);
        Move();
    }

    public void DrawPath(List<Vector2> points) => lr.Show(points, hasArrow: !attacking);

    public void Move()
    {
        moveTween.Follow(pathVector, moveSpeed, lookAhead, 0, onMoveStart, onMoveComplete);
        animationSystem.Walk();
    }

    public void OnMoveStart() => isMoving = true;

    /// <summary>The line begins at his feet.</summary>
    public void OnMoveUpdate()
    {
        if (game is null or { isPlayerDead: true } || pathVector.Count == 0) return;
        int passed = 0;
        while (passed < pathVector.Count && Vector2.Distance(pathVector[passed], position) < 0.3f) passed++;
        pathVector.RemoveRange(0, Math.Max(0, passed - 1));
        pathVector[0] = position;
        lr.Show(pathVector, hasArrow: !attacking);
    }

    public void OnMoveComplete()
    {
        isMoving = false;
        animationSystem.Idle();
        StopMoving();
        pathVector.Clear();
        lr.Clear();
        FixRotationOnMoveComplete();
    }

    /// <summary>Who stopped with his face to a wall turns where there is room: up, down, left or right.</summary>
    public void FixRotationOnMoveComplete()
    {
        if (heading != 45 && !IsBlocked(heading)) return;
        foreach (float free in (ReadOnlySpan<float>)[90, -90, 180, 0])
        {
            if (IsBlocked(free)) continue;
            TurnWithin(free, 0.25f);
            return;
        }
    }

    bool IsBlocked(float direction) => Yard.Walls.Cast(position, MathHelpers.GetVectorFromAngle(direction), rayLength, out _);

    void TurnWithin(float target, float seconds) => rotTween.To(target, MathF.Max(1, MathF.Abs(MathHelpers.DeltaAngle(heading, target))) / seconds);

    // ---- chasing

    public void OnClickEnemy(EnemyEntity enemy)
    {
        if (game is null or { isPaused: true }) return;
        if (!attacking || targetEnemy != enemy) nextChase = now;
        (attacking, targetEnemy) = (true, enemy);
        lr.HideArrow();
        attackSpriteTransform.Show(enemy);
    }

    // ---- striking

    /// <summary>Guards whom his blade reaches where he stands now.</summary>
    public List<EnemyEntity> GetEnemiesInsideHitbox()
    {
        eeInsideHitBox.Clear();
        var half = hitboxSize / 2;
        if (half.X <= 0 || half.Y <= 0) return eeInsideHitBox;
        Vector2 ahead = forward, aside = new(-ahead.Y, ahead.X);
        foreach (var enemy in EnemyManager.instance!.enemyEntities)
        {
            var way = enemy.position - position;
            var inBox = new Vector2(Vector2.Dot(way, ahead), Vector2.Dot(way, aside));
            if (Vector2.Distance(Vector2.Clamp(inBox, -half, half), inBox) < EnemyEntity.BodyRadius) eeInsideHitBox.Add(enemy);
        }
        return eeInsideHitBox;
    }

    public void KillEnemiesInsideHitBox()
    {
        for (int i = eeInsideHitBox.Count - 1; i >= 0; i--)
        {
            var enemy = eeInsideHitBox[i];
            if (enemy.isDead || enemy.IsDestroyed) eeInsideHitBox.RemoveAt(i);
            else if (now > nextKill)
            {
                nextKill = now + killRate;
                KillEnemy(enemy);
                return;
            }
        }
    }

    public void KillEnemy(EnemyEntity enemy)
    {
        if (enemy.isDead || game is null or { isPlayerDead: true }) return;
        bool goesOn = enemy != targetEnemy;
        killStreakCount++;
        lastKillTime = now;
        enemy.Die();
        animationSystem.Attack();
        Effects.instance?.Slash(enemy.position, heading);
        CameraController.instance?.ShakeCamera(0.3f, 0.35f);
        CoinSpawner.instance?.SpawnCoins(enemy.position, 0, getCollected: true, 0.25f, 0.02f);
        attackSpriteTransform.Hide();
        if (killStreakCount > 1) UIManager.instance?.ShowKillStreak(killStreakCount, enemy.position);
        DashToPoint(enemy.position, goesOn);
        TurnWithin(MathHelpers.GetAngleFromVectorFloat(enemy.position - position), 0.15f);
        (attacking, targetEnemy) = (false, null);
        eeInsideHitBox.Remove(enemy);
        AudioManager.instance?.PlaySlashAudio();
        UIManager.instance?.SlashFlash();
    }

    /// <summary>A leap after a strike; then he may run on to the last touched place.</summary>
    public void DashToPoint(Vector2 pos, bool continuePathAfterDash)
    {
        StopMoving();
        dash.Clear();
        dash.Add(pos);
        moveTween.Follow(dash, Vector2.Distance(position, pos) / dashTime + 0.001f, 0, 0, null, continuePathAfterDash ? prepareAndMove : onMoveComplete);
    }

    // ---- ends

    public void OnDeath()
    {
        isMoving = false;
        RemoveEvents();
        StopMoving();
        lr.Clear();
        attackSpriteTransform.Hide();
        LevelManager.instance!.LeaveBehind(this, World.Random.Next(0, 360), 1);
    }

    public void OnLevelComplete() => OnMoveComplete();

    public void RemoveEvents()
    {
        if (game is not null)
        {
            game.onPlayerDeath -= OnDeath;
            game.onLevelComplete -= OnLevelComplete;
        }
        if (input is null) return;
        input.onClickGround -= PrepareAndMoveAlongPath;
        input.onClickEnemy -= OnClickEnemy;
    }

    protected override void OnDestroy()
    {
        RemoveEvents();
        if (game?.player == this) game.player = null;
    }
}
