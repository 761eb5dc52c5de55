namespace PavrikImproved;

using System.Numerics;
using Zolo.Engine;

/// <summary>Scatters a few coins and lets them fly to where they are counted.</summary>
public sealed class PVI_CoinCollectAnimator : Component
{
    public static PVI_CoinCollectAnimator? instance => World.Published<PVI_CoinCollectAnimator>();

    /// <summary>Makes one coin; without it nothing is shown.</summary>
    public Func<Node>? Coin { get; init; }

    /// <summary>Half the side of the square in which the coins scatter, in canvas units.</summary>
    public float Radious { get; init; } = 128;
    public int totalCoinToAnimate { get; init; } = 4;

    protected override void Awake() => Publish();

    /// <param name="start">on the canvas</param>
    public void DoAnimation(Vector2 start, Vector2 end, Action OnComplete)
    {
        if (Coin is null || totalCoinToAnimate <= 0)
        {
            OnComplete();
            return;
        }
        Run(Fly(start, end, OnComplete));
    }

    IEnumerator<Wait> Fly(Vector2 start, Vector2 end, Action OnComplete)
    {
        var coins = new List<Node>();
        for (int i = 0; i < totalCoinToAnimate; i++)
        {
            var coin = Node.Add(Coin!());
            coin.CanvasPosition = start;
            coin.MoveOnCanvas(start + new Vector2(Scatter(), Scatter()), 0.3).Ease(Ease.OutCubic);
            coins.Add(coin);
        }
        yield return Wait.Seconds(0.3 + 0.25);
        foreach (var coin in coins)
        {
            coin.SizeTo(new(60, 60), 0.3);
            coin.MoveOnCanvas(end, 0.3).Ease(Ease.InQuad);
        }
        yield return Wait.Seconds(0.3);
        ClearAllChild();
        OnComplete();
    }

    float Scatter() => (World.Random.NextSingle() * 2 - 1) * Radious;

    public void ClearAllChild() => Node.DestroyChildren();
}
