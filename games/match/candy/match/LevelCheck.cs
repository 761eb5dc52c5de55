namespace CandyMatch;

using CandyMatchLevelEditor;

/// <summary>Finds what would make a level endless or impossible to win.</summary>
public static class LevelCheck
{
    public static void Refuse(CCLevelData level)
    {
        var goals = level.ChallengeList;
        if (goals.Count is 0 or > 3) throw new FormatException($"{goals.Count} goals; there are one to three");
        if (goals.FindIndex(static goal => goal.Challenge == Challenges.SCORE) is >= 0 and int score && score < goals.Count - 1)
            throw new FormatException("the score is not the last goal, so that it would not count");
        if (goals.CountBy(static goal => (goal.Challenge, goal.CandyToClear, goal.ColorOfCandy, goal.TileToClear, goal.CandyToSetInPos))
            .Any(static same => same.Value > 1))
            throw new FormatException("two goals ask for the same, and only the first would count");

        foreach (var goal in goals)
        {
            if (goal.Challenge == Challenges.CLEAR_TILE)
            {
                int there = level.types.Count(type => type == (int)goal.TileToClear);
                if (there == 0 || (there < goal.NumberOfTiles && goal.TileToClear != TileType.CHOCOLATE))
                    throw new FormatException($"{goal.NumberOfTiles} tiles of {goal.TileToClear} are to be cleared, and there are {there}");
            }
            if (goal.CandyToClear == CandyType.LIQUORICE_SWIRL && goal.NumberOfCandies > level.LiqSwirlNum)
                throw new FormatException("more liquorice is to be cleared than falls in");
            if (goal.Challenge == Challenges.POSITION && level.EndPositions.Count == 0)
                throw new FormatException("nothing can leave the board, there is no exit");
        }
        RefuseCircles(level);
        var reached = Reached(level);
        if (level.EndPositions.Any(exit => !reached.Contains(exit))) throw new FormatException("no cherry can reach an exit");
    }

    /// <summary>A candy that comes back to a portal by falling would fall for ever.</summary>
    static void RefuseCircles(CCLevelData level)
    {
        foreach (int start in level.AllPortalData.PortalHead)
            if (Fall(level, [Exit(level, start)!.Value]).Contains(start)) throw new FormatException("portals lead in a circle");
    }

    /// <summary>Where candies from the top can come once all blockers are gone.</summary>
    static HashSet<int> Reached(CCLevelData level) => Fall(level, Enumerable.Range(0, level.COL).Select(column => column * level.ROW + level.ROW - 1));

    static HashSet<int> Fall(CCLevelData level, IEnumerable<int> from)
    {
        var reached = new HashSet<int>();
        var open = new Stack<int>(from);
        while (open.TryPop(out int cell))
        {
            if (level.types[cell] == (int)TileType.BLANK || !reached.Add(cell)) continue;
            if (Exit(level, cell) is { } exit) open.Push(exit);
            int row = cell % level.ROW;
            if (row == 0) continue;
            open.Push(cell - 1);
            foreach (int beside in (int[])[cell - level.ROW, cell + level.ROW])
                if (beside >= 0 && beside < level.types.Count && (StopsFalls(beside) || (row + 1 < level.ROW && StopsFalls(beside + 1)))) open.Push(beside - 1);
        }
        return reached;

        bool StopsFalls(int cell) => (TileType)level.types[cell] is TileType.BLANK or TileType.REGULAR_ICING or TileType.CHOCOLATE or TileType.MARMALADE;
    }

    static int? Exit(CCLevelData level, int cell) =>
        level.AllPortalData.PortalHead.IndexOf(cell) is >= 0 and int pair ? level.AllPortalData.PortalEnd[pair] : null;
}
