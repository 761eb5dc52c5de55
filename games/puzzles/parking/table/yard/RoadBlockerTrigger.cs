namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>A plate in the road: a car that drives over it raises the posts that hang below its node.</summary>
public sealed class RoadBlockerTrigger : Piece
{
    const double settleAfter = 0.1;

    public Vector3 colliderCenter { get; set; }
    public Vector3 colliderSize { get; set; } = Vector3.One;

    Trigger3D zone = null!;
    Solid look = null!;

    protected override void Awake()
    {
        look = Show(new Solid(Forms.Sheet(), ObstacleForms.Plate) { CastsShadow = false });
        zone = Watch(Shape3D.Box(colliderSize.X * localScale.X, colliderSize.Y * localScale.Y, colliderSize.Z * localScale.Z));
        zone.Entered = body => { if (DrivingCar(body) is not null) TriggerAllChildBlockers(); };
        Settle();
    }

    protected override void Start() => After(settleAfter, Init);

    /// <summary>Puts it on the ground.</summary>
    public void Init()
    {
        if (Yard.GroundAt(position, out var hit)) position = position with { Y = hit.Point.Y + localScale.Y / 1.9f };
        Settle();
    }

    void Settle()
    {
        zone.Position = position + Vector3.Transform(colliderCenter * localScale, rotation);
        (look.Position, look.Rotation) = (position with { Y = 0.012f }, rotation);
        look.Scale = new(colliderSize.X * localScale.X, 1, colliderSize.Z * localScale.Z);
    }

    IEnumerable<Blocker> Blockers => Node.Children.Select(static child => child.Get<Blocker>()).OfType<Blocker>();

    public void TriggerAllChildBlockers()
    {
        foreach (var blocker in Blockers) blocker.Block();
    }

    public void Reset()
    {
        foreach (var blocker in Blockers) blocker.Reset();
    }
}
