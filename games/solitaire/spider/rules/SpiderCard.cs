namespace Spider;

using FENNIK_KIT;

/// <summary>A spade; there are no others. Its rank counts from the Ace.</summary>
public sealed class SpiderCard : ICard
{
    public const int Ace = 1, King = 13;

    public CardType CardType { get; set; } = CardType.SPADE;

    /// <summary>As pictures know it: 14 for the Ace.</summary>
    public int Value { get; set; }

    public static int RankOf(ICard card) => card.Value == 14 ? Ace : card.Value;

    /// <summary>Whether a card may lie on another one: it is exactly one lower.</summary>
    public static bool IsNextCardInOrder(ICard lying, ICard card) => RankOf(lying) == RankOf(card) + 1;
}

/// <summary>The order in which the 104 cards lie before they are dealt.</summary>
public static class SpiderPack
{
    const int sets = 8;

    /// <summary>Eight sets from the Ace to the King, built so that a game can be won.</summary>
    /// <param name="enableRainbowShuffle">without it every game is the same</param>
    /// <param name="enableThunderShuffle">shuffles every set, not only each other one</param>
    public static List<SpiderCard> InitRainbowShuffle(Random random, bool enableRainbowShuffle = true, bool enableThunderShuffle = true)
    {
        var pack = new List<int>();
        for (int set = 1; set <= sets; set++)
        {
            var ranks = Enumerable.Range(SpiderCard.Ace, SpiderCard.King).ToList();
            if (!enableRainbowShuffle || (!enableThunderShuffle && set % 2 == 0)) pack.AddRange(ranks);
            else
                while (ranks.Count > 0)
                {
                    // The last one is never drawn while there are others, so each set ends with its King.
                    int drawn = ranks.Count == 1 ? 0 : random.Next(ranks.Count - 1);
                    pack.Add(ranks[drawn]);
                    ranks.RemoveAt(drawn);
                }
        }
        return pack.ConvertAll(static rank => new SpiderCard { Value = rank == SpiderCard.Ace ? 14 : rank });
    }
}
