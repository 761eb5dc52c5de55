namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>Leads through the first garden: strike a guard, take cover while the other one walks, strike him from behind.</summary>
public sealed class Tutorial : Component
{
    enum TutorialState { targetFirstEnemy, takeCoverPosition, targetSecondEnemy }

    static readonly Vector3 enemyTargetPos = new(-1.5f, 0, 4.5f), playerTargetPos = new(1.5f, 0, 7.5f);

    TutorialState state;
    int enemyDiedCount;

    public required Enemy enemy1 { get; init; }
    public required Enemy enemy2 { get; init; }

    static GameManager Game => GameManager.gameManager!;
    static Pointing Signs => Pointing.Instance!;

    /// <summary>The place that has to be tapped next.</summary>
    Vector3 targetPosition =>
        state switch { TutorialState.targetFirstEnemy => enemy1.Position, TutorialState.takeCoverPosition => playerTargetPos, _ => enemy2.Position };

    protected override void Start()
    {
        Game.enemyDeath += OnEnemyDeath;
        Touch.Instance!.Guide = Tap;
        Point();
    }

    protected override void OnDestroy()
    {
        if (GameManager.gameManager is { } game) game.enemyDeath -= OnEnemyDeath;
        if (Touch.Instance is { } touch) touch.Guide = null;
        if (Pointing.Instance is { } signs) signs.Hide();
    }

    void Point()
    {
        StopSteps();
        Signs.Hide();
        Run(StartPointerAndHandAnimation());
    }

    IEnumerator<Wait> StartPointerAndHandAnimation()
    {
        yield return Wait.Seconds(0.3);
        Signs.ShowPointer(() => targetPosition);
        yield return Wait.Seconds(0.2);
        Signs.ShowHand();
    }

    void SetIconOff()
    {
        StopSteps();
        Signs.Hide();
    }

    void Tap(Vector3 place)
    {
        if (Utility.GetImprovedPos(place) == Utility.GetImprovedPos(targetPosition)) CheckForNextWork();
    }

    void CheckForNextWork()
    {
        if (!Game.player.isActive) return;
        switch (state)
        {
            case TutorialState.targetFirstEnemy: Attack(enemy1); break;
            case TutorialState.targetSecondEnemy: Attack(enemy2); break;
            default:
                Game.player.SetPlayerState(PlayerState.walking);
                Game.player.SetDestination(playerTargetPos, false);
                break;
        }
    }

    void Attack(Enemy enemy)
    {
        SetIconOff();
        Game.player.SetAttackTarget(enemy);
    }

    protected override void Update()
    {
        if (state != TutorialState.takeCoverPosition || Vector3.Distance(Game.player.Position, playerTargetPos) > 0.5f) return;
        state = TutorialState.targetSecondEnemy;
        Point();
    }

    void OnEnemyDeath()
    {
        if (++enemyDiedCount > 1)
        {
            Game.enemyDeath -= OnEnemyDeath;
            SetIconOff();
            return;
        }
        enemy2.SetDestination(enemyTargetPos, 1.5f, false);
        state = TutorialState.takeCoverPosition;
        Point();
    }
}
