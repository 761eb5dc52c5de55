namespace Zolo.RoyalChess;

using Zolo.Chess;

/// <summary>
/// Chess as this house plays it: nothing is taken in passing, a pawn always becomes a queen, and a king may castle over an
/// attacked square.
/// </summary>
public static class HouseRules
{
    /// <summary>All moves of the side to move; some may leave its king in check, which <see cref="Position.Play"/> tells.</summary>
    public static int Generate(in Position position, Span<Move> moves)
    {
        int count = 0;
        foreach (var move in moves[..position.Generate(moves, false)])
        {
            var kind = position[move.From];
            bool isKept = kind switch
            {
                Kind.Pawn => move.Becomes is Kind.Pawn or Kind.Queen && ((move.To - move.From) % 8 == 0 || position[move.To] != Kind.None),
                Kind.King => Math.Abs(move.To - move.From) != 2,
                _ => true,
            };
            if (isKept) moves[count++] = move;
        }
        foreach (int direction in (ReadOnlySpan<int>)[-1, 1])
        {
            if (!position.MayCastle(direction)) continue;
            int home = position.King(position.Side);
            moves[count++] = new(home, home + 2 * direction);
        }
        return count;
    }

    public static List<Move> LegalMoves(in Position position)
    {
        Span<Move> moves = stackalloc Move[Position.MostMoves];
        List<Move> legal = [];
        foreach (var move in moves[..Generate(position, moves)])
        {
            var next = position;
            if (next.Play(move)) legal.Add(move);
        }
        return legal;
    }
}
