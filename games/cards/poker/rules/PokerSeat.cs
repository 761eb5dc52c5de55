namespace PokerCardGame;

using NineCardGame;

public enum PlayerActions { NONE, CHECK, FOLD, CALL, RAISE, ALLIN }

/// <summary>A seat of the plain table.</summary>
public sealed class PokerSeat
{
    public const int StartChips = 10_000;

    public int Chips { get; set; } = StartChips;
    public List<NineCard> Cards { get; } = [];

    /// <summary>Still in the hand, all in or not.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Put in during this stage, and during the whole hand.</summary>
    public int InStage { get; private set; }
    public int InHand { get; private set; }

    /// <summary>Put in during the earlier stages.</summary>
    public int InEarlierStages => InHand - InStage;

    /// <summary>The seat has still to speak in this stage.</summary>
    public bool MustAct { get; set; }

    /// <summary>What the hand is thought to be worth, 0 to 1.</summary>
    public float handPercentage { get; set; }

    public bool IsAllIn => IsPlaying && Chips == 0;
    public bool CanAct => IsPlaying && Chips > 0;

    public void BeginHand()
    {
        Cards.Clear();
        (IsPlaying, InStage, InHand, handPercentage) = (true, 0, 0, 0);
    }

    public void EndStage() => InStage = 0;

    /// <summary>Bets so much, or all there is.</summary>
    public int Bet(int amount)
    {
        int paid = Math.Min(amount, Chips);
        Chips -= paid;
        InStage += paid;
        InHand += paid;
        return paid;
    }
}
