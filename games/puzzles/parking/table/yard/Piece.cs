namespace VuzoVuzovo;

using System.Numerics;
using Zolo.Engine;

/// <summary>
/// A thing that a level sets into the yard. Its node gives it a name, a parent and a life; what is seen of it and what others
/// touch goes with it.
/// </summary>
public abstract class Piece : Component
{
    readonly List<Solid> solids = [];
    readonly List<Body3D> bodies = [];
    readonly List<Trigger3D> triggers = [];

    /// <summary>Where the level put it; set before it wakes.</summary>
    public TransformData transform { get; set; } = TransformData.Origin;

    public Vector3 position { get => transform.position; protected set => transform = transform with { position = value }; }
    public Quaternion rotation => transform.rotation;
    public Vector3 localScale => transform.localScale;

    protected static Yard Yard => Yard.instance!;

    protected virtual Tag Role => Tag.NOTHING;

    /// <summary>The node that carries it, to be hung into the scene.</summary>
    public Node OnNode() => new Node(GetType().Name).With(new VuzoVuzovoTag(Role)).With(this);

    protected Solid Show(Solid solid)
    {
        solids.Add(solid);
        return Yard.Space.Add(solid);
    }

    protected Solid Show(Mesh mesh, Material material) => Show(new Solid(mesh, material) { Position = position, Rotation = rotation });

    /// <summary>Makes it known to rays and contacts, as what its node is tagged.</summary>
    protected Body3D Own(Body3D body)
    {
        bodies.Add(body);
        body.Owner = Node.Get<VuzoVuzovoTag>();
        body.Rotation = rotation;
        return body;
    }

    protected Trigger3D Watch(Shape3D shape)
    {
        var trigger = Yard.Physics.AddTrigger(Node.Name, position, shape);
        trigger.Rotation = rotation;
        triggers.Add(trigger);
        return trigger;
    }

    /// <summary>The car group of a body that is a car, unless it is on its way back to its start.</summary>
    protected static CarPack? DrivingCar(Body3D body) =>
        VuzoVuzovoTag.Of(body) is { } tag && tag.HasTag(Tag.CAR) && tag.Node.Parent?.Get<CarPack>() is { ingage: false } car ? car : null;

    protected override void OnDestroy()
    {
        foreach (var solid in solids) Yard.Space.Remove(solid);
        foreach (var body in bodies) body.Remove();
        foreach (var trigger in triggers) Yard.Physics.Remove(trigger);
    }
}
