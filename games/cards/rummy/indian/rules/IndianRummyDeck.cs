using FENNIK_KIT;

namespace IndianRummy;

/// <summary>The piles of the table. Every card is in one of them or in a hand.</summary>
public sealed class IndianRummyDeck
{
    const int mostOpen = 5, refillAt = 9;

    readonly Random random;

    public IndianRummyDeck(Random random)
    {
        this.random = random;
        CreateCards();
        ShuffleCards(hideCardDeck);
    }

    /// <summary>The closed pile; the last card is on top, the first one becomes the cut joker.</summary>
    public List<IndianRummyCard> hideCardDeck { get; } = [];

    /// <summary>The open pile; the last card is on top.</summary>
    public List<IndianRummyCard> openCardDeck { get; } = [];

    /// <summary>Pushed out of the open pile, to refill the closed one.</summary>
    public List<IndianRummyCard> tempHideCardDeck { get; } = [];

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

    /// <summary>No card keeps its place in a single step.</summary>
    void ShuffleCards(List<IndianRummyCard> cards)
    {
        for (int i = cards.Count - 1; i > 0; i--)
        {
            int j = random.Next(i);
            (cards[i], cards[j]) = (cards[j], cards[i]);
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
        if (tempHideCardDeck.Count == 0 || hideCardDeck.Count > refillAt) return;
        ShuffleCards(tempHideCardDeck);
        foreach (var card in tempHideCardDeck) hideCardDeck.Insert(1, card);
        tempHideCardDeck.Clear();
    }

    // ---- the open pile

    public IndianRummyCard? OpenCard => openCardDeck.LastOrDefault();

    public IndianRummyCard? GetOpenDeckCard()
    {
        if (OpenCard is not { } card) return null;
        openCardDeck.RemoveAt(openCardDeck.Count - 1);
        return card;
    }

    public void AddCardOpenDeck(IndianRummyCard card)
    {
        openCardDeck.Add(card);
        if (openCardDeck.Count <= mostOpen) return;
        tempHideCardDeck.Add(openCardDeck[0]);
        openCardDeck.RemoveAt(0);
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
