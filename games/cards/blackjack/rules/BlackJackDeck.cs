namespace ZOLO_BlackJack;

using FENNIK_KIT;

/// <summary>The pack from which a table deals, mixed between the hands when few cards are left.</summary>
/// <param name="cards">shuffled; they are shuffled again in place</param>
public sealed class BlackJackDeck(List<ICard> cards, Random random)
{
    const int few = 14;

    /// <summary>The next card, and the first of this hand.</summary>
    int next, first;

    /// <summary>When the pack runs out within a hand, the cards that don't lie on the table are shuffled.</summary>
    public ICard GetNewCard()
    {
        if (next == cards.Count)
        {
            var rest = cards[..first];
            rest.Shuffle(random);
            cards.RemoveRange(0, first);
            next = cards.Count;
            cards.AddRange(rest);
            first = 0;
        }
        return cards[next++];
    }

    /// <summary>All cards have left the table.</summary>
    public void EndHand()
    {
        if (cards.Count - next <= few)
        {
            cards.Shuffle(random);
            next = 0;
        }
        first = next;
    }
}
