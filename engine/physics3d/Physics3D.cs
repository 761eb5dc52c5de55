using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Solver = Jitter2.World;

namespace Zolo.Engine;

/// <summary>What a line met first.</summary>
public readonly record struct Hit3D(Body3D Body, Vector3 Point, Vector3 Normal);

/// <summary>
/// Solid bodies that fall, roll, bounce and rest. x runs right, y up, z away from the viewer. Moves on in steps of
/// 0.02 s; the same steps give the same picture to the bit on every run. A <see cref="PhysicsClock"/> steps it with
/// its scene, a test by hand.
/// </summary>
public sealed class Physics3D : IDisposable
{
    public const float StepTime = 0.02f;

    readonly record struct Meeting(Body3D Body, Body3D Other, float Speed);

    readonly Solver solver = new() { SolveMode = SolveMode.Deterministic, SubstepCount = 2, Gravity = new(0, -9.81f, 0) };
    readonly List<Body3D> free = [];
    readonly List<Trigger3D> triggers = [];
    readonly List<Meeting> meetings = [];
    readonly Found found = new();
    int bodies;

    public Vector3 Gravity { get => solver.Gravity; set => solver.Gravity = value; }

    /// <summary>Lets heaps that have come to rest fall asleep, which costs nothing until something stirs them.</summary>
    public bool Sleeps { get => solver.AllowDeactivation; set => solver.AllowDeactivation = value; }

    internal PhysicsClock? Clock { get; set; }

    /// <summary>How far the moment on the display lies between the last two steps, from 0 to 1.</summary>
    internal float Between => Clock?.Between ?? 1;

    /// <summary>The free bodies, the oldest first.</summary>
    public IReadOnlyList<Body3D> Free => free;

    // ---- making

    /// <summary>A body that nothing moves but the game: floors, walls, pins.</summary>
    public Body3D AddFixed(string name, Vector3 position, params Shape3D[] shapes) => Add(name, position, MotionType.Static, shapes);

    /// <summary>A body of mass 1 that falls and is pushed. See <see cref="Body3D.IsSwift"/>.</summary>
    public Body3D AddFree(string name, Vector3 position, params Shape3D[] shapes)
    {
        var body = Add(name, position, MotionType.Dynamic, shapes);
        body.Mass = 1;
        body.IsSwift = true;
        free.Add(body);
        return body;
    }

    Body3D Add(string name, Vector3 position, MotionType motion, Shape3D[] shapes)
    {
        var rigid = solver.CreateRigidBody();
        rigid.AddShapes(shapes.Select(static shape => shape.Make()));
        rigid.MotionType = motion;
        var body = new Body3D(this, rigid, ++bodies, name) { Position = position };
        body.Remember();
        return body;
    }

    internal void Remove(Body3D body)
    {
        free.Remove(body);
        solver.Remove(body.Rigid);
    }

    public Trigger3D AddTrigger(string name, Vector3 position, params Shape3D[] shapes)
    {
        var trigger = new Trigger3D(shapes) { Name = name, Position = position };
        triggers.Add(trigger);
        return trigger;
    }

    public void Remove(Trigger3D trigger) => triggers.Remove(trigger);

    // ---- time

    /// <summary>Moves everything on by 0.02 s; then tells who met, and what the triggers saw.</summary>
    public void Step()
    {
        for (int i = 0; i < free.Count; i++) free[i].Remember();
        solver.Step(StepTime, multiThread: false);
        for (int i = free.Count - 1; i >= 0; i--)
        {
            if (free[i].IsSomewhere) { free[i].KeepUpright(); continue; }
            // One that has lost its place would take the whole world with it in the next step.
            Log.Error($"{free[i]} is nowhere any more and has been removed.");
            free[i].Remove();
        }
        for (int i = 0; i < meetings.Count; i++)
        {
            var (body, other, speed) = meetings[i];
            if (!body.IsRemoved && !other.IsRemoved) body.Touched?.Invoke(new Contact3D(other, speed));
        }
        meetings.Clear();
        for (int i = 0; i < triggers.Count; i++) triggers[i].Look(this);
    }

    /// <summary>Called inside the solver's step, where nothing may be changed: kept for after it.</summary>
    internal void Note(Body3D body, Arbiter contact)
    {
        var other = contact.Body1 == body.Rigid ? contact.Body2 : contact.Body1;
        var normal = contact.Handle.Data.Contact0.Normal;
        if (other.Tag is Body3D known) meetings.Add(new(body, known, MathF.Abs(Vector3.Dot(normal, body.VelocityBefore - known.VelocityBefore))));
    }

    // ---- questions

    /// <summary>Adds the bodies that a ball would touch there, the oldest first; <paramref name="most"/> at most.</summary>
    public void Overlap(Vector3 centre, float radius, List<Body3D> touched, int most = int.MaxValue)
    {
        int from = touched.Count;
        probe.Radius = radius;
        Find(probe, centre, Quaternion.Identity, touched, freeOnly: false);
        if (touched.Count - from > most) touched.RemoveRange(from + most, touched.Count - from - most);
    }

    readonly SphereShape probe = new(1);

    /// <summary>The first body on the way from one point to another. One in which the way begins does not count.</summary>
    public Hit3D? Ray(Vector3 from, Vector3 to)
    {
        var way = to - from;
        if (way == Vector3.Zero) return null;
        bool met = solver.DynamicTree.RayCast(from, way, 1, null, startsOutside, out var shape, out var normal, out float part);
        return met && shape is RigidBodyShape { RigidBody.Tag: Body3D body } ? new Hit3D(body, from + way * part, normal) : null;
    }

    static readonly DynamicTree.RayCastFilterPost startsOutside = static result => result.Lambda > 0;

    internal void Find(RigidBodyShape shape, Vector3 position, Quaternion turn, List<Body3D> into, bool freeOnly)
    {
        shape.CalculateBoundingBox(turn, position, out var box);
        found.Shapes.Clear();
        var sink = found;
        solver.DynamicTree.Query(ref sink, box);
        int from = into.Count;
        foreach (var other in CollectionsMarshal.AsSpan(found.Shapes))
        {
            if (other.RigidBody?.Tag is not Body3D body || (freeOnly && !body.IsFree)) continue;
            int at = into.Count;
            while (at > from && into[at - 1].Number > body.Number) at--;
            if (at > from && into[at - 1] == body) continue;
            if (NarrowPhase.Overlap(shape, other, turn, other.RigidBody.Orientation, position, other.RigidBody.Position)) into.Insert(at, body);
        }
    }

    sealed class Found : ISink<IDynamicTreeProxy>
    {
        public readonly List<RigidBodyShape> Shapes = [];
        public void Add(in IDynamicTreeProxy proxy) { if (proxy is RigidBodyShape shape) Shapes.Add(shape); }
    }

    public void Dispose() => solver.Dispose();
}
