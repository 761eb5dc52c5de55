namespace Zolo.Chess.Opponent;

/// <summary>Guesses which moves are best, so that the search can skip most of the others.</summary>
sealed class MoveOrder(int plies)
{
    const int First = 1 << 24, Capture = 1 << 20, Killer = 1 << 18, MostHistory = 1 << 14;

    /// <summary>Two quiet moves for each ply that refuted a line there.</summary>
    readonly Move[] killers = new Move[plies * 2];
    /// <summary>How often a quiet move proved good, by side, piece and target.</summary>
    readonly int[] history = new int[2 * 6 * 64];

    public void Forget()
    {
        Array.Clear(killers);
        for (int i = 0; i < history.Length; i++) history[i] /= 4;
    }

    public void Rate(in Position position, ReadOnlySpan<Move> moves, Span<int> scores, int ply, Move remembered)
    {
        for (int i = 0; i < moves.Length; i++)
        {
            var move = moves[i];
            var taken = position[move.To];
            if (move == remembered) scores[i] = First;
            else if (taken != Kind.None || move.Becomes == Kind.Queen)
            {
                int gain = 16 * Evaluation.Worth[(int)taken] - Evaluation.Worth[(int)position[move.From]] / 16 + (move.Becomes == Kind.Queen ? 10000 : 0);
                scores[i] = gain + (Exchange.Wins(position, move, 0) ? Capture : -Capture);
            }
            else if (move == killers[ply * 2]) scores[i] = Killer;
            else if (move == killers[ply * 2 + 1]) scores[i] = Killer - 1;
            else scores[i] = history[Place(position, move)];
        }
    }

    /// <summary>Brings the best of the moves that are left to place i.</summary>
    public static Move Next(Span<Move> moves, Span<int> scores, int i)
    {
        int best = i;
        for (int j = i + 1; j < moves.Length; j++) if (scores[j] > scores[best]) best = j;
        (moves[i], moves[best]) = (moves[best], moves[i]);
        (scores[i], scores[best]) = (scores[best], scores[i]);
        return moves[i];
    }

    /// <summary>The last of these moves refuted the line; the quiet ones before it did not.</summary>
    public void Reward(in Position position, ReadOnlySpan<Move> tried, int ply, int depth)
    {
        var best = tried[^1];
        if (best != killers[ply * 2]) (killers[ply * 2], killers[ply * 2 + 1]) = (best, killers[ply * 2]);
        int bonus = Math.Min(depth * depth * 16, 1600);
        foreach (var move in tried)
        {
            if (position[move.To] != Kind.None) continue;
            ref int score = ref history[Place(position, move)];
            int change = move == best ? bonus : -bonus;
            score += change - score * bonus / MostHistory;
        }
    }

    static int Place(in Position position, Move move) => (position.Side * 6 + (int)position[move.From]) * 64 + move.To;
}
