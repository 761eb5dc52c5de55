namespace Zolo.Chess.Opponent;

/// <summary>Looks ahead: alpha-beta with a memory of positions, deeper and deeper until the time is up.</summary>
/// <param name="places">positions to remember</param>
sealed partial class Search(int places = 1 << 20)
{
    public const int Mate = 30000;
    const int MostPlies = 96, Endless = 32000;

    readonly Memory memory = new(places);
    readonly ulong[] line = new ulong[MostPlies + 1];
    readonly MoveOrder order = new(MostPlies);
    HashSet<ulong> played = [];
    Budget budget = Budget.None;

    /// <summary>The first rounds leave nothing out, so that no short mate is missed, however quietly it begins.</summary>
    bool isThorough;

    /// <summary>Half-moves that the last search looked ahead in full.</summary>
    public int Depth { get; private set; }
    public int Score { get; private set; }

    /// <param name="played">positions of this game that should not come again: there is no draw by repetition, only boredom</param>
    /// <param name="bias">what is added to the score of each move, for taste and for mistakes</param>
    public Move Best(in Position position, IReadOnlyList<Move> moves, int depth, Budget budget, HashSet<ulong> played, Func<Move, int> bias)
    {
        (this.budget, this.played) = (budget, played);
        order.Forget();
        line[0] = position.Key;
        var candidates = moves.Select(move => (Move: move, Bias: bias(move))).ToList();
        var best = candidates.MaxBy(candidate => candidate.Bias).Move;
        for (Depth = 1; Depth <= Math.Min(depth, MostPlies / 2); Depth++)
        {
            isThorough = Depth <= 3;
            var found = Look(position, candidates, Depth, out int score);
            if (found.IsNone) break;
            (best, Score) = (found, score);
            // The best move so far is looked at first next time.
            var first = candidates.Find(candidate => candidate.Move == found);
            candidates.Remove(first);
            candidates.Insert(0, first);
            if (candidates.Count == 1 || budget.IsHalfSpent || Math.Abs(score) > Mate - MostPlies && Mate - Math.Abs(score) <= Depth) break;
        }
        return best;
    }

    /// <summary>The best move at this depth. When the budget ends before the first move is through, there is none.</summary>
    Move Look(in Position position, List<(Move Move, int Bias)> candidates, int depth, out int best)
    {
        Move found = default;
        best = -Endless;
        foreach (var (move, bias) in candidates)
        {
            var next = position;
            next.Play(move);
            // Mates are not a matter of taste: the nearest is best.
            int taste = best > Mate - MostPlies ? 0 : bias;
            int score = -Value(next, depth - 1, 1, found.IsNone ? -Endless : taste - best - 1, found.IsNone ? Endless : taste - best, true);
            if (!found.IsNone && score + taste > best && !budget.IsSpent) score = -Value(next, depth - 1, 1, -Endless, taste - best, true);
            if (budget.IsSpent) break;
            if (score < Mate - MostPlies) score += taste;
            if (score > best) (best, found) = (score, move);
        }
        return found;
    }

    /// <summary>What the position is worth for the side to move, exact between alpha and beta.</summary>
    int Value(in Position position, int depth, int ply, int alpha, int beta, bool mayPass)
    {
        bool isCheck = position.IsCheck;
        if (isCheck) depth++;
        if (depth <= 0 || ply >= MostPlies - 1) return Calm(position, ply, alpha, beta);
        if (budget.Spend()) return 0;
        if (position.IsBare || IsRepeated(position, ply)) return 0;
        line[ply] = position.Key;

        // A mate that is nearer than any this line can still bring settles it.
        alpha = Math.Max(alpha, ply - Mate);
        beta = Math.Min(beta, Mate - ply - 1);
        if (alpha >= beta) return alpha;

        bool isExact = beta - alpha > 1;
        var memo = memory.Recall(position.Key);
        if (memo.Bound != Bound.None && memo.Depth >= depth && !isExact)
        {
            int known = FromMemory(memo.Score, ply);
            if (memo.Bound == Bound.Exact || (memo.Bound == Bound.AtLeast ? known >= beta : known <= alpha)) return known;
        }
        int worth = isCheck ? -Endless : Evaluation.Of(position);
        if (isThorough) return TryMoves(position, depth, ply, alpha, beta, isCheck, worth, memo.Best);
        if (!isExact && !isCheck && Math.Abs(beta) < Mate - MostPlies)
        {
            if (depth <= 6 && worth - 85 * depth >= beta) return worth;
            if (mayPass && depth >= 3 && worth >= beta && position.Pieces(position.Side) > 1)
            {
                var passed = position;
                passed.Pass();
                int score = -Value(passed, depth - 3 - depth / 4 - Math.Min((worth - beta) / 200, 2), ply + 1, -beta, 1 - beta, false);
                if (score >= beta && !budget.IsSpent) return Math.Min(score, Mate - MostPlies);
            }
        }
        if (memo.Best.IsNone && depth >= 5) depth--;
        return TryMoves(position, depth, ply, alpha, beta, isCheck, worth, memo.Best);
    }

