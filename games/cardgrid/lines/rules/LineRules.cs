namespace Zolo.CardLines;

/// <summary>What three cards in a line are; the number is what they earn.</summary>
public enum LineKind { ZERO = 0, PAIR = 10, COLOR = 20, RUN = 40, PURE_RUN = 60, TRIO = 100 }

/// <summary>A card as the lines see it.</summary>
/// <param name="Rank">1 is the ace, 11 to 13 are jack, queen and king</param>
/// <param name="Suit">0 to 3: clubs, diamonds, hearts, spades</param>
public readonly record struct LineCard(int Rank, int Suit)
{
    /// <summary>"QH" is the queen of hearts, "0S" the ten of spades.</summary>
    public static LineCard Of(string text) => new(ranks.IndexOf(text[0]), suits.IndexOf(text[1]));

    public override string ToString() => $"{ranks[Rank]}{suits[Suit]}";

    const string ranks = " A234567890JQK", suits = "CDHS";
}

/// <summary>What a line of three is worth. The order of its cards doesn't matter.</summary>
public static class LineRules
{
    public static LineKind KindOf(LineCard a, LineCard b, LineCard c) =>
        IsTrio(a, b, c) ? LineKind.TRIO
        : IsPureRun(a, b, c) ? LineKind.PURE_RUN
        : IsRun(a, b, c) ? LineKind.RUN
        : IsColour(a, b, c) ? LineKind.COLOR
        : IsPair(a, b, c) ? LineKind.PAIR
        : LineKind.ZERO;

    public static bool IsTrio(LineCard a, LineCard b, LineCard c) => a.Rank == b.Rank && b.Rank == c.Rank;
    public static bool IsPureRun(LineCard a, LineCard b, LineCard c) => IsColour(a, b, c) && IsSequence(a.Rank, b.Rank, c.Rank);
    public static bool IsRun(LineCard a, LineCard b, LineCard c) => !IsColour(a, b, c) && IsSequence(a.Rank, b.Rank, c.Rank);
    public static bool IsColour(LineCard a, LineCard b, LineCard c) => a.Suit == b.Suit && b.Suit == c.Suit;
    public static bool IsPair(LineCard a, LineCard b, LineCard c) => !IsColour(a, b, c) && (a.Rank == b.Rank || b.Rank == c.Rank || a.Rank == c.Rank);

    /// <summary>Three ranks in a row. The ace stands before the two or after the king, never between them.</summary>
    static bool IsSequence(int a, int b, int c) => IsRow(a, b, c) || IsRow(b, a, c) || IsRow(a, c, b) || (a + b + c == 26 && Math.Min(a, Math.Min(b, c)) == 1);

    /// <summary>Whether the second rank lies between its neighbours.</summary>
    public static bool IsRow(int a, int b, int c) => Math.Abs(a - b) == 1 && Math.Abs(b - c) == 1 && a != c;

    /// <summary>What a move earns beyond its lines: as much again for each of them, if there are several.</summary>
    public static int Bonus(int lines, int points) => lines >= 2 ? lines * points : 0;
}
