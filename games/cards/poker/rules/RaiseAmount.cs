namespace PokerCardGame;

/// <summary>The amount on the raise panel. Whatever moves it, it stays between the limits and on a multiple of 50 where it can.</summary>
public sealed class RaiseAmount
{
    const int unit = 50;

    public RaiseAmount(int least, int most) => (Least, Most, Value) = (least, most, least);

    public int Least { get; }
    public int Most { get; }
    public int Value { get; private set; }

    /// <summary>Where the slider stands, 0 to 1.</summary>
    public float Position => Most <= Least ? 0 : (Value - Least) / (float)(Most - Least);

    /// <summary>Half the pot, the pot, all in.</summary>
    public void Set(int amount) => Value = Math.Clamp((amount + unit - 1) / unit * unit, Least, Most);

    /// <summary>A tenth of the most, up or down.</summary>
    public void Step(int direction)
    {
        int amount = Value + direction * (Most / 10);
        Value = Math.Clamp(direction > 0 ? (amount + unit - 1) / unit * unit : amount / unit * unit, Least, Most);
    }

    /// <summary>What the slider means; a place below the least changes nothing.</summary>
    public void Slide(float position)
    {
        int amount = position >= 1 ? Most : ((int)(position * Most) + unit - 1) / unit * unit;
        if (amount >= Least) Value = Math.Min(amount, Most);
    }
}
