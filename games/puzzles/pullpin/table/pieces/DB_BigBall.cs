namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using static Kinds;

/// <summary>A ball full of balls. Spikes burst it; until then it is one coloured ball like any other.</summary>
public sealed class DB_BigBall : Piece
{
    public const float Size = 0.96f;

    public float ExplosionForce { get; init; } = 3;

    /// <summary>Where the balls inside it wait, counted from its middle: one there and a ring round it.</summary>
    static readonly Vector3[] BallPositions =
    [
        Vector3.Zero,
        .. Enumerable.Range(0, 4).Select(static i => Ring(i, 4, 0.17f)),
        .. Enumerable.Range(0, 7).Select(static i => Ring(i, 7, 0.36f)),
    ];

    static Vector3 Ring(int i, int count, float radius) => new(radius * MathF.Cos(i * MathF.Tau / count), radius * MathF.Sin(i * MathF.Tau / count), 0);

    public static int BallsInside => BallPositions.Length;

    readonly List<Body3D> rigidbodies = [];

    protected override void OnEnable()
    {
        var body = Field.Physics.AddFree(name, position, Shape3D.Ball(Size / 2));
        body.Freedom = Freedom.Upright;
        body.Mass = 4;
        body.Touched = contact => { if (contact.Other.Name == SpikeName) Burst(); };
        Build(body, new Solid(Looks.BigBall, DB_BallManager.instance!.GetRandomColorMaterial()).Scaled(Size));
    }

    void Burst()
    {
        var centre = position;
        rigidBody!.Touched = null;
        rigidBody.Remove();
        SpawnBalls(centre);
        AddExplosionForce(centre);
        PullPinEffects.instance?.Burst(centre, meshRenderer!.Material.Colour);
        Node.Destroy();
    }

    void SpawnBalls(Vector3 centre)
    {
        foreach (var place in BallPositions)
        {
            var ball = DB_LevelManager.instance!.GetColoredBall();
            ball.position = centre + place;
            ball.localScale = DB_BallManager.instance!.GetRandomScale();
            ball.Node.Active = true;
            rigidbodies.Add(ball.rigidBody!);
        }
    }

    void AddExplosionForce(Vector3 centre)
    {
        foreach (var body in rigidbodies) body.Blast(centre, Size / 2, ExplosionForce);
    }
}
