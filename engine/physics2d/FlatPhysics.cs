namespace Zolo.Engine;

using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using Inner = nkast.Aether.Physics2D.Common.Vector2;
using Vector2 = System.Numerics.Vector2;
using Plane = nkast.Aether.Physics2D.Dynamics.World;

/// <summary>
/// Bodies that move, bounce and come to rest on a plane: world units, y up. Step it by hand, or let a
/// <see cref="FlatSpace"/> do so in a scene. The same bodies and pushes in the same order end in the same place to the bit.
/// </summary>
public sealed partial class FlatPhysics
{
    public const float StepTime = (float)Engine.World.FixedTime;
    public const string PlainLayer = "default";

    // The library bounces nothing slower than 1 a second and lets nothing pass 2 in a step: so it counts ten times
    // larger and steps four times as often.
    internal const float Scale = 10;
    const int InnerSteps = 4;

    internal static float Inside(float length) => length * Scale;
    internal static Inner Inside(Vector2 point) => new(point.X * Scale, point.Y * Scale);
    internal static Vector2 Outside(Inner point) => new(point.X / Scale, point.Y / Scale);

    readonly Plane plane = new(Inner.Zero);
    readonly List<FlatBody> bodies = [], triggers = [];
    readonly List<FlatContact> contacts = [];
    readonly List<string> layers = [PlainLayer];
    readonly int[] apart = new int[31];
    readonly List<(FlatBody Trigger, FlatBody Body)> inside = [], wasInside = [], found = [];
    SolverIterations care = new() { VelocityIterations = 10, PositionIterations = 4,
        TOIVelocityIterations = 10, TOIPositionIterations = 20, AutoClearForces = true };

    public FlatPhysics()
    {
        plane.ContactManager.BeginContact = Meet;
        plane.ContactManager.VelocityConstraintsMultithreadThreshold = int.MaxValue;
        plane.ContactManager.PositionConstraintsMultithreadThreshold = int.MaxValue;
        plane.ContactManager.CollideMultithreadThreshold = int.MaxValue;
    }

    public IReadOnlyList<FlatBody> Bodies => bodies;

    public Vector2 Gravity { get => Outside(plane.Gravity); set => plane.Gravity = Inside(value); }

    public FlatBody Add(FlatBody body)
    {
        if (body.Physics is not null) throw new InvalidOperationException("The body has been added already.");
        bodies.Add(body);
        plane.Add(body.inner);
        body.Join(this);
        return body;
    }

    public void Remove(FlatBody body)
    {
        if (!bodies.Remove(body)) return;
        plane.Remove(body.inner);
        body.Physics = null;
        inside.RemoveAll(pair => pair.Trigger == body || pair.Body == body);
    }

    // ---- layers

    /// <summary>From now on bodies of these two layers pass through each other.</summary>
    public void Separate(string layer, string other)
    {
        int a = LayerIndex(layer), b = LayerIndex(other);
        apart[a] |= 1 << b;
        apart[b] |= 1 << a;
        foreach (var body in bodies) body.Refilter();
    }

    internal (Category Own, Category Meets) Layers(string layer)
    {
        int index = LayerIndex(layer);
        return ((Category)(1 << index), Category.All & ~(Category)apart[index]);
    }

    int LayerIndex(string layer)
    {
        int index = layers.IndexOf(layer);
        if (index >= 0) return index;
        if (layers.Count == apart.Length) throw new InvalidOperationException($"{apart.Length} layers are the most.");
        layers.Add(layer);
        return layers.Count - 1;
    }

    // ---- a step

    /// <summary>Whether nothing moves and nothing is being pushed.</summary>
    public bool IsAtRest
    {
        get
        {
            foreach (var body in bodies) if (body.Kind != FlatKind.Fixed && body.IsSolid && !body.IsAtRest) return false;
            return true;
        }
    }

    /// <summary>Moves everything on by 0.02 s.</summary>
    public void Step()
    {
        foreach (var body in bodies)
        {
            body.TakeForce();
            body.Before = body.Position;
        }
        for (int i = 0; i < InnerSteps; i++)
        {
            const float time = StepTime / InnerSteps;
            Rub(time);
            MarkPlaces();
            plane.Step(time, ref care);
            Tell();
            WatchTriggers();
        }
    }

    void Rub(float time)
    {
        foreach (var body in bodies)
        {
            if (body.Drag <= 0 || !body.inner.Awake) continue;
            var velocity = body.inner.LinearVelocity;
            float speed = velocity.Length(), less = Inside(body.Drag) * time;
            body.inner.LinearVelocity = speed <= less ? Inner.Zero : velocity * (1 - less / speed);
        }
    }

