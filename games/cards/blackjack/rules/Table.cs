namespace Zolo.BlackJack;

using FENNIK_KIT;

/// <summary>What the player may do now.</summary>
[Flags]
public enum Moves { None, Hit = 1, Stand = 2, Double = 4, Split = 8, Insure = 16 }

public enum Phase { Betting, Player, Dealer, Over }

/// <summary>
/// One player against the house, with no clock and no picture. Every move changes the table and the chips at once; what is
/// not open is refused, so a second press of the same button does nothing.
/// </summary>
/// <param name="cards">the shuffled pack; it is shuffled again in place</param>
public sealed class Table(List<ICard> cards, int chips, Random random)
{
    /// <summary>Bets are made in these steps.</summary>
    public const int Step = 50;

    /// <summary>For a new player, and for one who has run out.</summary>
    public const int Refill = 5000;

    /// <summary>With no more cards than these left, the pack is shuffled before the next hand.</summary>
    const int few = 14;

    readonly List<Hand> hands = [];

    /// <summary>The next card of the pack, and the first of this hand.</summary>
    int next, first;

    public Phase Phase { get; private set; }
    public Moves Open { get; private set; }
    public int Bet { get; private set; } = Step;

    /// <summary>The player's hand; two after a split, the left one first.</summary>
    public IReadOnlyList<Hand> Hands => hands;
    public Hand Dealer { get; private set; } = new();

    /// <summary>Which of the hands is being played.</summary>
    public int Playing { get; private set; }
    public bool IsSplit => hands.Count > 1;

    /// <summary>What the player has paid for insurance.</summary>
    public int Insurance { get; private set; }

    /// <summary>All that was paid into this hand, and all that came back.</summary>
    public int Staked { get; private set; }
    public int Returned { get; private set; }
    public bool HasWon => Phase == Phase.Over && Returned > Staked;

    /// <summary>The stakes that are still undecided, each matched by the house.</summary>
    public int Pot => 2 * hands.Where(static hand => hand.Result == Result.Open).Sum(static hand => hand.Stake);

    public bool NeedsRefill => Phase == Phase.Betting && Chips < Step;

    public int Chips
    {
        get;
        private set
        {
            field = value;
            ChipsChanged?.Invoke(value);
        }
    } = Math.Max(0, chips);

    /// <summary>Hears every change of the chips, inside the move that makes it.</summary>
    public Action<int>? ChipsChanged { get; set; }

    // ---- between the hands

    public bool Raise() => SetBet(Bet + Step);
    public bool Lower() => SetBet(Bet - Step);

    bool SetBet(int bet)
    {
        if (Phase != Phase.Betting || bet < Step || bet > Chips) return false;
        Bet = bet;
        return true;
    }

    public bool TakeRefill()
    {
        if (!NeedsRefill) return false;
        Chips = Refill;
        return true;
    }

    /// <summary>Takes the cards of a finished hand away.</summary>
    public bool Clear()
    {
        if (Phase != Phase.Over) return false;
        Phase = Phase.Betting;
        hands.Clear();
        Dealer = new();
        Playing = Insurance = Staked = Returned = 0;
        if (Chips < Bet) Bet = Step;
        if (cards.Count - next <= few)
        {
            Util.Shuffle(cards, random);
            next = 0;
        }
        first = next;
        return true;
    }

    // ---- the player's turn

    public bool Deal()
    {
        if (Phase != Phase.Betting || Chips < Bet) return false;
        Pay(Bet);
        Phase = Phase.Player;
        var hand = new Hand(Bet);
        hands.Add(hand);
        for (int i = 0; i < 2; i++) hand.Add(Draw());
        for (int i = 0; i < 2; i++) Dealer.Add(Draw());
        Open = Moves.Hit | Moves.Stand | Moves.Double;
        if (hand.IsPair) Open |= Moves.Split;
        if (Hand.PointsOf(Dealer.Cards[0]) == 11) Open |= Moves.Insure;
        Check();
        return true;
    }

