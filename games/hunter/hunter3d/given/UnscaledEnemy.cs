namespace Hunter;

using static Enemy.EnemyState;

/// <summary>What the two other kinds of guards share: no level makes them stronger, and they shoot without turning.</summary>
public abstract class UnscaledEnemy(Hunt hunt, EnemyData data) : Enemy(hunt, data)
{
    protected double fireStartTime, hardChaseStartTime, chaseStartTime;

    protected override void Update()
    {
        switch (enemyState)
        {
            case petrol: OnPetrol(); break;
            case chasing when Hunt.Now - chaseStartTime > data.chaseTime: SetEnemyState(petrol); break;
            case chasing: OnChasePlayer(); break;
            case hardChase when Hunt.Now - hardChaseStartTime > data.hardChaseTime: SetEnemyState(chasing); break;
            case hardChase: OnHardChase(); break;
            case shooting when Hunt.Now - fireStartTime < data.fireInterval: break;
            case shooting when !Sees(data.sightRange): SetEnemyState(hardChase); break;
            case shooting:
                fireStartTime = Hunt.Now;
                Fire();
                break;
        }
    }

    protected virtual void OnPetrol() => Petrol();
    protected abstract void OnHardChase();
    protected abstract void OnChasePlayer();

    void Fire()
    {
        if (Hunt.Player.isAlive) Shoot(data.damge);
        else SetEnemyState(petrol);
    }

    public override void OnSensePlayer()
    {
        if (isActive && System.Numerics.Vector3.Distance(Hunt.Player.Position, Position) <= data.senseRange) SetEnemyState(chasing);
    }

    public override void OnEnemyDeath()
    {
        Hunt.enemyDeath -= OnSensePlayer;
        Hunt.SpawnDiamonds(Position, data.diamondCount, false);
        Hunt.Level.OnEnemyDead(this);
        SetEnemyState(dead);
    }
}
