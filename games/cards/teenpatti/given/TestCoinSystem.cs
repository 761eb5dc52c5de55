using System.Numerics;
using Zolo.Engine;

/// <summary>A heap of twenty chips of all kinds, for decoration.</summary>
public sealed class TestCoinSystem : Component
{
    const int count = 20;

    public required IReadOnlyList<Picture> coins { get; init; }

    /// <summary>How far the heap reaches from its middle.</summary>
    public Vector2 Reach { get; init; } = new(90, 14);

    protected override void Start()
    {
        for (int i = 0; i < count; i++)
        {
            int kind = World.Random.Next(coins.Count);
            var place = new Vector2(World.Random.NextSingle(), World.Random.NextSingle()) * 2 - Vector2.One;
            Node.Add(new Image(coins[kind]).Sized(50, 50)).At(place * Reach).Scaled(Math.Min(0.8f, 0.6f + 0.05f * kind));
        }
    }
}
