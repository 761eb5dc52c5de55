namespace PokerCardGame;

using NineCardGame;

/// <summary>A seat of the plain table: its chips, its two cards, and what it has put in.</summary>
public sealed class PokerPlayer
{
    public const int StartChips = 10_000;

    public int Chips { get; private set; } = StartChips;
    public List<NineCard> Cards { get; } = [];

    /// <summary>Still in the hand, all in or not.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Put in during this stage, and during those before it.</summary>
    public int InStage { get; private set; }
    public int InEarlierStages { get; private set; }

    /// <summary>Put in during the whole hand.</summary>
    public int GetTotalChipsInPot() => InEarlierStages + InStage;

    /// <summary>The stack, and the own part of a pot that can still be won.</summary>
    public int Worth => Chips + (IsPlaying ? GetTotalChipsInPot() : 0);

    /// <summary>The seat has still to speak in this stage.</summary>
    public bool MustAct { get; set; }

    /// <summary>What the hand is thought to be worth, 0 to 1; the player's meter shows it.</summary>
    public float handPercentage { get; set; }

    /// <summary>What a bot decides by. After the flop it gives up hands in which nothing is made and little is to come, and believes in made ones.</summary>
    public float Courage { get; set; }

    public bool IsAllIn => IsPlaying && Chips == 0;
    public bool CanAct => IsPlaying && Chips > 0;

    /// <summary>Fresh chips for who has none.</summary>
    public void ReinitializePlayer() => Chips = StartChips;

    public void ResetPlayer_AfterNewHandInitialization()
    {
        Cards.Clear();
        (IsPlaying, InStage, InEarlierStages, handPercentage, Courage) = (true, 0, 0, 0, 0);
    }

    public void OnStateChange()
    {
        InEarlierStages += InStage;
        InStage = 0;
    }

    /// <summary>Puts so much into the pot, or all there is.</summary>
    public int CalculateChipsAfterBet(int amount)
    {
        int paid = Math.Min(amount, Chips);
        Chips -= paid;
        InStage += paid;
        return paid;
    }

    public void AddChipsToPlayer(int amount) => Chips += amount;

    /// <summary>The pots have gone to their winners.</summary>
    public void OnPayOut() => (InStage, InEarlierStages) = (0, 0);
}
