using FENNIK_KIT;

/// <summary>A card of this game: the ace is the lowest of its suit, though pictures know it as 14.</summary>
public sealed class SevenCard : ICard
{
    public const int Seven = 6, King = 12;

    public CardType CardType { get; set; }
    public int Value { get; set; }

    /// <summary>The card's place in its row: 0 for the ace, 6 for the seven, 12 for the king.</summary>
    public int IndexPos => Value == 14 ? 0 : Value - 1;

    /// <summary>What the card costs the hand that is left with it.</summary>
    public int CardFaceValue => IndexPos + 1;

    /// <summary>The place in a new pack, by which the player's hand is sorted.</summary>
    public int DeckIndex => (int)CardType * 13 + IndexPos;

    public static SevenCard At(int deckIndex) => new() { CardType = (CardType)(deckIndex / 13), Value = deckIndex % 13 == 0 ? 14 : deckIndex % 13 + 1 };
}
