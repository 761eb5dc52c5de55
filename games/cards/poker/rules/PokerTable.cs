namespace PokerCardGame;

using Zolo.CardPack;
using NineCardGame;

public enum PlayerGameState { DEALING, PREFLOP, FLOP, TURN, RIVER, SHOWDOWN }

/// <summary>What a seat gets from a pot.</summary>
/// <param name="Hand">none where nobody had to show</param>
public readonly record struct PokerWin(int Seat, int Amount, HandRank? Hand);

/// <summary>A table of hold'em: seats, button and blinds, the stages, and who gets the pots. The betting is the <see cref="Round"/>'s.</summary>
public sealed class PokerTable
{
    public const int SmallBlind = 50, BigBlind = 100;

    readonly Random random;
    List<NineCard> pack = [];

    public PokerTable(Random random, int seats = 5)
    {
        this.random = random;
        Seats = [.. Enumerable.Range(0, seats).Select(static _ => new PokerPlayer())];
        Round = new(Seats);
    }

    public PokerPlayer[] Seats { get; }
    public PokerRound Round { get; }

    public PlayerGameState State { get; private set; }
    /// <summary>The seat with the button; the first hand gives it to seat 0.</summary>
    public int Dealer { get; private set; } = -1;

    public int Pot => Seats.Sum(static seat => seat.GetTotalChipsInPot());

    public List<NineCard> AllBoardCards { get; private set; } = [];

    /// <summary>The board as far as it lies open.</summary>
    public List<NineCard> CardsOnTable =>
        AllBoardCards.GetRange(0,
            State switch { PlayerGameState.FLOP => 3, PlayerGameState.TURN => 4, PlayerGameState.RIVER or PlayerGameState.SHOWDOWN => 5, _ => 0 });

    /// <summary>The seats in the order of play, the one after the dealer first.</summary>
    public IEnumerable<int> FromDealer => Enumerable.Range(1, Seats.Length).Select(step => Round.After(Dealer, step));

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
            Seats[seat].ResetPlayer_AfterNewHandInitialization();
            Seats[seat].Cards.AddRange(pack.GetRange(4 * seat, 2));
            Seats[seat].handPercentage = Seats[seat].Courage = HandEvaluator.TwoCardEvaluation(pack[4 * seat], pack[4 * seat + 1]);
        }
        AllBoardCards = pack.GetRange(21, 5);
        Dealer = Round.After(Dealer);
        Seats[Round.After(Dealer)].CalculateChipsAfterBet(SmallBlind);
        Seats[Round.After(Dealer, 2)].CalculateChipsAfterBet(BigBlind);
        State = PlayerGameState.PREFLOP;
        Round.Begin(BigBlind, last: Round.After(Dealer, 2));
    }

    /// <summary>Turns the next cards up and opens the betting; after the river comes the showdown.</summary>
    public void MoveToNextState()
    {
        foreach (var seat in Seats) seat.OnStateChange();
        State++;
        Round.Close();
        if (State == PlayerGameState.SHOWDOWN) return;
        foreach (var seat in Seats.Where(static seat => seat.IsPlaying))
        {
            seat.handPercentage = HandEvaluator.PassedCardEvaluation(seat.Cards, CardsOnTable);
            seat.Courage = HandEvaluator.CourageOf(seat.Cards, CardsOnTable);
        }
        Round.Begin(0, last: Dealer);
    }

    // ---- the end

    /// <summary>Pays every pot and tells what went to whom, pot by pot.</summary>
    public List<List<PokerWin>> PayOut()
    {
        var wins = Share();
        foreach (var seat in Seats) seat.OnPayOut();
        foreach (var win in wins.SelectMany(static pot => pot)) Seats[win.Seat].AddChipsToPlayer(win.Amount);
        return wins;
    }

    /// <summary>Whether the hand is won by a seat: the first pot that somebody wins, and doesn't only get back, decides.</summary>
    public bool HasWon(int seat) => Share().Find(IsWon)!.Exists(win => win.Seat == seat);

    public bool IsWon(List<PokerWin> pot) => Round.IsUncontested || pot[0].Hand is not null;

    /// <summary>What cannot be shared evenly goes to the first winner after the dealer.</summary>
    List<List<PokerWin>> Share()
    {
        var wins = new List<List<PokerWin>>();
        foreach (var pot in SidePot.Of([.. Seats.Select(static seat => (seat.GetTotalChipsInPot(), seat.IsPlaying))]))
        {
            var winners = GetWinner(pot.PlayersInthisPot);
            int share = pot.SidePotAmount / winners.Count, rest = pot.SidePotAmount % winners.Count;
            wins.Add([.. winners.Select((winner, i) => winner with { Amount = share + (i == 0 ? rest : 0) })]);
        }
        return wins;
    }

    /// <summary>The seats with the best hand, from the dealer on.</summary>
    List<PokerWin> GetWinner(List<int> players)
    {
        if (players.Count == 1) return [new(players[0], 0, null)];
        var hands = FromDealer.Where(players.Contains)
            .Select(seat => new PokerWin(seat, 0, HandEvaluator.Best([.. Seats[seat].Cards, .. AllBoardCards]))).ToList();
        var best = hands.Max(static hand => hand.Hand);
        return hands.FindAll(hand => hand.Hand!.CompareTo(best) == 0);
    }
}
