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

    /// <summary>
    /// Where the piece on a square may go. The order is the one in which the computer weighs its moves, and so decides what it plays.
    /// </summary>
    public static List<int> TargetsOf(in Position position, int from)
    {
        Kind kind = position[from];
        int forward = position.Side == 0 ? 1 : -1;
        return [.. LegalMoves(position).FindAll(move => move.From == from).Select(static move => move.To).OrderBy(Place)];

        int Place(int to)
        {
            int right = to % 8 - from % 8, up = to / 8 - from / 8, steps = Math.Max(Math.Abs(right), Math.Abs(up));
            return kind switch
            {
                Kind.Pawn => right != 0 ? right * forward : 1 + steps,
                Kind.Knight => (up < 0 ? 100 : 0) + 10 * Math.Abs(up) + right,
                Kind.King when steps == 2 => 100 + right,
                _ => 8 * Array.IndexOf(ways, (Math.Sign(right), Math.Sign(up))) + steps,
            };
        }
    }

    static readonly (int Right, int Up)[] ways = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, 1), (1, -1), (-1, -1)];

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
