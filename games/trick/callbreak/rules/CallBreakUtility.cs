namespace CallBreak;

using FENNIK_KIT;
using Zolo.TrickGames;

/// <summary>How strong a hand is: it decides the computer's bids, the player's hint and who gets which hand.</summary>
public static class CallBreakUtility
{
    public static int GetCardPackStrength(IEnumerable<ICard> hand, Random random)
    {
        var cards = hand.ToList();
        return GetCardPackStrength(cards.OfSuit(CardType.CLUB), cards.OfSuit(CardType.DIAMOND), cards.OfSuit(CardType.HEART), cards.OfSuit(CardType.SPADE), random);
    }

    /// <summary>Long spades, honours and short side suits count. Each suit comes with its highest card first.</summary>
    public static int GetCardPackStrength(List<ICard> clubs, List<ICard> diamonds, List<ICard> hearts, List<ICard> spades, Random random)
    {
        int shortest = Math.Min(clubs.Count, Math.Min(diamonds.Count, hearts.Count)), strength;
        if (!spades.Exists(card => card.Value >= 12)) strength = spades.Count - Math.Min(shortest, spades.Count);
        else if (spades[0].Value == 14) strength = Math.Max(1, spades.Count - shortest + 2);
        else strength = spades.Count - shortest;

        ManipulateCall(clubs, ref strength, random);
        ManipulateCall(diamonds, ref strength, random);
        ManipulateCall(hearts, ref strength, random);
        return strength;
    }

    /// <summary>What a side suit adds: its ace, a king that is neither bare nor buried, now and then a fourth queen.</summary>
    public static void ManipulateCall(List<ICard> side, ref int strength, Random random)
    {
        if (Holds(14)) strength++;
        if (side.Count is >= 2 and <= 4 && Holds(13)) strength++;
        if (side.Count == 4 && Holds(12) && random.NextDouble() > 0.65) strength++;

        bool Holds(int value) => side.Exists(card => card.Value == value);
    }

    /// <summary>
    /// From the second deal on the strongest hand goes to the seat that is furthest behind. Strength has a touch of
    /// chance and is judged anew at each comparison, so a seat cannot count on it.
    /// </summary>
    /// <returns>the hands in the order of the seats</returns>
    public static List<ICard>[] CatchUp(IEnumerable<List<ICard>> hands, IReadOnlyList<int> totals, Random random)
    {
        var strongest = hands.ToArray();
        int[] behind = [.. Enumerable.Range(0, totals.Count)];
        Exchange(strongest, (a, b) => GetCardPackStrength(a, random) < GetCardPackStrength(b, random));
        Exchange(behind, (a, b) => totals[a] > totals[b]);
        var dealt = new List<ICard>[strongest.Length];
        for (int i = 0; i < dealt.Length; i++) dealt[behind[i]] = strongest[i];
        return dealt;
    }

    /// <summary>A plain exchange sort: unlike the library's it ends also when a comparison answers differently the next time.</summary>
    static void Exchange<T>(T[] items, Func<T, T, bool> swap)
    {
        for (int a = 0; a < items.Length - 1; a++)
            for (int b = a + 1; b < items.Length; b++)
                if (swap(items[a], items[b])) (items[a], items[b]) = (items[b], items[a]);
    }
}
