namespace ZOLO_BlackJack;

using FENNIK_KIT;

public enum Result { Open, Won, Pushed, Lost }

/// <summary>A few cards that are counted together: the dealer's, the player's, or one half of a split pair.</summary>
public sealed class Hand(int stake = 0)
{
    public const int Full = 6, Best = 21;

    const int ace = 14;

    readonly List<ICard> cards = [];

    public IReadOnlyList<ICard> Cards => cards;

    /// <summary>What the player has put on it.</summary>
    public int Stake { get; internal set; } = stake;

    public Result Result { get; internal set; }

    /// <summary>Every ace counts 11, or 1 where that would be too much.</summary>
    public int Value { get; private set; }

    /// <summary>What stands behind the value, as in 17/7: the same cards with the ace as 1. 0 when there is no such choice.</summary>
    public int Alternate { get; private set; }

    public bool IsBust => Value > Best;

    /// <summary>What comes back once it is decided, the stake included.</summary>
    public int Payout => Result switch { Result.Won => 2 * Stake, Result.Pushed => Stake, _ => 0 };

    /// <summary>21 on the first two cards.</summary>
    public bool IsDealt21 => Value == Best && cards.Count == 2;

    /// <summary>Only equal cards are a pair: two kings, but not a king and a queen.</summary>
    public bool IsPair => cards.Count == 2 && cards[0].Value == cards[1].Value;

    public static int GetSingleCardValue(ICard card) => card.Value == ace ? 11 : Math.Min(card.Value, 10);

    internal void Add(ICard card)
    {
        cards.Add(card);
        Count();
    }

    /// <summary>Gives the second card of a pair away.</summary>
    internal ICard TakeSecond()
    {
        var second = cards[1];
        cards.RemoveAt(1);
        Count();
        return second;
    }

    void Count()
    {
        int aces = cards.Count(static card => card.Value == ace), high = cards.Sum(GetSingleCardValue);
        Alternate = aces > 0 && high < Best ? high - 10 : 0;
        Value = high;
        for (; Value > Best && aces > 0; aces--) Value -= 10;
    }
}
