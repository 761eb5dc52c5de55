/*
 * Drives one guard as a state machine on the hunt's clock. Update picks what the current state
 * does, OnStateChange does what entering a state needs, and walking, turning and aiming run as
 * sequences that yield their waits. Seeing the hunter leads to shooting, losing him to hardChase,
 * that to chasing, and chasing back to petrol. Halt ends the running sequences, so it has to come
 * before the Run it makes room for.
 */
namespace Hunter;

using System.Numerics;
using static Enemy.EnemyState;

/// <summary>
/// The guard of the garden. He patrols and looks round; he stops, aims and shoots when he sees the hunter, runs after him
/// when he has lost him, and comes when another guard falls nearby.
/// </summary>
public sealed class EnemyController(Hunt hunt, EnemyData data) : Enemy(hunt, data)
{
    /// <summary>
    /// In order: units from a target that count as reached, degrees off that count as aimed, free
    /// cells round him that make him look about, and seconds of one flash.
    /// </summary>
    const float near = 0.5f, aimed = 5, open = 5, flash = 0.3f;

    /// <summary>
    /// The shield glows for 6 * 0.3 = 1.8 seconds after shieldStruck; -9 lies further back, so it
    /// is dark when the clock starts at 0.
    /// </summary>
    double fireStartTime, hardChaseStartTime, chaseStartTime, startTime, shieldStruck = -9;
    Vector3 targetPosition;

    /// <summary>What his legs show; 0 stands.</summary>
    public float movementSpeed { get; private set; }

    /// <summary>His shield flashes three times after a strike.</summary>
    public bool isShieldGlowing => Hunt.Now - shieldStruck is >= 0 and < 6 * flash and var since && (int)(since / flash) % 2 == 0;

    protected override float TurnsFirst => 120;

    PlayerController player => Hunt.Player;

    public override void OnLevelStart()
    {
        // A new guard is in petrol already, so this returns without calling OnStateChange. That is
        // why the patrol is started by hand below.
        SetEnemyState(petrol);
        if (Hunt.isTutorialRunning) return;
        movementSpeed = normalSpeed;
        SetPetrolPosition();
    }

    protected override void Update()
    {
        // Cases are tried from the top, so the timed ones must stand before the plain one of their
        // state. hardChase ends by time alone; chasing ends only when its time is over and the
        // last target is reached.
        switch (enemyState)
        {
            case petrol: Petrol(); break;
            case chasing when Hunt.Now - chaseStartTime > chaseTime && IsAtTarget: SetEnemyState(petrol); break;
            case chasing: OnChasePlayer(); break;
            case hardChase when Hunt.Now - hardChaseStartTime > hardChaseTime: SetEnemyState(chasing); break;
            case hardChase: OnHardChase(); break;
            // fireStartTime is also set on entering the state, so the first shot waits a whole
            // interval too.
            case shooting when Hunt.Now - fireStartTime < data.fireInterval: break;
            // He begins to shoot within sightRange but keeps on for one unit more, 5.5 instead of
            // 4.5, so a hunter at the edge doesn't make him change state again and again.
            case shooting when !Sees(data.sightRange + 1): SetEnemyState(hardChase); break;
            case shooting:
                // Set before he turns, so the time of turning counts towards the next interval.
                fireStartTime = Hunt.Now;
                Run(LookAtPlayer(Fire));
                break;
        }
    }

    protected override void OnStateChange(EnemyState state)
    {
        switch (state)
        {
            case petrol: SetPetrolPosition(); break;
            case chasing: Chase(); break;
            case hardChase:
                Halt();
                // 0 means that no run was planned yet, so OnHardChase plans one on its first call
                // instead of after half a second.
                startTime = 0;
                hardChaseStartTime = Hunt.Now;
                movementSpeed = agroSpeed;
                break;
            case shooting:
                Halt();
                fireStartTime = Hunt.Now;
                break;
            case dead: Leave(); break;
        }
    }

    void Halt()
    {
        StopSteps();
        movementSpeed = 0;
    }

    // ---- patrol

    void SetPetrolPosition()
    {
        if (enemyState == dead || Hunt.isTutorialRunning) return;
        movementSpeed = normalSpeed;
        SetDestination(GetPetrolTarget(), normalSpeed, false);
    }

    IEnumerable<float> IdleRotation()
    {
        movementSpeed = 0;
        yield return 0.2f;
        // The upper bound of Next is excluded, so he turns by 90 or 180 degrees, to either side.
        float turn = 90 * Hunt.Random.Next(1, 3) * (Hunt.Random.Next(1, 3) == 1 ? -1 : 1);
        // The waits of the inner sequence have to be handed on, or the turn would be over in a
        // single step.
        foreach (float wait in Turn(Heading + turn, 0.25f)) yield return wait;
        yield return 0.3f;
        SetPetrolPosition();
    }

    /// <summary>He shows his back to the hunter's cover.</summary>
    IEnumerable<float> TutorialRotation()
    {
        movementSpeed = 0;
        yield return 0.2f;
        foreach (float wait in Turn(Heading - 60, 0.25f)) yield return wait;
    }

    IEnumerable<float> Turn(float heading, float haste)
    {
        // Between takes the shorter way round, so a heading past 360 does no harm. He may stop up
        // to 5 degrees short.
        while (MathF.Abs(Headings.Between(Heading, heading)) > aimed)
        {
            TurnTo(heading, haste * data.turnSpeed);
            yield return 0;
        }
    }

    // ---- the chase

    bool IsAtTarget => Vector3.Distance(Position, targetPosition) <= near;

    void Chase()
    {
        Halt();
        chaseStartTime = Hunt.Now;
        RunToPlayer();
    }

