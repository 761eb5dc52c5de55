namespace Zolo.Engine;

using System.Numerics;
using nkast.Aether.Physics2D.Dynamics;

public enum FlatKind
{
    /// <summary>Never moves: walls and floors.</summary>
    Fixed,
    /// <summary>Goes where it is sent and pushes others, and nothing pushes it.</summary>
    Guided,
    /// <summary>Falls, flies and is pushed.</summary>
    Free,
}

/// <summary>
/// A thing in <see cref="FlatPhysics"/>. Set it up like a record, then add it:
/// <c>physics.Add(new FlatBody(FlatShape.Circle(0.2f)) { Position = place, Mass = 2, Tag = "ball" });</c>
/// </summary>
public sealed class FlatBody
{
    internal readonly Body inner = new();
    internal nkast.Aether.Physics2D.Common.Vector2 cameFrom;
    readonly FlatShape[] shapes;
    FlatKind kind = FlatKind.Free;
    string layer = FlatPhysics.PlainLayer;
    float mass = 1, bounce, friction = 0.4f;
    bool isSolid = true, isTrigger;
    Vector2 force;

    public FlatBody(params FlatShape[] shapes)
    {
        foreach (var shape in shapes) Reach = Math.Max(Reach, shape.Reach);
        this.shapes = shapes;
        inner.Tag = this;
        foreach (var shape in shapes) inner.CreateFixture(shape.inner);
        inner.BodyType = BodyType.Dynamic;
        Bounce = bounce;
        Friction = friction;
        Weigh();
    }

    internal float Reach { get; }

    /// <summary>Where it lives; null before it is added and after it is removed.</summary>
    public FlatPhysics? Physics { get; internal set; }

    /// <summary>What it stands for in the game.</summary>
    public object? Owner { get; set; }
    public string? Tag { get; set; }

    /// <summary>Which bodies it meets: see <see cref="FlatPhysics.Separate"/>.</summary>
    public string Layer
    {
        get => layer;
        set { layer = value; Refilter(); }
    }

    public FlatKind Kind
    {
        get => kind;
        set
        {
            kind = value;
            if (Physics is not null) SetInnerKind();
        }
    }

    // The library can do this only to a body that has been added.
    void SetInnerKind()
    {
        inner.BodyType = kind switch { FlatKind.Fixed => BodyType.Static, FlatKind.Guided => BodyType.Kinematic, _ => BodyType.Dynamic };
        Weigh();
    }

    internal void Join(FlatPhysics physics)
    {
        Physics = physics;
        if (kind != FlatKind.Free) SetInnerKind();
        Refilter();
    }

    // ---- where it is and how it moves

    public Vector2 Position
    {
        get => FlatPhysics.Outside(inner.Position);
        set
        {
            inner.Position = cameFrom = FlatPhysics.Inside(value);
            Before = value;
        }
    }

    /// <summary>Where it was one step ago; pictures are drawn between the two.</summary>
    public Vector2 Before { get; internal set; }

    /// <summary>Degrees against the clock, as y runs up.</summary>
    public float Rotation
    {
        get => inner.Rotation * 180 / MathF.PI;
        set => inner.Rotation = value * MathF.PI / 180;
    }

    /// <summary>World units a second; up to 40 are kept exactly.</summary>
    public Vector2 Velocity
    {
        get => FlatPhysics.Outside(inner.LinearVelocity);
        set => inner.LinearVelocity = FlatPhysics.Inside(value);
    }

    /// <summary>Degrees a second.</summary>
    public float Spin
    {
        get => inner.AngularVelocity * 180 / MathF.PI;
        set => inner.AngularVelocity = value * MathF.PI / 180;
    }

    /// <summary>Pushes during the next step only: the speed gained is force x 0.02 s / mass.</summary>
    public void AddForce(Vector2 force) => this.force += force;

    internal void TakeForce()
    {
        if (force == Vector2.Zero) return;
        if (kind == FlatKind.Free) Velocity += force * (FlatPhysics.StepTime / Mass);
        force = Vector2.Zero;
    }

    /// <summary>Stands still, force included.</summary>
    public void Stop()
    {
        force = Vector2.Zero;
        inner.LinearVelocity = default;
        inner.AngularVelocity = 0;
    }

    // ---- what it is made of

    public float Mass
    {
        get => mass;
        set { mass = value; Weigh(); }
    }

    /// <summary>The share of its speed that the air takes, a second.</summary>
    public float Damping { get => inner.LinearDamping; set => inner.LinearDamping = value; }

    /// <summary>Speed that rubbing on the ground takes each second, for what is seen from above. Unlike damping it ends in real rest.</summary>
    public float Drag { get; set; }

    /// <summary>0 falls dead, 1 comes back as fast as it came. Two that meet share the mean.</summary>
    public float Bounce
    {
        get => bounce;
        set { bounce = value; foreach (var part in inner.FixtureList) part.Restitution = value; }
    }

    /// <summary>How much its surface holds others that slide along it.</summary>
    public float Friction
    {
        get => friction;
        set { friction = value; foreach (var part in inner.FixtureList) part.Friction = value; }
    }

    public bool Turns { get => !inner.FixedRotation; set => inner.FixedRotation = !value; }

    /// <summary>Never jumps over another moving body, however fast it is. Fixed ones stop everybody.</summary>
    public bool IsFast { get => inner.IsBullet; set => inner.IsBullet = value; }

    /// <summary>Off, it is as air: nothing meets it and no query finds it.</summary>
    public bool IsSolid
    {
        get => isSolid;
        set { if (isSolid != value) { isSolid = value; inner.Enabled = value; } }
    }

    /// <summary>Stops nobody, but notices who comes in and goes out, also those who shoot through between two steps.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set { isTrigger = value; Refilter(); }
    }

    public bool IsAtRest => !inner.Awake || (inner.LinearVelocity == default && inner.AngularVelocity == 0);

    // ---- what happens to it; told after the moment is over, so everything may be changed or removed

    /// <summary>It meets another solid body.</summary>
    public Action<FlatContact>? Touched { get; set; }

    /// <summary>A free body comes into this trigger.</summary>
    public Action<FlatBody>? Entered { get; set; }
    public Action<FlatBody>? Left { get; set; }

    void Weigh()
    {
        if (kind != FlatKind.Free) return;
        float area = 0;
        foreach (var shape in shapes) area += shape.Area;
        if (area > 0)
        {
            float density = mass / (area * FlatPhysics.Scale * FlatPhysics.Scale);
            foreach (var part in inner.FixtureList) part.Shape.Density = density;
            inner.ResetMassData();
        }
        else inner.Mass = mass;
    }

    internal void Refilter()
    {
        if (Physics is null) return;
        // Triggers are watched by FlatPhysics itself.
        var (own, meets) = isTrigger ? (Category.All, Category.None) : Physics.Layers(layer);
        foreach (var part in inner.FixtureList)
        {
            part.CollisionCategories = own;
            part.CollidesWith = meets;
        }
    }
}

/// <summary>Two bodies meet, told from the side of one of them.</summary>
/// <param name="Speed">how fast they ran at each other, in world units a second</param>
/// <param name="Velocity">the other's movement as seen from this one, glancing part included</param>
public readonly record struct FlatContact(FlatBody Body, FlatBody Other, Vector2 Point, float Speed, Vector2 Velocity);
