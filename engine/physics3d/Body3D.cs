namespace Zolo.Engine;

using System.Numerics;
using Jitter2.Dynamics;

/// <summary>The directions in which a body may move and turn.</summary>
[Flags]
public enum Freedom
{
    None = 0,
    X = 1, Y = 2, Z = 4,
    TurnX = 8, TurnY = 16, TurnZ = 32,
    /// <summary>Stays in the plane that faces the viewer.</summary>
    Upright = X | Y | TurnZ,
    All = X | Y | Z | TurnX | TurnY | TurnZ,
}

/// <summary>Two bodies met; told to each of them.</summary>
/// <param name="Speed">how fast they came together, for sounds</param>
/// <param name="Point">where they met</param>
public readonly record struct Contact3D(Body3D Other, float Speed, Vector3 Point);

/// <summary>A solid thing in a <see cref="Physics3D"/>. Fixed bodies stay where they are put; free ones fall, roll and rest.</summary>
public sealed class Body3D
{
    readonly Physics3D physics;
    readonly RigidBody rigid;
    Action<Contact3D>? touched;
    Vector3 before;
    Quaternion turnBefore;

    internal Body3D(Physics3D physics, RigidBody rigid, int number, string name)
    {
        this.physics = physics;
        this.rigid = rigid;
        Number = number;
        Name = name;
        rigid.Tag = this;
    }

    /// <summary>Tells kinds apart where games go by names; any text will do.</summary>
    public string Name { get; set; }

    /// <summary>What the body belongs to in the game.</summary>
    public object? Owner { get; set; }

    public bool IsFree => rigid.MotionType == MotionType.Dynamic;
    public bool IsRemoved { get; private set; }
    public bool IsAsleep => !rigid.IsActive;

    internal int Number { get; }
    internal RigidBody Rigid => rigid;

    /// <summary>At the start of the running step, before anything was met.</summary>
    internal Vector3 VelocityBefore { get; private set; }

    public Vector3 Position
    {
        get => rigid.Position;
        set
        {
            rigid.Position = value;
            before = value;
        }
    }

    public Quaternion Rotation
    {
        get => rigid.Orientation;
        set { rigid.Orientation = value; turnBefore = value; }
    }

    public Vector3 Velocity { get => rigid.Velocity; set => rigid.Velocity = value; }

    /// <summary>Turning, in radians a second about each axis.</summary>
    public Vector3 Spin { get => rigid.AngularVelocity; set => rigid.AngularVelocity = value; }

    /// <summary>Where to draw it: between the last two steps, as far as the display's moment lies between them.</summary>
    public Vector3 ShownPosition => before == Position ? before : Vector3.Lerp(before, Position, physics.Between);
    public Quaternion ShownRotation => turnBefore == Rotation ? turnBefore : Quaternion.Slerp(turnBefore, Rotation, physics.Between);

    public Freedom Freedom
    {
        get;
        set
        {
            field = value;
            // Where two bodies rub along an axis in which neither can give at all, the solver divides by almost zero and
            // they vanish. Bodies that keep upright may therefore tilt inside a step; what little they did is undone after it.
            keepsUpright = value == Freedom.Upright;
            rigid.AllowedMotion = (MotionAxes)(int)(keepsUpright ? value | Freedom.TurnX | Freedom.TurnY : value);
        }
    } = Freedom.All;

    bool keepsUpright;

    /// <summary>Its place and speed are numbers.</summary>
    internal bool IsSomewhere => float.IsFinite(rigid.Position.LengthSquared() + rigid.Velocity.LengthSquared() + rigid.AngularVelocity.LengthSquared());

    /// <summary>Called after a step; it does not wake the body.</summary>
    internal void KeepUpright()
    {
        if (!keepsUpright || IsAsleep) return;
        ref var now = ref rigid.Data;
        now.AngularVelocity = new(0, 0, now.AngularVelocity.Z);
        Quaternion turned = now.Orientation * Quaternion.Conjugate(turnBefore);
        now.Orientation = Quaternion.Normalize(new(0, 0, turned.Z, turned.W)) * turnBefore;
    }

    public float Mass { get => rigid.Mass; set => rigid.SetMassInertia(value); }

    /// <summary>0 does not bounce, 1 loses nothing; of two bodies the larger counts.</summary>
    public float Bounce { get => rigid.Restitution; set => rigid.Restitution = value; }

    /// <summary>Of two bodies the larger counts.</summary>
    public float Friction { get => rigid.Friction; set => rigid.Friction = value; }

