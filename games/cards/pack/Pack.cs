namespace Zolo.CardPack;

using FENNIK_KIT;
using NineCardGame;

/// <summary>The 52 cards, in the order of a new pack: clubs, diamonds, hearts, spades, each from the ace to the king.</summary>
public static class Pack
{
    public const int Size = 52;

    const int Suit = 13, Ace = 14;

    /// <summary>For <see cref="Deck.Build"/>; a game with a card of its own derives it from <see cref="NineCard"/>.</summary>
    public static List<ICard> Build<TCard>() where TCard : NineCard, new()
    {
        var cards = new List<ICard>(Size);
        for (int i = 0; i < Size; i++) cards.Add(Card<TCard>((CardType)(i / Suit), i % Suit));
        return cards;
    }

    static TCard Card<TCard>(CardType suit, int place) where TCard : NineCard, new()
    {
        int rank = place == 0 ? Ace : place + 1;
        return new() { CardType = suit, Value = rank, Rank = rank, ColorRank = (int)suit * Suit + rank - 1, IndexPerHand = place };
    }
}
