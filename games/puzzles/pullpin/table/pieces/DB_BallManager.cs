namespace DropBalls;

using Zolo.Engine;

/// <summary>What all balls share: colours, sizes and bounce.</summary>
public sealed class DB_BallManager : Component
{
    public static DB_BallManager? instance => World.Published<DB_BallManager>();

    /// <summary>The last one is never drawn: it is the look of the grey balls.</summary>
    public required IReadOnlyList<Material> ColoredMat { get; init; }
    public PhysicsMaterial BallPhysicsMaterial { get; } = new();
    public float BallBounciness { get; init; } = 0.8f;
    /// <summary>Seconds from the first touch of colour to the change.</summary>
    public float ColorizingWaitInterval { get; init; } = 0.14f;
    public Wait waitForSeconds { get; private set; }
    public float BallMaxSize { get; init; } = 0.196f;
    public float BallMinSize { get; init; } = 0.08f;

    protected override void Awake() => Publish();

    protected override void Start()
    {
        waitForSeconds = Wait.Seconds(ColorizingWaitInterval);
        // Heaps form without bouncing.
        After(1, () => BallPhysicsMaterial.bounciness = BallBounciness);
    }

    protected override void OnDestroy() => BallPhysicsMaterial.bounciness = 0;

    public Material GetRandomColorMaterial() => ColoredMat[World.Random.Next(Math.Max(1, ColoredMat.Count - 1))];

    public float GetRandomScale() => BallMinSize + World.Random.NextSingle() * (BallMaxSize - BallMinSize);
}

/// <summary>The bounce of many bodies, changed in one place.</summary>
public sealed class PhysicsMaterial
{
    readonly List<Body3D> bodies = [];

    public float bounciness
    {
        get;
        set
        {
            field = value;
            bodies.RemoveAll(static body => body.IsRemoved);
            foreach (var body in bodies) body.Bounce = value;
        }
    }

    public void ApplyTo(Body3D body)
    {
        bodies.Add(body);
        body.Bounce = bounciness;
    }
}
