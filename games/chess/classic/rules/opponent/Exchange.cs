namespace Zolo.Chess.Opponent;

using static Zolo.Chess.Bitboard;

/// <summary>What a capture wins once everybody has taken back on that square.</summary>
static class Exchange
{
    /// <summary>Whether the side to move gains at least so much by the move.</summary>
    public static bool Wins(in Position position, Move move, int least)
    {
        int to = move.To;
        int balance = Evaluation.Worth[(int)position[to]] - least;
        if (balance < 0) return false;
        balance -= Evaluation.Worth[(int)position[move.From]];
        if (balance >= 0) return true;

        // Both sides take with their cheapest piece, until one of them would only lose by going on.
        ulong occupied = position.All ^ 1UL << move.From;
        int side = position.Side;
        while (true)
        {
            side ^= 1;
            ulong attackers = position.Attackers(to, occupied) & occupied & position.Of(side);
            if (attackers == 0) return side != position.Side;
            Kind kind = Kind.Pawn;
            while ((attackers & position.Of(kind, side)) == 0) kind++;
            balance = -balance - 1 - Evaluation.Worth[(int)kind];
            occupied ^= 1UL << First(attackers & position.Of(kind, side));
            if (balance < 0) continue;
            // This side is content, unless it would take with its king what is still guarded.
            bool isForbidden = kind == Kind.King && (position.Attackers(to, occupied) & occupied & position.Of(side ^ 1)) != 0;
            return side == position.Side != isForbidden;
        }
    }
}
