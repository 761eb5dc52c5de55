namespace ClassicSolitaire;

/// <summary>
/// The packs that are dealt. Most are no shuffled packs: red and black take turns and ranks fall, so that many games can be
/// won; only the stock and the seven cards that lie open are shuffled.
/// </summary>
public static class Deal
{
    const int maxShuffleCount = 6, cardAmountToShuffle = 4;

    /// <summary>Where the open cards of the seven columns lie among the 28 dealt ones.</summary>
    static readonly int[] tops = [0, 7, 13, 18, 22, 25, 27];

    /// <summary>The pack of a game; its last card is dealt first.</summary>
    public static List<CS_CARD> GetRedNBlack52RandCheckerCards(Random random, bool randomSwapping)
    {
        var red = Falling(CARD_TYPE.DIAMOND, CARD_TYPE.HEART);
        var black = Falling(CARD_TYPE.CLUB, CARD_TYPE.SPADE);
        for (int i = 0; i < red.Count; i++)
            if (i % 2 == 0 || random.Next(26) % 2 == 0 && randomSwapping) (red[i], black[i]) = (black[i], red[i]);

        List<CS_CARD> columns = [.. red, .. black], stock = columns[..24];
        columns.RemoveRange(0, 24);
        stock.Reverse();
        var open = tops.Select(place => columns[place]).Reverse().ToList();
        for (int round = 0; round < 2; round++)
        {
            if (round > 0) { stock.Reverse(); open.Reverse(); }
            ShuffleCards(stock, maxShuffleCount, cardAmountToShuffle, random);
            ShuffleCards(open, 20, 3, random);
        }
        for (int i = 0; i < 4; i++)
        {
            int one = random.Next(stock.Count), other = random.Next(open.Count);
            (stock[one], open[other]) = (open[other], stock[one]);
        }
        for (int i = 0; i < tops.Length; i++) columns[tops[i]] = open[i];
        columns.Reverse();
        return [.. stock, .. columns];
    }

    static List<CS_CARD> Falling(params CARD_TYPE[] suits) =>
        [.. from suit in suits from rank in Enumerable.Range(0, 13).Reverse() select new CS_CARD((CARDS)rank, suit)];

    /// <summary>Cuts a few neighbours out and lays them in front, so many times.</summary>
    public static void ShuffleCards(List<CS_CARD> cards, int times, int amount, Random random)
    {
        for (int i = 0; i < times; i++)
        {
            int start = random.Next(cards.Count - amount);
            var cut = cards.GetRange(start, amount);
            cards.RemoveRange(start, amount);
            cards.InsertRange(0, cut);
        }
    }

    // ---- given

    /// <summary>A pack in its order, to look for faults with.</summary>
    public static List<CS_CARD> Get52Cards() =>
        [.. from suit in Enumerable.Range(0, 4) from rank in Enumerable.Range(0, 13) select new CS_CARD((CARDS)rank, (CARD_TYPE)suit)];
}
