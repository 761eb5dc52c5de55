namespace BubbleShooter;

using static BubbleShooter.BubbleType;

/// <summary>What a shot does to the grid: its group pops, special bubbles react, and all that is cut off falls.</summary>
/// <param name="shot">counts the shots of the level</param>
sealed class Landing(BubbleGrid grid, ShotOutcome outcome, int shot)
{
    readonly List<BubbleCell> matchingBubbles = [];

    bool IsBomb => outcome.Type == ShootBubbleType.BOMB;

    /// <summary>A normal shot or a bomb comes to rest.</summary>
    public void SetNearestBubble(BubbleCell cell)
    {
        var ball = new Bubble(NORMAL, outcome.Color);
        grid.Put(cell, ball, outcome.Path.IsTop);
        outcome.Changes.Add(new(Change.Landed, cell, ball, ball));
        if (cell.Neighbours.FirstOrDefault(static near => near.Bubble?.Type == BLACK_HOLE) is { } hole)
        {
            outcome.BlackHole = hole;
            outcome.Heard.Add(BLACK_HOLE);
            ActionForCounterBubble();
            ActionForWaterBubble();
            Remove(cell, Change.Swallowed);
        }
        else CheckForMatchAndDropBubbles_AfterShoot(cell);
    }

    /// <summary>A fire ball flies on through all it meets. What it burns wins no points, what falls after it does.</summary>
    public void Burn()
    {
        foreach (var cell in outcome.Path.Met)
        {
            if (cell.Bubble is not { } bubble) continue;
            switch (bubble.Type)
            {
                case NORMAL or COUNTER_BUBBLE or STONE: Remove(cell, Change.Popped); break;
                case CHAINED or DOUBLE_CHAINED: LoseChain(cell); break;
                case WATER_BUBBLE: WaterToNormalBubble(cell); break;
                case SLIME: SlimeOrIceToNormalBubble(cell); break;
                case ICE when cell.VisitedBy == shot: Remove(cell, Change.Popped); break;
                case ICE: Thaw(cell); break;
                case BLACK_HOLE:
                    outcome.BlackHole = cell;
                    outcome.Heard.Add(BLACK_HOLE);
                    break;
            }
        }
        ActivityForHangingBubbles();
    }

    void CheckForMatchAndDropBubbles_AfterShoot(BubbleCell landed)
    {
        var first = ActiveSameColorBubbleCells([landed, .. landed.Neighbours]);
        bool sticks = IsBomb || (first.Count > 1 && first.Count(static cell => cell.Bubble!.Value.CountsForFirstHit) > 1);
        if (!sticks)
        {
            outcome.Shaken.Clear();
            if (first.Count <= 1) outcome.Shaken.AddRange(landed.Neighbours.Where(static near => near.Bubble is not null));
            ActionForWaterBubble();
            ActionForCounterBubble();
            return;
        }

        matchingBubbles.AddRange(first);
        int grown = IsBomb ? first.Count : int.MaxValue;
        for (int i = 0; i < Math.Min(grown, matchingBubbles.Count); i++)
            matchingBubbles.AddRange(ActiveSameColorBubbleCells([matchingBubbles[i], .. matchingBubbles[i].Neighbours]));

        outcome.HasMatched = matchingBubbles.Count >= 3;
        if (outcome.HasMatched || IsBomb) ActionForMatchingBubble();
        if (!outcome.HasMatched) ActionForWaterBubble();
        ActionForCounterBubble();
        ActivityForHangingBubbles();
    }

    /// <summary>Those of the cells that go with the shot and are not yet in its group; a bomb takes any colour, and stones.</summary>
    List<BubbleCell> ActiveSameColorBubbleCells(IEnumerable<BubbleCell> cells)
    {
        var found = new List<BubbleCell>();
        foreach (var cell in cells)
        {
            if (cell.Bubble is not { } bubble || !(bubble.HasColor || (bubble.Type == STONE && IsBomb))) continue;
            bool matches = bubble.HasColor && bubble.Is(outcome.Color);
            if ((matches || IsBomb) && !matchingBubbles.Contains(cell)) found.Add(cell);
            if (!matches && !outcome.Shaken.Contains(cell)) outcome.Shaken.Add(cell);
        }
        return found;
    }

