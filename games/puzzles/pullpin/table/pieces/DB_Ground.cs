namespace DropBalls;

using Zolo.Engine;
using static Kinds;

/// <summary>The shelf on which the pot stands. A ball that lands on it is lost, and the level with it.</summary>
public sealed class DB_Ground : Component
{
    protected override void Start()
    {
        var field = Playfield.instance!;
        var area = field.Physics.AddTrigger("ground", new(0, Looks.ShelfTop, 0), Shape3D.Box(20, 0.3f, 20));
        area.Entered = other =>
        {
            if (!area.Enabled || other.Name is not (GreyBallName or ColoredBallName)) return;
            area.Enabled = false;
            DB_GameManager.instance?.OnLevelFailed("A ball missed the pot!");
        };
    }
}
