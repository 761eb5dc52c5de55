namespace Zolo.Tests;

using System.Numerics;
using Duzuvaro2D;
using Zolo.Engine;

/// <summary>
/// Plays as somebody does who has never seen the game: he goes a little way towards the nearest guard, looks, and goes on, whatever
/// cones lie there. When one turns red he runs for cover, waits until all is quiet, and strikes whoever comes within reach.
/// </summary>
/// <param name="reaction">seconds from the red cone until he runs</param>
sealed class Newcomer(World world, double reaction)
{
    const double look = 0.1, pause = 0.8;
    const float stride = 1.5f, reach = 0.9f, sure = 1.5f;

    /// <summary>He needs so much room in his cover.</summary>
    static readonly Vector2[] sides = [new(-0.22f, 0), new(0.22f, 0), new(0, -0.22f), new(0, 0.22f)];

    readonly Fighter finger = new(world, isCareful: false);
    readonly List<Vector2> way = [];
    double seen = double.MaxValue, nextLook, nextStep;
    Vector2? cover;

    static Yard Yard => LevelManager.instance!.Yard;
    static List<EnemyEntity> Guards => EnemyManager.instance!.enemyEntities;

    /// <summary>Plays the level that is about to begin, up to its end.</summary>
    /// <returns>whether he lives</returns>
    public bool Play(double most = 300)
    {
        while (!InputManager.instance!.hasControl) world.Step(World.FrameTime);
        var hunter = GameManager.instance!.player!;
        for (double start = world.Now; !GameManager.instance.isPlayerDead && Guards.Count > 0 && world.Now - start < most; world.Step(World.FrameTime))
        {
            if (world.Now < nextLook) continue;
            nextLook = world.Now + look;
            Decide(hunter.position);
        }
        finger.LetGo();
        return !GameManager.instance.isPlayerDead;
    }

    void Decide(Vector2 place)
    {
        var prey = EnemyManager.instance!.GetClosestEnemy(place)!.position;
        if (Guards.Exists(static guard => guard.enemyState == EnemyEntity.State.Attacking))
        {
            seen = Math.Min(seen, world.Now);
            if (world.Now - seen >= reaction) cover = Shelter(place);
        }
        else
        {
            seen = double.MaxValue;
            if (Guards.TrueForAll(static guard => guard.enemyState == EnemyEntity.State.Idle)) cover = null;
        }

        if (Vector2.Distance(place, prey) <= reach) finger.Touch(prey);
        else if (cover is { } hidden) finger.Touch(hidden);
        else if (world.Now < nextStep) finger.LetGo();
        else
        {
            nextStep = world.Now + pause;
            Yard.Paths.FindPath(place, prey, way, isExact: true);
            finger.Touch(way.Find(at => Vector2.Distance(at, place) >= stride) is var step && step != default ? step : prey);
        }
    }

    /// <summary>The nearest place behind something, whichever way the guards turn.</summary>
    static Vector2? Shelter(Vector2 from)
    {
        Vector2? best = null;
        float least = float.MaxValue;
        for (int column = 0; column < Yard.Columns; column++)
            for (int row = 0; row < Yard.Rows; row++)
                if (Yard.PlaceOf(column, row) is var place && Vector2.Distance(from, place) is var far && far >= 0.3f
                    && far < least && Yard.Paths.IsFree(place) && !Guards.Exists(guard => MaySee(guard, place)))
                    (best, least) = (place, far);
        return best;
    }

    static bool MaySee(EnemyEntity guard, Vector2 place) =>
        Vector2.Distance(guard.position, place) < guard.fovSystem.viewRadius + sure && sides.Any(side => Yard.Walls.IsFree(guard.position, place + side));
}
