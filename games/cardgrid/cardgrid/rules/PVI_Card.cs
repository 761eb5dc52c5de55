using FENNIK_KIT;
using Zolo.CardLines;

namespace PavrikImproved;

/// <summary>A card of the pack. The ace is 1 for the lines and 14 for the kit's pictures.</summary>
public sealed class PVI_Card : ICard
{
    const int kitsAce = 14;

    public CardType CardType { get; set; }
    public int Value { get; set; }

    /// <summary>1 to 13, the ace first.</summary>
    public int PVM3CardValue { get; set; }

    public LineCard OnTable => new(PVM3CardValue, (int)CardType);

    public static PVI_Card Of(CardType suit, int rank) => new() { CardType = suit, PVM3CardValue = rank, Value = rank == 1 ? kitsAce : rank };

    public override string ToString() => $"{" A234567890JQK"[PVM3CardValue]}{"CDHS"[(int)CardType]}";
}