    void ActionForMatchingBubble()
    {
        outcome.TotalDestroyed += matchingBubbles.Count;
        foreach (var cell in matchingBubbles)
        {
            var bubble = cell.Bubble!.Value;
            if (bubble.Type is CHAINED or DOUBLE_CHAINED or SLIME) outcome.Heard.Add(bubble.Type);
            switch (bubble.Type)
            {
                case CHAINED or DOUBLE_CHAINED: LoseChain(cell); break;
                case WATER_BUBBLE: WaterToNormalBubble(cell); break;
                case SLIME when IsBomb: SlimeOrIceToNormalBubble(cell); break;
                case ICE when IsBomb: if (cell.VisitedBy != shot) Thaw(cell); break;
                case ICE:
                    IceNeighbourBeforeNormal(cell);
                    Remove(cell, Change.Popped);
                    break;
                default: Remove(cell, Change.Popped); break;
            }
        }
    }

    /// <summary>After a shot without a pop, water takes one neighbour, once for each bubble of water.</summary>
    void ActionForWaterBubble()
    {
        foreach (var source in grid.Bubbles.Where(static cell => cell is { HasSpread: false, Bubble.Type: WATER_BUBBLE }).ToArray())
        {
            outcome.Heard.Add(WATER_BUBBLE);
            if (source.Neighbours.FirstOrDefault(static near => near.Bubble?.Type == NORMAL) is not { } next) continue;
            Alter(next, next.Bubble!.Value with { Type = WATER_BUBBLE });
            source.HasSpread = true;
        }
    }

    /// <summary>Counters in view count down; at 0 they harden into diamonds.</summary>
    void ActionForCounterBubble()
    {
        foreach (var cell in grid.Bubbles.Where(cell => cell.Bubble?.Type == COUNTER_BUBBLE && cell.Row > grid.maxRow - BubbleGrid.NumberOfRowToshow).ToArray())
        {
            UpadateCounterBubbleNumber(cell);
            outcome.Heard.Add(COUNTER_BUBBLE);
        }
    }

    void Thaw(BubbleCell cell)
    {
        SlimeOrIceToNormalBubble(cell);
        IceNeighbourBeforeNormal(cell);
    }

    /// <summary>Ice that goes freezes up to two plain neighbours of other colours.</summary>
    void IceNeighbourBeforeNormal(BubbleCell cell)
    {
        var ice = cell.Bubble!.Value;
        var deciding = ice.Color2 != BubbleColor.NONE ? ice.Color2 : ice.Color;
        if (deciding == BubbleColor.NONE) return;
        foreach (var near in cell.Neighbours.Where(near => !matchingBubbles.Contains(near)
            && near.Bubble is { Type: NORMAL } plain && !plain.Is(deciding)).Take(2))
        {
            outcome.Heard.Add(ICE);
            if (near.VisitedBy != shot) MakeItIceBubble(near);
        }
    }

    void ActivityForHangingBubbles()
    {
        var falling = grid.HangingBubbles();
        outcome.TotalDestroyed += falling.Count;
        foreach (var cell in falling) Remove(cell, Change.Fell);
    }

    void LoseChain(BubbleCell cell)
    {
        var bubble = cell.Bubble!.Value;
        Alter(cell, bubble with { Type = bubble.Type == DOUBLE_CHAINED ? CHAINED : NORMAL });
    }

    void WaterToNormalBubble(BubbleCell cell) => Alter(cell, cell.Bubble!.Value with { Type = NORMAL });
    void SlimeOrIceToNormalBubble(BubbleCell cell) => Alter(cell, cell.Bubble!.Value with { Type = NORMAL });
    void MakeItIceBubble(BubbleCell cell) => Alter(cell, cell.Bubble!.Value with { Type = ICE });

    void UpadateCounterBubbleNumber(BubbleCell cell)
    {
        var bubble = cell.Bubble!.Value;
        Alter(cell, bubble.Count > 1 ? bubble with { Count = bubble.Count - 1 } : new(DIAMOND, bubble.Color, bubble.Color2));
    }

    void Alter(BubbleCell cell, Bubble after)
    {
        var before = cell.Bubble!.Value;
        if (before.Type is SLIME or ICE || after.Type is ICE or WATER_BUBBLE) cell.VisitedBy = shot;
        cell.HasSpread = false;
        cell.Bubble = after;
        outcome.Changes.Add(new(Change.Altered, cell, before, after));
    }

    void Remove(BubbleCell cell, Change kind)
    {
        outcome.Changes.Add(new(kind, cell, cell.Bubble!.Value, null));
        grid.Clear(cell);
    }
}
