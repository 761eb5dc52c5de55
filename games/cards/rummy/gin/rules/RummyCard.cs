namespace Rummy;

using FENNIK_KIT;
using Zolo.Rummy;

public sealed class RummyCard : ICard
{
    public CardType CardType { get; set; }

    /// <summary>As pictures know it: 14 for the ace.</summary>
    public int Value { get; set; }

    /// <summary>1 for the ace, which is only low here, to 13 for the king.</summary>
    public int cardValue => Value == 14 ? 1 : Value;

    /// <summary>What the card costs where it is left over.</summary>
    public int point => Math.Min(10, cardValue);

    public static RummyCard Of(CardType suit, int cardValue) => new() { CardType = suit, Value = cardValue == 1 ? 14 : cardValue };
}

/// <summary>One pack; used cards come back when the closed pile runs low.</summary>
public sealed class RummyDeck : RummyPiles<RummyCard>
{
    const int refillAt = 4;

    public RummyDeck(Random random) : base(random)
    {
        foreach (var suit in HandOrder.Suits)
            for (int value = 1; value <= 13; value++) hideCardDeck.Add(RummyCard.Of(suit, value));
        ShuffleCards(hideCardDeck);
    }

    public RummyCard GetHideDeckCard()
    {
        var card = hideCardDeck[^1];
        hideCardDeck.RemoveAt(hideCardDeck.Count - 1);
        if (hideCardDeck.Count <= refillAt) ResetHideDeck();
        return card;
    }

    void ResetHideDeck()
    {
        hideCardDeck.AddRange(usedCards);
        usedCards.Clear();
        ShuffleCards(hideCardDeck);
    }
}
