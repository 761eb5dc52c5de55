namespace Zolo.TeenPatti;

/// <summary>How the house's own players decide: by the strength of their hand and a few rolls of a ten-sided die.</summary>
public static class Bot
{
    /// <summary>A bot that has not looked draws a cell of this pattern each turn; on a filled one it stays blind.</summary>
    public static readonly bool[][] Pattern =
    [
        Row(4, 6),
        Row(4, 5, 6),
        Row(0, 3, 7, 10),
        Row(0, 3, 5, 7, 10),
        Row(0, 3, 7, 10, 11, 12),
        Row(0, 3, 4, 7, 10, 11, 12),
        Row(0, 3, 4, 6, 7, 10, 11, 12),
        Row(0, 1, 2, 3, 5, 7, 8, 9, 10),
        Row(0, 1, 2, 3, 4, 6, 7, 8, 9, 10),
    ];

    static bool[] Row(params int[] filled) => [.. Enumerable.Range(0, 13).Select(cell => filled.Contains(cell))];

    static int Roll(Random random) => random.Next(1, 11);

    public static bool StaysBlind(Seat seat, Random random) =>
        seat.IsBlind && !seat.MustLook && Pattern[random.Next(Pattern.Length)][random.Next(13)];

    /// <summary>What the hand is good for.</summary>
    public static ChaalMode Wish(HandClass hand, Random random)
    {
        int roll = Roll(random);
        return hand switch
        {
            HandClass.Trail => roll >= 7 ? ChaalMode.chaal : ChaalMode.doubleChaal,
            HandClass.StraightFlush or HandClass.Run => roll >= 6 ? ChaalMode.chaal : ChaalMode.doubleChaal,
            HandClass.Color or HandClass.Pair => roll switch
            {
                10 => ChaalMode.sideShow,
                8 or 9 => ChaalMode.doubleChaal,
                _ => Roll(random) >= 4 ? ChaalMode.chaal : ChaalMode.doubleChaal,
            },
            _ => roll switch
            {
                10 => ChaalMode.pack,
                9 => ChaalMode.sideShow,
                8 => ChaalMode.doubleChaal,
                _ => random.Next(0, 11) < 3 ? ChaalMode.doubleChaal : ChaalMode.chaal,
            },
        };
    }

    /// <summary>What the wish becomes at the table: the blind only bet, and where nobody may be asked for a show the hand is given up.</summary>
    public static ChaalMode Choose(Table table, int seat, ChaalMode wish)
    {
        if (table.Seats[seat].IsBlind && wish != ChaalMode.chaal) wish = ChaalMode.doubleChaal;
        if (wish == ChaalMode.doubleChaal && !table.CanDouble(seat)) return ChaalMode.chaal;
        if (wish == ChaalMode.sideShow && table.Seats[table.Before(seat)].IsBlind) return ChaalMode.pack;
        return wish;
    }

    /// <summary>Whether it lets another player compare hands with it. The best never do.</summary>
    public static bool AcceptsSideShow(HandClass hand, Random random)
    {
        int roll = Roll(random);
        return hand switch
        {
            HandClass.Trail or HandClass.StraightFlush => false,
            HandClass.Run => roll > 8,
            HandClass.Color => roll > 6,
            HandClass.Pair => roll > 5,
            _ => roll > 4,
        };
    }

    /// <summary>Does what was chosen.</summary>
    public static void Play(Table table, int seat, ChaalMode choice)
    {
        switch (choice)
        {
            case ChaalMode.pack: table.Pack(seat); break;
            case ChaalMode.sideShow: table.Show(seat); break;
            default: table.Bet(seat, twice: choice == ChaalMode.doubleChaal); break;
        }
    }
}

/// <summary>What a bot does in its turn.</summary>
public enum ChaalMode { pack, sideShow, chaal, doubleChaal, idle }
