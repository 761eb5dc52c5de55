namespace ZOLO_BlackJack;

/// <summary>The player: the chips, what lies on the table, and one hand, or two after a split.</summary>
public sealed class BlackJackPlayer(int chips)
{
    /// <summary>For a new player, and for one who has run out.</summary>
    public const int Refill = 5000;

    readonly List<Hand> hands = [];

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

    /// <summary>The left one first.</summary>
    public IReadOnlyList<Hand> Hands => hands;
    public bool IsSplit => hands.Count > 1;

    /// <summary>What was paid for insurance.</summary>
    public int Insured { get; private set; }

    /// <summary>All that was paid into this hand, and all that came back.</summary>
    public int Staked { get; private set; }
    public int Returned { get; private set; }

    // ---- what the round does

    internal void GetChipsFromPlayer(int amount)
    {
        Staked += amount;
        Chips -= amount;
    }

    internal void GetChipsFromPlayerToInsurance(int amount)
    {
        GetChipsFromPlayer(amount);
        Insured = amount;
    }

    internal void AddChipsToPlayer(int amount)
    {
        if (amount == 0) return;
        Returned += amount;
        Chips += amount;
    }

    /// <summary>Insurance pays two for one.</summary>
    internal void AddInsuranceChipsToPlayer() => AddChipsToPlayer(2 * Insured);

    internal void ReInstatePlayerChips() => Chips = Refill;

    internal Hand StartHand(int stake)
    {
        GetChipsFromPlayer(stake);
        hands.Add(new(stake));
        return hands[^1];
    }

    /// <summary>The second card of a pair becomes a hand of its own, for another stake.</summary>
    internal void PlayerSplit(int stake) => StartHand(stake).Add(hands[0].TakeSecond());

    internal void ReInitializePlayer()
    {
        hands.Clear();
        Insured = Staked = Returned = 0;
    }
}
