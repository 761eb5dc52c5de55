namespace Hunter;

using System.Numerics;
using Zolo.Engine;

/// <summary>A finger on the garden: which guard it means, or which place on the ground.</summary>
public sealed class Touch(SpaceView view, Hunt hunt) : Component
{
    const float top = 0.75f, tall = 1.5f;

    /// <summary>A hat's brim belongs to the guard too, and so does what a finger covers however far away he is.</summary>
    const float wide = 0.7f, finger = 38;

    /// <summary>The guide of the tutorial listens while it is there; it wants the press.</summary>
    public Action<Vector3>? Guide { get; set; }

    public static Touch? Instance => World.Published<Touch>();

    protected override void Awake()
    {
        Publish();
        view.Pressed = pointer => { if (Guide is not null && Find(pointer) is { } found) Guide(found.Guard?.Position ?? found.Place); };
        view.Released = pointer =>
        {
            if (!pointer.IsCancelled && World.Input.Pointers.Count <= 1 && Find(pointer) is { } found) hunt.Player.HandleInput(found.Place, found.Guard);
        };
    }

    (Vector3 Place, Enemy? Guard)? Find(Pointer pointer)
    {
        var at = view.FromCanvas(pointer.Meant);
        var guard = hunt.Level.enemyList.Where(enemy => Away(enemy, at) < Reach(enemy)).MinBy(enemy => Away(enemy, at));
        var ground = OnHeight(at, 0);
        // The upper side of a block hides the floor behind it.
        bool isBlock = hunt.Level.GetGridCellFromWorldPos(OnHeight(at, top)) is { isWalkable: false };
        return guard is not null ? (guard.Position, guard) : isBlock ? null : (ground, null);
    }

    float Reach(Enemy enemy)
    {
        var feet = view.ToView(enemy.Position);
        float cell = MathF.Max(Vector2.Distance(feet, view.ToView(enemy.Position + Vector3.UnitX)),
            Vector2.Distance(feet, view.ToView(enemy.Position + Vector3.UnitZ)));
        return MathF.Max(finger, wide * cell);
    }

    /// <summary>From head and feet as they are seen, in units of the canvas.</summary>
    float Away(Enemy enemy, Vector2 at)
    {
        Vector2 feet = view.ToView(enemy.Position), way = view.ToView(enemy.Position + new Vector3(0, tall, 0)) - feet;
        return Vector2.Distance(at, feet + way * Math.Clamp(Vector2.Dot(at - feet, way) / way.LengthSquared(), 0, 1));
    }

    Vector3 OnHeight(Vector2 at, float height)
    {
        Vector3 eye = view.Space.Eye.Position, way = view.ToSpace(at, 1) - eye;
        return eye + way * ((height - eye.Y) / way.Y);
    }
}
