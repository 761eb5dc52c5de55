namespace Zolo.Chess.Opponent;

/// <summary>Chooses moves as a player of some skill would, mistakes included.</summary>
/// <param name="clock">seconds; it may stand still, then only the number of positions limits a search</param>
public sealed class Thinker(Random random, Func<double> clock)
{
    readonly Search search = new();

    /// <summary>Positions of this game that have been on the board.</summary>
    readonly HashSet<ulong> played = [];

    /// <returns>no move when the game is over</returns>
    public Move Choose(in Position position, Skill skill, double seconds, Func<bool>? isCancelled = null)
    {
        var moves = position.LegalMoves();
        if (moves.Count == 0) return default;
        if (position.Quiet == 0) played.Clear();
        played.Add(position.Key);

        // Openings vary even when the judgement is sure.
        int wobble = Math.Max(skill.Wobble, position.MoveNumber <= 6 ? 12 : 0);
        Budget budget = new(skill.Positions, seconds, clock, isCancelled ?? (() => false));
        var seen = Overlook(position, moves, skill.Oversight);
        var best = search.Best(seen, moves, skill.Depth, budget, played, _ => wobble == 0 ? 0 : Stray(wobble));

        var next = position;
        next.Play(best);
        played.Add(next.Key);
        return best;
    }

    /// <summary>Mostly small, now and then large.</summary>
    int Stray(int wobble) => (int)((random.NextDouble() + random.NextDouble() + random.NextDouble() - 1.5) * 2 * wobble);

    /// <summary>The position as somebody sees it who does not notice all of the other side's pieces.</summary>
    Position Overlook(Position seen, List<Move> moves, int oversight)
    {
        if (oversight == 0) return seen;
        for (ulong pieces = seen.Of(seen.Side ^ 1) & ~seen.Of(Kind.King, seen.Side ^ 1); pieces != 0;)
        {
            int square = Bitboard.Take(ref pieces);
            if (random.Next(100) >= oversight) continue;
            var without = seen.Without(square);
            // A piece that shields the own king from a longer line is not forgotten.
            if (moves.TrueForAll(move => { var next = without; return next.Play(move); })) seen = without;
        }
        return seen;
    }
}
