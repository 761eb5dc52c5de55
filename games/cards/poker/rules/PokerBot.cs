namespace PokerCardGame;

/// <summary>What a bot decides to do, after how many seconds.</summary>
public readonly record struct PokerDecision(PlayerActions Action, double Delay);

/// <summary>The bots fold what is weak, stay with the middling and press what is strong; nobody knows exactly where they draw the lines.</summary>
public static class PokerBot
{
    public static PokerDecision DecisionMaking(char letter, float courage, Random random)
    {
        double quick = Between(1, 2), low = Between(0.1, 0.25), high = Between(0.7, 0.95);
        int level = courage < low ? 0 : courage <= high ? 1 : 2;
        return (letter, level) switch
        {
            ('A' or 'D', < 2) => new(PlayerActions.CHECK, quick),   // nobody folds what costs nothing
            ('A', _) => new(PlayerActions.RAISE, Between(2.5, 6)),
            ('B' or 'E', 0) => new(PlayerActions.FOLD, Between(2.5, 5)),
            ('B' or 'E', 1) => new(PlayerActions.CALL, Between(2.5, 6)),
            ('B', _) => new(PlayerActions.RAISE, Between(2.5, 7)),
            ('C', 0) => new(PlayerActions.FOLD, Between(3, 8)),
            ('C', _) => new(PlayerActions.ALLIN, Between(3, 10)),
            ('D', _) => new(PlayerActions.ALLIN, Between(2.5, 6)),
            _ => new(PlayerActions.ALLIN, Between(2.5, 7)),
        };

        double Between(double least, double most) => least + (most - least) * random.NextDouble();
    }

    /// <summary>Between what the seat has put in before and the whole pot, in hundreds.</summary>
    public static int RaiseAmount(PokerPlayer seat, int pot, Random random)
    {
        int amount = seat.InEarlierStages < pot ? random.Next(seat.InEarlierStages, pot) : pot;
        return Math.Max(PokerRound.GetMinBetValue(), (amount + 99) / 100 * 100);
    }
}
