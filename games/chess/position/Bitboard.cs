namespace Zolo.Chess;

using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>Sets of squares, a bit for each: a1 is bit 0, h8 bit 63. Says what a piece attacks from a square.</summary>
public static class Bitboard
{
    public const ulong FileA = 0x0101010101010101, Rank1 = 0xFF;

    // Steps toward higher squares come first: N, E, NE, NW; then S, W, SW, SE.
    static readonly (int File, int Rank)[] steps = [(0, 1), (1, 0), (1, 1), (-1, 1), (0, -1), (-1, 0), (-1, -1), (1, -1)];
    static readonly ulong[] rays = [.. steps.SelectMany(step => Enumerable.Range(0, 64).Select(square => Reach(square, 7, step)))];

    public static readonly ulong[] Knight = Table(1, (1, 2), (2, 1), (2, -1), (1, -2), (-1, -2), (-2, -1), (-2, 1), (-1, 2));
    public static readonly ulong[] King = Table(1, steps);
    /// <summary>What pawns attack: 64 squares for white, then 64 for black.</summary>
    public static readonly ulong[] Pawn = [.. Table(1, (-1, 1), (1, 1)), .. Table(1, (-1, -1), (1, -1))];

    public static ulong Rook(int square, ulong occupied) =>
        Up(0, square, occupied) | Up(1, square, occupied) | Down(4, square, occupied) | Down(5, square, occupied);
    public static ulong Bishop(int square, ulong occupied) =>
        Up(2, square, occupied) | Up(3, square, occupied) | Down(6, square, occupied) | Down(7, square, occupied);

    public static int First(ulong squares) => BitOperations.TrailingZeroCount(squares);
    public static int Count(ulong squares) => BitOperations.PopCount(squares);

    /// <summary>Takes the lowest square out of the set.</summary>
    public static int Take(ref ulong squares)
    {
        int square = BitOperations.TrailingZeroCount(squares);
        squares &= squares - 1;
        return square;
    }

    /// <summary>The ray up to its first obstacle, which is the lowest bit in it. From h8 no such ray goes on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Up(int direction, int square, ulong occupied)
    {
        ulong ray = rays[direction * 64 + square];
        return ray ^ rays[direction * 64 + BitOperations.TrailingZeroCount(ray & occupied | 1UL << 63)];
    }

    /// <summary>The same toward lower squares; from a1 none goes on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Down(int direction, int square, ulong occupied)
    {
        ulong ray = rays[direction * 64 + square];
        return ray ^ rays[direction * 64 + 63 - BitOperations.LeadingZeroCount(ray & occupied | 1)];
    }

    static ulong[] Table(int range, params (int, int)[] steps) =>
        [.. Enumerable.Range(0, 64).Select(square => steps.Aggregate(0UL, (reach, step) => reach | Reach(square, range, step)))];

    static ulong Reach(int square, int range, (int File, int Rank) step)
    {
        ulong reach = 0;
        for (int i = 1; i <= range; i++)
        {
            int file = square % 8 + step.File * i, rank = square / 8 + step.Rank * i;
            if (file is >= 0 and < 8 && rank is >= 0 and < 8) reach |= 1UL << (rank * 8 + file);
        }
        return reach;
    }
}