    void OnHardChase()
    {
        // Petrol is called for its change to shooting, which it makes only while the hunter is
        // alive.
        if (Sees(data.sightRange)) Petrol();
        else if (startTime == 0 || Hunt.Now - startTime >= 0.5)
        {
            RunToPlayer();
            startTime = Hunt.Now;
        }
    }

    void OnChasePlayer()
    {
        if (Sees(data.sightRange)) Petrol();
        else if (IsAtTarget) RunToPlayer();
    }

    void RunToPlayer()
    {
        isChaseColor = false;
        movementSpeed = agroSpeed;
        // The place is remembered as it is now. IsAtTarget measures against it, not against where
        // the hunter has gone since.
        targetPosition = player.Position;
        SetDestination(targetPosition, agroSpeed, true);
    }

    /// <summary>Another guard has fallen: he starts, and runs to where the hunter is now.</summary>
    public override void OnSensePlayer()
    {
        if (!isActive || Hunt.isTutorialRunning || Vector3.Distance(player.Position, Position) > senseRange) return;
        Halt();
        exclamation = true;
        Run(OnSensePlayerChase());
    }

    IEnumerable<float> OnSensePlayerChase()
    {
        yield return 0.3f;
        exclamation = false;
        // SetEnemyState does nothing when the state stays the same, so a guard who is chasing
        // already calls Chase himself to renew his time and target.
        if (enemyState == chasing) Chase();
        else SetEnemyState(chasing);
    }

    // ---- ways

    public override void SetDestination(Vector3 targetPos, float speed, bool isSettingAttackDestination)
    {
        // Without a way nothing is changed, and a walk that is under way goes on.
        if (!isActive || Hunt.Level.FindPath(Position, targetPos, true) is not { } way) return;
        MoveToMiddles(way);
        // The way begins with his own cell. In an attack its point is replaced by where he stands,
        // so he makes for the next cell at once; on patrol he goes through the middle of his own
        // cell first.
        if (isSettingAttackDestination) way[0] = Position;
        else way.Insert(0, Position);
        points = way;
        exclamation = false;
        // The old walk has to end before the new one is run, or both would move him.
        StopSteps();
        (this.speed, turnSpeed, movementSpeed) = (speed, data.turnSpeed, speed);
        Run(TraversePath(OnPathComplete));
    }

    void OnPathComplete()
    {
        if (enemyState is chasing or hardChase)
        {
            // The view angle isn't asked here: a hunter who is near and not hidden makes him turn
            // round, even from behind.
            var place = Utility.GetImprovedPos(player.Position);
            if (player.isActive && Vector3.Distance(Position, place) <= data.sightRange && Hunt.Level.IsClear(Position, place))
                Run(LookAtPlayer(() => SetEnemyState(shooting)));
            else if (enemyState == chasing) OnChasePlayer();
            else OnHardChase();
        }
        else if (enemyState != petrol) return;
        else if (Hunt.isTutorialRunning) Run(TutorialRotation());
        else if (Hunt.Level.GetClosestFreePoint(Position).Count >= open) Run(IdleRotation());
        else SetPetrolPosition();
    }

    // ---- the shot

    IEnumerable<float> LookAtPlayer(Action callback)
    {
        // Taken once, before the turn: he aims at where the hunter was when it began, and doesn't
        // follow him.
        var way = player.Position - Position;
        float heading = Headings.Of(way);
        while (AngleTo(way) >= aimed)
        {
            TurnTo(heading, 1.5f * data.turnSpeed);
            yield return 0;
        }
        callback();
    }

    /// <summary>A block in the way keeps the hunter safe.</summary>
    void Fire()
    {
        // Asked anew, because the hunter may have died, gone too far or reached cover while the
        // guard was turning.
        if (!player.isAlive) SetEnemyState(petrol);
        else if (Vector3.Distance(Position, player.Position) <= data.sightRange + 1 && Hunt.Level.IsClear(Position, player.Position)) Shoot(damage);
        else SetEnemyState(hardChase);
    }

    // ---- struck

    public override bool OnEnemyAttacked(bool isAttackedFromBehind)
    {
        bool falls = base.OnEnemyAttacked(isAttackedFromBehind);
        if (!falls && data.enemyType == EnemyType.guard) DoShieldGlow();
        return falls;
    }

    void DoShieldGlow() => shieldStruck = Hunt.Now;

    public override void OnEnemyDeath()
    {
        // He doesn't hear himself fall.
        Hunt.enemyDeath -= OnSensePlayer;
        StopSteps();
        Hunt.OnEnemyDeath();
        Hunt.Level.OnEnemyDead(this);
        // Comes after the calls above because it leads to Leave, which makes him inactive. Leave
        // removes the handler a second time, which has no effect.
        SetEnemyState(dead);
        Hunt.SpawnDiamonds(Position, data.diamondCount, false);
        Hunt.Level.EnableDeathIndicator(Position, false);
    }

    internal override void OnBump()
    {
        // A touch from behind alarms him as well. If he still doesn't see the hunter when the
        // interval is over, Update sends him into hardChase.
        if (enemyState != shooting) SetEnemyState(shooting);
    }

    // ---- given

    /// <summary>The free cell beside the hunter that is nearest to him, and then to this guard.</summary>
    public Vector3 GetClosestPointToPlayer()
    {
        Vector3 there = Utility.GetImprovedPos(player.Position), here = Utility.GetImprovedPos(Position);
        // With no free cell round the hunter, the hunter's own place is returned.
        return Hunt.Level.GetClosestFreePoint(player.Position).OrderBy(point => Vector3.Distance(point, there))
            .ThenBy(point => Vector3.Distance(point, here)).DefaultIfEmpty(there).First();
    }
}
