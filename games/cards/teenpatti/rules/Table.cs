namespace Zolo.TeenPatti;

using FENNIK_KIT;

/// <summary>
/// Five seats, their chips and the hand in play, with no clock and no picture. Every move changes the table at once;
/// what does not fit the moment is refused, so a second click on the same button does nothing. The move that decides a
/// hand also books its pot.
/// </summary>
public sealed class Table(Stakes stakes)
{
    public const int SeatCount = 5, HandSize = 3;

    /// <summary>Fresh chips, for a new player and for one who has run out.</summary>
    public const int Refill = 50000;

    const int nobody = Outcome.Nobody;

    readonly Seat[] seats = [.. Enumerable.Range(0, SeatCount).Select(index => new Seat(index))];

    public Stakes Stakes => stakes;
    public IReadOnlyList<Seat> Seats => seats;
    public Seat Human => seats[0];
    public int Pot { get; private set; }
    public Bet LastBet { get; private set; } = stakes.Opening;

    /// <summary>Whose move it is; nobody's between the hands.</summary>
    public int Turn { get; private set; } = nobody;

    /// <summary>The seat that has been asked for a side show and has yet to answer.</summary>
    public int Asked { get; private set; } = nobody;

    /// <summary>Who won the last hand that was decided.</summary>
    public Outcome? Outcome { get; private set; }

    public int ActiveCount => seats.Count(seat => !seat.IsPacked);
    public bool IsPlaying => Turn != nobody;
    public bool IsPotFull => Pot >= stakes.PotLimit;

    /// <summary>Whoever could not pay the highest bet gets fresh chips before the next move.</summary>
    public bool NeedsRefill(int seat) => seats[seat].Chips <= stakes.ChaalLimit;

    /// <summary>Chips for gifts and tips. In the player's own turn they must leave enough for the highest bet.</summary>
    public bool Spend(int amount)
    {
        if (Human.Chips - amount < (MayMove(0) ? stakes.ChaalLimit : 0)) return false;
        Human.Chips -= amount;
        return true;
    }

    /// <summary>The house gives its own players chips before they run out.</summary>
    public void StakeBot(int seat)
    {
        if (LastBet.Amount * 2 >= seats[seat].Chips) seats[seat].Chips = Refill;
    }

    // ---- a hand

    /// <summary>Everybody pays the boot. Refused while the human cannot.</summary>
    public bool CollectBoots()
    {
        if (IsPlaying || Human.Chips < stakes.Boot) return false;
        foreach (var seat in seats)
        {
            seat.StartHand();
            seat.Chips -= stakes.Boot;
        }
        Pot = SeatCount * stakes.Boot;
        LastBet = stakes.Opening;
        return true;
    }

    /// <summary>Three cards from the top of the deck for each seat; the opener is the first to move.</summary>
    public void Deal(IReadOnlyList<ICard> deck, int opener)
    {
        foreach (var seat in seats) seat.Take([.. deck.Skip(seat.Index * HandSize).Take(HandSize)]);
        Turn = opener;
    }

    // ---- moves of the seat whose turn it is

    public int Price(int seat, Wager wager) => stakes.Price(LastBet, seats[seat].IsBlind, wager);

    public bool CanDouble(int seat) => stakes.CanDouble(LastBet, seats[seat].IsBlind);

    /// <summary>A side show needs two players who have looked; with two players left it is a show, open to anybody.</summary>
    public bool CanShow(int seat) => ActiveCount == 2 || (!seats[seat].IsBlind && !seats[Before(seat)].IsBlind);

    public bool Bet(int seat, bool twice = false)
    {
        var wager = twice ? Wager.Double : Wager.Chaal;
        if (!MayMove(seat) || !CanPay(seat, wager)) return false;
        Put(seat, wager);
        Next();
        return true;
    }

    public bool Pack(int seat)
    {
        if (!MayMove(seat)) return false;
        seats[seat].IsPacked = true;
        Next();
        return true;
    }

    /// <summary>Pays to see: with two players left the hands are laid open, otherwise the player before is asked for a side show.</summary>
    public bool Show(int seat)
    {
        if (!MayMove(seat) || !CanShow(seat) || !CanPay(seat, Wager.Show)) return false;
        bool last = ActiveCount == 2;
        Put(seat, Wager.Show);
        if (last) Decide();
        else Asked = Before(seat);
        return true;
    }

    /// <summary>The asked player refuses, or the weaker of the two hands is packed; between equals that is the one who asked.</summary>
    /// <returns>the seat that has packed, -1 after a refusal</returns>
    public int AnswerSideShow(bool accepts)
    {
        if (Asked == nobody) return nobody;
        int loser = !accepts ? nobody : seats[Turn].Rank > seats[Asked].Rank ? Asked : Turn;
        if (loser != nobody) seats[loser].IsPacked = true;
        Asked = nobody;
        Next();
        return loser;
    }

    bool MayMove(int seat) => seat == Turn && Asked == nobody;

    /// <summary>The house stands in for its own players' bets: only their boots and winnings count.</summary>
    bool CanPay(int seat, Wager wager) => !seats[seat].IsHuman || seats[seat].Chips >= Price(seat, wager);

    void Put(int seat, Wager wager)
    {
        int amount = Price(seat, wager);
        LastBet = new(amount, seats[seat].IsBlind);
        seats[seat].Put(amount);
        if (seats[seat].IsHuman) seats[seat].Chips -= amount;
        Pot += amount;
    }

    void Next()
    {
        if (IsPotFull || ActiveCount < 2) { Decide(); return; }
        do Turn = (Turn + 1) % SeatCount; while (seats[Turn].IsPacked);
    }

    void Decide()
    {
        Outcome = Outcome.Of(seats, Pot, Outcome?.Winner ?? 0);
        foreach (var seat in seats) seat.Chips += Outcome.ShareOf(seat.Index);
        Pot = 0;
        Turn = nobody;
    }

    /// <summary>The last player before that seat who is still in the hand.</summary>
    public int Before(int seat)
    {
        int before = seat;
        do before = (before + SeatCount - 1) % SeatCount; while (seats[before].IsPacked && before != seat);
        return before;
    }
}
