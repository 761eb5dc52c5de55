namespace PokerCardGame;

public enum PlayerActions { NONE, CHECK, FOLD, CALL, RAISE, ALLIN }

/// <summary>What a seat may do now.</summary>
/// <param name="Letter">names the situation; bots decide by it</param>
/// <param name="Default">done when the time runs out</param>
public sealed record PokerOptions(char Letter, PlayerActions Default, params PlayerActions[] Actions);

/// <summary>What a seat has done, with the chips that it took.</summary>
public readonly record struct PokerMove(int Seat, PlayerActions Action, int Paid, int Raised);

/// <summary>The betting: whose turn it is, what it costs to stay in, what may be done, and when a stage is over.</summary>
public sealed class PokerRound(IReadOnlyList<PokerPlayer> users)
{
    const int minBet = 100;

    /// <summary>What every seat must have put in during this stage to stay in.</summary>
    public int Level { get; private set; }

    /// <summary>The seat whose turn it is, or -1 when the stage is over.</summary>
    public int Current { get; private set; } = -1;

    public static int GetMinBetValue() => minBet;

    /// <summary>Seats in the hand that still have chips to bet.</summary>
    public int GetCurrentHandPlayerCount() => users.Count(static user => user.CanAct);

    /// <summary>Seats in the hand, those that are all in too.</summary>
    public int GetActivePlayer() => users.Count(static user => user.IsPlaying);

    public bool IsUncontested => GetActivePlayer() == 1;

    public int After(int seat, int steps = 1) => (seat + steps) % users.Count;

    /// <param name="last">the seat that speaks last unless somebody raises</param>
    internal void Begin(int level, int last)
    {
        Level = level;
        // Who alone could still bet has nobody to bet against.
        bool isAlone = GetCurrentHandPlayerCount() <= 1;
        foreach (var user in users) user.MustAct = user.CanAct && (!isAlone || user.InStage < Level);
        Current = last;
        ProceedToNextPlayer();
    }

    internal void Close() => Current = -1;

    void ProceedToNextPlayer()
    {
        int from = Current;
        Current = IsUncontested ? -1 : Enumerable.Range(1, users.Count).Select(step => After(from, step)).FirstOrDefault(seat => users[seat].MustAct, -1);
    }

    // ---- a turn

    public int ToCall(int seat) => Math.Max(0, Level - users[seat].InStage);

    /// <summary>The most that a seat can raise by and still be matched.</summary>
    public int GetMaxBetValue(int seat)
    {
        int richest = users.Where((other, i) => i != seat && other.IsPlaying).Select(static other => other.Chips).DefaultIfEmpty().Max();
        return Math.Max(0, Math.Min(richest, users[seat].Chips - ToCall(seat)));
    }

    /// <summary>What the seat whose turn it is may do.</summary>
    public PokerOptions ProcessPlayerActions()
    {
        int chips = users[Current].Chips, call = ToCall(Current);
        bool canRaise = GetMaxBetValue(Current) > minBet;
        if (call == 0)
            return canRaise
                ? new('A', PlayerActions.CHECK, PlayerActions.CHECK, PlayerActions.FOLD, PlayerActions.RAISE)
                : new('D', PlayerActions.CHECK, PlayerActions.CHECK, PlayerActions.FOLD, PlayerActions.ALLIN);
        if (call >= chips) return new('C', PlayerActions.FOLD, PlayerActions.FOLD, PlayerActions.ALLIN);
        return canRaise
            ? new('B', PlayerActions.FOLD, PlayerActions.CALL, PlayerActions.FOLD, PlayerActions.RAISE)
            : new('E', PlayerActions.FOLD, PlayerActions.CALL, PlayerActions.FOLD, PlayerActions.ALLIN);
    }

    /// <param name="raise">on top of what there is to call; a stack that it would take goes all in</param>
    public PokerMove ProcessPlayerAction(PlayerActions action, int raise = 0)
    {
        int index = Current, call = ToCall(index), level = Level;
        var user = users[index];
        if (action == PlayerActions.CHECK && call > 0) action = PlayerActions.FOLD;
        if (action == PlayerActions.CALL && call >= user.Chips) action = PlayerActions.ALLIN;
        if (action == PlayerActions.RAISE && call + Math.Max(raise, minBet) >= user.Chips) action = PlayerActions.ALLIN;
        int paid = action switch
        {
            PlayerActions.CALL => user.CalculateChipsAfterBet(call),
            PlayerActions.RAISE => user.CalculateChipsAfterBet(call + Math.Max(raise, minBet)),
            PlayerActions.ALLIN => user.CalculateChipsAfterBet(user.Chips),
            _ => 0,
        };
        if (action == PlayerActions.FOLD) user.IsPlaying = false;
        user.MustAct = false;
        if (user.InStage > Level) SetVariablesForRaise(user);
        ProceedToNextPlayer();
        return new(index, action, paid, Level - level);
    }

    /// <summary>Everybody else has to speak again.</summary>
    void SetVariablesForRaise(PokerPlayer raiser)
    {
        Level = raiser.InStage;
        foreach (var other in users) other.MustAct = other != raiser && other.CanAct;
    }
}
