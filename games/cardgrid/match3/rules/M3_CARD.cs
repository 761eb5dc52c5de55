namespace Match3;

using FENNIK_KIT;
using Zolo.CardLines;

public enum CARDS { ACE, TWO, THREE, FOUR, FIVE, SIX, SEVEN, EIGHT, NINE, TEN, JACK, QUEEN, KING, JOKER }

public enum CARD_TYPE { CLUB, DIAMOND, HEART, SPADE, NULLTYPE }

/// <summary>A card of the pack.</summary>
public readonly record struct M3_CARD(CARDS value, CARD_TYPE type)
{
    public LineCard OnTable => new((int)value + 1, (int)type);

    public static M3_CARD Of(LineCard card) => new((CARDS)(card.Rank - 1), (CARD_TYPE)card.Suit);
}

/// <summary>The same card as the kit draws it.</summary>
public sealed class M3GenericCards : ICard
{
    public CardType CardType { get; set; }
    public int Value { get; set; }

    public static M3GenericCards Of(M3_CARD card) =>
        new() { CardType = M3Globals.GetCardTypeByEnumCardType(card.type), Value = M3Globals.GetCardValueByCardsEnum(card.value) };
}
