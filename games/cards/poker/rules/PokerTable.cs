namespace PokerCardGame;

using Zolo.CardPack;
using NineCardGame;

public enum PlayerGameState { DEALING, PREFLOP, FLOP, TURN, RIVER, SHOWDOWN }

/// <summary>What a seat may do now.</summary>
/// <param name="Letter">names the situation; bots decide by it</param>
/// <param name="Default">done when the time runs out</param>
public sealed record PokerOptions(char Letter, PlayerActions Default, params PlayerActions[] Actions);

/// <summary>What a seat has done, with the chips that it took.</summary>
public readonly record struct PokerMove(int Seat, PlayerActions Action, int Paid, int Raised);

/// <summary>What a seat gets from a pot.</summary>
/// <param name="Hand">none where nobody had to show</param>
public readonly record struct PokerWin(int Seat, int Amount, HandRank? Hand);

/// <summary>A table of hold'em: seats, blinds, the stages, who has still to act, and who gets the pots.</summary>
public sealed class PokerTable(Random random, int seats = 5)
{
    public const int SmallBlind = 50, BigBlind = 100, MinBet = 100;

    List<NineCard> pack = [];

    public PokerSeat[] Seats { get; } = [.. Enumerable.Range(0, seats).Select(static _ => new PokerSeat())];

    public PlayerGameState State { get; private set; }
    /// <summary>The seat with the button; the first hand gives it to seat 0.</summary>
    public int Dealer { get; private set; } = -1;
    /// <summary>What every seat must have put in during this stage to stay in.</summary>
    public int Level { get; private set; }
    /// <summary>The seat whose turn it is, or -1 when the stage is over.</summary>
    public int Current { get; private set; } = -1;

    public int Pot => Seats.Sum(static seat => seat.InHand);
    public int InCount => Seats.Count(static seat => seat.IsPlaying);
    public bool IsUncontested => InCount == 1;

    public List<NineCard> AllBoardCards { get; private set; } = [];

    /// <summary>The board as far as it lies open.</summary>
    public List<NineCard> Board => AllBoardCards.GetRange(0, State switch { PlayerGameState.FLOP => 3, PlayerGameState.TURN => 4, PlayerGameState.RIVER or PlayerGameState.SHOWDOWN => 5, _ => 0 });

    public int After(int seat, int steps = 1) => (seat + steps) % Seats.Length;

    /// <summary>The seats in the order of play, the one after the dealer first.</summary>
    public IEnumerable<int> FromDealer => Enumerable.Range(1, Seats.Length).Select(step => After(Dealer, step));

    // ---- a hand

    /// <summary>Begins with the button at the player again.</summary>
    public void ReinitializeVariables() => Dealer = -1;

    /// <summary>Deals, moves the button on and takes the blinds.</summary>
    public void StartDealing()
    {
        pack = [.. Pack.Build<NineCard>().Cast<NineCard>()];
        for (int i = pack.Count - 1; i > 0; i--)
        {
            int j = random.Next(i + 1);
            (pack[i], pack[j]) = (pack[j], pack[i]);
        }
        for (int seat = 0; seat < Seats.Length; seat++)
        {
            Seats[seat].BeginHand();
            Seats[seat].Cards.AddRange(pack.GetRange(4 * seat, 2));
            Seats[seat].handPercentage = HandEvaluator.TwoCardEvaluation(pack[4 * seat], pack[4 * seat + 1]);
        }
        AllBoardCards = pack.GetRange(21, 5);
        Dealer = After(Dealer);
        Seats[After(Dealer)].Bet(SmallBlind);
        Seats[After(Dealer, 2)].Bet(BigBlind);
        State = PlayerGameState.PREFLOP;
        BeginBetting(BigBlind, last: After(Dealer, 2));
    }

    /// <param name="last">the seat that speaks last unless somebody raises</param>
    void BeginBetting(int level, int last)
    {
        Level = level;
        foreach (var seat in Seats) seat.MustAct = seat.CanAct;
        // Who alone could still bet has nobody to bet against.
        if (Seats.Count(static seat => seat.CanAct) <= 1)
            foreach (var seat in Seats) seat.MustAct = seat.CanAct && seat.InStage < Level;
        Current = last;
        Advance();
    }

    void Advance()
    {
        int from = Current;
        Current = IsUncontested ? -1 : Enumerable.Range(1, Seats.Length).Select(step => After(from, step)).FirstOrDefault(seat => Seats[seat].MustAct, -1);
    }

