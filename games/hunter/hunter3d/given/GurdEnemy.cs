namespace Hunter;

using System.Numerics;
using static Enemy.EnemyState;

/// <summary>A guard with a shield who is led by an agent: he only says where he wants to go.</summary>
public sealed class GurdEnemy(Hunt hunt, EnemyData data) : UnscaledEnemy(hunt, data)
{
    const float arrived = 0.2f;

    Vector3 destination;
    bool isStopped;

    /// <summary>What is left of the way, as the crow flies.</summary>
    float remainingDistance => Vector3.Distance(Position, destination);

    protected override void OnPetrol()
    {
        if (points.Count == 0 || remainingDistance < arrived) SetAgent(GetPetrolTarget());
        Petrol();
    }

    protected override void OnStateChange(EnemyState state)
    {
        isStopped = state is shooting or dead;
        if (isStopped) StopSteps();
        speed = state == petrol ? data.normalSpeed : data.agroSpeed;
        switch (state)
        {
            case petrol: SetAgent(GetPetrolTarget()); break;
            case chasing: chaseStartTime = Hunt.Now; break;
            case hardChase: hardChaseStartTime = Hunt.Now; break;
            case shooting: fireStartTime = Hunt.Now; break;
            case dead: Leave(); break;
        }
    }

    protected override void OnHardChase()
    {
        SetAgent(Hunt.Player.Position);
        Petrol();
    }

    protected override void OnChasePlayer()
    {
        SetAgent(Hunt.Player.Position);
        if (remainingDistance < arrived && data.isRandomChase) SetAgent(GetPetrolTarget());
        Petrol();
    }

    void SetAgent(Vector3 place)
    {
        if (isStopped || Hunt.Level.FindPath(Position, place, false) is not { } path) return;
        destination = Utility.GetImprovedPos(place);
        points = path.ConvertAll(static corner => corner + new Vector3(0.5f, 0, 0.5f));
        if (points.Count > 1 && !Hunt.Level.IsClear(Position, points[1])) points.Insert(1, points[0]);
        StopSteps();
        (speed, turnSpeed) = (enemyState == petrol ? data.normalSpeed : data.agroSpeed, data.turnSpeed);
        Run(TraversePath(static () => { }));
    }
}
