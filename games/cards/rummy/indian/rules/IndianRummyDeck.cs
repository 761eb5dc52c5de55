namespace IndianRummy;

using FENNIK_KIT;
using Zolo.Rummy;

/// <summary>Two packs with their jokers. The first card of the closed pile becomes the cut joker.</summary>
public sealed class IndianRummyDeck : RummyPiles<IndianRummyCard>
{
    const int refillAt = 9;

    public IndianRummyDeck(Random random) : base(random)
    {
        CreateCards();
        ShuffleCards(hideCardDeck);
    }

    /// <summary>All but the printed jokers.</summary>
    public List<IndianRummyCard> allCards { get; } = [];

    /// <summary>Turned up at the bottom of the closed pile: its value is wild. Nobody draws it.</summary>
    public IndianRummyCard? fixedJokerCard { get; private set; }

    void CreateCards()
    {
        for (int deck = 0; deck < 2; deck++)
        {
            foreach (var suit in HandOrder.Suits)
                for (int value = 1; value <= IndianRummyCard.King; value++) allCards.Add(IndianRummyCard.Of(suit, value));
            hideCardDeck.AddRange(allCards.Skip(52 * deck));
            hideCardDeck.Add(IndianRummyCard.Of(deck == 0 ? CardType.SPADE : CardType.HEART, 0));
        }
    }

    // ---- the closed pile

    /// <summary>Takes the top card; none when only the cut joker is left.</summary>
    public IndianRummyCard? GetHideDeckCard()
    {
        if (hideCardDeck.Count < 2) return null;
        var card = hideCardDeck[^1];
        hideCardDeck.RemoveAt(hideCardDeck.Count - 1);
        if (hideCardDeck.Count == refillAt) HideDeckRestart();
        return card;
    }

    /// <summary>Shuffles the used cards in below all but the cut joker.</summary>
    public void HideDeckRestart()
    {
        if (usedCards.Count == 0 || hideCardDeck.Count > refillAt) return;
        ShuffleCards(usedCards);
        foreach (var card in usedCards) hideCardDeck.Insert(1, card);
        usedCards.Clear();
    }

    // ---- the joker

    public void MakeJokerCard()
    {
        fixedJokerCard = hideCardDeck[0];
        fixedJokerCard.SetJokerCard();
        MakeAllJokerCard();
    }

    /// <summary>All cards of the cut joker's value are wild; if it is a printed one, the aces.</summary>
    void MakeAllJokerCard()
    {
        int wild = fixedJokerCard!.IsPrintedJoker ? IndianRummyCard.Ace : fixedJokerCard.cardValue;
        foreach (var card in allCards) card.SetJokerCard(card.cardValue == wild);
    }
}
