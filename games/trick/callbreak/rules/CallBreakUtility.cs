namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>Who gets which hand.</summary>
public static class CallBreakUtility
{
    /// <summary>
    /// From the second deal on the strongest hand goes to the seat that is furthest behind. Strength has a touch of
    /// chance and is judged anew at each comparison, so a seat cannot count on it.
    /// </summary>
    /// <returns>the hands in the order of the seats</returns>
    public static List<ICard>[] CatchUp(IEnumerable<List<ICard>> hands, IReadOnlyList<int> totals, Random random)
    {
        var strongest = SortCardListByStrength(hands, random);
        int[] behind = SortPlayersByTotalPoints(totals);
        var dealt = new List<ICard>[strongest.Length];
        for (int i = 0; i < dealt.Length; i++) dealt[behind[i]] = strongest[i];
        return dealt;
    }

    /// <summary>The strongest hand first.</summary>
    public static List<ICard>[] SortCardListByStrength(IEnumerable<List<ICard>> hands, Random random)
    {
        return Exchange([.. hands], (a, b) => Strength(a) < Strength(b));

        int Strength(List<ICard> hand) => TrickBot.GetCardPackStrength(hand, CallBreakRules.Tricks.Trump, random);
    }

    /// <summary>The seats, the one that is furthest behind first.</summary>
    public static int[] SortPlayersByTotalPoints(IReadOnlyList<int> totals) =>
        Exchange([.. Enumerable.Range(0, totals.Count)], (a, b) => totals[a] > totals[b]);

    /// <summary>A plain exchange sort: unlike the library's it ends also when a comparison answers differently the next time.</summary>
    static T[] Exchange<T>(T[] items, Func<T, T, bool> swap)
    {
        for (int a = 0; a < items.Length - 1; a++)
            for (int b = a + 1; b < items.Length; b++)
                if (swap(items[a], items[b])) (items[a], items[b]) = (items[b], items[a]);
        return items;
    }
}
