using FENNIK_KIT;

/// <summary>
/// The row of a suit. Its flags are one run round the seven: the cards that lie there and, at each end, the one that may
/// be played next.
/// </summary>
public sealed class UnlockedCards(CardType suit)
{
    public CardType CardType { get; } = suit;
    public bool[] Flags { get; } = new bool[13];
}

/// <summary>The board: what may be played, and the rows that grow out from the sevens.</summary>
public sealed class SevenDB
{
    /// <summary>Deals in a match.</summary>
    public const int GAME_LENGTH = 5;

    public SevenDB() => ResetDB();

    /// <summary>The rows, in the order of the suits' numbers.</summary>
    public UnlockedCards[] m_UnlockCards { get; private set; } = [];

    /// <summary>An empty board waits for the seven of hearts.</summary>
    public void ResetDB()
    {
        m_UnlockCards = [.. Enumerable.Range(0, 4).Select(static suit => new UnlockedCards((CardType)suit))];
        Unlock(CardType.HEART, SevenCard.Seven);
    }

    public void UnlockSevens()
    {
        foreach (var row in m_UnlockCards) row.Flags[SevenCard.Seven] = true;
    }

    public bool IsUnlocked(SevenCard card) => IsUnlocked(card.CardType, card.IndexPos);
    public bool IsUnlocked(CardType suit, int place) => m_UnlockCards[(int)suit].Flags[place];

    /// <summary>Takes a card, which opens the next one beyond it; a seven opens both ways, the first one all other sevens.</summary>
    public void UnlockCard(SevenCard card)
    {
        var (suit, place) = (card.CardType, card.IndexPos);
        Unlock(suit, place);
        if (place == SevenCard.Seven && suit == CardType.HEART) UnlockSevens();
        if (place <= SevenCard.Seven) Unlock(suit, LeftIndexToUnlock(suit));
        if (place >= SevenCard.Seven) Unlock(suit, RightIndexToUnlock(suit));
    }

    /// <summary>The next place below the seven that is closed; the ace's once none is.</summary>
    public int LeftIndexToUnlock(CardType suit) => Math.Max(0, Array.LastIndexOf(m_UnlockCards[(int)suit].Flags, false, SevenCard.Seven - 1));

    /// <summary>The next place above the seven that is closed; the king's once none is.</summary>
    public int RightIndexToUnlock(CardType suit) =>
        Array.IndexOf(m_UnlockCards[(int)suit].Flags, false, SevenCard.Seven + 1) is >= 0 and var place ? place : SevenCard.King;

    void Unlock(CardType suit, int place) => m_UnlockCards[(int)suit].Flags[place] = true;

    /// <summary>All cards that no hand holds lie on the board. In the order in which they may have been played, the seven of hearts first.</summary>
    public static IEnumerable<SevenCard> PlayedBefore(IEnumerable<IEnumerable<ICard>> hands)
    {
        var held = hands.SelectMany(static hand => hand).Select(static card => ((SevenCard)card).DeckIndex).ToHashSet();
        return Enumerable.Range(0, 52).Where(index => !held.Contains(index)).Select(SevenCard.At)
            .OrderBy(static card => Math.Abs(card.IndexPos - SevenCard.Seven)).ThenBy(static card => card.CardType != CardType.HEART);
    }
}
