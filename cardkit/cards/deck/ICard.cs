namespace FENNIK_KIT;

/// <summary>The numbers are stored in saved matches.</summary>
public enum CardType { NONE = -1, CLUB, DIAMOND, HEART, SPADE }

/// <summary>
/// A playing card, of whatever class a game makes of it. Two cards are the same only if they are the same object:
/// never give a card class value equality.
/// </summary>
public interface ICard
{
    CardType CardType { get; set; }

    /// <summary>2 to 10, 11 jack, 12 queen, 13 king, 14 ace; 0 is a joker.</summary>
    int Value { get; set; }
}
