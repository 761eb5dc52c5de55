namespace Hunter;

using System.Numerics;
using static Enemy.EnemyState;

/// <summary>A guard who plans his chase anew in every frame, and whom any strike kills.</summary>
public sealed class AssultEnemy(Hunt hunt, EnemyData data) : UnscaledEnemy(hunt, data)
{
    double startTime;

    public override bool FallsTo(bool isAttackedFromBehind) => true;

    protected override void OnStateChange(EnemyState state)
    {
        switch (state)
        {
            case petrol: SetPetrolPosition(); break;
            case chasing: chaseStartTime = Hunt.Now; break;
            case hardChase: (startTime, hardChaseStartTime) = (0, Hunt.Now); break;
            case shooting: fireStartTime = Hunt.Now; break;
            case dead: Leave(); break;
        }
    }

    void SetPetrolPosition() => SetDestination(GetPetrolTarget(), data.normalSpeed);

    protected override void OnHardChase()
    {
        if (startTime == 0 || Hunt.Now - startTime >= 0.5)
        {
            SetDestination(Utility.GetImprovedPos(Hunt.Player.Position), data.agroSpeed);
            startTime = Hunt.Now;
        }
        Petrol();
    }

    protected override void OnChasePlayer()
    {
        SetDestination(Utility.GetImprovedPos(Hunt.Player.Position), data.agroSpeed);
        Petrol();
    }

    public void SetDestination(Vector3 targetPos, float speed)
    {
        if (Hunt.Level.FindPath(Position, targetPos, false) is not { } path) return;
        points = path.ConvertAll(static corner => corner + new Vector3(0.5f, 0, 0.5f));
        // Planned so often, a way may begin anywhere in his cell.
        if (points.Count > 1 && !Hunt.Level.IsClear(Position, points[1])) points.Insert(1, points[0]);
        StopSteps();
        (this.speed, turnSpeed) = (speed, data.turnSpeed);
        Run(TraversePath(OnPathComplete));
    }

    void OnPathComplete()
    {
        if (enemyState == petrol) SetPetrolPosition();
    }
}
