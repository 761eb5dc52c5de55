namespace Zolo.TeenPatti;

/// <summary>Who takes the pot of a hand. Two equal hands share it; the odd chip goes to the first.</summary>
/// <param name="Second">the seat that shares the pot, -1 when nobody does</param>
public sealed record Outcome(int Winner, int Second, int Pot)
{
    public const int Nobody = -1;

    public bool IsShared => Second != Nobody;

    public int ShareOf(int seat) =>
        seat == Winner ? IsShared ? Pot - Pot / 2 : Pot :
        seat == Second ? Pot / 2 : 0;

    /// <param name="lastWinner">stays the first among equal high cards, as at every table that knows its regulars</param>
    public static Outcome Of(IReadOnlyList<Seat> seats, int pot, int lastWinner)
    {
        var active = seats.Where(seat => !seat.IsPacked).ToList();
        var best = active.Max(seat => seat.Rank);
        var equals = active.Where(seat => seat.Rank == best).Select(seat => seat.Index).ToList();
        int winner = best.Class == HandClass.HighCard && equals.Contains(lastWinner) ? lastWinner : equals[0];
        int second = equals.Exists(seat => seat != winner) ? equals.Find(seat => seat != winner) : Nobody;
        return new(winner, second, pot);
    }
}
