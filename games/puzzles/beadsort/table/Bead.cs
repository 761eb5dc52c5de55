namespace BeadSort;

using System.Numerics;
using Zolo.Engine;

public enum BeadState
{
    Pooled,
    /// <summary>Falls or lies, and is moved by the physics.</summary>
    Loose,
    /// <summary>In the sucker.</summary>
    Carried,
    /// <summary>On its way back from the ground.</summary>
    Flying,
}

/// <summary>A bead of one of the pools. It knows in which tray it lies, and tells it when it comes and goes.</summary>
public class Bead(Space space, Physics3D physics, BeadShape shape)
{
    /// <summary>What lies lower, and in no tray, lies beside them.</summary>
    const float ground = 0.75f;

    /// <summary>The middle of one that lies in a tray.</summary>
    public const float Lying = 1;

    const float flightTime = 0.5f, flashTime = 0.5f;

    /// <summary>A slower one can't jump through a wall between two steps, and two hundred cost half when nobody has to watch that.</summary>
    const float swift = 22;

    readonly CustomGravity gravity = new();
    Vector3 from, to;
    float flown, flash;

    public BeadType type { get; private set; }
    public BeadState State { get; private set; }
    public BeadHolder? Holder { get; private set; }
    public Solid? Look { get; private set; }
    public Body3D? Body { get; private set; }

    /// <summary>1 for a bead as the pool has it.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>It does not lie in the tray of its own colour.</summary>
    public bool isPickable => State == BeadState.Loose && Holder?.beadType != type;

    public Vector3 Position => Body?.Position ?? Look?.Position ?? default;

    /// <summary>Told how hard it has hit something.</summary>
    public Action<float>? Clicked { get; set; }

    /// <summary>Out of the pool, above a tray.</summary>
    public void Appear(BeadType type, Vector3 place, Quaternion turn, float scale)
    {
        (this.type, Scale) = (type, scale);
        Look = space.Add(new Solid(BeadForms.Of(shape, type, large: scale > 1.1f), BeadForms.Material(Utility.GetColorFromBeadType(type))).Scaled(scale));
        Loosen(place, default, CustomGravity.Pouring);
        Body!.Rotation = turn;
    }

    /// <summary>Gives it back to the physics.</summary>
    public void Loosen(Vector3 place, Vector3 speed, float scale)
    {
        State = BeadState.Loose;
        gravity.gravityScale = scale;
        Body = physics.AddFree("Bead", place, Shape3D.Ball(BeadForms.Radius * Scale));
        Body.Rotation = Look!.Rotation;
        Body.Velocity = speed;
        Body.Friction = 0.3f;
        Body.Bounce = 0.15f;
        Body.Damping = (0.003f, 0.1f);
        Body.Touched = contact => Clicked?.Invoke(contact.Speed);
        Look.On(Body);
    }

    /// <summary>Out of the sucker.</summary>
    public virtual void Drop(Vector3 place, Vector3 speed) => Loosen(place, speed, CustomGravity.Dropped);

    /// <summary>Takes it out of the physics; who calls moves its look from now on.</summary>
    public void Catch()
    {
        Leave();
        State = BeadState.Carried;
    }

    void Leave()
    {
        Enter(null);
        if (Body is null) return;
        (Look!.Position, Look.Rotation, Look.Body) = (Body.Position, Body.Rotation, null);
        Body.Remove();
        Body = null;
    }

    /// <summary>Back into the pool, whatever it was doing.</summary>
    public void Return()
    {
        if (State == BeadState.Pooled) return;
        Leave();
        space.Remove(Look!);
        (Look, State, flash, Scale) = (null, BeadState.Pooled, 0, 1);
    }

    /// <summary>The sucker asks for a bead that is at home.</summary>
    public void Flash()
    {
        if (flash > 0) return;
        flash = flashTime;
        Look!.Material = BeadForms.Material(Utility.GetHighlightedColorFromBeadType(type)) with { Glow = 0.25f };
    }

    /// <param name="dropPoint">where a bead goes that has fallen beside the trays</param>
    public void FixedUpdate(IReadOnlyList<BeadHolder> holders, Func<Vector3> dropPoint)
    {
        if (flash > 0 && (flash -= Physics3D.StepTime) <= 0) Look!.Material = BeadForms.Material(Utility.GetColorFromBeadType(type));
        if (State == BeadState.Flying) Fly();
        if (State != BeadState.Loose) return;
        if (Body!.IsRemoved)   // the physics has lost it
        {
            FlyTo(dropPoint());
            return;
        }
        if (Body.IsAsleep && Holder is not null) return;
        Body.IsSwift = Body.Velocity.LengthSquared() > swift * swift;
        gravity.Pull(Body);
        if (Holder?.Holds(Body.Position) != true) Enter(holders.FirstOrDefault(holder => holder.Holds(Body.Position)));
        if (Holder is not null)
        {
            gravity.gravityScale = CustomGravity.Resting;
            if (Body.Position.Y < TrayForms.Floor) Body.Position = Body.Position with { Y = TrayForms.Floor + 0.25f };
        }
        else if (Body.Position.Y < ground || Body.IsAsleep) FlyTo(dropPoint());
    }

    void Enter(BeadHolder? holder)
    {
        if (holder == Holder) return;
        var left = Holder;
        Holder = holder;
        left?.OnTriggerExit(this);
        holder?.OnTriggerEnter(this);
    }

    void FlyTo(Vector3 place)
    {
        Leave();
        (State, from, to, flown) = (BeadState.Flying, Look!.Position, place, 0);
    }

    void Fly()
    {
        flown += Physics3D.StepTime / flightTime;
        Look!.Position = Vector3.Lerp(from, to, MathF.Min(1, flown)) + new Vector3(0, MathF.Sin(MathF.Min(1, flown) * MathF.PI) * 1.5f, 0);
        if (flown >= 1) Loosen(to, default, CustomGravity.Resting);
    }
}
