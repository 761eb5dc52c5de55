namespace Where_is_the_floor;

using System.Numerics;
using Zolo.Engine;
using Zolo.LevelGames;

/// <summary>In the first level a hand shows how the ball is rolled, until it has rolled.</summary>
sealed class FirstRoll(SpaceView view, Body3D ball, Lesson lesson) : Component
{
    const float rolled = 1.2f, drag = 190;

    Vector3? start;

    protected override void Update()
    {
        if (floor_LevelManager.instance is not { IsNewcomer: true }) { Destroy(); return; }
        if (start is null)
        {
            if (floor_SphereMovement.instance is not { isTouchLocked: false }) return;
            start = ball.Position;
            lesson.Teach("Hold and drag to roll", part => view.Position + view.ToView(ball.ShownPosition) - new Vector2(0, drag * part));
        }
        // While a finger steers, the hand would only lie in the way.
        lesson.Active = floor_SphereMovement.instance is { isDragging: false };
        if (Vector3.Distance(start.Value, ball.Position) < rolled) return;
        lesson.Active = false;
        Destroy();
    }
}
