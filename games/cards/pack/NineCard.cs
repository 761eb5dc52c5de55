namespace NineCardGame;

using FENNIK_KIT;

/// <summary>A card of the pack of 52. Named after the first game that used it; Poker and Blackjack play with it too.</summary>
public class NineCard : ICard
{
    public CardType CardType { get; set; }

    public int Value { get; set; }

    /// <summary>The same as <see cref="Value"/>: pairs are found by the value, everything else by the rank.</summary>
    public int Rank { get; set; }

    /// <summary>1 to 52, suit after suit, each from the two to the ace: no other card of the pack has it.</summary>
    public int ColorRank { get; set; }

    /// <summary>The card's place in its owner's arranged hand.</summary>
    public int IndexPerHand { get; set; }
}
