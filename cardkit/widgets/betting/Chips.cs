namespace Zolo.CardKit;

using Zolo.Engine;

/// <summary>The chips that stand for an amount.</summary>
public static class Chips
{
    /// <summary>More would be a heap, not a bet.</summary>
    public const int Most = 5;

    static readonly (int Worth, string Name)[] kinds =
        [(10000, "10k"), (5000, "5k"), (2000, "2k"), (1000, "1k"), (500, "500"), (200, "200"), (100, "100"), (50, "50"), (10, "10")];

    /// <summary>Largest first, at most five, always one: what is left over has no chip of its own.</summary>
    public static int[] Of(long amount)
    {
        var chips = new List<int>();
        foreach (var (worth, _) in kinds)
            for (; amount >= worth && chips.Count < Most; amount -= worth) chips.Add(worth);
        return chips.Count > 0 ? [.. chips] : [kinds[^1].Worth];
    }

    public static Picture Art(int worth) => Pictures.Get("table/chips/chip-" + Array.Find(kinds, kind => kind.Worth == worth).Name);
}