    /// <summary>Turns the next cards up and opens the betting; after the river comes the showdown.</summary>
    public void MoveToNextState()
    {
        foreach (var seat in Seats) seat.EndStage();
        State++;
        Current = -1;
        if (State == PlayerGameState.SHOWDOWN) return;
        foreach (var seat in Seats.Where(static seat => seat.IsPlaying)) seat.handPercentage = HandEvaluator.PassedCardEvaluation(seat.Cards, Board);
        BeginBetting(0, last: Dealer);
    }

    // ---- a turn

    public int ToCall(int seat) => Math.Max(0, Level - Seats[seat].InStage);

    /// <summary>The most that a seat can raise by and still be matched.</summary>
    public int GetMaxBetValue(int seat)
    {
        int richest = Seats.Where((other, i) => i != seat && other.IsPlaying).Select(static other => other.Chips).DefaultIfEmpty().Max();
        return Math.Max(0, Math.Min(richest, Seats[seat].Chips - ToCall(seat)));
    }

    public PokerOptions Options()
    {
        int chips = Seats[Current].Chips, call = ToCall(Current);
        bool canRaise = GetMaxBetValue(Current) > MinBet;
        if (call == 0) return canRaise ? new('A', PlayerActions.CHECK, PlayerActions.CHECK, PlayerActions.FOLD, PlayerActions.RAISE) : new('D', PlayerActions.CHECK, PlayerActions.CHECK, PlayerActions.FOLD, PlayerActions.ALLIN);
        if (call >= chips) return new('C', PlayerActions.FOLD, PlayerActions.FOLD, PlayerActions.ALLIN);
        return canRaise ? new('B', PlayerActions.FOLD, PlayerActions.CALL, PlayerActions.FOLD, PlayerActions.RAISE) : new('E', PlayerActions.FOLD, PlayerActions.CALL, PlayerActions.FOLD, PlayerActions.ALLIN);
    }

    /// <param name="raise">on top of what there is to call; a stack that it would take goes all in</param>
    public PokerMove Act(PlayerActions action, int raise = 0)
    {
        int index = Current, call = ToCall(index), level = Level;
        var seat = Seats[index];
        if (action == PlayerActions.CHECK && call > 0) action = PlayerActions.FOLD;
        if (action == PlayerActions.CALL && call >= seat.Chips) action = PlayerActions.ALLIN;
        if (action == PlayerActions.RAISE && call + Math.Max(raise, MinBet) >= seat.Chips) action = PlayerActions.ALLIN;
        int paid = action switch
        {
            PlayerActions.CALL => seat.Bet(call),
            PlayerActions.RAISE => seat.Bet(call + Math.Max(raise, MinBet)),
            PlayerActions.ALLIN => seat.Bet(seat.Chips),
            _ => 0,
        };
        if (action == PlayerActions.FOLD) seat.IsPlaying = false;
        seat.MustAct = false;
        if (seat.InStage > Level)
        {
            Level = seat.InStage;
            foreach (var other in Seats) other.MustAct = other != seat && other.CanAct;
        }
        Advance();
        return new(index, action, paid, Level - level);
    }

    // ---- the end

    /// <summary>Pays every pot and tells what went to whom, pot by pot. What cannot be shared evenly goes to the first winner after the dealer.</summary>
    public List<List<PokerWin>> PayOut()
    {
        var pots = SidePot.Of([.. Seats.Select(static seat => (seat.InHand, seat.IsPlaying))]);
        var wins = new List<List<PokerWin>>();
        foreach (var pot in pots)
        {
            var winners = GetWinner(pot.PlayersInthisPot);
            int share = pot.SidePotAmount / winners.Count, rest = pot.SidePotAmount % winners.Count;
            wins.Add([.. winners.Select((winner, i) => winner with { Amount = share + (i == 0 ? rest : 0) })]);
            foreach (var win in wins[^1]) Seats[win.Seat].Chips += win.Amount;
        }
        return wins;
    }

    /// <summary>The seats with the best hand, from the dealer on.</summary>
    List<PokerWin> GetWinner(List<int> players)
    {
        if (players.Count == 1) return [new(players[0], 0, null)];
        var hands = FromDealer.Where(players.Contains).Select(seat => new PokerWin(seat, 0, HandEvaluator.Best([.. Seats[seat].Cards, .. AllBoardCards]))).ToList();
        var best = hands.Max(static hand => hand.Hand);
        return hands.FindAll(hand => hand.Hand!.CompareTo(best) == 0);
    }
}
