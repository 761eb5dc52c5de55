namespace ZOLO_BlackJack;

/// <summary>What the player may do now.</summary>
[Flags]
public enum Moves { None, Hit = 1, Stand = 2, Double = 4, Split = 8, Insure = 16 }

public enum Phase { Betting, Player, Dealer, Over }

/// <summary>
/// One player against the house, with no clock and no picture. Every move changes the table and the chips at once; what is
/// not open is refused, so a second press of the same button does nothing.
/// </summary>
public sealed class BlackJackRound(BlackJackDeck deck, BlackJackPlayer player)
{
    /// <summary>Bets are made in these steps.</summary>
    public const int Step = 50;

    IReadOnlyList<Hand> Hands => player.Hands;

    public BlackJackPlayer Player => player;
    public Hand Dealer { get; private set; } = new();

    public Phase Phase { get; private set; }
    public Moves Open { get; private set; }
    public int Bet { get; private set; } = Step;

    /// <summary>Which of the player's hands is being played.</summary>
    public int Playing { get; private set; }

    public bool HasWon => Phase == Phase.Over && player.Returned > player.Staked;

    /// <summary>The stakes that are still undecided, each matched by the house.</summary>
    public int GetCurrentPotValue() => 2 * Hands.Where(static hand => hand.Result == Result.Open).Sum(static hand => hand.Stake);

    /// <summary>The insurance has been paid out: the dealer was dealt 21, and turned the card up.</summary>
    public bool HasInsurancePaid { get; private set; }

    // ---- between the hands

    public bool NeedsRefill => Phase == Phase.Betting && player.Chips < Step;

    public bool IncreaseBet() => SetBet(Bet + Step);
    public bool DecreaseBet() => SetBet(Bet - Step);

    public bool MayBet(int bet) => Phase == Phase.Betting && bet >= Step && bet <= player.Chips;

    bool SetBet(int bet)
    {
        if (!MayBet(bet)) return false;
        Bet = bet;
        return true;
    }

    public bool TakeRefill()
    {
        if (!NeedsRefill) return false;
        player.ReInstatePlayerChips();
        return true;
    }

    /// <summary>Takes the cards of a finished hand away.</summary>
    public bool ReinitializeRound()
    {
        if (Phase != Phase.Over) return false;
        (Phase, Dealer, Playing, HasInsurancePaid) = (Phase.Betting, new(), 0, false);
        player.ReInitializePlayer();
        if (player.Chips < Bet) Bet = Step;
        deck.EndHand();
        return true;
    }

    // ---- the player's turn

    public bool Deal()
    {
        if (Phase != Phase.Betting || player.Chips < Bet) return false;
        Phase = Phase.Player;
        var hand = player.StartHand(Bet);
        for (int i = 0; i < 2; i++) hand.Add(deck.GetNewCard());
        for (int i = 0; i < 2; i++) Dealer.Add(deck.GetNewCard());
        StartPlayerHandPlay();
        return true;
    }

    /// <summary>Opens what the first cards allow, unless they have already decided the hand.</summary>
    void StartPlayerHandPlay()
    {
        Open = Moves.Hit | Moves.Stand | Moves.Double;
        if (Hands[0].IsPair) Open |= Moves.Split;
        if (Hand.GetSingleCardValue(Dealer.Cards[0]) == 11) Open |= Moves.Insure;
        PlayerHandChecker();
    }

    public bool HitPlayer()
    {
        if (!Take(Moves.Hit)) return false;
        PlayerHit();
        return true;
    }

    public bool StandPLayer()
    {
        if (!Take(Moves.Stand)) return false;
        GoOn();
        return true;
    }

    /// <summary>Twice the stake for exactly one more card. The house wants to see twice the bet; without it the hand goes on.</summary>
    public bool DoubleBet()
    {
        if (!Take(Moves.Double) || player.Chips < 2 * Bet) return false;
        player.GetChipsFromPlayer(Bet);
        Hands[0].Stake += Bet;
        PlayerHit();
        if (Phase == Phase.Player) GoOn();
        return true;
    }

    /// <summary>Plays a pair as two hands, the second for another bet.</summary>
    public bool Split()
    {
        if (!Take(Moves.Split) || player.Chips < Bet) return false;
        player.PlayerSplit(Bet);
        foreach (var hand in Hands) hand.Add(deck.GetNewCard());
        PlayerHandChecker();
        return true;
    }

    /// <summary>A bet that the dealer holds 21, which pays two.</summary>
    public bool Insurance()
    {
        if (!Take(Moves.Insure) || player.Chips < Bet) return false;
        player.GetChipsFromPlayerToInsurance(Bet);
        return true;
    }

    /// <summary>Every move leaves only the plain ones open, also one that cannot be paid.</summary>
    bool Take(Moves move)
    {
        if (!Open.HasFlag(move)) return false;
        Open = Moves.Hit | Moves.Stand;
        return true;
    }

    /// <summary>Another card for the hand being played.</summary>
    void PlayerHit()
    {
        Hands[Playing].Add(deck.GetNewCard());
        PlayerHandChecker();
    }

    /// <summary>Looks whether the hand being played has come to its end.</summary>
    void PlayerHandChecker()
    {
        var hand = Hands[Playing];
        if (hand.IsBust) DeclearWinner(hand, Result.Lost);
        else if (hand.IsDealt21 || (hand.Value < Hand.Best && hand.Cards.Count >= Hand.Full)) DeclearWinner(hand, Result.Won);
        else if (hand.Value < Hand.Best) return;
        GoOn();
    }

    /// <summary>To the second hand of a split pair, then to the dealer, unless all is decided.</summary>
    void GoOn()
    {
        if (Playing + 1 < Hands.Count)
        {
            Playing++;
            PlayerHandChecker();
            return;
        }
        Open = Moves.None;
        Phase = Hands.Any(static hand => hand.Result == Result.Open) ? Phase.Dealer : Phase.Over;
    }

    // ---- the dealer's

    /// <summary>One step of the dealer: another card, or the end of the hand.</summary>
    public bool StartDealerHand()
    {
        if (Phase != Phase.Dealer) return false;
        var open = Hands.Where(static hand => hand.Result == Result.Open).ToList();
        if (House.Draws(Dealer, open, player.IsSplit))
        {
            Dealer.Add(deck.GetNewCard());
            return true;
        }
        if (Dealer.IsDealt21 && player.Insured > 0)
        {
            HasInsurancePaid = true;
            player.AddInsuranceChipsToPlayer();
        }
        foreach (var hand in open) DeclearWinner(hand, House.Judge(hand, Dealer));
        Phase = Phase.Over;
        return true;
    }

    void DeclearWinner(Hand hand, Result result)
    {
        hand.Result = result;
        player.AddChipsToPlayer(hand.Payout);
    }
}
