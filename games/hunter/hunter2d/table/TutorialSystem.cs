namespace Duzuvaro2D;

using System.Numerics;
using Zolo.Engine;

/// <summary>The first visit: strike a guard, hide from the next, strike him too. Levels are made only after that.</summary>
public sealed class TutorialSystem : Component
{
    const string folder = "hunter2d";

    readonly Cast cast;
    readonly Node world;
    readonly Node handTransform = new Image("hunter2d/figures/hand-pointing", "Hand").Sized(104, 104).Pivoted(0.5f, 0.04f).Hidden();
    EnemyEntity firstEnemy = null!, secondEnemy = null!;
    Vector2 secondEnemyMovePos, hidePlace;
    HidePoint hidePoint = null!;
    Player player = null!;

    internal TutorialSystem(Cast cast, Node world) => (this.cast, this.world) = (cast, world);

    // The yard must stand before anybody looks at it, and after the game knows whether it is the first.
    public override int Order => -19;

    protected override void Start()
    {
        if (GameManager.instance is { isFirst: true }) InitializeTutorial();
    }

    public void InitializeTutorial()
    {
        UIManager.instance?.FadeOut();
        var yard = Yard.Of(File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "levels", folder, "tutorial.txt")), out var marks);
        LevelManager.instance!.Use(yard);
        (secondEnemyMovePos, hidePlace) = (marks['x'], marks['h']);
        firstEnemy = cast.AddGuard(EnemyEntity.EnemyType.Green, yard.Guards[0], 120, isActive: false);
        secondEnemy = cast.AddGuard(EnemyEntity.EnemyType.Yellow, yard.Guards[1], 200, isActive: false);
        secondEnemy.Node.Tag = "Untagged";
        player = cast.AddHunter(yard.Hunter!.Value);

        hidePoint = new HidePoint { onTap = OnHidePointTap };
        world.Add(new Node("Hide here").Hidden().At(Ground.ToLayer(hidePlace))).Attach(hidePoint);
        world.Add(handTransform).TakesInput = false;

        firstEnemy.onEnemyDeath += OnFirstEnemyKilled;
        secondEnemy.onEnemyDeath += OnSecondEnemyKilled;
        var input = InputManager.instance!;
        input.hasControl = false;
        input.onClickEnemy += HideHand;
        Run(ShowHand(1, firstEnemy));
    }

    IEnumerator<Wait> ShowHand(double delay, EnemyEntity enemy)
    {
        yield return Wait.RealSeconds(delay);
        PointAt(Ground.ToLayer(enemy.position) - new Vector2(0, 20));
    }

    IEnumerator<Wait> ShowHand(double delay, Vector2 place)
    {
        yield return Wait.RealSeconds(delay);
        PointAt(Ground.ToLayer(place) + new Vector2(0, 14));
    }

    void PointAt(Vector2 place)
    {
        handTransform.StopMotion();
        handTransform.Position = place;
        handTransform.Scale = Vector2.One;
        handTransform.Active = true;
        handTransform.ScaleTo(0.9f, 0.25).Repeat(-1, Loop.ThereAndBack).RealTime();
        InputManager.instance!.hasControl = true;
    }

    public void HideHand(EnemyEntity? enemy)
    {
        handTransform.Active = false;
        handTransform.StopMotion();
        handTransform.Scale = Vector2.One;
    }

    public void OnFirstEnemyKilled()
    {
        HideHand(firstEnemy);
        if (!secondEnemy.isDead) Run(LetSecondCome());
    }

    IEnumerator<Wait> LetSecondCome()
    {
        var input = InputManager.instance!;
        input.hasControl = false;
        secondEnemy.MoveToAlertState();
        secondEnemy.MoveToPosition(secondEnemyMovePos);
        yield return Wait.RealSeconds(1);
        secondEnemy.OnPause();
        Run(ShowHand(0.2, hidePlace));
        yield return Wait.RealSeconds(0.2);
        hidePoint.Node.Active = true;
    }

    /// <summary>Whoever leads him there with a held finger has hidden him as well.</summary>
    protected override void Update()
    {
        if (hidePoint is { Node.IsActive: true } && Vector2.Distance(player.position, hidePlace) < 0.3f) OnHidePointTap();
    }

    public void OnHidePointTap()
    {
        HideHand(null);
        secondEnemy.OnUnpause();
        hidePoint.Node.Active = false;
        InputManager.instance!.hasControl = false;
        player.FindPathAndMove(hidePlace);
        Run(LetStrikeAgain());
    }

    IEnumerator<Wait> LetStrikeAgain()
    {
        yield return Wait.RealSeconds(3);
        Run(ShowHand(1, secondEnemy));
        yield return Wait.RealSeconds(1);
        secondEnemy.Node.Tag = InputManager.EnemyTag;
    }

    /// <summary>Whoever strikes him before it was his turn has learnt it as well.</summary>
    public void OnSecondEnemyKilled()
    {
        StopSteps();
        HideHand(secondEnemy);
        hidePoint.Node.Active = false;
        if (GameManager.instance is not { } game) return;
        game.isLevelComplete = true;
        UIManager.instance?.LoadNextLevel(isDead: false);
        After(0.5, CompleteTutorial);
    }

    /// <summary>The first made level is number one. An empty one is saved until then: without any, a player who leaves now would be taught again.</summary>
    public void CompleteTutorial()
    {
        SaveLoad.SetIsFirst(false);
        SaveLoad.SaveCurrentLevel([], [], [], 0);
        if (GameManager.instance is { } game) game.isFirst = false;
    }
}
