namespace Zolo.Engine;

using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Solver = Jitter2.World;

/// <summary>Where a line met a body.</summary>
public readonly record struct Hit3D(Body3D Body, Vector3 Point, Vector3 Normal);

/// <summary>
/// Solid bodies that fall, roll, bounce and rest. x runs right, y up, z away from the viewer. Moves on in steps of
/// 0.02 s; the same steps give the same picture to the bit on every run. A <see cref="PhysicsClock"/> steps it with
/// its scene, a test by hand.
/// </summary>
public sealed class Physics3D : IDisposable
{
    public const float StepTime = 0.02f;

    readonly record struct Meeting(Body3D Body, Contact3D Contact);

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

    /// <summary>
    /// A body of mass 1 that falls and is pushed. It may be as fast as it likes and goes through no wall; a ball that has to
    /// roll over a floor of many boxes wants to be told so: see <see cref="Body3D.RollsEvenly"/>.
    /// </summary>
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
            var (body, contact) = meetings[i];
            if (!body.IsRemoved && !contact.Other.IsRemoved) body.Touched?.Invoke(contact);
        }
        meetings.Clear();
        for (int i = 0; i < triggers.Count; i++) triggers[i].Look(this);
    }

    /// <summary>Called inside the solver's step, where nothing may be changed: kept for after it.</summary>
    internal void Note(Body3D body, Arbiter contact)
    {
        var other = contact.Body1 == body.Rigid ? contact.Body2 : contact.Body1;
        ref var first = ref contact.Handle.Data.Contact0;
        if (other.Tag is not Body3D known) return;
        float speed = MathF.Abs(Vector3.Dot(first.Normal, body.VelocityBefore - known.VelocityBefore));
        meetings.Add(new(body, new(known, speed, contact.Body1.Position + first.RelativePosition1)));
    }

    // ---- who meets whom

    readonly uint[] passes = new uint[32];
    readonly List<Arbiter> parted = [];

    /// <summary>From now on the bodies of these two layers pass through each other. All bodies begin in layer 0.</summary>
    public void LetPass(int layer, int other)
    {
        passes[layer] |= 1u << other;
        passes[other] |= 1u << layer;
        Sort();
    }

    /// <summary>Begins to ask who meets whom: a world without layers saves it.</summary>
    internal void Sort() => solver.BroadPhaseFilter ??= new Meets(passes);

    /// <summary>The solver would keep the touches it knows.</summary>
    internal void Part(RigidBody body)
    {
        parted.AddRange(body.Contacts);
        foreach (var contact in parted) solver.Remove(contact);
        parted.Clear();
    }

    sealed class Meets(uint[] passes) : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            a is not RigidBodyShape { RigidBody.Tag: Body3D one } || b is not RigidBodyShape { RigidBody.Tag: Body3D other }
            || (one.IsSolid && other.IsSolid && (passes[one.Layer] & (1u << other.Layer)) == 0);
    }

    internal void Smooth() => solver.NarrowPhaseFilter = new Seams();

    /// <summary>
    /// A ball sinks into its floor by a hair, and so runs against the edge of the next box. An edge that lies no higher
    /// than the floor under the ball is none to it.
    /// </summary>
    sealed class Seams : INarrowPhaseFilter
    {
        const float level = 0.02f;

        public bool Filter(RigidBodyShape a, RigidBodyShape b, ref JVector onA, ref JVector onB, ref JVector normal, ref float depth) =>
            !IsSeam(a, onB, normal) && !IsSeam(b, onA, normal);

        static bool IsSeam(RigidBodyShape ball, Vector3 edge, Vector3 normal) =>
            ball.RigidBody.Tag is Body3D { Floor: var (point, up) }
                && MathF.Abs(Vector3.Dot(normal, up)) is < 0.9999f and > 0.3f && Vector3.Dot(edge - point, up) < level;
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

    /// <summary>
    /// The first body on the way from one point to another. One in which the way begins does not count. Narrow it down by
    /// what you look for: <c>physics.Ray(eye, feet, static body => body.Name == "wall")</c>.
    /// </summary>
    public Hit3D? Ray(Vector3 from, Vector3 to, Predicate<Body3D>? among = null)
    {
        var way = to - from;
        if (way == Vector3.Zero) return null;
        this.among = among;
        bool met = solver.DynamicTree.RayCast(from, way, 1, isSought, startsOutside, out var shape, out var normal, out float part);
        return met && shape is RigidBodyShape { RigidBody.Tag: Body3D body } ? new Hit3D(body, from + way * part, normal) : null;
    }

    /// <summary>Adds every body that the way crosses, each once, the nearest first.</summary>
    public void Ray(Vector3 from, Vector3 to, List<Hit3D> crossed, Predicate<Body3D>? among = null)
    {
        var way = to - from;
        if (way == Vector3.Zero) return;
        this.among = among;
        (start, along, this.crossed, first) = (from, way, crossed, crossed.Count);
        solver.DynamicTree.RayCast(from, way, 1, isSought, goesOn, out _, out _, out _);
    }

    static readonly DynamicTree.RayCastFilterPost startsOutside = static result => result.Lambda > 0;

    // What the running question looks for: kept here, so that asking makes nothing new.
    readonly DynamicTree.RayCastFilterPre isSought;
    readonly DynamicTree.RayCastFilterPost goesOn;
    Predicate<Body3D>? among;
    Vector3 start, along;
    List<Hit3D> crossed = [];
    int first;

    public Physics3D() => (isSought, goesOn) = (IsSought, GoesOn);

    bool IsSought(IDynamicTreeProxy proxy) =>
        proxy is RigidBodyShape { RigidBody.Tag: Body3D { IsSolid: true } body } && (among is null || among(body));

    /// <summary>Notes what was met, and lets the line go on.</summary>
    bool GoesOn(DynamicTree.RayCastResult result)
    {
        if (result.Lambda is <= 0 or > 1 || result.Entity is not RigidBodyShape { RigidBody.Tag: Body3D body }) return false;
        var hit = new Hit3D(body, start + along * result.Lambda, result.Normal);
        int at = crossed.Count;
        while (at > first && Vector3.Distance(start, crossed[at - 1].Point) > Vector3.Distance(start, hit.Point)) at--;
        for (int i = first; i < crossed.Count; i++)
        {
            if (crossed[i].Body != body) continue;
            if (i < at) return false;   // another part of it is nearer
            crossed.RemoveAt(i);
            break;
        }
        crossed.Insert(at, hit);
        return false;
    }

    internal void Find(RigidBodyShape shape, Vector3 position, Quaternion turn, List<Body3D> into, bool freeOnly)
    {
        shape.CalculateBoundingBox(turn, position, out var box);
        found.Shapes.Clear();
        var sink = found;
        solver.DynamicTree.Query(ref sink, box);
        int from = into.Count;
        foreach (var other in CollectionsMarshal.AsSpan(found.Shapes))
        {
            if (other.RigidBody?.Tag is not Body3D { IsSolid: true } body || (freeOnly && !body.IsFree)) continue;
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
