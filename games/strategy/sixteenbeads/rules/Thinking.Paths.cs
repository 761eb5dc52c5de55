namespace dravelin_16AI;

/// <summary>Finds the chain of jumps that a capture should become.</summary>
public sealed partial class Thinking
{
    /// <summary>The best chain of the player's bead that captures from there.</summary>
    public BestPathInfo GetBestPathInfo(MovePoint point, Player player)
    {
        int start = point.from;
        var none = new BestPathInfo([], null, 0);
        List<List<int>> chains = [.. math.GetCounterRisks(start, player).Select(landing => new List<int> { start, landing })];
        if (chains.Count == 0) return none;
        List<bool> completePath = [.. chains.Select(static _ => false)];

        SearchPathBranches(chains, completePath, player);
        return FindTheBestPath(none, chains, player, start);
    }

    /// <summary>Lengthens all chains until none can go on. Where a chain branches, copies of it take the further ways.</summary>
    public void SearchPathBranches(List<List<int>> allPathsList, List<bool> completePath, Player player)
    {
        while (completePath.Contains(false))
        {
            for (int i = 0; i < allPathsList.Count; i++)
            {
                if (completePath[i]) continue;
                var chain = allPathsList[i];
                var next = Without(chain).GetCounterRisks(chain[^1], player);

                completePath[i] = next.Count == 0;
                foreach (int landing in next.Skip(1))
                {
                    allPathsList.Add([.. chain, landing]);
                    completePath.Add(false);
                }
                if (next.Count > 0) chain.Add(next[0]);
            }
        }
    }

    /// <summary>The board without what a chain has taken, and without its bead: it may come back to its start.</summary>
    MathAI Without(List<int> chain)
    {
        var after = math.Copy();
        foreach (int bead in Jumped(chain)) after.UpdateBoardAt(Data.Empty, bead);
        after.UpdateBoardAt(Data.Empty, chain[0]);
        return after;
    }

    static IEnumerable<int> Jumped(List<int> chain) => chain.Zip(chain.Skip(1), MathAI.CutBeadIndex);

    /// <summary>
    /// The longest chain that ends safe, one that comes back to its start before the others. Is none of them safe, then one
    /// that comes back and is a jump shorter; at last the longest with the fewest threats.
    /// </summary>
    public BestPathInfo FindTheBestPath(BestPathInfo pathInfo, List<List<int>> allPathsList, Player player, int startFrom)
    {
        if (allPathsList.Count == 0) return pathInfo;
        List<BestPathInfo> tested = allPathsList.ConvertAll(chain =>
        {
            var risks = math.GetRisks(chain[^2], chain[^1], player, PositionBy.CUT);
            return new BestPathInfo(chain, risks, risks.Count / 2);
        });
        int most = tested.Max(static chain => chain.path.Count);
        List<BestPathInfo> longest = tested.FindAll(chain => chain.path.Count == most), returning = tested.FindAll(chain => chain.path[^1] == startFrom);
        int mostReturning = returning.Select(static chain => chain.path.Count).DefaultIfEmpty().Max();

        List<BestPathInfo> wanted = [.. longest];
        if (mostReturning == most) wanted.InsertRange(0, returning.Where(chain => chain.path.Count == most));
        else if (mostReturning == most - 1) wanted.AddRange(returning.Where(chain => chain.path.Count == mostReturning));
        int safe = wanted.FindIndex(static chain => chain.risk == 0);
        return safe >= 0 ? wanted[safe] : longest.MinBy(static chain => chain.risk);
    }
}
