namespace DropBalls;

using System.Numerics;
using Zolo.Engine;

/// <summary>The space in which a level stands: what is seen of it, and what falls in it.</summary>
public sealed class Playfield(SpaceView view) : Component
{
    public static Playfield? instance => World.Published<Playfield>();

    public override int Order => -200;

    public SpaceView View { get; } = view;
    public Space Space => View.Space;
    public Physics3D Physics { get; } = new();

    protected override void Awake()
    {
        Publish();
        Node.Attach(new PhysicsClock(Physics));
    }

    /// <summary>Wakes everybody, and lets nobody doze off for a while: a ball asleep on a slope would spoil the level.</summary>
    public void Stir()
    {
        Physics.Sleeps = false;
        foreach (var body in Physics.Free) body.Wake();
        calm?.Stop();
        calm = After(10, () => Physics.Sleeps = true);
    }

    TimedStep? calm;
}

/// <summary>A thing in the playfield, with a body and a look. Its node only gives it a name and a life.</summary>
public abstract class Piece : Component
{
    /// <summary>Tells its kind: see <see cref="Kinds"/>.</summary>
    public string name
    {
        get => Node.Name;
        set { Node.Name = value; if (rigidBody is not null) rigidBody.Name = value; }
    }

    public Body3D? rigidBody { get; private set; }

    /// <summary>The main part of its look.</summary>
    public Solid? meshRenderer => Parts.Length > 0 ? Parts[0] : null;

    protected Solid[] Parts { get; private set; } = [];

    /// <summary>Where it stands, or will when it is activated.</summary>
    public Vector3 position { get => rigidBody?.Position ?? field; set { field = value; if (rigidBody is not null) rigidBody.Position = value; } }

    /// <summary>Polished, so that heaps flow and do not jam.</summary>
    public const float Slippery = 0.05f;

    protected static Playfield Field => Playfield.instance!;

    protected void Build(Body3D body, params Solid[] looks)
    {
        rigidBody = body;
        body.Owner = this;
        body.Friction = Slippery;
        Parts = looks;
        foreach (var look in looks) Field.Space.Add(look.On(body));
    }

    protected override void OnDisable()
    {
        rigidBody?.Remove();
        rigidBody = null;
        foreach (var part in Parts) Field.Space.Remove(part);
        Parts = [];
    }
}
