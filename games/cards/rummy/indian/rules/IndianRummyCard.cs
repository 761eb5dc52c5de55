namespace IndianRummy;

using FENNIK_KIT;

/// <summary>One of the 106 cards. Each exists twice: the same face is not the same card.</summary>
public sealed class IndianRummyCard : ICard
{
    public const int Ace = 1, Queen = 12, King = 13;

    public CardType CardType { get; set; }

    /// <summary>As pictures know it: 14 for the ace.</summary>
    public int Value { get; set; }

    /// <summary>1 for the ace, 13 for the king, 0 for a printed joker.</summary>
    public int cardValue => Value == 14 ? Ace : Value;

    public bool IsPrintedJoker => Value == 0;

    /// <summary>The card is wild: it stands for any other and costs nothing.</summary>
    public bool jokerCard { get; private set; }

    /// <summary>What it costs in a hand that loses.</summary>
    public int point => jokerCard ? 0 : cardValue == Ace ? 10 : Math.Min(10, cardValue);

    /// <summary>Whether it needs a mark: a printed joker shows what it is.</summary>
    public static bool IsMarked(ICard card) => card is IndianRummyCard { jokerCard: true, IsPrintedJoker: false };

    public void SetJokerCard(bool isWild = true) => jokerCard = isWild;

    public bool IsTwinOf(IndianRummyCard other) => other != this && other.Value == Value && (IsPrintedJoker || other.CardType == CardType);

    public static IndianRummyCard Of(CardType suit, int cardValue)
    {
        var card = new IndianRummyCard { CardType = suit, Value = cardValue == Ace ? 14 : cardValue };
        if (card.IsPrintedJoker) card.SetJokerCard();
        return card;
    }
}
