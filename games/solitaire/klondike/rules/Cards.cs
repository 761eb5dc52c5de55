namespace ClassicSolitaire;

using FENNIK_KIT;

public sealed class ClassicSolitaireCard : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }
}

/// <summary>The ranks from the Ace up, as the piles count them; in a card's value the Ace is the highest.</summary>
public enum CARDS { ACE, TWO, THREE, FOUR, FIVE, SIX, SEVEN, EIGHT, NINE, TEN, JACK, QUEEN, KING, JOKER }

public enum CARD_TYPE { CLUB, DIAMOND, HEART, SPADE, NULLTYPE }

/// <summary>A card of the deal, before there is one on the table.</summary>
public readonly record struct CS_CARD(CARDS value, CARD_TYPE type);

/// <summary>Which card may lie on which.</summary>
public static class CSOrder
{
    public const int Ace = 14, King = 13;

    public static int GetCardValueByCardsEnum(CARDS rank) => rank switch { CARDS.ACE => Ace, > CARDS.ACE and <= CARDS.KING => (int)rank + 1, _ => -1 };
    public static CARDS GetCardsEnumByCardValue(int value) => value switch { Ace => CARDS.ACE, >= 2 and <= King => (CARDS)(value - 1), _ => CARDS.JOKER };
    public static CardType GetCardTypeByEnumCardType(CARD_TYPE suit) => suit is >= CARD_TYPE.CLUB and <= CARD_TYPE.SPADE ? (CardType)suit : CardType.NONE;

    /// <summary>The rank that may lie on a card of a column; the joker stands for none.</summary>
    public static CARDS GetLowerSlotNextOrder(CARDS rank) => rank == CARDS.ACE ? CARDS.JOKER : rank - 1;

    /// <summary>The rank that follows on a foundation.</summary>
    public static CARDS GetUpperSlotNextOrder(CARDS rank) => rank switch { < CARDS.KING => rank + 1, CARDS.JOKER => CARDS.ACE, _ => CARDS.JOKER };

    static bool IsRed(ICard card) => card.CardType is CardType.DIAMOND or CardType.HEART;

    /// <summary>In a column: one lower, of the other colour.</summary>
    public static bool IsLowerSlotOrderIsValidForThisCards(ICard lying, ICard card) =>
        GetCardsEnumByCardValue(card.Value) == GetLowerSlotNextOrder(GetCardsEnumByCardValue(lying.Value)) && lying.Value != Ace && IsRed(lying) != IsRed(card);

    /// <summary>On a foundation: the next higher of the same suit.</summary>
    public static bool IsUpperSlotOrderIsValidForThisCards(ICard lying, ICard card) =>
        GetCardsEnumByCardValue(card.Value) == GetUpperSlotNextOrder(GetCardsEnumByCardValue(lying.Value))
            && lying.Value != King && lying.CardType == card.CardType;

    // ---- given

    public static CARD_TYPE GetEnumCardTypeByCardType(CardType suit) => suit is >= CardType.CLUB and <= CardType.SPADE ? (CARD_TYPE)suit : CARD_TYPE.NULLTYPE;
}
