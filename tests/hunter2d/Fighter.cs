namespace Zolo.Tests;

using System.Numerics;
using Duzuvaro2D;
using Zolo.Engine;

/// <summary>
/// A scripted finger. It looks ten times a second, goes for the nearest guard; when it is careful only if nobody
/// looks at the way there, and it hides from cones that come near.
/// </summary>
sealed class Fighter(World world, bool isCareful)
{
    /// <param name="Shots">that hit the hunter</param>
    public readonly record struct Fight(bool Won, double Seconds, int Shots);

    const double reaction = 0.1;

    static GameManager Game => GameManager.instance!;
    static List<EnemyEntity> Guards => EnemyManager.instance!.enemyEntities;

    Scene scene => LevelManager.instance!.Scene;

    /// <summary>Plays the level that is about to begin, up to its end.</summary>
    /// <param name="frame">called with each frame</param>
    public Fight Play(double most = 120, Action? frame = null)
    {
        while (!InputManager.instance!.hasControl) Step();
        var hunter = Game.player!;
        double start = world.Now, next = 0;
        while (!Game.isPlayerDead && EnemyManager.instance!.enemyAlive > 0 && world.Now - start < most)
        {
            if (world.Now >= next)
            {
                next = world.Now + reaction;
                Look(hunter);
            }
            Step();
        }
        LetGo();
        return new(EnemyManager.instance!.enemyAlive == 0, world.Now - start,
            hunter.playerHealthSystem.playerHealthMax - hunter.playerHealthSystem.currentHealth);

        void Step()
        {
            world.Step(World.FrameTime);
            frame?.Invoke();
        }
    }

    void Look(Player hunter)
    {
        EnemyEntity? prey = null;
        float least = float.MaxValue;
        foreach (var guard in Guards)
        {
            float distance = Vector2.Distance(hunter.position, guard.position);
            if (distance < least && (!isCareful || distance < 1 || IsSafe(hunter, guard))) (prey, least) = (guard, distance);
        }
        if (prey is not null) Touch(prey.position);
        else if (Guards.Any(guard => IsSeen(guard, hunter.position, 0.7f))) Touch(Shelter(hunter.position));
        else LetGo();
    }

    readonly List<Vector2> way = [];

    /// <summary>Nobody looks at the way there, as far as one can tell now. The last step is always seen by somebody.</summary>
    bool IsSafe(Player hunter, EnemyEntity prey)
    {
        LevelManager.instance!.Yard.Paths.FindPath(hunter.position, prey.position, way, isExact: true);
        foreach (var place in way)
            if (Vector2.Distance(place, prey.position) > 0.8f && Guards.Any(guard => IsSeen(guard, place, 0.3f))) return false;
        return true;
    }

    /// <summary>With some room to spare: guards walk and turn.</summary>
    static bool IsSeen(EnemyEntity guard, Vector2 place, float room)
    {
        var to = place - guard.position;
        float distance = to.Length();
        return distance < guard.fovSystem.viewRadius + room && LevelManager.instance!.Yard.Walls.IsFree(guard.position, place)
            && MathF.Abs(MathHelpers.DeltaAngle(guard.heading, MathHelpers.GetAngleFromVectorFloat(to))) < guard.fovSystem.viewAngle / 2 + 8 + 30 * room;
    }

    /// <summary>The nearest place that nobody looks at.</summary>
    static Vector2 Shelter(Vector2 from)
    {
        var yard = LevelManager.instance!.Yard;
        var (best, least) = (from, float.MaxValue);
        for (int column = 0; column < yard.Columns; column++)
            for (int row = 0; row < yard.Rows; row++)
                if (yard.PlaceOf(column, row) is var place && yard.Paths.IsFree(place) && Vector2.Distance(place, from) is var distance
                    && distance < least && !Guards.Any(guard => IsSeen(guard, place, 0.7f)))
                    (best, least) = (place, distance);
        return best;
    }

    bool isDown;
    Vector2 pixel;

    public void Touch(Vector2 place)
    {
        pixel = Vector2.Transform(Vector2.Clamp(scene.Camera.ToCanvas(Ground.Seen(place)),
            CameraController.instance!.Free.UpperLeft + Vector2.One, scene.Root.Size - Vector2.One), world.Screen.MatrixOf(scene.Root.Size));
        if (isDown) world.Input.Move(0, pixel.X, pixel.Y);
        else world.Input.Down(0, pixel.X, pixel.Y);
        isDown = true;
    }

    public void LetGo()
    {
        if (isDown) world.Input.Up(0, pixel.X, pixel.Y);
        isDown = false;
    }
}