    // ---- contacts

    bool Meet(Contact contact)
    {
        var (a, b) = ((FlatBody)contact.FixtureA.Body.Tag, (FlatBody)contact.FixtureB.Body.Tag);
        contact.Restitution = (a.Bounce + b.Bounce) / 2;
        if (a.Touched is null && b.Touched is null) return true;
        contact.GetWorldManifold(out var normal, out var points);
        var way = b.inner.LinearVelocity - a.inner.LinearVelocity;
        contacts.Add(new FlatContact(a, b, Outside(points[0]), MathF.Abs(way.X * normal.X + way.Y * normal.Y) / Scale, Outside(way)));
        return true;
    }

    void Tell()
    {
        for (int i = 0; i < contacts.Count; i++)
        {
            var contact = contacts[i];
            if (contact.Body.Physics != this || contact.Other.Physics != this) continue;   // gone since
            contact.Body.Touched?.Invoke(contact);
            contact.Other.Touched?.Invoke(contact with { Body = contact.Other, Other = contact.Body, Velocity = -contact.Velocity });
        }
        contacts.Clear();
    }

    // ---- triggers. The library's own miss what passes through them within one step.

    void MarkPlaces()
    {
        triggers.Clear();
        foreach (var body in bodies)
        {
            if (body.IsTrigger && body.IsSolid) triggers.Add(body);
            body.cameFrom = body.inner.Position;
        }
    }

    void WatchTriggers()
    {
        if (triggers.Count == 0 && inside.Count == 0) return;
        wasInside.Clear();
        wasInside.AddRange(inside);
        inside.Clear();
        foreach (var body in bodies)
        {
            if (body.Kind != FlatKind.Free || body.IsTrigger || !body.IsSolid) continue;
            // Where the whole way of the body lay; most triggers are far from it.
            var way = body.cameFrom - body.inner.Position;
            var reach = new AABB(body.inner.Position + way / 2, body.Reach * 2 + MathF.Abs(way.X), body.Reach * 2 + MathF.Abs(way.Y));
            foreach (var trigger in triggers)
            {
                var zone = new AABB(trigger.inner.Position, trigger.Reach * 2, trigger.Reach * 2);
                if (AABB.TestOverlap(ref reach, ref zone) && trigger.Physics == this
                    && Meets(trigger, body) && CrossedBy(trigger.inner, body.inner, body.cameFrom))
                    inside.Add((trigger, body));
            }
        }
        if (inside.Count == 0 && wasInside.Count == 0) return;
        // Listeners may remove bodies, which shortens the list under way.
        found.Clear();
        found.AddRange(inside);
        foreach (var pair in found)
            if (!wasInside.Contains(pair) && inside.Contains(pair)) pair.Trigger.Entered?.Invoke(pair.Body);
        foreach (var pair in wasInside)
            if (!inside.Contains(pair) && pair.Body.Physics == this && pair.Trigger.Physics == this) pair.Trigger.Left?.Invoke(pair.Body);
    }

    bool Meets(FlatBody trigger, FlatBody body) => (apart[LayerIndex(trigger.Layer)] & 1 << LayerIndex(body.Layer)) == 0;

    /// <summary>Whether the body lies in the trigger or passed through it on its way from a place.</summary>
    static bool CrossedBy(Body trigger, Body body, Inner from)
    {
        body.GetTransform(out var now);
        trigger.GetTransform(out var there);
        var way = now.p - from;
        foreach (var part in body.FixtureList)
        {
            part.Shape.ComputeAABB(out var box, ref now, 0);
            var whole = box;
            var start = new AABB(box.LowerBound - way, box.UpperBound - way);
            whole.Combine(ref start);
            foreach (var zone in trigger.FixtureList)
            {
                zone.Shape.ComputeAABB(out var zoneBox, ref there, 0);
                if (!AABB.TestOverlap(ref whole, ref zoneBox)) continue;
                // Looks at places so close together that no corner is skipped.
                float stride = Math.Max(0.02f, MathF.Min(box.Width, box.Height) / 8);
                int looks = 1 + (int)(way.Length() / stride);
                for (int i = 1; i <= looks; i++)
                {
                    var then = new Transform(from + way * (i / (float)looks), now.q);
                    if (Collision.TestOverlap(part.Shape, 0, zone.Shape, 0, ref then, ref there)) return true;
                }
            }
        }
        return false;
    }
}
