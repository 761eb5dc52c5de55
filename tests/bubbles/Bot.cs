namespace Zolo.Tests;

using System.Numerics;
using BubbleShooter;

/// <summary>Aims like a player: looks at a hundred ways with both bubbles, takes the largest haul.</summary>
static class Bot
{
    const int ways = 100;

    public static void Play(BubbleMatch match, Action<ShotOutcome>? seen = null)
    {
        while (match.winLoseStatus == WinLoseStatus.None)
        {
            var outcome = Shoot(match);
            seen?.Invoke(outcome);
        }
        while (match.ShootBubbleConvertToScore()) { }
    }

    public static ShotOutcome Shoot(BubbleMatch match)
    {
        if (match.FireBallCount > 0 && match.currentLevelBubbleCounter < 12) match.Select(ShootBubbleType.FIRE);
        else if (match.BombCount > 0) match.Select(ShootBubbleType.BOMB);
        if (match.shootBubbleType != ShootBubbleType.NORMAL)
        {
            var wide = Ways(match).MaxBy(path => match.shootBubbleType == ShootBubbleType.FIRE ? path.Met.Count
                : path.Cell?.Neighbours.Sum(near => near.Neighbours.Count(static cell => cell.Bubble is not null)) ?? -1)!;
            return match.ShootBubble(wide)!;
        }
        var (path, swaps) = Wish(match);
        if (swaps) match.SwapBubble();
        return match.ShootBubble(path)!;
    }

    static (AimPath Path, bool Swaps) Wish(BubbleMatch match)
    {
        var paths = Ways(match).Where(static path => path.Cell is not null).DistinctBy(static path => path.Cell).ToArray();
        if (paths.Length == 0) return (Ways(match).First(), false);
        var (now, best) = Best(match.Grid, paths, match.CurrentThrowingBubble);
        var (later, other) = Best(match.Grid, paths, match.NextThrowingBubble);
        return match.CanSwap && later > now ? (other, true) : (best, false);
    }

    /// <summary>Where a finger has to point on the canvas, and whether it taps "Next" before.</summary>
    public static (Vector2 Place, bool Swaps) Aim(BubbleMatch match)
    {
        var (path, swaps) = Wish(match);
        var way = Vector2.Normalize(path.Dots[1] - path.Dots[0]);
        return (Launcher.Place + way * 340 / MathF.Max(0.8f, MathF.Abs(way.X)), swaps);
    }

    static IEnumerable<AimPath> Ways(BubbleMatch match) => Enumerable.Range(0, ways).Select(i =>
    {
        float angle = (12 + 156f * i / (ways - 1)) * MathF.PI / 180;
        return match.Aim(new Vector2(MathF.Cos(angle), -MathF.Sin(angle)));
    });

    static (float, AimPath) Best(BubbleGrid grid, AimPath[] paths, BubbleColor color)
    {
        var best = paths.Select(path => (Haul: Haul(grid, path.Cell!, color), path)).MaxBy(static one => one.Haul);
        return best;
    }

    /// <summary>Popped, cut off, and a little for a place beside its own colour.</summary>
    static float Haul(BubbleGrid grid, BubbleCell landed, BubbleColor color)
    {
        if (landed.Neighbours.Any(static near => near.Bubble?.Type == BubbleType.BLACK_HOLE)) return -5;
        var group = new List<BubbleCell> { landed };
        for (int i = 0; i < group.Count; i++)
            group.AddRange(group[i].Neighbours.Where(near => near.Bubble is { HasColor: true } bubble && bubble.Is(color) && !group.Contains(near)));
        if (group.Count < 3) return group.Count - 1 + landed.Row * 0.01f;
        var gone =
            group.Where(static cell => cell.Bubble?.Type is not (BubbleType.CHAINED or BubbleType.DOUBLE_CHAINED or BubbleType.WATER_BUBBLE)).ToHashSet();
        var safe = new HashSet<BubbleCell>(grid.Bubbles.Where(cell => cell.Row == 0 && !gone.Contains(cell)));
        var open = new Queue<BubbleCell>(safe);
        while (open.TryDequeue(out var cell))
            foreach (var near in cell.Neighbours) if (near.Bubble is not null && !gone.Contains(near) && safe.Add(near)) open.Enqueue(near);
        return 3 + group.Count + 1.5f * (grid.Bubbles.Count - safe.Count - gone.Count(static cell => cell.Bubble is not null));
    }
}
