namespace Zolo.TeenPatti;

/// <summary>What a player can put into the pot for.</summary>
public enum Wager { Chaal, Double, Show }

/// <summary>The bet that the next player has to meet: how much it was, and whether it was made without looking.</summary>
public readonly record struct Bet(int Amount, bool Blind);

/// <summary>The limits of a table. Everything follows from the boot, which each seat pays for each hand.</summary>
public sealed record Stakes(int Boot = 50)
{
    /// <summary>No single bet is higher.</summary>
    public int ChaalLimit => Boot * 256;

    /// <summary>A pot that has grown this large ends the betting.</summary>
    public int PotLimit => Boot * 1024;

    /// <summary>The bet that opens a hand: the boot, paid before anybody could look.</summary>
    public Bet Opening => new(Boot, Blind: true);

    /// <summary>
    /// The price of everything. Who has looked at the cards pays twice what a blind player pays, so a bet is worth
    /// double when it was made blind. All prices are the boot times a power of two.
    /// </summary>
    public int Price(Bet last, bool blind, Wager wager)
    {
        if (last.Amount >= ChaalLimit) return blind && wager != Wager.Show ? ChaalLimit / 2 : ChaalLimit;
        int blindChaal = last.Blind ? last.Amount : last.Amount / 2;
        int chaal = blind ? blindChaal : blindChaal * 2;
        return Math.Min(ChaalLimit, wager switch
        {
            Wager.Double => chaal * 2,
            Wager.Show => Math.Max(chaal, last.Amount),   // seeing the others is never cheaper than the last bet
            _ => chaal,
        });
    }

    /// <summary>At the limit a double would buy nothing.</summary>
    public bool CanDouble(Bet last, bool blind) => Price(last, blind, Wager.Double) > Price(last, blind, Wager.Chaal);
}
