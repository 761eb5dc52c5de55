namespace PavrikImproved;

using FENNIK_KIT;
using Zolo.CardLines;

/// <summary>A card of the pack. The ace is 1 for the lines and 14 for the kit's pictures.</summary>
public sealed class PVI_Card : ICard
{
    const int kitsAce = 14;

    public CardType CardType { get; set; }
    public int Value { get; set; }

    /// <summary>1 to 13, the ace first.</summary>
    public int PVM3CardValue { get; set; }

    public LineCard OnTable => new(PVM3CardValue, (int)CardType);

    public static PVI_Card Of(LineCard card) =>
        new() { CardType = (CardType)card.Suit, PVM3CardValue = card.Rank, Value = card.Rank == 1 ? kitsAce : card.Rank };
}
