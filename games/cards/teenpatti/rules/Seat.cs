namespace Zolo.TeenPatti;

using FENNIK_KIT;

/// <summary>One player at the table, as the rules know them.</summary>
public sealed class Seat(int index)
{
    /// <summary>So many bets may be made without looking at the cards.</summary>
    public const int BlindLimit = 4;

    public int Index => index;
    public bool IsHuman => index == 0;

    public int Chips
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ChipsChanged?.Invoke(value);
        }
    }

    /// <summary>Hears every change of the chips, inside the move that makes it.</summary>
    public Action<int>? ChipsChanged { get; set; }

    public IReadOnlyList<ICard> Cards { get; private set; } = [];
    public HandRank Rank { get; private set; }

    public bool IsPacked { get; internal set; }

    /// <summary>Has not looked at the cards of this hand.</summary>
    public bool IsBlind { get; private set; } = true;
    public int BlindBets { get; private set; }

    /// <summary>The last amount put into the pot.</summary>
    public int LastBet { get; internal set; }

    public bool MustLook => IsBlind && BlindBets >= BlindLimit;

    internal void StartHand()
    {
        IsPacked = false;
        IsBlind = true;
        BlindBets = 0;
        LastBet = 0;
    }

    internal void Take(IReadOnlyList<ICard> cards)
    {
        Cards = [.. cards.OrderByDescending(card => card.Value)];
        Rank = HandRank.Of(Cards);
    }

    public void Look() => IsBlind = false;

    internal void Put(int amount)
    {
        LastBet = amount;
        if (IsBlind) BlindBets++;
    }
}
