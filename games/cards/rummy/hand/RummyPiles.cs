namespace Zolo.Rummy;

using FENNIK_KIT;

/// <summary>The piles of a rummy table. A card that is in none of them is in a hand.</summary>
public abstract class RummyPiles<TCard>(Random random) where TCard : class, ICard
{
    const int mostOpen = 5;

    /// <summary>The closed pile; the last card is on top.</summary>
    public List<TCard> hideCardDeck { get; } = [];

    /// <summary>The open pile; the last card is on top.</summary>
    public List<TCard> openCardDeck { get; } = [];

    /// <summary>Pushed out of the open pile, to refill the closed one.</summary>
    public List<TCard> usedCards { get; } = [];

    public TCard? OpenCard => openCardDeck.LastOrDefault();

    public TCard? GetOpenDeckCard()
    {
        if (OpenCard is not { } card) return null;
        openCardDeck.RemoveAt(openCardDeck.Count - 1);
        return card;
    }

    public void AddCardOpenDeck(TCard card)
    {
        openCardDeck.Add(card);
        if (openCardDeck.Count <= mostOpen) return;
        usedCards.Add(openCardDeck[0]);
        openCardDeck.RemoveAt(0);
    }

    /// <summary>No card keeps its place in a single step.</summary>
    protected void ShuffleCards(List<TCard> cards)
    {
        for (int i = cards.Count - 1; i > 0; i--)
        {
            int j = random.Next(i);
            (cards[i], cards[j]) = (cards[j], cards[i]);
        }
    }
}
