namespace Duzuvaro2D;

using System.Numerics;
using SkiaSharp;
using Zolo.Engine;
using Zolo.Look;

/// <summary>Coins that burst from who falls. They lie ready from the start, and nobody counts them.</summary>
public sealed class CoinSpawner(Node layer) : Component
{
    const float spread = 1.2f, scatterTime = 0.15f, restTime = 1;

    public static CoinSpawner? instance => World.Published<CoinSpawner>();

    public int poolSize { get; init; } = 50;

    /// <summary>Coins in one burst.</summary>
    public int spawnCount { get; private set; } = 10;
    public CoinEntity[] coinEntities { get; private set; } = [];

    /// <summary>The first coin of the next burst.</summary>
    public int poolUsageIndex { get; private set; }

    protected override void Awake()
    {
        if (!PublishOrLeave()) return;
        coinEntities = [.. Enumerable.Range(0, poolSize).Select(static _ => new CoinEntity())];
        foreach (var coin in coinEntities) layer.Add(new Node("Coin").Hidden().With(coin));
    }

    /// <param name="count">0 leaves the number as it was</param>
    /// <param name="getCollected">they fly to the hunter after a moment</param>
    public void SpawnCoins(Vector2 center, int count, bool getCollected, float initialDelay, float delayBetween)
    {
        if (count > 0) spawnCount = Math.Min(count, poolSize);
        Run(_SpawnCoins(center, getCollected, initialDelay, delayBetween));
    }

    public IEnumerator<Wait> _SpawnCoins(Vector2 center, bool getCollected, float delay, float delayBetween)
    {
        // Taken at once: another burst may begin before this one has ended.
        int first = poolUsageIndex, count = spawnCount;
        poolUsageIndex += count;
        if (poolUsageIndex + count >= poolSize) poolUsageIndex = 0;
        if (delay > 0) yield return Wait.Seconds(delay);
        for (int i = 0; i < count; i++)
        {
            var coin = coinEntities[(first + i) % poolSize];
            coin.Scatter(center, center + MathHelpers.GetRandomInsideCircle(World.Random) * spread, scatterTime);
            if (getCollected) coin.GetCollected(0, restTime);
            yield return Wait.Seconds(delayBetween);
        }
    }
}

/// <summary>One coin: it is thrown, lies a moment, and flies home.</summary>
public sealed class CoinEntity : Component
{
    const float size = 42, scale = 0.8f, reach = 0.3f, shrinking = 0.1f;

    readonly Picture art = Pictures.Get("hunter2d/figures/coin");
    Vector2 place, before, from, to;
    float flight, flightTime, waiting, shrunk;

    /// <summary>Flies to the hunter.</summary>
    public bool getCollected { get; private set; }

    public void Scatter(Vector2 startPos, Vector2 targetPos, float duration)
    {
        (place, before, from, to) = (startPos, startPos, startPos, targetPos);
        (flight, flightTime, waiting, shrunk, getCollected) = (0, duration, float.PositiveInfinity, 0, false);
        Node.Active = true;
    }

    public void GetCollected(float duration, float delay) => waiting = delay;

    protected override void Update()
    {
        before = place;
        if (flight < flightTime)
        {
            flight = MathF.Min(flightTime, flight + World.Delta);
            place = Vector2.Lerp(from, to, flight / flightTime);
        }
        waiting -= World.Delta;
        getCollected |= waiting <= 0;
        if (!getCollected || GameManager.instance is not { isPlayerDead: false, player: { } player }) return;
        place = Vector2.Lerp(place, player.position, MathF.Min(1, World.Delta * 12));
        if (shrunk == 0 && Vector2.Distance(place, player.position) > reach) return;
        shrunk += World.Delta;
        if (shrunk < shrinking) return;
        AudioManager.instance?.PlayCoinAudio();
        getCollected = Node.Active = false;
    }

    protected override void Draw(Painter painter)
    {
        Vector2 at = Ground.ToLayer(place), last = Ground.ToLayer(before);
        if (Vector2.DistanceSquared(at, last) > 4) painter.Line(at, at + (last - at) * 2, Palette.Gold.Fade(0.45f), 14);
        float half = size / 2 * scale * (1 - MathF.Min(1, shrunk / shrinking));
        painter.Picture(art, new SKRect(at.X - half, at.Y - half, at.X + half, at.Y + half));
    }
}