    int TryMoves(in Position position, int depth, int ply, int alpha, int beta, bool isCheck, int worth, Move remembered)
    {
        Span<Move> moves = stackalloc Move[Position.MostMoves];
        Span<int> scores = stackalloc int[Position.MostMoves];
        moves = moves[..position.Generate(moves, false)];
        order.Rate(position, moves, scores, ply, remembered);

        int best = -Endless, floor = alpha, tried = 0, quiet = 0;
        Move found = default;
        for (int i = 0; i < moves.Length; i++)
        {
            var move = MoveOrder.Next(moves, scores, i);
            bool isLoud = position[move.To] != Kind.None || move.Becomes != Kind.Pawn;
            if (best > MostPlies - Mate && !isCheck && !isThorough && depth <= 6)
            {
                // Near the end of the line, moves that cannot lift the score are not worth a look.
                if (!isLoud && (quiet > 3 + depth * depth || worth + 110 + 90 * depth <= alpha)) continue;
                if (isLoud && scores[i] < 0 && !Exchange.Wins(position, move, -90 * depth)) continue;
            }
            var next = position;
            if (!next.Play(move)) continue;
            tried++;
            if (!isLoud) quiet++;

            int score;
            if (tried == 1) score = -Value(next, depth - 1, ply + 1, -beta, -alpha, true);
            else
            {
                int less = depth >= 3 && tried > 2 && !isLoud && !isCheck && !isThorough ? Reduction(depth, tried, scores[i]) : 0;
                score = -Value(next, depth - 1 - less, ply + 1, -alpha - 1, -alpha, true);
                if (score > alpha && less > 0) score = -Value(next, depth - 1, ply + 1, -alpha - 1, -alpha, true);
                if (score > alpha && score < beta) score = -Value(next, depth - 1, ply + 1, -beta, -alpha, true);
            }
            if (budget.IsSpent) return 0;
            if (score <= best) continue;
            best = score;
            if (score <= alpha) continue;
            (alpha, found) = (score, move);
            if (score < beta) continue;
            if (!isLoud) order.Reward(position, moves[..(i + 1)], ply, depth);
            break;
        }
        if (tried == 0) return isCheck ? ply - Mate : 0;
        var bound = best >= beta ? Bound.AtLeast : best > floor ? Bound.Exact : Bound.AtMost;
        memory.Keep(new(position.Key, found, ToMemory(best, ply), (sbyte)depth, bound));
        return best;
    }

    /// <summary>Plays on through captures until the position is quiet enough to be judged.</summary>
    int Calm(in Position position, int ply, int alpha, int beta)
    {
        if (budget.Spend()) return 0;
        if (position.IsBare) return 0;
        int best = Evaluation.Of(position);
        if (best >= beta || ply >= MostPlies) return best;
        int worth = best;
        alpha = Math.Max(alpha, best);

        Span<Move> moves = stackalloc Move[Position.MostMoves];
        Span<int> scores = stackalloc int[Position.MostMoves];
        moves = moves[..position.Generate(moves, true)];
        order.Rate(position, moves, scores, ply, default);
        for (int i = 0; i < moves.Length; i++)
        {
            var move = MoveOrder.Next(moves, scores, i);
            if (move.Becomes == Kind.Pawn && worth + Evaluation.Worth[(int)position[move.To]] + 180 <= alpha && position[move.To] != Kind.None) continue;
            if (!Exchange.Wins(position, move, 0)) continue;
            var next = position;
            if (!next.Play(move)) continue;
            int score = -Calm(next, ply + 1, -beta, -alpha);
            if (score <= best) continue;
            best = score;
            alpha = Math.Max(alpha, score);
            if (score >= beta) break;
        }
        return best;
    }

    bool IsRepeated(in Position position, int ply)
    {
        for (int i = ply - 2; i >= 0 && i >= ply - position.Quiet; i -= 2) if (line[i] == position.Key) return true;
        return position.Quiet >= ply && played.Contains(position.Key);
    }

    static int Reduction(int depth, int tried, int rating) =>
        Math.Max(0, (int)(0.8 + Math.Log(depth) * Math.Log(tried) / 2.3) - (rating > 4000 ? 1 : 0));

    // Mates are remembered as counted from the position itself, not from the start of the search.
    static short ToMemory(int score, int ply) => (short)(score > Mate - MostPlies ? score + ply : score < MostPlies - Mate ? score - ply : score);
    static int FromMemory(int score, int ply) => score > Mate - MostPlies ? score - ply : score < MostPlies - Mate ? score + ply : score;
}