    /// <summary>
    /// Watched between the steps too, so that it never jumps through a wall. Turned off it costs less; what stays slower
    /// than half its own size in a hundredth of a second does not need it.
    /// </summary>
    public bool IsSwift { get => rigid.EnableCcd; set => rigid.EnableCcd = value; }

    /// <summary>
    /// For a ball on a floor of many boxes: it rolls over the seams between them as over one slab. Without this, and
    /// whenever it is <see cref="IsSwift"/>, it hops at each edge and loses speed.
    /// </summary>
    public bool RollsEvenly
    {
        get;
        set
        {
            field = value;
            if (!value) return;
            IsSwift = false;
            physics.Smooth();
        }
    }

    /// <summary>The floor under a ball that rolls evenly.</summary>
    internal (Vector3 Point, Vector3 Normal)? Floor { get; private set; }

    void FindFloor()
    {
        var box = rigid.Shapes[0].WorldBoundingBox;
        Vector3 down = Vector3.Normalize(physics.Gravity) * (box.Max.Y - box.Min.Y);
        Floor = float.IsFinite(down.X) && physics.Ray(Position, Position + down, static body => !body.IsFree) is { } hit ? (hit.Point, hit.Normal) : null;
    }

    /// <summary>Turned off, it meets nothing, and no line, ball or trigger finds it; it still falls and flies on.</summary>
    public bool IsSolid { get; set { if (field != value) { field = value; Part(); } } } = true;

    /// <summary>0 to 31; see <see cref="Physics3D.LetPass"/>.</summary>
    public int Layer
    {
        get;
        set
        {
            ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)value, 31u, nameof(Layer));
            if (field == value) return;
            field = value;
            Part();
        }
    }

    /// <summary>Lets go of all that it touches; what still meets it is found anew in the next step.</summary>
    void Part()
    {
        if (IsRemoved) return;
        physics.Sort();
        WakeNeighbours();
        Wake();
        physics.Part(rigid);
    }

    /// <summary>The share of moving and turning lost in each step.</summary>
    public (float Moving, float Turning) Damping { get => rigid.Damping; set => rigid.Damping = value; }

    /// <summary>Called after the step in which another body was first touched.</summary>
    public Action<Contact3D>? Touched
    {
        get => touched;
        set
        {
            if (touched is null && value is not null) rigid.BeginCollide += Note;
            if (touched is not null && value is null) rigid.BeginCollide -= Note;
            touched = value;
        }
    }

    /// <summary>A sudden push through its middle; it changes the speed by the impulse over the mass.</summary>
    public void Push(Vector3 impulse) => rigid.ApplyImpulse(impulse, true);

    /// <summary>A sudden twist about an axis.</summary>
    public void Twist(Vector3 impulse)
    {
        rigid.SetActivationState(true);
        rigid.AngularVelocity += Jitter2.LinearMath.JVector.Transform(impulse, rigid.InverseInertia);
    }

    /// <summary>Pushes it away from a blast: fully at the centre, not at all at the radius.</summary>
    public void Blast(Vector3 centre, float radius, float impulse)
    {
        if (!IsFree) return;
        var way = Position - centre;
        float distance = way.Length();
        if (distance >= radius) return;
        var direction = distance > 1e-4f ? way / distance : Vector3.UnitY;
        Push(direction * (impulse * (1 - distance / radius)));
    }

    /// <summary>A steady pull in the coming step, whatever it weighs: for a body with a gravity of its own. One that sleeps sleeps on.</summary>
    public void Pull(Vector3 acceleration)
    {
        if (!IsAsleep) rigid.AddForce(acceleration * Mass, wakeup: false);
    }

    /// <summary>A force in the coming step that acts at a place in the world, and so turns the body too.</summary>
    public void Press(Vector3 force, Vector3 at)
    {
        if (!IsAsleep) rigid.AddForce(force, at, false);
    }

    public void Wake() => rigid.SetActivationState(true);

    /// <summary>Takes it out of the world for good.</summary>
    public void Remove()
    {
        if (IsRemoved) return;
        WakeNeighbours();
        IsRemoved = true;
        physics.Remove(this);
    }

    /// <summary>What rested on it must fall when it goes.</summary>
    void WakeNeighbours()
    {
        foreach (var contact in rigid.Contacts)
            (contact.Body1 == rigid ? contact.Body2 : contact.Body1).SetActivationState(true);
    }

    internal void Remember()
    {
        before = rigid.Position;
        turnBefore = rigid.Orientation;
        VelocityBefore = rigid.Velocity;
        if (RollsEvenly && !IsAsleep) FindFloor();
    }

    void Note(Arbiter contact) => physics.Note(this, contact);

    public override string ToString() => $"{Name} #{Number}";
}
