namespace DropBalls;

using System.Numerics;
using Zolo.Engine;
using static Kinds;

/// <summary>A small ball of one of the pools. A grey one takes colour from a coloured one and hands it on through its heap.</summary>
public sealed class DB_Ball : Piece
{
    const int mostNeighbours = 20;

    readonly List<Body3D> Colliders = new(mostNeighbours);
    DB_BallManager ballManager = null!;

    /// <summary>How wide it is.</summary>
    public float localScale { get; set; } = 1;

    /// <summary>How far its colour reaches: a little beyond its skin.</summary>
    public float SphereOverlapRadius { get; private set; }

    /// <summary>The grey ball has received its colour.</summary>
    public bool IsColored { get; private set; }

    protected override void OnEnable()
    {
        ballManager = DB_BallManager.instance!;
        SphereOverlapRadius = localScale / 1.7f;
        var body = Field.Physics.AddFree(name, position, Shape3D.Ball(localScale / 2));
        body.Freedom = Freedom.Upright;
        body.IsSwift = false;
        body.Touched = OnCollisionEnter;
        ballManager.BallPhysicsMaterial.ApplyTo(body);
        var material = name == ColoredBallName ? ballManager.GetRandomColorMaterial() : ballManager.ColoredMat[^1];
        Build(body, new Solid(Looks.Ball, material).Scaled(localScale));
    }

    void OnCollisionEnter(Contact3D contact)
    {
        if (name == GreyBallName && contact.Other.Name == ColoredBallName) Run(BecomeColorized());
    }

    /// <summary>Counts as coloured from the first moment; the colour shows, and spreads, a little later.</summary>
    public IEnumerator<Wait> BecomeColorized()
    {
        if (name == ColoredBallName) yield break;
        DB_GameManager.instance?.PlayOnBallColorSfx();
        name = ColoredBallName;
        yield return ballManager.waitForSeconds;
        meshRenderer!.Material = ballManager.GetRandomColorMaterial();
        IsColored = true;
        OnBecomeColorized();
    }

    void OnBecomeColorized()
    {
        Field.View.Run(Pop());
        Colliders.Clear();
        Field.Physics.Overlap(position, SphereOverlapRadius, Colliders, mostNeighbours);
        foreach (var other in Colliders)
            if (other.Name == GreyBallName && other.Owner is DB_Ball { IsColored: false } ball) ball.Run(ball.BecomeColorized());
    }

    /// <summary>It swells for a moment as the colour takes hold.</summary>
    IEnumerator<Wait> Pop()
    {
        const int frames = 12;
        for (int i = 1; i <= frames && meshRenderer is not null; i++)
        {
            meshRenderer.Scale = new Vector3(localScale * (1 + 0.3f * MathF.Sin(i * MathF.PI / frames)));
            yield return Wait.Frame;
        }
    }

    // ---- given

    /// <summary>A spray of sparks, for scenes that want one.</summary>
    public void PlayParticle() => PullPinEffects.instance?.Burst(position, meshRenderer!.Material.Colour);
}
