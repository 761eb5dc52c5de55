namespace PokerCardGame;

/// <summary>Chips that some of the seats may win.</summary>
public sealed record SidePot(List<int> PlayersInthisPot, int SidePotAmount)
{
    /// <summary>
    /// The pots of a hand. A seat that went all in can win from each other seat only as much as it has put in itself; who
    /// has folded leaves chips in the layers that they reached.
    /// </summary>
    /// <param name="bets">what each seat has put in, and whether it may still win</param>
    public static List<SidePot> Of(IReadOnlyList<(int Put, bool IsIn)> bets)
    {
        int[] levels = [.. bets.Where(static bet => bet is { IsIn: true, Put: > 0 }).Select(static bet => bet.Put).Distinct().Order()];
        var pots = new List<SidePot>();
        int below = 0;
        foreach (int level in levels)
        {
            // What a folded seat put in beyond everybody else belongs to the last pot.
            int top = level == levels[^1] ? int.MaxValue : level;
            int amount = bets.Sum(bet => Math.Min(bet.Put, top) - Math.Min(bet.Put, below));
            pots.Add(new([.. Enumerable.Range(0, bets.Count).Where(seat => bets[seat].IsIn && bets[seat].Put >= level)], amount));
            below = level;
        }
        return pots;
    }
}
