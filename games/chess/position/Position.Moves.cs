namespace Zolo.Chess;

using static Zolo.Chess.Bitboard;

/// <summary>Finds the moves.</summary>
public partial struct Position
{
    /// <summary>No position has more moves than this.</summary>
    public const int MostMoves = 256;

    /// <summary>All moves of the side to move; some may leave its king in check, which <see cref="Play"/> tells.</summary>
    /// <param name="loud">only captures and new queens</param>
    public readonly int Generate(Span<Move> moves, bool loud)
    {
        int count = PawnMoves(moves, loud);
        ulong all = All, targets = loud ? sides[Side ^ 1] : ~sides[Side];
        for (Kind kind = Kind.Knight; kind <= Kind.King; kind++)
        {
            for (ulong pieces = Of(kind, Side); pieces != 0;)
            {
                int from = Take(ref pieces);
                for (ulong reach = Reach(kind, from, all) & targets; reach != 0;) moves[count++] = new(from, Take(ref reach));
            }
        }
        if (!loud)
        {
            int home = Side * 56 + 4;
            if (MayCastle(1) && IsFree(home + 1)) moves[count++] = new(home, home + 2);
            if (MayCastle(-1) && IsFree(home - 1)) moves[count++] = new(home, home - 2);
        }
        return count;
    }

    /// <summary>
    /// Whether king and rook have never moved, nothing stands between them, and the king is not in check. The squares that
    /// it crosses and reaches may still be attacked.
    /// </summary>
    /// <param name="direction">1 toward the h-file, -1 toward the a-file</param>
    public readonly bool MayCastle(int direction)
    {
        int home = Side * 56 + 4, right = direction > 0 ? 1 : 2;
        return (castling >> Side * 2 & right) != 0 && (All & (direction > 0 ? 0x60UL : 0x0EUL) << home - 4) == 0 && IsFree(home);
    }

    public readonly List<Move> LegalMoves()
    {
        Span<Move> moves = stackalloc Move[MostMoves];
        List<Move> legal = [];
        foreach (var move in moves[..Generate(moves, false)])
        {
            var next = this;
            if (next.Play(move)) legal.Add(move);
        }
        return legal;
    }

    readonly bool IsFree(int square) => !IsAttacked(square, Side ^ 1);

    readonly int PawnMoves(Span<Move> moves, bool loud)
    {
        int count = 0, forward = Side == 0 ? 8 : -8, home = Side == 0 ? 1 : 6, last = Side == 0 ? 7 : 0;
        ulong all = All, prey = sides[Side ^ 1] | (passed < 0 ? 0 : 1UL << passed);
        // A pawn that a search has left on its last rank stands still.
        for (ulong pawns = Of(Kind.Pawn, Side) & ~(Rank1 << last * 8); pawns != 0;)
        {
            int from = Take(ref pawns), ahead = from + forward;
            ulong reach = Pawn[Side * 64 + from] & prey;
            if ((all >> ahead & 1) == 0)
            {
                if (!loud || ahead / 8 == last) reach |= 1UL << ahead;
                if (!loud && from / 8 == home && (all >> ahead + forward & 1) == 0) reach |= 1UL << ahead + forward;
            }
            while (reach != 0)
            {
                int to = Take(ref reach);
                if (to / 8 != last) moves[count++] = new(from, to);
                else for (Kind kind = Kind.Queen; kind >= (loud ? Kind.Queen : Kind.Knight); kind--) moves[count++] = new(from, to, kind);
            }
        }
        return count;
    }
}