    public bool Hit()
    {
        if (!Take(Moves.Hit)) return false;
        hands[Playing].Add(Draw());
        Check();
        return true;
    }

    public bool Stand()
    {
        if (!Take(Moves.Stand)) return false;
        GoOn();
        return true;
    }

    /// <summary>Twice the stake for exactly one more card. The house wants to see twice the bet; without it the hand goes on.</summary>
    public bool Double()
    {
        if (!Take(Moves.Double) || Chips < 2 * Bet) return false;
        Pay(Bet);
        hands[0].Stake += Bet;
        hands[0].Add(Draw());
        Check();
        if (Phase == Phase.Player) GoOn();
        return true;
    }

    /// <summary>Plays a pair as two hands, the second for another bet.</summary>
    public bool Split()
    {
        if (!Take(Moves.Split) || Chips < Bet) return false;
        Pay(Bet);
        var right = new Hand(Bet);
        right.Add(hands[0].TakeSecond());
        hands.Add(right);
        foreach (var hand in hands) hand.Add(Draw());
        Check();
        return true;
    }

    /// <summary>A bet that the dealer holds 21, which pays two.</summary>
    public bool Insure()
    {
        if (!Take(Moves.Insure) || Chips < Bet) return false;
        Pay(Bet);
        Insurance = Bet;
        return true;
    }

    /// <summary>Every move leaves only the plain ones open, also one that cannot be paid.</summary>
    bool Take(Moves move)
    {
        if (!Open.HasFlag(move)) return false;
        Open = Moves.Hit | Moves.Stand;
        return true;
    }

    /// <summary>Looks whether the hand being played has come to its end.</summary>
    void Check()
    {
        var hand = hands[Playing];
        if (hand.IsBust) Settle(hand, Result.Lost);
        else if (hand.IsDealt21 || (hand.Value < Hand.Best && hand.Cards.Count >= Hand.Full)) Settle(hand, Result.Won);
        else if (hand.Value < Hand.Best) return;
        GoOn();
    }

    /// <summary>To the second hand of a split pair, then to the dealer, unless all is decided.</summary>
    void GoOn()
    {
        if (Playing + 1 < hands.Count)
        {
            Playing++;
            Check();
            return;
        }
        Open = Moves.None;
        Phase = hands.Exists(static hand => hand.Result == Result.Open) ? Phase.Dealer : Phase.Over;
    }

    // ---- the dealer's

    /// <summary>One step of the dealer: another card, or the end of the hand.</summary>
    public bool PlayDealer()
    {
        if (Phase != Phase.Dealer) return false;
        var open = hands.FindAll(static hand => hand.Result == Result.Open);
        if (House.Draws(Dealer, open, IsSplit))
        {
            Dealer.Add(Draw());
            return true;
        }
        if (Dealer.IsDealt21) Receive(2 * Insurance);
        foreach (var hand in open) Settle(hand, House.Judge(hand, Dealer));
        Phase = Phase.Over;
        return true;
    }

    // ---- chips and cards

    void Settle(Hand hand, Result result)
    {
        hand.Result = result;
        Receive(result switch { Result.Won => 2 * hand.Stake, Result.Pushed => hand.Stake, _ => 0 });
    }

    void Pay(int amount)
    {
        Staked += amount;
        Chips -= amount;
    }

    void Receive(int amount)
    {
        if (amount == 0) return;
        Returned += amount;
        Chips += amount;
    }

    /// <summary>The next card. When the pack runs out within a hand, those that don't lie on the table are shuffled.</summary>
    ICard Draw()
    {
        if (next == cards.Count)
        {
            var rest = cards[..first];
            Util.Shuffle(rest, random);
            cards.RemoveRange(0, first);
            next = cards.Count;
            cards.AddRange(rest);
            first = 0;
        }
        return cards[next++];
    }
}
